#pragma once

#include <vector>

#include "components/fx_manager.h"
#include "framework/pools.h"
#include "host/drawing/sprite.h"
#include "host/physics/body.h"
#include "host/ui/graphics.h"

// Experience comes as orbs: somebody grants an amount at a place, the scene's manager throws it as orbs worth
// 1, 10 or 100, and they count once they reach the hero.
namespace redev::quastel {

// One orb. Enabled it scatters, then flies to its target; disabling it collects it.
class ExpComponent : public Component {
public:
    float TimeCounter = 0;  // seconds of scattering that are left
    Ref<Object> Target;
    Ref<host::Body> Body;
    float AddForce = 1;         // towards the target, each frame
    float StartVelocity = 500;  // at most, in any direction
    int Value = 1;              // experience
    Ref<FxManager> FxEnd;
    Ref<Sprite> Picture;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Update(float dt) override;
    void OnDisable() override;

private:
    int _worth = 0;  // more than its value on a second journey
};

class ExpPool : public PoolComponent<ExpComponent> {};

// Throws the orbs. They are used in turn, and one that still flies when its turn comes is collected at once.
class ExpManager : public Component {
public:
    Ref<ExpPool> ExpPoolOne, ExpPoolTen;  // the smaller orbs, and the bigger ones
    Ref<FxManager> FxGenerated;           // for larger amounts
    Ref<Object> Target;                   // near the hero

    static ExpManager* Instance();  // of the loaded scenes, or none

    void Fields(FieldList& fields) override;
    void Update(float) override { FxGenerated->RuntimeUpdate(); }

    // Above 100 the last digit is dropped.
    void Generate(int count, Vec2 position);
    void CollectAll();  // all that still fly count at once
    // So many orbs of one value from the first pool and of another from the second; the effect plays where
    // `count` is above `fxThreshold`.
    void Exp(int count, Vec2 position, int digit1, int digit1Value, int digit2, int digit2Value,
             int fxThreshold);
    static void Exp(ExpPool& pool, Vec3 position, int value);

    void SetTarget(const std::vector<Ref<ExpComponent>>& exps);
    void EditorSetup();  // tells all orbs their target
};

// Watches the player's experience, and honours him for much of it.
class ExpUI : public Component {
public:
    Ref<Text> Number;  // may be none, where another display shows it

    void Fields(FieldList& fields) override { fields.Add("Number", Number); }
    void Update(float) override;

private:
    bool over2000 = false;
};

}  // namespace redev::quastel
