/*
 * Compares three jobs of the host's scene with a hand-written way of doing them: calling
 * components each frame, working out places below a moved root, and copying a template. Each
 * comparison creates its own objects, hands both ways to Compare and calls EndWorld, so that it
 * leaves nothing behind for the next one.
 */
#include <memory>
#include <vector>

#include "compare.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"

namespace bench {
namespace {

using host::CreateObject;
using host::Mat;
using host::Object;
using host::Vec3;

constexpr int kComponents = 20000;
constexpr int kBranches = 100, kTwigs = 99;  // with the branches 10,000 descendants
constexpr int kParts = 29;                   // of the copied template, below its root
constexpr int kCopies = 50;

// --- Callbacks ---

struct Counter : host::Component {
    float Sum = 0;
    void Update(float dt) override { Sum += dt; }
};
// Each one is allocated alone and called through a virtual function, so the bare loop also pays
// for the indirect call and for scattered memory.
struct BareCounter {
    virtual ~BareCounter() = default;
    virtual void Update(float dt) { Sum += dt; }
    float Sum = 0;
};

void CompareCallbacks() {
    std::vector<std::unique_ptr<BareCounter>> bare;
    for (int i = 0; i < kComponents; ++i) {
        CreateObject("Counter").Add<Counter>();
        bare.push_back(std::make_unique<BareCounter>());
    }
    host::StepFrame();
    Compare(
        "frame callbacks of 20,000 components", 1.5, [] { host::StepFrame(); },
        [&] {
            for (auto& counter : bare) {
                counter->Update(host::kFrameSeconds);
            }
        });
    host::EndWorld();
}

// --- Places ---

struct BareNode {
    // Index in the same list, or -1 for the root. Parents stand before their children, so one pass
    // from front to back finds each parent's World already renewed.
    int Parent;
    Vec3 Place;
    host::Quat Turn;
    Vec3 Scale{1, 1, 1};
    Mat World;
};

void ComparePlaces() {
    Object& root = CreateObject("Root");
    std::vector<Object*> objects;
    std::vector<BareNode> nodes{{-1, {}, {}, {1, 1, 1}, {}}};
    auto add = [&](Object& parent, int parentIndex, int number) -> Object& {
        Object& object = CreateObject("Node", &parent);
        Vec3 place{static_cast<float>(number), 1, 0};
        object.SetLocalPosition(place);
        objects.push_back(&object);
        // `nodes` also holds the root, so objects[i] belongs to nodes[i + 1].
        nodes.push_back({parentIndex, place, {}, {1, 1, 1}, {}});
        return object;
    };
    for (int i = 0; i < kBranches; ++i) {
        Object& branch = add(root, 0, i);
        // The branch has just been appended, so it is the last node: 1 for the first branch, 101
        // for the second, after 99 twigs.
        int index = static_cast<int>(nodes.size()) - 1;
        for (int j = 0; j < kTwigs; ++j) {
            add(branch, index, j);
        }
    }
    float x = 0;
    Compare(
        "moving a root, reading 10,000 descendants' places", 2,
        [&] {
            // A new x in each run moves everything below the root, so places worked out in an
            // earlier run can't be reused.
            root.SetLocalPosition({++x, 0, 0});
            float sum = 0;
            for (Object* object : objects) {
                sum += object->Position().x;
            }
            Use(sum);
        },
        [&] {
            nodes[0].Place = {++x, 0, 0};
            nodes[0].World = Mat::From(nodes[0].Place, nodes[0].Turn, nodes[0].Scale);
            float sum = 0;
            for (size_t i = 1; i < nodes.size(); ++i) {
                BareNode& node = nodes[i];
                node.World = nodes[static_cast<size_t>(node.Parent)].World *
                             Mat::From(node.Place, node.Turn, node.Scale);
                sum += node.World.place.x;
            }
            Use(sum);
        });
    host::EndWorld();
}

// --- Copies ---

struct Part : host::Component {
    float Speed = 3, Weight = 1;
    int Kind = 0;
    host::Ref<Object> Target;
    void Fields(host::FieldList& fields) override {
        fields.Add("Speed", Speed).Add("Weight", Weight).Add("Kind", Kind).Add("Target", Target);
    }
};

Part& AddPart(Object& object, Object& target) {
    Part& part = object.Add<Part>();
    part.Speed = 5;
    part.Weight = 2;
    part.Kind = 7;
    part.Target = target;
    return part;
}

// With three levels, like real figures: 30 objects with two components each.
void BuildFigure(Object& root) {
    AddPart(root, root);
    AddPart(root, root);
    Object* parent = &root;
    for (int i = 0; i < kParts; ++i) {
        // Numbers 0, 10 and 20 hang from the root and become the parent of those that follow: 1 to
        // 9 hang from 0, and 21 to 28 from 20.
        Object& object = CreateObject("Part", i % 10 == 0 ? &root : parent);
        parent = i % 10 == 0 ? &object : parent;
        object.SetLocalPosition({1, 2, 0});
        AddPart(object, root);
        AddPart(object, root);
    }
}

void CompareCopies() {
    Object& figure = host::CreateTemplate("Figure");
    BuildFigure(figure);
    std::vector<Object*> made;
    Compare(
        "copying a template of 30 objects and 60 components", 2,
        [&] {
            for (int i = 0; i < kCopies; ++i) {
                made.push_back(&host::Copy(figure));
            }
        },
        [&] {
            for (int i = 0; i < kCopies; ++i) {
                Object& root = CreateObject("Figure");
                // Makes the same figure from nothing with the host's own calls, so the comparison
                // is between Copy and building by hand.
                BuildFigure(root);
                made.push_back(&root);
            }
        },
        [&] {
            // Both sides leave their figures in `made`. The list is emptied along with them, since
            // its pointers are dead after DestroyNow.
            for (Object* object : made) {
                host::DestroyNow(object);
            }
            made.clear();
            host::StepFrame();
        });
    host::EndWorld();
}

}  // namespace

void CompareScenes() {
    CompareCallbacks();
    ComparePlaces();
    CompareCopies();
}

}  // namespace bench
