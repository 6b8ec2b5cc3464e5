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

// A page that the engine runs before the input state for as long as it is open. The page takes itself out of
// the engine when it closes.
class RemadePage {
public:
    virtual ~RemadePage() = default;
    virtual void Update(pellorin::MainEngine& engine) = 0;
};

// Forces the older battle's camera along while a quick teleport is under way.
class QuickTeleportCamera {
public:
    void Update(float deltaTime);

private:
    float _counter = 0.05f;  // seconds until the first time
};

// The centre of the running game: it owns the named inputs, the interface's root and the open pages, and
// gives each frame to one input state. The entry component makes the only one, and drives it.
class MainEngine {
public:
    std::unique_ptr<pellorin::Ui> Ui;                      // set by Initialize
    std::shared_ptr<pellorin::AssetManager> AssetManager;  // set before Initialize
    const std::unique_ptr<pellorin::UserInput> Input;
    const std::shared_ptr<pellorin::HeroControlState> HeroControlState;  // the state that pages return to
    std::unique_ptr<pellorin::QuickTeleportCamera> QuickTeleportCamera;  // only during a quick teleport

    // Each only while it is open.
    std::shared_ptr<RemadePage> CookingUi, WeaponUi, StatusUi, SystemSettingUi;

    // Whether the pointer can choose things in menus: any key allows it, a controller's button ends it.
    static inline bool AllowMouseInput = false;
    // The state that gets the pointer's events of a rectangle. The last state to register a rectangle wins.
    static inline std::unordered_map<Ref<Rect>, std::shared_ptr<UserInputState>> RectToInputState;

    // The running engine; none outside a game.
    static MainEngine* Instance();

    MainEngine();
    ~MainEngine();

    void Initialize();
    // Runs one frame, in game time.
    void Update(float deltaTime);
    // The game ends.
    void Destroy();

    // --- Input states ---
    const std::shared_ptr<UserInputState>& CurrentState() const { return _currentState; }
    // Requests a state, which the engine enters at the end of this frame's update, or of the next one's. The
    // last request wins; none takes it back.
    void SetNextInputState(std::shared_ptr<UserInputState> state) { _nextInputState = std::move(state); }
    const std::shared_ptr<UserInputState>& NextInputState() const { return _nextInputState; }

    // --- The pointer ---
    // For a state's Hover: if the rectangle belongs to a state of another class, that one gets the hover and
    // the input, and the caller has nothing more to do.
    bool IsOtherState(Rect& rect, const UserInputState& state);
    // Lets the pointer work on every registered rectangle.
    static void FillMouseInput();
    // Forgets the rectangles that are gone.
    static void DistinctNavi();

    // --- Questions of pages and of things in the world ---
    bool CanOpenCookingUi() const { return !CookingUi && !StatusUi && !WeaponUi; }
    bool CanOpenWeaponUi() const { return CanOpenCookingUi(); }
    void OpenChapter1CuisineUi();  // does nothing while another page is open
    static bool CanChapter1CuisineUpgrade();
    static bool CanUpgrade(const CookingUiRemake& page, CuisineDataBase* dish);
    // Raises the dish by one level, for experience. False, with a message, if there isn't enough of it; false
    // also at the highest level.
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
