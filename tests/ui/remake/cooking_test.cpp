/*
 * Drives the cooking page through the running engine: a dish is confirmed, frames are stepped, and
 * the engine's current input state tells what the page made of it. The fixture opens the page
 * before each test and starts the player anew on both sides, because the progress is shared
 * through UserStatus::Current() and the experience through the game manager. A change of state
 * shows after a stepped frame, so the tests step before they look. The last test needs no page and
 * plays a row of drawn frames by hand.
 */
#include <set>

#include "content/pages/cooking_page_looks.h"
#include "engine/engine_fixture.h"
#include "engine/hero_control_state.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "tables/cuisine_items/key_item_catalogues.h"
#include "tables/cuisines/cuisine_tables.h"
#include "ui/remake/cooking_page.h"

namespace pellorin {
namespace {

using Dishes = CuisineData2List_c1;

// The first chapter's menu, open over the title.
class CookingPage : public Engine {
protected:
    void SetUp() override {
        Engine::SetUp();
        content::RegisterCookingPage();
        player().StartAnew();
        exp() = 100;
        Open(true);
    }
    void TearDown() override {
        _page = nullptr;
        player().StartAnew();
        Engine::TearDown();
    }

    // Waits up to ten frames for the page to load and take over the input. The ASSERT ends this
    // helper but not the test that called it.
    void Open(bool hasKitchen) {
        _page = std::make_shared<CookingUiRemake>();
        _page->CanCraft = hasKitchen;
        _page->EnterWhenLoaded = true;
        engine().CookingUi = _page;
        for (int frames = 0; frames < 10 && !Is(_page->Entrance); ++frames) {
            StepFrame();
        }
        ASSERT_TRUE(Is(_page->Entrance));
    }
    template <class State>
    bool Is(State& state) {
        // The state is turned into its base class first, so that two pointers of the same type are
        // compared.
        return engine().CurrentState().get() == static_cast<UserInputState*>(&state);
    }
    template <class State>
    bool Is() {
        return dynamic_cast<State*>(engine().CurrentState().get());
    }
    // Leaves the given number of slots free at the end. The filling starts at the menu's dish 10,
    // and the tests rely on their own dish not being among the fillers.
    void FillStomachBut(int slots) {
        for (int i = 0; i < Stomach2::kSlots - slots; ++i) {
            player().Stomach().Set(i, CuisineData::Chapters[0][10 + i]);
        }
    }
    // Gives a dish time to reach the stomach; it counts as equipped once it has landed or the page
    // is closed.
    void Fly() {
        for (int frames = 0; frames < 120; ++frames) {
            StepFrame();
        }
    }

