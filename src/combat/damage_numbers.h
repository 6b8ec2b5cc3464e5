#pragma once

#include <array>

#include "framework/pools.h"
#include "host/drawing/sprite.h"

// The numbers that fly up where somebody is hit.
namespace redev::quastel {

// One of them. It leaves its parent, so that it stays where it was put.
class DamageNumber : public Component {
public:
    Ref<Label> Text;
    Color Tint{1, 1, 1, 1}, Nothing{1, 1, 1, 1};  // the other one when a hit came to nothing

    void Fields(FieldList& fields) override {
        fields.Add("Text", Text).Add("Tint", Tint).Add("Nothing", Nothing);
    }
    void Start() override { Owner().SetParent(nullptr); }
    void LateUpdate(float dt) override;
    void Refresh(float number, Vec3 position);
};

class DamageNumberPool : public PoolComponent<DamageNumber> {};

// Shows numbers over monsters, or over the hero: each a step higher than the last, and larger the more it
// exceeds the usual.
class DamageNumberManager : public Component {
public:
    Ref<quastel::DamageNumberPool> DamageNumberPool;
    int VerticalIndex = 0;  // the step of the next one
    bool DebugLog = false;
    std::array<int, 100> Numbers{};  // the last ones
    int index = 0;
    float SumInOneFrame = 0;  // of all that were ever shown

    void Fields(FieldList& fields) override;
    void Start() override;
    void Summon(int number, Area bounds);
    float Average() const;
    static DamageNumberManager* Instance();
};

// The battle's scene has one. None while it isn't there.
class DamageNumberManagers : public Component {
public:
    Ref<DamageNumberManager> MonsterNormal, Hero;

    void Fields(FieldList& fields) override { fields.Add("MonsterNormal", MonsterNormal).Add("Hero", Hero); }
    DamageNumberManager* MonsterSupereffective() const { return MonsterNormal.Get(); }
    static DamageNumberManagers* Instance();
};

}  // namespace redev::quastel
