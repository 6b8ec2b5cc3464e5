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

// Shows the slots. Its owner is the input state that lets the player choose one.
class UiSaveSlot {
public:
    std::vector<redev::SaveData> Data;
    std::vector<Ref<Rect>> Rects;  // areas at which the player can point

    explicit UiSaveSlot(Object& root);

    Object* Root() const { return _root.Get(); }
    Rect& CancelClicker() const { return *_cancelClicker; }
    Rect& DeletingRect(int slot) const { return *_cells.at(slot).Delete; }
    int DeletingRect(const Rect& rect) const;  // the slot that the button deletes, or -1

    void RefreshData();  // reads the files again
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
        Color _plain;  // usual colour of the difficulty's label
    };

    Ref<Object> _root;
    Ref<Animator> _animator;
    Ref<Rect> _cancelClicker;
    std::vector<Cell> _cells;
};

// The slots on the title: the player continues a saved game, begins a new one in an empty slot, or deletes a
// game.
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
    bool _deleting = false;  // the slot's delete button is chosen
    // Seconds until the slots have stopped moving, and the selection frame may appear.
    float _delayCounter = 0;
};

}  // namespace pellorin
