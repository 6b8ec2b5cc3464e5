/*
 * Builds the templates of the walking, darting and shooting monsters, and of the nest from which
 * spiders drop. Each builder describes its monster with paper parts, an attack clip and a Walker;
 * BuildWalker then joins body, figure, animator, mover, monster script and mind. After that,
 * SetReach or BuildSplinter adds the sensors that tell the mind when to attack, so they need a
 * finished walker. The clips set the pace of a fight: at fixed times they call methods such as
 * Melee, Dash or Shoot by name. Names of parts, states and methods are therefore links between
 * clips and objects, and must change together.
 */
#include "content/older/older_monsters.h"

#include "components/footing.h"
#include "components/script_actions.h"
#include "components/script_conditions.h"
#include "components/stands_back.h"
#include "content/older/older_figures.h"
#include "framework/layers.h"
#include "host/physics/body.h"
#include "monsters/older_minds.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "ui/chapter/status_bars.h"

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

// A part that falls off a dead monster. The hero can pick it up.
struct Remains {
    // Must be the name of one of the monster's figure parts, because BuildWalker uses the part
    // that it finds without a test.
    std::string_view Part;
    pellorin::Ingredient3* Item;
};

// `Parts` only refers to an array in the builder, so a Walker must not outlive the function that
// made it.
struct Walker {
    std::string_view Name;
    // Size of the box that collides with the ground. The way of dying and the heights of the
    // health bar and the warning star also follow from it.
    Vec2 Size;    // units
    float Speed;  // units per second
    std::span<const FigurePart> Parts;
    Clip Attack;
    // The order is the order in which the parts fall off.
    std::vector<Remains> Leaves;
    // Full width and height of the area in which the monster notices enemies, so 5 means 2.5 units
    // to each side.
    Vec2 Sight{5, 1.8f};
};

// Seconds until the dead monster falls apart; seconds between two parts that fall off.
constexpr float kBreakTime = 0.55f, kPartInterval = 0.07f;

// Makes the clip of the death: the figure falls over, its parts vanish one by one, and the rest
// shrinks to nothing.
Clip Dies(const Walker& walker) {
    // With the crab's three parts this gives 0.55 + 0.21 + 0.1 = 0.86 seconds. The last part goes
    // at 0.69, just before the figure starts to shrink at 0.71.
    const float gone = kBreakTime + kPartInterval * static_cast<float>(walker.Leaves.size()) + 0.1f;
    // a flat monster lies belly up in the end, not on its tail
    const bool flat = walker.Size.x > walker.Size.y * 1.2f;
    // The crab is flat, since 0.9 is more than 0.6 * 1.2 = 0.72. The slime just isn't, since 0.5
    // is less than 0.504, so it falls by 80 degrees.
    const float falls = flat ? 176.0f : 80.0f;
    // A tall monster falls on its face. Its middle stays in place, so that it doesn't fall into a wall.
    const Vec2 lies = walker.Size.y * (flat ? Vec2{0, 1} : Vec2{0.5f, 0.3f});
    Clip dies(std::string(walker.Name) + " dead");
    // The turn overshoots by 4 degrees to both sides before it rests at 0.45, so the monster lies
    // still when it breaks at 0.55. The collider that takes damage is on only until then.
    dies.Lasts(gone)
        .Drive(kFigure, &host::SortingGroup::Order, {{0, kDeadOrder}})
        .Turn(kFigure, {{0, 0}, {0.3f, falls + 4}, {0.38f, falls - 4}, {0.45f, falls}})
        .Move(kFigure, {{0, {}}, {0.15f, lies + Vec2{0.1f, walker.Size.y * 0.1f}}, {0.3f, lies}})
        .Scale(kFigure, {{0, kWhole}, {gone - 0.15f, kWhole}, {gone, {}}})
        .Switch("Puff", kBreakTime - 0.05f)
        .Enable<host::Collider>("Rotator/DamageReciever", 0, kBreakTime);
    float at = kBreakTime;
    for (const Remains& remains : walker.Leaves) {
        // Hides the part at its moment. The item that it is worth was attached to the part in
        // BuildWalker.
        dies.Switch(Part(remains.Part), {{0, true}, {at, false}});
        at += kPartInterval;
    }
    return dies;
}

