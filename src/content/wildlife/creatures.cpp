/*
 * Keeps one table entry per creature name, with a builder function and a template that stays empty
 * until the name is first requested. PlaceCreature looks up the name, runs the builder once,
 * registers the template's species and then places copies of the template. PlaceReturningCreature
 * adds a separate Home object, which watches the copy and spawns a successor after its death. The
 * builders start from a shared creature with a figure, then add hit areas, effects and clips; the
 * clips find parts by path and call methods by name at fixed times, so these names must match.
 * BuildOlderFights sets up the objects that calculate and show hits between the older fighters.
 */
#include "content/wildlife/creatures.h"

#include <algorithm>

#include "combat/attack_formula.h"
#include "combat/built_in_modules.h"
#include "combat/defensive.h"
#include "combat/defensive_fx.h"
#include "combat/offensive.h"
#include "content/older/older_monsters.h"
#include "content/wildlife/creature_parts.h"
#include "content/wildlife/creatures_camp.h"
#include "host/base/log.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "wildlife/pipi_shrimp.h"
#include "wildlife/spawners.h"
#include "wildlife/species.h"
#include "wildlife/toad.h"

namespace content {
namespace {

using host::Clip;
using host::Object;
using host::Vec2;
using namespace redev::quastel;
using namespace wild;

// Negative x is the front in this template: the sickle strikes to the left and ClawRange lies on
// that side.
Object& BuildShrimp() {
    constexpr FigurePart kParts[] = {
        {"Body", "monster/shrimp_body", {}, 0, 0},
        {"Body/Sickle", "monster/shrimp_sickle", {-15, 15}, 15, 1},
    };
    // The keys of a Move are full positions, not offsets, so the sickle's track starts and ends at
    // (-15, 15), its place in kParts. The sickle is drawn back to x = 7 and then shot forward to x
    // = -48 at 0.47 seconds. SendAttack is called at that same moment, so a change to one time
    // needs a change to the other.
    const Clip jab =
        Warning(Holding("Jab", 0.75f))
            .Call("Attacking", 0)
            .Turn("Body/Sickle",
                  {{0, 15}, {0.2f, -55}, {kStrikeDelay, -62}, {0.47f, 10}, {0.58f, 10}, {0.75f, 15}})
            .Move("Body/Sickle", {{0, Points(-15, 15)},
                                  {0.2f, Points(4, 22)},
                                  {kStrikeDelay, Points(7, 24)},
                                  {0.47f, Points(-48, 18)},
                                  {0.58f, Points(-44, 18)},
                                  {0.75f, Points(-15, 15)}})
            .Turn("Body", {{0, 0}, {0.2f, -12}, {kStrikeDelay, -15}, {0.47f, 8}, {0.75f, 0}})
            .Call("SendAttack", 0.47f, {.Int = 0});
    const Blow blows[] = {{0, jab}};
    constexpr Vec2 kSize{0.56f, 0.36f};
    auto& shrimp = BuildCreature<PipiShrimp, Predator>(
        {"PipiShrimp", kSize, 40, kParts, Moves("PipiShrimp", kSize, blows)});
    AddWarning(*shrimp.Owner().Find("Face/Figure"), Points(-8, 48));
    shrimp.ClawDamage = 5;  // low, because it is the first animal that players meet
    Object& creature = shrimp.Owner();
    // The area is 0.6 wide around x = -0.45, so it covers -0.75 to -0.15. The body's front edge is
    // at -0.28, so the claw reaches 0.47 beyond it, and a target that touches the shrimp is still
    // inside.
    shrimp.ClawRange = AddBlowArea(creature, "ClawRange", {0.6f, 0.4f}, {-0.45f, 0.22f});
    // The effect of a hit by the claw. `Fx::Launch` moves it to the target.
    Object& slash = Child(creature, "Slash", {});
    // The name is needed twice below: Find and the clip's tracks both look for a child called
    // "Cut".
    PlaceProp("fx/swing", {}, 0, 0, &slash).SetName("Cut");
    slash.Find("Cut")->Get<host::Sprite>()->Sorting = host::SortingLayer::Fx;
    // The cut is visible for 0.16 seconds. It starts narrow, is widest near the end and shrinks to
    // a tenth of its height, which looks like a quick slash.
    slash.Add<host::Animator>().Plan = host::PlanOf(*host::KeepClip(
        Clip("Claw cuts")
            .Switch("Cut", 0, 0.16f)
            .Scale("Cut", {{0, {0.2f, 0.5f}}, {0.05f, {0.55f, 0.55f}}, {0.16f, {0.6f, 0.1f}}})));
    // The template's slash is switched off, so that a newly placed shrimp doesn't show a cut
    // before it has hit anything.
    slash.SetActive(false);
    shrimp.HitSlashFx = slash.Add<redev::Fx>();
    // visible while the shrimp mates
    auto& hearts = Child(creature, "Hearts", {0, 0.4f}).Add<host::Particles>();
    hearts.Image = host::FindPicture("ui/heart");
    hearts.Loop = true;
    // With 2 hearts per second that live for 1 to 1.4 seconds, about two or three are visible at
    // the same time.
    hearts.Rate = 2;
    hearts.Life = {1, 1.4f};
    hearts.Speed = {0.4f, 0.6f};
    hearts.Direction = {70, 110};
    hearts.Size = {0.9f, 1.3f};
    hearts.Order = 30;
    hearts.Owner().SetActive(false);
    shrimp.MatingFx = hearts.Owner().Add<redev::Fx>();
    // This attack hits other animals when the shrimp lands on them.
    CasterMelee& landing = creature.Get<CreatureUtility>()->StepOfensive;
    // The sensor is a flat strip at the feet: 0.1 high around y = 0.05, so it reaches from the
    // ground up to 0.1. A taller one would also touch animals that merely stand beside the shrimp.
    landing.Range = Sensor(creature, "LandRange", BattleManager::AttackerLayer, {0.5f, 0.1f}, {0, 0.05f});
    landing.Data = std::make_shared<AttackData>();
    landing.Data->SetDamage2(1);
    return creature;
}

// Builds an animal with three attacks: a lick with the tongue, a cloud of gas around it and
// spittle that flies. Each has its own clip and its own range, and the number in the clip's
// SendAttack call tells them apart.
Object& BuildToad() {
    constexpr FigurePart kParts[] = {
        {"Body", "monster/toad_body", {}, 0, 1},
        {"Body/Leg", "monster/toad_leg", {26, 13}, 0, 2},
        {"Body/Tongue", "monster/toad_tongue", {-32, 24}, 0, 3},
    };
    // This path doesn't exist in kParts, where the tongue is "Body/Tongue". It becomes valid
    // further down, when the tongue moves under "Tongue Root"; renaming that object would break
    // the clip.
    constexpr std::string_view kTongue = "Body/Tongue Root/Tongue";
    constexpr Vec2 kInScale{0.02f, 0.3f}, kOutScale{1, 1};
    // The tongue is switched on while it is still squeezed to 2% of its width, shoots out to full
    // size by 0.5 seconds and is pulled in again by 0.78, when it is switched off. SendAttack
    // comes at 0.51, just after the tongue is fully out.
    const Clip lick =
        Warning(Holding("Lick", 0.88f))
            .Call("Attacking", 0)
            .Switch(kTongue, kStrikeDelay, 0.78f)
            .Scale(kTongue, {{0, kInScale},
                             {kStrikeDelay, kInScale},
                             {0.5f, kOutScale},
                             {0.6f, kOutScale},
                             {0.78f, kInScale}})
            .Scale("Body",
                   {{0, {1, 1}}, {kStrikeDelay, {1.14f, 0.8f}}, {0.5f, {1.04f, 0.97f}}, {0.88f, {1, 1}}})
            .Call("SendAttack", 0.51f, {.Int = 2});
    // The body swells until 0.4 seconds and collapses by 0.48. The gas starts at 0.42 and the
    // attack at 0.45, so both fall into the moment when the air is pressed out.
    const Clip puff =
        Warning(Holding("Puff", 0.9f))
            .Call("Attacking", 0)
            .Scale("Body", {{0, {1, 1}}, {0.4f, {1.25f, 1.22f}}, {0.48f, {0.86f, 0.86f}}, {0.9f, {1, 1}}})
            .Switch("Gas", 0.42f, 0.85f)
            .Call("SendAttack", 0.45f, {.Int = 1});
    // SendAttack comes at 0.48, when the swollen body has almost shrunk to its smallest size at
    // 0.49, so the spittle seems to be pressed out.
    const Clip spit =
        Warning(Holding("Spit", 0.75f))
            .Call("Attacking", 0)
            .Scale("Body",
                   {{0, {1, 1}}, {kStrikeDelay, {1.14f, 1.12f}}, {0.49f, {0.9f, 0.94f}}, {0.75f, {1, 1}}})
            .Call("SendAttack", 0.48f, {.Int = 0});
    const Blow blows[] = {{2, lick}, {1, puff}, {0, spit}};
    constexpr Vec2 kSize{0.62f, 0.44f};
    auto& toad = BuildCreature<Toad, Amphibia>({"Toad", kSize, 60, kParts, Moves("Toad", kSize, blows)});
    Object& figure = *toad.Owner().Find("Face/Figure");
    AddWarning(figure, Points(-10, 62));
    Object& tongue = *figure.Find("Body/Tongue");
    // The root takes over the tongue's position before the tongue is moved under it and set to
    // zero. The tongue therefore stays where it was drawn, but can now be turned by its root while
    // the clip scales the tongue itself.
    Object& root = Child(*tongue.Parent(), "Tongue Root", tongue.LocalPosition().XY());
    tongue.SetParent(&root, false);
    tongue.SetLocalPosition({});
    // The lick's Switch track turns the tongue on and off; outside that clip it has to stay
    // hidden.
    tongue.SetActive(false);
    toad.TongueRoot = root;
    toad.TongueLength = 0.85f;
    toad.CatchRange = AddBlowArea(toad.Owner(), "CatchRange", {1.6f, 1.5f}, {-0.7f, 0.7f});
    // The gas is a child of the figure, because the puff clip looks for "Gas" there. With a rate
    // of 0 and a burst of 16, the particles come out together when the clip switches the object
    // on, not as a steady stream.
    auto& gas = Child(figure, "Gas", {0, 0.2f}).Add<host::Particles>();
    gas.Image = host::FindPicture("fx/dust");
    gas.Rate = 0;
    gas.Burst = 16;
    gas.Duration = 0.1f;
    gas.Life = {0.4f, 0.8f};
    gas.Speed = {0.5f, 1.6f};
    gas.Direction = {0, 360};
    gas.Size = {1, 2};
    gas.EndSize = 1.4f;
    gas.Tint = host::Color::Hex(0xC7D65A);
    gas.Order = 9;
    gas.Owner().SetActive(false);
    toad.Nutrition = FoodOf(pellorin::IngredientDatas::SimpleRibbonItemToDrop);
    // The area is 2.6 wide around x = -1.3, so it begins at the toad's middle and reaches 2.6
    // units to the front. This is the longest reach of the three attacks.
    toad.SpitRange = AddBlowArea(toad.Owner(), "SpitRange", {2.6f, 0.9f}, {-1.3f, 0.4f});
    // The gunpoint hangs under "Face", beside the figure. The clips stretch "Body" inside the
    // figure, so they don't move the place where the spittle starts.
    toad.Gunpoint = Child(*toad.Owner().Find("Face"), "Gunpoint", {-0.3f, 0.25f});
    DamageTypes spittle;
    spittle.Poison = 4;
    // Two bullets are created in advance with the same damage, 4 of poison, and belong to the
    // toad's own list.
    for (int i = 0; i < 2; ++i) {
        toad.Bullets.Instances.emplace_back(AddBullet(toad.Owner(), spittle));
    }
    toad.TongueRange = AddBlowArea(toad.Owner(), "TongueRange", {0.95f, 0.6f}, {-0.7f, 0.4f});
    // Unlike the other ranges, this one is centred on the toad, so the gas reaches 0.7 units to
    // the front and also to the back.
    toad.GasRange = AddBlowArea(toad.Owner(), "GasRange", {1.4f, 0.8f}, {0, 0.3f});
    return toad.Owner();
}

// Links a name to its builder. Template is empty until the name is first placed; afterwards it
// holds the object that is copied.
struct Species {
    std::string_view Name;
    Object& (*Build)();
    float Above = 0;  // in units above the ground
    host::Ref<Object> Template = {};
};

// Several names can count as one species: "Toad" and "Tadpole" share one, and so do both simple
// fish. Names that are missing here, such as "Cow", are not counted. The enum is written as
// redev::Species because Species alone means the struct above.
constexpr std::pair<std::string_view, redev::Species> kSpecies[] = {
    {"Poppy", redev::Species::Poppy},
    {"RedRibbon", redev::Species::RedRibbon},
    {"Snail", redev::Species::MetalSnail},
    {"FlyRibbon", redev::Species::FlyRibbon},
    {"TeaElf", redev::Species::TeaElf},
    {"PipiShrimp", redev::Species::PipiShrimp},
    {"Toad", redev::Species::Toad},
    {"Tadpole", redev::Species::Toad},
    {"Ribbon", redev::Species::GreenRibbon},
    {"SimpleRibbon", redev::Species::SimpleRibbon},
    {"SimpleFish", redev::Species::SimpleFish},
    {"SimpleFish_Red", redev::Species::SimpleFish},
    {"TreePerson", redev::Species::TreePerson},
    {"BullKid", redev::Species::BullFamily},
    {"FireFly", redev::Species::SimpleRibbon},
    {"DeadFireFly_Big", redev::Species::FlyRibbon},
    {"SniperFly", redev::Species::RedRibbon},
};

// Registers the animal with the stage's counter for its species.
void Count(Object& creature, std::string_view kind) {
    const auto species =
        std::ranges::find(kSpecies, kind, &std::pair<std::string_view, redev::Species>::first);
    // An unknown name is no error: the creature then simply gets no SpeciesMember.
    if (species != std::end(kSpecies)) {
        auto& member = creature.Add<SpeciesMember>();
        member.Kind = kind;
        member.Species = species->second;
    }
}

}  // namespace

// Returns the same static entries at each call, and as a span that can be changed, because
// PlaceCreature stores the templates in them.
static std::span<Species> AllSpecies() {
    // The third value lifts an animal whose origin isn't at its feet; where it is left out, it is
    // 0.
    static Species all[] = {
        {"PipiShrimp", BuildShrimp},
        {"Toad", BuildToad},
        {"Snail", BuildSnail, kSnailMiddle},
        {"SimpleFish", BuildSimpleFish},
        {"SimpleFish_Red", BuildRedFish},
        {"Tadpole", BuildTadpole},
        {"TreePerson", BuildTreePerson},
        {"Poppy", BuildPoppy},
        {"FlyRibbon", BuildWasp},
        {"SimpleRibbon", BuildMosquito},
        {"Ribbon", BuildLeafhopper},
        {"RedRibbon", BuildFairy},
        {"TeaElf", BuildTeaElf},
        {"Cow", BuildCow},
        {"Bull", BuildBull},
        {"BullKid", BuildCalf},
        {"FireFly", BuildFirefly},
        {"DeadFireFly_Big", BuildKingOfFireflies},
        {"SniperFly", BuildSniperFly},
        {"Boar", BuildBoar},
        {"Goat", BuildGoat},
        {"Crab", BuildCrab},
        {"Slime", BuildSlime},
        {"Spider", BuildSpider},
        {"Spider nest", BuildSpiderNest},
        {"Puncturer", BuildCobra},
        {"Mantis", BuildMantis},
        {"Samurice", BuildSamurice},
        {"Mushroom", BuildMushroom},
        {"PeaCannon", BuildPeaCannon, kMuzzleHeight},
        {"Durian", BuildDurian, kMuzzleHeight},
        {"WaterElemental", BuildWaterElemental, 0.6f},
        {"LootBox", BuildLootBox},
        {"Turmor", BuildTumour},
        {"PoisionedLeaf", BuildHappyLeaf},
        {"FireFlower", BuildFireFlower},
        {"SwordGrassLeaf", BuildSwordGrass},
        {"GlowSpikeMushRoom", BuildGlowMushroom},
        {"EnlightenMushroom_live", BuildEnlightenedMushroom},
        {"WaterMelon", BuildMelonVine},
        {"HiveTree", BuildHiveTree},
        {"cocoleaf", BuildCocoPalm},
        {"Banana", BuildBananaPlant},
        {"GuavaLeaf", BuildGuavaPlant},
        {"SwineCorpse", BuildBloodLotus},
    };
    return all;
}

std::vector<std::string> CreatureNames() {
    std::vector<std::string> names;
    for (const Species& known : AllSpecies()) {
        names.emplace_back(known.Name);
    }
    return names;
}

// The name must match a table entry exactly, including upper and lower case; otherwise
// std::out_of_range is thrown. The entry's Above is added to the height: a snail placed at (3, 1)
// gets the position (3, 1.2), because its origin is 0.2 above its foot.
Object& PlaceCreature(std::string_view species, Vec2 place) {
    for (Species& known : AllSpecies()) {
        if (known.Name == species) {
            if (!known.Template) {
                // The builder is slow work that is done once per name. Count must run before the
                // copy below is made, so that the first creature has its SpeciesMember like the
                // later ones.
                known.Template = known.Build();
                Count(*known.Template, species);
            }
            return host::CopyAt(*known.Template, place + Vec2{0, known.Above});
        }
    }
    throw std::out_of_range("no such creature: " + std::string(species));
}

namespace {

// Creates an animal again some time after its death, when its place is out of view. The dead body may still
// be there, because some kinds of animals only remove it while it is in view.
class Home : public Spawner {
public:
    void Update(float dt) override {
        constexpr float kReturnTime = 90;  // seconds until a dead animal is created again
        // The time goes back to 0 as long as the animal lives. An animal that dies at second 10
        // can return after second 100; if its place is in view then, the time runs on and it
        // returns as soon as nobody sees the place.
        _gone = IsAlive() ? 0 : _gone + dt;
        if (_gone > kReturnTime && Instance && IsUnseen()) {
            // The old body may still lie there, so it is switched off first; otherwise it would be
            // next to its successor.
            Instance->SetActive(false);
            Spawn();
        }
    }

private:
    // An animal without a health gauge counts as alive while its object is active. With a gauge,
    // the value must be above the minimum: 1 with a minimum of 0 is alive, 0 is dead. A missing or
    // inactive object is dead in both cases.
    bool IsAlive() const {
        const auto* creature = Instance ? Instance->Get<IDefensive>() : nullptr;
        const redev::RedevRadioData* health = creature ? creature->HealthGauge() : nullptr;
        return Instance && Instance->ActiveSelf() && (!health || health->value > health->min);
    }

