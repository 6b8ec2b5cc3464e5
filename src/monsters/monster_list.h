#pragma once

#include <vector>

#include "monsters/monster.h"

namespace pellorin {

// The living monsters of the battle, in the order in which they are updated. If a monster is added or removed
// during an update, this takes effect in the next update.
class MonsterList {
public:
    static MonsterList& Instance();

    // adds the monster at the end, unless it is already in the list
    void AddMonsterDistinctly(Monster& monster);
    void Remove_(Monster& monster);
    void Clear_();
    // with `onlyFriends`, only the hero's allies are updated
    void Update(float dt, bool onlyFriends = false);
    // Stops all monsters. Call this instead of `Update` in each frame in which people talk. Otherwise
    // monsters would continue to move, and finish their blows.
    void StandStill();

    int Count() const { return static_cast<int>(_array.size()); }
    Monster* operator[](int index) const;
    auto begin() const { return _array.begin(); }
    auto end() const { return _array.end(); }

private:
    void ReleaseHeld();

    std::vector<Ref<Monster>> _array, _list;  // the monsters in the present update, and those in the next one
    bool _dirty = false;
    std::vector<Ref<Monster>> _held;  // the monsters that StandStill has stopped; ReleaseHeld frees them
};

}  // namespace pellorin
