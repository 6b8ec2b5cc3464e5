#pragma once

#include <limits>
#include <vector>

#include "framework/names.h"
#include "host/physics/joint.h"
#include "host/scene/object.h"

// Chains and ropes between two moving points: the hook that flies from the hero's hand, a monster on its
// chain. The code that throws one owns it: in each frame it says where the ends are and how many nodes there
// are, and calls Update. All its objects are made once; those not in use are parked far away.
namespace redev {

class Rope {
public:
    Ref<Object> NodeBridgePrefab;  // what a link between two nodes looks like
    Ref<Object> NodePrefab;        // what a node is or looks like
    Vec2 Head, Tail;               // in the world; a broken number leaves the end where it was
    int NodesCount = 0;            // in use
    float NodeDegreeOffset = 90;   // turns each link's picture into its direction
    Vec2 RenderOffset;             // for owners that draw it elsewhere
    Vec2 DownLeft{-std::numeric_limits<float>::infinity(),
                  -std::numeric_limits<float>::infinity()};  // its y is the floor

    virtual ~Rope() = default;
    virtual void Initialize() = 0;  // makes the objects
    virtual void Update() = 0;      // one frame
    virtual void Destroy() = 0;     // ends the objects
};

class IChain {
public:
    virtual ~IChain() = default;
    virtual int Nodes() const = 0;
    virtual bool TryGetNodePosition(int nodeIndex, Vec2& position) const = 0;
};

// Swings by itself, without the physics: heavy points that keep so near to their neighbours.
class RopeSimple : public Rope, public IChain {
public:
    static constexpr int kMostNodes = 50;

    Vec3 OuterSpace{3423424, 3423424, 0};  // where links rest
    float GravityScalar = 1;
    int MostNodes = kMostNodes;  // for which Initialize makes objects; no more than that

    RopeSimple() = default;
    explicit RopeSimple(Object& link);  // ready for use

    void Initialize() override;
    void Update() override;
    void Destroy() override;
    // Call it in place of Update for a rope that is pulled tight: it doesn't swing, and hangs through so far
    // in the middle.
    void Stretch(float sag);
    // Takes it out of sight until the next Update.
    void Hide();

    // The longest that the way between two neighbours may be.
    float Radius() const { return _radius; }
    void SetRadius(float radius) { _radius = radius; }
    // Moves all nodes to one point, such as the hand that throws it. They keep their speed.
    void SetAllPosition(Vec2 handPosition);

    int Nodes() const override { return NodesCount; }
    // Works for nodes that aren't in use, too; false and (0, 0) where there is no such node.
    bool TryGetNodePosition(int nodeIndex, Vec2& position) const override;
    Vec2 GetNodePosition(int i) const;
    // The links from the head on, one more than there are nodes.
    const std::vector<Ref<Object>>& NodesTransform() const { return _nodesStick; }

private:
    struct Node {
        Ref<Object> Figure;  // none without a node template
        Vec2 Position, Velocity;
    };
    void Swing(size_t count, float dt);
    void Fall(Node& node, Vec2 head, Vec2 tail, float dt) const;
    void PullTo(Node& node, Vec2 anchor) const;
    void Show(size_t count);
    void ShowLink(Object* link, Vec2 start, Vec2 end) const;

    std::vector<Node> _nodes;
    std::vector<Ref<Object>> _nodesStick;
    int _lastNodes = 0;
    float _radius = 0.3f;
    Vec2 _head, _tail;  // the ends as they were last known
    float _floor = -std::numeric_limits<float>::infinity();
};

// Made of bodies and joints, so that it lies on things and can be pushed. The node template has a body and
// two joints, to the neighbour on the head's side and to that on the tail's.
class RopeRigidboy : public Rope {
public:
    static constexpr int kMostNodes = 10;

    Vec3 OuterSpace{34235525120, 34234243072, 0};  // where nodes rest

    void Initialize() override;
    void Update() override;
    void Destroy() override;
    void Rebind();

private:
    struct Node {
        Ref<Joint> joinHead, joinTail;
        Ref<Body> Rigidbody;
    };
    void Use(Node& node, bool used);

    Vec2 _defaultAnchor;  // from a node's middle to its end
    std::vector<Node> _nodes;
    int _lastNodes = 0;
};

// A rope to play with, between the scene's objects "Head" and "Tail": J adds a node, K takes one away, L
// starts anew.
class RopeExample : public Component {
public:
    RopeSimple Rope;

    void Start() override;
    void Update(float dt) override;
    void OnDestroy() override { Rope.Destroy(); }

private:
    Ref<Object> _head, _tail;
};

}  // namespace redev
