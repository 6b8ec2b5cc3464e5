/*
 * Manages a fixed row of dish pointers, where null marks an empty slot. Dishes enter by slot or by
 * key, and leave without the others moving up. Refresh() decides which dishes are equipped,
 * Update() then advances them, and AppendEffect() adds their parts to an attack. Saved games see
 * only the keys.
 */
#include "progress/stomach.h"

#include "combat/offensive.h"
#include "progress/name_records.h"

namespace pellorin {

// Slots after the last buff stay empty, and buffs beyond the seventh are dropped.
void Stomach2::Replace(const BuffesList& buffes) {
    Clear();
    int slot = 0;
    for (const redev::Buff& buff : buffes) {
        if (slot == kSlots) {
            return;
        }
        _cuisines[slot++] = CuisineData::FindById(buff.DataKey);
    }
}

void Stomach2::Set(int slot, CuisineDataBase* dish) {
    CuisineDataBase*& place = _cuisines.at(slot);
    if (place) {
        place->Destroy();
    }
    place = dish;
}

// With dishes in slots 0, 1 and 3, this returns 2.
int Stomach2::IndexOfNull() const {
    auto empty = std::ranges::find(_cuisines, nullptr);
    return empty == _cuisines.end() ? -1 : static_cast<int>(empty - _cuisines.begin());
}

bool Stomach2::Contains(const CuisineDataBase* dish) const {
    return std::ranges::find(_cuisines, dish) != _cuisines.end();
}

CuisineDataBase* Stomach2::Find(std::string_view key) const {
    auto found = std::ranges::find_if(
        _cuisines, [key](const CuisineDataBase* dish) { return dish && dish->Key() == key; });
    return found == _cuisines.end() ? nullptr : *found;
}

void Stomach2::Remove(const CuisineDataBase* dish) {
    std::ranges::replace(_cuisines, dish, nullptr);
}

int Stomach2::PoisonCount() const {
    return static_cast<int>(std::ranges::count_if(_cuisines, [](CuisineDataBase* dish) {
        auto* data = dynamic_cast<CuisineData*>(dish);
        return data && data->HasDot();
    }));
}

// All known dishes are unequipped first, including those of other builds. In the reverse order,
// the dishes equipped here would lose their effects again.
void Stomach2::Refresh() {
    for (CuisineDataBase* dish : CuisineData::AllData()) {
        dish->UnEquip();
    }
    for (CuisineDataBase* dish : _cuisines) {
        if (dish && dish->Initialized()) {  // otherwise the dish isn't loaded, and equips itself later
            dish->Equip();
        }
    }
}

void Stomach2::Update(float dt) {
    for (CuisineDataBase* dish : _cuisines) {
        if (dish) {
            dish->UpdatePre(dt);
            dish->Update(dt);
        }
    }
}

void Stomach2::AppendEffect(quastel::Offensive& offensive) const {
    for (CuisineDataBase* dish : _cuisines) {
        if (dish) {
            offensive.Add(dish->OffensivePipelines);
            offensive.Add(dish->Hitcallbacks);
        }
    }
}

// The result refers to a member that the next call overwrites, so copy it if it must last.
const std::array<std::string, Stomach2::kSlots>& Stomach2::Export() {
    std::ranges::transform(_cuisines, _keys.begin(),
                           [](CuisineDataBase* dish) { return dish ? dish->Key() : std::string(); });
    return _keys;
}

// Every slot is overwritten: with five keys, slots 5 and 6 become empty. Keys beyond the seventh
// are ignored.
void Stomach2::Import(std::span<const std::string> keys) {
    for (int slot = 0; slot < kSlots; ++slot) {
        _cuisines[slot] = slot < CountOf(keys) ? CuisineData::FindById(keys[slot]) : nullptr;
    }
}

}  // namespace pellorin
