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

// The page of a tab.
class StatusUiSubPage {
public:
    virtual ~StatusUiSubPage() = default;
    virtual void Show() = 0;
    virtual void Hide() = 0;
    virtual void Confirm(MainEngine& engine) = 0;  // called when the player enters the page
    virtual void Click(MainEngine& engine) { Confirm(engine); }
};

// The input state for the row of tabs.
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
    int _index = 0;  // index of the tab that Confirm enters
};

// Waits for one frame, then lets the hero receive the input again. Meanwhile the black cover fades.
class WaiAFrame : public UserInputState {
public:
    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
};

// The page that the status key opens during play. Its tabs show the player's items, dishes and weapons, but
// nothing can be made here. The engine owns the page while it is open, and the page updates the pages of its
// tabs.
class StatusUiRemake : public RemadePage, public std::enable_shared_from_this<StatusUiRemake> {
public:
    static constexpr Vec2 RootLocalPosition{0, -20};  // position of the page of dishes or weapons
    static inline std::array<SceneLoader, 3> SceneLoaders{
        SceneLoader("statusUiRemake"), SceneLoader("WeaponIcons"), SceneLoader("CuisineIconsScene")};

    StatusUiRemake();
    ~StatusUiRemake() override;

    void Update(MainEngine& engine) override;
    void Close(MainEngine& engine);  // closes the page; the hero receives the input
    static void Destroy();           // unloads the page's scenes

    // --- Tabs ---
    void Refresh(int index);  // shows this tab, if it exists
    void Hover(int index);    // only moves the frame to this tab
    int CurrentTab() const { return _index; }
    std::span<const Ref<Rect>> Tabs() const { return _navigationButtons; }
    StatusUiSubPage* SubPageOf(int index) const;
    void ShowSelection(bool on) const;

    Object& Root() const { return *_root; }
    std::shared_ptr<UserInputState> Share(UserInputState& state) { return {shared_from_this(), &state}; }

    StatusEntrance Entrance{*this};
    std::shared_ptr<CraftPage> CraftUi;  // the page of dishes or weapons, while one of these tabs is open

private:
    struct Tab {
        Ref<Rect> Button;
        std::unique_ptr<StatusUiSubPage> Page;
        bool IsOpen = true;  // false: the tab is hidden, because the player mustn't know about it yet
    };

    void Initialize();
    void LineUpTabs();
    void InitMoseNav();

    Ref<Object> _root;  // null until the page's scene is loaded
    std::vector<Tab> _tabs;
    std::vector<Ref<Rect>> _navigationButtons;  // rectangles of the visible tabs
    std::vector<Ref<Rect>> _routed;
    Ref<Rect> _navSelction;
    // Three pages that are also in `_tabs`.
    Bag* _bag = nullptr;
    PlayerMetaPage* _metas = nullptr;
    StomachBuildPage* _stomachBuilds = nullptr;
    bool _firstRefreshed = false;  // true: the page was updated after its icons were loaded
    int _index = 0;
};

}  // namespace pellorin
