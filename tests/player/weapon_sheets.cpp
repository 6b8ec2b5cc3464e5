// The sheet "weapons": each weapon in the hero's hand, wherever he aims: at rest, at its blow or shot, and
// held back.

#include <fmt/format.h>

#include <algorithm>

#include "combat/attack_formula.h"
#include "combat/faction.h"
#include "combat/offensive.h"
#include "hero_cells.h"
#include "script.h"
#include "sheets.h"
#include "sounds.h"
#include "state.h"
#include "weapons/energy.h"
#include "weapons/weapon_data2.h"

namespace {

using pellorin::WeaponData2Base;
using player::Do;
using player::HeroCell;

struct Way {
    const char* Name;
    host::Vec2 Aim;  // units from his middle
};
constexpr Way kAhead{"", {1, 0.05f}};
constexpr Way kOthers[] = {{" up", {0.35f, 1}}, {" down", {0.35f, -1}}, {" left", {-1, 0.05f}}};

std::vector<std::string> Keys() {
    std::vector<std::string> keys;
    for (const WeaponData2Base* weapon : WeaponData2Base::AllData()) {
        keys.push_back(weapon->Key());
    }
    return keys;
}

class Shown {
public:
    explicit Shown(const std::string& key) : _weapon(*WeaponData2Base::FindByKey(key)) {
        _reach = _weapon.IsMelee() ? 0.6f : 0.9f;
        _key = _weapon.MainHand() ? "MainAttack" : "SubAttack";
    }

    void Rest(const Way& way) {
        player::Stand(_reach, way.Aim);
        HeroCell(fmt::format("rests{}", way.Name));
    }
    void Strike(const Way& way) {
        Ready(_reach, way);
        Do("hold " + _key);
        Do("wait 0.05");
        Do("release " + _key);
        AwaitBlow();
        HeroCell(fmt::format("strikes{}", way.Name));
    }
    // Where he meets nobody: else he would strike on.
    void Hold(const Way& way) {
        constexpr float kFarOff = 2.2f;
        Ready(IsHeldBack() ? kFarOff : _reach, way);
        Do("hold " + _key);
        Do("wait 1.3");
        HeroCell(fmt::format("held{}", way.Name));
    }
    void LetGo() {
        _resting = player::InSight(*_weapon.Asset()->Prefab);
        _flying = Bullets();
        Do("release " + _key);
        AwaitBlow();
        HeroCell("let go");
    }
    void Later(std::string_view name) {
        Do("wait 0.25");
        HeroCell(name);
    }
    // Quick blows of most go on while the key is held.
    bool IsHeldBack() const { return !_weapon.Charges.empty() || !_weapon.OnKeyPress.empty(); }

private:
    void Ready(float fromTarget, const Way& way) {
        Do("release " + _key);
        for (int i = 0; i < 2; ++i) {  // an empty one is reloaded at once
            if (_weapon.Energy) {
                _weapon.Energy->Fill();
            }
            Do("wait 1");
        }
        player::Stand(fromTarget, way.Aim);
        _resting = player::InSight(*_weapon.Asset()->Prefab);
        _flying = Bullets();
    }
    static int Bullets() { return static_cast<int>(player::StateAt("bullets.hero").ToDouble()); }
    // Until its edge cuts, or it has sent something out.
    void AwaitBlow() const {
        constexpr int kLongest = 60, kMore = 2;  // frames
        constexpr float kSwing = 0.5f;           // seconds in which it may have begun to sound
        const auto cuts = [](const auto& edge) {
            return edge && edge->Enabled() && edge->Owner().IsActive();
        };
        int waited = 0;
        for (; waited < kLongest && std::ranges::none_of(_weapon.OffensivesMelees, cuts) &&
               Bullets() <= _flying &&
               std::ranges::includes(_resting, player::InSight(*_weapon.Asset()->Prefab));
             ++waited) {
            player::StepFrame();
        }
        if (waited < kLongest) {
            player::Moment("strikes", kSwing);
        }
        for (int i = 0; i < kMore; ++i) {
            player::StepFrame();
        }
    }

    const WeaponData2Base& _weapon;
    float _reach;
    std::string _key;
    std::set<std::string> _resting;  // what one sees of it meanwhile
    int _flying = 0;                 // of its bullets
};

class Hits : public redev::quastel::DefensiveModule {
    void HitCallback(const redev::quastel::AttackFormulaBelt&) override { player::Moment("hits", 0.05f); }
};

void Show(const std::string& key) {
    player::EnterRange();
    redev::quastel::Defensive::GetFaction(false)[0].AddModuleDistinctly(std::make_shared<Hits>());
    Do("take " + key);
    Do("wait 0.5");
    Shown weapon(key);
    weapon.Rest(kAhead);
    for (const Way& way : kOthers) {
        weapon.Rest(way);
    }
    for (const Way& way : kOthers) {
        weapon.Strike(way);
    }
    weapon.Strike(kAhead);  // last, for what hits leaves its marks
    weapon.Later("strikes, then");
    if (weapon.IsHeldBack()) {
        for (const Way& way : kOthers) {
            weapon.Hold(way);
        }
    }
    weapon.Hold(kAhead);
    if (weapon.IsHeldBack()) {
        weapon.LetGo();
        weapon.Later("let go, then");
    }
}

const player::Sheet kWeapons("weapons", Keys, Show);

}  // namespace
