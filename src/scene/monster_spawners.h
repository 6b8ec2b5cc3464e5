#pragma once

#include <vector>

#include "host/drawing/sprite.h"
#include "monsters/monster.h"

namespace pellorin {

// A position at which a monster appears when the hero or the edge of the view gets near. A boss doesn't
// appear again after he was beaten, because the saved game contains his death.
class Spawner {
public:
    static constexpr float kSpawnDistance = 4;  // in units; the monster appears when the hero is this near

    Vec2 Position;
    MonsterData2& Data;
    Ref<Sprite> Marker;           // never visible; its picture only says which kind of monster appears here
    float EulerAnglesY = 0;       // the direction in which the monster looks at first
    Ingredient3* Drop = nullptr;  // replaces the usual item that this kind drops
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

// All spawners of a stage. `BattleManager2` owns this list, and the battle updates it in each frame.
class SpawnersUpdater {
public:
    std::vector<std::shared_ptr<Spawner>> Spanwers;

    void Collect();  // finds the objects of the stage with "[Spawner]" in their names
    void Update();
    void Stop(const Object& marker);
    void Destory() { Spanwers.clear(); }
};

}  // namespace pellorin
