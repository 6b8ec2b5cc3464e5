#pragma once

#include "content/older/menus/notebook.h"
#include "ui/chapter/cookbook.h"

namespace content {

redev::quastel::FlowStep& BuildCookbook(host::Object& canvas);
redev::quastel::FlowStep& BuildPlayersCookbook(host::Object& canvas);  // without the buttons for developers
redev::quastel::FlowStep& BuildFirstCookbook(host::Object& canvas);    // an earlier version

// Panels beside the hero. They show sample contents until the hero has used a station of this kind.
redev::quastel::FlowStep& BuildCraftingTable(host::Object& canvas);
redev::quastel::FlowStep& BuildHeater(host::Object& canvas);
redev::quastel::FlowStep& BuildAltar(host::Object& canvas);

redev::quastel::FlowStep& BuildIngredients(host::Object& canvas);
redev::quastel::FlowStep& BuildItems(host::Object& canvas);
redev::quastel::FlowStep& BuildDialogues(host::Object& canvas);

redev::quastel::FlowStep& BuildSystemOptions(host::Object& canvas);
redev::quastel::FlowStep& BuildLanguageOptions(host::Object& canvas);

// --- Shared by these menus ---

redev::quastel::SimpleSlider AddBar(host::Object& page, std::string_view name, host::Vec2 place,
                                    host::Vec2 size);
// Adds a button that opens and closes the cookbook. An icon on it shows that there are new recipes.
redev::quastel::UI::CookbookButton& AddCookbookButton(host::Object& page, host::Vec2 place);

}  // namespace content
