/*
 * Turns JSON text into a tree of values, finds members in it and writes it back as text. For
 * reading, the library reports each token to a builder, which puts the value straight into the
 * tree and keeps a stack of the containers that are still open. Lookups scan a small object
 * backwards, while a large one gets a hash table that is brought up to date at the next search.
 * The conversions and named getters fall back to the caller's default.
 */
#include "host/storage/json.h"

#include <fmt/format.h>

#include <bit>
#include <cmath>
#include <limits>
#include <nlohmann/json.hpp>

namespace host {
namespace {

// Objects with up to this many members are searched without a hash table, which is faster.
constexpr size_t kMaxSearchedMembers = 24;
constexpr int kMaxDepth = 200;  // greatest number of nested levels; a file with more is damaged or malicious

// Builds the `Json` value while the library reads the text. Otherwise the library would build a value of its
// own, which would then have to be copied.
struct Builder : nlohmann::json_sax<nlohmann::json> {
    // The root is at the bottom of the stack and still null, so the first value replaces it
    // instead of being added to it.
    explicit Builder(Json& root) : Open{&root} {}

    bool Put(Json value) {
        Json& parent = *Open.back();
        if (parent.Type() == Json::Kind::List) {
            parent.Append(std::move(value));
        } else if (parent.Type() == Json::Kind::Object) {
            // No search is made for an equal name. Duplicates therefore stay in the object, and
            // `Find` returns the last one.
            parent.Add(Key, std::move(value));
        } else {
            parent = std::move(value);
        }
        return true;
    }
    bool Begin(Json container) {
        // The root's entry counts too: with 200 open containers the size is 201, and the next one
        // is refused.
        if (Open.size() > kMaxDepth) {
            Reason = "nested too deeply";
            return false;
        }
        Json& parent = *Open.back();
        Json* child = &parent;
        if (parent.Type() == Json::Kind::List) {
            child = &parent.Append(std::move(container));
        } else if (parent.Type() == Json::Kind::Object) {
            child = &parent.Add(Key, std::move(container));
        } else {
            parent = std::move(container);
        }
        // The pointers in `Open` stay valid although vectors may move their elements when they
        // grow: a container gets no new element while its last child is still open.
        Open.push_back(child);
        return true;
    }
    bool End() {
        Open.pop_back();
        return true;
    }

    bool null() override { return Put({}); }
    bool boolean(bool value) override { return Put(value); }
    bool number_integer(int64_t value) override { return Put(value); }
    bool number_unsigned(uint64_t value) override {
        // Integers above 2^63 - 1 don't fit in `_int` and become doubles, which may lose their
        // last digits.
        return value <= static_cast<uint64_t>(std::numeric_limits<int64_t>::max())
                   ? Put(static_cast<int64_t>(value))
                   : Put(static_cast<double>(value));
    }
    bool number_float(double value, const std::string&) override { return Put(value); }
    bool string(std::string& value) override { return Put(std::move(value)); }
    bool binary(nlohmann::json::binary_t&) override { return false; }
    bool start_object(size_t) override { return Begin(Json::Object()); }
    bool start_array(size_t) override { return Begin(Json::List()); }
    bool end_object() override { return End(); }
    bool end_array() override { return End(); }
    bool key(std::string& value) override {
        Key = value;
        return true;
    }
    bool parse_error(size_t place, const std::string&, const nlohmann::json::exception& failure) override {
        Reason = fmt::format("at byte {}: {}", place, failure.what());
        return false;
    }

