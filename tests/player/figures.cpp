#include "figures.h"

#include <algorithm>

namespace player {
namespace {

// Who isn't drawn as he usually stands about: he fights, sits in a car, or only his apron is left.
constexpr std::pair<std::string_view, std::string_view> kAlso[] = {
    {"npc/simmer", "boss/simmer"},
    {"npc/nickle", "boss/drone_boss"},
    {"npc/baby", "boss/ruin_cleric"},
    {"npc/cone", "boss/cone"},
    {"npc/wangcai", "boss/wancai"},
    {"npc/big_vine", "boss/vine_golem"},
    {"npc/soul_loose", "npc/soul_man"},
    {"npc/soul_loose", "boss/putrid"},
    {"npc/zhang", "prop/capital_apron"},
    {"npc/carrot", "boss/plant_boss_blade"},
    {"npc/rob", "prop/ark_swan"},
    {"npc/grill_sick", "stage/car_patient"},
    {"npc/grill", "npc/box/grill"},
    {"npc/grill_sick", "stage/car_turret"},
    {"npc/grill_sick", "npc/fridge/grill"},
    {"npc/briar", "npc/rack/briar"},
    {"npc/nickle", "npc/screen/nickle"},
    {"npc/big_vine", "stage/car_driver"},
    {"npc/simmer", "prop/can_telephone"},
    {"npc/pineapple_putrid", "npc/pineapple"},  // as he was met
    {"npc/skeleton", "prop/bones_card"},
    {"npc/skeleton", "prop/waiting_skeleton"},
};

// Of whom there are several, or who is a thing that talks.
constexpr std::string_view kMany[] = {"skeleton",    "computer", "soul_loose", "soul_man",
                                      "soul_woman",  "shadow",   "sleepers",   "on_television",
                                      "hero_in_bed", "turd",     "flower",     "bee"};

}  // namespace

std::span<const std::pair<std::string_view, std::string_view>> OtherFigures() {
    return kAlso;
}

std::string_view PersonOn(std::string_view picture) {
    constexpr std::string_view kFolder = "npc/", kInCar = "stage/", kSick = "npc/grill_sick";
    for (const auto& [usual, other] : kAlso) {
        picture = picture == other && other.starts_with(kInCar) ? usual : picture;
    }
    const std::string_view name = picture == kSick               ? "grill"
                                  : picture.starts_with(kFolder) ? picture.substr(kFolder.size())
                                                                 : "";
    return std::ranges::find(kMany, name) == std::end(kMany) ? name : "";
}

}  // namespace player
