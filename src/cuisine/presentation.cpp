/*
 * Decides what the menus show about a dish, from its sections and buttons to its name, icon and
 * description. The functions keep no state of their own, so the order of calls doesn't matter. A
 * null dish hides sections and buttons, and gives a white icon, the name "--", the text for
 * cooking and an empty description.
 */
#include "cuisine/presentation.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

#include "engine/extension.h"
#include "framework/text.h"
#include "progress/key_items.h"
#include "weapons/weapon_data2.h"

namespace pellorin {

bool ShowUpgradeSection(CuisineDataBase* dish) {
    return dish && !dish->IsLocked() && dish->IsCrafted() && !dish->Upgrades.empty();
}

bool ShowUpgradeButton(CuisineDataBase* dish) {
    return ShowUpgradeSection(dish) && dish->CanUpgrade();
}

bool ShowExpRequired(CuisineDataBase* dish) {
    return dish && !dish->IsCrafted() && dish->IsRevealed();
}

// Doesn't ask whether the dish is revealed, so this can be true while `ShowExpRequired` is false.
bool WillShowNotEnoughButton(CuisineDataBase* dish) {
    return dish && !dish->CanCraft() && !dish->IsCrafted();
}

Color SelectedIconColor(const CuisineDataBase* dish) {
    return dish && dish->IsLocked() ? Color(0, 0, 0) : Color(1, 1, 1);
}

std::string_view NameTextWithoutTranlstated(const CuisineDataBase* dish) {
    return dish && dish->IsRevealed() ? std::string_view(dish->Name) : "--";
}

std::string_view GetCookButtonText(CuisineDataBase* dish) {
    return dish && dish->IsCrafted() ? "吃！" : "烹調！";
}

std::string DescribeUnlocked(const ImportantItem2& item) {
    // Compares addresses, so `item` must be the very object to which the tables point. A copy of
    // it would match nothing, and the result would be empty.
    const auto needsIt = [&item](const auto* thing) { return thing->RequirdRecipe == &item; };
    std::vector<CuisineDataBase*> dishes;
    for (const auto& chapter : CuisineData::Chapters) {
        std::ranges::copy_if(chapter, std::back_inserter(dishes), needsIt);
    }
    std::vector<WeaponData2Base*> weapons;
    for (const auto& chapter : WeaponData2Base::Chapters) {
        std::ranges::copy_if(chapter, std::back_inserter(weapons), needsIt);
    }
    if (dishes.size() + weapons.size() != 1) {
        return "";
    }
    if (dishes.empty() && weapons.front()->Name == item.Name) {  // item's text already describes the weapon
        return weapons.front()->IsCrafted() ? "" : Translate("要先到鍛造台打造。");
    }
    const auto tell = [](std::string_view whatToDo, const auto& thing, const std::string& effect) {
        return thing.IsCrafted() ? effect : FormatText(Translate(whatToDo), std::array{"\n" + effect});
    };
    return dishes.empty()
               ? tell("先打造出來。{0}", *weapons.front(), weapons.front()->DescriptionFormated())
               : tell("先煮好，再吃掉。{0}", *dishes.front(), dishes.front()->FormatedDescription());
}

std::string CuisineFormatedDescription(CuisineDataBase* dish) {
    return dish && dish->IsRevealed() ? dish->FormatedDescription() : "";
}

namespace {

std::string WithoutColors(std::string_view text) {
    std::string plain;
    while (!text.empty()) {
        // Without a further tag, `tag` is the length of the text, and the rest is copied. For
        // "<color=red>5</color> s" the rounds add "", "5" and " s". An opened tag without ">"
        // drops everything after it.
        const size_t tag = std::min({text.find("<color"), text.find("</color"), text.size()});
        plain += text.substr(0, tag);
        text.remove_prefix(std::min(text.find('>', tag), text.size() - 1) + 1);
    }
    return plain;
}

}  // namespace

std::string HighlightChanges(std::string_view earlier, std::string_view later) {
    const std::string before = WithoutColors(earlier), after = WithoutColors(later);
    std::string_view past = before, rest = after;
    std::string text;
    while (!rest.empty()) {
        const auto [words, number] = TakeNumber(rest);
        // Both texts advance by one number per round, so numbers are compared by position. From
        // "10 in 3 s" to "12 in 3 s", only 12 is highlighted.
        const bool isSame = TakeNumber(past).second == number;
        text += words;
        text += isSame ? std::string(number)
                       : fmt::format("<size=125%><color=#{}>{}</color></size>", redev::NumberColor, number);
    }
    return text;
}

}  // namespace pellorin
