/*
 * Keeps the monsters of the battle and updates them in order. Additions and removals change
 * `_list` and set `_dirty`; the next `Update` copies it to `_array`, over which the loops run, so
 * a monster can die or appear in the middle of a loop. `StandStill` switches off the simulation of
 * bodies and notes them in `_held`, and `Update` first releases them.
 */
#include "monsters/monster_list.h"

#include "hero/animation_graph.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"

namespace pellorin {

// Monsters are destroyed first, because that still removes them from the list one by one.
const AtScenesEnd forgetMonsters([] {
    Monster::Clear();
    MonsterList::Instance().Clear_();
});

MonsterList& MonsterList::Instance() {
    static MonsterList list;
    return list;
}

void MonsterList::AddMonsterDistinctly(Monster& monster) {
    // A monster that is already in the list moves to its end. `Remove_` also sets `_dirty` for the
    // addition.
    Remove_(monster);
    _list.emplace_back(monster);
}

void MonsterList::Remove_(Monster& monster) {
    std::erase(_list, Ref<Monster>(monster));
    _dirty = true;
}

void MonsterList::Clear_() {
    _list.clear();
    _dirty = true;
}

void MonsterList::Update(float dt, bool onlyFriends) {
    ReleaseHeld();
    if (std::exchange(_dirty, false)) {
        _array = _list;
        for (size_t i = 0; i < _array.size(); ++i) {
            if (_array[i]) {
                _array[i]->Index = static_cast<int>(i);
            }
        }
    }
    for (size_t i = 0; i < _array.size(); ++i) {
        // Checked again for each monster, because an earlier one in this loop may have destroyed
        // it.
        if (Monster* monster = _array[i].Get(); monster && (!onlyFriends || monster->isHeroFaction())) {
            RunGuarded(monster->InstanceName, [&] { monster->FixedUpdate(dt); });
        }
    }
}

void MonsterList::StandStill() {
    for (const Ref<Monster>& monster : _array) {
        if (!monster || monster->IsDead()) {
            continue;
        }
        if (!monster->CanAct()) {
            monster->Graph->SetSpeed(0);  // stops the animation until the monster's next update
        } else if (monster->Velocity().x != 0) {
            monster->Stop();
        }
        // Bodies that are already off aren't noted, so `ReleaseHeld` doesn't switch on what was
        // off before, and further frames of a talk add nothing twice.
        if (const Ref<Body>& body = monster->rigid2D; body && body->Simulated) {
            body->Simulated = false;
            // During a talk, monsters are drawn behind the hero and the speakers. Bosses aren't, because they
            // may speak themselves.
            monster->DrawBehindOthers(monster->SpellCards.empty());
            _held.push_back(monster);
        }
    }
}

void MonsterList::ReleaseHeld() {
    for (const Ref<Monster>& monster : _held) {
        if (monster && monster->rigid2D) {
            monster->rigid2D->Simulated = true;
            monster->DrawBehindOthers(monster->isHeroFaction());
        }
    }
    _held.clear();
}

Monster* MonsterList::operator[](int index) const {
    return index >= 0 && index < Count() ? _array[static_cast<size_t>(index)].Get() : nullptr;
}

}  // namespace pellorin
