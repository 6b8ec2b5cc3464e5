#pragma once

#include "host/drawing/picture.h"
#include "host/drawing/text.h"
#include "host/ui/canvas.h"

namespace host {

// A picture in the area of its Rect. Without a picture the area is filled with the tint.
class Image : public Graphic {
public:
    enum class Fill { Whole, Horizontal, Vertical, Round };

    const Picture* Look = nullptr;
    Fill Method = Fill::Whole;
    float Filled = 1;  // visible fraction of the picture, from 0 to 1
    bool FromEnd =
        // False: `Filled` grows to the right, upwards, or clockwise from the top. True: in the opposite
        // direction.
        false;
    bool KeepAspect = false;
    bool White = false;  // true: only the picture's shape is used, filled with the tint
    // The width of the edge that keeps its size when the picture is stretched, as for a panel.
    float Border = 0;

    void Fields(FieldList& fields) override;
    void Show(std::string_view picture) { Look = FindPicture(picture); }
    // Sets the size of the Rect to that of the picture, in points.
    void SetNativeSize();
    void Paint(const Mat& toScreen, const Area& area, const Color& tint) override;
};

// A text in the area of its Rect. Style contains the font, the size and the line breaks; Tint is the text's
// colour.
class Text : public Graphic {
public:
    std::string Words;
    TextStyle Style;
    int VisibleLetters = INT_MAX;

    void Fields(FieldList& fields) override;
    const TextLayout& Layout() const;
    // Returns the size that the text needs. If `width` is above 0, longer lines are broken.
    Vec2 WantedSize(float width = 0) const;
    void Paint(const Mat& toScreen, const Area& area, const Color& tint) override;

private:
    mutable TextLayout _layout;
    mutable TextLayout _wanted;
};

}  // namespace host
