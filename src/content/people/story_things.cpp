#include "content/people/story_things.h"

#include <algorithm>
#include <cmath>
#include <optional>
#include <stdexcept>
#include <utility>

#include "components/game/sfx.h"
#include "content/older/bosses/rooms.h"
#include "content/paper/figure.h"
#include "content/people/company.h"
#include "content/people/people.h"
#include "content/people/runs_off.h"
#include "content/people/whereabouts.h"
#include "content/stages/opening.h"
#include "content/stages/stage_parts.h"
#include "content/stages/stage_things.h"
#include "content/stages/traps.h"
#include "dialogue/story_triggers.h"
#include "framework/layers.h"
#include "framework/text.h"
#include "hero/hero_manager.h"
#include "host/animation/clip.h"
#include "host/base/smooth.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"
#include "host/sound/source.h"
#include "monsters/targets.h"
#include "progress/game_manager.h"
#include "progress/older_lists.h"
#include "progress/user_status.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "world/older_scenes.h"
#include "world/simmer.h"
#include "world/simmer_story.h"
#include "world/tutorial_start.h"

namespace content {
namespace {

using host::Clip;
using host::KeepClip;
using host::Object;
using host::Vec2;
using pellorin::Dialogues2;
using redev::quastel::BubbleTalker;
using redev::quastel::DialoguesAsset;
using redev::quastel::StoryMoment;

std::vector<DialoguesAsset> Conversations(std::string_view keys) {
    std::vector<DialoguesAsset> all;
    for (const Dialogues2* said : FindConversations(keys)) {
        all.push_back(std::make_shared<redev::Dialogues>(*said));
    }
    return all;
}

DialoguesAsset Conversation(std::string_view key) {
    return Conversations(key).front();
}

// Places the speakers of a conversation whose text appears in speech bubbles.
template <class T>
T& PlaceBubbleTalker(std::string_view conversation, Vec2 place) {
    auto& talker = PlaceTalker(conversation, conversation, place).Add<T>();
    talker._dialogue = Conversation(conversation);
    return talker;
}

// --- Moments: scenes of the story that begin where the hero walks ---

// In units: size of the area that starts a scene of the story when the hero enters it. The area is so wide
// that he can't run through it between two checks. `RaiseGate` can make it higher, so that he can't jump over
// it.
constexpr Vec2 kTriggerSize{2.4f, 2.2f};
// Distances in units. The people stand so close together that everybody is in view.
constexpr float kDistanceAhead = 1.8f, kMaxSpacing = 0.75f, kMaxGroupWidth = 1.7f;
constexpr float kDistanceBehind = 2.9f;  // for people on the left; greater, because the hero is there, too
// kAppearTime: seconds in which a person appears; kAppearInterval: seconds from one person to the next
constexpr float kAppearTime = 0.35f, kAppearInterval = 0.2f;
// kRunTime: seconds until the person has reached a door; kShortWalk: distance in units
constexpr float kRunTime = 0.9f, kShortWalk = 0.7f;
constexpr float kOffScreenTime = 3;  // seconds until a person who runs away is out of view
constexpr float kWalkSpeed = 2.5f;   // units per second

Object& PlaceCatch(std::string_view name, Vec2 place) {
    Object& trigger = host::CreateObject(name);
    trigger.SetPosition(place + kHeroCenter);
    auto& area = trigger.Add<host::BoxCollider>();
    area.Size = kTriggerSize;
    area.Offset = Vec2{0, kTriggerSize.y / 2} - kHeroCenter;
    area.IsTrigger = true;
    return trigger;
}

// Returns keyframes for the scale of a person who appears. Most people turn until players see their front,
// like a sheet of paper. Briar is a plant, so he grows out of the ground.
std::vector<host::Key<Vec2>> AppearKeys(std::string_view picture, float at) {
    const Vec2 hidden = picture == "npc/briar" ? Vec2{0.7f, 0} : Vec2{0, 1};
    return {{0, hidden}, {at, hidden}, {at + kAppearTime * 0.6f, {0.92f, 1.14f}}, {at + kAppearTime, {1, 1}}};
}
std::vector<host::Key<Vec2>> Leaves(std::string_view picture, float at) {
    const Vec2 hidden = picture == "npc/briar" ? Vec2{0.7f, 0} : Vec2{0, 1};
    return {{0, {1, 1}}, {at, {1, 1}}, {at + kAppearTime * 0.4f, {0.92f, 1.14f}}, {at + kAppearTime, hidden}};
}

// Adds a screen on which the king speaks from his palace. It is between the hero and the other people.
void AddScreen(Object& people, Vec2 place) {
    constexpr Vec2 kScreenOffset{-1.2f, 0.7f};
    Object& screen = host::CreateObject("Screen", &people);
    screen.SetPosition(place + kScreenOffset);
    PlaceProp("prop/king_screen_sent", place + kScreenOffset, kPersonOrder - 1, 0, &screen);
    screen.SetActive(false);
}

// This person says nothing, but the others speak about him. So he stands between them and the hero.
constexpr struct {
    const char *Moment, *Picture;
} kSilent{"AreShanGrillDefeatedTrigger", "npc/grill_weeping"};

std::vector<std::string> Cast(const StoryMoment& moment) {
    if (moment.HasFlag(StoryMoment::AtHand)) {
        return {};
    }
    const std::string talk(moment.Dialogues);
    return FiguresOf(moment.Dialogues2.empty() ? talk : talk + ',' + std::string(moment.Dialogues2));
}

// Places all speakers of the scene. They are hidden until it begins.
host::Animator& PlacePeople(const StoryMoment& moment, Object& trigger, Vec2 place,
                            std::optional<float> leavesTo, bool allRun) {
    Object& people = host::CreateObject("People", &trigger);
    people.SetPosition(place);
    people.Add<redev::quastel::TalkingTrigger_AnimationEvent>()._TutorialTrigger =
        *trigger.Get<redev::quastel::StoryTrigger>();
    const std::string name(moment.Name);
    Clip comes(name + " begins"), goes(name + " ends"), next(name + " goes on");
    float at = 0;
    int count = 0;
    std::vector<std::string> cast = Cast(moment);
    const float apart = std::min(kMaxSpacing, kMaxGroupWidth / static_cast<float>(cast.size() - 1));
    if (name == kSilent.Moment) {
        cast.insert(cast.begin(), kSilent.Picture);
        --count;
    }
    for (std::string_view picture : cast) {
        const std::string who = "Person" + std::to_string(count);
        const Vec2 stands{apart * static_cast<float>(count++), 0};
        Object& person = PlaceProp(picture, place + stands, kPersonOrder, 0, &people);
        person.SetName(who);
        person.SetActive(false);
        comes.Switch(who, at).Scale(who, AppearKeys(picture, at));
        const float way = leavesTo ? *leavesTo - place.x - stands.x : kShortWalk;
        if (picture == "npc/briar") {  // Briar always runs away
            auto& runs = person.Add<RunsOff>();
            runs.Speed = std::copysign(runs.Speed, way);
            runs.SetEnabled(false);
            goes.Switch(who, 0, kOffScreenTime).Enable<RunsOff>(who, 0);
        } else {
            const float gone = at + (allRun ? kRunTime : std::abs(way) / kWalkSpeed);
            goes.Switch(who, 0, gone + kAppearTime).Scale(who, Leaves(picture, gone));
            goes.Move(who, {{0, stands}, {at, stands}, {gone, stands + Vec2{way, 0}}});
        }
        next.Switch(who, 0);
        at += kAppearInterval;
    }
    if (moment.HasFlag(StoryMoment::OnAScreen)) {
        AddScreen(people, place);
        auto& video = trigger.Get<redev::quastel::StoryTrigger>()->Video;
        video.Debut = AddSwitchedSound(trigger, "Debut", "event:/Chapter1DiaSfx/BossGrillVideoNerd");
        video.Leave = AddSwitchedSound(trigger, "Leave", "event:/GrillVideo/MonitorCracks");
        video.Preparing = AddSwitchedSound(trigger, "Preparing", "event:/GrillVideo/MonitorOn");
        comes.Switch("Preparing", 0).Switch("Debut", at);
        goes.Switch("Leave", 0);
        comes.Switch("Screen", at)
            .Scale("Screen", {{0, {1, 0}}, {at, {1, 0.03f}}, {at + kAppearTime, {1, 1}}});
        goes.Switch("Screen", 0, at)
            .Scale("Screen", {{0, {1, 1}}, {at * 0.7f, {1, 0.03f}}, {at, {0, 0.03f}}});
    }
    comes.Call("Talk", at + kAppearTime);
    next.Call("Talk", kAppearTime);
    host::AnimatorPlan plan(name);
    plan.State("Waits");
    plan.State("StartAni", KeepClip(std::move(comes)));
    plan.State("EndAni", KeepClip(std::move(goes)));
    plan.State("NextTalkAni", KeepClip(std::move(next)));
    auto& animator = people.Add<host::Animator>();
    animator.Plan = host::KeepPlan(std::move(plan));
    return animator;
}

// --- Simmer's story ---

struct StoryStep {
    std::string_view Name, Conversation;
    BubbleTalker& (*Place)(std::string_view conversation, Vec2 place);
    bool IsFarAway = true;  // true: Simmer isn't there, and speaks through a can telephone
};

// Returns the collider of the object `kAltar` or `kUsual`, at which Simmer stands. The talks below need these
// objects, which exist already, because they are earlier in the stage's list.
host::Ref<host::Collider> PlaceOf(std::string_view simmer) {
    const Object* spot = FindOrMakePart(host::ActiveScene(), simmer);
    return spot ? spot->Get<host::Collider>() : nullptr;
}
constexpr std::string_view kAltar = "Simmer AltarIntro", kUsual = "Simmer NanRenMtChat";

template <class T>
BubbleTalker& PlaceStep(std::string_view conversation, Vec2 place) {
    return PlaceBubbleTalker<T>(conversation, place);
}

// The area for this talk is wider than for other talks, because the hero jumps to and fro on Simmer's plank.
// Otherwise each jump would interrupt the talk.
BubbleTalker& PlaceSummitHint(std::string_view conversation, Vec2 place) {
    constexpr float kPlankWidth = 1.6f;  // units
    auto& talk = PlaceBubbleTalker<redev::quastel::SimmerMt>(conversation, place);
    talk.Owner().Get<host::BoxCollider>()->Size.x += kPlankWidth;
    return talk;
}

std::shared_ptr<redev::quastel::Recipe> RecipeOf(std::string_view dish) {
    const auto recipes = redev::quastel::AllRecipes();
    const auto found = std::ranges::find(recipes, dish, [](const auto& recipe) { return recipe->Key(); });
    return found == recipes.end() ? nullptr : *found;
}
constexpr std::string_view kSteak = "SwordFallingSlashRecipe";

BubbleTalker& PlacePotTalk(std::string_view conversation, Vec2 place) {
    auto& talk = PlaceBubbleTalker<redev::quastel::SimmerPot>(conversation, place);
    talk._steak = RecipeOf(kSteak);
    talk._normalSimmer = PlaceOf(kUsual);
    return talk;
}

BubbleTalker& PlaceHint(std::string_view conversation, Vec2 place) {
    auto& talk = PlaceBubbleTalker<redev::quastel::SimmerNangRenHint>(conversation, place);
    talk._simmerAtar = PlaceOf(kAltar);
    return talk;
}

// Until the hero has reached the bulls' field, Simmer talks about the flowers.
BubbleTalker& PlaceFlowerTalk(std::string_view conversation, Vec2 place) {
    auto& talk = PlaceBubbleTalker<redev::quastel::SimmerHanShauBanBuDien>(conversation, place);
    talk._firstTalk = Conversation("NanRenMtAboutTheseFlower");
    talk._HanShiauBanBuDien = RecipeOf("AnalgesicsRecipe");
    return talk;
}

// If the hero brings beef to Simmer, she gives him a ladder of three planks, which stays there. He can't move
// while the ladder appears.
BubbleTalker& PlaceSteakTalk(std::string_view conversation, Vec2 place) {
    using redev::quastel::SimmerSteak;
    constexpr Vec2 kFootPlace{-2.1f, 0}, kPlankSize{1, 0.12f};
    constexpr float kStep = 0.85f, kRiseTime = 0.5f, kEndTime = 2;
    constexpr int kOrder = 2;  // how many lines at the end of the talk say what Simmer wants
    auto& talk = PlaceBubbleTalker<SimmerSteak>(conversation, place);
    talk._steak = &pellorin::IngredientDatas::GorgonMeat;
    talk._steakRecipe = RecipeOf(kSteak);
    talk._GoForSteak = Conversation("NanRen1");
    auto& lines = talk._GoForSteak->Lines;
    // removes the earlier lines, because the hero has already heard them on his way
    lines.erase(lines.begin(), lines.end() - kOrder);
    talk._simmerAltar = PlaceOf(kAltar);
    Object& ladder = host::CreateObject("Ladder", &talk.Owner());
    ladder.SetPosition(place + kFootPlace);
    Clip up("The ladder is up"), rises("The ladder rises");
    for (int i = 1; i <= 3; ++i) {
        const std::string name = "Ladder/Plank" + std::to_string(i);
        const Vec2 stays{0, kStep * static_cast<float>(i)};
        Object& plank = PlaceProp("stage/plate", place + kFootPlace, kPersonOrder, 0, &ladder);
        plank.SetName(name.substr(name.find('/') + 1));
        plank.Add<host::BoxCollider>().Size = kPlankSize;
        plank.Add<host::OneWayPlatform>();
        plank.SetActive(false);
        up.Switch(name, 0).Move(name, {{0, stays}});
        rises.Switch(name, 0).Move(name, {{0, {}}, {kRiseTime * static_cast<float>(i), stays}});
    }
    for (auto [effect, picture] : {std::pair{&talk._smoke, "fx/blast_smoke"}, {&talk._fxLadder, "fx/dust"}}) {
        Object& shown = PlaceProp(picture, place + kFootPlace, kPersonOrder + 1, 0, &ladder);
        *effect = shown.Add<redev::Fx>();
        shown.SetActive(false);
    }
    host::CreateObject("Holds", &ladder).Add<redev::quastel::PlayerLoseControlOnEnabl>();
    host::CreateObject("Frees", &ladder).Add<redev::quastel::PlayerRegainControllOnEnable>();
    ladder.Find("Holds")->SetActive(false);
    ladder.Find("Frees")->SetActive(false);
    rises.Switch("Ladder/Holds", 0).Switch("Ladder/Frees", kEndTime).Call("StopShaking", kEndTime);

    host::AnimatorPlan plan("Simmer's ladder");
    plan.State("Waits");
    plan.State(SimmerSteak::ShowLoop, KeepClip(up));
    plan.Layer("Shaking");
    plan.State("Still");
    plan.State(SimmerSteak::Shake, KeepClip(std::move(rises)));
    plan.State(SimmerSteak::NoShake, KeepClip(std::move(up)));
    talk._animator = talk.Owner().Add<host::Animator>();
    talk._animator->Plan = host::KeepPlan(std::move(plan));
    return talk;
}

constexpr StoryStep kSteps[] = {
    {"SimmerSteak", "NanRenSteak", PlaceSteakTalk, false},
    {"SimmerNangRenHint", "DontStarve", PlaceHint},
    {"SimmerPot", "NanRen1", PlacePotTalk},
    {"SimmerMt", "NanRenMt", PlaceSummitHint, false},
    {"SimmerHanShauBanBuDien", "NanRenHanShauBanBuDien", PlaceFlowerTalk},
    {"SimmerMountainTop", "NanRenGrill", PlaceStep<redev::quastel::SimmerMountainTop>},
};

// --- One function for each kind of mark ---

// A sign whose text opens by itself when the hero comes near.
Object& PlaceSpeakingSign(std::string_view conversation, Vec2 place) {
    Object& sign = PlaceBubbleTalker<redev::quastel::TriggerTalk>(conversation, place).Owner();
    sign.Add<redev::quastel::Sign>();
    return sign;
}

// A thing such as a photograph or a recorder. The prompt says "examine", not "read".
class TellingThing : public redev::quastel::VrunaSign {
public:
    std::string_view Verb() const override { return "調查"; }
};

// Places a text that only opens when the player presses a key. For a sign the prompt says "read", for any
// other thing it says "examine".
Object& PlacePage(std::string_view conversation, Vec2 place) {
    return FiguresOf(conversation).front() == kSign
               ? PlaceBubbleTalker<redev::quastel::VrunaSign>(conversation, place).Owner()
               : PlaceBubbleTalker<TellingThing>(conversation, place).Owner();
}

// A board with a text. After reading it, the hero knows a new recipe.
Object& PlaceMission(std::string_view conversation, Vec2 place) {
    auto& mission = PlaceBubbleTalker<redev::quastel::VrunaMissionTrigger>(conversation, place);
    mission._Recipe = RecipeOf("DoubleJump");
    return mission.Owner();
}

// Simmer meets the hero in the laboratory.
Object& PlaceLabScene(std::string_view conversation, Vec2 place) {
    constexpr float kTalkStart = 0.8f;
    Object& trigger = PlaceCatch(conversation, place);
    PlaceProp("npc/simmer", place + Vec2{kDistanceAhead, 0}, kPersonOrder, 0, &trigger).SetActive(false);
    host::CreateObject("[Talk]", &trigger).SetActive(false);
    auto film = [&](std::string_view name, Clip clip) -> host::Director& {
        auto& director = host::CreateObject(name, &trigger).Add<host::Director>();
        director.PlaysAtOnce = false;
        director.Stage = trigger;
        director.Motion = KeepClip(std::move(clip));
        return director;
    };
    auto& story = trigger.Add<redev::quastel::SimmerLabShowingTrigger_pelkoSound>();
    story.Dialogues = Conversation(conversation);
    story.StartTimeline = film("Start", Clip("Simmer comes to the laboratory")
                                            .Switch("simmer", 0)
                                            .Scale("simmer", AppearKeys("npc/simmer", 0))
                                            .Switch("[Talk]", kTalkStart));
    story.EndTimeline = film("End", Clip("Simmer leaves the laboratory")
                                        .Switch("simmer", 0, kAppearTime)
                                        .Scale("simmer", Leaves("npc/simmer", 0)));
    return trigger;
}

// Makes the people of a group leave after the hero has heard their conversation.
class LeaveAfterSpeaking : public host::Component {
public:
    const Dialogues2* Conversation = nullptr;
    bool EachTime = false;  // true: the people are there again each time that the hero comes to the stage

