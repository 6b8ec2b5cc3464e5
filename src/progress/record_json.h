#pragma once

#include <algorithm>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "framework/names.h"
#include "host/storage/json.h"

// Writes and reads structs that name their members in a function: `void Members(auto&& visit) { visit("Exp",
// Exp); }`. The file contains the members in this order. A std::optional without a value isn't written as
// null, but as an empty list or as an object with default values. Reading changes only the members that are
// in the file and have the right type. FromJson returns false if the file also contains members with an
// unknown name or a wrong type.
namespace redev {

template <class T>
Json ToJson(T& value);
template <class T>
bool FromJson(const Json& json, T& value);

struct MemberWriter {
    Json& Object;

    template <class T>
    void operator()(std::string_view name, T& value, std::string_view /*olderName*/ = {}) {
        Object.Add(name, ToJson(value));
    }
};

struct MemberReader {
    const Json& Object;
    bool Whole = true;
    size_t Known = 0;

    template <class T>
    void operator()(std::string_view name, T& value, std::string_view olderName = {}) {
        const Json* member = Object.Find(name);
        if (!member && !olderName.empty()) {
            member = Object.Find(olderName);
        }
        if (member) {
            Whole = FromJson(*member, value) && Whole;
            ++Known;
        }
    }
};

template <class T>
constexpr bool IsList = false;
template <class T>
constexpr bool IsList<std::vector<T>> = true;
template <class T>
constexpr bool IsOptional = false;
template <class T>
constexpr bool IsOptional<std::optional<T>> = true;

template <class T>
Json ToJson(T& value) {
    if constexpr (IsOptional<T>) {
        typename T::value_type empty;
        return ToJson(value ? *value : empty);
    } else if constexpr (IsList<T>) {
        Json list = Json::List();
        for (auto& item : value) {
            list.Append(ToJson(item));
        }
        return list;
    } else if constexpr (std::is_same_v<T, uint8_t>) {
        return static_cast<int>(value);
    } else if constexpr (std::is_constructible_v<Json, T&>) {
        return Json(value);
    } else {
        Json object = Json::Object();
        value.Members(MemberWriter{object});
        return object;
    }
}

template <class T>
bool FromJson(const Json& json, T& value) {
    const Json::Kind kind = json.Type();
    const bool isNumber = kind == Json::Kind::Int || kind == Json::Kind::Float || kind == Json::Kind::Double;
    if constexpr (IsOptional<T>) {
        using Value = typename T::value_type;
        return kind == (IsList<Value> ? Json::Kind::List : Json::Kind::Object) &&
               FromJson(json, value.emplace());
    } else if constexpr (IsList<T>) {
        if (kind != Json::Kind::List) {
            return false;
        }
        value.assign(json.Items().size(), {});
        bool whole = true;
        for (size_t i = 0; i < value.size(); ++i) {
            whole = FromJson(json.Items()[i], value[i]) && whole;
        }
        return whole;
    } else if constexpr (std::is_same_v<T, bool>) {
        value = json.ToBool(value);
        return kind == Json::Kind::Bool;
    } else if constexpr (std::is_same_v<T, uint8_t>) {
        value = static_cast<uint8_t>(std::clamp(json.ToInt(value), 0, 255));
        return isNumber;
    } else if constexpr (std::is_same_v<T, int>) {
        value = json.ToInt(value);
        return isNumber;
    } else if constexpr (std::is_same_v<T, int64_t>) {
        value = json.ToLong(value);
        return isNumber;
    } else if constexpr (std::is_same_v<T, float>) {
        value = json.ToFloat(value);
        return isNumber;
    } else if constexpr (std::is_same_v<T, std::string>) {
        value = json.ToText(value);
        return kind == Json::Kind::Text;
    } else {
        MemberReader reader{json};
        value.Members(reader);
        return kind == Json::Kind::Object && reader.Whole && reader.Known == json.Members().size();
    }
}

}  // namespace redev
