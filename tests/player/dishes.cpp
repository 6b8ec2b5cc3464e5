/*
 * Feeds the hero for test scripts and reports what came of it. Eat changes the stomach of the
 * current UserStatus and then refreshes that status; the section "dishes" reads the same stomach
 * back, while "allies" looks through the list of monsters for those on the hero's side. Neither
 * section changes the game.
 */
#include "dishes.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <string>

#include "monsters/monster.h"
#include "monsters/targets.h"
#include "progress/user_status.h"
#include "state.h"

namespace player {

using pellorin::CuisineData;
using pellorin::CuisineDataBase;
using pellorin::UserStatus;

std::string Eat(std::string_view text) {
    const size_t end = text.find(' ');
    const std::string_view key = text.substr(0, end);
    UserStatus& status = UserStatus::Current();
    if (key == "nothing") {
        for (int slot = 0; slot < pellorin::Stomach2::kSlots; ++slot) {
            status.Stomach().Set(slot, nullptr);
        }
    } else {
        // The dish and the slot are both looked up before anything changes, so a refused dish
        // leaves the status as it was. An unknown key is reported even if the stomach is full.
        CuisineDataBase* dish = CuisineData::FindById(key);
        const int slot = status.Stomach().IndexOfNull();
        if (!dish || slot < 0) {
            return dish ? "his stomach is full" : "there is no such dish";
        }
        // The rest of the text still begins with the space, which stoi skips: "Soup 2" gives the
        // key "Soup" and the number 2. What follows the space must be a number, or stoi throws.
        const int upgrades = end != std::string_view::npos ? std::stoi(std::string(text.substr(end))) : 0;
        if (upgrades > static_cast<int>(dish->Upgrades.size())) {
            return "it can't be upgraded so often";
        }
        status.Stomach().Set(slot, dish);
        status.Cooked.Add(dish);
        // Without upgrades, a level that was set for this dish earlier stays.
        if (upgrades > 0) {
            status.CuisineLevel.Set(dish, upgrades);
        }
    }
    status.Refresh();
    return "";
}

namespace {

// The dishes in the hero's stomach, by key: whether each works just now, and its charges.
const StateSection kDishes("dishes", [] {
    host::Json state;
    for (CuisineDataBase* dish : UserStatus::Current().Stomach()) {
        // The cast also yields null for an empty slot, so these are left out along with dishes of
        // other types.
        if (auto* data = dynamic_cast<CuisineData*>(dish)) {
            host::Json one;
            one.Add("works", data->Initialized() && data->IsConditionOkay());
            one.Add("stacks", data->Stacks);
            state.Add(data->Key(), std::move(one));
        }
    }
    return state;
});

// All figures that fight on the hero's side, whatever has called them.
const StateSection kAllies("allies", [] {
    host::Json state;
    int count = 0;
    bool supervised = false, spiked = false;
    // The two are lowest separately and may come from different allies: with one at (3, 0) and one
    // at (1, 4) from the hero, aside is 1 and away is 3.
    float aside = std::numeric_limits<float>::infinity(), away = aside;  // the nearest ally's distance
    float farthest = 0;
    bool buried = false;
    for (const auto& monster : pellorin::Monster::monsters) {
        // A null entry makes this false, and all uses of the monster below depend on it.
        const bool helps = monster && monster->isHeroFaction() && !monster->IsDead();
        count += helps;
        supervised = supervised || (helps && monster->SupervisingDuration > 0);
        spiked = spiked || (helps && monster->Root->Find("Spike"));
        if (helps) {
            const host::Vec2 way = monster->WorldPosition() - pellorin::HeroPlace();
            aside = std::min(aside, std::abs(way.x));
            away = std::min(away, way.Length());
            farthest = std::max(farthest, way.Length());
            buried = buried || pellorin::IsInGround(monster->WorldPosition());
        }
    }
    state.Add("count", count);
    // Without allies the distances would still be infinite, so they are left out, and a script has
    // to look at the count first.
    if (count > 0) {
        state.Add("aside", aside);
        state.Add("away", away);
        state.Add("farthest", farthest);
        state.Add("buried", buried);
    }
    state.Add("supervised", supervised);
    state.Add("spiked", spiked);
    return state;
});

}  // namespace

}  // namespace player
