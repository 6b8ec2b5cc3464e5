#pragma once

#include <vector>

#include "monsters/monster.h"

namespace pellorin {

// The living monsters of the battle, which updates them in this order. A monster that joins or leaves during
// a step counts from the next one on.
class MonsterList {
public:
    static MonsterList& Instance();

    void AddMonsterDistinctly(Monster& monster);  // at the end of the list
    void Remove_(Monster& monster);
    void Clear_();
    void Update(float dt, bool onlyFriends = false);  // `onlyFriends`: only those of the hero
    // Call it in each frame in which monsters don't step because people talk: otherwise they would run on,
    // and finish their blows.
    void StandStill();

    int Count() const { return static_cast<int>(_array.size()); }
    Monster* operator[](int index) const;
    auto begin() const { return _array.begin(); }
    auto end() const { return _array.end(); }

private:
    void LetGo();

    std::vector<Ref<Monster>> _array, _list;  // the monsters in this step, and in the list now
    bool _dirty = false;
    std::vector<Ref<Monster>> _held;  // the monsters that stand still
};

}  // namespace pellorin
