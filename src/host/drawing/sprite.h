#pragma once

#include <string>

#include "host/drawing/picture.h"
#include "host/drawing/renderer.h"
#include "host/drawing/text.h"

namespace host {

// A picture in the world, around its pivot and in its own size.
class Sprite : public Renderer {
public:
    const Picture* Image = nullptr;  // none shows nothing
    bool FlipX = false;
    bool FlipY = false;
    bool White = false;  // the flash of something hit: the picture's shape, in the tint alone

    void Fields(FieldList& fields) override;
    void Show(std::string_view picture) { Image = FindPicture(picture); }

    Area Bounds() const override;
    void Draw(const Mat& toScreen) override;
    void DrawShadow(const Mat& toScreen, const Color& ink) override;

private:
    Mat Placed(const Mat& toScreen) const;
};

// Words in the world, around the object's place. All sizes are points of the usual camera: 135 to a world
// unit.
class Label : public Renderer {
public:
    std::string Text;
    TextStyle Style{.Align = TextAlign::Center, .Row = TextRow::Middle};
    Vec2 Box;                      // without a width the lines are as long as they are
    int VisibleLetters = INT_MAX;  // for text that types itself

    void Fields(FieldList& fields) override;

    const TextLayout& Layout() const;
    Area Bounds() const override;
    void Draw(const Mat& toScreen) override;

private:
    mutable TextLayout _layout;
};

}  // namespace host
