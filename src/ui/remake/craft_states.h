#pragma once

#include <memory>

#include "host/animation/animator.h"
#include "host/sound/sound.h"
#include "host/ui/graphics.h"
#include "ui/remake/navigation.h"

// The input states of a crafting page. The page owns them, and exists for as long as one of them receives the
// input.
namespace pellorin {

class CraftPage;

class CraftPageState : public UserInputState {
public:
    explicit CraftPageState(CraftPage& page) : _page(page) {}
    CraftPage& Page() const { return _page; }
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;

protected:
    CraftPage& _page;
};

// The input state for the grid. It shows the dish or weapon that was chosen last, even if the pointer has
// moved over others.
class Entrance : public CraftPageState {
public:
    // The input state of the page that contains this page, or empty. When the player leaves this page, it
    // stays open, and `Back` gets the input.
    std::weak_ptr<UserInputState> Back;

    using CraftPageState::CraftPageState;
    int Index() const { return _index; }
    void StartAt(int cell) { _index = cell; }

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Click(Rect& rect, pellorin::MainEngine& engine) override;
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;
    void DoubleClick(Rect& rect, pellorin::MainEngine& engine) override;

private:
    bool IsForeign(Rect& rect, pellorin::MainEngine& engine);
    void Leave(pellorin::MainEngine& engine);
    void Select();
    void SelectAnother(pellorin::MainEngine& engine);
    void MoveCursor(const Rect& cell);

    int _index = 0;
};

// The input state for the slots below the grid. The slots show the dishes that the hero has eaten, or the
// weapons that he holds. The page shows the details of the slot with the frame, and a button that empties
// this slot. Confirm does the same. The frame follows the pointer only when the pointer rests. Otherwise it
// would move to each slot that the pointer passes on its way to the button.
class CraftSlots : public CraftPageState {
public:
    using CraftPageState::CraftPageState;
    void StartAnew() { _index = 0; }

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Click(Rect& rect, pellorin::MainEngine& engine) override;
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;
    void DoubleClick(Rect& rect, pellorin::MainEngine& engine) override;

private:
    void SelectSlot(int slot);
    void Empty();

    int _index = 0;              // the slot with the frame
    int _pointed = 0;            // the slot on which the pointer was last
    float _pointerRestTime = 0;  // seconds since the pointer moved to the slot `_pointed`
};

class ChapterLabels : public LabelStateBase {
public:
    explicit ChapterLabels(CraftPage& page) : _page(page) {}
    void StartAnew() { _index = 0; }

protected:
    Ref<Rect> HoverFrame() const override;
    std::shared_ptr<UserInputState> Back() const override;
    void Confirm(int index) override;

private:
    CraftPage& _page;
};

// The input state for the ingredients of a dish or weapon. It describes each ingredient, and the monster that
// drops it.
class SelectIngredients : public CraftPageState {
public:
    using CraftPageState::CraftPageState;
    void StartAt(int ingredient) { _index = ingredient; }

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Click(Rect& rect, pellorin::MainEngine& engine) override { Hover(rect, engine); }
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;
    void HoverExit(Rect&, pellorin::MainEngine&) override;

private:
    int _index = 0;
};

// The input state for the button that makes the chosen dish or weapon. If it was made before, the same button
// lets the hero eat or hold it. Only the pointer can reach the button.
class CraftButtonNav : public CraftPageState {
public:
    using CraftPageState::CraftPageState;

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Click(Rect&, pellorin::MainEngine&) override;
};

// The input state for the button that closes the page. Only the pointer can reach it.
class CloseState : public CraftPageState {
public:
    using CraftPageState::CraftPageState;

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Click(Rect&, pellorin::MainEngine& engine) override { Close(engine); }
    void HoverExit(Rect&, pellorin::MainEngine& engine) override { Return(engine); }

private:
    void Close(pellorin::MainEngine& engine);
    void Return(pellorin::MainEngine& engine);
};

// --- When a dish or weapon is made for the first time ---

// Plays the cut-scene in which a dish or weapon is made, then shows the pop-up with it. The first such
// cut-scene of a game can't be skipped; any key ends later ones.
class CraftPerformance : public UserInputState {
public:
    explicit CraftPerformance(std::shared_ptr<CraftPage> page) : _page(std::move(page)) {}

    void Initialize(pellorin::MainEngine& engine) override;
    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;

private:
    void SetNativeSize();
    void ShowWhatIsMade();

    std::shared_ptr<CraftPage> _page;
    Ref<Animator> _animator;
    std::vector<Image*> _images;               // kept between frames, to reuse its memory
    float _canSkipCounter = 0, _duration = 0;  // seconds until a key can end the cut-scene, and until it ends
    SoundInstance _sound;
};

// Shows a new dish or weapon until a key is pressed. Then the hero eats the dish or holds the weapon.
class NewItemObtained : public UserInputState {
public:
    // The pop-up's clip calls `End` here when the pop-up is completely visible. Before that, no key closes
    // it.
    class EndEventListener : public Component {
    public:
        bool IsEnd = false;
        void Fields(FieldList& fields) override { fields.Method("End", &EndEventListener::End); }
        void End() { IsEnd = true; }
    };

    explicit NewItemObtained(std::shared_ptr<CraftPage> page) : _page(std::move(page)) {}

    void Initialize(pellorin::MainEngine& engine) override;
    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;

private:
    std::shared_ptr<CraftPage> _page;
    Ref<Animator> _animator;
    Ref<EndEventListener> _eventListeners;
};

}  // namespace pellorin
