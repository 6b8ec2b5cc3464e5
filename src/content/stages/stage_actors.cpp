#include "content/stages/stage_actors.h"

#include <algorithm>
#include <iterator>
#include <stdexcept>
#include <string_view>
#include <utility>

#include "content/bosses/boss_rooms.h"
#include "content/bosses/drone_room.h"
#include "content/bosses/fish_lorry.h"
#include "content/bosses/last_boss_stage.h"
#include "content/bosses/putrid_room.h"
#include "content/monsters/figures.h"
#include "content/paper/figure.h"
#include "content/people/company.h"
#include "content/people/whereabouts.h"
#include "content/stages/mission_car.h"
#include "content/stages/siege.h"
#include "content/stages/stage_extras.h"
#include "content/stages/stage_parts.h"
#include "content/stages/without_doors.h"
#include "dialogue/dialogues2.h"
#include "dialogue/talking_ui_manager.h"
#include "framework/layers.h"
#include "hero/hero_manager.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/animation/director.h"
#include "host/base/log.h"
#include "host/base/smooth.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "scene/talk.h"
#include "tables/scenes/scene_table.h"

namespace content {
namespace {

using host::Clip;
using host::KeepClip;
using host::Object;
using host::Vec2;

// --- The meat turret's room ---

constexpr int kActorOrder = 1;  // in front of the stage, behind the hero

// Builds two lips behind the meat turret, with an invisible wall between them. Until the turret is defeated,
// the wall closes the exit, and nobody can get behind the turret.
void BuildThroat(Object& actor) {
    constexpr Vec2 kPlace{1, 0};
    constexpr float kHeight = 1, kFrontEdge = -1.25f, kBackEdge = 0.3f, kRoom = 6;
    constexpr int kBeforePoison = 15;
    Object& throat = host::CreateObject("Throat", &actor);
    throat.SetLocalPosition(kPlace);
    Object& wall = host::CreateObject("Wall", &throat);
    wall.Layer = redev::EdgeLayer;
    auto& shut = wall.Add<host::BoxCollider>();
    shut.Size = {kBackEdge - kFrontEdge, kRoom};
    shut.Offset = {(kBackEdge + kFrontEdge) / 2, kRoom / 2};
    const Vec2 floor = throat.Position().XY();
    PlaceProp("prop/flesh_lip", floor + Vec2{0, kHeight}, kBeforePoison, 0, &throat).SetName("Upper");
    PlaceProp("prop/flesh_lip", floor, kBeforePoison, 180, &throat).SetName("Lower");
}

// An old banana jumps into a roast. The roast wakes up and becomes the meat turret. After the fight the
// banana is alone again.
void BuildCore(Object& actor) {
    constexpr Vec2 kBananaPlace{-1.3f, 0}, kMouthPlace{0, 0.95f};
    constexpr const char *kBody = "Core/BackTin/Body", *kBarrel = "Core/BackTin/Body/Barrel";
    StandOnGround(actor);
    Object& core = host::CreateObject("Core", &actor);
    core.SetLocalPosition({});
    BuildFigure(core, MonsterFigure("meat_turret"), kActorOrder);
    actor.Find(kBody)->Get<host::Sprite>()->Show("boss/meat_turret/body_shut");
    actor.Find(kBarrel)->SetLocalScale({0, 0, 1});
    PlaceProp("npc/banana_old", actor.Position().XY() + kBananaPlace, kActorOrder, 0, &actor)
        .SetName("Banana");
    BuildThroat(actor);

    constexpr float kLeapStart = 0.7f, kSwallowTime = 1.3f, kWakeTime = 2, kArmedTime = 2.4f;
    Clip joins("The banana joins in");
    joins
        .Move("Banana", {{0, kBananaPlace},
                         {0.15f, kBananaPlace + Vec2{0, 0.15f}},
                         {0.3f, kBananaPlace},
                         {kLeapStart, kBananaPlace},
                         {1, {-0.7f, 1.7f}},
                         {kSwallowTime, kMouthPlace}})
        .Turn("Banana", {{kLeapStart, 0}, {kSwallowTime, -200}})
        .Scale("Banana", {{1, {1, 1}}, {kSwallowTime, {0.2f, 0.2f}}})
        .Switch("Banana", 0, kSwallowTime)
        .Scale("Core", {{kSwallowTime, {1, 1}},
                        {kSwallowTime + 0.1f, {1.18f, 0.8f}},
                        {kSwallowTime + 0.3f, {0.9f, 1.14f}},
                        {kSwallowTime + 0.5f, {1, 1}}})
        .Drive(kBody, &host::Sprite::Image,
               {{0, host::FindPicture("boss/meat_turret/body_shut")},
                {kWakeTime, host::FindPicture("boss/meat_turret/body")}})
        .Scale(kBarrel, {{kWakeTime, {0, 0}}, {kArmedTime, {1.2f, 1.2f}}, {kArmedTime + 0.15f, {1, 1}}})
        .Turn(kBarrel, {{kArmedTime, -3}, {kArmedTime + 0.3f, -42}, {kArmedTime + 0.7f, -3}})
        .Lasts(3.4f);
    auto& film = actor.Parent()->Find("CancerBossStart")->GetOrAdd<host::Director>();
    film.Stage = actor;
    film.Motion = KeepClip(std::move(joins));
    // plays twice as fast if the player has already seen it
    film.Speed = pellorin::Dialogues2::Named("CancerBossStart").IsTalked() ? 2 : 1;

    // During the fight the real monster replaces the object "Core".
    Clip fights("The core fights"), alone("The banana is alone"), opens("The throat opens");
    fights.Switch("Core", 0, 0).Switch("Banana", 0, 0);
    constexpr float kExitTime = 3, kLandingTime = 3.7f;
    constexpr Vec2 kLookoutHop{0, 0.35f};  // the banana hops to look for the others
    // away from the place of the fight, because the hero would cover the banana there
    constexpr Vec2 kSafePlace{0.3f, 0};
    alone.Switch("Core", 0, 0)
        .Switch("Banana", kExitTime)
        .Move("Banana", {{kExitTime, {0, 0.3f}},
                         {3.3f, {-0.1f, 1.5f}},
                         {kLandingTime, kSafePlace},
                         {4.4f, kSafePlace},
                         {4.55f, kSafePlace + kLookoutHop},
                         {4.7f, kSafePlace},
                         {5.5f, kSafePlace},
                         {5.65f, kSafePlace + kLookoutHop},
                         {5.8f, kSafePlace},
                         {6.7f, kSafePlace},
                         {6.85f, kSafePlace + kLookoutHop},
                         {7, kSafePlace},
                         {7.3f, kSafePlace},
                         {7.45f, kSafePlace + kLookoutHop},
                         {7.6f, kSafePlace}})
        .Turn("Banana", {{kExitTime, 0}, {kLandingTime, 360}})
        .Scale("Banana", {{kExitTime, {0.3f, 0.3f}},
                          {3.3f, {1, 1}},
                          {kLandingTime, {1, 1}},
                          {kLandingTime + 0.1f, {1.2f, 0.8f}},
                          {kLandingTime + 0.25f, {1, 1}},
                          {5, {1, 1}},
                          {5.1f, {-1, 1}},
                          {6.2f, {-1, 1}},
                          {6.3f, {1, 1}}});
    opens.Switch("Core", 0, 0)
        .Switch("Throat/Wall", 0, 0.4f)
        .Scale("Throat/Upper", {{0, {1, 1}}, {0.15f, {0.9f, 1.1f}}, {0.5f, {1.1f, 0.2f}}})
        .Scale("Throat/Lower", {{0, {1, 1}}, {0.15f, {0.9f, 1.1f}}, {0.5f, {1.1f, 0.2f}}});
    host::AnimatorPlan plan("The meat turret's room");
    plan.State("Waits");
    plan.State("CancerBossIdle", KeepClip(std::move(fights)));
    plan.State("CancerBossDefeated", KeepClip(std::move(alone)));
    plan.State("DoorOpen", KeepClip(std::move(opens)));
    actor.GetOrAdd<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

// --- The ark ---

// Rob catches the falling hero with the toilet. The hero bounces off it, and lands in a bed.
void DressLanding(Object& lying) {
    constexpr FigurePart kHero[] = {
        {"Falls/Back Foot", "hero/foot", {-13, -12}, 0, 0},
        {"Falls/Front Foot", "hero/foot", {8, -13}, 0, 1},
        {"Falls/Body", "hero/body", {0, -18}, 0, 3},
        {"Falls/Body/Back Hand", "hero/hand", {-8, 14}, -100, 2},
        {"Falls/Body/Head", "hero/head", {4, 19}, 0, 4},
        {"Falls/Body/Front Hand", "hero/hand", {14, 10}, 20, 5},
    };
    const Vec2 bed = lying.Position().XY() - kHeroCenter;
    Child(lying, "Falls");
    BuildFigure(lying, kHero, 1);
    PlaceProp("npc/hero_in_bed", bed, 0, 0, &lying);
    AddSwitchedSound(lying, "Thud", "event:/Extras/Lands");
    constexpr float kHitTime = 0.5f, kPeakTime = 0.75f, kInBedTime = 1, kSoundDuration = 0.3f;
    const Vec2 seat = NeededPart(lying.InScene(), "ark_toilet").Position().XY() - bed;
    Clip waits("The hero is still in space"), lands("The hero lands");
    waits.Switch("Falls", 0, 0).Switch("hero_in_bed", 0, 0);
    lands.Switch("Falls", 0, kInBedTime)
        .Move("Falls",
              {{0, seat + Vec2{0, 4}},
               {kHitTime, seat + Vec2{0, 0.4f}},
               {kPeakTime, {seat.x / 2, 1}},
               {kInBedTime, {}}},
              host::Between::Straight)
        .Turn("Falls", {{0, 300}, {kHitTime, 0}, {kInBedTime, -270}}, host::Between::Straight)
        .Switch("hero_in_bed", kInBedTime)
        .Scale("hero_in_bed", {{kInBedTime, {1.25f, 0.75f}}, {kInBedTime + 0.17f, {1, 1}}})
        .Switch("Thud",
                {{0, false}, {kHitTime, true}, {kHitTime + kSoundDuration, false}, {kInBedTime, true}});
    host::AnimatorPlan plan("The hero comes home");
    plan.State("Waits", KeepClip(std::move(waits)));
    plan.State("Lands", KeepClip(std::move(lands)));
    lying.GetOrAdd<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

// The place of a friend, on the sofa or on the floor in front of it.
struct Seat {
    const char* Who;
    float X;  // x relative to the middle of the sofa, in units
    bool IsOnSofa = false;
};
constexpr Seat kSeats[] = {
    {"briar", -1.45f, true},
    {"wangcai", -0.87f, true},
    {"big_vine", -0.29f, true},
    {"yating", 0.29f, true},
    {"wei", 0.87f, true},
    {"nickle", 1.45f, true},
    {"khamur", -1.16f},
    {"simmer", -0.58f},
    {"cone", 0},
    {"grill", 0.58f},
    {"rob", 1.16f},
};

// One animation state of the evening on which the friends watch television. `Stands` is the friend who isn't
// sitting; empty: all sit.
struct Evening {
    const char* State;
    bool IsDark, IsOn;  // IsDark: the room is dark; IsOn: the television is on
    std::string_view Stands;
};
constexpr Evening kEvenings[] = {{"Waits", false, false, "briar"},
                                 {"AllSit", false, false, ""},
                                 {"LightsOut", true, false, ""},
                                 {"Watches", true, true, ""},
                                 {"NickleStands", true, true, "nickle"}};

void DressFilmNight(Object& company) {
    constexpr int kBackRowOrder = kPersonOrder - 2, kSofaOrder = kBackRowOrder - 1, kDuskOrder = 30;
    constexpr float kSeatHeight = 0.21f;
    constexpr Vec2 kBeforeScreen{0.5f, 1}, kRoom{6.6f, 8}, kWholePicture{20, 8};
    constexpr host::Color kLit{1, 1, 1, 0}, kDim{1, 1, 1, 0.4f}, kBlack{1, 1, 1, 1};
    const Vec2 middle{company.Position().x, company.Find(kSeats[0].Who)->Position().y};
    Object& sofa = PlaceProp("prop/ark_sofa", middle, kSofaOrder, 0, &company);
    company.Get<host::BoxCollider>()->Size.x = sofa.Get<host::Sprite>()->Image->WorldArea().Size().x;
    PlaceProp("npc/sleepers", middle, kPersonOrder, 0, &company);
    const Object& television = NeededPart(company.InScene(), "EndofTheGame/ark_television");
    PlaceProp("npc/on_television", television.Position().XY(), kPersonOrder + 1, 0, &company);
    PlaceProp("fx/dusk", middle + kBeforeScreen, kDuskOrder, 0, &company)
        .SetLocalScale({kRoom.x, kRoom.y, 1});
    for (const Seat& seat : kSeats) {
        Object& who = *company.Find(seat.Who);
        who.SetPosition(middle + Vec2{seat.X, seat.IsOnSofa ? kSeatHeight : 0});
        who.Get<host::Sprite>()->Order = seat.IsOnSofa ? kBackRowOrder : kPersonOrder;
    }

    host::AnimatorPlan plan("Film night");
    for (const Evening& evening : kEvenings) {
        Clip clip(std::string("Film night: ") + evening.State);
        if (!evening.Stands.empty()) {
            const Vec2 seat = company.Find(evening.Stands)->LocalPosition().XY();
            clip.Move(evening.Stands, {{0, seat - Vec2{0, kSeatHeight}}});
        }
        clip.Switch("sleepers", 0, 0).Switch("on_television", 0, evening.IsOn ? host::kForever : 0);
        clip.Drive("dusk", &host::Sprite::Tint, {{0, evening.IsDark ? kDim : kLit}});
        plan.State(evening.State, KeepClip(std::move(clip)));
    }
    // In these clips the television goes off, and the screen is black for a moment. Then everybody sleeps.
    constexpr float kNightStart = 0.1f, kNightEnd = 0.35f, kDimTime = 0.8f;
    Clip sleeps("Film night: all sleep");
    sleeps.Switch("on_television", 0, 0).Switch("sleepers", kNightStart);
    for (const Seat& seat : kSeats) {
        sleeps.Switch(seat.Who, 0, kNightStart);
    }
    sleeps
        .Drive("dusk", &host::Sprite::Tint,
               {{0, kDim}, {kNightStart, kBlack}, {kNightEnd, kBlack}, {kDimTime, kDim}})
        .Scale("dusk",
               {{0, kRoom}, {kNightStart, kWholePicture}, {kNightEnd, kWholePicture}, {kDimTime, kRoom}});
    plan.State("Sleeps", KeepClip(std::move(sleeps)));
    company.GetOrAdd<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

// Gives the actor the states that the stage's script plays, but no sprites, because the people who talk
// already stand there.
void AddStatesWithoutSprites(Object& actor) {
    host::AnimatorPlan plan("unseen");
    for (const char* state : {"Waits", "GrillNPC_fade", "DroneLabNickleStart"}) {
        plan.State(state);
    }
    actor.GetOrAdd<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

// Hides the hero's friends at this place until he has heard `Said`, because he has left them behind in
// another place. When the actor plays the state `Runs`, the friends appear and run after the hero.
class ComeAfterHero : public host::Component {
public:
    const pellorin::Dialogues2* Said = nullptr;
    // When the actor plays this state, the friends run into view. If the name is empty, they appear without
    // running, as soon as the hero has heard `Said`.
    std::string_view Runs;
    host::Ref<Company> Friends;

    void Start() override { SetEnabled(!Said->IsTalked()); }
    void Update(float) override {
        constexpr float kEntryDistance = 11;  // distance from which the friends run in, in units; out of view
        const bool run = !Runs.empty() && Owner().Get<host::Animator>()->IsIn(Runs);
        const bool areThere = run || Said->IsTalked();
        Friends->Owner().Get<host::Collider>()->SetEnabled(areThere);
        for (Talker& one : Friends->People) {
            one.Figure->SetActive(areThere);
            if (run) {
                one.Figure->SetPosition(one.Home - Vec2{kEntryDistance, 0});
                one.IsAway = true;
            }
        }
        SetEnabled(!areThere);
    }
};

// Hides Simmer while the next conversation of her group is the one about her, so that the others can talk
// about her. She turns like a sheet of paper until she can't be seen. After this conversation she comes back.
class HideWhileDiscussed : public host::Component {
public:
    void Start() override {
        _who = Owner().Find("simmer_work");
        const auto& triggers = pellorin::SceneData2::Find(Owner().InScene().Name())->Triggers;
        const auto own =
            std::ranges::find(triggers, Owner().Name(), [](const auto& each) { return each.first; });
        _talk = dynamic_cast<const pellorin::Talk*>(own->second.get());
        TurnTo(GoalNow());
    }
    void Update(float dt) override {
        constexpr float kTurnTime = 0.35f;  // seconds
        const auto* window = redev::quastel::TalkingUIManager::Instance.Get();
        if (!(window && window->IsBusy())) {
            TurnTo(host::MoveTowards(_who->LocalScale().x, GoalNow(), dt / kTurnTime));
        }
    }

private:
    float GoalNow() const {
        const pellorin::Dialogues2* next = _talk->Next();
        const bool isSpokenOf = next && next->Key == "DroneNickelChat03";
        return isSpokenOf || HasLeft(Owner()) ? 0.0f : 1.0f;
    }
    void TurnTo(float width) {
        _who->SetLocalScale({width, 1, 1});
        _who->SetActive(width > 0);
    }

    host::Ref<Object> _who;
    const pellorin::Talk* _talk = nullptr;  // comes from the stage's description
};

void LetFriendsFollow(Object& actor) {
    AddStatesWithoutSprites(actor);
    NeededPart(actor.InScene(), "DroneNickelChat01").Add<HideWhileDiscussed>();
    for (const auto& [place, runs] :
         {std::pair("DroneNickelChat04", "DroneLabNickleStart"), {"DroneNickelEndChat", ""}}) {
        auto& come = actor.Add<ComeAfterHero>();
        come.Said = &pellorin::Dialogues2::Named("DroneNickelCutScene");
        come.Runs = runs;
        come.Friends = NeededPart(actor.InScene(), place).Get<Company>();
    }
}

// Puts a thing on the hero's body when he arrives. If the thing has an animator, it is hidden until a line of
// a talk plays the state `kPutOn`.
class WornThing : public host::Component {
public:
    static constexpr const char* kPutOn = "Is put on";
    const char* Picture = nullptr;
    Vec2 Place;
    int Order = 0;

    void LateUpdate(float) override {
        auto* hero = redev::quastel::HeroManager::Instance.Get();
        auto* film = Owner().Get<host::Animator>();
        if (hero && (!film || film->IsIn(kPutOn))) {
            Object& body = *hero->Root->Find("FaceRoot/Shaker/HeroAnimator/Figure/Body");
            AddSheet(body, Owner().Name(), Picture, Place, Order);
            SetEnabled(false);
        }
    }
};

Object& AddWorn(std::string_view name, const char* picture, Vec2 place, int order) {
    Object& thing = host::CreateObject(name);
    auto& worn = thing.Add<WornThing>();
    worn.Picture = picture;
    worn.Place = place;
    worn.Order = order;
    return thing;
}

// Adds the food that was cooked in the siege. The hero carries it on his back in all stages up to the last
// door.
void AddLoad() {
    constexpr int kBeforeWeapons = 13;
    AddWorn("Load", "npc/hero_load", {-0.22f, -0.02f}, kBeforeWeapons);
}

// Adds the apron that the hero puts on for the siege. He wears it until he has won.
Object& AddApron() {
    constexpr int kBeforeBody = 4;
    return AddWorn("Apron", "npc/hero_apron", {}, kBeforeBody);
}

void HangApron(Object&) {
    host::AnimatorPlan plan("Uncle Zhang's apron");
    plan.State("Hangs");
    plan.State(WornThing::kPutOn);
    AddApron().Add<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

bool IsApronWornIn(std::string_view stage) {
    constexpr std::string_view kWayToSiege[] = {"_Chpt03_04_1_Train_TO_TowerDefence",
                                                "_Chpt03_towerDefence_Start", "_Chpt03_towerDefence"};
    return std::ranges::find(kWayToSiege, stage) != std::end(kWayToSiege) &&
           !pellorin::Dialogues2::Named("TowerDefenceEnd").IsTalked();
}

// Returns whether the hero carries the food in this stage. In the last two stages before the final boss he
// always does, even if the saved game no longer knows that he has won the siege.
bool IsLoadCarriedIn(std::string_view stage) {
    const bool isLastWay = stage == "_Chpt03_08_TheWarp" || stage == "_Chpt03_09_BeforeFinalBoss";
    return !pellorin::Dialogues2::Named("DefeatPutrid").IsTalked() && stage != "_Chpt03_FinalBoss" &&
           (isLastWay || pellorin::Dialogues2::Named("TowerDefenceEnd").IsTalked());
}

struct ActorRow {
    std::string_view Stage, Path;
    void (*Dress)(Object& actor);
};
constexpr ActorRow kRows[] = {
    {"VineGolemBossRoom_Hard", "Vine/StartingPerformance", DressGolem},
    {"_Chpt02_mountain_C04", "GrillChat", DressGrillChat},
    {"_Chpt02_mountain_C04", "MissionSaveingGrill", DressMission},
    {"_Chpt02_05_PlantRebel_2", "FightClub/StartingPerformance", DressArena},
    {"_Chpt02_16_HighWay", "FightClub01/StartingPerformance", DressPyrosArena},
    {"_Chpt02_16_HighWay", "FightClub02/StartingPerformance", DressArena},
    {"_Chpt02_16_HighWay", "FightClub03/StartingPerformance", DressArena},
    {"_Chpt03_00_DeepRuin_1", "FightClub/StartingPerformance", DressArena},
    {"_Example", "FightClub/StartingPerformance", DressArena},
    {"_Chpt02_02_mountain_CancerBossRoom", "FightClub/StartingPerformance", BuildCore},
    {"_Chpt02_06_PlantRebel_BossRoom", "FightClub/StartingPerformance", DressPlants},
    {"_Chpt02_06_PlantRebel_BossRoom", "FightClub/Getter2", DressDrill},
    {"_Chpt02_06_PlantRebel_BossRoom", "PlantRebel_End/StartingPerformance_PlantREbelEnd", DressTrain},
    {"_Chpt02_11_DroneLab_BossRoom_pelko", "ExitTail", DressDroneRoom},
    {"_Chpt02_12_DroneLab_NickleRoom", "DroneNickelCutScene/LabStartGrillIdle", AddStatesWithoutSprites},
    {"_Chpt02_12_DroneLab_NickleRoom", "DroneNickelCutScene/StartingPerformance_Lab", LetFriendsFollow},
    {"_Chpt02_17_HighWay_SimmerBossRoom", "FightClub01/StartingPerformance", DressSimmersStart},
    {"_Chpt02_17_HighWay_SimmerBossRoom", "SimmerBossEndcutscene/StartingPerformance", DressSimmersEnd},
    {"_Chpt02_19_HighWay_SoulWallCrack", "Chpt2EndCrackcutscene", DressCrack},
    {"_Chpt03_00_DeepRuin_PutridBoss", "Putrid_Revive/Putrid_Revive", DressCoffin},
    {"_Chpt03_00_DeepRuin_PutridBoss", "NicleTrigger/NicleTrigger", DressLastLift},
    {"_Chpt03_00_DeepRuin_PutridBoss", "PutridHands", DressForks},
    {"_Chpt03_00_DeepRuin_PutridBoss", "Putrid_Boss", DressChaser},
    {"_Chpt03_00_DeepRuin_PutridBoss", "PutruidBullet", DressChasersBullet},
    {"_Chpt03_00_DeepRuin_PutridBoss", "Savepoint_RecycleBin (1)", DressCookerAtLift},
    {"_Chpt03_2_GovermentBase_Ruin", "RuinBaseStart", DressArkShip},
    {"_Chpt03_2_BossRoom_SoulWallCrack", "FightClub01/StartingPerformance", DressClericsStart},
    {"_Chpt03_2_BossRoom_SoulWallCrack", "_Chpt03_2_GovermentBase_RuinBossEnd02/RuinBossEnd",
     DressClericsEnd},
    {"_Chpt03_2_BossRoom_SoulWallCrack", "_Chpt03_2_GovermentBase_RuinBossEndChat", DressZhangsPlace},
    {"_Chpt03_2_BossRoom_SoulWallCrack", "---MidAirPlatform---", HangPlatforms},
    {"_Chpt03_06_Desert_BossRoom_ConeBoss", "FightClub01/StartingPerformance", DressConesStart},
    {"_Chpt03_07_UncleZsOffice", "_Chpt03_OfficeCutScene", HangApron},
    {"_Chpt03_FinalBoss", "Putrid", DressLastStage},
    {"_Chpt03_towerDefence", "_MyPot", DressSiege},
    {"_Chpt03_11_EndingArkShip", "LyingHero", DressLanding},
    {"_Chpt03_11_EndingArkShip", "_Chpt03_Chat_WatchTVStart", DressFilmNight},
};

}  // namespace

void DressActors(host::Scene& stage) {
    DressExtras(stage);
    if (IsLoadCarriedIn(stage.Name())) {
        AddLoad();
    }
    if (IsApronWornIn(stage.Name())) {
        AddApron();
    }
    for (const ActorRow& row : kRows) {
        if (row.Stage == stage.Name()) {
            try {
                row.Dress(NeededPart(stage, row.Path));
            } catch (const std::out_of_range& missing) {
                host::LogError(missing.what(), row.Stage);
            }
        }
    }
}

}  // namespace content
