/*
 * Lays out the objects a language page expects, then checks that a file in Localization is offered
 * as a language and that confirming an entry stores its key, which can differ from the label
 * shown.
 */
#include "engine/language_pages.h"

#include "engine_fixture.h"
#include "host/storage/files.h"

namespace pellorin {
namespace {

TEST_F(Engine, TheListOfLanguagesHasThePlayersOwn) {
    WriteFile("Localization/Pirate.json", "{}");
    Object& root = CreateRect("Root", nullptr).Owner();
    Object& list = CreateObject("List", &CreateObject("Right", &root));
    // One entry more than there are languages, so the last must end up with empty text.
    for (int i = 0; i < 5; ++i) {
        CreateRect("Entry", &list).Owner().Add<Text>();
    }
    LanguagesSelection page(root);
    EXPECT_EQ(page.Data().size(), 4u) << "no file to begin with is made";
    EXPECT_EQ(list.Child(1)->Get<Text>()->Words, "简体中文");
    EXPECT_EQ(list.Child(3)->Get<Text>()->Words, "Pirate");
    EXPECT_EQ(list.Child(4)->Get<Text>()->Words, "");
    page.SetIndex(3);
    page.Confirm();
    EXPECT_EQ(SaveUniversal::Current.Language_String, "Pirate");
    page.SetIndex(1);
    page.Confirm();
    EXPECT_EQ(SaveUniversal::Current.Language_String, "SimpifedChinsese");
}

}  // namespace
}  // namespace pellorin
