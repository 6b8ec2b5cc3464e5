#pragma once

#include "host/drawing/renderer.h"

// Bands of one colour that follow points: ropes, rays, and the trails of flying things.
namespace host {

class Ribbon : public Renderer {
public:
    float Width = 0.1f;     // width at the first point, in world units
    float EndWidth = 0.1f;  // width at the last point, in world units
    Color EndTint;          // colour at the last point; `Tint` is the colour at the first point

    void Fields(FieldList& fields) override;
    Area Bounds() const override;
    void Draw(const Mat& toScreen) override;

protected:
    std::vector<Vec2> _band;  // the points, in the world
};

// A line through the points in `Points`, which other code sets.
class Line : public Ribbon {
public:
    std::vector<Vec2> Points;
    // Whether `Points` are positions in the world; otherwise they are relative to the object and move with
    // it.
    bool InWorld = true;
    bool Closed = false;

    void Fields(FieldList& fields) override;
    void LateUpdate(float dt) override;
};

// Draws the path along which its object has just moved. The first point is the object's own position.
class Trail : public Ribbon {
public:
    float Life = 0.3f;         // seconds until a part of the trail has faded
    float PointEvery = 0.05f;  // distance between two points of the trail, in world units
    bool Emitting = true;

    Trail() { EndWidth = 0; }
    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void LateUpdate(float dt) override;
    // Call this after moving the object to another place, so that the trail doesn't lead there. After a jump
    // of more than a few units this happens automatically.
    void Clear();

private:
    std::vector<float> _ages;  // for each point, how many seconds ago it was added
};

}  // namespace host
