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

// Small tools that the whole game uses: tables of records, lists that are shown in cells, and a component
// that stores a reference to another one.
namespace redev {

// The kind of device on which the game runs. All versions until now run on computers. Tests can set IsMobile,
// to play the game as if it ran on a phone.
struct Porting {
    static constexpr bool IsConsole = false;
    static inline bool IsMobile = false;
};

// Returns whether the two sets have at least one flag in common.
template <class E>
    requires std::is_enum_v<E>
constexpr bool Is(E a, E b) {
    return (static_cast<std::underlying_type_t<E>>(a) & static_cast<std::underlying_type_t<E>>(b)) != 0;
}

// Returns the rows of a static table (a list of names and pointers, written by hand) whose record is a T.
// Empty rows are left out.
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

// The rows of static tables. They can be read in order, or by their keys in saved games.
template <class T>
class RecordTable {
public:
    std::span<T* const> All() const { return _records; }
    // Returns null if no row has this key.
    T* Find(std::string_view key) const {
        auto found = _byKey.find(key);
        return found == _byKey.end() ? nullptr : found->second;
    }
    // Returns false and changes nothing if another row already has this key.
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

// Shows a list in cells, one element in each cell. If there are more cells than elements, the other cells get
// the default value.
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

// Stores a component, which scripts of the scene can read and set. Calls `onChange` at each change.
class RedevVariable : public Component {
public:
    Ref<Component> value;
    Ref<ISendable> onChange;
    Ref<Component> state;

    void Fields(FieldList& fields) override;

    // Stores the component and calls the listener. Returns false and does nothing if it is already stored.
    bool write(Component* component);
    // Like write, but also sets `state` to the component.
    bool transit(Component* component);
    // Returns `value` if it is a T. Otherwise returns the first T on the same object, or null.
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
