#pragma once

#include <memory>

#include "framework/names.h"
#include "host/sound/source.h"
#include "host/ui/rect.h"

// How the player moves through menus with keys or a controller. Each page is a grid of cells, and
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

// A grid in which one cell is highlighted. If the cursor moves beyond an edge, it enters the grid on that
// side (NavUp, ...). If there is none, it continues on the opposite edge. The page owns the grid, and draws
// the highlight in RefreshLite.
class UINavigationGridIndexer : public UINavigation {
public:
    int X = 0, y = 0;
    int Width = 3, Height = 3;
    UINavigationGridIndexer* NavDown = nullptr;
    UINavigationGridIndexer* NavUp = nullptr;
    UINavigationGridIndexer* NavLeft = nullptr;
    UINavigationGridIndexer* NavRight = nullptr;

    ~UINavigationGridIndexer() override;  // if this is the current grid, there is no current one afterwards

    int Index() const { return _index; }  // returns the index of the highlighted cell, counted row by row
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
    // Makes `target` the current grid. Returns false if `target` is null.
    bool Go(UINavigationGridIndexer* target);

    // Called when the cursor moves beyond an edge of the grid, before it goes to the next grid or to the
    // opposite edge.
    virtual void OnRight() {}
    virtual void OnLeft() {}
    virtual void OnUp() {}
    virtual void OnDown() {}

    virtual void RefreshLite() = 0;
    virtual void Exit() {}  // called when another grid becomes the current one
    virtual void Hover() { RefreshLite(); }
    // Called when the pointer is over a cell, or clicks on it.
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

// For pages that can't be derived from UINavigationGridIndexer. Passes the player's input to `NavInput`.
class UINavigationGridIndexerPublic : public UINavigationGridIndexer {
public:
    INavInput* NavInput = nullptr;

    void Confirm() override;
    void Cancel() override;
    void RefreshLite() override;
};

// Passes the player's inputs to the current grid, and plays a short sound for each. The current input state
// calls Update once a frame.
class UINavigatorInput {
public:
    static UINavigatorInput& Instance();

    // Opens the older options when a key is pressed; only enabled while there is no current grid.
    Ref<Component> OlderOptions;

    UINavigationGridIndexer* Current() const { return _current; }
    // Makes `current` the current grid, and calls Exit on the previous one. Call `Isolate` instead if the new
    // grid must also be shown. If `current` is null, hides the cursor.
    void SetCurrent(UINavigationGridIndexer* current);
    void Init();  // creates the sounds from the clips in AssetManager
    void Update();

    static void DetachIfActive(const UINavigationGridIndexer* navigation);
    // Makes the grid the current one, and shows it.
    static void Isolate(UINavigationGridIndexer* navigation);
    static bool InputCancel();

private:
    friend class UINavigationGridIndexer;
    static Ref<SoundSource> SetAudioSource(const std::string& clip);

    UINavigationGridIndexer* _current = nullptr;
    UINavigationGridIndexer* _exitingGrid = nullptr;
    Ref<SoundSource> _move, _confirm, _cancel;
};

}  // namespace redev::quastel
