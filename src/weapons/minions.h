#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "combat/range.h"
#include "components/game/fx_pool.h"
#include "host/drawing/sprite.h"
#include "monsters/monster_data2.h"
#include "weapons/weapon_parts.h"

// Monsters that a weapon summons to fight for the hero. They are created in advance as dead monsters outside
// of the view. When they are needed, they come to life.
namespace pellorin {

// The minions of a scythe, which take turns. When the scythe hits a corpse, the next minion comes to life
// there. If this minion is already alive, it gets more health and grows.
class KillToSummon2 : public WeaponHitCallback, public IWeaponUpdater {
public:
    static constexpr std::string_view SfxSummon = "event:/Weapon/StrawManScythe/Summon";

    Range Max = 2;
    int BasicHealth = 300, MaxHealth = 1000;
    float MinScale = 1, MaxScale = 1.5f;

    explicit KillToSummon2(MonsterData2& monster) : _monster(monster) {}

    void Callback(WeaponData2Base& weapon, const quastel::AttackFormulaBelt& belt) override;
    void Update(float dt, WeaponData2Base& weapon) override;  // brings minions that are lost back to the hero

    // Creates minions that are missing. This is needed in each stage, because the minions are destroyed
    // together with the previous stage. Minions that were alive appear beside the hero, with the same size
    // and strength.
    void Gather(WeaponData2Base& weapon);
    void KillAll(WeaponData2Base& weapon);  // kills all minions; they can be summoned again later

private:
    struct Minion {
        std::shared_ptr<Monster> Body;
        float MaxHealth = 0;  // including the health that the minion got from corpses
        float Size = 1;
        bool Lives = false;
    };

    void Make(Minion& minion, WeaponData2Base& weapon);
    void Feed(Minion& minion, float health, Vec2 place);
    int Count() const;
    float Cap() const;

    MonsterData2& _monster;
    std::vector<Minion> _minions;
    size_t _index = 0;
    Fx _growth;
};

// When the hero takes the weapon into his hand, creates the minions that are missing, because they are
// destroyed with each stage.
class ReInstantiatedMinions : public IWeaponEquipping {
public:
    void Equipped(WeaponData2Base& weapon) override;
};

class KillAllMinions : public WeaponUnequipped {
public:
    void UnEquipping(WeaponData2Base& weapon) override;
};

// Summons minions at the place where a thrown object bursts.
class ReleasingMonsters : public IFxOnEnable {
public:
    MonsterData2* MonsterData = nullptr;
    int Count = 1, MaxCount = 10;
    bool Fifo = false;        // true: living minions near the hero are moved to the burst, too
    float PositionNoise = 0;  // greatest distance in units between a minion and the thing that bursts
    int Health = 0;           // health of a minion; if 0, its usual health

    void Callback(Fx& fx, FxItem& item, Object& part) override;

private:
    std::vector<std::shared_ptr<Monster>> _monsters;
    size_t _index = 0;
    Ref<host::Label> _textMesh;  // for developers; shows where the minions appear
};

// Makes minions cause more damage while the hero has the weapon `StunMace` in his other hand.
class PeoplesHammer : public quastel::IOffensivePipeNode {
public:
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
};

}  // namespace pellorin
