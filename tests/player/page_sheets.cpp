// The sheet "pages": all pages that a player can open, in the language of a first start, with all items that
// he can have; then the older pages, which developers open.

#include <fmt/format.h>

#include <functional>
#include <map>
#include <ranges>
#include <set>

#include "engine/main_engine.h"
#include "script.h"
#include "sheets.h"
#include "state.h"
#include "tables/cuisine_items/key_item_catalogues.h"
#include "ui/chapter/key_item_pop_up.h"
#include "ui/chapter/result_screen.h"
#include "ui/legacy/older_pages.h"
#include "ui/remake/cooking_page.h"
#include "ui/remake/weapon_page.h"
#include "ui/status_book/ui_pages.h"

namespace {

using pellorin::MainEngine;
using player::Do;
using redev::quastel::ImportantUIOpener;

// Takes cells of the tabs or entries to the right, until one shows the same words as an earlier one.
void Turn() {
    // The words of the whole screen, written out as one string, tell the tabs apart. With three
    // tabs that go round, cells 1, 2 and 3 are taken, and the fourth reading repeats the first and
    // ends the loop. A last tab that doesn't move on ends it too. Words that changed at each
    // reading would keep it running.
    std::set<std::string> read;
    for (int i = 1;; ++i) {
        // Gives the page time to settle before its words are read and its cell is taken.
        Do("wait 0.8");
        if (!read.insert(player::StateAt("texts").Write()).second) {
            return;
        }
        player::ScreenCell(std::to_string(i));
        Do("press Right");
    }
}

// Runs lines of a script, in which "look NAME" takes a cell, and "turn" several.
void Go(const std::vector<std::string>& lines) {
    for (const std::string& line : lines) {
        if (line.starts_with("look ")) {
            Do("wait 0.8");
            // Cuts at the first space only, so a name may have spaces itself: "look chapter 2"
            // gives the cell "chapter 2".
            player::ScreenCell(line.substr(line.find(' ') + 1));
        } else if (line == "turn") {
            Turn();
        } else {
            Do(line);
        }
    }
}

// The common start of all entries except "title" and "settings", which stay on the title screen.
void EnterCamp() {
    Go({"load _5_Home2", "until 20 hero.can_move == true", "wait 1", "debug", "press key:F4", "press key:F11",
        "debug off", "eat DoubleJump", "eat SwimFastRecipe", "take GrassSword", "wait 5"});
}

// All that the hero can make in each chapter.
template <class CraftPage>
void ShowChapters() {
    // CraftPage must have a static OpenInField that takes the engine and a chapter. Chapters count
    // from 0 there but from 1 in the names of the cells. Each page is closed with Deny before the
    // next is opened.
    EnterCamp();
    for (int chapter = 0; chapter < 3; ++chapter) {
        CraftPage::OpenInField(*MainEngine::Instance(), chapter);
        Go({"wait 0.5", fmt::format("look chapter {}", chapter + 1), "press Deny", "wait 1"});
    }
}

// Being a map, it gives its names in alphabetical order, from "dishes" to "weapons", and not in
// the order written here. Each entry brings the game to its own starting point and relies on no
// other.
const std::map<std::string, std::function<void()>> kPages = {
    {"title",
     [] {
         Go({"until 5 scene == _title", "until 3 title.page == menu", "look menu", "press Confirm",
             "look games", "press Confirm", "look difficulty", "press Deny", "press Deny", "wait 0.5",
             "press Down", "press Down", "press Confirm", "wait 28", "look credits"});
     }},
    {"settings",
     [] {
         Go({"until 5 scene == _title", "until 3 title.page == menu", "wait 0.5", "press Down",
             "press Confirm", "turn"});
     }},
    {"status",
     [] {
         EnterCamp();
         Go({"press OpenStatusUi", "turn", "press Confirm", "press OpenStatusUi", "wait 0.8", "press Right",
             "press Confirm", "press Left", "look recipes", "press Left", "look books"});
     }},
    {"dishes", ShowChapters<pellorin::CookingUiRemake>},
    {"weapons", ShowChapters<pellorin::WeaponUIRemake>},
    {"others",
     [] {
         EnterCamp();
         Go({"look display", "press Quit", "look pause", "press Deny", "walk Home", "look prompt",
             "press Interact", "look travel", "press Deny", "open BuffShop", "look stall", "press Deny",
             "wait 0.5"});
         // The pop-up is opened directly with this item's texts, so the hero doesn't have to find
         // it.
         pellorin::ImportantItem2& found = pellorin::SpecialItems::Vacuum;
         ImportantUIOpener::Show(found.IconSprite(), pellorin::Translate(found.Name),
                                 pellorin::Translate(found.Description));
         Go({"wait 2", "look found", "press Confirm", "wait 1"});
         redev::quastel::ResultUIOpener::Instance()->Open();
         Go({"wait 6", "look bill"});
     }},
    {"older",
     [] {
         EnterCamp();
         for (std::string_view page : redev::quastel::OlderPages::Names) {
             Go({fmt::format("page {}", page), fmt::format("look {}", page)});
         }
     }},
    {"older books",
     [] {
         EnterCamp();
         for (pellorin::IPage* page : pellorin::UiPages::Instance().All()) {
             // The root path serves both to open the page and to name its cell. Deny and the wait
             // clear the screen for the next page.
             Go({fmt::format("open {}", page->RootPath()), fmt::format("look {}", page->RootPath()),
                 "press Deny", "wait 1"});
         }
         Go({"open Status", "look Status"});
     }},
};

std::vector<std::string> Names() {
    const auto names = std::views::keys(kPages);
    return {names.begin(), names.end()};
}

// Must stand below kPages, which is then constructed first. A name that isn't in the map makes
// at() throw.
const player::Sheet kPageSheet("pages", Names, [](const std::string& name) { kPages.at(name)(); });

}  // namespace
