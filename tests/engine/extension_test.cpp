/*
 * Builds small object trees by hand and checks the helpers that search, decorate and place objects
 * in them. The first case looks up children by name without their number, the second takes
 * pictures from objects found by name, and the last moves one rectangle onto another. EndWorld
 * after a case keeps its objects out of the next one's lookups.
 */
#include "engine/extension.h"

#include <gtest/gtest.h>

#include "host/drawing/sprite.h"
#include "host/scene/world.h"

namespace pellorin {
namespace {

class Extension : public testing::Test {
protected:
    void TearDown() override { EndWorld(); }
};

TEST_F(Extension, LayersAreFoundWhateverTheirNumber) {
    Object& page = CreateObject("Page");
    for (const char* name : {"08_Spot", "10_Spot", "ItemBag", "3_a.b", "3_axb", "_Bare", "5_"}) {
        CreateObject(name, &page);
    }
    struct Case {
        std::string_view Asked, Found;
    };
    // The number is dropped on both sides and the first child wins, so 10_Spot still gives
    // 08_Spot. ItemBag and _Bare have no digits before an underscore and are not found, while the
    // empty name fits 5_, which has nothing left behind its prefix.
    for (const Case& one : {Case{"Spot", "08_Spot"},
                            {"10_Spot", "08_Spot"},
                            {"a.b", "3_a.b"},
                            {"ItemBag", ""},
                            {"Bare", ""},
                            {"", "5_"}}) {
        Object* found = TryIgnoringNumberFind(&page, one.Asked);
        EXPECT_EQ(found ? found->Name() : "", one.Found) << one.Asked;
    }
    EXPECT_THROW(IgnoingNumberFind(&page, "ItemBag"), std::invalid_argument);
    EXPECT_THROW(IgnoingNumberFind(nullptr, "Spot"), std::invalid_argument);
}

TEST_F(Extension, IconsComeFromTheirObjects) {
    auto icon = [](std::string_view name, Object* parent, std::string_view picture) {
        CreateObject(name, parent).Add<Sprite>().Image = FindPicture(picture);
    };
    EXPECT_EQ(GetWeaponIcon("Cleaver"), nullptr);
    icon("DefaultWeaponIcon", nullptr, "ui/card");
    icon("Cleaver", &CreateObject("WeaponIcons"), "weapon/cleaver");
    EXPECT_EQ(GetWeaponIcon("Cleaver")->Name(), "weapon/cleaver");
    EXPECT_EQ(GetWeaponIcon("Spoon")->Name(), "ui/card");
    EXPECT_EQ(GetWeaponIcon("")->Name(), "ui/card");

    icon("old_egg", &CreateObject("IngredientIcons", &CreateObject("Ingredients")), "ingredient/Rice");
    EXPECT_EQ(GetIngredientIcon("Egg", "old_egg")->Name(), "ingredient/Rice");
    EXPECT_EQ(GetIngredientIcon("Rice", ""), nullptr);
}

TEST_F(Extension, ARectangleSnapsOntoAnother) {
    Object& canvas = CreateObject("Canvas");
    canvas.Add<Canvas>();
    Rect& target = CreateRect("Target", &canvas, {80, 40}, {100, 50});
    // A corner pivot sets the target's position apart from its centre, so the comparison of
    // centres below tests more than equal positions.
    target.SetPivot({0, 0});
    CreateRect("Last", &canvas);
    Rect& frame = CreateRect("Frame", nullptr);
    Snap(frame, target);
    EXPECT_EQ(frame.Size(), target.Size());
    EXPECT_EQ(GetCenter(frame), GetCenter(target));
    EXPECT_EQ(frame.Owner().SiblingIndex(), 1u);
    GetOff(frame.Owner());
    EXPECT_LT(frame.AnchoredPosition().x, -100'000);
}

}  // namespace
}  // namespace pellorin
