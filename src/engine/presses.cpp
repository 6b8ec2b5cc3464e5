#include "engine/presses.h"

#include <algorithm>

#include "engine/user_input.h"
#include "host/input/input.h"
#include "host/scene/world.h"
#include "host/ui/pointer.h"

namespace pellorin {
namespace {

constexpr double kQuickPressTime = 0.25;  // seconds; presses in quicker succession belong to the same page
constexpr int kGame = 0, kNowhere = -1;

int page = kGame, lastPage = kGame;  // number of the open page, or kGame; highest number given to a page

}  // namespace

void Press::Begin(bool isAlone) {
    const double now = Time().UnscaledNow;
    if (isAlone || (now >= _spentUntil && now - _when >= kQuickPressTime)) {
        _page = page;
    }
    _when = now;
}

void Press::Spend(double seconds) {
    _page = kNowhere;
    _when = Time().UnscaledNow;
    _spentUntil = _when + seconds;
}

bool Press::Counts(bool onAnyPage) const {
    return _page == page || (onAnyPage && _page > kGame && page > kGame);
}

void TurnPage(UserInput& input, bool toGame) {
    for (const UserInputKey* key : input.All()) {
        key->StorePage();  // a press that began in this frame must be recorded for the old page
    }
    page = toGame ? kGame : ++lastPage;
}

bool IsPageOpen() {
    return page != kGame;
}

bool IsButtonClicked() {
    return std::ranges::any_of(Pointers(), [](const Pointer& pointer) {
        const Object* under = pointer.Left.Down ? InterfaceAt(pointer.Place) : nullptr;
        return under && under->GetAbove<PointerClickListener>();
    });
}

}  // namespace pellorin
