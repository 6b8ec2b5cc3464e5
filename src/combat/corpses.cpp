/*
 * Keeps a few soul objects parked outside the battle area and moves one to each place where a soul
 * is summoned. Initialize has to fill the slots first, since Summon does nothing for an empty one.
 * A hit sends the soul back outside through its Reaped module, so the object can be used again.
 */
#include "combat/corpses.h"

#include "combat/defensive.h"
#include "host/drawing/particles.h"
#include "scene/battle_area.h"

namespace redev::quastel {
namespace {

constexpr float kMinSize = 0.1f, kBaseSize = 0.24f, kMaxSize = 2;  // sizes of a soul's particles
constexpr float kHealthPerSize = 10000;

class Reaped : public DefensiveModule {
public:
    void HitCallback(const AttackFormulaBelt&) override {
        Defensive->Owner().SetPosition(pellorin::BattleArea::OuterSpace());
    }
};

}  // namespace

Corpses& Corpses::Instance() {
    static Corpses corpses;
    return corpses;
}

void Corpses::Initialize(const Object& freshCorpse) {
    for (Ref<quastel::Defensive>& corpse : _list) {
        Object& copy = Copy(freshCorpse);
        copy.SetPosition(pellorin::BattleArea::OuterSpace());
        auto& collider = *copy.Get<host::Collider>();
        corpse = Defensive::Append(collider, false, collider);
        corpse->Heal();
        corpse->IsCorpse = corpse->ApplyingAborted = true;
        corpse->AddModuleDistinctly(std::make_shared<Reaped>());
    }
}

void Corpses::Summon(Vec2 position, float health) {
    // Moves on before use: the slots come in the order 1, 2, 0. A fourth soul takes over the first
    // one's object, even if nobody has reaped it.
    _index = (_index + 1) % _list.size();
    quastel::Defensive* corpse = _list[_index].Get();
    if (!corpse) {
        return;
    }
    corpse->Owner().SetPosition(position);
    corpse->Activate();
    corpse->ApplyingAborted = true;
    corpse->CurrentHealth.SetMax(health);
    corpse->Heal();
    // A maximum health of 5000 gives an upper size of 0.5 + 0.24 = 0.74. From 17600 on it stays at
    // 2.
    corpse->Owner().GetBelow<Particles>()->Size = {kMinSize,
                                                   std::min(health / kHealthPerSize + kBaseSize, kMaxSize)};
}

}  // namespace redev::quastel
