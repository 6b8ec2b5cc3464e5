#include "twins.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstdio>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "figures.h"
#include "host/drawing/camera.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "state.h"

namespace player {
namespace {

constexpr int kBetweenLooks = 6;  // frames
constexpr int kLooks = 3;         // one may still fold up while the other unfolds

std::map<std::string_view, int> looks;  // in a row in which there were two
std::vector<std::string> told;

std::map<std::string_view, int> CountPeople(const std::function<bool(const host::Sprite&)>& isThere) {
    std::vector<host::Sprite*> sprites;
    host::CollectAll(sprites);
    std::map<std::string_view, int> count;
    for (const host::Sprite* sprite : sprites) {
        if (!sprite->Image || !isThere(*sprite)) {
            continue;
        }
        const std::string_view person = PersonOn(sprite->Image->Name());
        if (!person.empty()) {
            ++count[person];
        }
    }
    return count;
}

const StateSection kTwins("twins", [] {
    host::Json state = host::Json::List();
    for (const std::string& fault : told) {
        state.Append(fault);
    }
    return state;
});

}  // namespace

std::vector<std::string> TwinsInStage() {
    constexpr float kParked = -1000;  // units: far outside lies what is only shown later
    const auto waits = [](const host::Sprite& sprite) {
        return sprite.Enabled() && sprite.Owner().IsActive() && sprite.Tint.a > 0 &&
               sprite.Owner().Position().x > kParked;
    };
    std::vector<std::string> twins;
    for (const auto& [person, count] : CountPeople(waits)) {
        if (count > 1) {
            twins.emplace_back(person);
        }
    }
    return twins;
}

void WatchForTwins() {
    static int frame = 0;
    if (++frame % kBetweenLooks != 0 || !host::Camera::Main()) {
        return;
    }
    const host::Area seen = host::Camera::Main()->VisibleArea();
    const auto people = CountPeople([&seen](const host::Sprite& sprite) {
        return sprite.IsVisible() && seen.Contains(sprite.Bounds().Center());
    });
    std::erase_if(looks, [&](const auto& look) { return !people.contains(look.first); });
    for (const auto& [person, count] : people) {
        looks[person] = count > 1 ? looks[person] + 1 : 0;
        const std::string fault = fmt::format("{} in {}", person, host::ActiveScene().Name());
        if (looks[person] == kLooks && std::ranges::find(told, fault) == told.end()) {
            fmt::print("one sees two of {}\n", fault);
            told.push_back(fault);
        }
    }
}

}  // namespace player
