#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/input_state.h"
#include "engine/nav_queue.h"
#include "localization/text_localizer.h"
#include "ui/framework/grid_navigation.h"

namespace redev {
class MainTitleManager;
}

namespace pellorin {

// The credits, which move up over the title screen until they end or the player presses a key to leave them.
class CreditState : public UserInputState {
public:
    void Enter(pellorin::MainEngine& engine) override;
    void Initialize(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;

private:
    void Place();
    void End();

    Ref<Rect> _rect, _scroll;
    float _position = 0;  // how far the text has moved up from the upper edge of the page, in points
    float _scrollLength = 0;
};

// The menu of the title screen: start, settings, credits and quit. The title screen creates the menu, and
// UINavigatorInput passes the player's inputs to it.
class MainUINavigation : public UINavigationGridIndexer, public INavQueueItem {
public:
    MainUINavigation(Object& menu, redev::MainTitleManager& title, pellorin::MainEngine& engine);

    UINavigationGridIndexer& Navigation() override { return *this; }
    void Show() override { RefreshLite(); }
    void Hide() override {}
    void Confirm() override;
    void Cancel() override;  // moves the cursor to the last entry, "quit", but doesn't confirm it
    void RefreshLite() override;

private:
    redev::MainTitleManager& _title;
    pellorin::MainEngine& _engine;
    std::vector<Ref<Rect>> _rects;
    std::vector<TextLocalizer> _localized;
    const std::shared_ptr<CreditState> _credit = std::make_shared<CreditState>();
};

struct SceneNameMapping {
    // Returns the name of the place where a saved game continues, in the player's language. If the scene
    // table has no name for the place, returns the key.
    static std::string GetNameForHuman(std::string_view key);
};

}  // namespace pellorin
