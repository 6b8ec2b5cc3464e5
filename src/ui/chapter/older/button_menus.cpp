/*
 * Moves a cursor over ordinary buttons, presses the chosen one and makes images glow. The button
 * row works on a filtered copy of Buttons: Refresh rebuilds it, and Use, Max and Close count in
 * it, so Refresh has to run after a button is enabled, disabled or hidden. The opening effect only
 * sets OnOff on its images, whose own Update then does the fading.
 */
#include "ui/chapter/older/button_menus.h"

#include <algorithm>

#include "framework/collections.h"
#include "hero/keys.h"
#include "progress/title/main_title_manager.h"

namespace redev::quastel {

void ButtonsNavigation::Fields(FieldList& fields) {
    UINavigationGrid::Fields(fields);
    fields.Add("Buttons", Buttons).Add("Pager", Pager);
}

void ButtonsNavigation::CollectButtons() {
    std::vector<Button*> found;
    Owner().CollectBelow(found, true);
    Buttons.assign(found.begin(), found.end());
}

void ButtonsNavigation::Refresh() {
    _activeButtons.clear();
    // A null entry stays and keeps its position, while a disabled or hidden button drops out and
    // those behind it move up. With A, null, B, C and B hidden, C gets index 2.
    std::ranges::copy_if(Buttons, std::back_inserter(_activeButtons), [](const Ref<Button>& button) {
        return !button || (button->Interactable && button->Enabled() && button->Owner().IsActive());
    });
    for (int i = 0; const Ref<Button>& button : _activeButtons) {
        if (auto* graphic = button ? button->Owner().Get<Graphic>() : nullptr) {
            graphic->Shade = i == Index() ? button->Pressed : button->Normal;
        }
        ++i;
    }
}

void ButtonsNavigation::Use() {
    // Keeps its own reference, because the press may lead to a Refresh that rebuilds the list. At
    // a null position nothing happens.
    if (const Ref<Button> button = GetOrDefault(_activeButtons, Index())) {
        button->Press();
    }
}

void ButtonsNavigation::Close() {
    SetIndex(Max());
    Refresh();
}

void ButtonsNavigation::NextPage() {
    if (Pager) {
        Pager->NextPage();
    }
}
void ButtonsNavigation::PrePage() {
    if (Pager) {
        Pager->PrePage();
    }
}

void ButtonsNavigationLanguageSelection::Start() {
    auto& row = Owner().GetOrAdd<ButtonsNavigation>();
    row.CollectButtons();
    for (const Ref<Button>& button : row.Buttons) {
        // The colour of the button never changes, because only the cursor marks the chosen button.
        button->Hovered = button->Pressed = button->Disabled = button->Normal;
    }
    row.OwnWidth = CountOf(row.Buttons);
    // Comes after the colours are made equal, since it copies Normal or Pressed into the graphics.
    row.Refresh();
}

void UINavigationMouseHover::Fields(FieldList& fields) {
    fields.Add("UINavigation2D", UINavigation2D).Add("Index", Index);
}

void HoverIndexer::Hover(int index) {
    HoverIndex = index;
    Hovring = true;
}

// --- Light ---

void MaintitleNav::Fields(FieldList& fields) {
    UINavigationGrid::Fields(fields);
    fields.Add("MainTitleManager", MainTitleManager);
}

void MaintitleNav::Use() {
    switch (Index()) {
        case 0:
            MainTitleManager->PlayBlackCover();
            break;
        case 1:
            MainTitleManager->NewGame();
            break;
        case 2:
            redev::MainTitleManager::Quit();
            break;
        default:
            break;
    }
}

void FxHover::Fields(FieldList& fields) {
    fields.Add("_Image", Shown).Add("On", On).Add("OnOff", OnOff);
}

void FxHover::Update(float) {
    // fraction of the remaining difference to the new colour that is covered in each frame
    constexpr float kFadePerFrame = 0.2f;
    Image& image = Shown ? *Shown : *Owner().Get<Image>();
    // Switched on, alpha rises from 0 towards 0.2 in shrinking steps: 0.04, 0.072, 0.0976.
    // Switching off fades towards transparent black in the same way.
    image.Tint = Lerp(image.Tint, OnOff ? On : Color(0, 0, 0, 0), kFadePerFrame);
}

void FxHoversOnEanbleFx::OnEnable() {
    _hovers.clear();
    Owner().CollectBelow(_hovers, true);
    for (const Ref<FxHover>& other : Others) {
        if (other && !Contains(_hovers, other.Get())) {
            _hovers.push_back(other.Get());
        }
    }
    _counters.clear();
    for (FxHover* hover : _hovers) {
        // Counter i belongs to image i: 1/60 s for the first, 2/60 s for the second, and so on.
        _counters.push_back(FrameSeconds * static_cast<float>(_counters.size() + 1));
        hover->OnOff = true;
    }
}

void FxHoversOnEanbleFx::Update(float) {
    for (size_t i = 0; i < _counters.size(); ++i) {
        // Counts only while positive, so an image is switched off once and a later change of OnOff
        // is left alone.
        if (_counters[i] > 0 && (_counters[i] -= FrameSeconds) <= 0) {
            _hovers[i]->OnOff = false;
        }
    }
}

void OnlyAvailbleWhenJoystick::Update(float) {
    Target->SetActive(keys::IsUsingJoystick());
}

}  // namespace redev::quastel
