#include "components/fx_items.h"
#include "components/game/game_fx_items.h"
#include "content/older/bosses/parts.h"
#include "content/older/bosses/rooms.h"
#include "content/older/bosses/vine_golem.h"
#include "content/people/people.h"
#include "content/stages/stage_parts.h"
#include "content/stages/stage_things.h"
#include "dialogue/talk_triggers.h"
#include "framework/game_side.h"
#include "framework/text.h"
#include "host/scene/scene.h"
#include "host/sound/source.h"
#include "older_bosses/vine_golem_room.h"
#include "progress/game_manager.h"

// The room in which the older vine golem sleeps. It is between two gates of plants.
namespace content {

using host::Clip;
using host::KeepClip;
using host::Object;
using host::Vec2;
using namespace redev::quastel;
using namespace redev::quastel::vinegolem;

namespace {

constexpr float kGateDistance = 4.25f;  // distance from the middle of the room in units
constexpr float kBedDistance = 1.6f;    // distance to the right of the room's middle, in units
// units from the golem's bed; if the hero were nearer, the golem would hide him
constexpr float kHeroDistance = 1.7f;
// Units to the left of the room's middle. At this place the cooker doesn't cover the warning sign.
constexpr float kCookerDistance = 0.45f;

DialoguesAsset TalkNamed(std::string_view key) {
    return std::make_shared<redev::Dialogues>(pellorin::Dialogues2::Named(key));
}

// If `isShut` is true, plants close the gate from the start. Otherwise they close it when the fight begins.
const host::AnimatorPlan* GatePlan(bool isShut) {
    constexpr float kGrowTime = 0.3f, kWitherTime = 1.2f;
    const auto stands = [](const char* name, bool shut) {
        return KeepClip(Clip(name).Switch("Stems", 0, shut ? host::kForever : 0));
    };
    host::AnimatorPlan plan(isShut ? "Vine gate, shut" : "Vine gate, open");
    plan.State(isShut ? "Shut" : "Open", stands(isShut ? "Vine gate stands" : "Vine gate is open", isShut));
    plan.State("VineRoomBlockStart", isShut ? stands("Vine gate stays", true)
                                            : KeepClip(Clip("Vine gate grows")
                                                           .Switch("Stems", 0)
                                                           .Switch("Creak", 0, 1)
                                                           .Scale("Stems", {{0, {0.7f, 0.05f}},
                                                                            {kGrowTime, {1, 1.05f}},
                                                                            {kGrowTime * 1.4f, {1, 1}}})));
    plan.State("VineRoomBlockNone", stands("Vine gate is gone", false));
    plan.State("VineRoomBlockEnd",
               KeepClip(Clip("Vine gate withers")
                            .Switch("Stems", 0, kWitherTime)
                            .Switch("Creak", 0, kWitherTime)
                            .Turn("Stems", {{0, 0}, {0.3f, 4}, {0.6f, -4}, {0.8f, 0}})
                            .Scale("Stems", {{0.6f, {1, 1}}, {kWitherTime, {0.6f, 0.03f}}})
                            .Lasts(kWitherTime)));
    return host::KeepPlan(std::move(plan));
}

// Opens the gate when the hero comes back from the other side to fight the golem again.
class OpensFromBehind : public host::Component {
public:
    void Update(float) override {
        const redev::IHero* hero = redev::IHero::Instance.Get();
        auto& gate = *Owner().Get<host::Animator>();
        if (hero && hero->WorldPosition().x > Owner().Position().x && gate.IsIn("Shut")) {
            gate.Play("VineRoomBlockEnd");
        }
    }
};

host::Animator& MakeGate(Object& room, Vec2 place, bool isShut) {
    Object& gate = Child(room, "VineRoomBlock", place);
    Object& stems = elders::AddGate(gate, "stage/vine_gate", {});
    stems.SetName("Stems");
    stems.SetActive(isShut);
    AddSwitchedSound(gate, "Creak", "event:/VineRoom/Gate");
    auto& animator = gate.Add<host::Animator>();
    animator.Plan = GatePlan(isShut);
    return animator;
}

// Adds the sleeping golem, who has his face in his hands. He glows a little when the hero can wake him up.
void MakeSleeper(VineTrigger_Vruna& trigger, Object& room, Vec2 place) {
    Object& sleeper = PlaceProp("boss/vine_golem", place, kPersonOrder, 0, &trigger.Owner());
    elders::LetSleep(sleeper);
    trigger._FakeVine = sleeper;
    Object& glow = PlaceProp("fx/glow_pale", place + Vec2{0, 0.7f}, -4, 0, &sleeper);
    glow.SetLocalScale({2.4f, 2.4f, 1});
    glow.SetActive(false);
    trigger._outline = glow;
    trigger._Bosswarning = PlaceProp("prop/boss_warning", place - Vec2{1.1f, 0}, -4, 0, &room);
}

// Adds the talks with the defeated golem. Each press of the key starts another talk. On the first visit the
// golem lies where he fell, later in his bed.
Object& AddChats(Object& where, Vec2 bed) {
    constexpr std::string_view kTalks =
        "VineBossChat,VineBossChat 1,VineBossChat 2,VineBossChat 3,VineBossChat 4";
    Object& chats = PlaceTalker("VineDefeatedTalker", kTalks, bed);
    for (Object* figure : chats.Children()) {
        if (figure->Get<host::Sprite>()) {
            figure->SetActive(false);  // the golem from the fight already lies there
        }
    }
    chats.SetParent(&where);
    auto& talks = chats.Add<TalkingTrigger>()._ToTalks;
    for (std::string_view talk : redev::Split(kTalks, ',')) {
        talks.push_back(TalkNamed(talk));
    }
    return chats;
}

// Adds what happens at the start of the fight: silence while the golem wakes up, then his music, and the
// gates close.
void MakeOpening(VineTrigger_Vruna& trigger, Object& room) {
    Object& tune = Child(room, "BattleBgm");
    auto& music = tune.Add<host::SoundSource>();
    music.Clip = "BGM fight beast";
    music.PlayOnAwake = false;
    music.Loop = true;
    trigger._battleBgm = music;

    trigger._silence = elders::Group(room, "Silence");
    trigger._silence->Owner().Add<redev::FxMusic>();
    trigger._preFx = elders::Group(room, "Opening");
    trigger._preFx->Owner().Add<redev::FxCameraShake>().Pattern = "Hit";
    trigger._startFight = elders::Group(room, "StartFight");
    Object& begins = trigger._startFight->Owner();
    begins.Add<redev::FxMusic>().Source = music;
    begins.Add<redev::FxCameraShake>().Pattern = "CameraShakeExplode";
    trigger._RoomBlock1 = MakeGate(room, {-kGateDistance, 0}, false);
    trigger._RoomBlock2 = MakeGate(room, {kGateDistance, 0}, true);
    trigger._RoomBlock2->Owner().Add<OpensFromBehind>();
}

}  // namespace

Object& PlaceVineGolem(std::string_view, Vec2 place) {
    // `place` is the middle of the cell with the map's mark. The middle of the room is at the left edge of
    // this cell.
    place.x = std::round(place.x);
    Object& room = host::CreateObject("VineGolemRoom");
    room.SetPosition(place);
    const Vec2 bed = place + Vec2{kBedDistance, 0};

    Object& wakes = Child(room, "VineTrigger", {kBedDistance, 0.5f});
    auto& reach = wakes.Add<host::BoxCollider>();
    reach.Size = {2 * (kGateDistance - kBedDistance),
                  1.5f};  // the area reaches to the gate, because the hero can still hit the golem from there
    reach.IsTrigger = true;
    Child(wakes, "InteracteeHint", {0, 1.4f});
    Child(wakes, "Listens", {-kHeroDistance, 0});
    auto& trigger = wakes.Add<VineTrigger_Vruna>();
    trigger._Dialogues = TalkNamed("VineBossFirstContact");
    trigger._VineBossSeen = TalkNamed("VineBossSeen1");
    trigger._VineBossSeen2 = TalkNamed("VineBossSeen2");
    trigger._VineBossChat = TalkNamed("VineBossChat");
    trigger._retreated = TalkNamed("VineBossDefeated");
    MakeSleeper(trigger, room, bed);
    MakeOpening(trigger, room);
    trigger._temple = PlaceSavePoint("Save Golem", place - Vec2{kCookerDistance, 0});
    trigger._temple->SetActive(false);

    BossVineGolem& golem = elders::BuildVineGolem(bed);
    trigger._CameraPrisoner = elders::AddFightRoom(room, place, &golem.Owner());
    trigger.BossVineGolem = golem;
    trigger._BossVineGolemAnimator = golem._animator;
    trigger._rotate = *golem.Owner().Find("MainSprite");
    const bool isBeaten = redev::QSManager::Instance->UserData.VineBossDefeated;
    const bool hasLeft = isBeaten && pellorin::Dialogues2::Named("_1C04Farm_GrillAndVineIntro").IsTalked();
    // Hides the sleeping golem when he has left this room. From then on he drives a car in another stage.
    trigger._FakeVine->SetActive(!hasLeft);
    trigger._VineDefeatedTalker = AddChats(isBeaten ? room : golem.Owner(), bed);
    trigger._VineDefeatedTalker->SetActive(isBeaten && !hasLeft);
    reach.SetEnabled(!isBeaten);

    auto& zoom = room.Add<CameraZoomBetween>();
    zoom.Target1 = golem.Owner();
    zoom.SetEnabled(false);
    trigger.CameraZoomBetween = zoom;
    return room;
}

}  // namespace content