// Makes the animator's states and the ways between them. `attack` must be the name under which the
// monster's script starts its attack, because no transition here leads into that state.
const AnimatorPlan* WalkerMoves(const Walker& walker, std::string_view attack) {
    const std::string name(walker.Name);
    const Clip* idle = KeepClip(
        Clip(name + " idle").Loops().Scale(kFigure, {{0, kWhole}, {0.6f, {1.03f, 0.95f}}, {1.2f, kWhole}}));
    // Legs 1 and 3 swing against legs 2 and 4. Monsters with fewer legs, such as the mantis with
    // two, use the same clip.
    const Clip* walk = KeepClip(Clip(name + " walk")
                                    .Loops()
                                    .Move(kFigure, {{0, {}}, {0.12f, Points(0, 5)}, {0.24f, {}}})
                                    .Turn(kFigure, {{0, -3}, {0.12f, 3}, {0.24f, -3}})
                                    .Turn(Part("Leg"), {{0, -20}, {0.12f, 20}, {0.24f, -20}})
                                    .Turn(Part("Leg2"), {{0, 20}, {0.12f, -20}, {0.24f, 20}})
                                    .Turn(Part("Leg3"), {{0, -20}, {0.12f, 20}, {0.24f, -20}})
                                    .Turn(Part("Leg4"), {{0, 20}, {0.12f, -20}, {0.24f, 20}}));
    // The figure crouches until 0.12, and the real jump follows at 0.14, so that the body leaves
    // the ground as the figure stretches.
    const Clip* jump = KeepClip(
        Clip(name + " jump")
            .Lasts(0.25f)
            .Scale(kFigure, {{0, kWhole}, {0.12f, {1.18f, 0.72f}}, {0.2f, {0.88f, 1.16f}}, {0.25f, kWhole}})
            .Call("RealJump", 0.14f)
            .Call("RleaseStuck", 0.25f));
    const Clip* air = KeepClip(Clip(name + " in the air").Lasts(0.3f).Turn(kFigure, {{0, -8}, {0.3f, 4}}));

    constexpr float kFade = 0.08f;
    AnimatorPlan plan(name);
    plan.Bool("AniDead");
    plan.Bool("AniMoving");
    // Starts as true, because otherwise a new monster would go from "Idle" to "Air" although it
    // stands on the ground.
    plan.Bool("AniGrounded", true);
    plan.Trigger("AniJump");
    plan.State("Idle", idle)
        .Go("Jump", {When::Is("AniJump")})
        .Go("Air", {When::IsNot("AniGrounded")}, kFade)
        .Go("Walk", {When::Is("AniMoving")}, kFade);
    plan.State("Walk", walk)
        .Go("Jump", {When::Is("AniJump")})
        .Go("Air", {When::IsNot("AniGrounded")}, kFade)
        .Go("Idle", {When::IsNot("AniMoving")}, kFade);
    // "Air" leads back to "Idle" as soon as the monster is grounded, so a jump that doesn't get
    // off the ground ends by itself.
    plan.State("Jump", jump).GoAtEnd("Air");
    plan.State("Air", air).Go("Idle", {When::Is("AniGrounded")}, kFade);
    plan.State(attack, KeepClip(walker.Attack)).GoAtEnd("Idle", kFade);
    // The way back lets a monster that is used again stand up once `AniDead` is false.
    plan.State("Dead", KeepClip(Dies(walker))).Go("Idle", {When::IsNot("AniDead")});
    // Death interrupts every other state, even in the middle of a blow.
    plan.FromAny("Dead", {When::Is("AniDead")});
    // The result is used after this function has ended, so the local plan has to be handed over to
    // be kept, like the clips above.
    return host::KeepPlan(plan);
}

constexpr const char* kWarning = "Warning";

// Returns a paper arc that is as wide as the blow. It is visible while the blow hits.
constexpr FigurePart Arc(float x, float y, float turn) {
    // The name must stay "Arc": Swings animates the part by this name, and BuildWalker uses it to
    // decide whether the monster needs a warning star. The order 20 puts it in front of the body's
    // parts.
    return {"Arc", "fx/swing", {x, y}, turn, 20, true};
}

// Like Arc, but for monsters that slap or bite: shows air that moves in front of the body.
constexpr FigurePart Gust(float x, float y) {
    // Has the same name as the arc, so that the rest of the code needn't know which of the two a
    // monster has.
    return {"Arc", "fx/blow", {x, y}, 0, 20, true};
}

// Adds a star above the monster's head as a warning before the blow. It is above the head because the hero
// may cover the monster.
Clip Swings(Clip clip, float from, float width) {
    // `from` is the time of the hit and must not be less than this. For a hit at 0.5 the star
    // appears at 0.15, is biggest at 0.4 and is gone at 0.5.
    constexpr float kWarningTime = 0.35f;  // seconds from the warning to the blow
    const std::string star = Part(kWarning);
    // The arc starts at 60% of its width and is fully open 0.06 seconds later. These tracks touch
    // just the star and the arc, so callers can add tracks for the figure and its other parts.
    return clip.Switch(star, from - kWarningTime, from)
        .Scale(star, {{from - kWarningTime, {0.1f, 0.1f}}, {from - 0.1f, {0.5f, 0.5f}}, {from, {}}})
        .Turn(star, {{from - kWarningTime, -40}, {from, 40}})
        .Switch(Part("Arc"), from, from + 0.15f)
        .Scale(Part("Arc"), {{from, {width * 0.6f, width * 0.6f}}, {from + 0.06f, {width, width}}});
}

