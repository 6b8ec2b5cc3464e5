/*
 * Finds people whom the stage shows more than once, by grouping the sprites that pass a test by
 * the person on their image. TwinsInStage and the "hovering" section judge the whole stage at the
 * moment of asking. WatchForTwins judges only what the camera sees, and needs a call every frame
 * because it counts successive looks. What it has told feeds both SeenTwins and the "twins"
 * section, and is never cleared.
 */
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
#include "framework/layers.h"
#include "host/drawing/camera.h"
#include "host/drawing/sprite.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"
#include "state.h"

namespace player {
namespace {

constexpr int kLookInterval = 6;  // frames
constexpr int kMinLooks = 3;      // a figure may still fold up while the next one unfolds

// The keys are views that are kept from look to look, so the names that PersonOn returns must
// outlive the frame.
std::map<std::string_view, int> looks;  // successive looks in which a person was there twice
std::vector<std::string> told;

using People = std::map<std::string_view, std::vector<const host::Sprite*>>;

// A person gets an entry only with the first figure that passes, so no list is empty. The pointers
// are for use at once, while the sprites exist.
People FindPeople(const std::function<bool(const host::Sprite&)>& isThere) {
    std::vector<host::Sprite*> sprites;
    host::CollectAll(sprites);
    People people;
    for (const host::Sprite* sprite : sprites) {
        if (!sprite->Image || !isThere(*sprite)) {
            continue;
        }
        const std::string_view person = PersonOn(sprite->Image->Name());
        if (!person.empty()) {
            people[person].push_back(sprite);
        }
    }
    return people;
}

// Lists the places of a person's figures, since he should have left all but one.
std::string PlacesOf(const std::vector<const host::Sprite*>& figures) {
    std::string places;
    for (const host::Sprite* figure : figures) {
        places += (places.empty() ? "" : ", ") + figure->Owner().Path();
    }
    return places;
}

const StateSection kTwins("twins", [] {
    host::Json state = host::Json::List();
    for (const std::string& fault : told) {
        state.Append(fault);
    }
    return state;
});

bool IsInStage(const host::Sprite& sprite) {
    constexpr float kParked = -1000;  // units; figures farther to the left are only shown later
    return sprite.Enabled() && sprite.Owner().IsActive() && sprite.Tint.a > 0 &&
           sprite.Owner().Position().x > kParked;
}

// The people in the stage who have no ground below their feet.
const StateSection kHovering("hovering", [] {
    // The ray starts above the feet and ends 0.15 units below them: ground 0.1 lower still counts,
    // ground 0.2 lower doesn't.
    const auto hovers = [](const host::Sprite& sprite) {
        constexpr float kKneeHeight = 0.2f, kCastDepth = 0.35f;  // units
        const host::Vec2 knees = sprite.Owner().Position().XY() + host::Vec2{0, kKneeHeight};
        return IsInStage(sprite) && !host::CastRay(knees, {0, -1}, kCastDepth, redev::GroundFilter);
    };
    host::Json state = host::Json::List();
    for (const auto& [person, figures] : FindPeople(hovers)) {
        state.Append(std::string(person));
    }
    return state;
});

}  // namespace

std::vector<std::string> TwinsInStage() {
    std::vector<std::string> twins;
    for (const auto& [person, figures] : FindPeople(IsInStage)) {
        if (figures.size() > 1) {
            twins.emplace_back(person);
        }
    }
    return twins;
}

void WatchForTwins() {
    static int frame = 0;
    if (++frame % kLookInterval != 0 || !host::Camera::Main()) {
        return;
    }
    const host::Area seen = host::Camera::Main()->VisibleArea();
    const People people = FindPeople([&seen](const host::Sprite& sprite) {
        return sprite.IsVisible() && seen.Contains(sprite.Bounds().Center());
    });
    // Whoever is out of sight loses his count, so that only unbroken looks add up.
    std::erase_if(looks, [&](const auto& look) { return !people.contains(look.first); });
    for (const auto& [person, figures] : people) {
        looks[person] = figures.size() > 1 ? looks[person] + 1 : 0;
        const std::string fault = fmt::format("{} in {}", person, host::ActiveScene().Name());
        // With a look every 6 frames, the third comes 12 frames after the first. Equality tells a
        // lasting pair once; the search in `told` keeps a pair that parts and meets again in the
        // same scene from being told twice.
        if (looks[person] == kMinLooks && std::ranges::find(told, fault) == told.end()) {
            fmt::print("one sees two of {}: {}\n", fault, PlacesOf(figures));
            told.push_back(fault);
        }
    }
}

const std::vector<std::string>& SeenTwins() {
    return told;
}

}  // namespace player
