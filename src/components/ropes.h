#pragma once

#include <limits>
#include <vector>

#include "framework/names.h"
#include "host/physics/joint.h"
#include "host/scene/object.h"

// Chains and ropes between two moving points, such as the rope of the hook that the hero throws, or the chain
// of a monster. The code that throws a rope owns it. In each frame it sets the ends and the number of nodes,
// and calls Update. All objects of a rope are created at the start. Those that aren't in use are placed far
// away.
namespace redev {

class Rope {
public:
    Ref<Object> NodeBridgePrefab;  // template for a link between two nodes
    Ref<Object> NodePrefab;        // template for a node
    Vec2 Head, Tail;     // the two ends in world coordinates; if a value is NaN, this end stays where it was
    int NodesCount = 0;  // nodes in use
    float NodeDegreeOffset = 90;  // angle between the direction of a link and its sprite, in degrees
    Vec2 RenderOffset;            // no code reads it
    Vec2 DownLeft{-std::numeric_limits<float>::infinity(),
                  -std::numeric_limits<float>::infinity()};  // nodes can't fall below this y

    virtual ~Rope() = default;
    virtual void Initialize() = 0;  // creates the objects of the rope
    virtual void Update() = 0;      // moves and shows the rope; call it in each frame
    virtual void Destroy() = 0;     // destroys the objects
};

class IChain {
public:
    virtual ~IChain() = default;
    virtual int Nodes() const = 0;
    virtual bool TryGetNodePosition(int nodeIndex, Vec2& position) const = 0;
};

// A rope that swings without the physics engine. Its nodes fall, but can't be farther from their neighbours
// than Radius().
class RopeSimple : public Rope, public IChain {
public:
    static constexpr int kMostNodes = 50;

    Vec3 OuterSpace{3423424, 3423424, 0};  // where unused links are placed
    float GravityScalar = 1;
    int MostNodes = kMostNodes;  // number of nodes for which Initialize creates objects; at most kMostNodes

    RopeSimple() = default;
    // `link` is the template for the links; this constructor also calls Initialize
    explicit RopeSimple(Object& link);

    void Initialize() override;
    void Update() override;
    void Destroy() override;
    // For a rope that is pulled tight: call this instead of Update. The rope doesn't swing. Its middle hangs
    // down by `sag`.
    void Stretch(float sag);
    // Hides the rope until the next Update.
    void Hide();

    // Returns the greatest allowed distance between two neighbouring nodes, in units.
    float Radius() const { return _radius; }
    void SetRadius(float radius) { _radius = radius; }
    // Moves all nodes to one point, such as the hand that throws the rope. The nodes keep their velocity.
    void SetAllPosition(Vec2 handPosition);

    int Nodes() const override { return NodesCount; }
    // Reads a node's position. If there is no node with this index, returns false and sets `position` to (0,
    // 0). Nodes that aren't in use have a position, too.
    bool TryGetNodePosition(int nodeIndex, Vec2& position) const override;
    Vec2 GetNodePosition(int i) const;
    // The objects of the links, beginning at the head. There is one more link than there are nodes.
    const std::vector<Ref<Object>>& NodesTransform() const { return _nodesStick; }

private:
    struct Node {
        Ref<Object> Figure;  // null if there is no template for nodes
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

// A rope made of physics bodies and joints, so that it can lie on things and can be pushed. The template of a
// node has a body and two joints: one to the next node towards the head, and one to the next node towards the
// tail.
class RopeRigidboy : public Rope {
public:
    static constexpr int kMostNodes = 10;

    Vec3 OuterSpace{34235525120, 34234243072, 0};  // where unused nodes are placed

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

    Vec2 _defaultAnchor;  // offset from the middle of a node to its end
    std::vector<Node> _nodes;
    int _lastNodes = 0;
};

// A rope to try out. It hangs between the scene's objects "Head" and "Tail". The key J adds a node, K removes
// a node, and L starts again.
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
