#include "talks.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <set>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "components/camera_prisoner.h"
#include "content/people/company.h"
#include "content/people/story_things.h"
#include "content/stages/stage_maker.h"
#include "content/stages/stage_parts.h"
#include "dialogue/story_triggers.h"
#include "dialogue/talking_bubble.h"
#include "dialogue/talking_ui_manager.h"
#include "dishes.h"
#include "errands.h"
#include "framework/layers.h"
#include "framework/text.h"
#include "hands.h"
#include "hero/hero_manager.h"
#include "host/base/log.h"
#include "host/input/devices.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "journey.h"
#include "monsters/monster.h"
#include "progress/game_manager.h"
#include "progress/save_slots.h"
#include "progress/user_status.h"
#include "scene/camera_tunnels.h"
#include "scene/menu_openers.h"
#include "script.h"
#include "speakers.h"
#include "tables/scenes/scene_table.h"
#include "weapons.h"
#include "world/interactable.h"

namespace player {
namespace {

using host::Area, host::Vec2;
using pellorin::Dialogues2;
using redev::quastel::HeroManager, redev::quastel::TalkingUIManager;
using Talks = std::set<std::string>;  // by their keys

// How the hero comes to those who talk, and how he listens.
struct Way {
    enum Pace { Walks, Runs, Leaps, Falls, Stands };

