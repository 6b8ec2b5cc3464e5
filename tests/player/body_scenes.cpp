// "Bodies" shows all monsters of the table in rows, "Struck" the same while they flinch from a blow.
// "Moves_KEY" is a filmstrip: a row for each clip of a monster, from its beginning to its end. "Arms_WEAPON"
// is the same of a weapon in the hero's hand, with a row for each effect, too; "Arms_DISH+WEAPON" of a dish
// that he has eaten while he holds that weapon. "Feelings" has all animals in five rows: at ease, hungry,
// angry, afraid, and struck from the front.

#include <algorithm>
#include <memory>

#include "components/game/gizmos.h"
#include "components/gestures.h"
#include "content/monsters/bodies.h"
#include "content/monsters/looks.h"
#include "content/monsters/moves.h"
#include "content/wildlife/creatures.h"
#include "cuisine/cuisine_data.h"
#include "cuisine/own_attacks.h"
#include "engine/asset_manager.h"
#include "hero/animation_clips.h"
#include "host/animation/animator.h"
#include "host/animation/clip_graph.h"
#include "host/drawing/camera.h"
#include "host/drawing/sprite.h"
#include "host/physics/body.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "monsters/monster_asset.h"
#include "monsters/monster_data2.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "state.h"
#include "tables/monsters/monster_list.h"
#include "weapons/weapon_data2.h"
#include "wildlife/moods.h"

