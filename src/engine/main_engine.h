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

// Makes the older battle's camera follow the hero at once while a quick teleport is under way.
class QuickTeleportCamera {
public:
    void Update(float deltaTime);

private:
    float _counter = 0.05f;  // seconds until the camera is first moved
};

// The centre of the running game: it owns the named inputs, the interface's root and the open pages, and
// gives each frame to one input state. GameEntry makes the only one, and updates it.
class MainEngine {
public:
    std::unique_ptr<pellorin::Ui> Ui;                      // set by Initialize
    std::shared_ptr<pellorin::AssetManager> AssetManager;  // set before Initialize
    const std::unique_ptr<pellorin::UserInput> Input;
    const std::shared_ptr<pellorin::HeroControlState> HeroControlState;  // the state that pages return to
    std::unique_ptr<pellorin::QuickTeleportCamera> QuickTeleportCamera;  // only during a quick teleport

    // The open pages; null while they are closed.
    std::shared_ptr<RemadePage> CookingUi, WeaponUi, StatusUi, SystemSettingUi;

    // Whether the pointer can choose things in menus: any key allows it, a controller's button ends it.
    static inline bool AllowMouseInput = false;
    // The state that gets the pointer's events of a rectangle. The last state to register a rectangle wins.
    static inline std::unordered_map<Ref<Rect>, std::shared_ptr<UserInputState>> RectToInputState;

    // Returns the running engine, or null outside a game.
    static MainEngine* Instance();

    MainEngine();
    ~MainEngine();

    void Initialize();
    // Runs one frame, in game time.
    void Update(float deltaTime);
    // Call it when the game ends.
    void Destroy();

    // --- Input states ---
    const std::shared_ptr<UserInputState>& CurrentState() const { return _currentState; }
    // Requests a state, which the engine enters at the end of this frame's update, or of the next one's. The
    // last request wins; null takes it back.
    void SetNextInputState(std::shared_ptr<UserInputState> state) { _nextInputState = std::move(state); }
    const std::shared_ptr<UserInputState>& NextInputState() const { return _nextInputState; }

    // --- The pointer ---
    // A state's Hover calls this first: if the rectangle belongs to a state of another class, that state gets
    // the hover and the input, and the caller should return.
    bool IsOtherState(Rect& rect, const UserInputState& state);
    // Adds a MouseInput to every registered rectangle, so that it gets the pointer's events.
    static void FillMouseInput();
    // Removes the rectangles that were destroyed.
    static void DistinctNavi();

    // --- For pages and things in the world ---
    bool CanOpenCookingUi() const { return !CookingUi && !StatusUi && !WeaponUi; }
    bool CanOpenWeaponUi() const { return CanOpenCookingUi(); }
    void OpenChapter1CuisineUi();  // does nothing while another page is open
    static bool CanChapter1CuisineUpgrade();
    static bool CanUpgrade(const CookingUiRemake& page, CuisineDataBase* dish);
    // Raises the dish by one level, for experience. Returns false, with a message, if the player has too
    // little experience; also returns false at the highest level.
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
