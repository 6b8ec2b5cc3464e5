#pragma once

#include "framework/names.h"
#include "host/scene/object.h"

namespace redev {

// Rotates and stretches a beam so that it reaches from one point to the other. `length` is its length before
// it is stretched.
void Stretch(Object& beam, float length, Vec2 from, Vec2 to);

// A beam between two points. Its template has a child at each end, "Head" and "End". The beam is rotated and
// stretched until these two children are at the two points. The lasers of the laboratory are in
// content/stages/lab_devices.cpp.
class Laser {
public:
    explicit Laser(const Object& picture);  // `picture` is the template of the beam, which is copied
    ~Laser();
    Laser(const Laser&) = delete;
    Laser& operator=(const Laser&) = delete;

    void Update(Vec2 start, Vec2 end);
    void Hide();
    Object* Root() const { return _root.Get(); }

private:
    Ref<Object> _root;
    float _magnitude = 1;  // length of the beam in the template
};

}  // namespace redev
