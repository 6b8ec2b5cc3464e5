/*
 * Turns the records of the fight into the actions and spell cards that run it. A record without a
 * class name gets the general class that works from its data; another is looked up by name in the
 * tables of coded classes. The values that the classes share are then copied from the record. A
 * record of an unknown class leaves no empty place, so an index into the result can differ from
 * the index of the record.
 */
#include "stages/final_boss/actions.h"

#include <algorithm>

#include "host/base/log.h"
#include "stages/final_boss/data_patterns.h"

namespace pellorin::final_boss {
namespace {

// The return type comes from the first row's `Make`, which isn't called for this, so one function
// serves both tables.
template <class Rows>
auto Make(const Rows& rows, std::string_view className) -> decltype(rows[0].Make()) {
    const auto row = std::ranges::find_if(rows, [&](const auto& one) { return one.ClassName == className; });
    if (row == rows.end()) {
        LogError("the last boss knows no such action or card", className);
        return nullptr;
    }
    return row->Make();
}

}  // namespace

// Starts the counter at the full time: with a cooldown of 10, a new action must first wait 10
// seconds.
void PutridAction::SetCooldown(int seconds) {
    _cooldown = seconds;
    CooldownCounter = static_cast<float>(seconds);
}

// `Bullets` is virtual, so an action that only owns pools needs no `Destroy` of its own.
void PutridAction::Destroy() {
    for (const std::shared_ptr<BulletPool>& pool : Bullets()) {
        pool->Destroy();
    }
}

std::vector<std::unique_ptr<PutridAction>> ToActions(const std::vector<Data::Action>& records) {
    std::vector<std::unique_ptr<PutridAction>> actions;
    for (const Data::Action& record : records) {
        std::unique_ptr<PutridAction> action = record.className.empty()
                                                   ? std::make_unique<PutridActionFromData>(record)
                                                   : Make(CodedActions(), record.className);
        if (action) {
            action->SetCooldown(record.cooldown);
            action->damage = record.damage;
            action->prefab = record.prefab;
            action->duration = record.duration;
            actions.push_back(std::move(action));
        }
    }
    return actions;
}

std::vector<std::unique_ptr<PutridSpellCard>> ToSpells(const std::vector<Data::Spell>& records) {
    std::vector<std::unique_ptr<PutridSpellCard>> cards;
    for (const Data::Spell& record : records) {
        std::unique_ptr<PutridSpellCard> card = record.className.empty()
                                                    ? std::make_unique<PutridSpellCardFromData>(record)
                                                    : Make(CodedCards(), record.className);
        if (card) {
            card->Health = record.health;
            card->Duration = record.duration;
            card->normalHealth = record.normalHealth;
            cards.push_back(std::move(card));
        }
    }
    return cards;
}

}  // namespace pellorin::final_boss