// Shows the health of a walking monster for a moment each time that it changes.
class WalkersBar : public host::Component {
public:
    host::Ref<GroundMover> Walker;
    host::Ref<HealthBar> Bar;

    void Fields(host::FieldList& fields) override { fields.Add("Walker", Walker).Add("Bar", Bar); }
    // Forgets the old maximum, so that a monster that is enabled again with less health doesn't
    // start with a partly empty bar.
    void OnEnable() override { _full = 0; }
    void Update(float) override {
        // The highest health seen so far counts as full. If it was 30 and falls to 12, the bar
        // shows 12 of 30.
        _full = std::max(_full, Walker->Health.value);
        // The lower limit of 1 keeps the full value above zero while the monster has no health
        // yet.
        Bar->RefreshHealth(Walker->Health.value, std::max(_full, 1.0f));
    }

private:
    float _full = 0;
};

// When a walking monster begins a blow, this turns it to the nearest enemy in its reach. Otherwise the
// monster would strike in the wrong direction if that enemy has run past it.
class TurnsToStrike : public host::Component {
public:
    host::Ref<GroundMover> Walker;
    // Reaches equally far to both sides, unlike the range of the blow itself, which turns with the
    // monster.
    Sight Reach;

    // "TurnToStrike" is the name that the attack clips call. If one of them changes, the other
    // must too.
    void Fields(host::FieldList& fields) override {
        fields.Add("Walker", Walker).Add("Reach", Reach.Range).Method("TurnToStrike", &TurnsToStrike::Turn);
    }
    // Does nothing if nobody is in reach, or if the monster already faces the victim.
    void Turn() {
        // This is nearly 0, but not 0, because its sign also decides in which direction the monster faces.
        constexpr float kMinStick = 1e-4f;
        const host::Collider* victim = _observer.Overlap(Reach, Walker->Side).Nearest;
        // This is also false without a victim, so the next condition has to test `victim` again,
        // or the monster would turn left for no reason.
        const bool right = victim && victim->Bounds().Center().x > Owner().Position().x;
        if (victim && right != Walker->FaceRotator.FaceRight()) {
            // Stick and face have to agree. If only the face changed, the old sign of the stick
            // could turn the monster back.
            Walker->Stick = {right ? kMinStick : -kMinStick, 0};
            Walker->FaceRotator.SetFaceRight(right);
        }
    }

private:
    AttackSender _observer;
};

// `above` is measured from the object's position, not from the ground. The first child of the
// placed group must be the piece that shows the value.
void AddBar(Object& object, GroundMover& walker, float above) {
    auto& bar = object.Add<HealthBar>();
    bar.HealthBarGroup = wild::PlaceHealthBar(object, above);
    bar.HealthBarValue = *bar.HealthBarGroup->Child(0);
    auto& shows = object.Add<WalkersBar>();
    shows.Walker = walker;
    shows.Bar = bar;
}

// Builds everything that walking monsters share. `feet` is the height of the object's position
// above the ground: 0 for most, the height of the muzzle for those that shoot.
template <class Monster, class Mind = NewTypeAi>
Monster& BuildWalker(const Walker& walker, float feet = 0) {
    Object& object = host::CreateTemplate(walker.Name);
    // The position can be above the ground, so the middle is lowered by `feet`. For the crab this
    // gives 0.6 / 2 - 0 = 0.3.
    const Vec2 middle{0, walker.Size.y / 2 - feet};
    auto& body = object.Add<host::Body>();
    // Without this the physics could tip the body over. Leaning and falling are left to the clips,
    // which turn the figure alone.
    body.FreezeRotation = true;
    Object& shape = Child(object, "Body", middle);
    shape.Layer = redev::OlderMonsterLayer;
    shape.Add<host::BoxCollider>().Size = walker.Size;
    shape.Add<redev::Footing>();

    // The looks come before the mover, because the mover takes the rotator, the damage receiver
    // and the effects from them. Passing `Monster::kAttack` ties the name of the attack state to
    // the script's class.
    const Looks looks =
        BuildLooks(object, walker.Size, middle, walker.Parts, WalkerMoves(walker, Monster::kAttack));
    looks.Fx.Rigidbody = body;
    // Lowers the drawing by the same amount as the collision box, so that the feet still touch the
    // ground.
    looks.Rotator.Find("Look")->SetLocalPosition(Vec2{0, -feet});
    // Monsters without an arc warn in another way: the mushroom shakes, and the shooters glow.
    if (looks.Figure.Find("Arc")) {
        Object& star = PlaceProp("fx/hit", {}, 21, 0, &looks.Figure);
        star.SetName(kWarning);
        star.SetLocalPosition(Vec2{0, walker.Size.y + 0.45f});
        DrawAsSign(star);
    }
    for (const char* shown : {"Arc", "Glow", kWarning}) {  // these parts are inactive until a clip shows them
        if (Object* sheet = looks.Figure.Find(shown)) {
            sheet->SetActive(false);
        }
    }
    for (const Remains& remains : walker.Leaves) {
        // The part must exist in the figure. A misspelled name in `Leaves` fails here, while the
        // template is built.
        looks.Figure.Find(remains.Part)->template Add<SpecieData>().Drop =
            remains.Item->GetBackwardCapacity_ItemData();
    }

    auto& mover = object.Add<GroundMover>();
    mover.DamageReciever = looks.DamageReciever;
    mover.Side = &WildSide();
    mover.Animator = object.Get<host::Animator>();
    mover.FaceRotator.Rotator = looks.Rotator;
    mover.Rigidbody = body;
    mover.Feet = shape.Get<host::Collider>();
    mover.MovingColliders = {shape};
    mover.DefensiveFx = looks.Fx;
    mover.Speed = walker.Speed;
    // The bar is 0.25 above the box and the star 0.45 above it, so the two don't sit at the same
    // height.
    AddBar(object, mover, walker.Size.y - feet + 0.25f);
    // This must come before the loop, which uses the KeepPartsOutOfWalls component of the rotator
    // without testing for it.
    StandBackFromWalls(looks.Rotator, *mover.Feet);
    // Tall monsters need as much space as when they lie dead on the ground.
    for (float side : {-0.6f, 0.6f}) {
        // The cobra is 0.75 high, so its points lie 0.45 to each side, although half its width is
        // just 0.225. For the wide crab they are within the box and change little.
        looks.Rotator.Get<redev::KeepPartsOutOfWalls>()->Tips.push_back(walker.Size.y * Vec2{side, 0.3f});
    }

    auto& monster = object.Add<Monster>();
    monster.GroundMover = mover;
    auto& mind = object.Add<Mind>();
    mind.Shell = monster;
    mind.MovingCollider = mover.Feet;
    // This sensor belongs to the object and not to the rotator, so the monster also notices
    // enemies behind its back.
    mind.SightRange = Sensor(object, "Sight", BattleManager::AttackerLayer, walker.Sight, middle);
    PauseDuringTalks(mind);
    return monster;
}

