/*
 * Builds the templates of the tea elf, the cow, the bull, the boar, the goat and the calf. Cow and
 * rammers go through BuildCattle, which gives them a body, ranges, hunger and feelings;
 * BuildRammer adds the dash, and GuardTerritory then changes the boar and the goat so that they
 * watch an area and leave their own kind in peace. These steps depend on each other's results, so
 * their order is fixed. The clips of the larger animals are shared and refer to parts by path, so
 * each head must be called "Body/Head". The elf has no blows, and the calf has a lighter body and
 * its own animator plan.
 */
#include <array>

#include "content/wildlife/creature_parts.h"
#include "content/wildlife/food_web.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "wildlife/calf.h"
#include "wildlife/cattle.h"
#include "wildlife/tea_elf.h"

// Animals of the mountain's terraces and pastures.
namespace content::wild {

using host::AnimatorPlan;
using host::Clip;
using host::KeepClip;
using host::Object;
using host::When;
using namespace redev::quastel;
using Items = pellorin::IngredientDatas;

namespace {

// The rate is 0, so no dust flows on its own; the animal keeps the particles as its LandSmoke. The
// directions from 20 to 160 degrees lie evenly around 90, which is straight up.
host::Particles& AddDust(Object& creature) {
    auto& dust = Child(creature, "Dust").Add<host::Particles>();
    dust.Image = host::FindPicture("fx/dust");
    dust.Rate = 0;
    dust.Life = {0.3f, 0.6f};
    dust.Speed = {0.6f, 1.6f};
    dust.Direction = {20, 160};
    dust.Size = {0.7f, 1.2f};
    dust.Order = 9;
    return dust;
}

// Adds drops of oil, which come out when a blade cuts through the animal's plates.
host::Particles& AddOil(Object& creature) {
    auto& oil = Child(creature, "Oil", {0, 0.4f}).Add<host::Particles>();
    oil.Image = host::FindPicture("fx/drop");
    oil.Tint = host::Color::Hex(0x3A2B45);
    // Without this, the burst of six drops would come out as soon as the animal appears, because
    // particles otherwise start when their object is switched on.
    oil.PlayOnEnable = false;
    oil.Rate = 0;
    oil.Burst = 6;
    oil.Duration = 0.1f;
    oil.Life = {0.3f, 0.5f};
    oil.Speed = {0.8f, 2};
    oil.Direction = {20, 160};
    // The drops fall in a curve: one that flies straight up at speed 2 stops rising after about
    // 0.33 seconds and sinks for the rest of its life of at most 0.5.
    oil.Pull = {0, -6};
    oil.Size = {0.5f, 0.9f};
    oil.Order = 9;
    return oil;
}

// Describes what differs between the large animals, so that BuildCattle can do the rest.
struct Cattle {
    std::string_view Name;
    host::Vec2 Size;  // units
    float Health;
    // This is a view, not a copy, so the caller's array must exist until the animal has been
    // built.
    std::span<const FigurePart> Parts;
    pellorin::Ingredient3 *Beef, *Bone;
    int Stomach = 10;  // size of the animal's stomach; with 50 the animal is always hungry
    // how far the horns stick out above the animal's back, in units; when it is dead, it lies on them
    float Horns = 0;
};

// Species is the animal's own component and Brain the one that decides for it. The species must
// have the ranges and food fields that are set below.
template <class Species, class Brain>
Species& BuildCattle(const Cattle& look, std::span<const Blow> blows) {
    // The plan gets a height without the horns, while the body keeps its full size. For iron
    // cattle this is 0.75 - 0.08 = 0.67, so a dead animal on its back sinks in up to its horns;
    // for animals without this value both heights are the same.
    const host::Vec2 lying = look.Size - host::Vec2{0, look.Horns};
    auto& cattle = BuildCreature<Species, Brain>(
        {look.Name, look.Size, look.Health, look.Parts, Moves(look.Name, lying, blows)});
    Object& creature = cattle.Owner();
    // The value is low, so that the animal can jump over a step of half a unit.
    creature.Get<host::Body>()->GravityScale = 0.8f;
    // The front is at negative x, and the ranges are placed from there, so they fit animals of
    // different lengths. For a width of 1 the front is at -0.5, and SmashRange covers -1.05 to
    // -0.35.
    const float front = -look.Size.x / 2;
    cattle.SmashRange = AddBlowArea(creature, "SmashRange", {0.7f, 0.7f}, {front - 0.2f, 0.4f});
    // The sensor is centred below the animal and 1.3 wide, which is more than the body's length,
    // so a landing also hits what is right beside it.
    cattle.LandRange = Sensor(creature, "LandRange", BattleManager::AttackerLayer, {1.3f, 0.3f}, {0, 0.1f});
    cattle.BiteRange = AddBlowArea(creature, "BiteRange", {0.5f, 0.6f}, {front - 0.25f, 0.35f});
    cattle.LandSmoke = AddDust(creature);
    cattle.Nutrition = FoodOf(pellorin::IngredientDatas::Guava);
    cattle.Herb = &Items::StinkLeaf;
    cattle.Beef = look.Beef;
    cattle.Bone = look.Bone;
    creature.Get<CreatureUtility>()->Stomach.SpaceCapacity = look.Stomach;
    creature.Add<redev::Memory>();
    creature.Add<redev::Anger>();
    creature.Add<Fear>();
    auto& hunger = creature.Add<Hunger>();
    // The sight range has been set by BuildCreature, so hunger looks for food in the same area as
    // the animal's other senses.
    hunger.Mind.Sight = cattle.SightRange;
    // The prey is looked up by the animal's name, so a different name can change what it hunts.
    hunger.Mind.FactionsToEat = PreyOf(look.Name);
    // This component also moves the animal, so it must also stop during talks.
    PauseDuringTalks(creature.Add<redev::DecisionCouncil>());
    return cattle;
}

// The iron cattle are all the same, except for their heads and their health.
Cattle IronCattle(std::string_view name, float health, std::span<const FigurePart> parts) {
    // The 50 is the stomach's size, which keeps these animals always hungry, and 0.08 is the
    // height of the horns.
    return {name, {1, 0.75f}, health, parts, &Items::GorgonMeat, &Items::GorgonSkin, 50, 0.08f};
}
// Adds a head to the body and legs that iron cattle share. The last numbers set what is drawn in
// front: far legs 0, near legs 1, body 2, head 4. The caller must keep the result in a variable,
// since Cattle only holds a view of it.
constexpr std::array<FigurePart, 6> IronBody(const FigurePart& head) {
    return {{
        {"Body", "monster/cattle_body", {}, 0, 2},
        {"Body/Far Hind Leg", "monster/cattle_leg", {52, 29}, 0, 0},
        {"Body/Far Front Leg", "monster/cattle_leg", {-30, 29}, 0, 0},
        head,
        {"Body/Hind Leg", "monster/cattle_leg", {38, 29}, 0, 1},
        {"Body/Front Leg", "monster/cattle_leg", {-46, 29}, 0, 1},
    }};
}

// The head goes down while the body draws back 10 points, then it is thrown up as the body jumps
// 20 points forward. SendAttack comes at 0.34, at the farthest point. This clip has no warning,
// unlike the dash.
Clip Butt() {
    return Holding("Butt", 0.7f)
        .Call("Attacking", 0)
        .Turn("Body/Head", {{0, 0}, {0.25f, 30}, {0.34f, -26}, {0.7f, 0}})
        .Move("Body", {{0, {}}, {0.25f, Points(10, 0)}, {0.34f, Points(-20, -2)}, {0.7f, {}}})
        .Call("SendAttack", 0.34f, {.Int = 0});
}

// Returns the clip in which the animal lowers its head to its food and tears a piece off.
Clip Graze() {
    // SendAttack is called at 0.5 seconds, when the body is farthest forward. Its number is 2,
    // which keeps this bite apart from the butt with 0 and the dash with 1.
    return Holding("Graze", 1)
        .Call("Attacking", 0)
        .Turn("Body/Head", {{0, 0}, {0.4f, 38}, {0.5f, 26}, {0.62f, 48}, {1, 0}})
        .Move("Body", {{0, {}}, {0.4f, Points(4, 0)}, {0.5f, Points(-14, -2)}, {0.8f, {}}})
        .Call("SendAttack", 0.5f, {.Int = 2});
}

// Starts with the head at 48 degrees and the body 14 points forward, close to the pose in which
// Graze tears off the food, so the animal doesn't jump when it begins to chew. The head then moves
// between 12 and 20 degrees. There is no SendAttack, so chewing hurts nobody.
Clip Chew() {
    return Holding("Chew", 1.9f)
        .Turn("Body/Head",
              {{0, 48}, {0.35f, 12}, {0.65f, 20}, {0.95f, 12}, {1.25f, 20}, {1.55f, 12}, {1.9f, 0}})
        .Move("Body", {{0, Points(-14, -2)}, {0.25f, {}}});
}

// Each call makes a new item in code, whereas beef and bones point to entries of the ingredient
// table.
std::shared_ptr<redev::ItemData> Milk() {
    auto milk = std::make_shared<redev::ItemData>();
    milk->SetKey("Milk");
    milk->Name().Original = "牛奶";
    milk->Description().Original = "還是溫的，帶一點機油味。";
    milk->Sprite = host::FindPicture("ingredient/Milk");
    return milk;
}

// The calf's legs are siblings of its body and not children, so their paths have no "Body/" in
// front and they don't follow when the body turns.
const AnimatorPlan* CalfMoves() {
    const Clip* idle =
        KeepClip(Clip("Calf idle").Loops().Scale("Body", {{0, {1, 1}}, {0.5f, {1.03f, 0.96f}}, {1, {1, 1}}}));
    // The legs swing in opposite directions: at 0.15 seconds the hind leg is at 24 degrees and the
    // front leg at -24. The first and last keys are equal, so the loop is smooth.
    const Clip* walk = KeepClip(Clip("Calf walk")
                                    .Loops()
                                    .Turn("Body", {{0, -4}, {0.15f, 4}, {0.3f, -4}})
                                    .Turn("Hind Leg", {{0, -24}, {0.15f, 24}, {0.3f, -24}})
                                    .Turn("Front Leg", {{0, 24}, {0.15f, -24}, {0.3f, 24}}));
    const Clip* air = KeepClip(
        Clip("Calf in the air").Lasts(0.2f).Turn("Hind Leg", {{0, 22}}).Turn("Front Leg", {{0, -22}}));
    // The body turns onto its back, and the legs need tracks of their own to come along. Their
    // first keys are their places in BuildCalf's kParts; when a leg is moved there, it must be
    // moved here too.
    const Clip* dead = KeepClip(
        Dead("Calf")
            .Lasts(0.5f)
            .Turn("Body", {{0, 0}, {0.5f, 175}})
            // When the calf is dead, its legs stay near its belly.
            .Move("Hind Leg", {{0, Points(24, 22)}, {0.25f, Points(16, 62)}, {0.5f, Points(-22, 56)}})
            .Move("Front Leg", {{0, Points(2, 22)}, {0.25f, Points(16, 40)}, {0.5f, Points(0, 56)}})
            .Turn("Hind Leg", {{0, 0}, {0.5f, 170}})
            .Turn("Front Leg", {{0, 0}, {0.5f, 190}}));
    AnimatorPlan plan("BullKid");
    plan.Bool("Moving");
    // The flag starts as true, so a new calf doesn't show the clip for the air before its first
    // check of the ground.
    plan.Bool("Grounded", true);
    plan.Bool("Die");
    plan.State("Idle", idle).Go("Air", {When::IsNot("Grounded")}).Go("Walk", {When::Is("Moving")}, 0.1f);
    plan.State("Walk", walk).Go("Air", {When::IsNot("Grounded")}).Go("Idle", {When::IsNot("Moving")}, 0.1f);
    plan.State("Air", air).Go("Idle", {When::Is("Grounded")}, 0.1f);
    plan.State("Dead", dead).Go("Idle", {When::IsNot("Die")});
    // Death can interrupt each state, also in the air. The calf leaves this state when Die is
    // cleared again.
    plan.FromAny("Dead", {When::Is("Die")});
    return host::KeepPlan(plan);
}

}  // namespace

Object& BuildTeaElf() {
    constexpr FigurePart kParts[] = {
        {"Body", "monster/tea_body", {}, 0, 0},
        {"Body/Arm", "monster/tea_arm", {15, 19}, 30, 1},
    };
    constexpr host::Vec2 kSize{0.36f, 0.5f};
    // The list of blows is empty, so the elf's plan gets no attack clips, and no warning is added
    // to its figure.
    auto& elf = BuildCreature<TeaElf>({"TeaElf", kSize, 30, kParts, Moves("TeaElf", kSize, {})});
    elf.Owner().Get<CreatureUtility>()->Stomach.SpaceCapacity = 30;
    elf.Nutrition = FoodOf("Sunlight");
    elf.NormalDrops = {&pellorin::IngredientDatas::TeaLeaf};
    return elf.Owner();
}

Object& BuildCow() {
    // The array is kept here while the animal is built, because the description passed to
    // BuildCattle only refers to it.
    constexpr auto kParts = IronBody({"Body/Head", "monster/cow_head", {-58, 63}, 0, 4});
    const Clip butt = Butt(), graze = Graze(), chew = Chew();
    // Number 1 is left out: it belongs to the dash, which the rammers have and the cow has not.
    const Blow blows[] = {{0, butt}, {2, graze}, {3, chew}};
    auto& cow = BuildCattle<Cow, BasicAI_mod>(IronCattle("Cow", 80, kParts), blows);
    cow.Milk = Milk();
    return cow.Owner();
}

namespace {

// Returns the clip in which the animal lowers its head, scratches the ground twice as a warning, and then
// runs at the hero.
Clip Ram() {
    // The times are built on each other: two scratches of 0.26 seconds end at 0.52, when the rush
    // begins; it stops at 0.92 and the clip ends at 1.12. A longer scratch therefore moves
    // everything after it.
    constexpr float kPawTime = 0.26f, kRushTime = 2 * kPawTime, kStopTime = kRushTime + 0.4f,
                    kEnd = kStopTime + 0.2f;
    // The start of the rush is passed to Warning, so that the sign fits the long preparation.
    // SendAttack comes at that same moment and not at the end, because the animal runs from then
    // until Stop.
    return Warning(Holding("Dash", kEnd), kRushTime)
        .Call("Attacking", 0)
        .Turn("Body/Head", {{0, 0}, {kRushTime, 22}, {kStopTime, 22}, {kEnd, 0}})
        .Turn("Body/Front Leg",
              {{0, 0}, {0.1f, -38}, {kPawTime, 24}, {kPawTime + 0.1f, -38}, {kRushTime, 24}, {kStopTime, 0}})
        .Move("Body", {{0, {}}, {kRushTime - 0.02f, Points(16, 0)}, {kRushTime + 0.06f, {}}, {kEnd, {}}})
        .Call("SendAttack", kRushTime, {.Int = 1})
        .Call("Stop", kStopTime);
}

// Adds the dash, the horns and the fights between males to what BuildCattle gives.
Object& BuildRammer(const Cattle& look) {
    const Clip butt = Butt(), graze = Graze(), chew = Chew();
    const Clip dash = Ram();
    const Blow blows[] = {{0, butt}, {1, dash}, {2, graze}, {3, chew}};
    auto& bull = BuildCattle<Bull, AiBull>(look, blows);
    const float front = -look.Size.x / 2;
    // The sign is over the head: for a bull of 1 by 0.75 units it is at (-0.3, 0.85).
    AddWarning(*bull.Owner().Find("Face/Figure"), {front * 0.6f, look.Size.y + 0.1f});
    // For a bull this area reaches from -2.5 to -0.1, far enough ahead for a run. HornRange is
    // much smaller, 0.4 on each side at a height of 0.6, and fits the horns themselves.
    bull.DashRange = AddBlowArea(bull.Owner(), "DashRange", {2.4f, 0.8f}, {front - 0.8f, 0.4f});
    bull.HornRange = AddBlowArea(bull.Owner(), "HornRange", {0.4f, 0.4f}, {front - 0.25f, 0.6f});
    bull.MateRange = AddBlowArea(bull.Owner(), "MateRange", {0.9f, 0.8f}, {front - 0.3f, 0.4f});
    bull.Horn = look.Bone;
    bull.HitBlood = AddOil(bull.Owner());
    // The side that BuildCreature has set is remembered here, apart from the sides for fights.
    // GuardTerritory reads it later, so it must be set before.
    bull.PeacefulSide = bull.Side;
    bull.FightingSides = FightingBulls();
    return bull.Owner();
}

// Makes an animal run at the hero when he comes near. These animals don't fight each other: otherwise they
// would be too busy to notice him.
void GuardTerritory(Object& creature) {
    constexpr host::Vec2 kTerritory{7, 1.6f};
    auto& bull = *creature.Get<Bull>();
    // The area reaches 3.5 units to both sides. Its centre is at 0.5, so it goes from 0.3 below
    // the ground to 1.3 above it and also notices a hero who stands slightly lower.
    bull.Territory =
        Sensor(creature, "Territory", BattleManager::AttackerLayer, kTerritory, {0, kTerritory.y / 2 - 0.3f});
    // Replaces the sides that BuildRammer has set, so this function must run after it.
    bull.FightingSides = {bull.PeacefulSide};
}

}  // namespace

Object& BuildBull() {
    constexpr auto kParts = IronBody({"Body/Head", "monster/bull_head", {-56, 65}, 0, 4});
    return BuildRammer(IronCattle("Bull", 120, kParts));
}

Object& BuildBoar() {
    constexpr FigurePart kParts[] = {
        {"Body", "monster/Boar_body", {}, 0, 3},
        {"Body/Far Hind Leg", "monster/Boar_farhind", {30, 23}, 0, 0},
        {"Body/Far Front Leg", "monster/Boar_farfront", {-12, 23}, 0, 1},
        {"Body/Tail", "monster/Boar_tail", {48, 52}, 0, 2},
        {"Body/Hind Leg", "monster/Boar_hind", {19, 22}, 0, 4},
        {"Body/Front Leg", "monster/Boar_front", {-23, 22}, 0, 5},
        {"Body/Head", "monster/Boar_head", {-22, 47}, 0, 6},
    };
    // Stomach and horns are left out and keep their defaults of 10 and 0, so the boar isn't always
    // hungry and lies flat on its back.
    Object& boar = BuildRammer({"Boar", {0.85f, 0.6f}, 80, kParts, &Items::Pork, &Items::SwineTooth});
    boar.Add<Explorer>();
    GuardTerritory(boar);
    return boar;
}

Object& BuildGoat() {
    constexpr FigurePart kParts[] = {
        {"Body", "monster/Goat_body", {}, 0, 3},
        {"Body/Far Hind Leg", "monster/Goat_farhind", {23, 34}, 0, 0},
        {"Body/Far Front Leg", "monster/Goat_farfront", {-7, 34}, 0, 1},
        {"Body/Tail", "monster/Goat_tail", {32, 59}, 0, 2},
        {"Body/Hind Leg", "monster/Goat_hind", {15, 33}, 0, 4},
        {"Body/Front Leg", "monster/Goat_front", {-15, 33}, 0, 5},
        {"Body/Head", "monster/Goat_head", {-19, 61}, 0, 6},
    };
    Object& goat = BuildRammer({"Goat", {0.65f, 0.75f}, 80, kParts, &Items::GoatMeat, &Items::GoatHorn});
    auto& curiosity = goat.Add<PlayItem>();
    // The range is read from the finished Bull component, so this must come after BuildRammer. The
    // goat then notices things to play with as far away as it sees other animals.
    curiosity.Mind.Sight.Range = goat.Get<Bull>()->SightRange;
    // Both friends and enemies pass the filter, so the goat's curiosity doesn't depend on the
    // side.
    curiosity.Mind.Sight.OwnFilter = FactionFilter::Ally | FactionFilter::Enemy;
    GuardTerritory(goat);
    return goat;
}

Object& BuildCalf() {
    constexpr FigurePart kParts[] = {
        {"Hind Leg", "monster/cattle_leg", {24, 22}, 0, 0},
        {"Front Leg", "monster/cattle_leg", {2, 22}, 0, 0},
        {"Body", "monster/calf_body", {0, 38}, 0, 1},
    };
    constexpr host::Vec2 kSize{0.55f, 0.45f};
    auto& calf = BuildLightCreature<BullKid>({"BullKid", kSize, 100, kParts, CalfMoves()});
    // The layer is changed on the object that holds the calf's shape, and the sensor added below
    // is not affected.
    calf.Shape->Owner().Layer = CreatureUtility::LayerRolling;
    // The area is 0.5 wide around x = 0.35, so it covers 0.1 to 0.6, and it is centred on half of
    // the calf's height.
    calf.NuzzleRange = AddBlowArea(calf.Owner(), "NuzzleRange", {0.5f, 0.5f}, {0.35f, kSize.y / 2});
    return calf.Owner();
}

}  // namespace content::wild
