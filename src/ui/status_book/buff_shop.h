#pragma once

#include <memory>
#include <vector>

#include "engine/input_state.h"
#include "host/ui/graphics.h"
#include "localization/text_localizer.h"
#include "progress/extra_cuisine.h"
#include "ui/framework/scene_loader.h"

namespace pellorin {

class UiBuffShopEntrance;

// A shop that sells three bonuses for experience. It opens with new offers each time that the hero revives,
// and closes when the next boss is beaten. Its panel is created when the shop is first used.
class UiBuffShop {
public:
    bool CanOpen = false;
    std::vector<std::shared_ptr<ExtraCuisine>> Data;  // the three offers; empty before `ReGenerateData`

    UiBuffShop();

    bool IsInitialized() const { return static_cast<bool>(_root); }
    void Initialize(MainEngine& engine);
    void ReGenerateData();  // chooses new offers; their prices depend on the player's experience
    void Refresh();
    void Show();
    void Update(int chosen);  // called in each frame while the shop is visible
    void Hide();

    // Returns the input state for the offers. If there is no panel yet, it is created first.
    std::shared_ptr<UserInputState> Entrance(MainEngine& engine);
    std::span<const Ref<Rect>> Rects() const { return _rects; }
    bool IsCloseButton(const Rect& rect) const { return _close.Get() == &rect; }

private:
    struct Cell {
        Ref<Image> Icon;
        Ref<Text> Cost, Text;
        Ref<Object> Coin, Sold;
        void Refresh(const ExtraCuisine& offer);
    };

    SceneLoader _icons{"CuisineIconsScene"};
    Ref<Object> _root, _buysAtOnce;
    Ref<Text> _currentExp;
    TextLocalizer _title;
    std::vector<Cell> _cells;
    std::vector<Ref<Rect>> _rects;
    Ref<Rect> _close;  // the cross with which the pointer closes the shop
    const std::shared_ptr<UiBuffShopEntrance> _entrance;
};

class UiBuffShopEntrance : public UserInputState {
public:
    explicit UiBuffShopEntrance(UiBuffShop& shop) : _display(shop) {}

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Click(Rect& rect, pellorin::MainEngine& engine) override;
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;

private:
    void Confirm(pellorin::MainEngine& engine);
    void Deny(pellorin::MainEngine& engine);

    UiBuffShop& _display;
    int _index = 0;
};

}  // namespace pellorin
