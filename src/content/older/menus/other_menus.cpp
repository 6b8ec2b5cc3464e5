/*
 * Lists menus with their names, builders and groups, for the code that registers and builds the
 * older menus; an entry without a group belongs to Pages.
 */
#include "content/older/menus/older_menus.h"
#include "content/older/menus/others.h"
#include "content/older/menus/overviews.h"

namespace content {

std::span<const OlderMenu> OtherMenus() {
    // It must be static: the returned span only points to the table and doesn't copy it.
    static constexpr OlderMenu kMenus[] = {
        {"Cookbook", BuildCookbook},
        {"FirstCookbook", BuildFirstCookbook},
        {"CraftingTable", BuildCraftingTable, PageGroup::Play},
        {"Heater", BuildHeater, PageGroup::Play},
        {"Altar", BuildAltar, PageGroup::Play},
        {"Ingredients", BuildIngredients},
        {"Items", BuildItems},
        {"Dialogues", BuildDialogues},
        {"Progress", BuildProgress},
        {"Scenes", BuildScenes},
        {"SystemOptions", BuildSystemOptions, PageGroup::Options},
        {"LanguageOptions", BuildLanguageOptions},
    };
    return kMenus;
}

}  // namespace content
