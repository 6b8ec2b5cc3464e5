// The sheet "weapons": each weapon in the hero's hand, in every direction: at rest, at its blow or shot, and
// while its key is held.

#include <fmt/format.h>

#include <limits>

#include "blows.h"
#include "combat/attack_formula.h"
#include "combat/defensive.h"
#include "combat/faction.h"
#include "combat/spared_health.h"
#include "hero_cells.h"
#include "script.h"
#include "sheets.h"
#include "sounds.h"
#include "weapons/energy.h"
#include "weapons/weapon_data2.h"

namespace {

using pellorin::WeaponData2Base;
using player::Do;
using player::DoAll;
using player::HeroCell;

// Where the hero aims, in units from his middle. Ahead comes last, because hits leave their marks.
constexpr std::pair<const char*, host::Vec2> kWays[] = {
    {" up", {0.35f, 1}}, {" down", {0.35f, -1}}, {" left", {-1, 0.05f}}, {"", {1, 0.05f}}};

class Hits : public redev::quastel::DefensiveModule {
    void HitCallback(const redev::quastel::AttackFormulaBelt& belt) override {
        player::Moment(belt.Result.Sum() > 0 ? "hits" : "hits in vain", 0.05f);
    }
};

std::vector<std::string> Keys() {
    std::vector<std::string> keys;
    for (const WeaponData2Base* weapon : WeaponData2Base::AllData()) {
        keys.push_back(weapon->Key());
    }
    return keys;
}

void AwaitBlow(player::Blows& blows) {
    constexpr int kMaxFrames = 60;
    constexpr float kSwingTime = 0.5f;  // seconds before this, in which the sound may have begun
    for (int i = 0; i < kMaxFrames; ++i) {
        if (blows.Begin()) {
            player::Moment("strikes", kSwingTime);
            break;
        }
        player::StepFrame();
    }
    Do("wait 0.03");
}

void Show(const std::string& key) {
    player::EnterRange();
    redev::quastel::Defensive& target = redev::quastel::Defensive::GetFaction(false)[0];
    target.AddModuleDistinctly(std::make_shared<Hits>());
    DoAll({"take " + key, "wait 0.5"});
    const WeaponData2Base& weapon = *WeaponData2Base::FindByKey(key);
    const float reach = weapon.IsMelee() ? 0.6f : 0.9f;
    const std::string attack = weapon.MainHand() ? "MainAttack" : "SubAttack";
    const auto makeReady = [&weapon] {
        for (int i = 0; i < 2; ++i) {  // twice, because an empty weapon reloads at once
            if (weapon.Energy) {
                weapon.Energy->Fill();
            }
            Do("wait 1");
        }
    };
    for (const auto& [way, aim] : kWays) {
        player::Stand(reach, aim);
        HeroCell(fmt::format("rests{}", way));
    }
    for (const auto& [way, aim] : kWays) {
        makeReady();
        player::Stand(reach, aim);
        player::Blows blows(false);
        DoAll({"hold " + attack, "wait 0.05", "release " + attack});
        AwaitBlow(blows);
        HeroCell(fmt::format("strikes{}", way));
    }
    const bool isHeld = !weapon.Charges.empty() || !weapon.OnKeyPress.empty();
    for (const auto& [way, aim] : kWays) {
        constexpr float kFarDistance = 2.2f;  // out of reach, or the hero would keep striking
        if (!isHeld) {
            break;
        }
        makeReady();
        player::Stand(kFarDistance, aim);
        DoAll({"hold " + attack, "wait 1.3"});
        HeroCell(fmt::format("held{}", way));
        player::Blows blows(false);
        Do("release " + attack);
        AwaitBlow(blows);
        HeroCell(fmt::format("let go{}", way));
        Do("wait 0.5");  // until the weapon hits
    }
    makeReady();
    redev::quastel::KeepHealthAbove(target, std::numeric_limits<float>::infinity());
    player::Stand(reach, kWays[std::size(kWays) - 1].second);
    DoAll({"hold " + attack, "wait 1.5", "release " + attack, "wait 0.5"});
}

const player::Sheet kWeapons("weapons", Keys, Show);

}  // namespace
