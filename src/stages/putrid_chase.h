#pragma once

#include <array>

#include "combat/damage_modules.h"
#include "components/game/fx_pool.h"
#include "scene/scene_data.h"
#include "scene/script_nodes.h"

// The boss Putrid rises from his coffin in the deep ruins. He can't be hurt, so the hero has to run.
namespace pellorin {

// For a boss who can't be hurt: shows where a hit has landed.
class PutridFx : public quastel::DefensiveModule {
public:
    static std::shared_ptr<PutridFx> Create(Object& effect) { return std::make_shared<PutridFx>(effect); }
    explicit PutridFx(Object& effect) : _fx(effect, Fx::kUsualCount, false) {}
    void HitCallback(const quastel::AttackFormulaBelt& belt) override;

private:
    Fx _fx;
};

// A bullet that Putrid throws at the hero. It brakes and turns to him for two seconds, then flies to where he
// was, faster and faster.
struct PutridBullet {
    Ref<Object> Root;
    Vec2 Velocity;

    void Init() { _counter = 2; }
    void Update(float dt, Vec2 hero);

private:
    float _counter = 0;  // seconds for which the bullet still turns to the hero
    Vec2 _direction;     // towards the place where the hero was at the end of that time
};

// The putrid boss drifts towards the hero, faster each second, and never falls far behind. The battle's
// runtime drives the chase as long as the hero can be controlled.
class PutruidChasing {
public:
    Ref<Object> Root;

    explicit PutruidChasing(Object& root) : Root(root) {}
    void Initialize();
    void Update(float dt);

private:
    void Follow(float dt, Vec2 way);
    void Shoot(Vec2 way);

    std::array<PutridBullet, 30> _bullets;
    size_t _indexBullet = 0;
    Ref<Object> _gunPoint;
    float _shootingCounter = 5, _duration = 2;  // seconds until the next shot, and from shot to shot
    float _speed = 0.74f;                       // units per second
    float _reads = 6;                           // seconds for which a text tells the player where to run
};

// The node in the stage's script in which Putrid begins the chase. Also shows the hero's allies and all
// objects that were hidden until then.
class PutridComing : public Deed {
public:
    void Enter(const TimelinePlace& place) override;
    void AddNeeds(StageNeeds& needs, std::string_view path) const override;

private:
    Ref<Object> _root;
};

// Putrid's room. In each visit, nothing attacks the hero there until he wakes the boss.
class PutridsRoom : public SceneData {
public:
    PutridsRoom() { SpawningAlly = false; }
    void Reset() override {
        SceneData::Reset();
        SpawningAlly = false;
    }
};

}  // namespace pellorin
