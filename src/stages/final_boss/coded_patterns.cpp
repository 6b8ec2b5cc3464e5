/*
 * Pairs names with functions that create the boss's actions and spell cards that have a class of
 * their own. Callers get views of two constant tables, and no object is created until a row's
 * function is called.
 */
#include "stages/final_boss/coded_cards.h"

namespace pellorin::final_boss {
namespace {

// Returns the base type, so that the functions for different classes fit into one table.
template <class T, class Base>
std::unique_ptr<Base> Make() {
    return std::make_unique<T>();
}

constexpr CodedAction kActions[] = {
    {"Hand", &Make<Hand, PutridAction>},
    {"PouringShit", &Make<PouringShit, PutridAction>},
    {"SpinString", &Make<SpinString, PutridAction>},
    {"SoulLadders", &Make<SoulLadders, PutridAction>},
    {"SummonMinion", &Make<SummonMinion, PutridAction>},
    {"PutridActionEyes", &Make<PutridActionEyes, PutridAction>},
    {"GravityField", &Make<GravityField, PutridAction>},
    {"Implosion", &Make<Implosion, PutridAction>},
};

constexpr CodedCard kCards[] = {
    {"BatteryArmy", &Make<BatteryArmy, PutridSpellCard>},
    {"ImplositionSpell", &Make<ImplositionSpell, PutridSpellCard>},
    {"GravityFieldSpell", &Make<GravityFieldSpell, PutridSpellCard>},
};

}  // namespace

std::span<const CodedAction> CodedActions() {
    return kActions;
}

std::span<const CodedCard> CodedCards() {
    return kCards;
}

}  // namespace pellorin::final_boss