namespace {

using host::Clip;
using host::Object;
using host::Vec2;

// Both ends of a clip are shown, so 12 moments make 11 steps.
constexpr size_t kMomentCount = 12;

// Holds a figure at a moment of a clip.
class Still : public host::Component {
public:
    // `under` is another clip below it, for a clip that moves only a part of the figure.
    void Show(host::Animator& figure, const Clip& clip, float moment, const Clip* under = nullptr) {
        // Kept as a member because the pose has to last as long as the figure, not just for this
        // call.
        _graph = std::make_unique<host::ClipGraph>(figure);
        if (under) {
            _graph->Play(0, under);
        }
        // With a clip below, this one goes on layer 1, and the parts that it doesn't move keep the
        // pose of layer 0.
        _graph->Play(under ? 1 : 0, &clip).SetTime(moment);
        _graph->SetSpeed(0);
    }

private:
    std::unique_ptr<host::ClipGraph> _graph;
};

// Copies only the animated part of the monster's prefab and freezes it at `moment`, in seconds
// from the clip's beginning.
Object& Place(const Object& asset, const Clip& clip, float moment, Vec2 place) {
    Object& figure = host::Copy(*asset.Find("Prefab/Animated"));
    figure.SetPosition(place);
    figure.SetActive(true);
    figure.Add<Still>().Show(*figure.Get<host::Animator>(), clip, moment);
    return figure;
}

// Fits the camera to a picture whose top left corner is at the origin and which extends right and
// down by `all`.
void Overlook(Vec2 all) {
    Object& eye = host::CreateObject("Eye");
    eye.SetPosition({all.x / 2, -all.y / 2, -10});
    auto& camera = eye.Add<host::Camera>();
    // The orthographic size is half the height of the view. For 17 by 8 units at 16:9, the width
    // needs a height of 9.56, more than 8.3, so the size is 4.78.
    camera.OrthographicSize = std::max(all.y + 0.3f, all.x * 9 / 16) / 2;
    camera.Background = host::Color::Hex(0xc6cbb0);
}

// Returns null if the monster has no such clip: bosses don't jump.
const Clip* First(const Object& asset, std::string_view name) {
    const Object* clips = asset.Find(name);
    return clips ? clips->Get<pellorin::Clips>()->First() : nullptr;
}

// Has to run before a scene reads the monster table: the kinds are registered first, then the
// table is initialized.
void FillTable() {
    pellorin::RegisterMonsters();
    pellorin::MonsterData2::Initialize();
}

// Places the monsters from left to right by their widths, the large ones last.
void BuildBodies(std::string_view scene) {
    constexpr float kWidth = 17, kGap = 0.15f, kMinLargeHeight = 1.2f;
    FillTable();
    std::vector<std::pair<const Object*, host::Area>> small, large;
    for (const pellorin::MonsterData2* kind : pellorin::MonsterData2::Datas()) {
        if (const Object* asset = content::BuildMonsterAsset(*kind)) {
            const auto& body = *asset->Find("Prefab/DamageReciever")->Get<host::BoxCollider>();
            // The collider gives its centre and size, the area needs two opposite corners.
            const host::Area area{body.Offset - body.Size * 0.5f, body.Offset + body.Size * 0.5f};
            (body.Size.y > kMinLargeHeight ? large : small).emplace_back(asset, area);
        }
    }
    Vec2 corner;
    for (const auto* row : {&small, &large}) {
        const float height = row == &small ? 1 : 2.1f;
        // `corner` is the lower left corner of the next free place. It goes down by a row's height
        // before the row is filled, so y is negative throughout and ends at minus the total
        // height.
        corner = {0, corner.y - height};
        for (const auto& [asset, area] : *row) {
            const float width = area.Size().x * 1.3f + kGap;
            if (corner.x + width > kWidth) {
                corner = {0, corner.y - height};
            }
            // Puts the lower edge of the hit box on the row's base line, whatever the monster's
            // origin. If the box begins 0.1 below the origin, the figure is raised by 0.1.
            const Vec2 place = corner + Vec2{width / 2, -area.min.y};
            const Object& figure = Place(*asset, *First(*asset, "Idle"), 0, place);
            if (scene == "Struck") {
                figure.Find(content::kLook)->Get<host::Animator>()->SetEnabled(false);  // it stands already
                // The blow comes from a point one unit to the right of the figure.
                figure.Get<redev::Gestures>()->Flinch(place + Vec2{1, 0});
            }
            corner.x += width;
        }
    }
    Overlook({kWidth, -corner.y});
}

// Draws the ground as a line, to show which monsters sink in.
void DrawGround(float width, float height) {
    // Static, so that the lines outlive this call and those of all rows share one list.
    static pellorin::GizmosList lines;
    lines.DrawLine({0, height}, {width, height}, host::Color::Hex(0x93a5a0));
}

void BuildMoves(std::string_view scene) {
    FillTable();
    // Cuts at the first underscore only, so a key may contain others: "Moves_Big_Fly" gives
    // "Big_Fly".
    const std::string_view key = scene.substr(scene.find('_') + 1);
    const Object* made = content::BuildMonsterAsset(pellorin::MonsterData2::FindByString(key));
    if (!made) {
        return;  // `BuildMonsterAsset` has logged why
    }
    const Object& asset = *made;
    const Vec2 body = asset.Find("Prefab/DamageReciever")->Get<host::BoxCollider>()->Size;
    // The cell is wider than the body to leave room for movement, with a lower limit for small
    // monsters. A body of 0.5 by 1 gets 1.25 by 1.5.
    const Vec2 cell{std::max(body.x * 2.2f, 1.25f), std::max(body.y * 1.5f, 1.35f)};
    std::vector<const Clip*> clips;
    // The common clips come first and are skipped where the monster lacks them. Its own clips
    // follow below.
    for (const char* name : {"Idle", "Move", "Jump", "Feint", "Die"}) {
        if (const Clip* clip = First(asset, name)) {
            clips.push_back(clip);
        }
    }
    for (const Clip* clip : asset.Find("Clips")->Get<pellorin::Clips>()->Array) {
        clips.push_back(clip);
    }
    const float feet = asset.Find("Prefab/GroundChecker")->Get<host::BoxCollider>()->Offset.y;
    for (size_t row = 0; row < clips.size(); ++row) {
        // Figures have their origin 0.7 of a cell below the top of their row. Adding `feet`, the
        // offset of the ground checker, gives the height at which the ground should be.
        DrawGround(cell.x * kMomentCount, feet - cell.y * (static_cast<float>(row) + 0.7f));
        for (size_t i = 0; i < kMomentCount; ++i) {
            // Divided by 11, so that the first figure is at 0 and the last exactly at the clip's
            // end. A clip of 1.1 s is shown every 0.1 s.
            const float moment = clips[row]->Length() * static_cast<float>(i) / (kMomentCount - 1);
            Place(asset, *clips[row], moment,
                  {cell.x * (static_cast<float>(i) + 0.5f), -cell.y * (static_cast<float>(row) + 0.7f)});
        }
    }
    Overlook({cell.x * kMomentCount, cell.y * static_cast<float>(clips.size())});
}

// Waits for the scenes of the hero's weapon and dish, and puts the strip together.
class ArmsStrip : public host::Component {
public:
    std::string Dish, Weapon;  // no dish: the weapon's own clips

