#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

// A JSON value for saves, settings and stage files. Objects keep the order in which their members were added.
// Reading a member never throws: if it is missing or has another type, the caller's default is returned.
namespace host {

class Json {
public:
    enum class Kind { Null, Bool, Int, Float, Double, Text, List, Object };
    using Member = std::pair<std::string, Json>;

    Json() = default;
    Json(bool value) : _kind(Kind::Bool), _int(value) {}
    Json(int value) : _kind(Kind::Int), _int(value) {}
    Json(int64_t value) : _kind(Kind::Int), _int(value) {}
    // a float is written with as many digits as are needed to read exactly the same float again
    Json(float value) : _kind(Kind::Float), _number(value) {}
    Json(double value) : _kind(Kind::Double), _number(value) {}
    Json(std::string value) : _kind(Kind::Text), _text(std::move(value)) {}
    Json(std::string_view value) : Json(std::string(value)) {}
    Json(const char* value) : Json(std::string(value)) {}
    template <class T>
    Json(const std::vector<T>& values) : _kind(Kind::List) {
        for (const T& value : values) {
            _items.emplace_back(value);
        }
    }
    static Json Object() { return Json(Kind::Object); }
    static Json List() { return Json(Kind::List); }

    Kind Type() const { return _kind; }
    bool IsNull() const { return _kind == Kind::Null; }

    // --- Objects ---
    // Adds a member at the end, even if there is already one with this name. If this value is null, it
    // becomes an object.
    Json& Add(std::string_view name, Json value);
    // Returns the member with this name. If it is missing, it is added as null.
    Json& operator[](std::string_view name);
    // if several members have this name, the last one is returned
    const Json* Find(std::string_view name) const;
    const std::vector<Member>& Members() const { return _members; }

    // --- Lists ---
    Json& Append(Json value);
    const std::vector<Json>& Items() const { return _items; }

    // --- Reading values; numbers are converted and limited to the range of the type ---
    bool ToBool(bool otherwise = false) const;
    int ToInt(int otherwise = 0) const;
    int64_t ToLong(int64_t otherwise = 0) const;
    float ToFloat(float otherwise = 0) const { return static_cast<float>(ToDouble(otherwise)); }
    double ToDouble(double otherwise = 0) const;
    std::string ToText(std::string_view otherwise = {}) const;

    // These functions return a member's value, or `otherwise` if the member is missing or has another type.
    bool Bool(std::string_view name, bool otherwise = false) const;
    int Int(std::string_view name, int otherwise = 0) const;
    float Float(std::string_view name, float otherwise = 0) const;
    std::string Text(std::string_view name, std::string_view otherwise = {}) const;

    // --- As text ---
    // Returns compact text. If `indent` isn't 0, each value has its own line, which is indented by `indent`
    // blanks for each level. Invalid UTF-8 is replaced by U+FFFD.
    std::string Write(int indent = 0) const;
    // Reads a JSON text. If it is invalid, `value` becomes null, `reason` gets the error with its position,
    // and false is returned.
    static bool Read(std::string_view text, Json& value, std::string* reason = nullptr);

private:
    explicit Json(Kind kind) : _kind(kind) {}
    void WriteTo(std::string& text, int indent, int depth) const;
    uint32_t& PlaceOf(std::string_view name) const;

    Kind _kind = Kind::Null;
    int64_t _int = 0;
    double _number = 0;
    std::string _text;
    std::vector<Json> _items;
    std::vector<Member> _members;
    // A hash table for large objects, made at the first search. Each entry is the index of a member plus 1;
    // 0: free.
    mutable std::vector<uint32_t> _places;
    mutable uint32_t _entered = 0;  // number of members in the hash table
};

}  // namespace host