// Sets how far the monster's blows reach. It begins a blow when an enemy is in this reach, on either side.
void SetReach(MeleeMonster& monster, float reach, float damage) {
    Object& object = monster.Owner();
    constexpr float kReachHeight = 0.75f, kReachBehind = 0.15f;
    // Hangs on the rotator, so it turns with the monster. For a reach of 0.95 it is 1.1 wide with
    // its middle at 0.4, so it covers 0.15 behind to 0.95 in front.
    monster.AttackRange =
        Sensor(*object.Find("Rotator"), "AttackRange", BattleManager::AttackerLayer,
               {reach + kReachBehind, kReachHeight}, {(reach - kReachBehind) / 2, kReachHeight / 2});
    auto& turns = object.Add<TurnsToStrike>();
    turns.Walker = monster.GroundMover;
    // With a reach of 0.95 this is 1.805 wide, about 0.9 to each side. That is a little less than
    // the blow reaches, so an enemy that sets off the attack is within the blow once the monster
    // has turned.
    turns.Reach.Range = Sensor(object, "ShootRange", BattleManager::AttackerLayer,
                               {reach * 1.9f, kReachHeight}, {0, kReachHeight / 2});
    // The mind and the turning share one sensor, so the enemy that starts a blow can also be found
    // by TurnToStrike.
    object.Get<NewTypeAi>()->ShootRange = turns.Reach.Range;
    monster.Damage = DamageTypes::OfMass(damage);
}

// --- Monsters that run up and bite. They stand still meanwhile. ---

constexpr float kStrikeTime = 0.5f;  // seconds from the beginning of the clip to the hit

// The monster is stuck until 0.1 seconds before the end. Turning comes at 0 and the hit at 0.5, so
// an enemy who runs past after the start isn't followed.
Clip Bite(std::string_view name) {
    constexpr float kDuration = 1.4f;
    return Clip(name)
        .Lasts(kDuration)
        .Drive("", &GroundMover::isStuck, {{0, true}, {kDuration - 0.1f, false}})
        .Call("TurnToStrike", 0)
        .Call("Melee", kStrikeTime);
}

// --- Monsters that dart and stab. They stand still before that, and catch their breath after it. ---

Clip Dart(std::string_view name, float lasts = 1.6f) {
    // The monster turns before it prepares the dash, because the dash needs its direction. `lasts`
    // moves only the release at the end: the dash stays at 0.5, so a longer clip means a longer
    // rest.
    return Clip(name)
        .Lasts(lasts)
        .Call("TurnToStrike", 0)
        .Call("PrepareDash", 0)
        .Call("Dash", kStrikeTime)
        .Call("RleaseStuck", lasts);
}

}  // namespace

