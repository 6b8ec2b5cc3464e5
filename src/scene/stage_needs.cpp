/*
 * Collects what a stage's scene must contain. For scripts, each node reports its own needs to the
 * same collector, while `_root` holds the object that the paths start from.
 */
#include "scene/stage_needs.h"

#include <algorithm>
#include <utility>

#include "scene/timeline.h"

namespace pellorin {

void StageNeeds::Add(Use use, std::string_view path, std::string_view state) {
    NeededObject object{std::string(path), use, std::string(state)};
    // Path, use and state are compared together, so one path may appear with several uses.
    if (!path.empty() && std::ranges::find(Objects, object) == Objects.end()) {
        Objects.push_back(std::move(object));
    }
}

void StageNeeds::AddWay(std::string_view scene, std::string_view entrance) {
    if (!entrance.empty()) {
        Ways.push_back({std::string(scene), std::string(entrance)});
    }
}

void StageNeeds::AddScript(const std::vector<TimelineNode2>& nodes, std::string_view root) {
    // A node may itself add a script, so the outer root is restored afterwards.
    const std::string outer = std::exchange(_root, root);
    for (const TimelineNode2& node : nodes) {
        node.Content->AddNeeds(*this, node.Path.empty() ? "" : BelowRoot(node.Path));
    }
    _root = outer;
}

std::string StageNeeds::BelowRoot(std::string_view path) const {
    if (_root.empty() || path.empty()) {
        return _root + std::string(path);
    }
    return _root + "/" + std::string(path);
}

}  // namespace pellorin
