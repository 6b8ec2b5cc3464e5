#include "host/scene/ref.h"

#include <vector>

namespace host {
namespace {

// Never freed, because references may be used until the program ends.
std::vector<detail::Slot>& Table() {
    static auto* table = new std::vector<detail::Slot>{{nullptr, 0}};
    return *table;
}
std::vector<uint32_t>& FreeSlots() {
    static auto* free = new std::vector<uint32_t>;
    return *free;
}
detail::Slot nobody{nullptr, 0};
uint64_t lastSequence = 0;

}  // namespace

detail::Slot* detail::slots = &nobody;

Entity::Entity() : _sequence(++lastSequence) {
    auto& table = Table();
    auto& free = FreeSlots();
    if (free.empty()) {
        free.push_back(static_cast<uint32_t>(table.size()));
        table.push_back({nullptr, 1});
        detail::slots = table.data();
    }
    _slot = free.back();
    free.pop_back();
    table[_slot].Target = this;
    _generation = table[_slot].Generation;
}

Entity::~Entity() {
    Die();
}

bool Entity::Alive() const {
    return detail::slots[_slot].Generation == _generation;
}

void Entity::Die() {
    if (!Alive()) {
        return;
    }
    detail::Slot& slot = detail::slots[_slot];
    slot.Target = nullptr;
    // If a slot has used up all its generation numbers, it is never used again. Otherwise an old reference
    // could become valid again.
    if (++slot.Generation != 0) {
        FreeSlots().push_back(_slot);
    }
}

}  // namespace host
