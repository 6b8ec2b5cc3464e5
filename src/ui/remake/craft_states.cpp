#include "ui/remake/craft_states.h"

#include <algorithm>

#include "engine/ui.h"
#include "engine/user_input.h"
#include "framework/collections.h"
#include "host/input/input.h"
#include "host/scene/world.h"
#include "progress/ingredients.h"
#include "ui/framework/grid_navigate.h"
#include "ui/remake/craft_page.h"
#include "ui/remake/status_hub.h"

namespace pellorin {
namespace {

constexpr float kPerformanceSeconds = 2.5f, kSkipDelay = 0.1f;
constexpr Vec3 kPopUpScale{0.6766667f, 0.6766667f, 0.6766667f};

}  // namespace

void CraftPageState::Hover(Rect& rect, pellorin::MainEngine& engine) {
    engine.IsOtherState(rect, *this);
}

// --- Entrance ---

void Entrance::Enter(pellorin::MainEngine& engine) {
    CraftPageState::Enter(engine);
    if (!_page.IsReady()) {
        return;
    }
    _index = _page.CellAfterReturn(_index);
    engine.Ui->Hover(nullptr);
    Select();
}

void Entrance::Exit() {
    _page.Finish();
    Toggle(_page.Cursor.Get(), false);
}

void Entrance::Select() {
    if (const Ref<Rect> cell = GetOrDefault(_page.CellRects(), _index)) {
        MoveCursor(*cell);
        _page.Cursor->Owner().SetActive(true);
    }
    _page.LookAt(_index);
}

// Moves the cursor onto a cell. The cursor is pale while the details of another cell are visible.
void Entrance::MoveCursor(const Rect& cell) {
    constexpr float kPaleOpacity = 0.4f;
    MoveOnto(*_page.Cursor, cell);
    const bool isOnCard = IndexOf(_page.CellRects(), cell) == _index;
    _page.Cursor->Owner().Get<Image>()->Tint = kWhite.WithAlpha(isOnCard ? 1 : kPaleOpacity);
}

// Chooses another cell. The message about the last choice is removed, because it no longer applies.
void Entrance::SelectAnother(pellorin::MainEngine& engine) {
    engine.Ui->HideMessage();
    Select();
}

// Returns true if the rectangle isn't a cell of this page. While the page opens, the pointer may still be on
// the previous page.
bool Entrance::IsForeign(Rect& rect, pellorin::MainEngine& engine) {
    return engine.IsOtherState(rect, *this) || IndexOf(_page.CellRects(), rect) < 0;
}

void Entrance::Hover(Rect& rect, pellorin::MainEngine& engine) {
    if (!IsForeign(rect, engine)) {
        MoveCursor(rect);
    }
}

void Entrance::Click(Rect& rect, pellorin::MainEngine& engine) {
    if (!IsForeign(rect, engine)) {
        _index = IndexOf(_page.CellRects(), rect);
        SelectAnother(engine);
    }
}

void Entrance::DoubleClick(Rect&, pellorin::MainEngine&) {
    if (_page.IsReady()) {
        _page.Choose();
    }
}

// Closes the page. But if the page is part of another one, it stays open, and only returns the input to the
// other page. The same dish or weapon stays chosen.
void Entrance::Leave(pellorin::MainEngine& engine) {
    if (const std::shared_ptr<UserInputState> back = Back.lock()) {
        engine.Ui->HideMessage();
        engine.SetNextInputState(back);
    } else {
        _page.Close(engine, nullptr);
    }
}

void Entrance::Update(float, pellorin::MainEngine& engine) {
    const UserInput& input = *engine.Input;
    if (engine.IsClosingKeyDown()) {
        Leave(engine);
    } else if (!_page.IsReady()) {
        return;
    } else if (input.Confirm.IsDown()) {
        _page.Choose();
    } else if (_index >= kGridCells - kGridWidth && input.Down.IsDown()) {
        _page.SlotsNav.StartAnew();
        engine.SetNextInputState(_page.Share(_page.SlotsNav));
    } else if (_index % kGridWidth == 0 && input.Left.IsDown() && !_page.LabelNavi.Rects.empty()) {
        _page.LabelNavi.StartAnew();
        engine.SetNextInputState(_page.Share(_page.LabelNavi));
    } else if (_index < kGridWidth && input.Up.IsDown() && !Back.expired()) {
        Leave(engine);
    } else if (GridNavigateWithOutHover(kGridWidth, _page.CellRects(), _index, engine)) {
        engine.Ui->Hover(nullptr);
        SelectAnother(engine);
    }
}

// --- CraftSlots ---

void CraftSlots::Enter(pellorin::MainEngine& engine) {
    CraftPageState::Enter(engine);
    engine.Ui->Hover(nullptr);
    _page.SlotFrame->Owner().SetActive(true);
    SelectSlot(_index);
}

void CraftSlots::SelectSlot(int slot) {
    MainEngine::Instance()->Ui->HideMessage();  // removes the message about the previous dish or weapon
    _index = _pointed = slot;
    MoveOnto(*_page.SlotFrame, *_page.SlotRects.at(slot));
    _page.LookAtSlot(slot);
    _page.ShowSlotButton();
}

void CraftSlots::Empty() {
    _page.EmptySlot(_index);
    _page.ShowSlotButton();
}

void CraftSlots::Exit() {
    _page.PlaceKey();
    Toggle(_page.SlotFrame.Get(), false);
}

void CraftSlots::Hover(Rect& rect, pellorin::MainEngine& engine) {
    if (engine.IsOtherState(rect, *this)) {
        return;
    }
    const int slot = IndexOf(_page.SlotRects, rect);
    _pointed = slot >= 0 ? slot : _index;
    _pointerRestTime = 0;
    if (engine.CurrentState().get() != this) {
        _index = _pointed;  // `Enter` is called next and shows the slot at `_index`
    }
}

void CraftSlots::Click(Rect& rect, pellorin::MainEngine& engine) {
    if (engine.IsOtherState(rect, *this)) {
        return;
    }
    if (const int slot = IndexOf(_page.SlotRects, rect); slot >= 0) {
        SelectSlot(slot);
    } else {
        Empty();
    }
}

void CraftSlots::DoubleClick(Rect& rect, pellorin::MainEngine&) {
    if (IndexOf(_page.SlotRects, rect) >= 0) {
        Empty();
    }
}

void CraftSlots::Update(float, pellorin::MainEngine& engine) {
    constexpr float kHoverDelay = 0.15f;
    _pointerRestTime += Time().UnscaledDelta;
    const UserInput& input = *engine.Input;
    if (input.Deny.IsDown() || input.Up.IsDown()) {
        engine.SetNextInputState(_page.Share(_page.Entrance));
    } else if (input.Confirm.IsDown()) {
        Empty();
    } else if (GridNavigateWithOutHover(CountOf(_page.SlotRects), _page.SlotRects, _index, engine)) {
        SelectSlot(_index);
    } else if (_pointed != _index && _pointerRestTime > kHoverDelay) {
        SelectSlot(_pointed);
    }
}

// --- ChapterLabels ---

Ref<Rect> ChapterLabels::HoverFrame() const {
    return _page.LabelFrame;
}

std::shared_ptr<UserInputState> ChapterLabels::Back() const {
    return _page.Share(_page.Entrance);
}

void ChapterLabels::Confirm(int index) {
    if (const Ref<Rect> label = GetOrDefault(Rects, index)) {
        MainEngine::Instance()->Ui->HideMessage();  // the message would cover the heading
        _page.SwitchToLabel(*label);
    }
}

// --- SelectIngredients ---

void SelectIngredients::Enter(pellorin::MainEngine& engine) {
    CraftPageState::Enter(engine);
    engine.Ui->Hover(nullptr);
    _index = std::clamp(_index, 0, std::max(0, CountOf(_page.IngredientRects()) - 1));
    _page.ShowIngredient(_index);
    _page.HideKey();
}

void SelectIngredients::Exit() {
    _page.HideIngredient();
    _page.PlaceKey();
}

void SelectIngredients::Hover(Rect& rect, pellorin::MainEngine& engine) {
    if (!engine.IsOtherState(rect, *this)) {
        _index = std::max(0, IndexOf(_page.IngredientRects(), rect));
        _page.ShowIngredient(_index);
    }
}

void SelectIngredients::HoverExit(Rect&, pellorin::MainEngine&) {
    _page.HideIngredient();
}

void SelectIngredients::Update(float, pellorin::MainEngine& engine) {
    if (engine.Input->Deny.IsDown() || engine.Input->Left.IsDown()) {
        engine.SetNextInputState(_page.Share(_page.Entrance));
    } else if (GridNavigateWithOutHover(1, _page.IngredientRects(), _index, engine)) {
        _page.ShowIngredient(_index);
    }
}

// --- Buttons ---

void CraftButtonNav::Enter(pellorin::MainEngine& engine) {
    CraftPageState::Enter(engine);
    Toggle(_page.CraftButtonFrame.Get(), true);
}

void CraftButtonNav::Exit() {
    Toggle(_page.CraftButtonFrame.Get(), false);
}

void CraftButtonNav::Click(Rect&, pellorin::MainEngine&) {
    _page.Choose();
}

void CraftButtonNav::Update(float, pellorin::MainEngine& engine) {
    const bool confirms = engine.Input->Confirm.IsDown();
    if (confirms) {
        _page.Choose();
    }
    // Also leaves the button if it has disappeared, because the hero has eaten the dish or holds the weapon.
    const bool leaves = confirms || IsLeavingKeyDown(*engine.Input) || !_page.HasCraftButton();
    // If `Choose` has started CraftPerformance for a new dish or weapon, that state comes next.
    if (leaves && !engine.NextInputState()) {
        engine.SetNextInputState(_page.Share(_page.Entrance));
    }
}

void CloseState::Enter(pellorin::MainEngine& engine) {
    CraftPageState::Enter(engine);
    Toggle(_page.CloseFrame.Get(), true);
}

void CloseState::Exit() {
    Toggle(_page.CloseFrame.Get(), false);
}

void CloseState::Return(pellorin::MainEngine& engine) {
    if (!engine.NextInputState()) {
        engine.SetNextInputState(_page.Share(_page.Entrance));
    }
}

void CloseState::Update(float, pellorin::MainEngine& engine) {
    if (engine.IsClosingKeyDown() || engine.Input->Confirm.IsDown()) {
        Close(engine);
    } else if (engine.Input->Left.IsDown() || engine.Input->Down.IsDown()) {
        Return(engine);
    }
}

void CloseState::Close(pellorin::MainEngine& engine) {
    auto* status = dynamic_cast<StatusUiRemake*>(engine.StatusUi.get());
    _page.Close(engine, status ? status->Share(status->Entrance) : nullptr);
}

// --- CraftPerformance ---

void CraftPerformance::Initialize(pellorin::MainEngine&) {
    Object& performance = Copy(*_page->Performance, &_page->Root->Owner());
    performance.SetActive(true);
    _animator = performance.GetBelow<Animator>(true);
    SetNativeSize();
    ShowWhatIsMade();
}

// Puts the images of what is made into the animation: a dish's ingredients, or the weapon on the anvil.
void CraftPerformance::ShowWhatIsMade() {
    const CraftThing thing = _page->Selected();
    const int kinds = thing.Kinds();
    int bits = 0;
    for (Image* image : _images) {
        const std::string& name = image->Owner().Name();
        if (name == "Blade") {
            image->Look = thing.Icon;
        } else if (name.starts_with("Bit") && kinds > 0) {
            image->Look = (*thing.Ingredients)[bits++ % kinds].Ingredient->IconSprite();
        }
    }
}

void CraftPerformance::SetNativeSize() {
    _images.clear();
    _animator->Owner().CollectBelow(_images, true);
    std::ranges::for_each(_images, &Image::SetNativeSize);
}

void CraftPerformance::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    engine.Ui->HideMessage();
    _animator->Play("CookPerformance");
    _sound = PlayOnce("event:/UISfx/" + _page->Performance->Name());  // the sound of frying or hammering
    _duration = kPerformanceSeconds;
    _canSkipCounter = _page->PerformanceSeen() ? kSkipDelay : kPerformanceSeconds;
}

