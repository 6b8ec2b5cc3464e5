#pragma once

#include "host/drawing/picture.h"
#include "host/drawing/text.h"
#include "host/ui/canvas.h"

namespace host {

// A picture in its Rect's area, or a plain area without a picture.
class Image : public Graphic {
public:
    enum class Fill { Whole, Horizontal, Vertical, Round };

    const Picture* Look = nullptr;
    Fill Method = Fill::Whole;
    float Filled = 1;  // the fraction that is shown
    bool FromEnd =
        false;  // filled from the right, the top, or counter-clockwise; a round one begins at the top
    bool KeepAspect = false;
    bool White = false;  // the picture's shape, filled with the tint
    // The width of the picture's edge that keeps its size when a whole picture is stretched, as for a panel.
    float Border = 0;

    void Fields(FieldList& fields) override;
    void Show(std::string_view picture) { Look = FindPicture(picture); }
    // The picture's own size, in points.
    void SetNativeSize();
    void Paint(const Mat& toScreen, const Area& area, const Color& tint) override;
};

// A text in its Rect's area. Style holds font, size and line breaks; the graphic's Tint is its colour.
class Text : public Graphic {
public:
    std::string Words;
    TextStyle Style;
    int VisibleLetters = INT_MAX;

    void Fields(FieldList& fields) override;
    const TextLayout& Layout() const;
    // The size that the text needs; with a width above 0 it wraps.
    Vec2 WantedSize(float width = 0) const;
    void Paint(const Mat& toScreen, const Area& area, const Color& tint) override;

private:
    mutable TextLayout _layout;
    mutable TextLayout _wanted;
};

}  // namespace host
