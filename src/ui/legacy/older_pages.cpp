#include "ui/legacy/older_pages.h"

#include "framework/collections.h"
#include "framework/hierarchy.h"
#include "progress/game_manager.h"

namespace redev::quastel {
namespace {

// The page that was requested. It opens when its scene is loaded. It always waits for the end of the frame,
// because the key press that requested it may also close other pages.
std::string_view wanted;

OlderPages* Loaded() {
    return FindOnce<OlderPages>().Get();
}

}  // namespace

bool OlderPages::Open(std::string_view name) {
    if (name == Forest && IsSceneKnown(Forest)) {
        LoadScene(Forest);
        return true;
    }
    const auto known = std::ranges::find(Names, name);
    if (known == Names.end() || !FlowManager::Get()) {
        return false;
    }
    wanted = *known;
    for (std::string_view scene : {Arms, Icons, MonsterIcons, SceneName}) {
        if (IsSceneKnown(scene) && !FindScene(scene) && !IsSceneRequested(scene)) {
            LoadSceneBeside(scene);
        }
    }
    return true;
}

std::string_view OlderPages::Current() {
    if (const OlderPages* pages = Loaded()) {
        for (const Page& page : pages->Pages) {
            if (page.Step && page.Step->Showing()) {
                return page.Name;
            }
        }
    }
    return {};
}

void OlderPages::Toggle(std::string_view name) {
    Current() == name ? Close(name) : static_cast<void>(Open(name));
}

void OlderPages::Close(std::string_view name) {
    if (Current() == name) {
        FlowManager::Get()->SetCurrent(1);
    }
}

void OlderPages::LateUpdate(float) {
    if (!wanted.empty()) {
        Show(std::exchange(wanted, {}));
    }
}

void OlderPages::Show(std::string_view name) const {
    const auto page = std::ranges::find(Pages, name, &Page::Name);
    if (page != Pages.end()) {
        // Marks a weapon as new if its recipe has just become available.
        QSManager::Instance->UserData.CheckIfNewRecipeAvailible();
        page->Step->SetShowing(true);
        FlowManager::Get()->HideOther(*page->Step);
    }
}

}  // namespace redev::quastel
