/*
 * Stops the game's time, loads the cookbook and gives control back to the hero when the book is
 * closed. `Open` only waits for a suitable moment and then queues the state; `Enter` and `Exit`
 * stop and restart time. In between, `Update` has two phases, and `_recipe` tells them apart: it
 * is set while loading and null while the player reads.
 */
#include "ui/chapter/taught_recipe.h"

#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "host/scene/routine.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "progress/game_manager.h"
#include "ui/chapter/battle_ui_manager.h"
#include "ui/chapter/cookbook.h"

namespace redev::quastel::UI {
namespace {

constexpr std::string_view kTimeWriter = "the cookbook";

}  // namespace

TaughtRecipe::TaughtRecipe(std::shared_ptr<Recipe> recipe)
    : _recipe(std::move(recipe)), _stage(ActiveScene()) {}

void TaughtRecipe::Open(std::shared_ptr<Recipe> recipe) {
    // The display owns this routine, so that it ends together with the stage.
    BattleUiManager* display = BattleUiManager::Instance();
    if (!display) {
        return;
    }
    display->StartRoutine([recipe]() -> Routine {
        pellorin::MainEngine& engine = *pellorin::MainEngine::Instance();
        co_await Until([&engine] {
            // Another queued state also delays the book, so that this one doesn't replace it.
            return QSManager::Instance->HeroCanMove() && engine.CanOpenCookingUi() &&
                   !engine.NextInputState();
        });
        engine.SetNextInputState(std::make_shared<TaughtRecipe>(recipe));
    });
}

void TaughtRecipe::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    SetTimeScale(0, kTimeWriter);
}

void TaughtRecipe::Exit() {
    SetTimeScale(1, kTimeWriter);
    _book.Unload();
}

void TaughtRecipe::Update(float, pellorin::MainEngine& engine) {
    CookbookController* book = CookbookController::FindCookbook();
    // If the stage has ended, the code below runs instead and, with no book showing, returns to
    // the hero's control.
    if (_recipe && _stage) {
        _monsterIcons.Update();
        _book.Update();
        if (book && _monsterIcons.IsLoaded()) {
            // Clearing `_recipe` ends the loading phase, so the recipe is shown only once.
            book->ShowAt(*std::exchange(_recipe, nullptr));
        }
        return;
    }
    if (book && engine.IsClosingKeyDown()) {
        book->SetShowing(false);
    }
    if (!book || !book->Showing()) {
        engine.SetNextInputState(engine.HeroControlState);
    }
}

}  // namespace redev::quastel::UI
