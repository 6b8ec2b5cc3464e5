/*
 * Collects what tests can read from the game and press in it. Constants in other files add readers
 * of state, translators of input names and preparations to three lists, and the functions below
 * use these when called. WholeState runs each reader, while StateAt runs the one that its path
 * names and then goes down into the result step by step. The entries in this file tell about the
 * host itself.
 */
#include "state.h"

#include <charconv>
#include <optional>
#include <utility>
#include <vector>

#include "host/base/log.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"

namespace player {
namespace {

using host::Json;
using host::KeyCode;

constexpr std::string_view kKeyPrefix = "key:";

// Inside functions, because constants of other files add to these lists, maybe before this file's own
// constants exist.
std::vector<std::pair<std::string, std::function<Json()>>>& Sections() {
    static std::vector<std::pair<std::string, std::function<Json()>>> sections;
    return sections;
}
std::vector<std::function<KeyCode(std::string_view)>>& InputNames() {
    static std::vector<std::function<KeyCode(std::string_view)>> names;
    return names;
}
std::vector<std::function<void()>>& Preparations() {
    static std::vector<std::function<void()>> preparations;
    return preparations;
}

// Takes the text only if all of it is a number: "12" gives 12, but "12a" and an empty text give
// nothing.
std::optional<int> WholeNumber(std::string_view text) {
    int number = 0;
    auto [end, failure] = std::from_chars(text.data(), text.data() + text.size(), number);
    return failure == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

// Cuts the first part off the path: "animals.0.kind" returns "animals" and leaves "0.kind". The
// last part leaves an empty path, which ends the loop in StateAt.
std::string_view TakeSegment(std::string_view& path) {
    size_t dot = path.find('.');
    std::string_view segment = path.substr(0, dot);
    path.remove_prefix(dot == std::string_view::npos ? path.size() : dot + 1);
    return segment;
}

// In a list the segment is an index from 0. One that is no number or is out of range gives null.
const Json* MemberAt(const Json& value, std::string_view segment) {
    if (value.Type() != Json::Kind::List) {
        return value.Find(segment);
    }
    std::optional<int> index = WholeNumber(segment);
    bool inside = index && *index >= 0 && static_cast<size_t>(*index) < value.Items().size();
    return inside ? &value.Items()[static_cast<size_t>(*index)] : nullptr;
}

// --- The host's own state ---

const StateSection kFrame("frame", [] { return Json(static_cast<int64_t>(host::Time().Frame)); });
const StateSection kTime("time", [] { return Json(host::Time().UnscaledNow); });
const StateSection kTimeScale("time_scale", [] { return Json(host::TimeScale()); });
const StateSection kScene("scene", [] { return Json(host::ActiveScene().Name()); });
const StateSection kScenes("scenes", [] {
    std::vector<host::Scene*> scenes;
    host::CollectScenes(scenes);
    Json names = Json::List();
    for (const host::Scene* scene : scenes) {
        names.Append(scene->Name());
    }
    return names;
});
const StateSection kLog("log", [] {
    Json log;
    log.Add("errors", host::LogErrors());
    log.Add("last_error", host::LastLogError());
    return log;
});
const StateSection kObjects("objects", [] { return Json(host::ObjectCount()); });

}  // namespace

// Names should be unique: StateAt stops at the first section of that name.
StateSection::StateSection(std::string_view name, std::function<Json()> read) {
    Sections().emplace_back(name, std::move(read));
}
NamedInputs::NamedInputs(std::function<KeyCode(std::string_view)> keyOf) {
    InputNames().push_back(std::move(keyOf));
}
BeforeGame::BeforeGame(std::function<void()> prepare) {
    Preparations().push_back(std::move(prepare));
}

void PrepareGame() {
    for (const auto& prepare : Preparations()) {
        prepare();
    }
}

Json WholeState() {
    Json state = Json::Object();
    for (const auto& [name, read] : Sections()) {
        state.Add(name, read());
    }
    return state;
}

Json StateAt(std::string_view path) {
    std::string_view name = TakeSegment(path);
    for (const auto& [section, read] : Sections()) {
        if (section != name) {
            continue;
        }
        Json whole = read();
        const Json* value = &whole;
        while (value && !path.empty()) {
            value = MemberAt(*value, TakeSegment(path));
        }
        // The pointer leads into the local value, so the result is returned as a copy. A path that
        // leads nowhere gives an empty Json.
        return value ? *value : Json();
    }
    return {};
}

// "key:32" is the key with code 32. After the prefix, other text or a number out of range goes to
// KeyNamed. Names without the prefix go to the translators, and the first that knows one decides.
KeyCode KeyOf(std::string_view input) {
    if (input.starts_with(kKeyPrefix)) {
        input.remove_prefix(kKeyPrefix.size());
        std::optional<int> number = WholeNumber(input);
        return number && *number > 0 && *number < host::kKeyCodes ? static_cast<KeyCode>(*number)
                                                                  : host::KeyNamed(input);
    }
    for (const auto& keyOf : InputNames()) {
        if (KeyCode code = keyOf(input); code != KeyCode::None) {
            return code;
        }
    }
    return KeyCode::None;
}

}  // namespace player
