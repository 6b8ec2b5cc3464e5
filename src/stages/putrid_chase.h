#pragma once

#include <array>

#include "combat/damage_modules.h"
#include "components/game/fx_pool.h"
#include "scene/scene_data.h"
#include "scene/script_nodes.h"

// Putrid rises from his coffin in the deep ruins, and the hero can only run.
namespace pellorin {

// For somebody whom no blow hurts: shows where a blow has landed.
class PutridFx : public quastel::DefensiveModule {
public:
    static std::shared_ptr<PutridFx> Create(Object& effect) { return std::make_shared<PutridFx>(effect); }
    explicit PutridFx(Object& effect) : _fx(effect, Fx::kUsualCount, false) {}
    void HitCallback(const quastel::AttackFormulaBelt& belt) override;

private:
    Fx _fx;
};

// Thrown at the hero: it brakes and looks at him for two seconds, then it flies to where he was, quicker and
// quicker.
struct PutridBullet {
    Ref<Object> Root;
    Vec2 Velocity;

    void Init() { _counter = 2; }
    void Update(float dt, Vec2 hero);

private:
    float _counter = 0;  // seconds for which it still follows the hero
    Vec2 _direction;     // towards the place where it saw the hero last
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
    float _shootingCounter = 5, _duration = 2;  // seconds until the next shot, and between two shots
    float _speed = 0.74f;                       // units a second
    float _reads = 6;                           // seconds for which a slip tells the hero where to run
};

// The node in the stage's script in which Putrid begins the chase. The hero's allies and all objects that
// were hidden until now appear with him.
class PutridComing : public Deed {
public:
    void Enter(const TimelinePlace& place) override;
    void AddNeeds(StageNeeds& needs, std::string_view path) const override;

private:
    Ref<Object> _root;
};

// Putrid's room. At each visit the hero walks through it in peace until he wakes the boss.
class PutridsRoom : public SceneData {
public:
    PutridsRoom() { SpawningAlly = false; }
    void Reset() override {
        SceneData::Reset();
        SpawningAlly = false;
    }
};

}  // namespace pellorin