// Each claw and the body leave their own item. The second claw is drawn behind the body and the
// first in front of it.
Object& BuildCrab() {
    constexpr FigurePart kParts[] = {
        {"Leg", "monster/Crab_leg", {-45, 24}, 0, 0},    {"Leg2", "monster/Crab_leg2", {-15, 24}, 0, 1},
        {"Leg3", "monster/Crab_leg3", {15, 24}, 0, 2},   {"Leg4", "monster/Crab_leg4", {45, 24}, 0, 3},
        {"Claw2", "monster/Crab_claw2", {44, 48}, 0, 4}, {"Body", "monster/Crab_body", {}, 0, 5},
        {"Claw", "monster/Crab_claw", {-42, 40}, 0, 6},  Arc(-50, 52, 0),
    };
    // The claw opens until 0.35, holds, and snaps shut between 0.48 and 0.55, so that the hit at
    // 0.5 falls into the snap.
    const Clip pinch = Swings(Bite("Crab pinches"), kStrikeTime, 0.85f)
                           .Turn(Part("Claw"), {{0, 0}, {0.35f, -65}, {0.48f, -65}, {0.55f, 25}, {1.3f, 0}})
                           .Turn(kFigure, {{0, 0}, {0.4f, -8}, {0.55f, 7}, {1.3f, 0}});
    auto& crab = BuildWalker<Crawler>(
        {"Crab",
         {0.9f, 0.6f},
         0.8f,
         kParts,
         pinch,
         {{"Claw", &Items::CrabClaw}, {"Claw2", &Items::CrabJuice}, {"Body", &Items::CrabMeat}}});
    // The reach counts from the middle of the monster. Half the crab is 0.45 wide, so it strikes
    // 0.5 units beyond its own edge.
    SetReach(crab, 0.95f, 8);
    return crab.Owner();
}

Object& BuildSlime() {
    constexpr FigurePart kParts[] = {
        {"Cap", "monster/Slime_cap", {0, 48}, 0, 0},
        {"Body", "monster/Slime_body", {}, 0, 1},
        Gust(-46, 30),
    };
    // The slime has no limbs, so the whole figure stretches up before the hit and then flattens
    // forwards.
    const Clip slap = Swings(Bite("Slime slaps"), kStrikeTime, 0.75f)
                          .Scale(kFigure, {{0, kWhole},
                                           {0.4f, {0.8f, 1.25f}},
                                           {0.48f, {0.8f, 1.25f}},
                                           {0.55f, {1.3f, 0.8f}},
                                           {1, kWhole}})
                          .Move(kFigure, {{0, {}}, {0.4f, Points(12, 0)}, {0.55f, Points(-22, 0)}, {1, {}}});
    // The cap leaves no item. It stays on until the figure shrinks.
    auto& slime =
        BuildWalker<Crawler>({"Slime", {0.5f, 0.42f}, 0.6f, kParts, slap, {{"Body", &Items::SlimeGlue}}});
    SetReach(slime, 0.7f, 6);
    return slime.Owner();
}

namespace {

// The mind is a parameter, so that the spiders of the nest look and bite like the others but
// behave differently.
template <class Mind>
Object& BuildSpiderWith() {
    constexpr FigurePart kParts[] = {
        {"Leg", "monster/Spider_leg", {-22, 32}, 0, 0},
        {"Leg2", "monster/Spider_leg2", {-4, 29}, 0, 1},
        {"Leg3", "monster/Spider_leg3", {11, 29}, 0, 2},
        {"Leg4", "monster/Spider_leg4", {31, 32}, 0, 3},
        {"Body", "monster/Spider_body", {}, 0, 4},
        {"Head", "monster/Spider_head", {-6, 37}, 0, 5},
        Gust(-60, 30),
    };
    const Clip bite = Swings(Bite("Spider bites"), kStrikeTime, 0.7f)
                          .Turn(kFigure, {{0, 0}, {0.38f, -16}, {0.48f, -16}, {0.55f, 10}, {1.3f, 0}})
                          .Turn(Part("Head"), {{0, 0}, {0.38f, -24}, {0.55f, 22}, {1.3f, 0}})
                          .Turn(Part("Leg"), {{0, 0}, {0.38f, -40}, {0.55f, 0}});
    auto& spider = BuildWalker<Crawler, Mind>(
        {"Spider",
         {0.65f, 0.42f},
         0.95f,
         kParts,
         bite,
         {{"Head", &Items::SpiderTooth}, {"Leg", &Items::SpiderMeat}, {"Body", &Items::SpiderButt}}});
    SetReach(spider, 0.8f, 8);
    return spider.Owner();
}

}  // namespace

Object& BuildSpider() {
    return BuildSpiderWith<NewTypeAi>();
}

