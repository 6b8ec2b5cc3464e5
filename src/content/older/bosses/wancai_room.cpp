#include "older_bosses/wancai_room.h"

#include "components/fx_items.h"
#include "components/fx_manager.h"
#include "components/game/game_fx_items.h"
#include "components/script_actions.h"
#include "components/script_conditions.h"
#include "content/older/bosses/parts.h"
#include "content/older/bosses/rooms.h"
#include "content/older/bosses/wancai.h"
#include "content/paper/figure.h"
#include "content/people/people.h"
#include "content/people/runs_off.h"
#include "dialogue/last_words.h"
#include "dialogue/talk_triggers.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/scene/scene.h"
#include "host/sound/source.h"

// The room in which WanCai attacks the hero, because WanCai hasn't eaten for three days. After his defeat he
// is the hero's friend, and no longer in this room.
namespace content {

using host::Object;
using host::Vec2;
using namespace redev::quastel;

namespace {

// x relative to the middle of the room. WanCai stands at kHoundPlace. The people who announce him stand at
// kTalkerPlace, because the view has no space for them beside WanCai. The first talk begins when the hero
// reaches kNoticePlace. This is before the planks, because on the planks the text window would cover the hero
// and WanCai.
constexpr float kHoundPlace = 2.2f, kTalkerPlace = 0.6f, kNoticePlace = -3.3f;
constexpr float kEntranceDistance = 7.75f;  // from the room's middle to the entrance on the left
constexpr float kDebutTime = 1.8f;          // seconds until WanCai has landed and starts to howl
constexpr std::string_view kIntroduction = "WanCaiToFight", kLastWords = "WancaiDefeated";

std::shared_ptr<redev::Dialogues> TalkNamed(std::string_view key) {
    return std::make_shared<redev::Dialogues>(pellorin::Dialogues2::Named(key));
}

OnEnableToTalk& AddTalk(Object& parent, std::string_view name, std::string_view dialogue,
                        redev::FxManager& then) {
    Object& talks = Child(parent, name);
    talks.SetActive(false);
    auto& talk = talks.Add<OnEnableToTalk>();
    talk.Dialogues = TalkNamed(dialogue);
    talk.EndOfDialogues = {then};
    return talk;
}

// Adds the area in which WanCai notices the hero. This starts the talk.
void AddNotice(Object& boss, Object& talks) {
    constexpr Vec2 kSize{0.5f, 4};
    Object& notice = Child(boss, "Notice", {kNoticePlace, kSize.y / 2});
    auto& area = notice.Add<host::BoxCollider>();
    area.Size = kSize;
    area.IsTrigger = true;
    notice.Add<redev::RedevHVSConditionColliderEnter>().mustInclude = {"BodyMovingCollider"};
    notice.Add<redev::RedevHVSActionActivateOn>()._target = talks;
}

// Returns whether the player has already seen WanCai's introduction. Then WanCai attacks at once when the
// hero comes back.
bool IsKnown() {
    return pellorin::Dialogues2::Named(kIntroduction).IsTalked();
}

Object& AddIntroduction(Object& boss, redev::FxManager& begins) {
    if (!IsKnown()) {
        return AddTalk(boss, "ToFight", kIntroduction, begins).Owner();
    }
    Object& again = Child(boss, "ToFight again");
    again.SetActive(false);
    again.Add<redev::OnEnableToToggleFxManager>().fxManager = begins;
    return again;
}

// Simmer stands at the entrance and warns the hero of WanCai. When WanCai is a friend, or when Simmer has
// moved on in the story, she says nothing here.
void AddWarning(Object& boss, Vec2 place, redev::FxManager& friends) {
    constexpr std::string_view kWarningTalk = "Bau01BossRoomChat";
    Object& simmer = PlaceTalker("[Talker]Bau01BossRoomChat", kWarningTalk, place);
    simmer.SetParent(&boss);
    auto& leaves = friends.Owner().Add<redev::FxGameObject>();
    leaves.TheGameObject = simmer;
    leaves.Reverse = true;
}

// After his defeat WanCai lies on the ground and looks at the hero, and the others talk about him. In later
// journeys WanCai explodes first.
class HoundHasLost : public host::Component {
public:
    host::Ref<Object> Hound, Talk;

