#pragma once

#include <vector>

#include "components/fx_manager.h"
#include "framework/pools.h"
#include "host/drawing/sprite.h"
#include "host/physics/body.h"
#include "host/ui/graphics.h"

// Experience points are shown as orbs. Other code grants an amount at a position, and ExpManager throws orbs
// that are worth 1, 10 or 100 points. The player gets the points when the orbs reach the hero.
namespace redev::quastel {

// One orb. When it is enabled, it scatters, and then flies to its target. When it is disabled, the player
// gets its points.
class ExpComponent : public Component {
public:
    float TimeCounter = 0;  // how many more seconds the orb scatters
    Ref<Object> Target;
    Ref<host::Body> Body;
    float AddForce = 1;         // force that pulls the orb to its target, added in each frame
    float StartVelocity = 500;  // units per second; the orb scatters at random, at most this fast
    int Value = 1;              // how many experience points the orb is worth
    Ref<FxManager> FxEnd;
    Ref<Sprite> Picture;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Update(float dt) override;
    void OnDisable() override;

private:
    int _worth = 0;  // how many points the player gets: `Value`, or more in a New Game+
};

class ExpPool : public PoolComponent<ExpComponent> {};

// Throws the experience orbs. They are used in turn. If an orb is still flying when it is used again, the
// player gets its points at once.
class ExpManager : public Component {
public:
    Ref<ExpPool> ExpPoolOne, ExpPoolTen;  // the first is for small orbs, the second for big ones
    Ref<FxManager> FxGenerated;           // plays when many orbs are thrown at once
    Ref<Object> Target;                   // where the orbs fly to, near the hero

    static ExpManager* Instance();  // returns the ExpManager in the loaded scenes, or null

    void Fields(FieldList& fields) override;
    void Update(float) override { FxGenerated->RuntimeUpdate(); }

    // Throws orbs that are worth `count` points together. If `count` is above 100, it is rounded down to a
    // multiple of 10.
    void Generate(int count, Vec2 position);
    void CollectAll();  // gives the player the points of all orbs that are still flying
    // Throws `digit1` orbs from the first pool and `digit2` orbs from the second pool, with the values
    // `digit1Value` and `digit2Value`. The effect plays if `count` is above `fxThreshold`.
    void Exp(int count, Vec2 position, int digit1, int digit1Value, int digit2, int digit2Value,
             int fxThreshold);
    static void Exp(ExpPool& pool, Vec3 position, int value);

    void SetTarget(const std::vector<Ref<ExpComponent>>& exps);
    void EditorSetup();  // sets the target of all orbs
};

// Shows the player's experience points. Grants an achievement when there are many.
class ExpUI : public Component {
public:
    Ref<Text> Number;  // the label; null if another display shows the points

    void Fields(FieldList& fields) override { fields.Add("Number", Number); }
    void Update(float) override;

private:
    bool over2000 = false;
};

}  // namespace redev::quastel
