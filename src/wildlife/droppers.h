#pragma once

#include "combat/battle_manager.h"
#include "progress/item_data.h"

// What creatures leave, beside what their kind says.
namespace redev::quastel {

// Drops its item each time it is switched on: a clip shows when something comes off.
class OnEnableToDropItem : public Component {
public:
    std::shared_ptr<redev::ItemData> ItemData;

    void Fields(FieldList& fields) override { fields.Add("ItemData", ItemData); }
    void OnEnable() override { BattleManager::Instance().Drop(ItemData, Owner().Position().XY()); }
};

}  // namespace redev::quastel