    void Start() override { Owner().SetActive(EachTime || !Conversation->IsTalked()); }
    void Update(float dt) override {
        if (_walks) {
            constexpr float kMaxWalkingTime = 8;  // seconds; somebody may have stopped at high ground
            if (std::ranges::none_of(Owner().Children(), [](const Object* one) {
                    return one->Get<host::Sprite>()->IsVisible();
                })) {
                host::Destroy(&Owner());
            } else if ((_walkingTime += dt) > kMaxWalkingTime) {
                FoldAway();
            }
            return;
        }
        const bool talks = redev::QSManager::Instance->Talking();
        if (std::exchange(_talks, talks) && !talks && Conversation->IsTalked()) {
            Leave();
        }
    }

private:
    // After they have spoken, the people walk away from the hero until they are out of view. If there is a
    // wall near them, they turn like a sheet of paper and disappear.
    void Leave() {
        constexpr float kKneeHeight = 0.4f, kMaxWallDistance = 8;  // units
        const Vec2 place = Owner().Position().XY();
        const auto* hero = redev::quastel::HeroManager::Instance.Get();
        const float side = hero && hero->WorldPosition().x > place.x ? -1.0f : 1.0f;
        if (host::CastRay(place + Vec2{0, kKneeHeight}, {side, 0}, kMaxWallDistance, redev::GroundFilter)) {
            FoldAway();
            return;
        }
        // otherwise the Company would bring the people back to their places
        Owner().Get<Company>()->SetEnabled(false);
        for (Object* one : Owner().Children()) {
            one->Add<RunsOff>().Speed = kWalkSpeed * side;
        }
        _walks = true;
    }