    void Start() override {
        // The order matters: the weapon is loaded first and the dish last, because `Lay` takes its
        // clips and effects from the last load.
        for (const std::string& scene : {"weapon_" + Weapon, "cuisineScene_" + Dish}) {
            // Without a dish the second name ends in an underscore and is left out.
            if (host::IsSceneKnown(scene) && !scene.ends_with('_')) {
                _loads.push_back(host::LoadSceneBeside(scene));
            }
        }
        pellorin::UserStatus::Current().SetMainWeapon(pellorin::WeaponData2Base::FindByKey(Weapon));
        pellorin::UserStatus::Current().Stomach().Set(0, pellorin::CuisineData::FindById(Dish));
    }
    void Update(float) override {
        if (std::ranges::all_of(_loads, [](const host::SceneLoad& load) { return load.Done(); })) {
            // Switched off first, so that the strip is laid only once.
            SetEnabled(false);
            Lay();
        }
    }

private:
    static constexpr int kMomentCount = 9;
    static constexpr Vec2 kCell{1.7f, 1.35f};

    // Copies those parts of `from` to the hero that he doesn't have yet.
    static void Join(const Object& from, Object& to) {
        // Walks both trees by name. Where the hero has a part of that name, his own stays and only
        // its children are compared; otherwise the part is copied with everything below it.
        for (Object* child : from.Children()) {
            if (Object* own = to.Find(child->Name())) {
                Join(*child, *own);
            } else {
                // The copy gets the name of its source, because `ShowAll` and the next `Join` look
                // parts up by name.
                host::Copy(*child, &to).SetName(child->Name());
            }
        }
    }

    // Shows all parts of a dish at once, although some of them only appear at a blow.
    static void ShowAll(const Object& worn, Object& on) {
        for (Object* part : worn.Children()) {
            // `Join` must have run for this hero before, so that each worn part has a counterpart
            // here.
            Object& own = *on.Find(part->Name());
            own.SetActive(true);
            if (auto* animator = own.Get<host::Animator>()) {
                // The animator and `ShownWhile` are stopped, or they could hide the part again.
                animator->SetEnabled(false);
            }
            if (auto* shown = own.Get<pellorin::ShownWhile>()) {
                shown->SetEnabled(false);
            }
            ShowAll(*part, own);
        }
    }

    // Whether it is the star of a usual hit, which all weapons have.
    static bool IsUsual(const Object& effect) {
        const Object* star = effect.Find("Star");
        const auto* look = star ? star->Get<host::Sprite>() : nullptr;
        // Only the untinted star counts as usual. An effect with a tinted star, or without one,
        // gets its own row.
        return look && look->Image == host::FindPicture("fx/hit") && look->Tint == host::Color{1, 1, 1, 1};
    }

    // Makes a new hero for each cell, with the parts of all loaded scenes, so a dish is shown
    // together with the weapon in his hand.
    Object& Hero(Vec2 place) const {
        Object& hero = host::Copy(*pellorin::AssetManager::Instance->heroAnimator);
        for (const host::SceneLoad& load : _loads) {
            for (const Object* root : load.Result()->Roots()) {
                if (const Object* parts = root->Find("HeroModel")) {
                    Join(*parts, hero);
                }
            }
        }
        hero.SetPosition(place);
        hero.SetActive(true);
        return hero;
    }

    // Goes down the picture row by row. For each root of the last scene it lays either the hero's
    // clips, or the worn parts and effects. At least one scene must have been loaded.
    void Lay() {
        const Clip* idle = redev::QSManager::Instance->HeroAnimations->Idle;
        float row = 0;
        // Holds `row` by reference, so each call uses the row's current height.
        const auto place = [&row](int i) { return Vec2{(static_cast<float>(i) + 0.4f) * kCell.x, row}; };
        const auto& roots = _loads.back().Result()->Roots();
        const bool hasClips =
            std::ranges::any_of(roots, [](const Object* root) { return root->Get<pellorin::Clips>(); });
        for (const Object* root : roots) {
            // A single idle figure shows the worn parts only if no root has clips, since the rows
            // of clips show them anyway.
            if (const Object* worn = root->Find("HeroModel"); worn && !hasClips) {
                row -= kCell.y;
                Object& hero = Hero(place(0));
                hero.Add<Still>().Show(hero.GetOrAdd<host::Animator>(), *idle, 0);
                ShowAll(*worn, hero);
            }
            if (const auto* clips = root->Get<pellorin::Clips>()) {
                for (const Clip* clip : clips->Array) {
                    row -= kCell.y;
                    for (int i = 0; i < kMomentCount; ++i) {
                        Object& hero = Hero(place(i));
                        // The idle clip lies below, for clips that move only a part of the hero.
                        // With 9 moments in 8 steps, the fifth figure is at the middle of the
                        // clip.
                        hero.Add<Still>().Show(hero.GetOrAdd<host::Animator>(), *clip,
                                               clip->Length() * static_cast<float>(i) / (kMomentCount - 1),
                                               idle);
                    }
                }
                // A root with clips isn't searched for effects.
                continue;
            }
            for (Object* effect : root->Children()) {
                if (effect->Name() != "HeroModel" && effect->Get<host::Animator>() && !IsUsual(*effect)) {
                    row -= kCell.y;
                    for (int i = 0; i < kMomentCount; ++i) {
                        Object& shown = host::Copy(*effect);
                        // Effects are placed half a cell, 0.675 units, above the height at which
                        // heroes are placed.
                        shown.SetPosition(place(i) + Vec2{0, kCell.y / 2});
                        shown.SetActive(true);
                        auto& animator = *shown.Get<host::Animator>();
                        animator.Speed = 0;
                        // Here the time is a fraction of the clip and is divided by 9, not 8. The
                        // last cell shows 8/9 of the effect, shortly before its end.
                        animator.Play("", 0, static_cast<float>(i) / kMomentCount);
                    }
                }
            }
        }
        // `row` is negative, so this is the height of all rows and a margin: three rows give 4.05
        // + 0.3.
        Overlook({kCell.x * kMomentCount, 0.3f - row});
    }

