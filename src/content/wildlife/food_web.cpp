/*
 * Turns small tables of hunters, prey and breeds into sides with lists of friends and enemies.
 * `TheSides` builds them all on first use, and the public functions then only read them. A name is
 * first translated from breed to kind, because the tables of hunts and sides know only kinds. The
 * sides point to each other, so they must stay at their addresses and must all exist before the
 * lists are filled.
 */
#include "content/wildlife/food_web.h"

#include <algorithm>
#include <array>
#include <deque>
#include <stdexcept>
#include <string>

#include "content/wildlife/creatures.h"
#include "framework/collections.h"
#include "host/base/log.h"

namespace content {
namespace {

using redev::quastel::Faction;

// Each name here gets a side. A new animal must be added here or as a breed, or `SideOf` throws
// for it.
constexpr std::string_view kKinds[] = {
    "PipiShrimp", "Toad",  "Snail",     "SimpleFish",   "SimpleFish_Red", "Tadpole",
    "TreePerson", "Poppy", "FlyRibbon", "SimpleRibbon", "Ribbon",         "RedRibbon",
    "TeaElf",     "Cow",   "Bull",      "BullKid",
};
constexpr std::array<std::string_view, 3> kHerds{"Cow", "Bull", "BullKid"};

// `StandsHisGround` describes the prey: the hunter still attacks it, but `HuntersOf` leaves that
// hunter out, so the prey isn't told to run.
struct Hunt {
    std::string_view Hunter, Prey;
    bool StandsHisGround = false;
};
constexpr Hunt kHunts[] = {
    {"Cow", "TreePerson", true},  {"Cow", "Poppy"},          {"Cow", "TeaElf"},
    {"Bull", "TreePerson", true}, {"Bull", "Poppy"},         {"Bull", "TeaElf"},
    {"Toad", "SimpleRibbon"},     {"PipiShrimp", "Tadpole"}, {"Ribbon", "Poppy"},
};

// Breeds are animals of the same kind that look different and leave different ingredients.
struct Breed {
    std::string_view Name, Kind;
};
constexpr Breed kBreeds[] = {
    {"FireFly", "SimpleRibbon"},
    {"DeadFireFly_Big", "FlyRibbon"},
    {"SniperFly", "RedRibbon"},
    {"Boar", "Bull"},
    {"Goat", "Bull"},
};

// "Boar" becomes "Bull", while a name that isn't a breed comes back unchanged, even if it is
// unknown. Callers have to notice that themselves.
std::string_view KindOf(std::string_view name) {
    const auto* breed = std::ranges::find(kBreeds, name, &Breed::Name);
    return breed == std::end(kBreeds) ? name : breed->Kind;
}

// Expects kinds: "Boar" would find no prey here, so translate names with `KindOf` first.
bool Eats(std::string_view hunter, std::string_view prey) {
    return std::ranges::any_of(kHunts,
                               [&](const Hunt& hunt) { return hunt.Hunter == hunter && hunt.Prey == prey; });
}

struct Side {
    std::string_view Kind;
    Faction Own;
};

struct Sides {
    Faction Hero{"Hero"}, Wild{"Wild"};
    // This is a deque because its elements never move in memory. The sides contain pointers to each other.
    std::deque<Side> Kinds;
    std::vector<const Faction*> FightingBulls;

    Sides() {
        Hero._Enemies = {&Wild};
        Hero._Ally = {&Hero};
        Wild._Enemies = {&Hero};
        Wild._Ally = {&Wild};
        for (std::string_view kind : kKinds) {
            Kinds.emplace_back(kind, Faction(std::string(kind)));
        }
        // These sides also have the kind "Bull", so they hunt like other bulls. They are added
        // after the ordinary one, so a search for "Bull" still finds the ordinary side first.
        for (const char* name : {"Fighting bulls", "Other fighting bulls"}) {
            FightingBulls.push_back(&Kinds.emplace_back("Bull", Faction(name)).Own);
        }
        // This loop must wait until every side exists, because each side is compared with all the
        // others.
        for (Side& side : Kinds) {
            SetFriendsAndEnemies(side);
        }
        for (const Hunt& hunt : kHunts) {
            Know(hunt.Hunter);
            Know(hunt.Prey);
        }
        for (const Breed& breed : kBreeds) {
            Know(breed.Kind);
        }
    }

