#pragma once

#include <memory>
#include <vector>

#include "engine/input_state.h"
#include "host/animation/animator.h"
#include "host/ui/canvas.h"
#include "host/ui/graphics.h"
#include "localization/text_localizer.h"
#include "progress/teleport_stops.h"
#include "ui/framework/pager.h"
#include "ui/framework/scene_loader.h"

namespace pellorin {

// The older list of teleport stops, with pages of names and a screenshot of the chosen stop. When it opens
// again, it shows the same page and the same stop as before.
class TeleportingUi3 : public UserInputState, public std::enable_shared_from_this<TeleportingUi3> {
public:
    using UserInputState::Initialize;
    void Initialize(Object& root);  // `root` is a copy of the page's template

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Click(Rect& rect, pellorin::MainEngine& engine) override;
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;
    void Close();

    // Returns the screenshot of a stop. If it has none, returns the default image. Null until the images are
    // loaded.
    static const Picture* GetSnap(const SceneLoader& snaps, std::string_view key);

private:
    int MaxPage() const;  // returns the last page with a stop that the hero knows
    TelportingStopData* StopAt(int row) const;
    void Refresh();
    void RefreshName(size_t row);
    void TurnTo(int page);
    void Confirm();

    SceneLoader _snapsScene{"TeleportinSnaps"};
    bool _firstRefresh = false;       // true: the page was updated after the images were loaded
    bool _pointerMovesFrame = false;  // true: the frame stays where the pointer is, until a key moves it
    int _currentPage = 0, _index = 0;
    Ref<Object> _root;
    Ref<Animator> _animator;
    Ref<CanvasGroup> _canvasGroup;
    std::vector<Ref<Rect>> _rows;
    std::vector<TextLocalizer> _leftNames;
    TextLocalizer _selectedName;
    Color _okayColor, _selectedColor;
    Ref<Image> _snapShot;
    Ref<Rect> _leftRect, _rightRect;  // the arrows that turn the page
    Pager2 _pager{"Center/Padding/Left/Pager/Buttons/LeftArrow",
                  "Center/Padding/Left/Pager/Buttons/RightArrow", "Center/Padding/Left/Pager/CurrentPage",
                  "Center/Padding/Left/Pager/MaxPage"};
};

}  // namespace pellorin
