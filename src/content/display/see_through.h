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
    float Soles = 0;              // points by which somebody's feet may reach behind a paper
    bool (*Matters)() = nullptr;  // more than who fights there, as long as it says so

    void LateUpdate(float dt) override;

private:
    float _alpha = 1, _faint = 0;  // of their colours; seconds for which they stay faint
};

// Whether the hero fights: he has struck somebody, or was struck, a moment ago. Lies in the battle's scene;
// what hangs over him and those around him is faint meanwhile.
class HeroFights : public host::Component {
public:
    void Start() override { _hits = Hits(); }
    void Update(float dt) override;

    static bool Now();

private:
    static host::Vec2 Hits();  // what he has dealt and suffered

    host::Vec2 _hits;
    float _left = 0;  // seconds until it is calm
};

}  // namespace content
