#pragma once

#include <vector>

#include "host/scene/object.h"
#include "host/ui/canvas.h"
#include "host/ui/rect.h"

namespace content {

// What of the display lies over the picture lets through who fights behind it: its layers fade as long as one
// of its papers hides somebody.
class SeeThrough : public host::Component {
public:
    std::vector<host::Ref<host::Rect>> Papers;
    std::vector<host::Ref<host::CanvasGroup>> Layers;
    float Soles = 0;  // points by which somebody's feet may reach behind a paper

    void LateUpdate(float dt) override;

private:
    float _alpha = 1, _faint = 0;  // of their colours; seconds for which they stay faint
};

}  // namespace content
