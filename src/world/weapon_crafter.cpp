/*
 * Makes the anvil usable: it registers as an interactable, shows its outline while the hero is
 * near and opens the weapon page on request. A flag in the saved game links two of its calls:
 * `EndOfDialogue` sets it, and `Start` reads it to hide the quest icon.
 */
#include "world/weapon_crafter.h"

#include "engine/extension.h"
#include "engine/main_engine.h"
#include "host/sound/sound.h"
#include "progress/game_manager.h"
#include "scene/menu_openers.h"
#include "ui/remake/weapon_page.h"

namespace redev::quastel {

void WeaponCrafter::Fields(FieldList& fields) {
    fields.Add("_outline", _outline).Add("_QuestIcon", _QuestIcon);
}

void WeaponCrafter::Start() {
    Interactable::Register(*this);
    if (QSManager::Instance && QSManager::Instance->UserData.TutorialWeaponStore) {
        pellorin::Toggle(_QuestIcon.Get(), false);
    }
}

void WeaponCrafter::SetAvailable(bool available) {
    pellorin::Toggle(_outline.Get(), available);
    // The sound belongs to the change from false to true, so repeated calls with true stay silent.
    // `_value` must therefore be updated after this test.
    if (available && !_value) {
        PlayOnce("event:/Utilities/WeaponCrafting", Owner().Position().XY());
    }
    _value = available;
}

// Opens the weapon page. This page gets the player's input, so the hero can't walk away while it is open.
void WeaponCrafter::Interact() {
    if (pellorin::MainEngine* engine = pellorin::MainEngine::Instance()) {
        pellorin::WeaponUIRemake::OpenInField(*engine, 0);
        PlayOnce(pellorin::UiOpener::CookBookOpenSfx);
    }
}

void WeaponCrafter::EndOfDialogue() {
    QSManager::Instance->UserData.TutorialWeaponStore = true;
}

}  // namespace redev::quastel
