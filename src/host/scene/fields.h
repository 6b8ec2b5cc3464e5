#pragma once

#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "host/base/math.h"
#include "host/scene/ref.h"

// The values that an editor would set on a component. Each class declares them once in its Fields function.
// Copies of templates, clips, delayed calls and debug views all use this list. Members that aren't declared
// are run-time state and aren't copied.
namespace host {

class Component;
class FieldList;
class Object;

// An argument that can be passed with a clip's event, a message or a delayed call.
struct EventArgument {
    int Int = 0;
    float Float = 0;
    std::string Text;
    Ref<Object> Target;
    Ref<Object> From;  // the sender of the message; may be null
};

enum class FieldKind { Bool, Int, Float, Text, Vec2, Vec3, Color, Other };

struct Field {
    std::string Name;
    FieldKind Kind;
    size_t Offset;  // distance in memory from the start of the component or struct
    void (*Copy)(void* to, const void* from);
};

struct Method {
    std::string Name;
    std::function<void(Component&, const EventArgument&)> Call;
};

// Changes references while a tree is copied: if a reference points to something in the tree, its copy points
// to the copy of that thing.
class CopyScope {
public:
    template <class T>
    static void Redirect(Ref<T>& to, const Ref<T>& from) {
        to = from;
        Entity* original = from.Get() ? detail::slots[from._slot].Target : nullptr;
        if (original && original->_copy) {
            // The copy has the same class as the original, so its T is at the same offset.
            auto distance =
                reinterpret_cast<const char*>(from._target) - reinterpret_cast<const char*>(original);
            to._target = reinterpret_cast<T*>(reinterpret_cast<char*>(original->_copy) + distance);
            to._slot = original->_copy->_slot;
            to._generation = original->_copy->_generation;
        }
    }
    static void Pair(const Entity& original, Entity* copy) { original._copy = copy; }
};

template <class T>
void CopyValue(T& to, const T& from);

class FieldList {
public:
    // Adds a member of the component or struct. If the member is a struct with its own Fields function, or a
    // list of such structs, it is copied field by field.
    template <class T>
    FieldList& Add(std::string_view name, T& member) {
        return AddField(name, KindOf<T>(), &member, [](void* to, const void* from) {
            CopyValue(*static_cast<T*>(to), *static_cast<const T*>(from));
        });
    }

    // Adds a method that clips, messages and delayed calls can call by name. The method has no parameter, or
    // one: an int, a float, a text, an object or the whole EventArgument.
    template <class C, class... A>
    FieldList& Method(std::string_view name, void (C::*method)(A...)) {
        return AddMethod(name, [method](Component& component, const EventArgument& argument) {
            C& target = static_cast<C&>(component);
            (target.*method)(Pick<std::remove_cvref_t<A>>(argument)...);
        });
    }

    const std::vector<Field>& Fields() const { return _fields; }
    const host::Method* FindMethod(std::string_view name) const;
    void CopyAll(void* to, const void* from) const {
        for (const Field& field : _fields) {
            field.Copy(static_cast<char*>(to) + field.Offset, static_cast<const char*>(from) + field.Offset);
        }
    }

    // Returns the fields of a component or struct. The host calls this once for each class.
    template <class T>
    static FieldList Of(T& record) {
        FieldList list;
        list._start = reinterpret_cast<const char*>(&record);
        record.Fields(list);
        return list;
    }

private:
    template <class T>
    static constexpr FieldKind KindOf() {
        if constexpr (std::is_same_v<T, bool>) {
            return FieldKind::Bool;
        } else if constexpr (std::is_same_v<T, int>) {
            return FieldKind::Int;
        } else if constexpr (std::is_same_v<T, float>) {
            return FieldKind::Float;
        } else if constexpr (std::is_same_v<T, std::string>) {
            return FieldKind::Text;
        } else if constexpr (std::is_same_v<T, Vec2>) {
            return FieldKind::Vec2;
        } else if constexpr (std::is_same_v<T, Vec3>) {
            return FieldKind::Vec3;
        } else if constexpr (std::is_same_v<T, Color>) {
            return FieldKind::Color;
        } else {
            return FieldKind::Other;
        }
    }

    template <class A>
    static decltype(auto) Pick(const EventArgument& argument) {
        if constexpr (std::is_same_v<A, EventArgument>) {
            return (argument);
        } else if constexpr (std::is_same_v<A, std::string>) {
            return (argument.Text);
        } else if constexpr (std::is_same_v<A, Ref<Object>>) {
            return (argument.Target);
        } else if constexpr (std::is_floating_point_v<A>) {
            return static_cast<A>(argument.Float);
        } else {
            return static_cast<A>(argument.Int);
        }
    }

    // This part is the same for all types. It isn't a template, so it is compiled only once for thousands of
    // fields.
    FieldList& AddField(std::string_view name, FieldKind kind, const void* member,
                        void (*copy)(void* to, const void* from));
    FieldList& AddMethod(std::string_view name, std::function<void(Component&, const EventArgument&)> call);

    const char* _start = nullptr;
    std::vector<Field> _fields;
    std::vector<host::Method> _methods;
};

namespace detail {
template <class T>
concept Described = requires(T& record, FieldList& fields) { record.Fields(fields); };

template <class T>
struct IsRef : std::false_type {};
template <class T>
struct IsRef<Ref<T>> : std::true_type {};

template <class T>
struct IsList : std::false_type {};
template <class T>
struct IsList<std::vector<T>> : std::bool_constant<!std::is_same_v<T, bool>> {};
}  // namespace detail

template <class T>
void CopyValue(T& to, const T& from) {
    if constexpr (detail::IsRef<T>::value) {
        CopyScope::Redirect(to, from);
    } else if constexpr (detail::IsList<T>::value) {
        if constexpr (std::is_trivially_copyable_v<typename T::value_type> &&
                      !detail::IsRef<typename T::value_type>::value &&
                      !detail::Described<typename T::value_type>) {
            to = from;
        } else {
            to.clear();
            to.resize(from.size());
            for (size_t i = 0; i < from.size(); ++i) {
                CopyValue(to[i], from[i]);
            }
        }
    } else if constexpr (detail::Described<T>) {
        static const FieldList fields = [] {
            T record{};
            return FieldList::Of(record);
        }();
        fields.CopyAll(&to, &from);
    } else {
        to = from;
    }
}

}  // namespace host
