#pragma once

#include "components/game/gizmos.h"
#include "host/scene/object.h"

// Tools for people who build levels. A scene can still contain them when it is played. Developers can call
// their methods in the window for commands. The tools are only visible while the debug mode shows invisible
// things.
namespace redev {

class RedevEditor : public Component {
public:
    void Fields(FieldList& fields) override { fields.Method("clear", &RedevEditor::clear); }
    void clear();  // destroys all children of its object at once
};

// The smallest box around all children of an object.
class RedevEditorBounds : public Component {
public:
    Ref<Object> parent;
    Vec3 bound0, bound1;  // the lowest and the highest corner

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    void OnDisable() override { _marks.Begin(); }
    void execute();

private:
    pellorin::GizmosList _marks;
};

// A component that removes itself when the game starts. Its object stays. Not used by any object.
class RedevEditorDestroyRuntime : public Component {
public:
    void Awake() override { Destroy(this); }
};

// --- Nets of marks, each of which is linked to its nearest neighbours ---

class RedevEditorNetNode;

class RedevEditorNet : public Component {};

class RedevEditorNetGroup : public RedevEditorNet {
public:
    std::vector<Ref<RedevEditorNetNode>> nodes;  // the nodes among the group's children

    void Fields(FieldList& fields) override {
        fields.Add("nodes", nodes).Method("refresh", &RedevEditorNetGroup::refresh);
    }
    void refresh();
};

// A mark that is linked to its nearest neighbours. It must be a child of a RedevEditorNetGroup. Only marks of
// the group that was refreshed last can be neighbours.
class RedevEditorNetNode : public Component {
public:
    float radius = 10;  // the node connects to other nodes within this distance
    bool gizmosRadius = true;
    int connectMAx = 2;  // greatest number of connections
    Color color;
    bool isEnd = false;                             // true: the node has fewer than two neighbours
    std::vector<Ref<RedevEditorNetNode>> inRadius;  // the nearest node is the first

    static std::vector<Ref<RedevEditorNetNode>> nodes() { return _nodes; }
    std::span<const Ref<RedevEditorNetNode>> connected() const;

    void Fields(FieldList& fields) override;
    void Start() override { refresh(); }
    void Update(float dt) override;
    void OnDisable() override { _marks.Begin(); }
    void OnDestroy() override;
    void refresh();
    void update();

private:
    static inline std::vector<Ref<RedevEditorNetNode>> _nodes;

    Ref<RedevEditorNetGroup> _nodeGroup;
    pellorin::GizmosList _marks;
};

// Creates a collider for each connection between two nodes: a bar with round ends.
class RedevEditorNetCollider : public RedevEditor {
public:
    float radius = 5;

    void Fields(FieldList& fields) override;
    void refresh();

private:
    void AddBar(Vec2 from, Vec2 to);
};

}  // namespace redev