    void FoldAway() {
        Owner().Get<host::Animator>()->Play("Leaves");
        SetEnabled(false);
    }

    bool _talks = false, _walks = false;
    float _walkingTime = 0;  // in seconds
};

// Places all speakers of a conversation that is started by the stage's script.
template <bool EachTime>
Object& PlaceCompany(std::string_view conversation, Vec2 place) {
    const std::vector<std::string> pictures = FiguresOf(conversation);
    Object& company = host::CreateObject("Company " + std::string(conversation));
    company.SetPosition(place);
    Clip goes("They leave after " + std::string(conversation));
    Vec2 stands{-kTalkerDistance * static_cast<float>(pictures.size() - 1) / 2, 0};
    float at = 0;
    for (const std::string& picture : pictures) {
        const std::string& who = PlaceProp(picture, place + stands, kPersonOrder, 0, &company).Name();
        goes.Switch(who, 0, at + kAppearTime).Scale(who, Leaves(picture, at));
        stands.x += kTalkerDistance;
        at += kAppearInterval;
    }
    host::AnimatorPlan plan(company.Name());
    plan.State("Waits");
    plan.State("Leaves", KeepClip(std::move(goes)));
    company.Add<host::Animator>().Plan = host::KeepPlan(std::move(plan));
    auto& waits = company.Add<LeaveAfterSpeaking>();
    waits.Conversation = &Dialogues2::Named(conversation);
    waits.EachTime = EachTime;
    company.Add<Company>();
    return company;
}

// Places a person who speaks in a speech bubble each time that the hero comes near.
Object& PlaceMutterer(std::string_view conversation, Vec2 place) {
    return PlaceBubbleTalker<redev::quastel::SimmerTalk>(conversation, place).Owner();
}

// Places a person who has several conversations in the talking window, one after the other.
template <class T = redev::quastel::TalkingTrigger>
Object& PlaceChatterer(std::string_view conversations, Vec2 place) {
    const std::string_view first = conversations.substr(0, conversations.find(','));
    const Gathering people = PeopleNowAt(conversations, host::ActiveScene().Name());
    Object& talker = PlaceTalker(first, people, place);
    if (!people.Said.empty()) {
        talker.Add<T>()._ToTalks = Conversations(people.Said);
    }
    return talker;
}

// Places a sandbag with text on it. The hero can read the text, and strike the sandbag.
Object& PlaceTalkingSandbag(std::string_view conversations, Vec2 place) {
    PlaceSandbag("Practice", place);
    Object& written = PlaceChatterer<redev::quastel::Writings>(conversations, place);
    written.Child(0)->Get<host::Sprite>()->SetEnabled(false);
    return written;
}

// Lets the hero play a recording again that the stage's script has already played to him. He can do so while
// the people who speak about the recording are there. This object shows no sprite, because the stage already
// has a recorder here.
Object& PlaceRecording(std::string_view conversation, Vec2 place) {
    const Gathering recording{std::string(conversation), {"prop/laboratory_recorder"}};
    Object& recorder = PlaceTalker("Recording " + recording.Said, recording, place);
    recorder.Child(0)->Get<host::Sprite>()->SetEnabled(false);
    FollowStory(recorder, {recording.Said, FiguresOf(conversation)});
    recorder.Add<redev::quastel::TalkingTrigger>()._ToTalks = Conversations(conversation);
    return recorder;
}

// Places the vine golem after his defeat. He sleeps while he stands.
Object& PlaceGolem(std::string_view conversations, Vec2 place) {
    Object& golem = PlaceChatterer(conversations, place);
    auto& figure = *golem.Child(0)->Get<host::Sprite>();
    figure.Show("boss/vine_golem");
    figure.Order = kPersonOrder - 3;
    return golem;
}

// A tree trunk that can talk. It gives the hero wood when he listens to it for the first time. Each time
// after that, it gives him a twig, which he needs at the anvil.
class TalkingLog : public redev::quastel::TalkingTrigger_MorningWood {
public:
    void Start() override {
        TalkingTrigger_MorningWood::Start();
        auto* first = Dialogues2::FindByKey(_ToTalks.front()->Key);
        const bool isKnown = first && pellorin::UserStatus::Current().Talked.Contains(first);
        Gives(isKnown ? pellorin::IngredientDatas::StickBetter : pellorin::IngredientDatas::Wood);
    }
    void EndOfDialogue() override {
        TalkingTrigger_MorningWood::EndOfDialogue();
        Gives(pellorin::IngredientDatas::StickBetter);
    }

private:
    void Gives(pellorin::Ingredient3& item) { _toDrop = {item.GetBackwardCapacity_ItemData()}; }
};

// Places a tree trunk that talks. It stands upright until the hero has listened to it, and then falls over.
// The hero can always walk past it.
Object& PlaceLog(std::string_view conversations, Vec2 place) {
    constexpr float kSize = 1.9f, kFallTime = 0.5f, kUprightAngle = 78;
    constexpr Vec2 kMiddle{0.42f, 0.24f};  // from the talk's place to the trunk; the hero stands beside it
    const std::string_view first = conversations.substr(0, conversations.find(','));
    Object& log = PlaceTalker(first, conversations, place);
    Object& wood = *log.Child(0);
    wood.SetName("Wood");
    wood.SetPosition(place + kMiddle);
    wood.SetLocalScale({kSize, kSize, 1});
    wood.SetLocalAngles({0, 0, kUprightAngle});
    auto& talk = log.Add<TalkingLog>();
    talk._ToTalks = Conversations(conversations);
    talk.WoodBreak = log.Add<host::SoundSource>();
    talk.WoodBreak->Output = pellorin::Sfx::Output();
    host::AnimatorPlan plan("Log");
    plan.Bool("Dead");
    plan.State("Stands").Go("Lies", {host::When::Is("Dead")});
    plan.State("Lies",
               KeepClip(Clip("The log softens")
                            .Turn("Wood", {{0, kUprightAngle}, {kFallTime, -6}, {kFallTime * 1.2f, 0}})));
    talk._animator = log.Add<host::Animator>();
    talk._animator->Plan = host::KeepPlan(std::move(plan));
    return log;
}

// Adds a place for Simmer, with the conversations that she has there.
Object& PlaceSimmer(std::string_view conversations, Vec2 place) {
    static const auto bags = [] {
        auto data = std::make_shared<redev::quastel::SimmerData>();
        data->FirstBag = Conversation("FirstBag");
        data->FindBag = Conversation("FindBag");
        return data;
    }();
    constexpr Vec2 kReach{0.9f, 0.7f};
    Object& spot =
        host::CreateObject("Simmer " + std::string(conversations.substr(0, conversations.find(','))));
    spot.SetPosition(place + kHeroCenter);
    // The host only calls Simmer::OnBecameVisible if there is a sprite.
    auto& shine = spot.Add<host::Sprite>();
    shine.Show("fx/glow_pale");
    shine.Tint.a = 0.5f;
    shine.Order = kPersonOrder - 1;
    auto& reach = spot.Add<host::BoxCollider>();
    reach.Size = kReach;
    reach.IsTrigger = true;
    Object& figure = PlaceProp("npc/simmer", place, kPersonOrder, 0, &spot);
    auto& simmer = spot.Add<redev::quastel::Simmer>();
    simmer._face = figure.Get<host::Sprite>();
    // This effect is empty, because the component OneOfEach shows and hides Simmer.
    simmer._simmer = host::CreateObject("Is here", &spot).Add<redev::Fx>();
    simmer._simmerData = bags;
    simmer._ToTalks = Conversations(CurrentConversations(conversations));
    FollowStory(spot, {std::string(conversations), {"npc/simmer"}});
    spot.Add<Company>().Said = FindConversations(CurrentConversations(conversations));
    return spot;
}

// Places Simmer with one of her first six talks. `number` is the index of the talk, and begins with 0.
Object& PlaceFirstTalk(std::string_view number, Vec2 place) {
    const int index = redev::IntOrDefault(number, -1);
    using redev::quastel::NodeAbsent;
    const std::string conversation = "FirstIntro" + std::to_string(index + 1);
    Object& simmer = PlaceBubbleTalker<redev::quastel::TriggerTalk>(conversation, place).Owner();
    if (index == NodeAbsent::SimmerTalkIndex) {
        auto& talk = simmer.Add<NodeAbsent>();
        talk._simmer = simmer.Child(0)->Add<redev::Fx>();
        talk._colliders = {simmer.Get<host::Collider>()};
    } else {
        simmer.Add<redev::quastel::Node>().SimmerTalkIndex = index;
    }
    LeaveAfter(simmer, "GrillBossDefeated");  // because these talks explain the game to new players
    return simmer;
}

// Places one step of Simmer's story on the mountain. `name` is the name of the step's class.
Object& PlaceStoryStep(std::string_view name, Vec2 place) {
    const auto* step = std::ranges::find(kSteps, name, &StoryStep::Name);
    if (step == std::end(kSteps)) {
        throw std::out_of_range("Simmer's story has no such step");
    }
    Object& talker = step->Place(step->Conversation, place).Owner();
    if (step->IsFarAway) {
        Object& can = *talker.Find("simmer");
        can.SetName("can");  // with Simmer's name the can would be hidden when she is at another place
        can.Get<host::Sprite>()->Show("prop/can_telephone");
    }
    return talker;
}

// Places the `StoryMoment` with this name. When the hero walks into its area he is stopped, and people
// appear. The text after the name can contain:
// - "<": the people appear behind him, on the left; usually they appear on his right
// - ">": afterwards they run away to the right; usually they walk
// - a number after a blank: they go to a door or back home, so many units from the mark
//
// Briar always runs out of view.
Object& PlaceMoment(std::string_view mark, Vec2 place) {
    const auto words = redev::Split(mark, ' ');
    std::string_view name = words.front();
    const auto leavesTo =
        words.size() > 1 ? std::optional(place.x + redev::FloatOrDefault(words[1], 0)) : std::nullopt;
    const bool isOnLeft = name.ends_with('<'), allRun = name.ends_with('>');
    name = name.substr(0, name.size() - (isOnLeft || allRun ? 1 : 0));
    const StoryMoment* moment = StoryMoment::Find(name);
    if (!moment) {
        throw std::out_of_range("the story has no such moment");
    }
    Object& trigger = PlaceCatch(name, place);
    auto& story = trigger.Add<redev::quastel::StoryTrigger>();
    story.Moment = moment;
    if (!moment->HasFlag(StoryMoment::Spoken)) {
        story._Animator =
            PlacePeople(*moment, trigger, place + Vec2{isOnLeft ? -kDistanceBehind : kDistanceAhead, 0},
                        leavesTo, allRun);
        LeaveWhileOneIsMissing(trigger, Cast(*moment));
    }
    return trigger;
}

// Places a thin wall. While Briar says that he is like this wall, it falls over. When the hero comes back to
// the stage, the wall is gone.
Object& PlaceThinWall(std::string_view, Vec2 place) {
    constexpr float kFallTime = 0.45f;
    Object& wall = host::CreateObject("Thin wall");
    wall.SetPosition(place);
    PlaceProp("prop/thin_wall", place, kPersonOrder - 1, 0, &wall);
    AddSwitchedSound(wall, "Thud", "event:/Extras/Lands");
    host::AnimatorPlan plan("Thin wall");
    plan.State("Stands");
    plan.State("Falls",
               KeepClip(Clip("The thin wall falls")
                            .Turn("thin_wall",
                                  {{0, 0}, {kFallTime, 90}, {kFallTime * 1.3f, 84}, {kFallTime * 1.6f, 90}})
                            .Switch("Thud", kFallTime)));
    wall.Add<host::Animator>().Plan = host::KeepPlan(std::move(plan));
    auto& stands = host::CreateObject("The wall stands").Add<redev::quastel::TalkedActivatorWhenStartOff>();
    stands.Dialogues = Conversation("VineBlock 1");
    stands.Target = wall;
    return wall;
}

// Rolls the object over the ground until it is at the hero's feet.
class RollsToHero : public host::Component {
public:
    void OnEnable() override { _place = Owner().Position().XY(); }
    void LateUpdate(float dt) override {
        constexpr float kRollSpeed = 2.5f, kFallSpeed = 3;  // units per second
        constexpr float kRadius = 0.06f, kStopDistance = 0.3f, kStep = 0.2f;
        const auto* hero = redev::quastel::HeroManager::Instance.Get();
        if (!hero) {
            return;
        }
        const float feet = hero->WorldPosition().x;
        const float goal = feet + std::copysign(kStopDistance, _place.x - feet);
        const float x = host::MoveTowards(_place.x, goal, kRollSpeed * dt);
        _turn -= (x - _place.x) / kRadius * host::kRadToDeg;
        if (const auto ground = pellorin::GroundBelow({x, _place.y + kStep})) {
            _place.y = std::max(ground->y + kRadius, _place.y - kFallSpeed * dt);
        }
        _place.x = x;
        Owner().SetPosition(_place);
        Owner().SetLocalAngles({0, 0, _turn});
    }

private:
    Vec2 _place;
    float _turn = 0;
};

// Places the king's statue. Its nose falls off while the hero admires it, and never comes back.
Object& PlaceStatue(std::string_view, Vec2 place) {
    constexpr Vec2 kFacePlace{0, 0.47f}, kFootPlace{-0.42f, 0.06f};
    constexpr float kDropTime = 0.35f;
    constexpr const char* kNose = "king_nose";
    constexpr int kBeforeAnimals = 5;
    Object& statue = host::CreateObject("King's statue");
    statue.SetPosition(place);
    PlaceProp("prop/king_statue_bare", place, kDeviceOrder - 1, 0, &statue);
    Object& nose = PlaceProp("prop/king_nose", place + kFacePlace, kDeviceOrder, 0, &statue);
    nose.Add<RollsToHero>().SetEnabled(false);
    host::AnimatorPlan plan("King's statue");
    plan.State("Waits");
    plan.State("Nose falls", KeepClip(Clip("The nose falls")
                                          .Move(kNose, {{0, kFacePlace}, {kDropTime, kFootPlace}})
                                          .Turn(kNose, {{0, 0}, {kDropTime, 140}})
                                          .Drive(kNose, &host::Sprite::Order, {{0, kBeforeAnimals}})));
    plan.State("Nose rolls", KeepClip(Clip("The nose rolls")
                                          .Enable<RollsToHero>(kNose, 0)
                                          .Drive(kNose, &host::Sprite::Order, {{0, kBeforeAnimals}})));
    plan.State("Nose is taken", KeepClip(Clip("The nose is taken").Switch(kNose, 0, 0)));
    statue.Add<host::Animator>().Plan = host::KeepPlan(std::move(plan));
    auto& gone = host::CreateObject("The nose is gone").Add<redev::quastel::TalkedActivatorWhenStartOff>();
    gone.Dialogues = Conversation("Bau01StatueChat");
    gone.Target = nose;
    return statue;
}

// Places a list of names. The hero's body was made from parts of these people. He writes the last name
// himself.
Object& PlaceListOfNames(std::string_view, Vec2 place) {
    constexpr Vec2 kLastLine{0.105f, 0.24f};
    constexpr const char* kOwn = "capital_list_name";
    Object& list = host::CreateObject("List of names");
    list.SetPosition(place);
    PlaceProp("prop/capital_list", place, kDeviceOrder - 1, 0, &list);
    Object& own = PlaceProp("prop/capital_list_name", place + kLastLine, kDeviceOrder, 0, &list);
    own.SetActive(false);
    host::AnimatorPlan plan("List of names");
    plan.State("Waits");
    plan.State("Signed", KeepClip(Clip("He signs the list").Switch(kOwn, 0)));
    list.Add<host::Animator>().Plan = host::KeepPlan(std::move(plan));
    auto& isSigned =
        host::CreateObject("The list is signed").Add<redev::quastel::TalkedActivatorWhenStartOn>();
    isSigned.Dialogues = Conversation("Chpt02EndChat01");
    isSigned.Target = own;
    return list;
}

// Adds the light of a fire that is out of view. `size` is the scale of the light's image.
Object& PlaceFirelight(Vec2 place, Vec2 size, Object* parent = nullptr) {
    constexpr int kOrder = kBehindGround - 4;  // behind everything else in the stage
    Object& light = PlaceProp("prop/fire_glow", place, kOrder, 0, parent);
    light.SetLocalScale({size.x, size.y, 1});
    return light;
}

// Fills a lift shaft with the red light of a fire below it.
Object& PlaceFireBelow(std::string_view, Vec2 place) {
    constexpr Vec2 kShaft{9, 8};
    constexpr float kLightAlpha = 0.6f;
    Object& light = PlaceFirelight(place, kShaft);
    light.Get<host::Sprite>()->Tint.a = kLightAlpha;
    return light;
}

// Places the star gate. It shines while somebody behind it speaks. It goes dark when everybody looks at the
// fire on the horizon. From then on the fire burns each time that the hero comes here.
Object& PlaceStarGate(std::string_view, Vec2 place) {
    constexpr int kOrder = kBehindGround - 2;
    constexpr Vec2 kFirePlace{-3, 0.4f}, kFullSize{3.4f, 1.5f}, kLowSize{3.4f, 0.2f};
    constexpr float kRiseTime = 2.5f, kHumTime = 1.4f;  // seconds
    constexpr host::Color kFaint{1, 1, 1, 0.45f}, kBright;
    constexpr const char *kLight = "surface_star_gate_lit", *kGlow = "fire_glow";
    Object& gate = host::CreateObject("Star gate");
    gate.SetPosition(place);
    PlaceProp("prop/surface_star_gate", place, kOrder, 0, &gate);
    PlaceProp("prop/surface_star_gate_lit", place, kOrder + 1, 0, &gate).SetActive(false);
    Object& fire = PlaceFirelight(place + kFirePlace, kFullSize, &gate);
    fire.SetActive(false);
    host::AnimatorPlan plan("Star gate");
    plan.State("Waits");
    plan.State("Speaks", KeepClip(Clip("The star gate speaks")
                                      .Lasts(kHumTime)
                                      .Loops()
                                      .Switch(kLight, 0)
                                      .Drive(kLight, &host::Sprite::Tint,
                                             {{0, kFaint}, {kHumTime / 2, kBright}, {kHumTime, kFaint}})));
    plan.State("Fire", KeepClip(Clip("The forest burns behind the star gate")
                                    .Switch(kLight, 0, 0)
                                    .Switch(kGlow, 0)
                                    .Scale(kGlow, {{0, kLowSize}, {kRiseTime, kFullSize}})));
    gate.Add<host::Animator>().Plan = host::KeepPlan(std::move(plan));
    auto& burns = host::CreateObject("The forest burns").Add<redev::quastel::TalkedActivatorWhenStartOn>();
    burns.Dialogues = Conversation("SurfaceSimmerStarGate_2");
    burns.Target = fire;
    return gate;
}

// Gives the stage the name in the row of `kStages` (older_scenes.cpp) whose key is `type`.
Object& PlaceStageName(std::string_view type, Vec2) {
    Object& manager = host::CreateObject("SceneManager");
    manager.Add<redev::quastel::SceneManager>();
    manager.Add<redev::quastel::SceneName>().Type = type;
    return manager;
}

constexpr StoryKind kKinds[] = {
    {"Named ", PlaceStageName},
    {"Sign ", PlaceSpeakingSign},
    {"Page ", PlacePage},
    {"Mission ", PlaceMission},
    {"Mutters ", PlaceMutterer},
    {"Chats ", PlaceChatterer<>},
    {"Company each time ", PlaceCompany<true>},
    {"Company ", PlaceCompany<false>},
    {"Bag ", PlaceTalkingSandbag},
    {"Recording ", PlaceRecording},
    {"Simmer ", PlaceSimmer},
    {"Node ", PlaceFirstTalk},
    {"Step ", PlaceStoryStep},
    {"Story ", PlaceMoment},
    {"Lab ", PlaceLabScene},
    {"Log ", PlaceLog},
    {"Thin wall", PlaceThinWall},
    {"King's statue", PlaceStatue},
    {"List of names", PlaceListOfNames},
    {"Star gate", PlaceStarGate},
    {"Fire below", PlaceFireBelow},
    {"Golem ", PlaceGolem},
    {"Boss VineGolem", PlaceVineGolem},
    {"Boss GrillKing", PlaceGrillKing},
    {"Boss WanCai", PlaceWanCai},
    {"Opening/", [](std::string_view, Vec2 place) -> Object& { return PlaceOpening(place); }},
};

}  // namespace

const StoryKind* FindStoryKind(std::string_view name) {
    const auto* kind = std::ranges::find_if(
        kKinds, [=](const StoryKind& each) { return name.starts_with(each.NameBegins); });
    return kind != std::end(kKinds) ? kind : nullptr;
}

}  // namespace content
