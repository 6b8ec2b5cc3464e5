#pragma once

#include <array>
#include <unordered_map>

#include "components/contacts.h"
#include "host/physics/physics.h"
#include "host/scene/object.h"

// For developers who measure speed with a profiler. Each component does the same work in two ways, or does a
// lot of work, in each frame of its scene.
namespace redev::performance_test {

// Compares an array of structs with separate arrays for each number. Also compares two ways to find the
// targets at a position.
class Manager : public Component {
public:
    static constexpr int Size = 10000;
    static constexpr Vec2 kPlace{0.5f, 0.5f};

    Ref<Object> Root;  // the parent of the targets
    uint32_t layerMask = kAllLayers;

    void Fields(FieldList& fields) override { fields.Add("Root", Root).Add("layerMask", layerMask); }
    void Start() override;
    void Update(float dt) override;

    // Both functions hurt all targets at the position, and return their number.
    int Iterator();
    int PhysicsOverLap();

private:
    struct HeapThing {
        int Number = 0, Number2 = 0, Number3 = 0;
        std::string Str;
    };

    std::vector<TheTarget*> targets;
    std::unordered_map<const Collider*, TheTarget*> _byCollider;
    std::vector<Collider*> colliders;
    std::vector<std::unique_ptr<HeapThing>> heaps;
    std::vector<std::string> strs;
    std::array<std::vector<int>, 3> numbers;
};

// Compares many texts in each frame, and creates many copies of an object at once, so that developers can
// measure how much time this takes.
class TestMnager : public Component {
public:
    static constexpr int Count = 100000;  // comparisons per frame
    static constexpr std::string_view One = "One", Two = "Two", Three = "Three";

    int CopyTimes = 1000;
    Ref<Object> ToCopy, Parent;
    float Noise = 1;  // greatest random offset of the copies, in units
    int Matches = 0;  // how many of the compared texts were equal

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    void Copy();
};

// Loops over a large dictionary in each frame, so that developers can measure how much time this takes.
class DictionaryTest : public Component {
public:
    std::unordered_map<std::string, std::string> Dictionary;
    std::string str;  // stores each value, so that the loop does something

    void Start() override;
    void Update(float dt) override;
};

}  // namespace redev::performance_test
