#pragma once

#include <concepts>
#include <ranges>
#include <vector>

#include "framework/containers.h"
#include "host/base/random.h"
#include "host/scene/scene.h"

// Functions for lists: read with a default value, get a page, filter, choose at random. They allocate no
// memory themselves. A list is any type with a size and an index operator. An element is "none" if it is a
// pointer, Ref or callback that was never set. A Ref whose target was destroyed isn't "none".
namespace redev {

using host::Find;  // finds objects by path; the overload below finds list elements

template <class L>
concept List = requires(const L& list) {
    { list.size() } -> std::convertible_to<size_t>;
    list[0];
} && !requires { typename L::key_type; };

template <class L>
using ElementOf = std::remove_cvref_t<decltype(std::declval<const L&>()[0])>;

template <class M>
concept Dictionary = requires { typename M::mapped_type; };

template <class T>
constexpr bool IsNone(const T& item) {
    if constexpr (std::is_pointer_v<T> || requires { item.Get(); } || requires { item.get(); }) {
        return item == T{};
    } else {
        return false;
    }
}

template <List L>
constexpr int CountOf(const L& list) {
    return static_cast<int>(list.size());
}

// --- Reading ---

// If the index is out of range, returns false and doesn't change `output`.
template <List L>
bool TryGetValue(const L& list, int index, ElementOf<L>& output) {
    if (index < 0 || index >= CountOf(list)) {
        return false;
    }
    output = list[index];
    return true;
}

template <List L>
ElementOf<L> GetOrDefault(const L& list, int index, std::type_identity_t<ElementOf<L>> otherwise = {}) {
    TryGetValue(list, index, otherwise);
    return otherwise;
}

// Reads the list as a grid with rows of `width` elements. An incomplete last row is ignored.
template <List L>
ElementOf<L> GetOrDefault(const L& list, int x, int y, int width,
                          std::type_identity_t<ElementOf<L>> otherwise) {
    bool inside = x >= 0 && y >= 0 && x < width && y < CountOf(list) / width;
    return inside ? ElementOf<L>(list[x + y * width]) : otherwise;
}

template <Dictionary M>
typename M::mapped_type GetOrDefault(const M& map, const typename M::key_type& key,
                                     typename M::mapped_type otherwise = {}) {
    auto found = map.find(key);
    return found == map.end() ? otherwise : found->second;
}

template <class D, class K, class V>
    requires requires(const D& dictionary, const K& key, V& value) { dictionary.TryGetValue(key, value); }
V GetOrDefault(const D& dictionary, const K& key, V otherwise) {
    V value;
    return dictionary.TryGetValue(key, value) ? value : otherwise;
}

// Returns -1 if the list doesn't contain the item, or if the item is a pointer or Ref that was never set.
template <List L>
int IndexOf(const L& list, const std::type_identity_t<ElementOf<L>>& item) {
    for (int i = 0; i < CountOf(list); ++i) {
        if (!IsNone(list[i]) && list[i] == item) {
            return i;
        }
    }
    return -1;
}

template <List L>
bool Contains(const L& list, const std::type_identity_t<ElementOf<L>>& item) {
    return IndexOf(list, item) != -1;
}

// Increases `index` and returns the element there. After the last element it starts again with the first. To
// begin with the first element, pass an index of -1.
template <List L>
ElementOf<L> NextLooply(const L& list, int& index) {
    if (list.size() == 0) {
        return {};
    }
    index = (index + 1) % CountOf(list);
    return list[index];
}

// Returns the first element with this name. If there is none, returns the last element whose name is
// `otherwise`, or null. For lists of pointers or Refs to things that have a name.
template <List L>
ElementOf<L> Find(const L& list, std::string_view name, std::string_view otherwise = {}) {
    auto isNamed = [](const auto& item, std::string_view wanted) {
        if constexpr (requires { item->Name(); }) {
            return item->Name() == wanted;
        } else {
            return item->Name == wanted;
        }
    };
    ElementOf<L> fallback{};
    for (const auto& item : list) {
        if (item == nullptr) {
            continue;
        }
        if (isNamed(item, name)) {
            return item;
        }
        if (isNamed(item, otherwise)) {
            fallback = item;
        }
    }
    return fallback;
}

// Counts the elements that have the class T or a class derived from it.
template <class T, List L>
int GetCount(const L& list) {
    return static_cast<int>(std::ranges::count_if(
        list, [](const auto& item) { return item != nullptr && dynamic_cast<const T*>(&*item) != nullptr; }));
}

template <class T, List L>
bool Has(const L& list) {
    return GetCount<T>(list) > 0;
}

// --- Filling and copying ---

template <class T, List L>
void AddRangeNonAlloc(std::vector<T>& list, const L& toAdd) {
    list.insert(list.end(), std::begin(toAdd), std::end(toAdd));
}

// Removes an equal item from the list, if there is one, and then adds the item at the end.
template <class T>
void AddDistinclty(std::vector<T>& list, std::type_identity_t<T> item) {
    if (auto found = std::ranges::find(list, item); found != list.end()) {
        list.erase(found);
    }
    list.push_back(std::move(item));
}

// Copies elements until the shorter of the two lists ends. Returns how many were copied.
template <List L, class T>
int CopyTo(const L& from, std::span<T> to) {
    size_t count = std::min<size_t>(from.size(), to.size());
    std::copy_n(std::begin(from), count, to.begin());
    return static_cast<int>(count);
}

// Copies the elements of one page to `toHere`. The first page has the number 0. If `toHere` has a maximum
// size, it only takes as many elements as fit.
template <List L, class To>
void GetPage(const L& list, To& toHere, int page, int itemsPerPage) {
    if constexpr (requires { toHere.TryAdd(list[0]); }) {
        toHere.Clear();
    } else {
        toHere.clear();
    }
    int end = std::min(CountOf(list), (page + 1) * itemsPerPage);
    for (int i = page * itemsPerPage; i < end; ++i) {
        if constexpr (requires { toHere.TryAdd(list[i]); }) {
            toHere.TryAdd(list[i]);
        } else {
            toHere.push_back(list[i]);
        }
    }
}

// Returns false if the set already contains the item.
template <class T>
bool TryAdd(HashSet2<T>& set, const std::type_identity_t<T>& item) {
    return set.Add(item);
}

// --- Filtering, with a Predicate or a lambda ---

template <List L, class Test>
ElementOf<L> FindNonAlloc(const L& list, const Test& test) {
    auto found = std::ranges::find_if(list, std::cref(test));
    return found == std::end(list) ? ElementOf<L>{} : *found;
}

// Removes all elements that pass the test. The others keep their order.
template <class T, class Test>
void RemoveAllNonAlloc(std::vector<T>& list, const Test& test) {
    std::erase_if(list, std::cref(test));
}

template <class T>
void RemoveAllNullNonAlloc(std::vector<T>& list) {
    std::erase_if(list, IsNone<T>);
}

// --- Chance ---

template <List L>
ElementOf<L> RandomChooseNonAlloc(const L& list) {
    return list.size() == 0 ? ElementOf<L>{} : ElementOf<L>(list[RandomRange(0, CountOf(list))]);
}

template <List L>
L& Shuffle(L& list) {
    for (int n = CountOf(list); n > 1; --n) {
        std::swap(list[RandomRange(0, n)], list[n - 1]);
    }
    return list;
}

// --- Lists of slots, some of them empty ---

template <List L>
bool TrySet(L& list, int index, const std::type_identity_t<ElementOf<L>>& value) {
    if (index < 0 || index >= CountOf(list)) {
        return false;
    }
    list[index] = value;
    return true;
}

template <List L>
int Sum(const L& list, const std::type_identity_t<ElementOf<L>>& value) {
    return static_cast<int>(
        std::ranges::count_if(list, [&](const auto& item) { return !IsNone(item) && item == value; }));
}

template <List L>
int NullCount(const L& list) {
    return static_cast<int>(std::ranges::count_if(list, IsNone<ElementOf<L>>));
}

template <List L>
int FirstNullIndex(const L& list) {
    auto found = std::ranges::find_if(list, IsNone<ElementOf<L>>);
    return found == std::end(list) ? -1 : static_cast<int>(found - std::begin(list));
}

// Puts the item into the first empty slot. Returns the slot's index, or -1 if all are taken.
template <List L>
int ReplaceOneNull(L& list, const std::type_identity_t<ElementOf<L>>& item) {
    int index = FirstNullIndex(list);
    TrySet(list, index, item);
    return index;
}

template <List L>
void DefaultAll(L& list) {
    std::ranges::fill(list, ElementOf<L>{});
}

template <List A, List B>
bool HasIntersection(const A& a, const B& b) {
    return std::ranges::any_of(a, [&b](const auto& item) { return Contains(b, item); });
}

// Variants of these functions for older code. They treat an index or a size that is out of range differently.
namespace ContainerExtention {

// If the index is out of range, returns false and resets `value`.
template <List L>
bool TryGetValue(const L& list, int index, ElementOf<L>& value) {
    value = {};
    return redev::TryGetValue(list, index, value);
}

// Copies all elements, or throws if there isn't enough space.
template <List L, class T>
void CopyTo(const L& from, std::span<T> to) {
    if (to.size() < from.size()) {
        throw std::invalid_argument("to.Length:" + std::to_string(to.size()) +
                                    "<from.Count:" + std::to_string(from.size()));
    }
    redev::CopyTo(from, to);
}

}  // namespace ContainerExtention

// Functions that use a flat list as a grid. Cell (w, h) is at index w + h * width.
namespace Matrix {

template <List L>
bool IsValid(const L& list, int w, int h, int width) {
    return width > 0 && w >= 0 && h >= 0 && w < width && CountOf(list) % width == 0 &&
           h < CountOf(list) / width;
}

template <List L>
bool TryGet(const L& list, int w, int h, int width, ElementOf<L>& value) {
    return IsValid(list, w, h, width) && redev::TryGetValue(list, w + h * width, value);
}

template <List L>
bool TrySet(L& list, int w, int h, int width, const std::type_identity_t<ElementOf<L>>& value) {
    return IsValid(list, w, h, width) && redev::TrySet(list, w + h * width, value);
}

template <List L>
bool TryCompare(const L& list, int w, int h, int width, const std::type_identity_t<ElementOf<L>>& b) {
    return IsValid(list, w, h, width) && list[w + h * width] == b;
}

constexpr MatrixIndex ToMatrixIndex(int i, int width) {
    return {i % width, i / width};
}

}  // namespace Matrix

}  // namespace redev
