/*
 * Answers whether a shop bonus is owned, affordable and still on offer, builds its text, and
 * applies the permanent one.
 */
#include "progress/extra_cuisine.h"

#include "engine/extension.h"
#include "framework/text.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "tables/cuisines/cuisine_tables.h"

namespace pellorin {

bool ExtraCuisine::IsPuchased() const {
    // Compares addresses, so an equal copy of a bonus doesn't count as bought.
    return std::ranges::any_of(UserStatus::Current().ExtraCuisine,
                               [this](const auto& bought) { return bought.get() == this; });
}

bool ExtraCuisine::IsAvailable() const {
    return QSManager::Instance->UserData.Exp >= Price && !IsPuchased();
}

std::string ExtraCuisine::Description() const {
    // The first pass puts the result of ColoredNumber(0) in place of {0}. The second fills Value
    // into the text that this gives.
    const std::string form = FormatText(Translate(DescriptionTemplate()), std::array{ColoredNumber(0)});
    return FormatText(form, std::array{std::to_string(Value)});
}

const host::Picture* ExtraHealth::Icon() const {
    return CuisineData2List_c1::IncreaseHealthMaxRecipe.Icon();
}
const host::Picture* ExtraDamage::Icon() const {
    return CuisineData2List_c1::SharpnessBlade.Icon();
}
const host::Picture* AddHealthMaxPermanent::Icon() const {
    return CuisineData2List_c1::IncreaseHealthMaxRecipe.Icon();
}

void AddHealthMaxPermanent::Purchased() {
    UserStatus::Current().AddHealthMaxPermanent += Value;
    UserStatus::Current().SaveToFile();
}

bool AddHealthMaxPermanent::CanShowInList() const {
    // With the default Value of 20, the bonus is listed at totals of 0 and 20, but no longer at
    // 40.
    return UserStatus::Current().AddHealthMaxPermanent < kMaxHealthBonus;
}

}  // namespace pellorin
