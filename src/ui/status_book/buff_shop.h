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

// Sells three bonuses for experience. It opens with each revival of the hero, which rolls new offers, and
// closes when the next boss is beaten. Its panel is made when the shop first opens.
class UiBuffShop {
public:
    bool CanOpen = false;
    std::vector<std::shared_ptr<ExtraCuisine>> Data;  // the offers: three, or none before the first roll

    UiBuffShop();

    bool IsInitialized() const { return static_cast<bool>(_root); }
    void Initialize(MainEngine& engine);
    void ReGenerateData();  // rolls new offers; their prices depend on the player's experience
    void Refresh();
    void Show();
    void Update(int chosen);  // each frame while it shows
    void Hide();

    // Returns the input state on the offers. Makes the panel first if necessary.
    std::shared_ptr<UserInputState> Entrance(MainEngine& engine);
    std::span<const Ref<Rect>> Rects() const { return _rects; }
    bool IsClose(const Rect& rect) const { return _close.Get() == &rect; }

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
    Ref<Rect> _close;  // the cross that closes the shop, for the pointer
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
