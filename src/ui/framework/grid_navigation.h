#pragma once

#include <memory>

#include "framework/names.h"
#include "host/sound/source.h"
#include "host/ui/rect.h"

// How keys and controllers move through menus: each page presents itself as a grid of cells, and
// UINavigatorInput passes the player's inputs to the current grid.
namespace redev::quastel {

class UINavigatorInput;

class UINavigation {
public:
    virtual ~UINavigation() = default;
    virtual void GoUp() = 0;
    virtual void GoDown() = 0;
    virtual void GoLeft() = 0;
    virtual void GoRight() = 0;
    virtual void Confirm() = 0;
    virtual void Cancel() = 0;
};

// A grid with one highlighted cell. A move over its edge leads into the neighbouring grid on that side
// (NavUp, ...), or wraps around if there is none. The page owns the grid and shows the highlight in
// RefreshLite.
class UINavigationGridIndexer : public UINavigation {
public:
    int X = 0, y = 0;
    int Width = 3, Height = 3;
    UINavigationGridIndexer* NavDown = nullptr;
    UINavigationGridIndexer* NavUp = nullptr;
    UINavigationGridIndexer* NavLeft = nullptr;
    UINavigationGridIndexer* NavRight = nullptr;

    ~UINavigationGridIndexer() override;  // if the grid is the current one, no grid is current afterwards

    int Index() const { return _index; }  // index of the chosen cell, counted row by row
    void Clamp();
    virtual void SetIndex(int index);

    void GoUp() override;
    void GoDown() override;
    void GoLeft() override;
    void GoRight() override;
    void GoTop();
    void GoBot();
    void GoLeftEnd();
    void GoRightEnd();
    // Makes the target the current grid. Returns false if it is null.
    bool Go(UINavigationGridIndexer* target);

    // Called when a move leaves the grid on that side, before anything else happens.
    virtual void OnRight() {}
    virtual void OnLeft() {}
    virtual void OnUp() {}
    virtual void OnDown() {}

    virtual void RefreshLite() = 0;
    virtual void Exit() {}  // called when the grid stops being the current one
    virtual void Hover() { RefreshLite(); }
    // Called when the pointer is on a cell, or clicks it.
    virtual void Hover(Rect&) {}
    virtual void Click(Rect&) {}
    virtual void ReHover() {}
    virtual void DoubleClick(Rect&) {}
    virtual void LateUpdate(UINavigatorInput&) {}

protected:
    int _index = 0;
};

class INavInput {
public:
    virtual ~INavInput() = default;
    virtual void Cancel() = 0;
    virtual void Confirm() = 0;
    virtual void RefreshLite() = 0;
};

// For pages that can't derive from the grid: forwards its calls to NavInput.
class UINavigationGridIndexerPublic : public UINavigationGridIndexer {
public:
    INavInput* NavInput = nullptr;

    void Confirm() override;
    void Cancel() override;
    void RefreshLite() override;
};

// Passes the player's inputs to the current grid, with a short sound for each. The active input state calls
// Update once a frame.
class UINavigatorInput {
public:
    static UINavigatorInput& Instance();

    Ref<Component> OlderOptions;  // opens the older options by a key; enabled while no grid is current

    UINavigationGridIndexer* Current() const { return _current; }
    // Makes the grid current without showing it yet, and calls Exit on the previous one. Null hides the
    // cursor.
    void SetCurrent(UINavigationGridIndexer* current);
    void Init();  // makes the sounds, from the clips in AssetManager
    void Update();

    static void DetachIfActive(const UINavigationGridIndexer* navigation);
    // Makes the grid current, and shows it.
    static void Isolate(UINavigationGridIndexer* navigation);
    static bool InputCancel();

private:
    friend class UINavigationGridIndexer;
    static Ref<SoundSource> SetAudioSource(const std::string& clip);

    UINavigationGridIndexer* _current = nullptr;
    UINavigationGridIndexer* _toExit = nullptr;
    Ref<SoundSource> _move, _confirm, _cancel;
};

}  // namespace redev::quastel