    std::string_view Name;
    float From;  // -1: the left, 1: the right
    Pace How;
    bool IsLaden;  // with a long weapon and seven dishes
    bool TapsOn;   // as if the player didn't read
};
constexpr Way kWays[] = {
    {"from the left", -1, Way::Walks, false, false},
    {"at a run from the right", 1, Way::Runs, false, false},
    {"from above", 0, Way::Falls, false, false},
    {"from the right, laden", 1, Way::Walks, true, false},
    {"in a leap from the left, laden", -1, Way::Leaps, true, false},
    {"at a run from the left, laden, tapping on", -1, Way::Runs, true, true},
    {"where it is", 0, Way::Stands, true, false},
};
constexpr Way kArrives = {"as he arrives", 0, Way::Stands, false, true};

// Conversations in which an unseen speaker is no fault, by the beginning of their names, and why.
constexpr std::pair<std::string_view, std::string_view> kNotSo[] = {
    {"_1C04Farm_GrillVineChat", "they sit in the car, which he has brought there"},
    {"FirstIntro", "her bubble points to her, whatever he wears before her"},
};

// This stage's arena blocks the whole way, and the hero only comes from the left.
constexpr std::string_view kStageEnteredFromLeft = "_Chpt02_17_HighWay_SimmerBossRoom";

// In this stage the way leads back to the first door, and what is said there makes all others leave. So the
// hero goes there last.
constexpr std::string_view kStageLeadingBack = "_Chpt02_04_PlantRebel";

// --- The stage's talks ---

// The names behind a mark in a stage's map, such as "ONE,OTHER" of "Chats ONE,OTHER".
std::string_view NamedBy(std::string_view mark) {
    const content::StoryKind* kind = content::FindStoryKind(mark);
    constexpr std::string_view kTalker = "[Talker]";
    return kind                        ? mark.substr(kind->NameBegins.size())
           : mark.starts_with(kTalker) ? mark.substr(kTalker.size())
                                       : "";
}

const redev::quastel::StoryMoment* MomentAt(std::string_view mark) {
    const std::string_view name = NamedBy(mark);
    return redev::quastel::StoryMoment::Find(name.substr(0, name.find_first_of("<>| ")));
}

void AddTalksAt(std::string_view mark, Talks& talks) {
    for (std::string_view key : redev::Split(NamedBy(mark), ',')) {
        if (Dialogues2::FindByKey(key)) {
            talks.emplace(key);
        }
    }
    if (const auto* moment = MomentAt(mark)) {
        talks.emplace(moment->Dialogues);
        talks.emplace(moment->Dialogues2);
    }
}

// Adds the talks of a person, or of a script.
void AddTalksOf(const pellorin::ITrigger& trigger, Talks& talks) {
    constexpr std::string_view kSomewhere = "there";
    pellorin::StageNeeds needs;
    trigger.AddNeeds(needs, kSomewhere);
    if (const auto* script = dynamic_cast<const pellorin::Trigger*>(&trigger)) {
        for (const pellorin::TimelineNode2& node : script->timelines) {
            node.Content->AddNeeds(needs, kSomewhere);
        }
    }
    for (const pellorin::NeededObject& need : needs.Objects) {
        if (need.Use == pellorin::Use::Talker) {
            for (std::string_view key : redev::Split(need.State, ',')) {
                talks.emplace(key);
            }
        }
    }
}

Talks TalksIn(std::string_view scene) {
    Talks talks;
    for (const content::StagePlan& plan : content::AllStages()) {
        for (const content::StagePlace& place : plan.Places) {
            if (plan.Scene == scene) {
                AddTalksAt(place.Name, talks);
            }
        }
    }
    if (const pellorin::SceneData* stage = pellorin::SceneData2::Find(scene)) {
        for (const auto& [path, trigger] : stage->Triggers) {
            AddTalksOf(*trigger, talks);
        }
        for (const Dialogues2* talk : stage->CustomeDias()) {
            talks.insert(talk->Key);
        }
    }
    talks.erase("");
    return talks;
}

// The areas in which the hero begins a talk, by touching them or by the key.
std::vector<Area> SpotsIn(const std::string& scene) {
    std::vector<Area> spots;
    const auto add = [&](const host::Collider* collider) {
        if (collider) {
            spots.push_back(collider->Bounds());
        }
    };
    if (const pellorin::SceneData* stage = pellorin::SceneData2::Find(scene)) {
        for (const auto& [path, trigger] : stage->Triggers) {
            Talks talks;
            AddTalksOf(*trigger, talks);
            const bool isFork = dynamic_cast<const pellorin::IF*>(trigger.get());  // its talks are unknown
            const host::Object* thing = talks.empty() && !isFork ? nullptr : host::Find(path);
            add(thing ? thing->GetBelow<host::Collider>() : nullptr);
        }
    }
    for (const host::Object* talker : pellorin::FindTagged("[Talker]", false)) {
        add(talker->GetBelow<host::Collider>());
    }
    std::vector<redev::quastel::Interactable*> older;
    host::CollectAll(older);
    for (const auto* thing : older) {
        const auto* told = thing->Delegate ? &*thing->Delegate : nullptr;
        if (dynamic_cast<const redev::quastel::ITalkingCallback*>(told) ||
            dynamic_cast<const redev::quastel::ITalkingQeueue*>(told)) {
            add(thing->Collider.Get());
        }
    }
    std::ranges::sort(spots, {}, [](const Area& spot) { return spot.min.x; });
    return spots;
}

// --- The hero's moves ---

// Whether the script plays only once, and the hero has heard all that is said in it.
bool IsDone(const pellorin::ITrigger& trigger, const Talks& heard) {
    const auto* script = dynamic_cast<const pellorin::Trigger*>(&trigger);
    const bool isOnce =
        script && std::ranges::any_of(script->timelines, [](const auto& node) {
            return dynamic_cast<const pellorin::MarkThisTriggerHasBeenTriggered*>(node.Content.get());
        });
    Talks talks;
    AddTalksOf(trigger, talks);
    return isOnce && !talks.empty() && std::ranges::includes(heard, talks);
}

// Begins a new game in that stage, in which these talks were heard.
void Arrive(const std::string& scene, const Talks& heard) {
    redev::SaveSlotsUi::Load({});
    for (const std::string& key : heard) {
        pellorin::UserStatus::Current().SetHeard(*Dialogues2::FindByKey(key), true);
    }
    for (const content::StagePlan& plan : content::AllStages()) {
        for (const content::StagePlace& place : plan.Places) {
            const auto* moment = plan.Scene == scene ? MomentAt(place.Name) : nullptr;
            if (moment && heard.contains(std::string(moment->Dialogues))) {
                redev::QSManager::Instance->UserData.*moment->Seen = true;
            }
        }
    }
    if (const pellorin::SceneData* stage = pellorin::SceneData2::Find(scene)) {
        for (const auto& [path, trigger] : stage->Triggers) {
            if (IsDone(*trigger, heard)) {
                redev::UserData::Current().SetTrigger(stage->TriggerKey(path));
            }
        }
    }
    Do("load " + scene);
}

void Lade() {
    Take("PipiSpear");
    for (const char* dish : {"DoubleJump", "MushroomHeadRecipe", "SnailShellRecipe", "WaspHiveBuffRecipe",
                             "HappyWeedRecipe", "WaterSpearBuffRecipe", "KatanaDashSlashRecipe"}) {
        Eat(dish);
    }
}

bool DoTheyTalk() {
    return TalkingUIManager::Showing();
}

void PressOn(bool isDown) {
    host::Devices().Key(host::KeyCode::Return, isDown);
}

// Wins an arena's fight, and leaves the hero on the side from which he comes.
void WinFight(const Way& way) {
    constexpr float kSideFraction = 0.35f, kMaxDepth = 5;  // of the room's width, and units
    const auto fights = [](const auto& monster) {
        return monster && !monster->IsDead() && !monster->isHeroFaction();
    };
    if (std::ranges::none_of(pellorin::Monster::monsters, fights)) {
        return;
    }
    const redev::CameraPrisoner& room = *redev::CameraPrisoner::TheActive;
    const Vec2 size = room.TopRight - room.BottomLeft, middle = room.BottomLeft + size * 0.5f;
    const Vec2 place = middle + Vec2{way.From * kSideFraction * size.x, 0};
    if (const host::RayHit ground = host::CastRay(place, {0, -1}, kMaxDepth, redev::GroundFilter)) {
        HeroManager::Instance->Teleport(ground.Point + content::kHeroCenter);
    }
    pellorin::Monster::KillAllEnemy();
}

// Gets the hero through all talks, cutscenes and fights that have begun. Returns whether the large dialogue
// window was used.
bool Listen(const Way& way) {
    constexpr int kMaxFrames = 60 * 90, kQuietFrames = 50, kFightInterval = 30;  // frames
    constexpr int kTapInterval = 6, kWholeLineFrames = 30, kFirstReadingFrames = 130,
                  kReadingFrames = 70;  // frames
    int quiet = 0, read = 0, last = -1;
    bool isLarge = false;
    for (int frame = 0; frame < kMaxFrames && quiet < kQuietFrames; ++frame) {
        const TalkingUIManager* window = TalkingUIManager::Instance.Get();
        const bool talks = DoTheyTalk();
        isLarge |= talks;
        if (talks) {
            read = window->Line() == last ? read + 1 : 0;
            last = window->Line();
            const int reads = last == 0 ? kFirstReadingFrames : kReadingFrames;
            const bool turns = way.TapsOn || read == kWholeLineFrames || read > reads;
            PressOn(turns && frame % (read == kWholeLineFrames ? 1 : kTapInterval) == 0 && !AwaitsPicture());
        } else {
            last = -1;
            PressOn(false);
            if (frame % kFightInterval == 0 && pellorin::DetainCamera::IsHeroLockedIn()) {
                WinFight(way);
            }
        }
        StepFrame();
        const auto* bubble = redev::quastel::TalkingBubbleManager::Instance();
        quiet =
            talks || (bubble && !bubble->IsEnd()) || !CanMove() || pellorin::DetainCamera::IsHeroLockedIn()
                ? 0
                : quiet + 1;
    }
    PressOn(false);
    return isLarge;
}

bool CanTalk() {
    constexpr std::string_view kVerbs[] = {"交談", "閱讀", "使用", "調查", "叫醒"};
    const auto* things = pellorin::Interactables::Current;
    const bool opensPage = things && dynamic_cast<const pellorin::BossRefight*>(things->LastInteractable());
    return !opensPage && std::ranges::find(kVerbs, VerbHere()) != std::end(kVerbs);
}

// Puts the hero beside the spot, with a free way to it. Returns false if he can't come from that side.
bool GoBeside(const Area& spot, const Way& way) {
    constexpr float kMaxDepth = 3, kStepLength = 0.1f, kDistanceBeside = 0.8f, kMinDistance = 0.3f,
                    kMaxHeight = 1.5f;  // units
    const host::RayHit ground = host::CastRay(spot.Center(), {0, -1}, kMaxDepth, redev::GroundFilter);
    const Vec2 middle = ground ? ground.Point : Vec2{spot.Center().x, spot.min.y};
    HeroManager& hero = *HeroManager::Instance;
    if (way.How == Way::Stands) {
        hero.Teleport(middle + content::kHeroCenter);
        return true;
    }
    if (way.How == Way::Falls) {
        const host::RayHit ceiling = host::CastRay(spot.Center(), {0, 1}, kMaxHeight, redev::GroundFilter);
        const float height = (ceiling ? ceiling.Distance : kMaxHeight) - kMinDistance;
        hero.Teleport(spot.Center() + Vec2{0, height});
        return height > kMinDistance;
    }
    for (float away = spot.Size().x / 2 + kDistanceBeside; away > kMinDistance; away -= kStepLength) {
        const float x = middle.x + way.From * away;
        if (content::CanGo(middle, x)) {
            hero.Teleport(Vec2{x, middle.y} + content::kHeroCenter);
            return true;
        }
    }
    return false;
}

// The hero walks up until somebody talks to him, or until the key would begin a talk. The first frames let
// him leave the area that he touched before.
void ComeUp(const Way& way) {
    constexpr int kLeavingFrames = 4;
    constexpr int kMaxFrames = 150, kStandingFrames = 15;  // frames
    const std::string_view key = way.From < 0 ? "Right" : "Left";
    Press(key, way.From != 0);
    Press("Jump", way.How == Way::Leaps);
    for (int frame = 0; frame < kLeavingFrames; ++frame) {
        StepFrame();
    }
    for (int frame = 0; frame < kMaxFrames && !DoTheyTalk() && CanMove() && !CanTalk(); ++frame) {
        StepFrame();
    }
    if (way.How == Way::Walks) {
        LetGo();
        for (int frame = 0; frame < kStandingFrames; ++frame) {
            StepFrame();
        }
    }
    if (CanTalk() && CanMove()) {
        Press("Interact", true);
        StepFrame();
        Press("Interact", false);
    }
    for (int frame = 0; frame < kStandingFrames; ++frame) {
        StepFrame();
    }
    LetGo();
}

class Stage {
public:
    Stage(std::string name, Talks known) : _name(std::move(name)), _known(std::move(known)) {}

