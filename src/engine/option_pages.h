#pragma once

#include <span>
#include <vector>

#include "engine/nav_queue.h"
#include "host/ui/controls.h"
#include "localization/text_localizer.h"

// The pages that the options menu shows beside its list. Each page is a grid of cells. Changes take effect at
// once and are saved.
namespace pellorin {

// A group of labels, one of which is highlighted. It takes its colours from the labels: the first label must
// start in the highlight colour, the second in the normal colour.
class TextRadio {
public:
    TextRadio() = default;
    explicit TextRadio(std::vector<Ref<Text>> texts);

    void SetIndex(int index);
    std::span<const Ref<Text>> Texts() const { return _texts; }

private:
    std::vector<Ref<Text>> _texts;
    Color _colorSelected, _colorNormal;
};

// Fills the row with `count` copies of its first label. All copies except the first get the colour of the
// second label.
std::vector<Ref<Text>> FillRow(Object& row, size_t count);

// A page of the options menu. It is shown while its entry in the menu's list is selected. Cancel closes the
// whole menu.
class OptionSubPage : public UINavigationGridIndexer {
public:
    explicit OptionSubPage(Object& root) : _root(root) {}

    virtual void Show();
    virtual void Hide();
    void Cancel() override { NavQueue::Pop(); }

protected:
    static constexpr int kPadding = 12;  // how far the cursor extends beyond a cell on each side

    // Sets the cells of the page: these rectangles, or the rectangles of these labels. The pointer can choose
    // them, too.
    void SetCells(std::vector<Ref<Rect>> cells, int width);
    void SetCells(std::span<const Ref<Text>> labels, int width);
    // Puts the cursor around the current cell, if there is one.
    void FitCursor(int padding = kPadding) const;
    void BackToList() const { UINavigatorInput::Isolate(NavLeft); }

    Ref<Object> _root;
    std::vector<Ref<Rect>> _rects;
    std::vector<TextLocalizer> _localizers;
};

// The row of window sizes.
class OptionSubPageGraphicResolutions : public OptionSubPage {
public:
    explicit OptionSubPageGraphicResolutions(Object& root);

    void Confirm() override;
    void RefreshLite() override;
    // Highlights the current window size, and moves the row's cursor to it.
    void ShowPresent();
    // Returns the index of the largest size that isn't wider than the size in the settings, or -1.
    static int GetIndex();

private:
    TextRadio _resolutions;
};

// The choice between full screen and window. It is above the window sizes.
class OptionSubPageGraphic : public OptionSubPage {
public:
    OptionSubPageGraphicResolutions Resolutions;

    explicit OptionSubPageGraphic(Object& root);
    void Confirm() override;
    void RefreshLite() override;

private:
    TextRadio _textRadio;
};

// The page with the volumes of music and sound effects. The player changes them in steps or by dragging.
class OptionSubPageSound : public OptionSubPage {
public:
    explicit OptionSubPageSound(Object& root);

    void Confirm() override;
    void Cancel() override { BackToList(); }
    void RefreshLite() override;

private:
    struct Row {
        int (*Volume)();
        void (*SetVolume)(int);
        Ref<Slider> Control;
        Ref<Text> Value;
    };
    void Set(const Row& row, int volume);

    std::vector<Row> _rows;
};

}  // namespace pellorin
