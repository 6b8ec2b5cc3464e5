#pragma once

#include <vector>

#include "host/drawing/sprite.h"
#include "monsters/monster.h"

namespace pellorin {

// A place in the stage where a monster appears as soon as the hero or the edge of the view comes near. A boss
// who was beaten there doesn't appear again: the saved game stores this as a trigger.
class Spawner {
public:
    static constexpr float kSpawnDistance = 4;  // units

    Vec2 Position;
    MonsterData2& Data;
    Ref<Sprite> Marker;           // its sprite decides the kind of monster; never shown
    float EulerAnglesY = 0;       // the direction in which the monster looks first
    Ingredient3* Drop = nullptr;  // replaces the drop of the monster's kind
    bool Active = true;

    Spawner(MonsterData2& data, Vec2 position, std::string name)
        : Position(position), Data(data), _name(std::move(name)) {}

    void Update(Vec2 hero);
    void Spawn();
    Monster* MinionMonster() const { return _monster.get(); }
    bool HasSpawned() const { return _hasSpawned; }

private:
    std::string BossRecord() const;

    const std::string _name;
    std::shared_ptr<Monster> _monster;
    bool _hasSpawned = false;
};

// All spawners of a stage. `BattleManager2` owns it; the battle updates it each frame.
class SpawnersUpdater {
public:
    std::vector<std::shared_ptr<Spawner>> Spanwers;

    void Collect();  // finds the stage's objects that are marked "[Spawner]"
    void Update();
    void Stop(const Object& marker);
    void Destory() { Spanwers.clear(); }
};

}  // namespace pellorin