    std::vector<host::SceneLoad> _loads;
};

void BuildArms(std::string_view scene) {
    const std::string_view keys = scene.substr(scene.find('_') + 1);
    const size_t plus = keys.find('+');
    auto& strip = host::CreateObject("Strip").Add<ArmsStrip>();
    // What follows the plus is the weapon, what precedes it the dish. Without a plus the whole key
    // is the weapon. `Start` reads both fields, so they have to be set before it runs.
    strip.Weapon = keys.substr(plus == std::string_view::npos ? 0 : plus + 1);
    strip.Dish = plus == std::string_view::npos ? "" : keys.substr(0, plus);
}

void BuildFeelings(std::string_view) {
    using redev::Feeling;
    constexpr std::string_view kAnimals[] = {
        "PipiShrimp", "Toad",    "Snail",     "SimpleFish", "Tadpole",      "TreePerson", "Poppy",
        "Ribbon",     "TeaElf",  "FlyRibbon", "RedRibbon",  "SimpleRibbon", "FireFly",    "DeadFireFly_Big",
        "SniperFly",  "BullKid", "Cow",       "Bull",       "Boar",         "Goat",
    };
    constexpr float kColumnWidth = 1.25f, kRowHeight = 1.6f;
    float row = 0;
    for (Feeling feeling : {Feeling::None, Feeling::Hunger, Feeling::Anger, Feeling::Scared}) {
        row += kRowHeight;
        // Begins half a column to the left of the edge, because the loop adds a column before it
        // places the animal. The first one is then at 0.625.
        float column = -kColumnWidth / 2;
        for (std::string_view name : kAnimals) {
            Object& animal = content::PlaceCreature(name, {column += kColumnWidth, -row});
            // There is no ground in this scene, so the animals must not fall.
            animal.Get<host::Body>()->GravityScale = 0;
            auto& moods = *animal.Get<redev::quastel::Moods>();
            moods.Show(feeling);
            // Disabled after `Show`, so that the mood stays as it was set.
            moods.SetEnabled(false);
        }
    }
    row += kRowHeight;
    float column = -kColumnWidth / 2;
    for (std::string_view name : kAnimals) {
        Object& animal = content::PlaceCreature(name, {column += kColumnWidth, -row});
        animal.Get<host::Body>()->GravityScale = 0;
        animal.Get<redev::quastel::Moods>()->SetEnabled(false);
        // A scale of 1 puts the source of the blow one unit to the left, in front of the face. For
        // a mirrored figure the scale is -1, and the point moves to the right.
        const float ahead = animal.Find("Face/Figure")->LocalScale().x;  // figures face left
        animal.Get<redev::Gestures>()->Flinch({column - ahead, -row});
    }
    // Twenty animals need 25 units of width, and the five rows 8 units of height, so the width
    // decides the size of the view.
    Overlook({kColumnWidth * std::size(kAnimals), row + 0.3f});
}

const player::BeforeGame kScenes([] {
    host::RegisterScene("Bodies", BuildBodies);
    // The same builder as for "Bodies": it tells the two apart by the name that it is given.
    host::RegisterScene("Struck", BuildBodies);
    host::RegisterScene("Feelings", BuildFeelings);
    // The star stands for the keys, which the builder cuts out of the scene's full name.
    host::RegisterScene("Arms_*", BuildArms);
    host::RegisterScene("Moves_*", BuildMoves);
});

}  // namespace
