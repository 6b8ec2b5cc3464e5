/*
 * Three tools that run inside a scene: one boxes the children of an object, one links marks into a
 * net, and one turns the links into colliders. All nodes share one static list, which a group's
 * refresh fills from its children and the refresh of any node copies. In each frame a node sorts
 * the nodes of that list that lie within its radius by distance, and its connections are the first
 * few of them. Bars are not rebuilt each frame: refresh on the collider component reads the
 * connections from the nodes' last update.
 */
#include "debug/editor_nets.h"

#include <algorithm>
#include <limits>

#include "debug/debug_manager.h"
#include "framework/geometry.h"
#include "host/physics/collider.h"

namespace redev {

void RedevEditor::clear() {
    // Copies the list of children first, because destroying a child can change the list that the
    // loop would otherwise walk through.
    const std::vector<Object*> children(Owner().Children().begin(), Owner().Children().end());
    for (Object* child : children) {
        DestroyNow(child);
    }
}

// --- Bounds ---

void RedevEditorBounds::Fields(FieldList& fields) {
    fields.Add("parent", parent).Add("bound0", bound0).Add("bound1", bound1);
    fields.Method("execute", &RedevEditorBounds::execute);
}

void RedevEditorBounds::execute() {
    if (!parent || parent->Children().empty()) {
        return;
    }
    constexpr float kFar = std::numeric_limits<float>::infinity();
    // Starts with an inside-out box, so that the first child sets both corners. With children at x
    // = 3 and x = -1, x runs from 3 to 3, then from -1 to 3. Only positions count, not the sizes
    // of the children.
    bound0 = {kFar, kFar, kFar};
    bound1 = -bound0;
    for (const Object* child : parent->Children()) {
        const Vec3 at = child->Position();
        bound0 = {std::min(bound0.x, at.x), std::min(bound0.y, at.y), std::min(bound0.z, at.z)};
        bound1 = {std::max(bound1.x, at.x), std::max(bound1.y, at.y), std::max(bound1.z, at.z)};
    }
}

void RedevEditorBounds::Update(float) {
    execute();
    _marks.Begin();
    if (quastel::DebugManager::ShowsMarks()) {
        _marks.Draw((bound0 + bound1).XY() / 2, (bound1 - bound0).XY(), {});
    }
}

// --- Nets ---

void RedevEditorNetGroup::refresh() {
    nodes.clear();
    for (const Object* child : Owner().Children()) {
        if (auto* node = child->Get<RedevEditorNetNode>()) {
            nodes.emplace_back(*node);
        }
    }
}

void RedevEditorNetNode::Fields(FieldList& fields) {
    fields.Add("radius", radius).Add("gizmosRadius", gizmosRadius).Add("connectMAx", connectMAx);
    fields.Add("color", color).Method("refresh", &RedevEditorNetNode::refresh);
}

std::span<const Ref<RedevEditorNetNode>> RedevEditorNetNode::connected() const {
    // A negative limit counts as zero. The result is a view into inRadius, so it must not be kept
    // past the next update().
    const auto most = static_cast<size_t>(std::max(0, connectMAx));
    return std::span(inRadius).first(std::min(inRadius.size(), most));
}

void RedevEditorNetNode::refresh() {
    if (!_nodeGroup) {
        _nodeGroup = Owner().GetAbove<RedevEditorNetGroup>();
    }
    if (_nodeGroup) {
        _nodeGroup->refresh();
        // Replaces the list for all nodes, not just for this one.
        _nodes = _nodeGroup->nodes;
    }
}

void RedevEditorNetNode::OnDestroy() {
    // Refreshes first, since the group may still list this node; erasing before that could bring
    // it back.
    refresh();
    std::erase(_nodes, this);
}

void RedevEditorNetNode::update() {
    if (_nodes.empty()) {
        refresh();
    }
    const Vec3 here = Owner().Position();
    const auto distance = [here](const Ref<RedevEditorNetNode>& node) {
        return (node->Owner().Position() - here).Length();
    };
    inRadius.clear();
    for (const Ref<RedevEditorNetNode>& node : _nodes) {
        // nodes at the same distance stay in their order
        if (node && node.Get() != this && distance(node) < radius) {
            // Keeps the list sorted while it grows: with distances 2 and 5 stored, a node at 3
            // goes between them.
            inRadius.insert(std::ranges::upper_bound(inRadius, distance(node), {}, distance), node);
        }
    }
    isEnd = inRadius.size() < 2;
}

void RedevEditorNetNode::Update(float) {
    update();
    _marks.Begin();
    if (!quastel::DebugManager::ShowsMarks()) {
        return;
    }
    const Vec2 here = Owner().Position().XY();
    _marks.Draw(here, {1, 1}, color);
    if (isEnd) {
        _marks.Draw(here, {1.5f, 1.5f}, color);
    }
    for (const Ref<RedevEditorNetNode>& neighbour : connected()) {
        _marks.DrawLine(here, neighbour->Owner().Position().XY(), color);
    }
    if (gizmosRadius) {
        _marks.DrawCircle(here, radius, color);
    }
}

void RedevEditorNetCollider::Fields(FieldList& fields) {
    RedevEditor::Fields(fields);
    fields.Add("radius", radius).Method("refresh", &RedevEditorNetCollider::refresh);
}

void RedevEditorNetCollider::refresh() {
    using Line = std::pair<RedevEditorNetNode*, RedevEditorNetNode*>;
    // Destroys every child, so the object should hold nothing but bars.
    clear();
    std::vector<Line> lines;
    for (const Ref<RedevEditorNetNode>& node : RedevEditorNetNode::nodes()) {
        for (const Ref<RedevEditorNetNode>& neighbour : node->connected()) {
            const Line line(node.Get(), neighbour.Get()), reversed(line.second, line.first);
            // Two nodes often list each other, but need not, as each keeps only its nearest.
            // Checking both directions gives one bar per pair in either case.
            if (std::ranges::find(lines, line) == lines.end() &&
                std::ranges::find(lines, reversed) == lines.end()) {
                lines.push_back(line);
                AddBar(node->Owner().Position().XY(), neighbour->Owner().Position().XY());
            }
        }
    }
}

void RedevEditorNetCollider::AddBar(Vec2 from, Vec2 to) {
    constexpr int kCornersPerEnd = 4;
    Object& bar = CreateObject("node collider", &Owner());
    bar.SetPosition(from);
    bar.SetAngles({0, 0, Degree(to - from)});
    bar.Layer = Owner().Layer;
    auto& shape = bar.Add<PolygonCollider>();
    const float length = (to - from).Length();
    for (int i = 0; i < 2 * kCornersPerEnd; ++i) {
        const bool isFar = i < kCornersPerEnd;
        // The far end gets corners at -90, -30, 30 and 90 degrees, the near end at 90, 150, 210
        // and 270, so the outline goes round the bar once.
        const float angle =
            -90 + 180.0f / (kCornersPerEnd - 1) * static_cast<float>(i % kCornersPerEnd) + (isFar ? 0 : 180);
        shape.Points.push_back(Vec2{isFar ? length : 0, 0} + Rotate({radius, 0}, angle));
    }
}

}  // namespace redev
