/*
 * Simulates ropes between two ends in two ways and shows them with objects copied from templates.
 * The simple rope computes its nodes itself: Update takes over the ends, runs several small steps
 * of falling and pulling, then places nodes and links, while Stretch skips the steps and sets a
 * hanging curve. The rope of bodies leaves the movement to the physics engine; it only connects
 * joints, ties the two ends and switches nodes on and off. Both need Initialize before Update can
 * do anything, and both compare NodesCount with _lastNodes to notice a new length.
 */
#include "components/ropes.h"

#include <algorithm>
#include <array>

#include "host/input/input.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"

namespace redev {
namespace {

constexpr int kSubSteps = 10;      // steps of the simulation in each frame
constexpr float kGravity = -9.8f;  // units per second squared
constexpr Vec2 kHiddenNodePlace{3425252, 3425252};
constexpr Vec3 kHiddenLinkPlace{3463643, 3463643, 0};

// Sets the object's position. Does nothing if the object is already there, because moving an object costs
// time.
void Put(Object* object, Vec3 place) {
    if (object && object->LocalPosition() != place) {
        object->SetLocalPosition(place);
    }
}

}  // namespace

RopeSimple::RopeSimple(Object& link) {
    NodeBridgePrefab = link;
    Initialize();
}

void RopeSimple::Initialize() {
    Destroy();
    _nodes.resize(static_cast<size_t>(MostNodes));
    for (Node& node : _nodes) {
        if (NodePrefab) {
            node.Figure = Copy(*NodePrefab);
        }
    }
    for (int i = 0; i < MostNodes + 1; ++i) {
        _nodesStick.emplace_back(Copy(*NodeBridgePrefab));
    }
    Hide();
}

void RopeSimple::Destroy() {
    for (Node& node : _nodes) {
        host::Destroy(node.Figure.Get());
    }
    for (Ref<Object>& link : _nodesStick) {
        host::Destroy(link.Get());
    }
    _nodes.clear();
    _nodesStick.clear();
}

void RopeSimple::Hide() {
    for (Node& node : _nodes) {
        Put(node.Figure.Get(), kHiddenNodePlace);
    }
    for (Ref<Object>& link : _nodesStick) {
        Put(link.Get(), kHiddenLinkPlace);
    }
}

void RopeSimple::SetAllPosition(Vec2 handPosition) {
    for (Node& node : _nodes) {
        node.Position = handPosition;
    }
}

bool RopeSimple::TryGetNodePosition(int nodeIndex, Vec2& position) const {
    bool exists = nodeIndex >= 0 && static_cast<size_t>(nodeIndex) < _nodes.size();
    position = exists ? _nodes[static_cast<size_t>(nodeIndex)].Position : Vec2{};
    return exists;
}

Vec2 RopeSimple::GetNodePosition(int i) const {
    Vec2 position;
    TryGetNodePosition(i, position);
    return position;
}

void RopeSimple::Update() {
    int used = std::min(NodesCount, static_cast<int>(_nodes.size()));
    // Also keeps `count - 1` below from wrapping around. With no node in use, the objects stay
    // where they were last placed until Hide or a later Update moves them.
    if (used < 1) {
        return;
    }
    auto count = static_cast<size_t>(used);
    _head = IsFinite(Head) ? Head : _head;
    _tail = IsFinite(Tail) ? Tail : _tail;
    // When the rope grows, its new last node starts at the tail and not at the position it had
    // when it was last in use.
    if (NodesCount > _lastNodes) {
        _nodes[count - 1].Position = _tail;
    }
    _lastNodes = NodesCount;
    for (int i = 0; i < kSubSteps; ++i) {
        Swing(count, Time().Delta / kSubSteps);
    }
    // The steps above still used the floor of the previous call, so a new DownLeft.y takes effect
    // in the next Update.
    _floor = DownLeft.y;
    Show(count);
}

void RopeSimple::Stretch(float sag) {
    const size_t count = std::min(static_cast<size_t>(std::max(NodesCount, 0)), _nodes.size());
    for (size_t i = 0; i < count; ++i) {
        const float part = static_cast<float>(i + 1) / static_cast<float>(count + 1);
        // The parabola 4 * part * (1 - part) is 0 at both ends and 1 in the middle. With 3 nodes,
        // the parts 0.25, 0.5 and 0.75 hang down by 0.75, 1 and 0.75 times `sag`.
        _nodes[i].Position = Head + (Tail - Head) * part - Vec2{0, 4 * sag * part * (1 - part)};
        _nodes[i].Velocity = {};
    }
    // Stored so that a later Update continues from this pose and doesn't take the nodes for new
    // ones.
    _head = Head;
    _tail = Tail;
    _lastNodes = NodesCount;
    Show(count);
}

// Moves all nodes by one step. Each node follows the positions that its neighbours had before this step.
void RopeSimple::Swing(size_t count, float dt) {
    // A copy of the old positions, with the ends around them, so the result doesn't depend on the
    // order of the nodes. Node i is points[i + 1]; its neighbours are points[i] and points[i + 2].
    std::array<Vec2, kMostNodes + 2> points;
    points[0] = _head;
    for (size_t i = 0; i < count; ++i) {
        points[i + 1] = _nodes[i].Position;
    }
    points[count + 1] = _tail;
    for (size_t i = 0; i < count; ++i) {
        Fall(_nodes[i], points[i], points[i + 2], dt);
    }
}

void RopeSimple::Fall(Node& node, Vec2 head, Vec2 tail, float dt) const {
    node.Velocity.y += dt * kGravity * GravityScalar;
    node.Position += node.Velocity * dt;
    float limit = _radius * _radius;
    // Both distances are measured before either pull. If both are too great, the tail is handled
    // last and wins, unless the pull to the head has already brought the node near enough, which
    // PullTo checks again.
    bool farFromHead = (node.Position - head).LengthSquared() >= limit;
    bool farFromTail = (node.Position - tail).LengthSquared() >= limit;
    if (farFromHead) {
        PullTo(node, head);
    }
    if (farFromTail) {
        PullTo(node, tail);
    }
    if (node.Position.y < _floor) {
        node.Position.y = _floor;
        node.Velocity.y = std::max(node.Velocity.y, 0.0f);
    }
}

// If a node is too far from its neighbour, moves it back to the greatest allowed distance. This also changes
// the node's velocity.
void RopeSimple::PullTo(Node& node, Vec2 anchor) const {
    Vec2 way = anchor - node.Position;
    if (way.LengthSquared() <= _radius * _radius) {
        return;
    }
    Vec2 position = anchor - way.Normalized() * _radius;
    // Adds the node's own speed in the direction of the anchor. A node that flies straight away at
    // speed 2 gets 2 the other way and stops; one that moves sideways keeps that motion and also
    // gains 2 inwards.
    node.Velocity += (position - node.Position).Normalized() * node.Velocity.Length();
    node.Position = position;
}

void RopeSimple::Show(size_t count) {
    for (size_t i = 0; i < _nodes.size(); ++i) {
        Put(_nodes[i].Figure.Get(), i < count ? _nodes[i].Position : kHiddenNodePlace);
    }
    Vec2 start = _head;
    for (size_t i = 0; i < _nodesStick.size(); ++i) {
        Object* link = _nodesStick[i].Get();
        // Link i ends at node i, and link `count` ends at the tail. With 3 nodes, links 0 to 3 are
        // shown and the rest are put away.
        if (i > count) {
            Put(link, OuterSpace);
            continue;
        }
        Vec2 end = i < count ? _nodes[i].Position : _tail;
        ShowLink(link, start, end);
        start = end;
    }
}

void RopeSimple::ShowLink(Object* link, Vec2 start, Vec2 end) const {
    Vec2 middle = (start + end) / 2;
    if (link && IsFinite(middle)) {
        Vec2 way = start - end;
        link->SetLocalPosition(middle);
        link->SetLocalAngles({0, 0, std::atan2(way.y, way.x) * kRadToDeg + NodeDegreeOffset});
    }
}

// --- Made of bodies ---

void RopeRigidboy::Initialize() {
    Destroy();
    if (auto* joint = NodePrefab->Get<Joint>()) {
        _defaultAnchor = joint->Anchor;
    }
    for (int i = 0; i < kMostNodes; ++i) {
        Object& object = Copy(*NodePrefab);
        std::vector<Joint*> joints;
        for (Component* component : object.Components()) {
            if (auto* joint = As<Joint>(*component)) {
                joints.push_back(joint);
            }
        }
        if (joints.size() < 2 || !object.Get<Body>()) {
            throw std::logic_error("a rope's node needs a body and two joints: " + NodePrefab->Name());
        }
        _nodes.push_back({joints[0], joints[1], object.Get<Body>()});
    }
    Rebind();
}

void RopeRigidboy::Destroy() {
    for (Node& node : _nodes) {
        if (node.Rigidbody) {
            host::Destroy(&node.Rigidbody->Owner());
        }
    }
    _nodes.clear();
}

void RopeRigidboy::Rebind() {
    // Connects all neighbours, also those not in use. This restores the joint of the former last
    // node, which Update had tied to the tail.
    for (size_t i = 0; i + 1 < _nodes.size(); ++i) {
        _nodes[i + 1].joinHead->Other = _nodes[i].Rigidbody;
        _nodes[i].joinTail->Other = _nodes[i + 1].Rigidbody;
    }
    for (size_t i = 0; i < _nodes.size(); ++i) {
        Use(_nodes[i], static_cast<int>(i) < NodesCount);
    }
    _lastNodes = NodesCount;
}

void RopeRigidboy::Use(Node& node, bool used) {
    Body& body = *node.Rigidbody;
    // Only a node that changes its state is moved, so the rest of the rope keeps its shape. A node
    // that comes into use starts at the tail.
    if (used != body.Simulated) {
        body.Owner().SetPosition(used ? Vec3(Tail) : OuterSpace);
    }
    body.Simulated = used;
    node.joinHead->OtherAnchor = -_defaultAnchor;
    node.joinTail->OtherAnchor = _defaultAnchor;
}

void RopeRigidboy::Update() {
    if (_nodes.empty()) {
        return;
    }
    if (NodesCount != _lastNodes) {
        Rebind();
    }
    if (IsFinite(Head)) {
        _nodes.front().joinHead->OtherAnchor = Head;
    }
    NodesCount = std::min(NodesCount, static_cast<int>(_nodes.size()));
    if (NodesCount > 0 && IsFinite(Tail)) {
        Joint& last = *_nodes[static_cast<size_t>(NodesCount) - 1].joinTail;
        // Releases the last used node from the unused one behind it and ties it to the point Tail
        // instead.
        last.Other = nullptr;
        last.OtherAnchor = Tail;
    }
}

// --- To play with ---

void RopeExample::Start() {
    _head = Find("Head");
    _tail = Find("Tail");
    Rope.NodeBridgePrefab = Find("Node");
    Rope.Initialize();
    Rope.NodesCount = 3;
    Rope.RenderOffset = {0, 0.26f};
}

void RopeExample::Update(float) {
    Rope.Head = _head->Position().XY();
    Rope.Tail = _tail->Position().XY();
    Rope.Update();
    // The keys are read after the rope's update, so a new count shows in the next frame. It may
    // exceed the number of nodes, because RopeSimple::Update limits what it uses.
    if (KeyDown(KeyCode::J)) {
        ++Rope.NodesCount;
    }
    if (KeyDown(KeyCode::K) && Rope.NodesCount > 0) {
        --Rope.NodesCount;
    }
    if (KeyDown(KeyCode::L)) {
        Rope.Initialize();
    }
}

}  // namespace redev
