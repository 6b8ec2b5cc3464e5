/*
 * Lets a tree be struck in two ways, by hand through `Interact` and by weapon through `Hurt`. Both
 * end in `Strike`, which lowers `Health`, triggers the animation and may drop the item.
 */
#include "world/wood_tree.h"

#include "combat/battle_manager.h"
#include "host/base/random.h"
#include "ui/chapter/hud_parts.h"

namespace redev::quastel {
namespace {

constexpr float kWoodChance = 0.2f;  // probability for each hit, from 0 to 1

}  // namespace

void WoodTree::Fields(FieldList& fields) {
    fields.Add("DamageReciever", DamageReciever)
        .Add("Faction", Side)
        .Add("ItemDrop", ItemDrop)
        .Add("Animator", Animator)
        .Add("health", Health);
}

void WoodTree::Start() {
    Interactable::Register(*this);
    BattleManager::Instance().AddDefensive(*this);
}

void WoodTree::SetAvailable(bool available) {
    // A used-up tree gets "End" at each call, so its prompt can't start again.
    if (Health < 1) {
        Animator->SetTrigger("End");
    } else if (available != _availible) {
        _availible = available;
        Animator->SetTrigger(available ? "Start" : "End");
    }
}

void WoodTree::Interact() {
    if (ScreenConsole* console = ScreenConsole::Instance.Get()) {
        console->Log(Msg);
    }
    Strike();
}

void WoodTree::Hurt(const AttackResult&) {
    Strike();
}

void WoodTree::Strike() {
    Animator->SetTrigger("End");
    --Health;
    Animator->SetTrigger("Hurt");
    // `Health` is already lowered here. From 5 it goes to 4, 3, 2, 1 and 0, so the first four
    // blows can drop wood and the fifth can't.
    if (RandomValue() < kWoodChance && Health >= 1) {
        BattleManager::Instance().Drop(ItemDrop, Owner().Position().XY());
    }
}

}  // namespace redev::quastel