    // A wrong name in a table is only logged, and building goes on. The hunt or breed with that
    // name then has no side to act on.
    void Know(std::string_view kind) const {
        if (std::ranges::find(kKinds, kind) == std::end(kKinds)) {
            host::LogError("food_web.cpp names an animal that isn't in its list", kind);
        }
    }

    // Sets the friends and the enemies of a side. The animals that hunt this side are in neither list, so
    // they count as neutral. Blows hit neutral animals, but not friends, so the prey can fight back.
    void SetFriendsAndEnemies(Side& side) {
        Hero._Enemies.push_back(&side.Own);
        Wild._Ally.push_back(&side.Own);
        side.Own._Ally.push_back(&Wild);
        // Herd animals don't list the hero as an enemy, but the hero lists them, so he can still
        // attack first.
        if (!redev::Contains(kHerds, side.Kind)) {
            side.Own._Enemies.push_back(&Hero);
        }
        // A cow gets the poppy as an enemy, but the poppy gets the cow in neither list. A side
        // also meets itself here and becomes its own friend. An ordinary bull is a friend of both
        // fighting sides, since a fight needs two of those.
        for (const Side& other : Kinds) {
            const bool fight = &side != &other && redev::Contains(FightingBulls, &side.Own) &&
                               redev::Contains(FightingBulls, &other.Own);
            if (fight || Eats(side.Kind, other.Kind)) {
                side.Own._Enemies.push_back(&other.Own);
            } else if (!Eats(other.Kind, side.Kind)) {
                side.Own._Ally.push_back(&other.Own);
            }
        }
    }
};

const Sides& TheSides() {
    // Built once, at the first call, and never copied, so pointers and references to the sides
    // stay valid.
    static const Sides sides;
    return sides;
}

}  // namespace

const Faction& HeroSide() {
    return TheSides().Hero;
}

const Faction& WildSide() {
    return TheSides().Wild;
}

namespace wild {

const Faction& SideOf(std::string_view animal) {
    const auto found = std::ranges::find(TheSides().Kinds, KindOf(animal), &Side::Kind);
    if (found == TheSides().Kinds.end()) {
        throw std::out_of_range("food_web.cpp doesn't say who eats '" + std::string(animal) + "'");
    }
    return found->Own;
}

std::vector<const Faction*> HuntersOf(std::string_view animal) {
    const std::string_view kind = KindOf(animal);
    std::vector<const Faction*> hunters;
    for (const Side& side : TheSides().Kinds) {
        const auto flees = [&](const Hunt& hunt) {
            return hunt.Hunter == side.Kind && hunt.Prey == kind && !hunt.StandsHisGround;
        };
        // One kind can give several sides: for "Poppy" the result has five, the cow, the
        // leafhopper's Ribbon and all three sides of bulls.
        if (std::ranges::any_of(kHunts, flees)) {
            hunters.push_back(&side.Own);
        }
    }
    return hunters;
}

std::vector<const Faction*> PreyOf(std::string_view animal) {
    std::vector<const Faction*> prey;
    for (const Side& side : TheSides().Kinds) {
        // Prey that stands its ground is included: "Goat" counts as a bull and gets the sides of
        // TreePerson, Poppy and TeaElf.
        if (Eats(KindOf(animal), side.Kind)) {
            prey.push_back(&side.Own);
        }
    }
    return prey;
}

const std::vector<const Faction*>& FightingBulls() {
    return TheSides().FightingBulls;
}

}  // namespace wild
}  // namespace content
