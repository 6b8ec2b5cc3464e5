#pragma once

#include <map>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "framework/containers.h"
#include "framework/sendable.h"
#include "host/physics/physics.h"
#include "host/scene/object.h"

// Small things that the whole game shares: static tables, a variable for scenes, containers of cells.
namespace redev {

// The kind of machine that the game runs on. All builds are for the desktop so far; played scripts also try
// it on a phone.
struct Porting {
    static constexpr bool IsConsole = false;
    static inline bool IsMobile = false;
};

// Whether two sets of flags have a flag in common.
template <class E>
    requires std::is_enum_v<E>
constexpr bool Is(E a, E b) {
    return (static_cast<std::underlying_type_t<E>>(a) & static_cast<std::underlying_type_t<E>>(b)) != 0;
}

// A static table lists its rows by hand, in order, as pairs of a name and a pointer. This function returns
// the rows that are a T, without empty entries.
template <class T, class Record>
std::vector<Pair<T*>> GetStaticFieldPair(const std::vector<Pair<Record*>>& table) {
    std::vector<Pair<T*>> pairs;
    for (const auto& [name, record] : table) {
        if (T* data = dynamic_cast<T*>(record)) {
            pairs.push_back({name, data});
        }
    }
    return pairs;
}

// The rows of static tables, in order and by their keys in saved games.
template <class T>
class RecordTable {
public:
    std::span<T* const> All() const { return _records; }
    // Returns null for an unknown key.
    T* Find(std::string_view key) const {
        auto found = _byKey.find(key);
        return found == _byKey.end() ? nullptr : found->second;
    }
    // Returns false, and changes nothing, if the key is taken.
    bool Add(std::string_view key, T& record) {
        if (!_byKey.try_emplace(std::string(key), &record).second) {
            return false;
        }
        _records.push_back(&record);
        return true;
    }
    void Clear() {
        _records.clear();
        _byKey.clear();
    }

private:
    std::vector<T*> _records;
    std::map<std::string, T*, std::less<>> _byKey;
};

// Shows one element of a list in each cell. If there are more cells than elements, the others get the default
// value.
template <class TData, class TCell>
class IUIContainer {
public:
    virtual ~IUIContainer() = default;
    virtual std::span<const TData> Datas() = 0;
    virtual std::span<const TCell> Cells() = 0;
    virtual void UpdateCell(int index, const TData& data, const TCell& cell) = 0;
};

template <class TData, class TCell>
void UIContainerRefresh(IUIContainer<TData, TCell>& container) {
    std::span<const TCell> cells = container.Cells();
    for (size_t i = 0; i < cells.size(); ++i) {
        std::span<const TData> datas = container.Datas();
        container.UpdateCell(static_cast<int>(i), i < datas.size() ? datas[i] : TData{}, cells[i]);
    }
}

// Holds a component that scripts of the scene set and read, and calls a listener when it changes.
class RedevVariable : public Component {
public:
    Ref<Component> value;
    Ref<ISendable> onChange;
    Ref<Component> state;

    void Fields(FieldList& fields) override;

    // Returns false, and changes nothing, if that is already its value.
    bool write(Component* component);
    // Like write, but also stores the component in `state`.
    bool transit(Component* component);
    // Returns the value if it is a T, otherwise the first T on the same object.
    template <class T>
    T* read() const {
        if (!value) {
            return nullptr;
        }
        T* itself = As<T>(*value);
        return itself ? itself : value->Owner().template Get<T>();
    }
};

}  // namespace redev