// Builds a nest at the ceiling. At first players only see eyes. When the hero comes near, three spiders drop
// down in front of him, and attack at once.
Object& BuildSpiderNest() {
    constexpr int kSpiders = 3;
    constexpr float kSpiderInterval = 0.7f;  // seconds between two spiders
    // size in units of the area in which the nest notices the hero; it reaches down from the nest
    constexpr Vec2 kSenseSize{2.6f, 4};
    Object& nest = host::CreateTemplate("Spider nest");
    auto& species = nest.Add<CrawlerSpecies>();
    // The spiders that the nest releases appear at the nest itself.
    species.Point = nest;
    Object& eyes = Child(nest, "Eyes");
    for (int i = 0; i < kSpiders; ++i) {
        Object& spider = BuildSpiderWith<NewTypeAi_Vruna>();
        spider.SetParent(&nest);
        spider.SetLocalPosition({});
        // The spiders are built in advance and wait invisibly until "Spawn" is sent to the nest.
        spider.SetActive(false);
        species.Instances.emplace_back(*spider.Get<Crawler>());
        // Gives -1, 0 and 1, so the heads are 0.3 units apart and turned by 166, 180 and 194
        // degrees: upside down and slightly spread.
        const float side = static_cast<float>(i) - 1;
        PlaceProp("monster/Spider_head", {}, 3, 180 + 14 * side, &eyes)
            .SetLocalPosition({0.3f * side, 0.42f});
    }

    // The middle is half the height below the nest, so the area covers 0 to 4 units beneath it.
    Object& near = Child(nest, "Near", {0, -kSenseSize.y / 2});
    auto& area = near.Add<host::BoxCollider>();
    area.Size = kSenseSize;
    // A trigger notices the hero without blocking his way.
    area.IsTrigger = true;
    near.Add<redev::RedevHVSConditionColliderEnter>().mustInclude = {"BodyMovingCollider"};
    near.Add<redev::RedevHVSActionActivateOff>()._target = eyes;
    // disables the area, so that the spiders come only once
    near.Add<redev::RedevHVSActionEnable>().behaviour = area;
    for (int i = 0; i < kSpiders; ++i) {
        // The steps rely on the order in which they are added: a spawn, then a wait. The spiders
        // come at about 0, 0.7 and 1.4 seconds, and one message is sent for every spider built
        // above.
        auto& falls = near.Add<redev::RedevHVSActionSendMessage>();
        falls.target = nest;
        falls.methodName = "Spawn";
        near.Add<redev::RedevHVSYieldSeconds>().seconds = kSpiderInterval;
    }
    return nest;
}

Object& BuildCobra() {
    constexpr FigurePart kParts[] = {
        {"Neck", "monster/Puncturer_neck", {0, 29}, 0, 0},
        {"Head", "monster/Puncturer_head", {-3, 79}, 0, 1},
        {"Cup", "monster/Puncturer_cup", {0, 23}, 0, 2},
        Gust(-66, 52),
    };
    // In seconds. Longer than the clips of similar monsters: after the stab the cobra often covers the hero,
    // and he needs time to come out from behind it.
    constexpr float kDuration = 2.4f;
    // The neck doesn't carry the head along, so the head has its own track with the same times.
    // Its first and last points are the head's place in `kParts`; if that changes, they must
    // change too.
    const Clip stab =
        Swings(Dart("Cobra stabs", kDuration), kStrikeTime, 0.75f)
            .Turn(Part("Neck"), {{0, 0}, {0.4f, -22}, {0.48f, -22}, {0.56f, 48}, {0.9f, 40}, {1.5f, 0}})
            .Move(Part("Head"), {{0, Points(-3, 79)},
                                 {0.4f, Points(20, 78)},
                                 {0.48f, Points(20, 78)},
                                 {0.56f, Points(-44, 60)},
                                 {0.9f, Points(-38, 62)},
                                 {1.5f, Points(-3, 79)}});
    // Leaves nothing behind, so the death lasts just 0.55 + 0.1 = 0.65 seconds.
    auto& cobra = BuildWalker<Puncturer>({"Puncturer", {0.45f, 0.75f}, 0.7f, kParts, stab, {}});
    SetReach(cobra, 1.1f, 9);
    return cobra.Owner();
}

Object& BuildMantis() {
    constexpr FigurePart kParts[] = {
        {"Leg", "monster/Mantis_leg", {1, 24}, 0, 0},    {"Leg2", "monster/Mantis_leg2", {14, 19}, 0, 1},
        {"Body", "monster/Mantis_body", {}, 0, 2},       {"Head", "monster/Mantis_head", {-10, 59}, 0, 3},
        {"Claw", "monster/Mantis_claw", {-8, 43}, 0, 4}, Arc(-16, 34, 6),
    };
    // The claw is raised by 0.4, waits, and comes down between 0.48 and 0.56, around the dash at
    // 0.5. The body leans back and forth with it.
    const Clip cut = Swings(Dart("Mantis cuts"), kStrikeTime, 1)
                         .Turn(Part("Claw"), {{0, 0}, {0.4f, -45}, {0.48f, -45}, {0.56f, 60}, {1.5f, 0}})
                         .Turn(kFigure, {{0, 0}, {0.4f, -12}, {0.56f, 16}, {1, 12}, {1.5f, 0}});
    auto& mantis =
        BuildWalker<Puncturer>({"Mantis", {0.45f, 0.65f}, 0.9f, kParts, cut, {{"Claw", &Items::MantisClaw}}});
    SetReach(mantis, 1.1f, 10);
    return mantis.Owner();
}