    std::vector<Json*> Open;
    std::string Key;
    std::string Reason;
};

std::string Quoted(const std::string& text) {
    return nlohmann::json(text).dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
}

// Converts to an integer type, rounding towards zero. Casting a value outside the range would be
// undefined behaviour, so it becomes the nearest limit instead, and NaN becomes 0.
template <class T>
T Limited(double value) {
    if (std::isnan(value)) {
        return 0;
    }
    constexpr double kLow = static_cast<double>(std::numeric_limits<T>::min());
    // For int64_t the maximum is rounded up to 2^63 as a double, which itself doesn't fit. Hence
    // `>=` and not `>` below.
    constexpr double kHigh = static_cast<double>(std::numeric_limits<T>::max());
    return value <= kLow    ? std::numeric_limits<T>::min()
           : value >= kHigh ? std::numeric_limits<T>::max()
                            : static_cast<T>(value);
}

}  // namespace

Json& Json::Add(std::string_view name, Json value) {
    if (_kind == Kind::Null) {
        _kind = Kind::Object;
    }
    // The reference is valid only until the next member is added, because the vector may then move
    // its elements.
    return _members.emplace_back(name, std::move(value)).second;
}

Json& Json::operator[](std::string_view name) {
    const Json* found = Find(name);
    return found ? const_cast<Json&>(*found) : Add(name, {});
}

const Json* Json::Find(std::string_view name) const {
    if (_members.size() <= kMaxSearchedMembers) {
        for (auto member = _members.rbegin(); member != _members.rend(); ++member) {
            if (member->first == name) {
                return &member->second;
            }
        }
        return nullptr;
    }
    // The table is at most half full, so `PlaceOf` finds a free entry. A first search with 25
    // members makes bit_ceil(100) = 128 entries, which are enough for 64 members. After that a
    // larger table is made, and all members are entered again.
    if (_places.size() < 2 * _members.size()) {
        _places.assign(std::bit_ceil(4 * _members.size()), 0);
        _entered = 0;
    }
    // Only members added since the last search are entered. A later duplicate overwrites the entry
    // of the earlier one, so the last member wins, as in the backward scan.
    for (; _entered < _members.size(); ++_entered) {
        PlaceOf(_members[_entered].first) = static_cast<uint32_t>(_entered + 1);
    }
    const uint32_t place = PlaceOf(name);
    return place > 0 ? &_members[place - 1].second : nullptr;
}

// Returns the entry of the name, or the free entry where it belongs. The table's size is a power
// of two, so the mask makes the search wrap around at the end. Without free entries it might never
// stop.
uint32_t& Json::PlaceOf(std::string_view name) const {
    size_t at = std::hash<std::string_view>()(name);
    while (true) {
        uint32_t& place = _places[at & (_places.size() - 1)];
        if (place == 0 || _members[place - 1].first == name) {
            return place;
        }
        ++at;
    }
}

Json& Json::Append(Json value) {
    if (_kind == Kind::Null) {
        _kind = Kind::List;
    }
    return _items.emplace_back(std::move(value));
}

bool Json::ToBool(bool otherwise) const {
    return _kind == Kind::Bool ? _int != 0 : otherwise;
}

int Json::ToInt(int otherwise) const {
    int64_t value = ToLong(otherwise);
    // The limits are applied in 64 bits before the cast, so 3000000000 becomes 2147483647 and
    // doesn't wrap around.
    constexpr int64_t kLow = std::numeric_limits<int>::min(), kHigh = std::numeric_limits<int>::max();
    return static_cast<int>(std::min(std::max(value, kLow), kHigh));
}

int64_t Json::ToLong(int64_t otherwise) const {
    return _kind == Kind::Int                              ? _int
           : _kind == Kind::Float || _kind == Kind::Double ? Limited<int64_t>(_number)
                                                           : otherwise;
}

double Json::ToDouble(double otherwise) const {
    return _kind == Kind::Int                              ? static_cast<double>(_int)
           : _kind == Kind::Float || _kind == Kind::Double ? _number
                                                           : otherwise;
}

std::string Json::ToText(std::string_view otherwise) const {
    return _kind == Kind::Text ? _text : std::string(otherwise);
}

// The shared null value lets the getters treat a missing member like one of another type: the
// conversion returns its default.
static const Json& MemberOf(const Json& object, std::string_view name) {
    static const Json missing;
    const Json* found = object.Find(name);
    return found ? *found : missing;
}

bool Json::Bool(std::string_view name, bool otherwise) const {
    return MemberOf(*this, name).ToBool(otherwise);
}
int Json::Int(std::string_view name, int otherwise) const {
    return MemberOf(*this, name).ToInt(otherwise);
}
float Json::Float(std::string_view name, float otherwise) const {
    return MemberOf(*this, name).ToFloat(otherwise);
}
std::string Json::Text(std::string_view name, std::string_view otherwise) const {
    return MemberOf(*this, name).ToText(otherwise);
}

std::string Json::Write(int indent) const {
    std::string text;
    WriteTo(text, indent, 0);
    return text;
}

void Json::WriteTo(std::string& text, int indent, int depth) const {
    auto breakLine = [&](int level) {
        if (indent > 0) {
            text += '\n';
            text.append(static_cast<size_t>(indent * level), ' ');
        }
    };
    switch (_kind) {
        case Kind::Null:
            text += "null";
            break;
        case Kind::Bool:
            text += _int ? "true" : "false";
            break;
        case Kind::Int:
            fmt::format_to(std::back_inserter(text), "{}", _int);
            break;
        case Kind::Float:
        case Kind::Double:
            // A float is cast back before it is formatted, so 0.1f gives "0.1" and not the longer
            // digits of its double. Whole numbers get ".0", since "3" would be read as an integer;
            // "1e+20" needs nothing more.
            if (!std::isfinite(_number)) {
                text += "0.0";  // JSON can't contain infinity or NaN
            } else if (std::string digits = _kind == Kind::Float
                                                ? fmt::format("{}", static_cast<float>(_number))
                                                : fmt::format("{}", _number);
                       digits.find_first_of(".e") == std::string::npos) {
                text += digits + ".0";
            } else {
                text += digits;
            }
            break;
        case Kind::Text:
            text += Quoted(_text);
            break;
        case Kind::List:
            text += '[';
            for (size_t i = 0; i < _items.size(); ++i) {
                text += i > 0 ? "," : "";
                breakLine(depth + 1);
                _items[i].WriteTo(text, indent, depth + 1);
            }
            if (!_items.empty()) {
                breakLine(depth);
            }
            text += ']';
            break;
        case Kind::Object:
            text += '{';
            for (size_t i = 0; i < _members.size(); ++i) {
                text += i > 0 ? "," : "";
                breakLine(depth + 1);
                text += Quoted(_members[i].first) + (indent > 0 ? ": " : ":");
                _members[i].second.WriteTo(text, indent, depth + 1);
            }
            if (!_members.empty()) {
                breakLine(depth);
            }
            text += '}';
            break;
    }
}

bool Json::Read(std::string_view text, Json& value, std::string* reason) {
    value = {};
    Builder builder(value);
    bool read = nlohmann::json::sax_parse(text, &builder);
    if (!read) {
        // The builder writes directly into `value`, so after an error it may hold a part of the
        // tree, which is dropped here.
        value = {};
        if (reason) {
            *reason = builder.Reason;
        }
    }
    return read;
}

}  // namespace host
