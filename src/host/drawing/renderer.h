#pragma once

#include "host/base/math.h"
#include "host/scene/component.h"

// Base class of everything that is visible in the world. Renderers are sorted by sorting layer, then by
// order, then by z (things farther away have a larger z and are drawn first), then by age.
namespace host {

// `Signs` is for warnings that effects must not cover.
enum class SortingLayer { Background, Default, Fx, Signs, Foreground, UI };

class Renderer : public Component {
public:
    SortingLayer Sorting = SortingLayer::Default;
    int Order = 0;
    Color Tint;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;

    // True if the renderer was in the main camera's view at the end of the last frame; this also works
    // without a screen. When the value changes, OnBecameVisible or OnBecameInvisible is called on all
    // components of the object.
    bool IsVisible() const { return _visible; }

    // Returns the area that the renderer covers in the world. If the area is empty, the renderer is never
    // drawn.
    virtual Area Bounds() const = 0;
    virtual void Draw(const Mat& toScreen) = 0;
    // Draws the renderer's paper shadow in the colour `ink`. Most renderers have no shadow.
    virtual void DrawShadow(const Mat& /*toScreen*/, const Color& /*ink*/) {}

private:
    friend struct RendererList;

    void SetVisible(bool visible);

    bool _visible = false;
    size_t _index = 0;  // index in the list of active renderers
};

// Sorts all renderers on its object and on child objects as if they were one renderer, with the layer and
// order of the group.
class SortingGroup : public Component {
public:
    SortingLayer Sorting = SortingLayer::Default;
    int Order = 0;
    Color Tint;           // multiplied with the tint of each renderer in the group
    bool Leaves = false;  // if true, this group is sorted as if it weren't inside the next outer group
    // Whether the whole figure casts a shadow on what lies behind it, as if it were cut from paper.
    bool PaperShadow = false;

    void Fields(FieldList& fields) override;
};

// Adds the drawing of all renderers to the frame. StartHost calls this.
void StartDrawing();

}  // namespace host
