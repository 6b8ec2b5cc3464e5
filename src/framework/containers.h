#pragma once

#include <algorithm>
#include <initializer_list>
#include <span>
#include <stdexcept>
#include <string>
#include <unordered_map>
#include <unordered_set>
#include <utility>
#include <vector>

#include "framework/names.h"
#include "host/scene/fields.h"

// Containers that don't allocate memory during a frame, and lists whose elements can also be found by key. An
// index out of range throws an exception. This only ends the callback that used the index, not the game.
namespace redev {

template <class T>
using IReadOnlyNonAllocList = std::span<const T>;
template <class T>
using INonAllocList = std::span<T>;

// A named row of a static table. The name is its key in save files.
template <class T>
struct Pair {
    std::string Name;
    T Data{};
};

// A test for elements that is created once and used often. Functions with a Predicate parameter also accept a
// lambda.
template <class T>
class Predicate {
public:
    virtual ~Predicate() = default;
    virtual bool Check(const T& item) const = 0;
    bool operator()(const T& item) const { return Check(item); }
};

// A set that is iterated in the order of insertion, so that the game always runs in the same way.
template <class T>
class HashSet2 {
public:
    int Count() const { return static_cast<int>(_items.size()); }
    bool Contains(const T& item) const { return _known.contains(item); }
    // Returns false if the set already contained the item.
    bool Add(const T& item) {
        if (!_known.insert(item).second) {
            return false;
        }
        _items.push_back(item);
        return true;
    }
    bool Remove(const T& item) {
        if (!_known.erase(item)) {
            return false;
        }
        _items.erase(std::ranges::find(_items, item));
        return true;
    }
    void Clear() {
        _items.clear();
        _known.clear();
    }

    size_t size() const { return _items.size(); }
    const T& operator[](int i) const { return _items.at(i); }
    auto begin() const { return _items.begin(); }
    auto end() const { return _items.end(); }

private:
    std::vector<T> _items;
    std::unordered_set<T> _known;
};

// A map that is iterated in the order in which its keys were added.
template <class K, class V>
class Dictionary2 {
public:
    using value_type = std::pair<K, V>;

    int Count() const { return static_cast<int>(_items.size()); }
    bool Contains(const K& key) const { return _places.contains(key); }
    // Returns null if the key is missing.
    V* Find(const K& key) {
        auto found = _places.find(key);
        return found == _places.end() ? nullptr : &_items[found->second].second;
    }
    const V* Find(const K& key) const { return const_cast<Dictionary2*>(this)->Find(key); }
    V GetOrDefault(const K& key, V otherwise = {}) const {
        const V* value = Find(key);
        return value ? *value : otherwise;
    }
    // Throws if the key is missing.
    const V& operator[](const K& key) const { return _items[_places.at(key)].second; }
    // An existing key keeps its position.
    void Set(const K& key, V value) {
        auto [found, isNew] = _places.try_emplace(key, _items.size());
        if (isNew) {
            _items.emplace_back(key, std::move(value));
        } else {
            _items[found->second].second = std::move(value);
        }
    }
    void Clear() {
        _items.clear();
        _places.clear();
    }

    auto begin() const { return _items.begin(); }
    auto end() const { return _items.end(); }

private:
    std::vector<value_type> _items;
    std::unordered_map<K, size_t> _places;
};

// A list that allocates space for `Max` elements at once. If it is full, TryAdd returns false.
template <class T>
class MutableNonAllocList {
public:
    using value_type = T;
    int Max;

    explicit MutableNonAllocList(int max = 0) : Max(max) { _own.reserve(std::max(0, max)); }
    MutableNonAllocList(const MutableNonAllocList& other) : Max(other.Max), _own(*other._list) {}
    MutableNonAllocList& operator=(const MutableNonAllocList& other) {
        Max = other.Max;
        *_list = *other._list;
        return *this;
    }
    void Fields(FieldList& fields) { fields.Add("Max", Max).Add("List", _own); }

    int Count() const { return static_cast<int>(_list->size()); }
    T& operator[](int i) { return _list->at(i); }
    const T& operator[](int i) const { return _list->at(i); }
    bool TryGet(int i, T& value) const {
        if (i < 0 || i >= Count()) {
            return false;
        }
        value = (*_list)[i];
        return true;
    }

