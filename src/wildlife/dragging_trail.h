#pragma once

#include <vector>

#include "framework/names.h"
#include "host/scene/object.h"

namespace redev::quastel {

// Leaves strips on the ground behind a body that drags itself forward. A strip is horizontal, and at most
// `DistanceMax` long. A new strip begins when the ground gets higher or lower, when the body turns round, and
// after a jump. If all strips are in use, the oldest one is moved.
class DraggingTrail : public Component {
public:
    std::vector<Ref<Object>> Segments;  // each one is one unit long
    float DistanceMax = 2;
    bool IsOnGround = true;  // false: the body is in the air, and leaves no strips

    void Fields(FieldList& fields) override;
    void OnEnable() override { Show(true); }
    void OnDisable() override { Show(false); }
    void OnDestroy() override;
    void Update(float dt) override;
    void DetachChildren();  // lets the strips stay where they are until the trail ends

private:
    void Show(bool shows);
    void SlimeUpdate();

    Vec2 _trackStartPoint;
    float _lastDistance = 0;  // squared distance from the start of the strip in the last frame
    bool _drawn = false;
    int _index = 0;  // index of the strip that is getting longer
};

// Tells a trail whether the hero is on the ground.
class DraggingTrailHero : public Component {
public:
    Ref<quastel::DraggingTrail> DraggingTrail;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
};

}  // namespace redev::quastel
