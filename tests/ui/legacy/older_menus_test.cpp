#include <gtest/gtest.h>

#include "host/ui/controls.h"
#include "host_fixture.h"
#include "ui/legacy/new_entries.h"

namespace redev::quastel::BuffBook {
namespace {

class OlderMenuParts : public HostTest {};

TEST_F(OlderMenuParts, ARecipeListsEachItemOnce) {
    auto leaf = std::make_shared<ItemData>(), egg = std::make_shared<ItemData>();
    leaf->SetKey("Leaf");
    egg->SetKey("Egg");
    Items needed;
    needed.SetArray({leaf, egg, nullptr, leaf, leaf});
    Recipe recipe;
    recipe.SetIngredients(needed);
    std::string told;
    for (const IngredientPair& pair : recipe.IngredientPairs) {
        told += pair.ItemName + std::to_string(pair.Count) + " ";
    }
    EXPECT_EQ(told, "Leaf3 Egg1 0 0 0 ");
}

TEST_F(OlderMenuParts, AListOpensAtItsFirstNewEntryOrWhereItWasLeft) {
    auto& pager = CreateRect("Pager", nullptr).Owner().Add<Pager>();
    pager.TotalPages = 1;
    GotoNewPageer pageer;
    struct Case {
        int FirstNew, CellsPerPage, Page;
    };
    pager.CurrentPage = 3;
    pageer.Refresh({}, 0, pager);
    pageer.SaveLastPage();
    for (const Case& c : {Case{13, 6, 2}, {-1, 6, 3}, {0, 6, 0}, {7, 0, 0}}) {
        NewFlags flags(20);
        if (c.FirstNew >= 0) {
            flags[static_cast<size_t>(c.FirstNew)] = true;
        }
        pageer.Refresh(flags, c.CellsPerPage, pager);
        EXPECT_EQ(pager.CurrentPage, c.Page) << c.FirstNew;
    }
}

}  // namespace
}  // namespace redev::quastel::BuffBook
