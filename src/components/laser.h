#pragma once

#include "framework/names.h"
#include "host/scene/object.h"

namespace redev {

// Rotates and stretches a beam from one point to the other. `length` is its unstretched length.
void Stretch(Object& beam, float length, Vec2 from, Vec2 to);

// A beam between two points (the laboratory's: content/stages/lab_devices.cpp). Its template has the children
// "Head" and "End" at its ends; the beam is rotated and stretched so that they are at the two points.
class Laser {
public:
    explicit Laser(const Object& picture);  // the template, which is copied
    ~Laser();
    Laser(const Laser&) = delete;
    Laser& operator=(const Laser&) = delete;

    void Update(Vec2 start, Vec2 end);
    void Hide();
    Object* Root() const { return _root.Get(); }

private:
    Ref<Object> _root;
    float _magnitude = 1;  // the beam's unstretched length
};

}  // namespace redev
