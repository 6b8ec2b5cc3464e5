/*
 * Loads for a profiler: divisions on separate heap objects against plain arrays, two searches for
 * the targets at a point, text comparisons, mass copying and a walk through a dictionary. Start()
 * prepares the data, so that the updates measure only the work itself.
 */
#include "debug/measurements.h"

#include "host/base/random.h"
#include "progress/without_battle.h"

namespace redev::performance_test {

void Manager::Start() {
    if (Root) {
        Root->CollectBelow(targets);
    }
    for (TheTarget* target : targets) {
        // Lets PhysicsOverLap() get from a collider to its target without a search through all
        // targets.
        _byCollider[target->Collider.Get()] = target;
    }
    colliders.reserve(1000);
    strs.resize(Size);
    for (int i = 0; i < Size; ++i) {
        heaps.emplace_back(std::make_unique<HeapThing>())->Number = i;
        for (std::vector<int>& each : numbers) {
            each.push_back(i);
        }
    }
}

void Manager::Update(float) {
    for (const auto& thing : heaps) {
        // Whole-number division: the largest value, 9999, becomes 3333, then 1111, and reaches 0
        // in the ninth update.
        thing->Number /= 3;
        thing->Number2 /= 3;
        thing->Number3 /= 3;
    }
    for (std::vector<int>& each : numbers) {
        for (int& number : each) {
            number /= 3;
        }
    }
}

int Manager::Iterator() {
    int hurt = 0;
    for (TheTarget* target : targets) {
        if (Contains(*target->Collider, kPlace)) {
            target->Hurt();
            ++hurt;
        }
    }
    return hurt;
}

int Manager::PhysicsOverLap() {
    colliders.clear();
    OverlapPoint(kPlace, colliders, {layerMask});
    for (const Collider* collider : colliders) {
        // Colliders that belong to no known target are skipped.
        if (auto target = _byCollider.find(collider); target != _byCollider.end()) {
            target->second->Hurt();
        }
    }
    return static_cast<int>(colliders.size());
}

void TestMnager::Fields(FieldList& fields) {
    fields.Add("CopyTimes", CopyTimes).Add("ToCopy", ToCopy).Add("Parent", Parent).Add("Noise", Noise);
    fields.Method("Copy", &TestMnager::Copy);
}

void TestMnager::Update(float) {
    const std::string text(Three);
    for (int i = 0; i < Count; ++i) {
        // The text equals Three, so all three comparisons run and Matches grows by 100000 per
        // frame.
        Matches += text == One || text == Two || text == Three;
    }
}

void TestMnager::Copy() {
    for (int i = 0; i < CopyTimes; ++i) {
        // The offset is relative to Parent. ToCopy must be set.
        host::Copy(*ToCopy, Parent.Get()).SetLocalPosition(RandomInBall() * Noise);
    }
}

void DictionaryTest::Start() {
    constexpr int kEntries = 10000;
    Owner().Add<WithoutBattle>();
    for (int i = 0; i < kEntries; ++i) {
        Dictionary[std::to_string(i)] = std::to_string(i);
    }
}

void DictionaryTest::Update(float) {
    for (const auto& [key, value] : Dictionary) {
        str = value;
    }
}

}  // namespace redev::performance_test