    // Doesn't check the maximum, so the list may exceed it.
    void Add(T item) { _list->push_back(std::move(item)); }
    bool TryAdd(T item) {
        if (Count() >= Max) {
            return false;
        }
        Add(std::move(item));
        return true;
    }
    // Adds as many items as fit. Returns true if all of them did.
    bool TryAddRangeNonAlloc(std::span<const T> items) {
        return std::ranges::all_of(items, [this](const T& item) { return TryAdd(item); });
    }
    void ClearAndAddRange(std::span<const T> items) {
        Clear();
        TryAddRangeNonAlloc(items);
    }
    void Clear() { _list->clear(); }
    void Remove(const T& item) {  // removes the first equal element
        if (auto found = std::ranges::find(*_list, item); found != _list->end()) {
            _list->erase(found);
        }
    }
    void RemoveAt(int i) {
        _list->at(i);
        _list->erase(_list->begin() + i);
    }
    // Uses the caller's list instead of its own. The caller's list must exist longer than this object.
    void SetList(std::vector<T>& list) { _list = &list; }

    // With these functions this class works as a range and converts to a span.
    size_t size() const { return _list->size(); }
    T* data() { return _list->data(); }
    const T* data() const { return _list->data(); }
    auto begin() { return _list->begin(); }
    auto end() { return _list->end(); }
    auto begin() const { return _list->cbegin(); }
    auto end() const { return _list->cend(); }

private:
    std::vector<T> _own;
    std::vector<T>* _list = &_own;
};

// A list with a fixed number of elements.
template <class T>
class NonAllocArray {
public:
    using value_type = T;

    explicit NonAllocArray(int size = 0) : _datas(size) {}
    void Fields(FieldList& fields) { fields.Add("Datas", _datas); }

    int Count() const { return static_cast<int>(_datas.size()); }
    T& operator[](int i) { return _datas.at(i); }
    const T& operator[](int i) const { return _datas.at(i); }
    void SetArray(std::vector<T> datas) { _datas = std::move(datas); }

    size_t size() const { return _datas.size(); }
    T* data() { return _datas.data(); }
    const T* data() const { return _datas.data(); }
    auto begin() { return _datas.begin(); }
    auto end() { return _datas.end(); }
    auto begin() const { return _datas.cbegin(); }
    auto end() const { return _datas.cend(); }

private:
    std::vector<T> _datas;
};

// A map that is stored as one list of keys and one list of values, because an editor stores it in this way. A
// table makes access by key fast. The table is built again if the number of keys has changed when operator[]
// is called.
template <class K, class V>
class NonAllocDictionary {
public:
    std::vector<K> Keys;
    std::vector<V> Values;
    void Fields(FieldList& fields) { fields.Add("Keys", Keys).Add("Values", Values); }

    int Count() const { return static_cast<int>(Keys.size()); }
    const K& KeyAt(int i) const { return Keys.at(i); }

    // Throws if the key is missing.
    const V& operator[](const K& key) {
        if (Keys.size() != _table.size()) {
            _table.clear();
            Justify();
            for (size_t i = 0; i < Keys.size(); ++i) {
                _table[Keys[i]] = Values[i];
            }
        }
        return _table.at(key);
    }
    // An existing key keeps its position.
    void Set(const K& key, V value) {
        size_t i = std::ranges::find(Keys, key) - Keys.begin();
        if (i == Keys.size()) {
            Keys.push_back(key);
        }
        Justify();
        Values[i] = value;
        _table[key] = std::move(value);
    }
    // Only finds keys that were added by Set, or that existed at the last call of operator[]. If the key
    // isn't found, resets `value`.
    bool TryGetValue(const K& key, V& value) const {
        auto found = _table.find(key);
        value = found == _table.end() ? V{} : found->second;
        return found != _table.end();
    }
    // Adds empty values until there are at least as many values as keys.
    void Justify() { Values.resize(std::max(Keys.size(), Values.size())); }

private:
    std::unordered_map<K, V> _table;
};

template <class K, class V>
class SafeNonAllocDictionary {
public:
    std::unordered_map<K, V> Dictionary;

