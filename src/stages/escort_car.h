#pragma once

#include <array>
#include <string>
#include <vector>

#include "combat/damage_modules.h"
#include "combat/offensive.h"
#include "components/game/fx_pool.h"
#include "host/animation/animator.h"
#include "host/ui/rect.h"

// The car that takes a sick friend up the mountain: how it reacts to hits, the gun on its roof, and its
// health bar.
namespace pellorin::Stage_Chpt02_mountain_C04 {

class _Chpt02_mountain_C04;

// The health bar of the car. A second bar behind it shrinks later, and so shows the health that was just
// lost.
class HealthUI {
public:
    HealthUI(Object& root, Rect& value, Rect& delta, Animator& shaker);
    void Update(float dt, float rate);
    void Show() { root->SetActive(true); }
    void Hide() { root->SetActive(false); }

private:
    Ref<Animator> shaker;
    Ref<Object> root;
    Ref<Rect> value, delta;
    Vec2 max;  // size of the full bar
    // The car's health in the last frame, from 0 to 1, and the seconds until the bar `delta` shrinks.
    float LastRate = 0, counterDelay = 0;
    float deltaRate = 0, vel = 0;
    std::array<const char*, 2> shakes{"UIHealthBarShake", "Shake2"};
};

// Stops the car for one second after each hit; then the car gets faster again. After several bites into the
// wheels a text warns the hero, because he can't see the wheels from the roof.
class GrillCar : public quastel::DefensiveModule {
public:
    explicit GrillCar(_Chpt02_mountain_C04& stage) : chpt02_mountain_C04(stage) {}
    void HitCallback(const quastel::AttackFormulaBelt& belt) override;
    void UpdateWith(float dt);
    void SpeedUpAnew() { speedUpCounter = 0; }

private:
    void FeelBite();

    _Chpt02_mountain_C04& chpt02_mountain_C04;
    float _bites = 0;          // number of recent bites into the wheels
    float delay = 0;           // seconds until the car continues
    float speedUpCounter = 0;  // seconds since the car has last started to move
};

struct TurretBullet {
    bool active = false;
    Vec2 Postion, Velocity;
    Ref<Object> Transform;
};

// The gun on the roof. When the hero hits the gun, it turns and shoots to where he aims. Nothing can damage
// it.
class TurretControl : public quastel::DefensiveModule {
public:
    explicit TurretControl(Object& turret);
    quastel::DamageTypes Calculate(quastel::DamageTypes, quastel::Offensive&, quastel::Defensive&) override {
        return {};
    }
    void HitCallback(const quastel::AttackFormulaBelt& belt) override;
    void UpdateWith(float dt);
    void TakeShotsAway();
    void Rest();  // stops the gun: it ignores all further hits, even those of burning

private:
    void Burst(TurretBullet& bullet);
    static void Park(TurretBullet& bullet);

    Ref<Object> gunpoint;
    float cooldown = 0;  // seconds until the next shot
    std::unique_ptr<Fx> fxEnd;
    std::array<TurretBullet, 10> bullets;
    size_t bulletIndex = 0;
};

// Plays a sound when the car hits somebody.
class HitSfx : public quastel::IHitCallback2 {
public:
    std::string Sfx;
    explicit HitSfx(std::string sfx) : Sfx(std::move(sfx)) {}
    void Callback(const quastel::AttackFormulaBelt& belt) override;
};

// Blocks the end of the road until the car breaks through.
class Roadblock : public Component {
public:
    Ref<Collider> Ram;  // the collider of the car that opens the road

    void Fields(FieldList& fields) override { fields.Add("Ram", Ram); }
    void Update(float dt) override;
};

}  // namespace pellorin::Stage_Chpt02_mountain_C04