    static UserStatus& player() { return UserStatus::Current(); }
    static int& exp() { return redev::QSManager::Instance->UserData.Exp; }
    CookingUiRemake& page() { return *_page; }

private:
    std::shared_ptr<CookingUiRemake> _page;
};

TEST_F(CookingPage, WhatAConfirmDoesWithADish) {
    CuisineDataBase& dish = Dishes::SwimFastRecipe;
    struct Case {
        const char* Name;
        bool Revealed, HasFish, Rich, Cooked;
        int Room;
        enum { Nothing, Cooks, Lacks, Flies, Upgrades } Then;
    };
    // The two cooked cases have neither fish nor experience: a dish cooked once is eaten again
    // without paying. The first case has everything but the recipe, so the missing recipe alone
    // stops it.
    const Case cases[] = {
        {"its recipe isn't known", false, true, true, false, 7, Case::Nothing},
        {"an ingredient is missing", true, false, true, false, 7, Case::Lacks},
        {"experience is missing", true, true, false, false, 7, Case::Lacks},
        {"all is there", true, true, true, false, 7, Case::Cooks},
        {"it was cooked before", true, false, false, true, 1, Case::Flies},
        {"there is no room", true, false, false, true, 0, Case::Upgrades},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.Name);
        // Dishes, books and stomach from the case before would otherwise decide this one.
        player().StartAnew();
        player().ImportantItems.Add(&CookBooks::Chpt01UpdateMenu);
        if (one.Revealed) {
            player().ImportantItems.Add(dish.RequirdRecipe);
        }
        player().Ingredients.Set(IngredientDatas::WholeSimpleFish, one.HasFish ? 1 : 0);
        // The edge of the price: 10 is enough and 9 is one too few.
        exp() = one.Rich ? 10 : 9;
        if (one.Cooked) {
            player().Cooked.Add(&dish);
        }
        FillStomachBut(one.Room);
        // The case before may have left the page in the navigation of ingredients or upgrades, so
        // each one goes back to the entrance first.
        engine().SetNextInputState(page().Share(page().Entrance));
        StepFrame();

        page().Cook(&dish);
        StepFrame();
        // Each state is expected in its own case and ruled out in the others, so the case
        // "Nothing" passes when none of the three has been entered.
        EXPECT_EQ(Is<CraftPerformance>(), one.Then == Case::Cooks);
        EXPECT_EQ(Is(page().IngredienNav), one.Then == Case::Lacks);
        EXPECT_EQ(Is(page().UpgradeNav), one.Then == Case::Upgrades);
        // The flight takes many frames, so the stomach is looked at after the wait, while the
        // states were checked one frame after the confirm.
        Fly();
        EXPECT_EQ(dish.IsEquipt(), one.Then == Case::Flies);
    }
}

// With three ribbons and the experience from SetUp the page still stays at its entrance, since
// cooking needs the kitchen. Once the dish counts as cooked, the same confirm sends it to the
// stomach.
TEST_F(CookingPage, WithoutAKitchenDishesAreOnlyEaten) {
    CuisineDataBase& dish = Dishes::DoubleJump;
    player().Ingredients.Set(IngredientDatas::SimpleRibbonItemToDrop, 3);
    page().CanCraft = false;
    page().Cook(&dish);
    StepFrame();
    EXPECT_TRUE(Is(page().Entrance));
    player().Cooked.Add(&dish);
    page().Cook(&dish);
    // Closing the page eats a dish that is still flying to the stomach.
    page().Close(engine(), nullptr);
    EXPECT_TRUE(dish.IsEquipt());
    EXPECT_TRUE(ImportantItems::FirstCuisine().IsObtained());
    StepFrame();
    // The hero gets the controls back one frame after the closing, and the engine lets go of the
    // page.
    EXPECT_TRUE(Is(*engine().HeroControlState));
    EXPECT_FALSE(engine().CookingUi);
}

TEST_F(CookingPage, UpgradesArePaidUntilTheLast) {
    CuisineDataBase& dish = Dishes::DoubleJump;
    const int levels = static_cast<int>(dish.Upgrades.size());
    ASSERT_GT(levels, 1);
    player().Cooked.Add(&dish);
    player().ImportantItems.Add(&CookBooks::Chpt01UpdateMenu);
    // A cooked dish that already lies in the stomach isn't eaten twice; confirming it leads to its
    // upgrades.
    player().Stomach().Set(0, &dish);
    page().Cook(&dish);
    StepFrame();
    ASSERT_TRUE(Is(page().UpgradeNav));
    // One point short of the first step: the upgrade is refused and the level stays at 0.
    exp() = dish.Upgrades[0].Price - 1;
    EXPECT_FALSE(engine().Upgrade(&dish));
    EXPECT_EQ(dish.GetLevel(), 0);

    int price = 0;
    for (const CuisineUpgrade& step : dish.Upgrades) {
        price += step.Price;
    }
    // Enough for the whole row of steps and 5 more, so exactly 5 must be left when each step was
    // paid once.
    exp() = price + 5;
    // The clicks below name no dish, so the choice is made here.
    CuisineData::Selected = &dish;
    for (int i = 0; i < levels; ++i) {
        // The page stays with the upgrades from one level to the next and goes back to the
        // entrance after the last.
        EXPECT_TRUE(Is(page().UpgradeNav)) << i;
        engine().CurrentState()->Click(*page().Root, engine());
        StepFrame();
    }
    EXPECT_TRUE(Is(page().Entrance));
    EXPECT_EQ(dish.GetLevel(), levels);
    EXPECT_EQ(exp(), 5);
}

TEST_F(CookingPage, WhoHammersOnAFullStomachPaysNothing) {
    CuisineDataBase& dish = Dishes::DoubleJump;
    player().Cooked.Add(&dish);
    player().ImportantItems.Add(&CookBooks::Chpt01UpdateMenu);
    FillStomachBut(0);
    // Pays for the first two levels. Both are still bought at the end, which works because the
    // fifty presses have spent nothing.
    exp() = dish.Upgrades[0].Price + dish.Upgrades[1].Price;
    CuisineData::Selected = &dish;
    for (int presses = 0; presses < 50; ++presses) {
        Press(KeyCode::Space);  // the first press opens the question about an upgrade
    }
    EXPECT_TRUE(Is(page().UpgradeNav));
    EXPECT_EQ(dish.GetLevel(), 0);

    // But a player who comes for an upgrade, and has let go of the key for a moment, gets it at once.
    Press(KeyCode::A);
    player().Stomach().Set(0, &dish);
    page().Cook(&dish);
    // Twenty frames without the space key are the pause after which a press counts as an answer.
    // The two presses that follow buy one level each.
    for (int frames = 0; frames < 20; ++frames) {
        StepFrame();
    }
    Press(KeyCode::Space);
    EXPECT_EQ(dish.GetLevel(), 1);
    Press(KeyCode::Space);
    EXPECT_EQ(dish.GetLevel(), 2);
}

TEST_F(CookingPage, TheWordsReachDownToTheFirstIngredient) {
    constexpr float kMaxGap = 15;
    // With the recipes known, the page has descriptions to show for these dishes.
    for (const CuisineDataBase* dish : CuisineData::Chapters[0]) {
        if (dish->RequirdRecipe) {
            player().ImportantItems.Add(dish->RequirdRecipe);
        }
    }
    std::vector<Text*> texts;
    page().Root->Owner().CollectBelow(texts, true);
    std::set<int> counts;
    for (int i = 0; i < page().Count(); ++i) {
        page().LookAt(i);
        const CraftThing dish = page().Selected();
        const auto words = std::ranges::find(texts, dish.Description, &Text::Words);
        // Dishes that aren't new, or whose description stands in none of the texts, have nothing
        // to measure.
        if (!dish.IsNew || words == texts.end()) {
            continue;
        }
        SCOPED_TRACE(dish.Name);
        Vec3 room[4], row[4];
        (*words)->Owner().Get<Rect>()->WorldCorners(room);
        page().IngredientRects().front()->WorldCorners(row);
        // Corner 0 is at the bottom and corner 1 at the top: the description ends above the
        // ingredients, but less than kMaxGap above them.
        EXPECT_GT(room[0].y, row[1].y);
        EXPECT_LT(room[0].y, row[1].y + kMaxGap);
        counts.insert(dish.Ingredients->Count());
    }
    // Without dishes of different ingredient counts the loop would have tried a single layout.
    EXPECT_GT(counts.size(), 1) << "some have fewer than others";
}

// No frame passes between closing and opening. The old root must be gone by then, which the Ref
// shows by turning false, and page() already means the new page.
TEST_F(CookingPage, OpenedAgainAtOnceItHasASceneOfItsOwn) {
    const Ref<Rect> old = page().Root;
    page().Close(engine(), nullptr);
    Open(true);
    EXPECT_FALSE(old);
    EXPECT_TRUE(page().IsReady());
    EXPECT_EQ(page().CellRects().size(), 49);
}

TEST_F(CookingPage, DrawnFramesRestOnTheLastOrGo) {
    for (const bool hides : {false, true}) {
        Object& root = CreateObject("Frames");
        std::vector<Object*> originals;
        for (const char* name : {"A", "B", "C"}) {
            originals.push_back(&CreateObject(name, &root));
        }
        SeqAnimator animator(originals);
        // Set before Hide(), whose result depends on it: nothing is left on the screen, or the
        // last frame stays there.
        animator.HideCompleted = hides;
        animator.Hide();
        std::string seen;  // a letter for each change on the screen
        auto look = [&] {
            std::string now = "-";
            for (const Object* frame : root.Children()) {
                // The last active child wins, as the one drawn on top.
                now = frame->ActiveSelf() ? frame->Name().substr(0, 1) : now;
            }
            seen += seen.ends_with(now) ? "" : now;
        };
        look();
        animator.Play();
        for (int frames = 0; frames < 30; ++frames) {
            animator.Update();
            look();
            StepFrame();
        }
        // With HideCompleted the row ends as soon as C's turn comes, so C isn't seen. Without it C
        // is there before the start and again at the end.
        EXPECT_EQ(seen, hides ? "-AB-" : "CABC");
    }
}

}  // namespace
}  // namespace pellorin
