/*
 * Builds the graphics and sound pages of the options menu, with the grid, highlight and cursor
 * handling they share. A constructor collects labels or rows and registers them through SetCells,
 * so that a cell's index is also its place in those lists. Confirm turns Index() into a window
 * size, a window mode or a volume, applies and saves it, and ends in RefreshLite, which updates
 * the display and puts the shared cursor around the current cell.
 */
#include "engine/option_pages.h"

#include <algorithm>

#include "components/game/music.h"
#include "engine/settings.h"
#include "framework/hierarchy.h"
#include "host/drawing/screen.h"
#include "ui/framework/mouse_navigator.h"
#include "ui/framework/navigation_cursor.h"

namespace pellorin {
namespace {

constexpr int kFullVolume = 100;
constexpr int kVolumeStep = 20;
constexpr int kSoundPadding = 4;
constexpr int kResolutionColumns = 6;

}  // namespace

// --- What the pages share ---

TextRadio::TextRadio(std::vector<Ref<Text>> texts)
    : _texts(std::move(texts)),
      _colorSelected(_texts.at(0)->Tint),
      _colorNormal(_texts.size() > 1 ? _texts[1]->Tint : Color(0.5f, 0.5f, 0.5f)) {}

void TextRadio::SetIndex(int index) {
    for (int i = 0; const Ref<Text>& text : _texts) {
        text->Tint = i++ == index ? _colorSelected : _colorNormal;
    }
}

// The row must start with at least two children that carry a Text. The template and the second
// colour are taken out before cleanChildren empties the row.
std::vector<Ref<Text>> FillRow(Object& row, size_t count) {
    Ref<Text> original = row.Child(0)->Get<Text>();
    Color normal = row.Child(1)->Get<Text>()->Tint;
    original->Owner().SetParent(nullptr);
    cleanChildren(&row, true);
    std::vector<Ref<Text>> labels;
    for (size_t i = 0; i < count; ++i) {
        Text& label = Instantiate(*original, &row);
        Freeze(label.Owner());
        label.Tint = i == 0 ? label.Tint : normal;
        labels.emplace_back(label);
    }
    DestroyNow(&original->Owner());
    return labels;
}

void OptionSubPage::Show() {
    _root->SetActive(true);
    RefreshLite();
}

void OptionSubPage::Hide() {
    _root->SetActive(false);
}

void OptionSubPage::SetCells(std::vector<Ref<Rect>> cells, int width) {
    _rects = std::move(cells);
    Width = width;
    // Rounds up, so that a partly filled last row counts: 13 cells at width 6 give (13 + 5) / 6 =
    // 3 rows. The width must not be 0.
    Height = (static_cast<int>(_rects.size()) + width - 1) / width;
    MouseInputCallback::Apply(_rects, *this);
}

void OptionSubPage::SetCells(std::span<const Ref<Text>> labels, int width) {
    std::vector<Ref<Rect>> cells;
    for (const Ref<Text>& label : labels) {
        cells.emplace_back(label->Owner().Get<Rect>());
    }
    SetCells(std::move(cells), width);
}

void OptionSubPage::FitCursor(int padding) const {
    // A negative index becomes a huge size_t, so this one comparison also rules out -1.
    if (static_cast<size_t>(Index()) < _rects.size()) {
        UINavigatorCursor::Instance().SizeSync2(_rects[static_cast<size_t>(Index())].Get(), padding, padding);
    }
}

// --- Screen ---

OptionSubPageGraphicResolutions::OptionSubPageGraphicResolutions(Object& root) : OptionSubPage(root) {
    std::vector<Ref<Text>> labels = FillRow(root, std::size(kResolutions));
    for (size_t i = 0; i < labels.size(); ++i) {
        labels[i]->Words =
            std::to_string(kResolutions[i].Width) + "x" + std::to_string(kResolutions[i].Height);
    }
    SetCells(labels, kResolutionColumns);
    _resolutions = TextRadio(std::move(labels));
}

void OptionSubPageGraphicResolutions::Confirm() {
    if (static_cast<size_t>(Index()) >= std::size(kResolutions)) {
        return;
    }
    Resolution chosen = kResolutions[Index()];
    SetWindow(chosen, CurrentWindowMode());
    SaveUniversal::Current.ScreenWidth = chosen.Width;
    SaveUniversal::Current.ScreenHeight = chosen.Height;
    SaveUniversal::Current.Save();
    RefreshLite();
}

// The highlight follows the cursor here, while ShowPresent sets both from the saved width.
void OptionSubPageGraphicResolutions::RefreshLite() {
    _resolutions.SetIndex(Index());
    FitCursor();
}

void OptionSubPageGraphicResolutions::ShowPresent() {
    // -1 means that even the first size is too wide; the first cell is then used.
    SetIndex(std::max(GetIndex(), 0));
    _resolutions.SetIndex(Index());
}

int OptionSubPageGraphicResolutions::GetIndex() {
    // Finds the first size wider than the saved width and steps back by one, so kResolutions must
    // be in ascending order of width. With widths of 1280, 1920 and 2560, a saved 2000 gives 2 - 1
    // = 1. If none is wider, the result is the last index.
    auto wider = std::ranges::find_if(
        kResolutions, [](const Resolution& size) { return size.Width > SaveUniversal::Current.ScreenWidth; });
    return static_cast<int>(wider - std::begin(kResolutions)) - 1;
}

OptionSubPageGraphic::OptionSubPageGraphic(Object& root)
    : OptionSubPage(root), Resolutions(*root.Find("Resolutions")) {
    std::vector<Text*> labels;
    root.Find("FullScreenToggle")->CollectBelow(labels, true);
    for (Text* label : labels) {
        _localizers.emplace_back(*label);
    }
    _textRadio = TextRadio({labels.begin(), labels.end()});
    SetCells(_textRadio.Texts(), static_cast<int>(labels.size()));
    NavDown = &Resolutions;
    Resolutions.NavUp = this;
}

void OptionSubPageGraphic::Confirm() {
    bool fullScreen = Index() == 0;
    SetWindow(WindowSize(), fullScreen ? WindowMode::Borderless : WindowMode::Window);
    SaveUniversal::Current.FullScreen = fullScreen;
    SaveUniversal::Current.Save();
    RefreshLite();
}

void OptionSubPageGraphic::RefreshLite() {
    // Asks the window, not the settings. A mode other than Window counts as full screen, the first
    // label.
    _textRadio.SetIndex(CurrentWindowMode() == WindowMode::Window ? 1 : 0);
    Resolutions.ShowPresent();
    FitCursor();
    Refresh(_localizers);
}

// --- Sound ---

OptionSubPageSound::OptionSubPageSound(Object& root) : OptionSubPage(root) {
    for (const char* head : {"HeadMusic (1)", "HeadSound (1)"}) {
        _localizers.emplace_back(*root.Find(head)->GetBelow<Text>(true));
    }
    std::vector<Ref<Rect>> cells;
    auto addRow = [&](const char* name, int (*volume)(), void (*setVolume)(int)) {
        const Object& row = *root.Find(name);
        cells.emplace_back(row.Get<Rect>());
        _rows.push_back({volume, setVolume, row.GetBelow<Slider>(true), row.Find("Value")->Get<Text>()});
        _rows.back().Control->Max = kFullVolume;
    };
    addRow("Sound", BGMManager::SFXUserVolume, BGMManager::SetSFXUserVolume);
    addRow("Music", BGMManager::BGMUserVolume, BGMManager::SetBGMUserVolume);
    SetCells(std::move(cells), 1);
    // The handlers keep a reference to their row, so they are attached after the last push_back,
    // which could have moved the rows. For the same reason _rows must not grow later, and the page
    // must stay at its address.
    for (const Row& row : _rows) {
        row.Control->Changed.emplace_back([this, &row](float value) { Set(row, static_cast<int>(value)); });
    }
}

void OptionSubPageSound::Set(const Row& row, int volume) {
    row.SetVolume(volume);
    SaveUniversal::Current.Save();
    RefreshLite();
}

void OptionSubPageSound::Confirm() {
    const Row& row = _rows.at(static_cast<size_t>(Index()));
    int volume = row.Volume();
    // Goes up to the next multiple of 20, and from full back to 0: 50 gives (50 / 20 + 1) * 20 =
    // 60, 90 gives 100, and 100 gives 0.
    Set(row, volume >= kFullVolume ? 0 : (volume / kVolumeStep + 1) * kVolumeStep);
}

void OptionSubPageSound::RefreshLite() {
    for (const Row& row : _rows) {
        // A setter that raised Changed would lead through Set back into this method.
        row.Control->SetValueQuietly(static_cast<float>(row.Volume()));
        row.Value->Words = std::to_string(row.Volume());
    }
    FitCursor(kSoundPadding);
    Refresh(_localizers);
}

}  // namespace pellorin
