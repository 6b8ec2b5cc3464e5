/*
 * Derives facts about a monster from its look: its marker image, the area that its figure covers,
 * and how high it is placed. `StanceOf` builds on `AreaOf`, which adds up the parts' places, and
 * combines the result with the monster's moving method.
 */
#include "content/monsters/looks.h"

#include <algorithm>
#include <map>
#include <string>

#include "content/monsters/attack_details.h"
#include "content/monsters/figures.h"
#include "host/drawing/camera.h"
#include "host/drawing/picture.h"
#include "monsters/gliding_methods.h"
#include "monsters/monster_data2.h"

namespace content {
namespace {

using host::Vec2;

// Returns the position of a part relative to the figure's feet: its own position plus the positions of all
// its parents.
Vec2 PlaceOf(std::span<const FigurePart> figure, std::string_view path) {
    Vec2 place;
    for (const FigurePart& part : figure) {
        // The slash test keeps a mere prefix from counting as a parent: "Body/Arm" holds
        // "Body/Arm/Fist", but wouldn't hold "Body/Armour".
        const bool holds =
            path.starts_with(part.Path) && (path.size() == part.Path.size() || path[part.Path.size()] == '/');
        place += holds ? part.Place : Vec2{};
    }
    return place / host::kPointsPerUnit;
}

}  // namespace

bool IsHeld(std::string_view tool) {
    constexpr std::string_view kHeld[] = {"Hammer", "Axe",   "Knife", "Scythe", "Bone", "Cleaver",
                                          "Pin",    "Ladle", "Sling", "Twig",   "Tail"};
    return std::ranges::find(kHeld, tool) != std::end(kHeld);
}

std::string_view MarkerPicture(const MonsterLook& look) {
    // Map nodes don't move when others are added, so the returned views stay valid. The keys are
    // views too, so the text of `look.Key` must outlive the map.
    static std::map<std::string_view, std::string> pictures;
    std::string& picture = pictures[look.Key];
    if (picture.empty()) {
        picture = "monster_icon/" + std::string(look.Key);
        const auto parts = MonsterFigure(look.Figure);
        if (!host::HasPicture(picture) && !parts.empty()) {
            picture = parts.back().Picture;
        }
    }
    return picture;
}

host::Area AreaOf(const MonsterLook& look) {
    host::Area all;
    const auto figure = MonsterFigure(look.Figure);
    for (const FigurePart& part : figure) {
        // Each part's picture must exist, because the result is used at once. Turns of parts are
        // ignored.
        const host::Area sheet = host::FindPicture(part.Picture)->WorldArea();
        const Vec2 place = PlaceOf(figure, part.Path);
        all.min = {std::min(all.min.x, place.x + sheet.min.x), std::min(all.min.y, place.y + sheet.min.y)};
        all.max = {std::max(all.max.x, place.x + sheet.max.x), std::max(all.max.y, place.y + sheet.max.y)};
    }
    return all;
}

Stance StanceOf(const MonsterLook& look) {
    // Units from the origin of the figure's drawing. Only figures that don't stand on the ground reach lower
    // than this.
    constexpr float kHangingDepth = -0.15f;
    constexpr float kHeroStance = 0.17f, kClimberScale = 0.8f, kHangingTop = 0.1f;
    const host::Area figure = AreaOf(look);
    const float lowest = figure.min.y * look.Size, highest = figure.max.y * look.Size;
    // The order of the tests matters: a hanging figure must be recognised before the test for
    // `Floating`. A null mover fails both casts and is judged by its outline alone.
    const auto& mover = pellorin::MonsterData2::FindByString(look.Key).MovingMethodData;
    if (const auto* climber = dynamic_cast<const pellorin::WallClimber*>(mover.get())) {
        const float height = climber->DistanceToGround * kClimberScale;
        // The figure's lowest edge touches the ground: with a height of 0.4 and a lowest edge at
        // -0.3, the origin is 0.3 above it.
        return {height + lowest, height};
    }
    if (lowest < kHangingDepth && highest < kHangingTop) {
        return {lowest, 0};
    }
    const auto* floats = dynamic_cast<const pellorin::Floating*>(mover.get());
    if (floats && floats->Offset.y == 0) {
        return {lowest + kHeroStance, kHeroStance};
    }
    // A figure that reaches down to -0.4 gets its origin 0.4 above the ground; otherwise the
    // origin is on the ground.
    return lowest < kHangingDepth ? Stance{0, -lowest} : Stance{kHeroStance, kHeroStance};
}

const MonsterLook* LookOf(std::string_view key) {
    const MonsterLook& look = DetailsOf(key).Look;
    // An empty key marks a kind without details.
    return look.Key.empty() ? nullptr : &look;
}

}  // namespace content
