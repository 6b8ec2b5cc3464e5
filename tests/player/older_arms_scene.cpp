// "OlderRow": the row of onions with "OlderArms" beside it, where the hero holds older weapons and dines on
// older dishes.

#include "older_arms_scene.h"

#include "cuisine/older/hero_modules.h"
#include "dummy_scene.h"
#include "host/scene/scene.h"
#include "progress/game_manager.h"
#include "state.h"

namespace player {
namespace {

using redev::quastel::dishes::BuffRefresher;

const BeforeGame kScene([] {
    host::RegisterScene("OlderRow", [](std::string_view scene) {
        BuildRow(scene);
        host::LoadSceneBeside("OlderArms");
    });
});

// The effects that are on.
const StateSection kDined("dined", [] {
    host::Json state = host::Json::List();
    if (const auto* effects = host::FindFirst<BuffRefresher>(true)) {
        for (const auto& effect : effects->AllComponent) {
            if (effect && effect->IsActive()) {
                state.Append(effect->Name());
            }
        }
    }
    return state;
});

}  // namespace

std::string Dine(std::string_view dish) {
    auto* effects = host::FindFirst<BuffRefresher>(true);
    if (!effects) {
        return "there are no older dishes here";
    }
    redev::BuffesList& eaten = redev::QSManager::Instance->UserData.Buffes();
    if (dish == "nothing") {
        eaten = redev::BuffesList();
    } else {
        const auto free =
            std::ranges::find_if(eaten, [](const redev::Buff& buff) { return !buff.IsValid(); });
        const redev::Buff buff(dish);
        if (free == eaten.end() || !buff.Data()) {
            return buff.Data() ? "he is full" : "there is no such dish";
        }
        *free = buff;
    }
    effects->Refresh();
    return "";
}

}  // namespace player
