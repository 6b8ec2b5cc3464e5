/*
 * Builds the scene of a single dish when it is loaded, from two tables: the effects of its hits
 * and the things the hero wears. BuildDish takes the dish's key from the scene's name and adds
 * each row that has this key. Worn things go below "HeroModel" at the path in their row, and
 * flashes go directly below the root. A key without rows still gives a root with an empty figure.
 */
#include "content/dish_scenes.h"

#include <string>

#include "content/fight_looks.h"
#include "content/figure.h"
#include "host/animation/animator.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"

namespace content {
namespace {

using host::Color;
using host::Object;
using host::Vec2;

// --- What flashes where a hit lands ---

struct Flash {
    std::string_view Dish, Name;
    Color Tint;
    float Size = 1;
};
const Flash kFlashes[] = {
    {"BananaMakesYouStrongRecipe", "BananaHit (1)", Color::Hex(0xffd84a)},
    {"SharpnessBlade", "HitFx", Color::Hex(0xff8a5c), 1.4f},
    {"DoubleHitRecipe", "FxHit", Color::Hex(0xffb46a), 1.5f},
    {"DoubleHitImprovedRecipe", "DoubleHitImproved", Color::Hex(0xf0512f), 2},
    {"DaggerMasterRecipe", "HitFx", Color::Hex(0xcfae94)},
    {"AxeMasterRecipe", "HitFx", Color::Hex(0xfff3d6)},
    {"AxeAngryRecipe", "HitFx", Color::Hex(0xf0512f), 1.3f},
    {"BerserkerRecipe", "HitFx", Color::Hex(0xb5302a)},
    {"WeightAttackRecipe", "fxManager", Color::Hex(0xc9d64a), 1.6f},
};

// --- What he wears. Paths begin at his figure. ---

struct Worn {
    std::string_view Dish, Path, Picture;
    Vec2 Place;  // units from his feet, or from his hand
    float Size = 1;
    Color Tint = {1, 1, 1, 1};
    float Reach = 0;  // units, of what strikes whom it touches
};
constexpr Vec2 kMiddle{0, 0.22f}, kAboveHead{0, 0.62f};
const Worn kWorn[] = {
    {"ElectricCounterRecipe", "Mask/ElectricCounterAttack", "fx/glow_pale", kMiddle, 2.2f,
     Color::Hex(0xfff07a), 0.55f},
    {"SharpnessBlade", "Hand/ShrimpClaw", "ingredient/claw", {0.12f, 0.06f}, 0.75f},
    {"HitHealthRegenerationRecipe", "Mask/HitHealthRegenerationFx/HealthRegeneration", "fx/bubble",
     kAboveHead, 1, Color::Hex(0xa5c45a)},
    {"CrabWaterShieldRecipe", "Mask/CrabWaterShield", "fx/bubble", kMiddle, 5, Color::Hex(0xb8f5f0), 0.5f},
    {"DoubleHitImprovedRecipe", "Mask/Charged", "fx/ember", kAboveHead},
    {"AxeAngryRecipe", "Mask/AxeAngryFx/AxeAngry", "fx/steam", kAboveHead, 1, Color::Hex(0xf0512f)},
};

// The objects on the way are made where they are missing.
Object& MakePath(Object& root, std::string_view path) {
    Object* place = &root;
    while (!path.empty()) {
        // Without a further slash, find returns npos, and the minimum turns that into the length
        // of the rest. "Mask/Charged" gives "Mask" and leaves "Charged"; the second round takes
        // all 7 letters and leaves nothing, which ends the loop. An empty path returns the root
        // itself.
        const size_t end = std::min(path.find('/'), path.size());
        const std::string_view name = path.substr(0, end);
        // An existing child is reused, so rows that begin with the same "Mask" or "Hand" share
        // that object.
        Object* child = place->Find(name);
        if (!child) {
            child = &host::CreateObject(name, place);
            child->SetLocalPosition({});
        }
        place = child;
        path.remove_prefix(std::min(end + 1, path.size()));
    }
    return *place;
}

void Wear(Object& figure, const Worn& worn) {
    Object& part = MakePath(figure, worn.Path);
    part.SetLocalPosition(worn.Place);
    Object& picture = PlaceProp(worn.Picture, {}, 8, 0, &part);
    picture.SetLocalPosition({});
    picture.SetLocalScale({worn.Size, worn.Size, 1});
    picture.Get<host::Sprite>()->Tint = worn.Tint;
    if (worn.Reach > 0) {
        // The collider sits on the part and not on the scaled picture. The crab's water shield is
        // drawn at size 5, and on the picture its radius of 0.5 would grow to 2.5.
        auto& shape = part.Add<host::CircleCollider>();
        shape.Size = worn.Reach;
        shape.IsTrigger = true;
    }
}

void BuildDish(std::string_view scene) {
    // Cuts after the first underscore, so "cuisineScene_AxeAngryRecipe" gives "AxeAngryRecipe",
    // and further underscores stay in the key. The result must equal Dish exactly.
    const std::string_view key = scene.substr(scene.find('_') + 1);
    Object& root = host::CreateObject(key);
    root.SetActive(false);  // a template; it is copied from
    Object& figure = MakePath(root, "HeroModel");
    figure.Add<host::Animator>();
    // The loop doesn't stop at the first match, so a dish can have several rows.
    for (const Worn& worn : kWorn) {
        if (worn.Dish == key) {
            Wear(figure, worn);
        }
    }
    for (const Flash& flash : kFlashes) {
        if (flash.Dish == key) {
            AddFlash(root, flash.Name, flash.Size, flash.Tint);
        }
    }
}

}  // namespace

void RegisterDishScenes() {
    host::RegisterScene("cuisineScene_*", BuildDish);
}

}  // namespace content
