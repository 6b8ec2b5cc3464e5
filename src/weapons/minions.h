#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "combat/range.h"
#include "components/game/fx_pool.h"
#include "host/drawing/sprite.h"
#include "monsters/monster_data2.h"
#include "weapons/weapon_parts.h"

// Monsters that a weapon summons to fight on the hero's side. They are created in advance as dead monsters
// outside the view, and revived where they are needed.
namespace pellorin {

// The minions of a scythe. When the scythe hits a corpse, a minion is revived there, or a living minion gains
// health and grows.
class KillToSummon2 : public WeaponHitCallback, public IWeaponUpdater {
public:
    static constexpr std::string_view SfxSummon = "event:/Weapon/StrawManScythe/Summon";

    Range Max = 2;
    int BasicHealth = 300, MaxHealth = 1000;
    float MinScale = 1, MaxScale = 1.5f;

    explicit KillToSummon2(MonsterData2& monster) : _monster(monster) {}

    void Callback(WeaponData2Base& weapon, const quastel::AttackFormulaBelt& belt) override;
    void Update(float dt, WeaponData2Base& weapon) override;  // brings lost minions back to the hero

    // Creates missing minions. Each new stage needs this, because they are destroyed with the previous stage.
    // Minions that were alive then appear beside the hero, as large and strong as before.
    void Gather(WeaponData2Base& weapon);
    void KillAll(WeaponData2Base& weapon);  // kills the minions, which can be summoned again later

private:
    struct Minion {
        std::shared_ptr<Monster> Body;
        float MaxHealth = 0;  // including the health gained from corpses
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

// Creates the weapon's minions again when the hero takes the weapon in hand, because he may be in a new
// stage.
class ReInstantiatedMinions : public IWeaponEquipping {
public:
    void Equipped(WeaponData2Base& weapon) override;
};

class KillAllMinions : public WeaponUnequipped {
public:
    void UnEquipping(WeaponData2Base& weapon) override;
};

// Spawns minions where something that the hero has thrown bursts.
class ReleasingMonsters : public IFxOnEnable {
public:
    MonsterData2* MonsterData = nullptr;
    int Count = 1, MaxCount = 10;
    bool Fifo = false;        // if all minions live, the oldest one moves here
    float PositionNoise = 0;  // units by which a minion's place may differ from the burst
    int Health = 0;           // 0: the minion's usual health

    void Callback(Fx& fx, FxItem& item, Object& part) override;

private:
    std::vector<std::shared_ptr<Monster>> _monsters;
    size_t _index = 0;
    Ref<host::Label> _textMesh;  // shows developers where the minions spawn
};

// Makes minions strike harder while the hero has the weapon `StunMace` in his other hand.
class PeoplesHammer : public quastel::IOffensivePipeNode {
public:
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
};

}  // namespace pellorin
