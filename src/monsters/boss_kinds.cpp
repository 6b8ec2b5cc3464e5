/*
 * Gives three bosses behaviour of their own through hooks that receive the monster: one stops the
 * music at its death, one cracks platforms, one puts out its fires. The start hooks attach
 * components to the monster's objects, and these then work without further calls from the hooks.
 * Where the code looks up a scene object or a part by name, a missing one just switches off the
 * behaviour that depends on it.
 */
#include "monsters/boss_kinds.h"

#include "components/redev_fx.h"
#include "framework/collections.h"
#include "host/scene/scene.h"
#include "monsters/figure_events.h"
#include "monsters/monster.h"
#include "older_bosses/wancai.h"
#include "scene/scene_event.h"
#include "world/ground_checks.h"

namespace pellorin {

void MonsterData2PlantBoss::Died(Monster&) {
    if (SceneEvent::Current) {
        SceneEvent::Current->StopBgm();
    }
}

// --- The ruin cleric ---

namespace {

// A component of the ruin cleric. Cracks platforms every few seconds. The current spell card decides how
// many.
class RuinClericUpdator : public Component {
public:
    Ref<pellorin::Monster> Monster;

    // The platforms are collected once, so one that is added to the group later is not cracked.
    void Start() override {
        if (const Object* air = host::Find("---MidAirPlatform---")) {
            for (Object* child : air->Children()) {
                auto* platform = child->Get<quastel::SoulWallCrackMidAirPlatform>();
                if (platform && child->Name().starts_with("MidAirPlatform")) {
                    _allMidAirBlocks.emplace_back(*platform);
                }
            }
        }
    }

    void Update(float dt) override {
        if (!Monster || Monster->IsDead()) {
            return;
        }
        // The frame in which the timer runs out still returns here, so the platforms crack one
        // frame later.
        if (_crackCooldownTimer > 0) {
            _crackCooldownTimer -= dt;
            return;
        }
        // The index is the spell card: card 0 cracks two platforms, card 1 none, card 3 four. A
        // negative card becomes a huge number in the cast, and so cracks none, like a card past
        // the end.
        constexpr std::array kCracks{2, 0, 3, 4};
        const auto card = static_cast<size_t>(Monster->spellCardIndex);
        _crackCooldownTimer = kCooldown;
        CrackRandomPlatform(card < kCracks.size() ? kCracks[card] : 0);
    }

private:
    static constexpr float kCooldown = 4;  // seconds between two times at which platforms crack

    // Cracks this number of random platforms, or all if there are fewer.
    void CrackRandomPlatform(int amount) {
        // Erasing from a copy keeps the chosen platforms distinct and leaves the full list for the
        // next time.
        std::vector<Ref<quastel::SoulWallCrackMidAirPlatform>> left = _allMidAirBlocks;
        for (; amount > 0 && !left.empty(); --amount) {
            const auto chosen = left.begin() + RandomRange(0, CountOf(left));
            // An entry whose platform is gone still uses up one of `amount`.
            if (*chosen) {
                (*chosen)->Crack();
            }
            left.erase(chosen);
        }
    }

    std::vector<Ref<quastel::SoulWallCrackMidAirPlatform>> _allMidAirBlocks;
    float _crackCooldownTimer = kCooldown;
};

}  // namespace

void MonsterData2RuinCleric::Inited(Monster& monster) {
    constexpr float kShakeStrength = 0.1f;
    monster.Root->Add<RuinClericUpdator>().Monster = monster;
    monster.shaker->value = kShakeStrength;
}

// --- The grill boss ---

namespace {

constexpr std::string_view kTurningPart = "[Keyed]TurnAround", kGroundFirePart = "[Keyed]GroundFire";

}  // namespace

void MonsterData2_BossGrillEx::Inited(Monster& monster) {
    if (Object* part = monster.FindPart(kTurningPart)) {
        part->Add<TurnAroundCallback>().monster = monster;
    }
}

void MonsterData2_BossGrillEx::Died(Monster& monster) {
    Object* fires = monster.FindPart(kGroundFirePart);
    if (!fires) {
        return;
    }
    // Without a spawner or its pool, only the part itself is switched off.
    if (const auto* burns = fires->Get<quastel::GroundSpawner>(); burns && burns->_groundFirePool) {
        for (const Ref<FxManager>& fire : burns->_groundFirePool->Instances) {
            fire->Owner().SetActive(false);
        }
    }
    fires->SetActive(false);
}

void MonsterData2_BossGrillEx::AddNeeds(MonsterNeeds& needs) const {
    MonsterData2::AddNeeds(needs);
    needs.Add(BodyUse::Limb, kTurningPart);
    needs.Add(BodyUse::Limb, kGroundFirePart);
}

}  // namespace pellorin