    // Visits the stage again with what the hero has heard, as long as somebody has something new to say.
    void HearAll() {
        Talks left = TalksIn(_name);
        for (bool isNew = true; isNew && !left.empty();) {
            const Talks before = _heard;
            Visit();
            isNew = before != _heard;
            std::erase_if(left, [this](const std::string& key) { return _heard.contains(key); });
        }
        for (const std::string& key : left) {  // some are part of fights that only a journey wins
            fmt::print("{}: not heard: {}\n", _name, key);
        }
    }
    int Faults() const { return _faults; }

private:
    // Visits the spots from left to right, as the story mostly goes.
    void Visit() {
        Return();
        std::vector<Area> spots = SpotsIn(_name);
        if (_name == kStageLeadingBack) {
            std::ranges::reverse(spots);
        }
        for (const Area& spot : spots) {
            bool isNew = false, isLarge = false;
            const Talks before = _heard;
            for (const Way& way : kWays) {
                if (way.From > 0 && _name == kStageEnteredFromLeft) {
                    continue;
                }
                if (isNew && !isLarge && way.From == 0) {
                    break;  // for a talk in a bubble it doesn't matter where the hero stands
                }
                if (isNew && way.How == Way::Stands) {
                    break;  // only needed for talks that no other way has begun
                }
                const Talks said = Hear(spot, way, isNew ? before : _heard, isLarge);
                isNew |= !std::ranges::includes(_heard, said);
                _heard.insert(said.begin(), said.end());
                if (!said.empty() && (!isNew || (way.From > 0 && !isLarge))) {
                    break;  // there is no more to hear
                }
            }
        }
    }

