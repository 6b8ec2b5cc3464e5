#include "older_bosses/grill_room.h"

#include "components/fx_items.h"
#include "components/game/game_fx_items.h"
#include "content/older/bosses/grill_king.h"
#include "content/older/bosses/parts.h"
#include "content/older/bosses/rooms.h"
#include "content/paper/figure.h"
#include "content/people/runs_off.h"
#include "content/stages/traps.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/scene/scene.h"
#include "host/sound/source.h"
#include "older_bosses/grill_mind.h"
#include "progress/achievements.h"
#include "progress/game_manager.h"

// The hall of the older King of the Forest. It has his throne, where the hero can call him, and the bars in
// front of the door.
namespace content {

using host::Object;
using host::Vec2;
using namespace redev::quastel;

namespace {

// units from the middle of the hall to the door behind the king; both are in view
constexpr float kGateDistance = 4.5f;
constexpr float kTalkDistance = 4;  // units; at this distance the view shows the hero and the whole king

std::shared_ptr<redev::Dialogues> TalkNamed(std::string_view key) {
    return std::make_shared<redev::Dialogues>(pellorin::Dialogues2::Named(key));
}

// Adds the components that choose the king's moves. He sees the hero everywhere in his hall.
void AddDecisions(BossGrill& king) {
    constexpr Vec2 kSightSize{9, 5};
    auto& mind = king.Owner().Add<BossGrillAnger>();
    mind._shell = king;
    mind._sightGun.Range = wild::Sensor(king.Owner(), "Sight", BattleManager::AttackerLayer, kSightSize, {});
    mind._sightGun.Own = king;
    king.Owner().Add<redev::DecisionCouncil>();
}

// Shows the king on his throne until he comes to fight, and beside him Briar, who announces the hero. After
// that the hero can't ask for another fight during this visit. Otherwise the key that skips the king's last
// words would also start a new fight.
//
// If the king was defeated in an earlier visit, only his mask is on the throne. When the hero talks to it,
// the king comes back for another fight.
class KingOnThrone : public host::Component {
public:
    host::Ref<Object> King, Mask, Briar;
    host::Ref<host::BoxCollider> Reach;

    void Start() override {
        // how near to the throne the hero must be to ask for another fight, in units
        constexpr float kThroneReach = 1.8f;
        _isBeaten = pellorin::QSManager::Instance->UserData.AreRiShanBossGrillDefeated;
        if (_isBeaten) {
            Reach->Size.x = kThroneReach;
            Reach->Offset.x = 0;
        }
    }
    void Update(float) override {
        // If the hero has lost the fight and the stage is loaded again, Showing() may still be true for a
        // moment. Without `_waited`, the throne would then stay empty.
        _waited = _waited || !BossGrill::Showing();
        _came = _came || (_waited && BossGrill::Showing());
        Reach->SetEnabled(!_came);
        King->SetActive(!_came && !_isBeaten);
        Mask->SetActive(!_came && _isBeaten);
        Briar->SetActive(!_came && !pellorin::QSManager::Instance->UserData.AreRiShanGrillBossSeen);
    }

private:
    bool _isBeaten = false, _waited = false, _came = false;
};

// Briar announces the hero, and runs away when the king says so.
Object& PlaceHerald(Object& hall, Vec2 place) {
    constexpr float kRunTime = 1.3f;  // seconds until Briar is out of view
    Object& herald = Child(hall, "King's herald");
    Object& briar = PlaceProp("npc/briar", place, kPersonOrder, 0, &herald);
    briar.SetName("Briar");
    auto& runs = briar.Add<RunsOff>();
    runs.Speed = -runs.Speed;
    runs.SetEnabled(false);
    host::AnimatorPlan plan("King's herald");
    plan.State("Stands");
    plan.State(
        "Runs",
        host::KeepClip(
            host::Clip("The king's herald runs").Switch("Briar", 0, kRunTime).Enable<RunsOff>("Briar", 0)));
    herald.Add<host::Animator>().Plan = host::KeepPlan(std::move(plan));
    return herald;
}

KingOnThrone& SeatKing(Object& hall, Object& calls) {
    constexpr Vec2 kSeat{-0.25f, 0.45f}, kHeraldPlace{-1.9f, 0};
    auto& court = hall.Add<KingOnThrone>();
    const Vec2 floor = hall.Position().XY();
    court.King = PlaceProp("boss/grill_king", floor + kSeat, kDeviceOrder, 0, &calls);
    court.Mask = PlaceProp("boss/grill_king/mask_cracked", floor + kSeat, kDeviceOrder, 0, &calls);
    IgnoreBlows(*court.King);
    court.Briar = PlaceHerald(hall, floor + kHeraldPlace);
    return court;
}

// Adds the area in which the hero can call the king. The area reaches from the door that the king blocks to
// the farthest place from which the whole king is in view.
GrillTrigger& AddCall(Object& calls, KingOnThrone& court) {
    auto& reach = calls.Add<host::BoxCollider>();
    reach.Size = {kGateDistance + kTalkDistance, 1};
    reach.Offset = {(kGateDistance - kTalkDistance) / 2, 0};
    reach.IsTrigger = true;
    court.Reach = reach;
    Child(calls, "InteracteeHint", {0, 1.2f});
    // The hero stands here during the talk, behind Briar and not below the king.
    Child(calls, "Listens", {-2.75f, 0});
    auto& trigger = calls.Add<GrillTrigger>();
    trigger._GrillInComing = TalkNamed("GrillInComing");
    trigger._GrillBossSeen = TalkNamed("GrillBossSeen");
    return trigger;
}

// Adds the effects that begin when the king comes, and end when he runs away. After that `defeated` is
// active.
redev::FxManager& AddFight(Object& hall, Object& calls, Object& king, Object& defeated) {
    // `FreeAfterGrillBoss` finds this object by its name. If the king has run away before, it switches the
    // object off at the start of the stage, so that the camera has no limits.
    Object& room = host::CreateObject("CameraPrisoner (1)");
    Object& fight = elders::AddFightRoom(room, hall.Position().XY(), &king);
    auto& music = Child(hall, "BattleBgm").Add<host::SoundSource>();
    music.Clip = "BGM fight union";
    music.PlayOnAwake = false;
    music.Loop = true;
    redev::FxManager& comes = elders::ObjectFx(hall, "He comes", fight);
    // Switches on `room`, which limits the camera. It is off if the king has run away before and now comes
    // back to get his mask.
    comes.Owner().Add<redev::FxGameObject>().TheGameObject = room;
    comes.Owner().Add<redev::FxMusic>().Source = music;
    // Switches talks off during the fight, because a second talk would send the king away.
    auto& heard = comes.Owner().Add<redev::FxGameObject>();
    heard.TheGameObject = calls;
    heard.Reverse = true;
    comes.Owner().Add<redev::FxCameraShake>().Pattern = "CameraShakeExplode";
    auto& won = comes.Owner().Add<redev::FxGameObject>();
    won.TheGameObject = defeated;
    won.Reverse = true;
    defeated.SetActive(false);
    defeated.Add<pellorin::OnEnableToAchiementGrillDefeated>();
    return comes;
}

// When the king's mask has fallen, the person who was behind it stands next to it until the last words are
// spoken.
class Unmasked : public host::Component {
public:
    host::Ref<AreRiShanBossGrill> Speaks;

