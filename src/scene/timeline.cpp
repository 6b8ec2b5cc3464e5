/*
 * Runs a script by moving an index through its list of steps. `Start` enters the first step; each
 * `UpdateWith` then asks the present step whether it has ended, and enters the next one if so. The
 * waiting steps below only answer that question.
 */
#include "scene/timeline.h"

#include "host/input/input.h"
#include "host/scene/scene.h"
#include "monsters/monster.h"
#include "progress/debug_switches.h"

namespace pellorin {

Timeline::~Timeline() {
    // A newer `Timeline` may have registered itself since, and must stay registered.
    if (Running == this) {
        Running = nullptr;
    }
}

void Timeline::Start(std::vector<TimelineNode2> nodes, Object* root, MainEngine* engine) {
    if (!IsDone()) {
        // Goes back from the present step to the first, because a finished step may also have left
        // something in effect.
        for (int i = _index; i >= 0; --i) {
            _list[static_cast<size_t>(i)].Content->Abandon();
        }
    }
    _index = 0;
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
    // A script that began with a root never searches the whole scene, even if its root has become
    // null since.
    Object* target = _root                             ? _root->Find(node.Path)
                     : !_hasRoot && !node.Path.empty() ? host::Find(node.Path)
                                                       : nullptr;
    node.Content->Enter({target, _root.Get(), _index, *this, engine});
}

bool Timeline::UpdateWith(float dt, MainEngine* engine) {
    if (IsDone()) {
        Monsters.clear();
        return true;
    }
    // This shared pointer keeps the step alive if `CanNext` replaces the list.
    std::shared_ptr<ITriggerTimelineNode> current = Current()->Content;
    if (!current->CanNext(dt) && !DebugSwitches::CanSkipStory()) {
        return false;
    }
    ++_index;
    if (!IsDone()) {
        Execute(engine);
    }
    // At most one step ends in each call, so three steps need at least four calls until the result
    // is true.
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
    // Stops asking at the first step that has ended. An empty list never ends by itself.
    return std::any_of(_waits.begin(), _waits.end(), [dt](const auto& wait) { return wait->CanNext(dt); });
}

bool WaitForAnyKey::CanNext(float) {
    return host::AnyKeyDown();
}

}  // namespace pellorin
