#pragma once

#include <memory>
#include <string_view>
#include <unordered_map>

#include "engine/input_state.h"

namespace pellorin {

class AssetManager;
class CookingUiRemake;
class CuisineDataBase;
class HeroControlState;
class Ui;
class UserInput;

// A page that the engine updates in each frame while the page is open, before the input state. When the page
// closes, it removes itself from the engine.
class RemadePage {
public:
    virtual ~RemadePage() = default;
    virtual void Update(pellorin::MainEngine& engine) = 0;
};

// During a quick teleport, moves the older battle's camera to the hero without delay.
class QuickTeleportCamera {
public:
    void Update(float deltaTime);

private:
    float _counter = 0.05f;  // seconds until the camera begins to follow the hero
};

// The centre of the running game. It owns the named inputs, the root of the interface and the open pages. In
// each frame it updates one input state. GameEntry makes the only instance and updates it.
class MainEngine {
public:
    std::unique_ptr<pellorin::Ui> Ui;                      // set by Initialize
    std::shared_ptr<pellorin::AssetManager> AssetManager;  // set before Initialize
    const std::unique_ptr<pellorin::UserInput> Input;
    const std::shared_ptr<pellorin::HeroControlState> HeroControlState;  // the state that pages return to
    std::unique_ptr<pellorin::QuickTeleportCamera> QuickTeleportCamera;  // only during a quick teleport

    // The open pages; null while they are closed.
    std::shared_ptr<RemadePage> CookingUi, WeaponUi, StatusUi, SystemSettingUi;

    // Whether the pointer can choose things in menus. Any key switches this on, a controller's button
    // switches it off.
    static inline bool AllowMouseInput = false;
    // The state to which each rectangle belongs. When the pointer enters a rectangle of another state,
    // `IsOtherState` switches to that state. If several states register the same rectangle, it belongs to the
    // last one.
    static inline std::unordered_map<Ref<Rect>, std::shared_ptr<UserInputState>> RectToInputState;

    // Returns the running engine, or null if no game runs.
    static MainEngine* Instance();

    MainEngine();
    ~MainEngine();

    void Initialize();
    // Runs one frame. `deltaTime` is in seconds of game time.
    void Update(float deltaTime);
    // Call it when the game ends.
    void Destroy();

    // --- Input states ---
    const std::shared_ptr<UserInputState>& CurrentState() const { return _currentState; }
    // Requests a state. The engine switches to it at the end of `Update`, in this frame or in the next one.
    // The last request wins; null cancels it.
    void SetNextInputState(std::shared_ptr<UserInputState> state) { _nextInputState = std::move(state); }
    const std::shared_ptr<UserInputState>& NextInputState() const { return _nextInputState; }

    // --- The pointer ---
    // A state's Hover calls this first. If the rectangle belongs to a state of another class, passes the
    // hover and the input to that state, and returns true. Then the caller should return.
    bool IsOtherState(Rect& rect, const UserInputState& state);
    // Adds a MouseInput to every rectangle in RectToInputState, so that the rectangles receive pointer
    // events.
    static void FillMouseInput();
    // Removes destroyed rectangles from RectToInputState.
    static void DistinctNavi();

    // --- For pages and things in the world ---
    bool CanOpenCookingUi() const { return !CookingUi && !StatusUi && !WeaponUi; }
    bool CanOpenWeaponUi() const { return CanOpenCookingUi(); }
    void OpenChapter1CuisineUi();  // does nothing while another page is open
    static bool CanChapter1CuisineUpgrade();
    static bool CanUpgrade(const CookingUiRemake& page, CuisineDataBase* dish);
    // Raises the dish by one level, and takes the experience points that this costs. Returns false if the
    // dish already has the highest level, or if the player has too few points; in that case a message says
    // so.
    bool Upgrade(CuisineDataBase* dish);
    bool IsClosingKeyDown() const;
    void UnloadStatusUi();

private:
    void SwitchState();
    void DecideMouseInput();

    std::shared_ptr<UserInputState> _currentState;
    std::shared_ptr<UserInputState> _nextInputState;
};

}  // namespace pellorin