    void Update(float) override {
        if (!TalkingBubbleManager::Instance()->IsCurrent(*Speaks)) {
            Owner().Get<host::Animator>()->Play("Leaves");
        }
    }
};

void AddUnmasked(AreRiShanBossGrill& scene) {
    constexpr float kTurnTime = 0.35f;
    Object& grill =
        PlaceProp("npc/grill_weeping", scene.Mask->Position().XY(), kPersonOrder, 0, scene.Mask.Get());
    grill.Add<Unmasked>().Speaks = scene;
    host::AnimatorPlan plan("Unmasked king");
    plan.State("Comes",
               host::KeepClip(host::Clip("Unmasked king comes")
                                  .Scale("", {{0, {0, 1}}, {0.2f, {0.92f, 1.14f}}, {kTurnTime, {1, 1}}})));
    plan.State("Leaves",
               host::KeepClip(host::Clip("Unmasked king leaves")
                                  .Scale("", {{0, {1, 1}}, {0.15f, {0.92f, 1.14f}}, {kTurnTime, {0, 1}}})));
    grill.Add<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

// Adds the king's last words, and his mask, which lies on the ground.
void AddEnd(Object& hall, redev::FxManager& fight, Object& defeated) {
    constexpr float kMaskAngle = 62;  // degrees
    constexpr Vec2 kMaskPlace{0.5f, 0.36f};
    auto& scene = Child(hall, "AreRiShanBossGrill").Add<AreRiShanBossGrill>();
    scene._GrillRetreated = TalkNamed("GrillBossRetreated");
    scene._GrillBlock = elders::AddGate(hall, "stage/grill_gate", {kGateDistance, 0});
    scene.Fight = fight;
    scene.Mask = Child(defeated, "Mask");
    PlaceProp("boss/grill_king/mask_cracked", hall.Position().XY() + kMaskPlace, kDeviceOrder, kMaskAngle,
              scene.Mask.Get());
    AddUnmasked(scene);
}

}  // namespace

Object& PlaceGrillKing(std::string_view, Vec2 place) {
    // The king hovers beside the hero who has called him. If the king were above the hero, fire would fall on
    // the hero.
    constexpr Vec2 kHoverPlace{2.2f, 1.6f};
    // the mark is in the cell to the right of the room's middle, so this moves the place to the middle
    place.x = std::round(place.x);
    Object& hall = host::CreateObject("GrillHall");
    hall.SetPosition(place);
    BossGrill& king = elders::BuildGrillKing(place + kHoverPlace);
    Object& throne = Child(hall, "BossGrill2");
    throne.SetLocalPosition(kHoverPlace);
    king.Owner().SetParent(&throne);
    AddDecisions(king);

    Object& calls = Child(hall, "GrillTrigger", {0, 0.5f});
    KingOnThrone& court = SeatKing(hall, calls);
    GrillTrigger& trigger = AddCall(calls, court);
    Object& defeated = Child(hall, "Defeated");
    trigger.FxManager = AddFight(hall, calls, king.Owner(), defeated);
    AddEnd(hall, *trigger.FxManager, defeated);
    return hall;
}

}  // namespace content
