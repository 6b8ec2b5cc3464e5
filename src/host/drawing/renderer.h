#pragma once

#include "host/base/math.h"
#include "host/scene/component.h"

// Everything that can be seen in the world. Renderers are drawn by sorting layer, then order, then z (things
// farther away, at a larger z, come first), then age.
namespace host {

enum class SortingLayer { Background, Default, Fx, Foreground, UI };

class Renderer : public Component {
public:
    SortingLayer Sorting = SortingLayer::Default;
    int Order = 0;
    Color Tint;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;

    // Whether the main camera sees it, as of the end of the last frame; known without a screen too. When it
    // changes, OnBecameVisible or OnBecameInvisible is called on all components of the object.
    bool IsVisible() const { return _visible; }

    // The area that it covers in the world. An area without size is never seen.
    virtual Area Bounds() const = 0;
    virtual void Draw(const Mat& toScreen) = 0;
    // Its paper shadow in the colour given; most have none.
    virtual void DrawShadow(const Mat& /*toScreen*/, const Color& /*ink*/) {}

private:
    friend struct RendererList;

    void SetVisible(bool visible);

    bool _visible = false;
    size_t _index = 0;  // its place among the active ones
};

// Sorts all renderers on its object and below as if they were one, with its own layer and order.
class SortingGroup : public Component {
public:
    SortingLayer Sorting = SortingLayer::Default;
    int Order = 0;
    Color Tint;           // of them all, times their own
    bool Leaves = false;  // the next group above it: it is sorted beside that one, not within
    // A figure of paper: all its parts throw a shadow on what lies behind the figure.
    bool PaperShadow = false;

    void Fields(FieldList& fields) override;
};

// Joins a new world's frame and the screen's.
void StartDrawing();

}  // namespace host