void CraftPerformance::Update(float, pellorin::MainEngine& engine) {
    SetNativeSize();
    _canSkipCounter -= Time().UnscaledDelta;
    _duration -= Time().UnscaledDelta;
    if (_duration <= 0 || (_canSkipCounter <= 0 && host::AnyKeyDown())) {
        _page->RememberMade();
        engine.SetNextInputState(std::make_shared<NewItemObtained>(_page));
    }
}

void CraftPerformance::Exit() {
    _sound.FadeOut();
    _animator->Owner().SetActive(false);
    _page->PerformanceSeen() = true;
}

// --- NewItemObtained ---

void NewItemObtained::Initialize(pellorin::MainEngine&) {
    const CraftThing thing = _page->Selected();
    Object& popUp = Copy(*_page->NewItem, &_page->Root->Owner());
    popUp.SetActive(true);
    _animator = popUp.Get<Animator>();
    _eventListeners = popUp.Add<EndEventListener>();
    Object& center = *popUp.Find("Center");
    center.Find("Icon")->Get<Image>()->Look = thing.Icon;
    TextLocalizer(*center.Find("Name")->Get<Text>()).SetOriginText(thing.Name);
    TextLocalizer description(*center.Find("Descripotion")->Get<Text>());
    Describe(description, thing.Source, thing.Description);
    // Usually the pop-up says that the hero has learned to make the thing. For a gift or a thing that he has
    // found, it only says that he has got it, unless the thing costs experience. Gifts have no ingredients,
    // and a found thing is its own only ingredient.
    const bool isFound = thing.Kinds() == 0 || (*thing.Ingredients)[0].Ingredient->Name == thing.Name;
    if (isFound && thing.ExpRequired == 0) {
        Rename(*center.Find("Learned"), "到手！");
    }
    center.SetLocalScale(kPopUpScale);
}

void NewItemObtained::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    _animator->Play("ImportantItemUIShow");
    PlayOnce("event:/UISfx/Obtain");
}

void NewItemObtained::Update(float, pellorin::MainEngine& engine) {
    if (_eventListeners->IsEnd && host::AnyKeyDown()) {
        _animator->Play("ImportantItemUIEnd");
        engine.SetNextInputState(_page->Share(_page->Entrance));
        _page->Take();
    }
}

}  // namespace pellorin
