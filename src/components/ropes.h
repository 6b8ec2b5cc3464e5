#pragma once

#include <limits>
#include <vector>

#include "framework/names.h"
#include "host/physics/joint.h"
#include "host/scene/object.h"

// Chains and ropes between two moving points: the hook that flies from the hero's hand, a monster on its
// chain. The code that throws a rope owns it: in each frame it sets the ends and the number of nodes, and
// calls Update. All its objects are created at once; those not in use are parked far away.
namespace redev {

class Rope {
public:
    Ref<Object> NodeBridgePrefab;  // template for a link between two nodes
    Ref<Object> NodePrefab;        // template for a node
    Vec2 Head, Tail;               // in the world; if a value is NaN, that end stays where it was
    int NodesCount = 0;            // nodes in use
    float NodeDegreeOffset = 90;   // degrees between each link's sprite and its direction
    Vec2 RenderOffset;             // unused by the rope itself; for code that draws it at an offset
    Vec2 DownLeft{-std::numeric_limits<float>::infinity(),
                  -std::numeric_limits<float>::infinity()};  // nodes don't fall below its y

    virtual ~Rope() = default;
    virtual void Initialize() = 0;  // creates the objects
    virtual void Update() = 0;      // moves and shows the rope; call it in each frame
    virtual void Destroy() = 0;     // destroys the objects
};

class IChain {
public:
    virtual ~IChain() = default;
    virtual int Nodes() const = 0;
    virtual bool TryGetNodePosition(int nodeIndex, Vec2& position) const = 0;
};

// A rope that swings without the physics engine: its nodes fall, but stay within a distance of their
// neighbours.
class RopeSimple : public Rope, public IChain {
public:
    static constexpr int kMostNodes = 50;

    Vec3 OuterSpace{3423424, 3423424, 0};  // where unused links are parked
    float GravityScalar = 1;
    int MostNodes = kMostNodes;  // the number of objects that Initialize creates; at most kMostNodes

    RopeSimple() = default;
    explicit RopeSimple(Object& link);  // also calls Initialize; `link` is the template for links

    void Initialize() override;
    void Update() override;
    void Destroy() override;
    // Call it instead of Update for a rope that is pulled tight: it doesn't swing, and sags by `sag` in the
    // middle.
    void Stretch(float sag);
    // Hides the rope until the next Update.
    void Hide();

    // The greatest distance between two neighbours.
    float Radius() const { return _radius; }
    void SetRadius(float radius) { _radius = radius; }
    // Moves all nodes to one point, such as the hand that throws the rope. They keep their velocity.
    void SetAllPosition(Vec2 handPosition);

    int Nodes() const override { return NodesCount; }
    // Also works for nodes that aren't in use. If there is no node with this index, returns false and sets
    // `position` to (0, 0).
    bool TryGetNodePosition(int nodeIndex, Vec2& position) const override;
    Vec2 GetNodePosition(int i) const;
    // The links, beginning at the head; one more than there are nodes.
    const std::vector<Ref<Object>>& NodesTransform() const { return _nodesStick; }

private:
    struct Node {
        Ref<Object> Figure;  // null without a node template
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
    Vec2 _head, _tail;  // the last values of Head and Tail that weren't NaN
    float _floor = -std::numeric_limits<float>::infinity();
};

// A rope of bodies and joints, so that it can lie on things and be pushed. The node template has a body and
// two joints: one to the neighbour towards the head, and one to the neighbour towards the tail.
class RopeRigidboy : public Rope {
public:
    static constexpr int kMostNodes = 10;

    Vec3 OuterSpace{34235525120, 34234243072, 0};  // where unused nodes are parked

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

// A rope for trying out, between the scene's objects "Head" and "Tail": J adds a node, K removes one, L
// restarts.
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