Object& BuildSamurice() {
    constexpr FigurePart kParts[] = {
        {"Leg", "monster/Samurice_leg", {-8, 15}, 0, 0},
        {"Leg2", "monster/Samurice_leg2", {9, 15}, 0, 1},
        {"Body", "monster/Samurice_body", {}, 0, 2},
        {"Sword", "monster/Samurice_sword", {-25, 25}, 0, 3},
        Arc(-16, 30, 10),
    };
    // The body leans the opposite way from the mantis before the blow, and straightens as the
    // sword swings from -70 to 32 degrees.
    const Clip stab = Swings(Dart("Samurice stabs"), kStrikeTime, 1)
                          .Turn(kFigure, {{0, 0}, {0.2f, 24}, {0.42f, 24}, {0.56f, -4}, {1.5f, 0}})
                          .Turn(Part("Sword"), {{0, 0}, {0.42f, -70}, {0.56f, 32}, {1, 30}, {1.5f, 0}});
    auto& samurice =
        BuildWalker<Puncturer>({"Samurice",
                                {0.5f, 0.6f},
                                0.9f,
                                kParts,
                                stab,
                                {{"Sword", &Items::BrokenSamuriceSword}, {"Body", &Items::Rice}}});
    SetReach(samurice, 1.1f, 10);
    return samurice.Owner();
}

// --- Mushroom ---

Object& BuildMushroom() {
    constexpr FigurePart kParts[] = {
        {"Leg", "monster/Mushroom_leg", {-9, 10}, 0, 0},
        {"Leg2", "monster/Mushroom_leg2", {10, 10}, 0, 1},
        {"Body", "monster/Mushroom_body", {}, 0, 2},
        {"Cap", "monster/Mushroom_cap", {0, 40}, 0, 3},
    };
    // The cloud goes to both sides, so the clip needs neither an arc nor TurnToStrike. The
    // swelling cap is the warning, and it collapses around the hit at 0.55.
    const Clip puff =
        Clip("Mushroom puffs")
            .Lasts(1.2f)
            .Scale(Part("Cap"), {{0, kWhole}, {0.5f, {1.25f, 1.25f}}, {0.58f, {0.8f, 0.7f}}, {1, kWhole}})
            .Turn(kFigure, {{0, 0}, {0.3f, 5}, {0.36f, -5}, {0.42f, 5}, {0.48f, -5}, {0.55f, 0}})
            .Call("Melee", 0.55f);
    auto& mushroom = BuildWalker<Vapourer>({"Mushroom",
                                            {0.45f, 0.6f},
                                            1,
                                            kParts,
                                            puff,
                                            {{"Cap", &Items::MushroomCap},
                                             {"Leg", &Items::MushroomSpore_Young},
                                             {"Body", &Items::MushroomSpore}}});
    constexpr float kCloudReach = 0.8f;  // how far the cloud reaches to each side, in units
    // The blow itself does no damage. The poison has to be set after this call, because SetReach
    // replaces the whole damage.
    SetReach(mushroom, kCloudReach, 0);
    // `ShootRange` reaches to both sides, so the mushroom also attacks enemies behind it.
    mushroom.AttackRange = mushroom.Owner().Get<NewTypeAi>()->ShootRange;
    mushroom.Damage.Poison = 6;
    for (const char* name : {"Smoke 1", "Smoke 2"}) {
        Object& object = Child(mushroom.Owner(), name);
        // The smoke is on a child, so its height under the cap stays the same wherever the outer
        // object in the pool is moved.
        auto& smoke = Child(object, "Under its cap", {0, 0.35f}).Add<host::Particles>();
        smoke.Image = host::FindPicture("fx/dust");
        // With no steady rate, all the smoke comes from the single burst of 22.
        smoke.Rate = 0;
        smoke.Burst = 22;
        smoke.Duration = 0.1f;
        smoke.Life = {0.5f, 0.9f};
        smoke.Speed = {0.6f, 1.5f};
        smoke.Drag = 1.5f;
        // Half a circle, from one side over the top to the other, so no smoke flies into the
        // ground.
        smoke.Direction = {0, 180};
        smoke.Size = {1.2f, 2.4f};
        smoke.EndSize = 1.4f;
        smoke.Tint = host::Color::Hex(0xB98AD6);
        smoke.Order = 9;
        mushroom.SmokePool.Instances.emplace_back(object);
    }
    return mushroom.Owner();
}

// --- Monsters that shoot. Their position is at the height of their muzzle, where the shots begin. ---