    const V& operator[](const K& key) const { return Dictionary.at(key); }  // throws if the key is missing
    void Set(const K& key, V value) { Dictionary.insert_or_assign(key, std::move(value)); }
    bool TryGetValue(const K& key, V& value) const {
        auto found = Dictionary.find(key);
        value = found == Dictionary.end() ? V{} : found->second;
        return found != Dictionary.end();
    }
    void Clear() { Dictionary.clear(); }
};

// A list whose elements can also be found by key. Each element returns its key by `Key()`.
template <class K, class V>
class KeyedNonAllocList {
public:
    // Replaces all elements. Each element needs a unique key.
    void Load(std::vector<V> values) {
        _values = std::move(values);
        _positions.clear();
        for (const V& value : _values) {
            if (!_positions.emplace(value.Key(), static_cast<int>(_positions.size())).second) {
                throw std::invalid_argument("a key comes twice in a keyed list");
            }
        }
    }

    int Count() const { return static_cast<int>(_values.size()); }
    V& At(int i) { return _values.at(i); }
    const V& At(int i) const { return _values.at(i); }
    const V& operator[](const K& key) const {
        return _values[_positions.at(key)];
    }  // throws if the key is missing
    // If the key exists, replaces its element; otherwise adds the element at the end. Ignores the element's
    // own `Key()`.
    void Set(const K& key, V value) {
        auto [found, isNew] = _positions.try_emplace(key, Count());
        if (isNew) {
            _values.push_back(std::move(value));
        } else {
            _values[found->second] = std::move(value);
        }
    }
    bool TryGetValue(const K& key, V& value) const {
        auto found = _positions.find(key);
        value = found == _positions.end() ? V{} : _values[found->second];
        return found != _positions.end();
    }

    auto begin() const { return _values.begin(); }
    auto end() const { return _values.end(); }

private:
    std::vector<V> _values;
    std::unordered_map<K, int> _positions;
};

// --- Grids, stored row by row ---

struct MatrixIndex {
    int x = 0, y = 0;
    constexpr bool operator==(const MatrixIndex&) const = default;
};

template <class T>
class Array2D {
public:
    int Width, Height;
    std::vector<T> Array;

    Array2D(int width, int height)
        : Width(width), Height(height), Array(static_cast<size_t>(width) * height) {}

    void Set(int x, int y, T item) { Array.at(x + y * Width) = std::move(item); }
    T GetOrDefault(int x, int y, T otherwise) const {
        bool inside = x >= 0 && y >= 0 && x < Width && y < static_cast<int>(Array.size()) / Width;
        return inside ? Array[x + y * Width] : otherwise;
    }
};

// Iterates over the indexes of a grid's cells, row by row.
class MatrixBase {
public:
    int Width, Height;

    MatrixBase(int width, int height);
    auto begin() const { return _indexes.begin(); }
    auto end() const { return _indexes.end(); }

private:
    std::vector<MatrixIndex> _indexes;
};

template <class T>
class ArrayMatrix : public MatrixBase {
public:
    explicit ArrayMatrix(int width = 3, int height = 3)
        : MatrixBase(width, height), _datas(static_cast<size_t>(width) * height) {}
    virtual ~ArrayMatrix() = default;

    std::span<T> Datas() { return _datas; }
    const T& operator[](MatrixIndex at) const { return _datas.at(at.x + at.y * Width); }
    void Set(MatrixIndex at, T item) { ItemSet(at.x + at.y * Width, std::move(item)); }

protected:
    virtual void ItemSet(int index, T item) { _datas.at(index) = std::move(item); }

private:
    std::vector<T> _datas;
};

// A grid of bits with up to 30 columns. Each row is one integer, so that two grids can be compared quickly.
class IntFieledMatrix : public MatrixBase {
public:
    static constexpr int kMaxWidth = 30;

    IntFieledMatrix(int width, int height, bool toggle);  // throws if it is too wide

    std::span<const int> Ints() const { return _ints; }
    bool operator[](MatrixIndex at) const { return _ints.at(at.y) & Bit(at.x); }
    void Set(MatrixIndex at, bool value);
    void SetAll(bool value);
    // True if any cell is set in both grids.
    bool IsAnd(const IntFieledMatrix& other) const;
    // Moves the content to higher columns and rows. The new columns are empty, except in rows that were
    // completely filled: there they are filled, too.
    void Shift(MatrixIndex offset);

private:
    static constexpr int kFirstOne = 1 << 30;
    static int Bit(int x) { return kFirstOne >> (x & 31); }

    std::vector<int> _ints;
};

}  // namespace redev