    void OnEnable() override {
        if (!Hound->IsActive()) {
            pellorin::LastWords::Begin(pellorin::Dialogues2::Named(kLastWords));
            StartRoutine([this] { return Bursts(); });
            return;
        }
        Lie();
        Talk->SetActive(true);
    }

private:
    void Lie() {
        constexpr std::string_view kLyingState = "Lie";
        if (const redev::IHero* hero = redev::IHero::Instance.Get()) {
            Hound->Get<FaceManager>()->SetFaceRight(hero->WorldPosition().x > Hound->Position().x);
        }
        if (auto& animator = *Hound->Get<host::Animator>(); !animator.IsIn(kLyingState)) {
            animator.Play(kLyingState);
        }
    }
    host::Routine Bursts() {
        constexpr float kFallTime = 2, kRestTime = 3;  // seconds
        co_await host::Seconds(kFallTime);
        for (const char* fights : {"Steps", "Bar", "Haste", "DamageReciever"}) {
            Hound->Find(fights)->SetActive(false);
        }
        Hound->SetActive(true);
        Lie();
        co_await host::Seconds(kRestTime);
        Talk->SetActive(true);
    }
};

// Adds Briar, who runs away from `place` when the returned object becomes active.
Object& AddFlight(Object& parent, Vec2 place) {
    constexpr float kRunTime = 2.2f;  // seconds until Briar is out of view
    Object& flight = Child(parent, "Briar flees");
    flight.SetPosition(place);
    Object& briar = PlaceProp("npc/briar", place, kPersonOrder, 0, &flight);
    briar.SetName("Briar");
    briar.Add<RunsOff>();
    flight.SetActive(false);
    flight.Add<host::Animator>().Plan =
        host::PlanOf(*host::KeepClip(host::Clip("Briar flees").Switch("Briar", 0, kRunTime)));
    return flight;
}

// Adds Briar, who appears when WanCai has lost. After the talk, when `friends` plays, Briar runs away.
void AddBriar(Object& lost, redev::FxManager& friends, Vec2 place) {
    constexpr int kBeforeHound = 4;  // in front of WanCai, who may have fallen at this place
    auto& gone = friends.Owner().Add<redev::FxGameObject>();
    gone.TheGameObject = PlaceProp("npc/briar", place, kBeforeHound, 0, &lost);
    gone.Reverse = true;
    friends.Owner().Add<redev::FxGameObject>().TheGameObject = AddFlight(*lost.Parent(), place);
}

Object& AddDebut(Object& boss, BossWanCai& hound, Vec2 stands) {
    Object& debut = Child(boss, "Debut");
    debut.SetActive(false);
    Object& shows = Child(debut, "CameraWatchBack (1)");
    shows.SetPosition(stands);
    auto& comes = debut.Add<WanCaiDebut>();
    comes.ToLook = shows;
    comes.WanCai = hound;
    if (IsKnown()) {
        comes.DelayToFightDuration = kDebutTime;
    }
    return debut;
}

// Adds the people who talk before the fight. They stand there until WanCai comes.
void AddBeginning(Object& boss, BossWanCai& hound, Vec2 place) {
    Object& debut = AddDebut(boss, hound, place + Vec2{kHoundPlace, 0});
    Object& waits = PlaceTalker("Waits", kIntroduction, place + Vec2{kTalkerPlace, 0});
    waits.Get<host::Collider>()->SetEnabled(false);
    waits.SetParent(&boss);
    auto& music = Child(boss, "BattleBgm").Add<host::SoundSource>();
    music.Clip = "BGM fight beast";
    music.PlayOnAwake = false;
    music.Loop = true;
    redev::FxManager& begins = elders::ObjectFx(boss, "He comes", debut);
    auto& gone = begins.Owner().Add<redev::FxGameObject>();
    gone.TheGameObject = waits;
    gone.Reverse = true;
    begins.Owner().Add<redev::FxGameObject>().TheGameObject =
        AddFlight(boss, place + Vec2{kTalkerPlace - kTalkerDistance / 2, 0});
    begins.Owner().Add<redev::FxGameObject>().TheGameObject =
        elders::AddFightRoom(boss, place, &hound.Owner());
    begins.Owner().Add<redev::FxMusic>().Source = music;
    AddNotice(boss, AddIntroduction(boss, begins));
}

void AddEnd(Object& boss, BossWanCai& hound, Vec2 place) {
    redev::FxManager& friends = elders::Group(boss, "Friends");
    AddWarning(boss, place - Vec2{kEntranceDistance, 0}, friends);
    Object& defeat = Child(boss, "DeafeatTimeline");
    defeat.SetActive(false);
    auto& lost = defeat.Add<HoundHasLost>();
    lost.Talk = AddTalk(defeat, "Talk", kLastWords, friends).Owner();
    AddBriar(*lost.Talk, friends, place + Vec2{kHoundPlace + 1.2f, 0});
    lost.Hound = hound.Owner();
    hound.Owner().Find("End")->Add<redev::FxGameObject>().TheGameObject = defeat;
}

}  // namespace

Object& PlaceWanCai(std::string_view, Vec2 place) {
    // The mark is in the cell to the right of the room's middle. This moves `place` from the cell's centre to
    // the cell's left edge, which is the middle.
    place.x = std::round(place.x);
    Object& states = host::CreateObject("States");
    Object& boss = Child(Child(states, "Default"), "BossWanCai");
    boss.SetPosition(place);
    BossWanCai& hound = elders::BuildWanCai(place + Vec2{kHoundPlace, 0});
    hound.Owner().SetParent(&boss);
    hound.Owner().SetName("Hound");  // the dialogue after the fight finds the hound by this name
    hound.Owner().SetActive(false);
    AddBeginning(boss, hound, place);
    AddEnd(boss, hound, place);

    Object& once = Child(states, "Once");
    auto& heard = once.Add<TalkedActivatorWhenStartOff>();
    heard.Dialogues = TalkNamed(kLastWords);
    heard.Target = boss;
    return states;
}

}  // namespace content
