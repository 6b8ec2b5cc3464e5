#pragma once

#include <span>
#include <vector>

#include "engine/nav_queue.h"
#include "host/ui/controls.h"
#include "localization/text_localizer.h"

// The pages that the options menu shows beside its list. Each is a grid of cells. Changes there apply at once
// and are saved.
namespace pellorin {

// A group of labels, of which one is highlighted. At the start the first label has the colour of a
// highlighted one, and the second the normal colour.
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

// Fills the row with `count` copies of its first label. All but the first copy get the second label's colour.
std::vector<Ref<Text>> FillRow(Object& row, size_t count);

// A page of the options menu, shown while its entry in the menu's list is chosen. Cancelling it closes the
// menu.
class OptionSubPage : public UINavigationGridIndexer {
public:
    explicit OptionSubPage(Object& root) : _root(root) {}

    virtual void Show();
    virtual void Hide();
    void Cancel() override { NavQueue::Pop(); }

protected:
    static constexpr int kPadding = 12;  // of the cursor around a cell

    // Makes these rectangles, or those of the labels, the page's cells, for the pointer too.
    void SetCells(std::vector<Ref<Rect>> cells, int width);
    void SetCells(std::span<const Ref<Text>> labels, int width);
    // Puts the cursor around the current cell, if there is one.
    void FitCursor(int padding = kPadding) const;
    void BackToList() const { UINavigatorInput::Isolate(NavLeft); }

    Ref<Object> _root;
    std::vector<Ref<Rect>> _rects;
    std::vector<TextLocalizer> _localizers;
};

// The row with the sizes of the window.
class OptionSubPageGraphicResolutions : public OptionSubPage {
public:
    explicit OptionSubPageGraphicResolutions(Object& root);

    void Confirm() override;
    void RefreshLite() override;
    // Highlights the window's present size, and moves the row's cursor there.
    void ShowPresent();
    // Returns the index of the largest size that isn't wider than the settings' one, or -1.
    static int GetIndex();

private:
    TextRadio _resolutions;
};

// The choice between full screen and window, above the sizes.
class OptionSubPageGraphic : public OptionSubPage {
public:
    OptionSubPageGraphicResolutions Resolutions;

    explicit OptionSubPageGraphic(Object& root);
    void Confirm() override;
    void RefreshLite() override;

private:
    TextRadio _textRadio;
};

// The page with the two volumes, which change by steps or by dragging.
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
