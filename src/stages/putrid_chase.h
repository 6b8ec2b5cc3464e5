#pragma once

#include <array>

#include "combat/damage_modules.h"
#include "components/game/fx_pool.h"
#include "scene/scene_data.h"
#include "scene/script_nodes.h"

// The boss Putrid rises from his coffin in the deep ruins. He can't be hurt, so the hero has to run away.
namespace pellorin {

// Shows an effect where a hit touches a boss who can't be hurt.
class PutridFx : public quastel::DefensiveModule {
public:
    static std::shared_ptr<PutridFx> Create(Object& effect) { return std::make_shared<PutridFx>(effect); }
    explicit PutridFx(Object& effect) : _fx(effect, Fx::kUsualCount, false) {}
    void HitCallback(const quastel::AttackFormulaBelt& belt) override;

private:
    Fx _fx;
};

// A bullet that Putrid throws at the hero. For two seconds it becomes slower and turns towards the hero. Then
// it flies faster and faster to the place where he was at that moment.
struct PutridBullet {
    Ref<Object> Root;
    Vec2 Velocity;

    void Init() { _counter = 2; }
    void Update(float dt, Vec2 hero);

private:
    float _counter = 0;  // how many more seconds the bullet turns towards the hero
    Vec2 _direction;     // direction to the place where the hero was when the bullet stopped turning
};

// Putrid floats towards the hero. He becomes faster each second, and never stays far behind.
// BattleManager2Component updates the chase while the player can control the hero.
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
    float _shootingCounter = 5, _duration = 2;  // seconds until the next shot, and seconds between two shots
    float _speed = 0.74f;                       // units per second
    float _readingTimeLeft = 6;                 // how many more seconds a text tells the player where to run
};

// A step in the stage's script in which Putrid begins to chase the hero. It also shows the hero's allies and
// all objects that were hidden before.
class PutridComing : public Deed {
public:
    void Enter(const TimelinePlace& place) override;
    void AddNeeds(StageNeeds& needs, std::string_view path) const override;

private:
    Ref<Object> _root;
};

// Putrid's room. At each visit, the hero's allies only join him after Putrid has woken.
class PutridsRoom : public SceneData {
public:
    PutridsRoom() { SpawningAlly = false; }
    void Reset() override {
        SceneData::Reset();
        SpawningAlly = false;
    }
};

}  // namespace pellorin
