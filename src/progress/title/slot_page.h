#pragma once

#include <memory>
#include <vector>

#include "engine/input_state.h"
#include "host/animation/animator.h"
#include "host/ui/graphics.h"
#include "localization/text_localizer.h"
#include "progress/save_slots.h"

namespace redev {
class MainTitleManager;
}

namespace pellorin {

class DifficultyNavigator;

// Shows the slots. The input state that lets the player choose a slot owns this object.
class UiSaveSlot {
public:
    std::vector<redev::SaveData> Data;
    std::vector<Ref<Rect>> Rects;  // areas that the pointer can choose

    explicit UiSaveSlot(Object& root);

    Object* Root() const { return _root.Get(); }
    Rect& CancelClicker() const { return *_cancelClicker; }
    Rect& DeletingRect(int slot) const { return *_cells.at(slot).Delete; }
    int DeletingRect(const Rect& rect) const;  // returns the slot that this button deletes, or -1

    void RefreshData();  // reads the saved games again
    void Refresh();
    void Show() { _animator->Play("Show"); }
    void Hide() { _animator->Play("Hide"); }

private:
    class Cell {
    public:
        explicit Cell(Object& root);
        void Refresh(const redev::SaveData& data, int slot);

        Ref<Rect> Delete;

    private:
        Ref<Image> _screenShot;
        Ref<Object> _newGamePlus;
        Ref<Text> _version;
        TextLocalizer _deleting, _difficulty, _sceneName, _index, _empty;
        Color _plain;  // the usual colour of the label that shows the difficulty
    };

    Ref<Object> _root;
    Ref<Animator> _animator;
    Ref<Rect> _cancelClicker;
    std::vector<Cell> _cells;
};

// The page of the title screen with the slots. The player can continue a saved game, start a new one in an
// empty slot, or delete a game.
class UiSlotNavigator : public UserInputState, public std::enable_shared_from_this<UiSlotNavigator> {
public:
    UiSaveSlot Display;
    Ref<redev::MainTitleManager> MainTitleManager;
    std::shared_ptr<pellorin::DifficultyNavigator> DiffcultyNavigator;

    UiSlotNavigator(Object& root, redev::MainTitleManager& title);

    int Index() const { return _index; }

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;
    void Click(Rect& rect, pellorin::MainEngine& engine) override;

private:
    void Confirm();
    void Deny();
    void DeletingDia();
    void Delete();

    int _index = 0;
    bool _deleting = false;  // whether the slot's delete button is selected, not the slot itself
    // Seconds until the slots stop moving. Only then does the selection frame appear.
    float _delayCounter = 0;
};

}  // namespace pellorin
