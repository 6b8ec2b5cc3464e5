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

// The credits roll over the title until they end, or the player has seen enough.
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
    float _position = 0;  // how far the words have risen above the page's upper edge
    float _scrollLength = 0;
};

// The title's menu: start, settings, credits and quit. The title makes it and updates UINavigatorInput.
class MainUINavigation : public UINavigationGridIndexer, public INavQueueItem {
public:
    MainUINavigation(Object& menu, redev::MainTitleManager& title, pellorin::MainEngine& engine);

    UINavigationGridIndexer& Navigation() override { return *this; }
    void Show() override { RefreshLite(); }
    void Hide() override {}
    void Confirm() override;
    void Cancel() override;  // moves to the last entry, which ends the game
    void RefreshLite() override;

private:
    redev::MainTitleManager& _title;
    pellorin::MainEngine& _engine;
    std::vector<Ref<Rect>> _rects;
    std::vector<TextLocalizer> _localized;
    const std::shared_ptr<CreditState> _credit = std::make_shared<CreditState>();
};

struct SceneNameMapping {
    // Returns the place where a slot's game goes on, as the slot shows it: its name in the player's language,
    // or the key itself if the scene table knows no name.
    static std::string GetNameForHuman(std::string_view key);
};

}  // namespace pellorin
