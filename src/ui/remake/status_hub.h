#pragma once

#include <array>
#include <memory>
#include <vector>

#include "engine/main_engine.h"
#include "ui/remake/page_frame.h"

namespace pellorin {

class Bag;
class PlayerMetaPage;
class StomachBuildPage;
class CraftPage;
class StatusUiRemake;

// The page that a tab of the status page shows.
class StatusUiSubPage {
public:
    virtual ~StatusUiSubPage() = default;
    virtual void Show() = 0;
    virtual void Hide() = 0;
    virtual void Confirm(MainEngine& engine) = 0;  // called when the player enters it
    virtual void Click(MainEngine& engine) { Confirm(engine); }
};

// The input state on the row of tabs.
class StatusEntrance : public UserInputState {
public:
    explicit StatusEntrance(StatusUiRemake& ui) : _ui(ui) {}

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Click(Rect& rect, pellorin::MainEngine& engine) override;
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;
    void DoubleClick(Rect&, pellorin::MainEngine& engine) override;
    void HoverExit(Rect&, pellorin::MainEngine&) override;

private:
    StatusUiRemake& _ui;
    int _index = 0;  // of the tab that a confirm enters
};

// Waits for one frame, and then gives the input back to the hero. Meanwhile the black cover fades away.
class WaiAFrame : public UserInputState {
public:
    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
};

// The page that the status key opens during play: tabs with what the player owns, and with the dishes and
// weapons, which can't be made here. The engine holds it while it is open; it runs the pages that it embeds.
class StatusUiRemake : public RemadePage, public std::enable_shared_from_this<StatusUiRemake> {
public:
    static constexpr Vec2 RootLocalPosition{0, -20};  // position of the embedded pages
    static inline std::array<SceneLoader, 3> SceneLoaders{
        SceneLoader("statusUiRemake"), SceneLoader("WeaponIcons"), SceneLoader("CuisineIconsScene")};

    StatusUiRemake();
    ~StatusUiRemake() override;

    void Update(MainEngine& engine) override;
    void Close(MainEngine& engine);  // the hero gets the input
    static void Destroy();           // unloads its scenes

    // --- Tabs ---
    void Refresh(int index);  // shows this tab, if there is one
    void Hover(int index);    // moves only the frame to this tab
    int CurrentTab() const { return _index; }
    std::span<const Ref<Rect>> Tabs() const { return _navigationButtons; }
    StatusUiSubPage* SubPageOf(int index) const;
    void ShowSelection(bool on) const;

    Object& Root() const { return *_root; }
    std::shared_ptr<UserInputState> Share(UserInputState& state) { return {shared_from_this(), &state}; }

    StatusEntrance Entrance{*this};
    std::shared_ptr<CraftPage> CraftUi;  // with dishes or weapons, while one of these tabs is the current one

private:
    struct Tab {
        Ref<Rect> Button;
        std::unique_ptr<StatusUiSubPage> Page;
        bool IsOpen = true;  // false while the tab is hidden, because the player mustn't know of it yet
    };

    void Initialize();
    void LineUpTabs();
    void InitMoseNav();

    Ref<Object> _root;  // null until the page's scene is loaded
    std::vector<Tab> _tabs;
    std::vector<Ref<Rect>> _navigationButtons;  // of the tabs that are shown
    std::vector<Ref<Rect>> _routed;
    Ref<Rect> _navSelction;
    // Three of the pages in `_tabs`, for direct access.
    Bag* _bag = nullptr;
    PlayerMetaPage* _metas = nullptr;
    StomachBuildPage* _stomachBuilds = nullptr;
    bool _firstRefreshed = false;  // the page was refreshed after the icons were loaded
    int _index = 0;
};

}  // namespace pellorin
