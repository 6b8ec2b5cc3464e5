/*
 * Runs the difficulty page as an input state: it moves a highlight over the choices and turns the
 * highlighted row into a new game. The constructor gathers the rows, and Enter, Update and the
 * mouse methods then work on the shared `_index`. Confirm empties the saved data, stores that
 * index as the difficulty and starts the black cover, while Deny goes back to the slot page. The
 * position of a row links its rectangle, its cell, its words, its colour and the saved number.
 */
#include "progress/title/difficulty_page.h"

#include <algorithm>

#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "localization/localization_manager.h"
#include "progress/game_manager.h"
#include "progress/save_slots.h"
#include "progress/title/main_title_manager.h"
#include "progress/title/slot_page.h"
#include "progress/user_status.h"
#include "ui/framework/grid_navigate.h"
#include "ui/framework/grid_navigation.h"

namespace pellorin {
namespace {

struct Words {
    std::string_view Title, Caption;
};
// The order must match the active choices on the page, because the same index is saved: choosing
// "Apprentice" stores 0 and "Executive Chef" stores 2.
constexpr Words kWords[DifficultyNavigator::kChoices] = {
    {"Apprentice", "I want to see what happens!"},
    {"Sous-Chef", "Recommended."},
    {"Executive Chef", "Give me a challenge."},
};

bool IsChinese() {
    redev::Language language = QSManager::Instance->LocalizationManager->Language();
    return language == redev::Language::TraditionalChinese || language == redev::Language::SimpifedChinsese;
}

}  // namespace

DifficultyNavigator::Cell::Cell(Object& root, const AnimatorPlan* plan)
    : Animator(root.GetOrAdd<host::Animator>()),
      Original(root.Find("Original")),
      English(root.Find("English")) {
    Animator->Plan = plan;
    // A page without the image still works, since Refresh tests `Original` before using it.
    // `English` has no such test and must exist.
    if (!Original) {
        LogError("no artwork: " + root.Path());
    }
    EnglishTitle = TextLocalizer(*English->Get<Text>());
    EnglishTitle.SetAutoSize(true);
    for (Object* child : English->Children()) {
        if (auto* caption = child->Get<Text>()) {
            EnglishCaption = TextLocalizer(*caption);
        }
    }
}

DifficultyNavigator::DifficultyNavigator(Object& root, redev::MainTitleManager& title)
    : MainTitleManager(title),
      _animator(root.Get<Animator>()),
      _cancelClicker(root.Find("CancelClick")->Get<Rect>()) {
    for (Object* choice : root.Find("Diffes")->Children()) {
        // Inactive choices get no index, so the numbering follows what the player can see. At
        // least one must be active, because the first one supplies the animation plan for all
        // cells.
        if (choice->ActiveSelf()) {
            _rects.push_back(choice->Get<Rect>());
        }
    }
    const AnimatorPlan* plan = _rects.front()->Owner().Get<Animator>()->Plan;
    for (size_t i = 0; i < _rects.size(); ++i) {
        Object& choice = _rects[i]->Owner();
        _cells.emplace_back(choice, plan);
        Colors.at(i) = choice.GetBelow<Text>(true)->Tint;
    }
    _animator->Play("Hide", Animator::kAnyLayer, 1);
}

void DifficultyNavigator::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    _animator->Play("Show");
    Refresh(engine);
}

void DifficultyNavigator::Update(float, pellorin::MainEngine& engine) {
    if (!MainTitleManager) {
        // a stage was loaded meanwhile, so the title screen is gone
        engine.SetNextInputState(engine.HeroControlState);
        return;
    }
    if (engine.Input->Confirm.IsDown()) {
        Confirm();
        return;
    }
    // Returning after either key keeps Refresh from running in this frame. After Deny it would
    // bring back the selection frame that Deny has just removed.
    if (engine.Input->Deny.IsDown()) {
        Deny();
        return;
    }
    GridNavigate(1, _rects, _index, engine);
    Refresh(engine);
}

void DifficultyNavigator::Refresh(pellorin::MainEngine& engine) {
    // The language is read at each refresh, so a change of language shows at the next update
    // without a new page.
    const bool chinese = IsChinese();
    for (int i = 0; i < static_cast<int>(_cells.size()); ++i) {
        Cell& cell = _cells[i];
        cell.Animator->Play(i == _index ? "Show" : "Normal ");
        if (cell.Original) {
            cell.Original->SetActive(chinese);
        }
        cell.English->SetActive(!chinese);
        cell.EnglishTitle.SetOriginText(kWords[i].Title);
        cell.EnglishCaption.SetOriginText(kWords[i].Caption);
    }
    engine.Ui->Hover(_rects.at(_index).Get());
}

void DifficultyNavigator::Hover(Rect& rect, pellorin::MainEngine& engine) {
    // A rectangle that isn't a choice, such as the cancel area, gives a negative index and leaves
    // the selection as it was.
    if (const int index = IndexOf(_rects, rect); index >= 0) {
        _index = index;
        Refresh(engine);
    }
}

void DifficultyNavigator::Click(Rect& rect, pellorin::MainEngine& engine) {
    if (&rect == _cancelClicker.Get()) {
        Deny();
    } else if (IndexOf(_rects, rect) >= 0) {
        // Confirm takes its choice from `_index`, so the clicked row must be selected first.
        Hover(rect, engine);
        Confirm();
    }
}

void DifficultyNavigator::Confirm() {
    UserStatus::Current().StartAnew();
    UserData& record = QSManager::Instance->UserData;
    record = {};
    // Must follow the reset, which would otherwise wipe the difficulty. The record has to be ready
    // before the cover is black, because the title screen then loads the game from it.
    record.difficulty2 = _index;
    redev::SaveSlotsUi::DropScreenShot();
    MainTitleManager->PlayBlackCover();
    UINavigatorInput::Instance().SetCurrent(nullptr);
    Engine->SetNextInputState(Engine->HeroControlState);
    // Doesn't hide the pages here. Otherwise the player would see the title screen again until the screen is
    // black.
}

void DifficultyNavigator::Deny() {
    // The link back to the slot page is weak because that page owns this one; two owning links
    // would keep both alive.
    Engine->SetNextInputState(UiSlotNavigator.lock());
    Engine->Ui->Hover(nullptr);  // otherwise the selection frame would stay visible over the saved games
    Hide();
}

}  // namespace pellorin
