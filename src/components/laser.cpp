/*
 * Stretches a copied picture between two points. The constructor hangs the copy under a wrapper,
 * with Head at the wrapper's origin and End on its x axis, so that Update only has to place, turn
 * and scale the wrapper.
 */
#include "components/laser.h"

#include <stdexcept>

#include "framework/geometry.h"
#include "host/scene/scene.h"

namespace redev {
namespace {

constexpr Vec3 kOutOfSight{3423422, 3423422, 0};

}  // namespace

void Stretch(Object& beam, float length, Vec2 from, Vec2 to) {
    const Vec2 way = to - from;
    beam.SetAngles({0, 0, Degree(way)});
    // Only x is scaled, so the beam keeps its thickness: a length of 4 and a way of 6 give 1.5.
    beam.SetLocalScale({way.Length() / length, 1, 1});
    beam.SetPosition({from.x, from.y, 0});
}

Laser::Laser(const Object& picture) {
    Object& body = Copy(picture);
    const Object *head = body.Find("Head"), *end = body.Find("End");
    if (!head || !end) {
        DestroyNow(&body);
        throw std::invalid_argument(picture.Name() + " has no Head or no End");
    }
    const Vec3 way = end->LocalPosition() - head->LocalPosition();
    Object& root = CreateObject("LaserWrapper");
    body.SetParent(&root);
    body.SetLocalScale({1, 1, 1});
    body.SetLocalPosition({});
    body.SetLocalAngles({0, 0, -SignedAngle({1, 0}, way.XY())});
    // The head's position is read after the rotation, since turning the body moves the head.
    body.SetLocalPosition(-head->Position());
    body.SetActive(true);
    _magnitude = way.Length();
    _root = root;
    Hide();
}

Laser::~Laser() {
    host::Destroy(_root.Get());
}

void Laser::Update(Vec2 start, Vec2 end) {
    if (_root) {
        Stretch(*_root, _magnitude, start, end);
    }
}

void Laser::Hide() {
    if (_root) {
        _root->SetLocalPosition(kOutOfSight);
    }
}

}  // namespace redev