namespace {

// `range` and `middle` are measured from the muzzle, because the object's position is there.
Splinter& BuildSplinter(const Walker& walker, Vec2 range, Vec2 middle, float damage) {
    auto& splinter = BuildWalker<Splinter, SplinterAI>(walker, kMuzzleHeight);
    Object& object = splinter.Owner();
    // This sensor turns with the monster. Whether it notices enemies behind it depends on
    // `middle`.
    object.Get<SplinterAI>()->ShootRange =
        Sensor(*object.Find("Rotator"), "ShootRange", BattleManager::AttackerLayer, range, middle);
    for (int i = 0; i < 3; ++i) {
        // Each shooter owns three bullets with their own damage, made in advance and kept in its
        // pool.
        splinter.SpikePool.Instances.emplace_back(AddBullet(object, DamageTypes::OfMass(damage)));
    }
    return splinter;
}

// Returns the clip of a shot. The muzzle glows before the bullet comes out.
Clip Shot(std::string_view name) {
    // The glow grows from 0.2 to 0.55 seconds and goes out as the bullet leaves. The monster is
    // released at the end of the clip.
    constexpr float kShotTime = 0.55f, kDuration = 1.6f;
    return Clip(name)
        .Lasts(kDuration)
        .Switch(Part("Glow"), kShotTime - 0.35f, kShotTime)
        .Scale(Part("Glow"), {{kShotTime - 0.35f, {0.05f, 0.05f}}, {kShotTime, {0.3f, 0.3f}}})
        .Call("Shoot", kShotTime)
        .Call("RleaseStuck", kDuration);
}

}  // namespace

Object& BuildPeaCannon() {
    constexpr FigurePart kParts[] = {
        {"Leg", "monster/PeaCannon_leg", {-11, 19}, 0, 0},
        {"Leg2", "monster/PeaCannon_leg2", {11, 19}, 0, 1},
        {"Barrel", "monster/PeaCannon_barrel", {-27, 34}, 0, 2},
        {"Body", "monster/PeaCannon_body", {}, 0, 3},
        {"Helmet", "monster/PeaCannon_helmet", {-4, 53}, 0, 4},
        {"Glow", "fx/glow", {-56, 34}, 0, 5},
    };
    // The barrel is squeezed before the shot at 0.55 and stretched right after it. Then the recoil
    // pushes the figure back by 14 points, and the helmet hops up by 13.
    const Clip shoot =
        Shot("PeaCannon shoots")
            .Scale(Part("Barrel"),
                   {{0, kWhole}, {0.5f, {0.75f, 1.25f}}, {0.58f, {1.3f, 0.9f}}, {0.9f, kWhole}})
            .Move(kFigure, {{0, {}}, {0.5f, Points(6, 0)}, {0.56f, {}}, {0.62f, Points(14, 0)}, {1, {}}})
            .Move(Part("Helmet"), {{0.55f, Points(-4, 53)}, {0.66f, Points(-4, 66)}, {0.8f, Points(-4, 53)}});
    // The speed is 0, so it shoots from where it stands. The range is 4 wide with its middle at 2,
    // so it covers 0 to 4 units in front and nothing behind.
    return BuildSplinter({"PeaCannon", {0.6f, 0.48f}, 0, kParts, shoot, {{"Body", &Items::SinglePea}}},
                         {4, 1.6f}, {2, 0.3f}, 8)
        .Owner();
}

Object& BuildDurian() {
    constexpr FigurePart kParts[] = {
        {"Leg", "monster/Durian_leg", {-10, 15}, 0, 0},
        {"Leg2", "monster/Durian_leg2", {10, 15}, 0, 1},
        {"Body", "monster/Durian_body", {}, 0, 2},
        {"Glow", "fx/glow", {0, 34}, 0, 3},
    };
    const Clip shoot =
        Shot("Durian shoots")
            .Scale(kFigure, {{0, kWhole}, {0.5f, {1.15f, 1.15f}}, {0.58f, {0.85f, 0.85f}}, {0.9f, kWhole}})
            .Turn(kFigure, {{0, 0}, {0.2f, 6}, {0.27f, -6}, {0.34f, 6}, {0.41f, -6}, {0.48f, 6}, {0.55f, 0}});
    // Shared by the body and the sting below, so that the two keep fitting together.
    constexpr Vec2 kSize{0.5f, 0.58f};
    // The range is centred on the monster, so it notices enemies up to 2.5 units away on both
    // sides.
    auto& durian = BuildSplinter(
        {"Durian", kSize, 0.35f, kParts, shoot, {{"Leg", &Items::DurianShell}, {"Body", &Items::DurianMeat}}},
        {5, 2.4f}, {0, 0.4f}, 10);
    // The sting is 5% bigger than the body, so it reaches slightly beyond it on all sides. Its
    // middle is lowered by the height of the muzzle, like the body's in BuildWalker.
    durian.BodySpike =
        AddSting(*durian.Owner().Find("Rotator"), kSize * 1.05f, {0, kSize.y / 2 - kMuzzleHeight}, 5, 1.5f);
    return durian.Owner();
}

}  // namespace content::wild