    // Begins the visit anew, with these talks heard before.
    void Return(const Talks& heard) {
        Talks known = _known;
        known.insert(heard.begin(), heard.end());
        Arrive(_name, known);
        Listen(kArrives);
        _isLaden = _isOver = false;
    }
    void Return() {
        ForgetSpeakers();
        Return(_heard);
        _heard.insert(SaidSoFar().begin(), SaidSoFar().end());
    }

    // If somebody can be asked again, the hero asks in the same visit.
    Talks Hear(const Area& spot, const Way& way, const Talks& heard, bool& isLarge) {
        if (_isOver || !CanMove() || host::ActiveScene().Name() != _name || (_isLaden && !way.IsLaden)) {
            Return(heard);
        }
        ForgetSpeakers();
        if (way.IsLaden && !_isLaden) {
            Lade();
            _isLaden = true;
        }
        if (!HeroManager::Instance || !GoBeside(spot, way)) {
            return {};
        }
        const int errors = host::LogErrors();
        size_t before = 0;
        do {
            before = SaidSoFar().size();
            ComeUp(way);
            isLarge |= Listen(way);
        } while (SaidSoFar().size() > before && CanTalk());
        _isOver = !SaidSoFar().empty() && !CanTalk();
        for (const std::string& who : UnseenSpeakers()) {
            // A speaker hidden by the hero's things is no fault in a bubble's talk, because the bubble points
            // to him.
            const bool counts = isLarge || !way.IsLaden;
            if (counts && std::ranges::none_of(kNotSo, [&](const auto& row) {
                    return who.find(fmt::format(" in {}", row.first)) != who.npos;
                })) {
                Tell(fmt::format("{}, {}", who, way.Name));
            }
        }
        if (host::LogErrors() > errors) {
            Tell(fmt::format("{}, {}", host::LastLogError(), way.Name));
        }
        return SaidSoFar();
    }

    void Tell(const std::string& fault) {
        ++_faults;
        fmt::print("{}: {}\n", _name, fault);
        std::fflush(stdout);
    }

    std::string _name;
    Talks _known, _heard;
    bool _isLaden = false;
    bool _isOver = false;  // the last talk can't be heard again in this visit
    int _faults = 0;
};

}  // namespace

std::string HearTalks(std::string_view first, std::string_view last) {
    Talks known;
    int faults = 0;
    bool isThere = false;
    isWatched = true;
    for (const std::string& name : WholeWay()) {
        isThere |= name == first;
        if (isThere) {
            Stage stage(name, known);
            stage.HearAll();
            faults += stage.Faults();
        }
        known.merge(TalksIn(name));
        if (name == last) {
            break;
        }
    }
    isWatched = false;
    return faults == 0 ? "" : fmt::format("{} faults", faults);
}

}  // namespace player
