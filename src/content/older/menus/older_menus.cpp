#include "content/older/menus/older_menus.h"

#include "content/older/menus/others.h"
#include "host/scene/scene.h"
#include "host/ui/canvas.h"
#include "ui/chapter/taught_recipe.h"
#include "ui/legacy/older_pages.h"

namespace content {
namespace {

using redev::quastel::OlderPages;

constexpr int kOrder = 150;  // in front of the battle's display, behind talks and questions

template <class Visit>
void ForEachMenu(Visit visit) {
    for (std::span<const OlderMenu> menus : {DishMenus(), WeaponMenus(), OtherMenus()}) {
        for (const OlderMenu& menu : menus) {
            visit(menu);
        }
    }
}

void BuildOlderPages(std::string_view) {
    const redev::quastel::FlowManager* course = redev::quastel::FlowManager::Get();
    if (!course) {
        return;  // the player has left the stage while this scene was loading
    }
    host::Object& canvas = host::CreateCanvas("CanvasOlderPages", kOrder).Owner();
    auto& pages = host::CreateObject("OlderPages").Add<OlderPages>();
    ForEachMenu([&](const OlderMenu& menu) {
        redev::quastel::FlowStep& step = menu.Build(canvas);
        pages.Pages.push_back({menu.Name, step});
        course->Steps.at(static_cast<size_t>(menu.Group))->TryAdd(step);
    });
}

// Of all menus here, players only see this one. It is loaded when somebody teaches the hero a recipe.
void BuildTaughtRecipe(std::string_view) {
    if (const redev::quastel::FlowManager* course = redev::quastel::FlowManager::Get()) {
        host::Object& canvas = host::CreateCanvas("CanvasCookbook", kOrder).Owner();
        course->Steps.at(static_cast<size_t>(PageGroup::Pages))->TryAdd(BuildPlayersCookbook(canvas));
    }
}

}  // namespace

void RegisterOlderMenus() {
    OlderPages::Names.clear();
    ForEachMenu([](const OlderMenu& menu) { OlderPages::Names.push_back(menu.Name); });
    host::RegisterScene(OlderPages::SceneName, BuildOlderPages);
    host::RegisterScene(redev::quastel::UI::TaughtRecipe::SceneName, BuildTaughtRecipe);
}

}  // namespace content
