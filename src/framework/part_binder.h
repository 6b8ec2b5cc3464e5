#pragma once

#include <ranges>
#include <string_view>
#include <typeinfo>

#include "framework/names.h"
#include "host/scene/object.h"

// PartBinder sets the references in a struct to the child objects that are named like its fields. GetFields
// returns the fields of a component that have a certain type. Only tests use this file.
namespace redev {

// Sets the references in a struct. For each field, takes the component from the child that has the field's
// name. If there is no such child, takes it from the object of `from`. If a component is missing, the log
// says so.
class PartBinder {
public:
    explicit PartBinder(const Component& from) : _from(from) {}

    template <class T>
    PartBinder& Add(std::string_view name, Ref<T>& part) {
        const Object* child = _from.Owner().Find(name);
        part = (child ? *child : _from.Owner()).template Get<T>();
        if (!part) {
            LogMissingPart(typeid(T), child);
        }
        return *this;
    }
    template <class T>
    PartBinder& Add(std::string_view, T&) {
        return *this;
    }

private:
    void LogMissingPart(const std::type_info& type, const Object* child) const;

    const Component& _from;
};

// Returns a new T whose references are set. T lists its members in a `template <class L> void Fields(L&
// fields)`.
template <class T>
T GetReflection(const Component& component) {
    T record;
    PartBinder binder(component);
    record.Fields(binder);
    return record;
}

// Returns a T for each component. Each T is only created when the caller's loop reaches it.
template <class T, class L>
auto GetReflections(const L& components) {
    return std::views::transform(components,
                                 [](const auto& component) { return GetReflection<T>(*component); });
}

namespace detail {
// Returns whether the field was declared as a T. Compares the `Copy` functions, because each type has its
// own.
template <class T>
bool IsDeclaredAs(const host::Field& field) {
    struct One {
        T Member{};
        void Fields(FieldList& fields) { fields.Add({}, Member); }
    };
    static const auto copy = [] {
        One one;
        return FieldList::Of(one).Fields().front().Copy;
    }();
    return field.Copy == copy;
}
}  // namespace detail

// Returns the fields of a component that are declared as exactly a T.
template <class T>
auto GetFields(const Component& self) {
    return std::views::filter(self.Class().Fields.Fields(), detail::IsDeclaredAs<T>);
}
template <class T>
auto GetFieldNames(const Component& self) {
    return std::views::transform(GetFields<T>(self), &host::Field::Name);
}

}  // namespace redev
