#pragma once

#include <vector>

#include "host/drawing/sprite.h"
#include "monsters/monster.h"

namespace pellorin {

// A place of the stage where a monster waits: it appears as soon as the hero or the picture comes near, and
// lives on by itself. A boss who was beaten there stays away: the saved game remembers him among the stage's
// triggers.
class Spawner {
public:
    static constexpr float kNear = 4;  // units

    Vec2 Position;
    MonsterData2& Data;
    Ref<Sprite> Marker;           // its picture decides the kind; never shown
    float EulerAnglesY = 0;       // which way the monster looks first
    Ingredient3* Drop = nullptr;  // replaces the drop of its kind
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

// All spawners of a stage. The battle's contents own it; the battle updates it each frame.
class SpawnersUpdater {
public:
    std::vector<std::shared_ptr<Spawner>> Spanwers;

    void Collect();  // the objects of the stage that are marked "[Spawner]"
    void Update();
    void Stop(const Object& marker);
    void Destory() { Spanwers.clear(); }
};

}  // namespace pellorin
