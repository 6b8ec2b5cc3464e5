#pragma once

#include <vector>

#include "monsters/monster.h"

namespace pellorin {

// The living monsters of the battle, which updates them in this order. If a monster is added or removed
// during an update, this takes effect in the next one.
class MonsterList {
public:
    static MonsterList& Instance();

    void AddMonsterDistinctly(Monster& monster);  // at the end of the list
    void Remove_(Monster& monster);
    void Clear_();
    void Update(float dt, bool onlyFriends = false);  // `onlyFriends`: updates only the hero's allies
    // Call it instead of `Update` in each frame in which people talk. Otherwise monsters would keep the speed
    // of their last step, and finish their blows.
    void StandStill();

    int Count() const { return static_cast<int>(_array.size()); }
    Monster* operator[](int index) const;
    auto begin() const { return _array.begin(); }
    auto end() const { return _array.end(); }

private:
    void LetGo();

    std::vector<Ref<Monster>> _array, _list;  // the monsters in the current update, and the list from now on
    bool _dirty = false;
    std::vector<Ref<Monster>> _held;  // the monsters that stand still
};

}  // namespace pellorin
