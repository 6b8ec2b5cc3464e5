#include "content/dishes/dish_signs.h"

#include <array>
#include <cmath>
#include <string>

#include "content/paper/figure.h"
#include "cuisine/cuisine_data.h"
#include "cuisine/hero_conditions.h"
#include "host/base/smooth.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "progress/stomach.h"
#include "progress/user_status.h"
#include "ui/chapter/papers.h"

namespace content {
namespace {

using host::Object;
using host::Ref;
using host::Vec2;
using pellorin::CuisineData;
using pellorin::CuisineDataBase;

constexpr int kSlots = pellorin::Stomach2::kSlots;
constexpr float kFileUnits = 270;  // so many units in an SVG file are one unit in the world
// Centre of the arc on which the icons are, relative to the joint of the hero's head.
constexpr Vec2 kMiddle = Vec2{0, 40} / kFileUnits;
// distances of the toothpick and of the icon on it from the arc's centre, in units
constexpr float kPickHeight = 50 / kFileUnits, kSignHeight = 106 / kFileUnits;
constexpr float kAngleBetweenIcons = 25;  // degrees
constexpr float kStarTurnSpeed = 60;      // degrees per second
// The area that the icons cover, in units from the arc's centre.
constexpr host::Area kRoom{{-0.4f, 0.2f}, {0.4f, 0.55f}};
// Scale of an ingredient's icon. Dishes without an icon of their own show their first ingredient.
constexpr float kIngredientSize = 0.5f;

// Shows the dish's icon on the toothpick `pick`. If the dish has no icon, shows its first ingredient. Some
// dishes have a hat instead, which is on the hero's head without a toothpick.
void ShowSignOf(const CuisineDataBase& dish, Object& pick) {
    auto& sign = *pick.Find("Sign")->Get<host::Sprite>();
    const std::string own = "worn/" + dish.Key() + "_Sign", hat = "worn/" + dish.Key() + "_Hat";
    const bool hasOwn = host::HasPicture(own), isHat = host::HasPicture(hat);
    sign.Image = hasOwn                          ? host::FindPicture(own)
                 : isHat                         ? host::FindPicture(hat)
                 : dish.Ingredients3.Count() > 0 ? dish.Ingredients3[0].Ingredient->IconSprite()
                                                 : nullptr;
    const float size = hasOwn || isHat ? 1 : kIngredientSize;
    sign.Owner().SetLocalScale({size, size, 1});
    sign.Owner().SetLocalPosition({0, isHat ? kPickHeight : kSignHeight});
    pick.Find("Stick")->SetActive(!isHat);
}

// Returns whether the dish's effect can begin now. If the dish only waits for a key, this counts as ready,
// too.
bool IsReady(CuisineDataBase& dish) {
    auto* data = dynamic_cast<CuisineData*>(&dish);
    return data && !data->Conditions.empty() &&
           std::ranges::all_of(data->Conditions, [&](const auto& condition) {
               return dynamic_cast<pellorin::ComboInput*>(condition.get()) || condition->Okay(*data);
           });
}

class DishSigns : public host::Component {
public:
    static inline Ref<DishSigns> Instance;

    // Returns the dish's icon. Returns null if the dish isn't in the stomach.
    const Object* Find(std::string_view dish) const {
        for (size_t i = 0; i < _eaten.size(); ++i) {
            if (_eaten[i] && _eaten[i]->Key() == dish) {
                return Pick(i).Find("Sign");
            }
        }
        return nullptr;
    }

    void Start() override { Instance = *this; }
    void LateUpdate(float dt) override {
        std::array<CuisineDataBase*, kSlots> eaten{};
        size_t count = 0;
        for (CuisineDataBase* dish : pellorin::UserStatus::Current().Stomach()) {
            if (dish) {
                eaten[count++] = dish;
            }
        }
        if (eaten != _eaten) {
            _eaten = eaten;
            Arrange(static_cast<int>(count));
        }
        _turn = std::fmod(_turn + kStarTurnSpeed * dt, 360.0f);
        for (size_t i = 0; i < count; ++i) {
            Object& star = *Pick(i).Find("Ready");
            star.SetActive(IsReady(*_eaten[i]));
            star.SetLocalAngles({0, 0, _turn});
        }
        Fade(dt);
    }

private:
    Object& Pick(size_t i) const { return *Owner().Child(i); }
    // Makes the icons fainter where they cover something more important. This must set their opacity in each
    // frame: when the hero stops blinking after a hit, everything that he wears gets its old colours back.
    void Fade(float dt) {
        constexpr float kFadePerSecond = 4;
        const Vec2 middle = Owner().Position().XY();
        _shown = host::MoveTowards(
            _shown, AllowedOpacity(pellorin::Paper::DishSigns, {middle + kRoom.min, middle + kRoom.max}),
            kFadePerSecond * dt);
        _sheets.clear();
        Owner().CollectBelow(_sheets, true);
        for (host::Sprite* sheet : _sheets) {
            sheet->Tint.a = _shown;
        }
    }
    void Arrange(int count) {
        for (int i = 0; i < kSlots; ++i) {
            Object& pick = Pick(static_cast<size_t>(i));
            pick.SetActive(i < count);
            if (i < count) {
                const float angle =
                    (static_cast<float>(count - 1) / 2 - static_cast<float>(i)) * kAngleBetweenIcons;
                pick.SetLocalAngles({0, 0, angle});
                pick.Find("Sign")->SetLocalAngles({0, 0, -angle});  // keeps the icon upright
                ShowSignOf(*_eaten[static_cast<size_t>(i)], pick);
            }
        }
    }

    std::array<CuisineDataBase*, kSlots> _eaten{};  // the dishes whose icons are shown, from left to right
    float _turn = 0, _shown = 1;
    // the sprites in this frame; only a member to reuse its memory
    std::vector<host::Sprite*> _sheets;
};

class AtSign : public host::Component {
public:
    std::string Dish;

    void Fields(host::FieldList& fields) override { fields.Add("Dish", Dish); }
    void LateUpdate(float) override {
        const DishSigns* signs = DishSigns::Instance.Get();
        if (const Object* sign = signs ? signs->Find(Dish) : nullptr) {
            Owner().SetPosition(sign->Position());
        }
    }
};

}  // namespace

void AddDishSigns(Object& head) {
    Object& signs = host::CreateObject("DishSigns", &head);
    signs.SetLocalPosition(kMiddle);
    for (int i = 0; i < kSlots; ++i) {
        Object& pick = host::CreateObject("Pick", &signs);
        pick.SetLocalPosition({});
        pick.SetActive(false);
        AddSheet(pick, "Stick", "worn/pick", {0, kPickHeight}, -3);  // behind the hero's head
        AddSheet(pick, "Ready", "worn/ready", {0, kSignHeight}, -2);
        AddSheet(pick, "Sign", "worn/pick", {0, kSignHeight}, -1);
    }
    signs.Add<DishSigns>();
}

void KeepAtSign(Object& part, std::string_view dish) {
    part.Add<AtSign>().Dish = dish;
}

}  // namespace content
