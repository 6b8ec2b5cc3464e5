/*
 * Lets the hero cook at a stove: coming near shows the outline and plays a sound, and interacting
 * opens the cooking page.
 */
#include "world/cooking_spot.h"

#include "engine/extension.h"
#include "engine/main_engine.h"
#include "host/sound/sound.h"
#include "progress/game_manager.h"
#include "scene/menu_openers.h"
#include "ui/legacy/buff_book.h"

namespace redev::quastel {

void TutorialBuffGiver::Fields(FieldList& fields) {
    fields.Add("_outline", _outline).Add("_QuestIcon", _QuestIcon);
}

void TutorialBuffGiver::Start() {
    if (QSManager::Instance && QSManager::Instance->UserData.TutorialLearningCook) {
        pellorin::Toggle(_QuestIcon.Get(), false);
    }
    Interactable::Register(*this);
}

void TutorialBuffGiver::SetAvailable(bool available) {
    pellorin::Toggle(_outline.Get(), available);
    // While the hero can't move, `AtStove` keeps its last value, even if `available` changes.
    if (QSManager::Instance && QSManager::Instance->HeroCanMove()) {  // returns true if no page is open
        BuffBook::BuffDetail::AtStove = available;
    }
    // `_value` still holds the previous state here, so repeated calls with true don't play the
    // sound again.
    if (available && !_value) {
        PlayOnce("event:/Utilities/Kitchen", Owner().Position().XY());
    }
    _value = available;
}

void TutorialBuffGiver::Interact() {
    if (pellorin::MainEngine* engine = pellorin::MainEngine::Instance()) {
        engine->OpenChapter1CuisineUi();
        PlayOnce(pellorin::UiOpener::CookBookOpenSfx);
    }
}

}  // namespace redev::quastel
