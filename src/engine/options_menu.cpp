/*
 * Runs the options menu: RefreshLite swaps the page on the right to match the chosen list entry,
 * and Confirm passes the input to that page or closes the menu. RefreshLite remembers the page in
 * _last, which Confirm compares with the current choice to see whether the swap is still due. The
 * list and _subNavs share one index, so their orders must match.
 */
#include "engine/options_menu.h"

#include "ui/framework/mouse_navigator.h"
#include "ui/framework/small_widgets.h"

namespace pellorin {
namespace {

constexpr float kFadeTime = 0.2f;  // seconds
constexpr int kPadding = 12;       // how far the cursor extends beyond an entry on each side, in points

}  // namespace

SystemOptionsUiMainNav::SystemOptionsUiMainNav(Object& menu, pellorin::MainEngine& engine)
    : UINavigationGridIndexerCanvasgroup(&menu),
      _cursor(*menu.Find("Padding/Cursor")->Get<Rect>()),
      _animator(menu.Get<Animator>()),
      _keys(*menu.Find("Padding/Right/KeyConfig/Keybaord&Mouse"), engine),
      _keyCommands(*menu.Find("Padding/Right/KeyConfig"), _keys),
      _graphic(*menu.Find("Padding/Right/Graphic")),
      _languages(*menu.Find("Padding/Right/Langauge"), *this),
      _languageCommands(*menu.Find("Padding/Right/Langauge/RuntimeLanguage/Left")),
      _sound(*menu.Find("Padding/Right/Audio")),
      _subNavs{&_languages, &_graphic, &_sound, &_keys} {
    Instance = this;
    for (Object* entry : menu.Find("Padding/Left/List")->Children()) {
        _localizers.emplace_back(*entry->GetBelow<Text>(true));
        _options.emplace_back(entry->Get<Rect>());
    }
    Object& head = *menu.Find("Padding/Head");
    _localizers.emplace_back(*head.GetBelow<Text>(true));
    MouseToToCancel::Apply(head, *this);
    MouseInputCallback::Apply(_options, *this);
    Width = 1;
    Height = static_cast<int>(_options.size());

    Hide();
    // Hide has just started a cross-fade to the same state, but nothing has been shown yet that
    // could fade out.
    _animator->Play("Hide", Animator::kAnyLayer, 1);
    for (OptionSubPage* page : _subNavs) {
        page->Hide();
        page->NavLeft = this;
    }
    // These two grids aren't in _subNavs, so the loop above doesn't link them to the list.
    _keyCommands.NavLeft = this;
    _graphic.Resolutions.NavLeft = this;
    _languages.NavDown = &_languageCommands;
    _languageCommands.NavUp = _languageCommands.NavLeft = &_languages;
}

SystemOptionsUiMainNav::~SystemOptionsUiMainNav() {
    // A menu created later may have taken over Instance, which must then stay.
    if (Instance == this) {
        Instance = nullptr;
    }
}

void SystemOptionsUiMainNav::Update(float deltaTime) {
    if (_shown) {
        _keys.Update(deltaTime);
    }
}

void SystemOptionsUiMainNav::Show() {
    UINavigationGridIndexerCanvasgroup::Show();
    _shown = true;
    AllRefresh();
    _animator->Play("Show");
    UINavigatorInput::Instance().SetCurrent(this);
    _cursor.Take();
}

void SystemOptionsUiMainNav::Hide() {
    UINavigationGridIndexerCanvasgroup::Hide();
    _shown = false;
    _animator->CrossFade("Hide", kFadeTime);
    _cursor.Return();
}

OptionSubPage* SystemOptionsUiMainNav::Chosen() const {
    // Null for the closing entry, which has no page: with four pages, index 4 is past the end.
    return static_cast<size_t>(Index()) < _subNavs.size() ? _subNavs[static_cast<size_t>(Index())] : nullptr;
}

void SystemOptionsUiMainNav::Confirm() {
    if (Chosen() != _last) {
        RefreshLite();  // on a touch screen the player can confirm an entry without hovering over it first
    }
    if (static_cast<size_t>(Index()) >= _subNavs.size()) {
        NavQueue::Pop();
    } else if (OptionSubPage* page = Chosen()) {
        UINavigatorInput::Isolate(page);
    }
}

void SystemOptionsUiMainNav::RefreshLite() {
    if (_last) {
        _last->Hide();
    }
    _last = Chosen();
    if (_last) {
        _last->Show();
    }
    Refresh(_localizers);
    // Must follow Show, because OptionSubPage::Show refreshes the page, and that can move the
    // shared cursor to one of the page's cells.
    FitCursor();
    NavRight = _last;
}

void SystemOptionsUiMainNav::FitCursor() const {
    UINavigatorCursor::Instance().SizeSync2(_options.at(static_cast<size_t>(Index())).Get(), kPadding,
                                            kPadding);
}

void SystemOptionsUiMainNav::AllRefresh() {
    // Hidden pages are included. The window sizes aren't in _subNavs, but _graphic updates them
    // through ShowPresent.
    for (OptionSubPage* page : _subNavs) {
        page->RefreshLite();
    }
}

}  // namespace pellorin
