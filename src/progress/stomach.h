#pragma once

#include <array>
#include <span>
#include <string>

#include "cuisine/cuisine_data.h"

namespace redev {
class BuffesList;
}
namespace redev::quastel {
class Offensive;
}

namespace pellorin {

// Seven slots for dishes. Each build (a set of weapons and dishes) has its own stomach, and only the dishes
// of the current build have an effect in fights. When the hero eats, a dish is put into a slot; when he
// vomits, it is removed.
class Stomach2 {
public:
    static constexpr int kSlots = 7;

    Stomach2() = default;
    explicit Stomach2(const BuffesList& buffes) { Replace(buffes); }
    void Replace(const BuffesList& buffes);  // replaces all dishes by those of an older saved game

    static constexpr int Count() { return kSlots; }
    CuisineDataBase* operator[](int slot) const { return _cuisines.at(slot); }
    void Set(int slot, CuisineDataBase* dish);  // also removes the previous dish's objects from the hero
    auto begin() const { return _cuisines.begin(); }
    auto end() const { return _cuisines.end(); }

    bool IsFull() const { return IndexOfNull() < 0; }
    int IndexOfNull() const;                            // returns the first empty slot, or -1
    bool Contains(const CuisineDataBase* dish) const;   // if `dish` is null, returns whether a slot is empty
    CuisineDataBase* Find(std::string_view key) const;  // returns null if the dish isn't in the stomach
    void Remove(const CuisineDataBase* dish);
    void Clear() { _cuisines.fill(nullptr); }

    int PoisonCount() const;
    // Returns how many conditions and effects of type T the dishes have.
    template <class T>
    int GetCount() const {
        auto isKind = [](const auto& part) { return dynamic_cast<T*>(part.get()) != nullptr; };
        int64_t count = 0;
        for (CuisineDataBase* dish : _cuisines) {
            if (auto* data = dynamic_cast<CuisineData*>(dish)) {
                count += std::ranges::count_if(data->Conditions, isKind) +
                         std::ranges::count_if(data->Effects, isKind);
            }
        }
        return static_cast<int>(count);
    }

    // --- In fights ---
    void Refresh();  // gives the hero the effects of these dishes, and removes those of all others
    void Update(float dt);
    void AppendEffect(quastel::Offensive& offensive) const;

    // --- In saved games: the dishes' keys, empty for an empty slot ---
    const std::array<std::string, kSlots>& Export();
    void Import(std::span<const std::string> keys);

private:
    std::array<CuisineDataBase*, kSlots> _cuisines{};
    std::array<std::string, kSlots> _keys;
};

}  // namespace pellorin
