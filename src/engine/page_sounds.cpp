#include "engine/page_sounds.h"

#include <utility>

#include "engine/asset_manager.h"
#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "engine/user_input.h"
#include "host/sound/sound.h"
#include "ui/remake/pause_page.h"

namespace pellorin {
namespace {

bool isClicked = false, isRefused = false;  // set by Click and Refuse, and reset by Play

// Returns true for the input states that play their own sounds: the pause page, and the state in which the
// player controls the hero. The title screen uses that state, too.
bool HasOwnSounds(const UserInputState& state) {
    return &state == MainEngine::Instance()->HeroControlState.get() || dynamic_cast<const PauseUi*>(&state);
}

}  // namespace

void PageSounds::Click() {
    isClicked = true;
}

void PageSounds::Refuse() {
    isRefused = true;
}

void PageSounds::Play(const UserInputState& page, const UserInput& input) {
    const bool chooses = std::exchange(isClicked, false) || input.Confirm.IsDown();
    const bool refuses = std::exchange(isRefused, false);
    const AssetManager& assets = *AssetManager::Instance;
    if (HasOwnSounds(page)) {
        return;
    }
    if (refuses || input.Deny.IsDown() || input.OpenStatusUi.IsDown()) {
        PlayOnce(assets.UINavigatingCancel);
    } else if (chooses) {
        PlayOnce(assets.UINavigatingConfirm);
    } else if (input.Up.IsDown() || input.Down.IsDown() || input.Left.IsDown() || input.Right.IsDown()) {
        PlayOnce(assets.UINavigating);
    }
}

}  // namespace pellorin
