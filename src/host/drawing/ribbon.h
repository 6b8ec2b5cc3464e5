#pragma once

#include "host/drawing/renderer.h"

// Bands of one colour that follow points: ropes, rays, and the trails of flying things.
namespace host {

class Ribbon : public Renderer {
public:
    float Width = 0.1f;     // world units, at the first point
    float EndWidth = 0.1f;  // at the last
    Color EndTint;          // the renderer's Tint is that of the first point

    void Fields(FieldList& fields) override;
    Area Bounds() const override;
    void Draw(const Mat& toScreen) override;

protected:
    std::vector<Vec2> _band;  // the points, in the world
};

// A line through points that code sets.
class Line : public Ribbon {
public:
    std::vector<Vec2> Points;
    bool InWorld = true;  // false: relative to the object, and moving with it
    bool Closed = false;

    void Fields(FieldList& fields) override;
    void LateUpdate(float dt) override;
};

// Draws the path that its object has just taken. The first point is the object itself.
class Trail : public Ribbon {
public:
    float Life = 0.3f;         // seconds until it has faded
    float PointEvery = 0.05f;  // world units
    bool Emitting = true;

    Trail() { EndWidth = 0; }
    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void LateUpdate(float dt) override;
    // Call it when the object is moved to another place; a jump of more than a few units clears the trail by
    // itself.
    void Clear();

private:
    std::vector<float> _ages;  // one per point
};

}  // namespace host
