/*
 * Shows the temples one column at a time in a fixed set of name rows, with the picture and the
 * name of the one under the cursor. The static functions forward to the instance that the
 * constructor registered, and showing or hiding does nothing without one. `ShowThis` turns a
 * temple into a column and a row, `RefreshLite` draws them, and `Confirm` turns them back into a
 * temple and passes it on as the target of the travel.
 */
#include "ui/chapter/older/temple_list.h"

#include <algorithm>
#include <string>

#include "engine/extension.h"
#include "framework/collections.h"
#include "framework/hierarchy.h"
#include "localization/translated_words.h"
#include "ui/chapter/battle_overlay.h"
#include "ui/chapter/teleport_list.h"

namespace redev::quastel {
namespace {

constexpr std::string_view kLocked = "--", kUnlockedYet = "尚未點香";
constexpr Vec2 kCursorSize{182.2f, 50};

// Past the end this returns an empty temple, because the last page may have more rows than
// temples. With 10 rows and 23 temples, the page at X = 2 asks for places 20 to 29. Negative
// places aren't caught.
const TelportingTempleData2& TempleAt(int place) {
    static const TelportingTempleData2 kNone;
    const auto& temples = TelportingTempleData2::Datas;
    return place < CountOf(temples) ? temples[place] : kNone;
}

std::string NameOf(const TelportingTempleData2& temple) {
    return temple.IsLocked() ? std::string(kLocked) : pellorin::Translate(temple.Name);
}

}  // namespace

TelportingUI::TelportingUI(Object& root) : _canvasGrouper(root), _animator(root.GetOrAdd<Animator>()) {
    const Object& left = *root.Find("Center/Padding/Left");
    for (Object* row : left.Find("NameList")->Children()) {
        _nameList.push_back({row->GetBelow<Text>(true), row->Get<Rect>()});
    }
    _currentPageText = left.Find("Pager/CurrentPage")->Get<Text>();
    _maxPage = left.Find("Pager/MaxPage")->Get<Text>();
    _cursor = left.Find("Cursor")->Get<Rect>();
    _screenshot = root.Find("Center/Padding/Detail/Screenshot")->Get<Image>();
    _name = root.Find("Center/Padding/Detail/Name")->Get<Text>();
    _cursor->Owner().SetActive(true);
    // `ShowThis` divides by this number of rows, so the name list needs at least one.
    Height = CountOf(_nameList);
    _instance = this;
    HideThis();
}

TelportingUI::~TelportingUI() {
    _instance = nullptr;
}

bool TelportingUI::Showing() {
    return _instance && UINavigatorInput::Instance().Current() == _instance;
}

void TelportingUI::Show(TelportingTempleID id) {
    if (_instance) {
        _instance->ShowThis(id);
    }
}

void TelportingUI::Hide() {
    if (_instance) {
        _instance->HideThis();
    }
}

void TelportingUI::ShowThis(TelportingTempleID id) {
    const auto& temples = TelportingTempleData2::Datas;
    // Rounds up: 23 temples in 10 rows need (23 + 9) / 10 = 3 pages. Without temples there is
    // still one page.
    Width = std::max(1, (CountOf(temples) + Height - 1) / Height);
    const int place = std::max(0, TelportingTempleDataExtention::IndexOf(temples, id));
    // Place 13 with 10 rows becomes column 1 and row 3, which `Selected` turns back into 3 + 10 *
    // 1.
    X = place / Height;
    y = place % Height;
    Clamp();
    _canvasGrouper.Show();
    _animator->Play("Show");
    UINavigatorInput::Instance().SetCurrent(this);
    UINavigatorCursor::Replace(*_cursor);
    // `HideThis` left the cursor with no width.
    _cursor->SetSize(kCursorSize);
    RefreshLite();
}

void TelportingUI::HideThis() {
    constexpr float kFadeTime = 0.2f;
    _canvasGrouper.Hide();
    UINavigatorInput::DetachIfActive(this);
    _animator->CrossFade("Hide", kFadeTime);
    _name->Words.clear();
    for (const LI& row : _nameList) {
        row.Name->Words.clear();
    }
    _cursor->SetSize({0, kCursorSize.y});
}

void TelportingUI::RefreshLite() {
    for (int i = 0; i < Height; ++i) {
        const TelportingTempleData2& temple = TempleAt(i + Height * X);
        ShowTranslated(*_nameList[i].Name, NameOf(temple));
    }
    UINavigatorCursor::Instance().target = _nameList[y].RecTransform;
    _currentPageText->Words = std::to_string(X + 1);
    _maxPage->Words = std::to_string(Width);
    const TelportingTempleData2& selected = TempleAt(Selected());
    pellorin::SetSpriteAndEnable(*_screenshot, selected.IsLocked() ? nullptr : selected.Screenshot);
    ShowTranslated(*_name, NameOf(selected));
}

void TelportingUI::Confirm() {
    const TelportingTempleData2& selected = TempleAt(Selected());
    if (selected.IsLocked()) {
        pellorin::BattleManager2Ui::ShowDenyMsg(kUnlockedYet);
        return;
    }
    const auto stops = pellorin::TelportingStopData::Datas();
    const auto stop =
        std::ranges::find(stops, selected.GameObjectName, &pellorin::TelportingStopData::GameObjectName);
    // A stop with the temple's object name is used directly. Otherwise the target is built from
    // the temple's own data.
    if (stop != stops.end()) {
        TelportingUIOPener::Instance->TelportingUIListNavigator->Use(**stop);
        return HideThis();
    }
    _tempData.SetKey(selected.GameObjectName);
    _tempData.Scene = selected.SceneName;
    _tempData.Name.Original = selected.Name;
    TelportingUIListNavigator& list = *TelportingUIOPener::Instance->TelportingUIListNavigator;
    // The list gets a pointer to the target, so the target is a member. A local variable would be
    // gone after this function.
    list.DetailRefresher->TelportingTempleDataDetailRefresher.TargetData = &_tempData;
    list.Use();
    HideThis();
}

}  // namespace redev::quastel
