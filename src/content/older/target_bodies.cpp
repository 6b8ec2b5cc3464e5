/*
 * Assembles the templates of targets from lists of pictures, animation clips and reward lists.
 * Each public function describes its parts and passes them with an animator plan to BuildTarget,
 * which makes the object and connects its looks, health and side; the caller then adds what is
 * special, such as the items to drop. The plants go through BuildPlant and share one set of clips.
 * Clips find objects by path, so the names of parts and children must match the names in the
 * clips. Plants and the box change state through the bool kDead, while the tumour and the spirit
 * have states that must be played by name.
 */
#include "components/script_actions.h"
#include "components/script_conditions.h"
#include "content/older/older_figures.h"
#include "content/older/older_monsters.h"
#include "host/base/smooth.h"
#include "host/drawing/sprite.h"
#include "monsters/hit_targets.h"
#include "monsters/targets.h"
#include "tables/cuisine_items/ingredient_datas.h"

// Targets that don't fight: a box, plants, tumours, and a spirit that floats through the stage.
namespace content::wild {

using host::AnimatorPlan;
using host::Clip;
using host::KeepClip;
using host::Object;
using host::Vec2;
using host::When;
using namespace redev::quastel;
using namespace redev::quastel::newtype;
using Items = pellorin::IngredientDatas;

namespace {

// Turns ingredients of the newer tables into the item data that the older reward lists hold. The
// order and any duplicates are kept, and an empty list gives an empty result. The pointers are
// used without a check, so none may be null.
std::vector<std::shared_ptr<redev::ItemData>> ItemsOf(
    std::initializer_list<pellorin::Ingredient3*> ingredients) {
    std::vector<std::shared_ptr<redev::ItemData>> items;
    for (pellorin::Ingredient3* ingredient : ingredients) {
        items.push_back(ingredient->GetBackwardCapacity_ItemData());
    }
    return items;
}

// Does the work that all targets here share. BuildLooks must run before the fields are filled,
// because the damage receiver, the effects and the animator come from it. The result is the
// component and not the object, so that callers can set the fields of their own Target type; they
// reach the object through Owner().
template <class Target>
Target& BuildTarget(std::string_view name, Vec2 size, Vec2 middle, std::span<const FigurePart> parts,
                    const AnimatorPlan* plan, float health) {
    Object& object = host::CreateTemplate(name);
    const Looks looks = BuildLooks(object, size, middle, parts, plan);
    auto& target = object.Add<Target>();
    target.DamageReciever = looks.DamageReciever;
    target.Side = &WildSide();
    target.DefensiveFx = looks.Fx;
    target.Animator = object.Get<host::Animator>();
    target.Health.SetMax(health);
    target.Health.SetRate(1);
    return target;
}

// --- Plants ---

// The fruit sways gently. When it is hit, it falls off, and a new one grows. Until then the plant is limp and
// pale.
const AnimatorPlan* PlantMoves(std::string_view name) {
    // The bare clip ends with these two values and the growing clip starts with them, so the plant
    // doesn't jump when one follows the other.
    constexpr Vec2 kLimpScale{1.08f, 0.72f};
    constexpr host::Color kDull{0.62f, 0.56f, 0.62f};
    const std::string fruit = Part("Fruit"), root = Part("Root");
    // The first and last keys are equal, so the loop has no visible seam: the fruit turns from -3
    // to 3 degrees and back in 2.2 seconds.
    const Clip* sways = KeepClip(Clip(std::string(name) + " sways")
                                     .Loops()
                                     .Turn(fruit, {{0, -3}, {1.1f, 3}, {2.2f, -3}})
                                     .Scale(fruit, {{0, kWhole}, {1.1f, {1.03f, 0.97f}}, {2.2f, kWhole}}));
    // The fruit is squashed for a moment and has shrunk to nothing after 0.15 seconds, together
    // with the parts below it. The collider goes off after 0.1 seconds, so blows don't meet a bare
    // plant. The root keeps its last scale and tint until the next clip.
    const Clip* bare = KeepClip(Clip(std::string(name) + " bare")
                                    .Lasts(0.3f)
                                    .Switch("Puff", 0, 1)
                                    .Enable<host::Collider>("Rotator/DamageReciever", 0, 0.1f)
                                    .Scale(fruit, {{0, kWhole}, {0.06f, {1.2f, 0.8f}}, {0.15f, {}}})
                                    .Scale(root, {{0, kWhole}, {0.08f, {1.1f, 0.6f}}, {0.3f, kLimpScale}})
                                    .Drive(root, &host::Sprite::Tint, {{0, host::Color{}}, {0.3f, kDull}}));
    // The collider is on from the start, so the plant can be struck before its fruit has its full
    // size at 0.8 seconds.
    const Clip* grows = KeepClip(Clip(std::string(name) + " grows")
                                     .Lasts(0.8f)
                                     .Enable<host::Collider>("Rotator/DamageReciever", 0)
                                     .Scale(root, {{0, kLimpScale}, {0.4f, kWhole}})
                                     .Drive(root, &host::Sprite::Tint, {{0, kDull}, {0.4f, host::Color{}}})
                                     .Scale(fruit, {{0, {}}, {0.6f, {1.1f, 1.1f}}, {0.8f, kWhole}}));
    AnimatorPlan plan(name);
    plan.Bool(HitTarget::kDead);
    // Bare lasts as long as kDead is true, however short its clip is. Grows leads only to Sways:
    // if kDead turns true again during the growth, the fruit finishes growing first and falls
    // after that.
    plan.State("Sways", sways).Go("Bare", {When::Is(HitTarget::kDead)});
    plan.State("Bare", bare).Go("Grows", {When::IsNot(HitTarget::kDead)});
    plan.State("Grows", grows).GoAtEnd("Sways", 0.1f);
    return host::KeepPlan(plan);
}

Object& BuildPlant(std::string_view name, Vec2 size, std::span<const FigurePart> parts,
                   std::initializer_list<pellorin::Ingredient3*> fruits) {
    // kReviveTime: seconds until a new fruit grows. This is so long that a plant has only one fruit until the
    // hero leaves the stage.
    constexpr float kHealth = 5, kReviveTime = 500;
    auto& plant =
        BuildTarget<RewardDropper_Plant>(name, size, {0, size.y / 2}, parts, PlantMoves(name), kHealth);
    plant.ToDrop = ItemsOf(fruits);
    plant.ReviveTime = kReviveTime;
    return plant.Owner();
}

}  // namespace

Object& BuildHappyLeaf() {
    constexpr FigurePart kParts[] = {
        {"Root", "monster/PoisionedLeaf_root", {}, 0, 0},
        {"Fruit", "monster/PoisionedLeaf_fruit", {0, 22}, 0, 1},
    };
    return BuildPlant("PoisionedLeaf", {0.45f, 0.5f}, kParts, {&Items::PoisonedLeaf});
}

Object& BuildFireFlower() {
    // "Stick" is neither the fruit nor below it, so no clip moves it: it keeps its size and colour
    // when the fruit is gone.
    constexpr FigurePart kParts[] = {
        {"Root", "monster/FireFlower_root", {}, 0, 0},
        {"Fruit", "monster/FireFlower_fruit", {0, 25}, 0, 1},
        {"Stick", "monster/FireFlower_stick", {25, 1}, 0, 2},
    };
    return BuildPlant("FireFlower", {0.4f, 0.6f}, kParts, {&Items::FireOrb});
}

Object& BuildSwordGrass() {
    constexpr FigurePart kParts[] = {
        {"Fruit", "monster/SwordGrassLeaf_fruit", {0, 17}, 0, 0},
        {"Root", "monster/SwordGrassLeaf_root", {}, 0, 1},
    };
    return BuildPlant("SwordGrassLeaf", {0.5f, 0.6f}, kParts, {&Items::SwordGrassLeaf});
}

Object& BuildGlowMushroom() {
    constexpr FigurePart kParts[] = {
        {"Root", "monster/GlowSpikeMushRoom_root", {}, 0, 0},
        {"Fruit", "monster/GlowSpikeMushRoom_fruit", {0, 31}, 0, 1},
    };
    return BuildPlant("GlowSpikeMushRoom", {0.45f, 0.5f}, kParts, {&Items::GlowshRoom});
}

Object& BuildEnlightenedMushroom() {
    // The halo is below the fruit in the tree, so it sways, shrinks and grows with it and needs no
    // keys of its own.
    constexpr FigurePart kParts[] = {
        {"Root", "monster/EnlightenMushroom_live_root", {}, 0, 0},
        {"Fruit", "monster/EnlightenMushroom_live_fruit", {0, 41}, 0, 1},
        {"Fruit/Halo", "monster/EnlightenMushroom_live_halo", {0, 41}, 0, 2},
    };
    return BuildPlant("EnlightenMushroom_live", {0.45f, 0.6f}, kParts, {&Items::EnlightMushroom});
}

// This melon is only a plant. In a later chapter there are melons that walk and attack. So this one has
// closed eyes: players see that it won't attack.
Object& BuildMelonVine() {
    constexpr FigurePart kParts[] = {
        {"Root", "monster/WaterMelon_vine", {23, 4}, 0, 0},
        {"Fruit", "monster/WaterMelon_body", {0, -8}, 0, 1},
        {"Fruit/Lid", "monster/WaterMelon_lid", {31, 63}, 0, 2},
        {"Fruit/Eyes", "monster/WaterMelon_sleeps", {-3, 38}, 0, 3},
    };
    return BuildPlant("WaterMelon", {0.5f, 0.5f}, kParts, {&Items::WaterMelon});
}

Object& BuildHiveTree() {
    constexpr FigurePart kParts[] = {
        {"Root", "monster/HiveTree_root", {}, 0, 0},
        {"Fruit", "monster/HiveTree_fruit", {0, 38}, 0, 1},
    };
    // This plant gives two items for its one fruit.
    return BuildPlant("HiveTree", {0.5f, 0.65f}, kParts, {&Items::HiveHoney, &Items::RedWood});
}

Object& BuildCocoPalm() {
    // The eyes belong to the fruit and vanish with it, while the cup stays as it is.
    constexpr FigurePart kParts[] = {
        {"Fruit", "monster/cocoleaf_fruit", {1, 47}, 0, 0},
        {"Root", "monster/cocoleaf_root", {}, 0, 1},
        {"Fruit/Eyes", "monster/cocoleaf_eyes", {-1, -47}, 0, 2},
        {"Cup", "monster/cocoleaf_cup", {28, 5}, 0, 3},
    };
    return BuildPlant("cocoleaf", {0.45f, 0.55f}, kParts, {&Items::CocoLeaf});
}

Object& BuildBananaPlant() {
    constexpr FigurePart kParts[] = {
        {"Root", "monster/Banana_root", {}, 0, 0},
        {"Fruit", "monster/Banana_fruit", {-8, 48}, 0, 1},
    };
    return BuildPlant("Banana", {0.4f, 0.55f}, kParts, {&Items::Banana});
}

Object& BuildGuavaPlant() {
    constexpr FigurePart kParts[] = {
        {"Root", "monster/GuavaLeaf_stalk", {0, 19}, 0, 0},
        {"Fruit", "monster/GuavaLeaf_fruit", {0, 43}, 0, 1},
        {"Fruit/Leaf", "monster/GuavaLeaf_leaf", {3, 27}, 0, 2},
    };
    return BuildPlant("GuavaLeaf", {0.45f, 0.7f}, kParts, {&Items::Guava});
}

// A lotus flower that grows on a dead boar.
Object& BuildBloodLotus() {
    // The boar is the "Root" here. So when the flower is struck off, the boar is the part that
    // sinks to 0.72 of its height and turns dull.
    constexpr FigurePart kParts[] = {
        {"Fruit", "ingredient/BloodLotus", {0, 86}, 0, 1},
        {"Root", "monster/SwineCorpse_root", {}, 0, 0},
    };
    return BuildPlant("SwineCorpse", {0.8f, 0.75f}, kParts, {&Items::BloodLotus});
}

// --- The box ---

Object& BuildLootBox() {
    constexpr FigurePart kParts[] = {
        {"Bottle", "monster/LootBox_bottle", {16, 36}, 0, 0},
        {"Body", "monster/LootBox_body", {}, 0, 1},
        {"Lid", "monster/LootBox_lid", {28, 34}, 0, 2},
    };
    // The lid is shut for 1.6 seconds, opens by 7 degrees within 0.1 seconds, stays so until 2.1
    // and is shut again at 2.2. The last key at 3 only prolongs the pause before the next loop.
    const Clip* looks =
        KeepClip(Clip("LootBox looks")
                     .Loops()
                     .Turn(Part("Lid"), {{0, 0}, {1.6f, 0}, {1.7f, -7}, {2.1f, -7}, {2.2f, 0}, {3, 0}}));
    // The bottle disappears at once. The lid flies past its final angle, to -130 degrees, swings
    // back to -105 and comes to rest at -112. Nothing shrinks to zero, so the open box stays in
    // view.
    const Clip* breaks = KeepClip(
        Clip("LootBox breaks")
            .Lasts(0.4f)
            .Switch("Puff", 0, 1)
            .Enable<host::Collider>("Rotator/DamageReciever", 0, 0.1f)
            .Switch(Part("Bottle"), {{0, false}})
            .Turn(Part("Lid"), {{0, 0}, {0.12f, -130}, {0.25f, -105}, {0.4f, -112}})
            .Scale(Part("Body"), {{0, {1.15f, 0.7f}}, {0.2f, {0.97f, 0.95f}}, {0.4f, {1.02f, 0.88f}}}));
    AnimatorPlan plan("LootBox");
    plan.Bool(HitTarget::kDead);
    plan.State("Looks", looks).Go("Broken", {When::Is(HitTarget::kDead)});
    // No transition leaves this state: a broken box stays broken.
    plan.State("Broken", breaks);
    constexpr Vec2 kSize{0.55f, 0.45f};
    constexpr float kHealth = 25;
    auto& box =
        BuildTarget<RewardDropper>("LootBox", kSize, {0, kSize.y / 2}, kParts, host::KeepPlan(plan), kHealth);
    box.ToDrop = ItemsOf({&Items::GlassBottle, &Items::WoodWaterGun});
    box.Owner().Add<BreakPrefab>();
    return box.Owner();
}

// --- The tumour ---

Object& BuildTumour() {
    constexpr FigurePart kParts[] = {
        {"Body", "monster/Turmor_body", {}, 0, 0},
        {"Thermometer", "monster/Turmor_thermometer", {-15, 14.5f}, 0, 1},
        {"Bag", "monster/Turmor_bag", {5, 53}, 0, 2},
    };
    const Clip* breathes = KeepClip(
        Clip("Turmor breathes").Loops().Scale(kFigure, {{0, kWhole}, {1, {1.05f, 0.93f}}, {2, kWhole}}));
    // The wall goes away at 0.1 seconds, when the body is at its largest and the puff begins. The
    // body is gone at 0.2 seconds.
    const Clip* bursts = KeepClip(Clip("Turmor bursts")
                                      .Lasts(0.3f)
                                      .Switch("Puff", 0.1f, 1.2f)
                                      .Switch("Wall", {{0, true}, {0.1f, false}})
                                      .Enable<host::Collider>("Rotator/DamageReciever", 0, 0.1f)
                                      .Scale(kFigure, {{0, kWhole}, {0.1f, {1.3f, 1.25f}}, {0.2f, {}}}));
    AnimatorPlan plan("Turmor");
    plan.State("Breathes", breathes);
    // Here kDead is the name of a state and not of a bool, as it is for plants and the box. The
    // plan has no transition to it, so it must be played by name.
    plan.State(HitTarget::kDead, bursts);
    constexpr Vec2 kSize{0.65f, 0.55f};
    constexpr float kHealth = 100;
    auto& tumour =
        BuildTarget<Turmor>("Turmor", kSize, {0, kSize.y / 2}, kParts, host::KeepPlan(plan), kHealth);
    // A solid box as large as the tumour itself. It must be a direct child with the name "Wall",
    // because the bursting clip switches it off by that path.
    Object& wall = Child(tumour.Owner(), "Wall", {0, kSize.y / 2});
    wall.Layer = CreatureUtility::LayerCreature;
    wall.Add<host::BoxCollider>().Size = kSize;
    return tumour.Owner();
}

// --- The water spirit ---

// The spirit flies through solid rock. It is pale inside the rock, so that players see that the rock doesn't
// stop it, and where it will come out.
class PaleInRock : public host::Component {
public:
    // Tests a single point, the position of the figure, and not its whole outline. The opacity
    // moves by at most 4 per second, so the way from 1 to 0.45 takes about 0.14 seconds. Only the
    // alpha changes, and only on direct children: a picture nested in another part would stay
    // opaque.
    void LateUpdate(float dt) override {
        constexpr float kOpacityInRock = 0.45f, kFadePerSecond = 4;
        const bool isInRock = pellorin::IsInGround(Owner().Position().XY());
        _shown = host::MoveTowards(_shown, isInRock ? kOpacityInRock : 1, kFadePerSecond * dt);
        for (const Object* part : Owner().Children()) {
            if (auto* sheet = part->Get<host::Sprite>()) {
                sheet->Tint.a = _shown;
            }
        }
    }

private:
    float _shown = 1;
};

// Unlike the plants, the spirit has its middle at the origin, because it floats. Its splash,
// health bar and attack range are children of the whole object and not of the figure, so they
// neither bob nor shrink with it.
Object& BuildWaterElemental() {
    constexpr FigurePart kParts[] = {
        {"Tap", "monster/WaterElemental_tap", {2, 38}, 0, 0},
        {"Body", "monster/WaterElemental_body", {}, 0, 1},
    };
    constexpr float kSplashTime = 1.6f, kLoopTime = 3.2f;  // seconds
    // The spirit's health bar appears at the first hit, and stays visible.
    const auto drifts = [&](const char* name, bool wasHit) {
        // The blow is timed around kSplashTime: the body swells from 1.0 to 1.5 seconds, the drops
        // start at 1.6, "Attack" is called at 1.65, and the body has its normal size again at 2.1.
        // The drops are switched off at 2.4, so a later kSplashTime needs a longer loop too. The
        // keys that move the figure up and down are fixed and don't follow kSplashTime.
        return KeepClip(
            Clip(name)
                .Loops()
                .Switch("HealthBar", {{0, wasHit}})
                .Lasts(kLoopTime)
                .Move(kFigure,
                      {{0, {}}, {0.8f, Points(0, 6)}, {1.6f, {}}, {2.4f, Points(0, 6)}, {kLoopTime, {}}})
                .Scale(Part("Body"), {{kSplashTime - 0.6f, kWhole},
                                      {kSplashTime - 0.1f, {1.35f, 1.3f}},
                                      {kSplashTime + 0.06f, {0.8f, 0.85f}},
                                      {kSplashTime + 0.5f, kWhole}})
                .Turn(Part("Tap"),
                      {{kSplashTime - 0.6f, 0}, {kSplashTime - 0.1f, 40}, {kSplashTime + 0.6f, 0}})
                .Switch("Splash", kSplashTime, kSplashTime + 0.8f)
                .Call("Attack", kSplashTime + 0.05f));
    };
    const Clip* hurt =
        KeepClip(Clip("WaterElemental hurt")
                     .Lasts(0.3f)
                     .Switch("HealthBar", {{0, true}})
                     .Scale(Part("Body"), {{0, {1.25f, 0.75f}}, {0.12f, {0.85f, 1.15f}}, {0.3f, kWhole}}));
    // The figure is gone after 0.16 seconds, but the splash goes on, since it isn't part of the
    // figure. The health bar has to be hidden separately for the same reason.
    const Clip* bursts = KeepClip(Clip("WaterElemental bursts")
                                      .Lasts(0.4f)
                                      .Switch("Splash", 0, 1.2f)
                                      .Switch("HealthBar", {{0, false}})
                                      .Enable<host::Collider>("Rotator/DamageReciever", 0, 0.05f)
                                      .Scale(kFigure, {{0, kWhole}, {0.08f, {1.3f, 1.3f}}, {0.16f, {}}}));
    AnimatorPlan plan("WaterElemental");
    // No transition leads to the hurt or the dead state; both must be played by name. After a hit
    // the plan goes to "Drifts on" and never back to "Drifts", which would hide the health bar.
    // The new loop starts from its beginning, so the next "Attack" is 1.65 seconds away again.
    plan.State("Drifts", drifts("WaterElemental drifts", false));
    plan.State("JellyFishHurt", hurt).GoAtEnd("Drifts on", 0.1f);
    plan.State("Drifts on", drifts("WaterElemental drifts on", true));
    plan.State("JellyDead", bursts);

    constexpr Vec2 kSize{0.42f, 0.5f};
    constexpr float kHealth = 40, kSplashReach = 0.65f;
    auto& spirit = BuildTarget<JellyFish>("WaterElemental", kSize, {}, kParts, host::KeepPlan(plan), kHealth);
    Object& object = spirit.Owner();
    // It has to sit on the figure, because it looks for the pictures among its owner's children.
    object.Find(kFigure)->Add<PaleInRock>();
    // Replaces the side that BuildTarget has set. Only the attacks still belong to WildSide.
    spirit.Side = nullptr;
    spirit.AttackSide = &WildSide();
    spirit.Speed = 0.5f / 60;
    spirit.Damage.Water = 8;
    spirit.ToDrop = ItemsOf({&Items::Clam});
    spirit.JellyFishPosition = Child(object, "Below", {0, -0.55f});  // the spirit hovers over its target
    // The circle lies below the spirit, towards the target over which it hovers. As a trigger it
    // notices others without pushing them.
    auto& range = Child(object, "AttackRange", {0, -0.3f}).Add<host::CircleCollider>();
    range.Owner().Layer = BattleManager::AttackerLayer;
    range.Size = kSplashReach;
    range.IsTrigger = true;
    spirit.AttackRange = range;

    const auto drops = [&](std::string_view name) -> host::Particles& {
        auto& water = Child(object, name, {0, -0.15f}).Add<host::Particles>();
        water.Image = host::FindPicture("fx/drop");
        water.Tint = host::Color::Hex(0x7FD4F2);
        water.Pull = {0, -6};
        water.Order = 9;
        return water;
    };
    // With a rate of 0, all 18 drops come in one burst. The object starts inactive, and the clips
    // switch it on for each splash.
    host::Particles& splash = drops("Splash");
    splash.Rate = 0;
    splash.Burst = 18;
    splash.Duration = 0.1f;
    splash.Life = {0.25f, 0.4f};
    splash.Speed = {1.5f, 2.4f};
    splash.Size = {0.8f, 1.3f};
    splash.Owner().SetActive(false);
    // These drops don't start by themselves. Once started, 8 per second with a life of 0.3 to 0.5
    // seconds means that about 2 to 4 are in the air at a time.
    host::Particles& weak = drops("Weak");
    weak.PlayOnEnable = false;
    weak.Loop = true;
    weak.Rate = 8;
    weak.Life = {0.3f, 0.5f};
    weak.Speed = {0.1f, 0.4f};
    weak.Size = {0.5f, 0.8f};
    spirit.Weak = weak;

    // The object marks the left end of the bar: 31 points to the left puts a bar of 62 points over
    // the middle of the spirit.
    constexpr float kBarHalfWidth = 31;  // half the bar's width in screen points
    Object& bar =
        // above the tap on the spirit's head, and above the icons for poison and other effects
        Child(object, "HealthBar", Points(-kBarHalfWidth, 108));
    // The fill has the higher order, so it covers the back. The spirit gets only the fill, and the
    // back keeps its size.
    PlaceProp("monster/health_back", {}, 20, 0, &bar).SetLocalPosition({});
    Object& value = PlaceProp("monster/health_fill", {}, 21, 0, &bar);
    value.SetLocalPosition({});
    spirit.HealthBar = value;

    // The spirit does nothing until the player sees it for the first time.
    spirit.SetEnabled(false);
    // A disabled spirit can't wake itself, so the condition and the action are on another object.
    // It is the body because the condition needs something that is drawn.
    Object& body = *object.Find(Part("Body"));
    body.Add<redev::RedevHVSConditionRendererVisiable>();
    auto& wakes = body.Add<redev::RedevHVSActionEnable>();
    wakes.on = true;
    wakes.behaviour = spirit;
    return object;
}

}  // namespace content::wild
