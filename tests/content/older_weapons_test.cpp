#include "content/older/older_weapons.h"

#include <gtest/gtest.h>

#include "cuisine/older/describers.h"
#include "older_lists_fixture.h"
#include "progress/game_manager.h"
#include "weapons/older/handheld.h"

namespace redev {
namespace {

class OlderWeaponsTest : public OlderGameTest {
protected:
    void SetUp() override {
        OlderGameTest::SetUp();
        Shelf = CreateObject("Shelf");
        content::MakeOlderWeapons(*Shelf, Game.OlderLists->Weapons);
    }

    Ref<Object> Shelf;
};

TEST_F(OlderWeaponsTest, EachTellsWhatItDoes) {
    quastel::dishes::DescribeForUICollector words;
    for (const auto& weapon : Game.OlderLists->Weapons) {
        const std::string& text = words.Collect(weapon->HandheldComponent->Owner());
        EXPECT_GT(text.size(), 10) << weapon->Key();
        EXPECT_EQ(text.find('{'), std::string::npos) << weapon->Key() << ": " << text;
    }
}

// The newer weapons look for the older ones in this list, so it mustn't refer to destroyed ones.
TEST_F(OlderWeaponsTest, GoWithTheirScene) {
    DestroyNow(Shelf.Get());
    EXPECT_FALSE(Game.OlderLists->Weapons[0]->HandheldComponent);
}

}  // namespace
}  // namespace redev
