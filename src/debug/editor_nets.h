#pragma once

#include "components/game/gizmos.h"
#include "host/scene/object.h"

// Tools for people who build levels; a scene may contain them while it is played. The commands' window lists
// their methods, and they draw themselves while the developers' marks are shown.
namespace redev {

class RedevEditor : public Component {
public:
    void Fields(FieldList& fields) override { fields.Method("clear", &RedevEditor::clear); }
    void clear();  // destroys all below its object at once
};

// The bounding box of an object's children.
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

// Removes itself when the game plays; its object stays.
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

// A node must be a child of a group. If there are several groups, the one that was refreshed last is the net.
class RedevEditorNetNode : public Component {
public:
    float radius = 10;  // distance within which the node finds its neighbours
    bool gizmosRadius = true;
    int connectMAx = 2;  // the highest number of links
    Color color;
    bool isEnd = false;                             // it has fewer than two neighbours
    std::vector<Ref<RedevEditorNetNode>> inRadius;  // the nearest first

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

// Makes a collider for each link: a bar with round ends.
class RedevEditorNetCollider : public RedevEditor {
public:
    float radius = 5;

    void Fields(FieldList& fields) override;
    void refresh();

private:
    void AddBar(Vec2 from, Vec2 to);
};

}  // namespace redev