    float _gone = 0;  // seconds since the animal has died
};

// The sparks that appear when animals hit each other. They are copies of the battle's usual sparks.
class OlderSparks : public DefaultHitFx {
public:
    void Start() override {
        // otherwise there would be a line in the log at each hit, and animals hit each other all the time
        DebugLog = false;
        const DefaultFxManager* sparks = DefaultFxManager::Instance();
        // Without the battle's sparks there is nothing to copy, so the pools stay as they were.
        if (!sparks) {
            return;
        }
        PoolHitCritical = Ready(sparks->SuperEffective);
        Mass = Ready(sparks->MassHit);
        Sharpness = Ready(sparks->Sharpness);
        Spike = Ready(sparks->Spike);
        Poison = Ready(sparks->PoisonHit);
        Electricity = Ready(sparks->Eletric);
    }

private:
    // Creates a pool below this object and fills it with four copies of one spark, which makes 24
    // copies for the six kinds. The spark must be set, because its owner is read without a check.
    FxPool& Ready(const host::Ref<redev::FxManager>& spark) {
        constexpr int kSparkCount = 4;
        auto& pool = host::CreateObject("Sparks", &Owner()).Add<FxPool>();
        for (int i = 0; i < kSparkCount; ++i) {
            pool.Instances.emplace_back(*host::Copy(spark->Owner(), &pool.Owner()).Get<redev::FxManager>());
        }
        return pool;
    }
};

}  // namespace

void PlaceReturningCreature(std::string_view species, Vec2 place) {
    Object& creature = PlaceCreature(species, place);
    // The home is an object of its own, so it goes on counting when the animal's object is
    // switched off or gone. It takes the position of the finished creature, which already includes
    // the height above the ground.
    Object& home = host::CreateObject("Home of " + std::string(species));
    home.SetPosition(creature.Position());
    home.Add<Home>().Instance = creature;
}

void BuildOlderFights() {
    Object& object = host::CreateObject("OlderFights");
    auto& bridge = object.Add<AttackFormulaOldToNewBridge>();
    bridge.Formula = object.Add<AttackFormula>();
    bridge.HitFx = object.Add<OlderSparks>();
    // `AttackFormulaOldToNewBridge` copies the values of older fighters to these two objects before each hit,
    // so that the newer formula can calculate it. Nothing else can hit these objects.
    Object& lent = Child(object, "Lent");
    // The object is switched off before the two fighters are added, so they are never added to an
    // active object.
    lent.SetActive(false);
    bridge.Attacker = lent.Add<Offensive>();
    bridge.Defender = lent.Add<Defensive>();
}

}  // namespace content
