#pragma once

#include <vector>

#include "components/fx_manager.h"
#include "framework/pools.h"
#include "host/drawing/sprite.h"
#include "host/physics/body.h"
#include "host/ui/graphics.h"

// Experience comes as orbs: some code grants an amount at a place, the scene's manager throws it as orbs
// worth 1, 10 or 100, and they count once they reach the hero.
namespace redev::quastel {

// One orb. Enabling it makes it scatter, then fly to its target; disabling it collects it.
class ExpComponent : public Component {
public:
    float TimeCounter = 0;  // seconds for which the orb still scatters
    Ref<Object> Target;
    Ref<host::Body> Body;
    float AddForce = 1;         // force towards the target, added in each frame
    float StartVelocity = 500;  // limit of the random speed with which the orb scatters
    int Value = 1;              // experience that the orb is worth
    Ref<FxManager> FxEnd;
    Ref<Sprite> Picture;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Update(float dt) override;
    void OnDisable() override;

private:
    int _worth = 0;  // experience that the orb gives: `Value`, or more in a New Game+
};

class ExpPool : public PoolComponent<ExpComponent> {};

// Throws the orbs. They are reused in turn; an orb that still flies when it is reused is collected at once.
class ExpManager : public Component {
public:
    Ref<ExpPool> ExpPoolOne, ExpPoolTen;  // for the smaller and for the bigger orbs
    Ref<FxManager> FxGenerated;           // plays when many orbs are thrown
    Ref<Object> Target;                   // near the hero

    static ExpManager* Instance();  // the manager in the loaded scenes, or null

    void Fields(FieldList& fields) override;
    void Update(float) override { FxGenerated->RuntimeUpdate(); }

    // Throws orbs that are worth `count` together. Above 100 the last digit is dropped.
    void Generate(int count, Vec2 position);
    void CollectAll();  // counts all orbs at once that still fly
    // Throws `digit1` orbs from the first pool and `digit2` from the second, each with its value. The effect
    // plays if `count` is above `fxThreshold`.
    void Exp(int count, Vec2 position, int digit1, int digit1Value, int digit2, int digit2Value,
             int fxThreshold);
    static void Exp(ExpPool& pool, Vec3 position, int value);

    void SetTarget(const std::vector<Ref<ExpComponent>>& exps);
    void EditorSetup();  // sets the target of all orbs
};

// Shows the player's experience, and grants an achievement when it is high.
class ExpUI : public Component {
public:
    Ref<Text> Number;  // null if another display shows it

    void Fields(FieldList& fields) override { fields.Add("Number", Number); }
    void Update(float) override;

private:
    bool over2000 = false;
};

}  // namespace redev::quastel
