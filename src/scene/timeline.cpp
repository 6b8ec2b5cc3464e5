#include "scene/timeline.h"

#include <algorithm>
#include <unordered_set>

#include "hero/hero_manager.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "monsters/monster.h"
#include "progress/debug_switches.h"
#include "progress/game_begins.h"
#include "scene/monster_spawners.h"
#include "scene/script_nodes.h"
#include "scene/talk.h"

namespace pellorin {
namespace {

// The steps that have already held the hero in this game.
std::unordered_set<const ITriggerTimelineNode*> knownSteps;
const AtGamesBegin forgetSteps([] { knownSteps.clear(); });

bool IsTalk(const ITriggerTimelineNode& step) {
    return dynamic_cast<const Talk*>(&step);
}

}  // namespace

Timeline::~Timeline() {
    if (Running == this) {
        Running = nullptr;
    }
}

void Timeline::Start(std::vector<TimelineNode2> nodes, Object* root, MainEngine* engine) {
    if (!IsDone()) {
        for (int i = _index; i >= 0; --i) {
            _list[static_cast<size_t>(i)].Content->Abandon();
        }
    }
    _index = 0;
    _isKnown = false;
    _root = root;
    _hasRoot = root != nullptr;
    _list = std::move(nodes);
    if (!IsDone()) {
        Execute(engine);
    }
}

void Timeline::Execute(MainEngine* engine) {
    // A copy, because the step may start another script, which replaces `_list`.
    const TimelineNode2 node = _list.at(static_cast<size_t>(_index));
    Object* target = _root                             ? _root->Find(node.Path)
                     : !_hasRoot && !node.Path.empty() ? host::Find(node.Path)
                                                       : nullptr;
    _isKnown = _isKnown || (dynamic_cast<const PauseUI*>(node.Content.get()) && IsKnownEntrance());
    if (IsTalk(*node.Content)) {
        _hurries.reset();  // here, because `UpdateWith` isn't called while the dialogue is open
    }
    node.Content->Enter({target, _root.Get(), _index, *this, engine});
}

bool Timeline::IsKnownEntrance() const {
    bool isKnown = !knownSteps.insert(Current()->Content.get()).second;
    for (auto step = _list.begin() + _index; step != _list.end(); ++step) {
        const ITriggerTimelineNode* node = step->Content.get();
        if (const auto* talk = dynamic_cast<const Talk*>(node)) {
            isKnown = std::ranges::all_of(talk->Dialogues, &Dialogues2::IsTalked) && !talk->Dialogues.empty();
            if (!isKnown) {
                return false;
            }
        } else if (dynamic_cast<const SpawnMonster*>(node)) {
            return isKnown;
        }
    }
    return false;
}

bool Timeline::UpdateWith(float dt, MainEngine* engine) {
    _isKnown = _isKnown && !IsDone() && !quastel::HeroManager::CanControlled();
    if (!_isKnown || IsTalk(*Current()->Content)) {
        _hurries.reset();
    } else if (!_hurries) {
        _hurries.emplace();
    }
    if (IsDone()) {
        Monsters.clear();
        return true;
    }
    std::shared_ptr<ITriggerTimelineNode> current = Current()->Content;
    if (!current->CanNext(dt) && !DebugSwitches::CanSkipStory()) {
        return false;
    }
    ++_index;
    if (!IsDone()) {
        Execute(engine);
    }
    return false;
}

bool WaitForSeconds2::CanNext(float dt) {
    if (DebugSwitches::CanSkipStory()) {
        return true;
    }
    _counter -= dt;
    return _counter < 0;
}

void WaitForOr::Enter(const TimelinePlace& place) {
    for (const auto& wait : _waits) {
        wait->Enter(place);
    }
}

void WaitForOr::AddNeeds(StageNeeds& needs, std::string_view path) const {
    for (const auto& wait : _waits) {
        wait->AddNeeds(needs, path);
    }
}

bool WaitForOr::CanNext(float dt) {
    return std::any_of(_waits.begin(), _waits.end(), [dt](const auto& wait) { return wait->CanNext(dt); });
}

bool WaitForAnyKey::CanNext(float) {
    return host::AnyKeyDown();
}

}  // namespace pellorin
