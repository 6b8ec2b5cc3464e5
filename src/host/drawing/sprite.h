#pragma once

#include <string>

#include "host/drawing/picture.h"
#include "host/drawing/renderer.h"
#include "host/drawing/text.h"

namespace host {

// A picture in the world, placed by its pivot and shown in its own size.
class Sprite : public Renderer {
public:
    const Picture* Image = nullptr;  // if null, nothing is drawn
    bool FlipX = false;
    bool FlipY = false;
    bool White = false;  // shows only the picture's shape, filled with the tint, as in the flash after a hit

    void Fields(FieldList& fields) override;
    void Show(std::string_view picture) { Image = FindPicture(picture); }

    Area Bounds() const override;
    void Draw(const Mat& toScreen) override;
    void DrawShadow(const Mat& toScreen, const Color& ink) override;

private:
    Mat Placed(const Mat& toScreen) const;
};

// Text in the world, placed around the object's position. All sizes are in points at the camera's usual size:
// 135 points are one world unit.
class Label : public Renderer {
public:
    std::string Text;
    TextStyle Style{.Align = TextAlign::Center, .Row = TextRow::Middle};
    Vec2 Box;                      // size of the area for the text; if the width is 0, lines don't wrap
    int VisibleLetters = INT_MAX;  // how many letters are drawn; for text that appears letter by letter

    void Fields(FieldList& fields) override;

    const TextLayout& Layout() const;
    Area Bounds() const override;
    void Draw(const Mat& toScreen) override;

private:
    mutable TextLayout _layout;
};

}  // namespace host
