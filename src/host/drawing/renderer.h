#pragma once

#include "host/base/math.h"
#include "host/scene/component.h"

// Base of everything that is visible in the world. Renderers are drawn by sorting layer, then order, then z
// (things farther away, at a larger z, come first), then age.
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

    // Whether it was in the main camera's view at the end of the last frame; works without a screen too. When
    // it changes, OnBecameVisible or OnBecameInvisible is called on all components of the object.
    bool IsVisible() const { return _visible; }

    // The area that it covers in the world. If that is empty, the renderer is never drawn.
    virtual Area Bounds() const = 0;
    virtual void Draw(const Mat& toScreen) = 0;
    // Draws its paper shadow in the given colour; most renderers have none.
    virtual void DrawShadow(const Mat& /*toScreen*/, const Color& /*ink*/) {}

private:
    friend struct RendererList;

    void SetVisible(bool visible);

    bool _visible = false;
    size_t _index = 0;  // index in the list of active renderers
};

// Sorts all renderers on its object and its children as if they were one, with the group's layer and order.
class SortingGroup : public Component {
public:
    SortingLayer Sorting = SortingLayer::Default;
    int Order = 0;
    Color Tint;           // multiplies the tints of all its renderers
    bool Leaves = false;  // sorted beside the next group above it, not inside
    // Whether all parts of the figure cast a shadow on what lies behind it, as if it were cut from paper.
    bool PaperShadow = false;

    void Fields(FieldList& fields) override;
};

// Adds the drawing to a new world's frame and to the screen's.
void StartDrawing();

}  // namespace host
