#pragma once

#include <string>

#include "host/drawing/picture.h"
#include "host/drawing/renderer.h"
#include "host/drawing/text.h"

namespace host {

// A picture in the world, around its pivot and in its own size.
class Sprite : public Renderer {
public:
    const Picture* Image = nullptr;  // null: nothing is drawn
    bool FlipX = false;
    bool FlipY = false;
    bool White = false;  // the flash after a hit: the picture's shape, filled with the tint

    void Fields(FieldList& fields) override;
    void Show(std::string_view picture) { Image = FindPicture(picture); }

    Area Bounds() const override;
    void Draw(const Mat& toScreen) override;
    void DrawShadow(const Mat& toScreen, const Color& ink) override;

private:
    Mat Placed(const Mat& toScreen) const;
};

// Text in the world, around the object's position. All sizes are points of the usual camera: 135 to a world
// unit.
class Label : public Renderer {
public:
    std::string Text;
    TextStyle Style{.Align = TextAlign::Center, .Row = TextRow::Middle};
    Vec2 Box;                      // with a width of 0 lines don't wrap
    int VisibleLetters = INT_MAX;  // for text that types itself

    void Fields(FieldList& fields) override;

    const TextLayout& Layout() const;
    Area Bounds() const override;
    void Draw(const Mat& toScreen) override;

private:
    mutable TextLayout _layout;
};

}  // namespace host
