#pragma once

#include <vector>

#include "framework/names.h"
#include "host/scene/object.h"

namespace redev::quastel {

// Leaves strips on the ground behind a body that drags itself along. Each strip is flat and has a maximum
// length; a step up or down, a turn or a leap begins the next one. The oldest strip is reused.
class DraggingTrail : public Component {
public:
    std::vector<Ref<Object>> Segments;  // one unit long each
    float DistanceMax = 2;
    bool IsOnGround = true;  // whether the body is on the ground; in the air it leaves no strip

    void Fields(FieldList& fields) override;
    void OnEnable() override { Show(true); }
    void OnDisable() override { Show(false); }
    void OnDestroy() override;
    void Update(float dt) override;
    void DetachChildren();  // the strips stay where they are until the trail ends

private:
    void Show(bool shows);
    void SlimeUpdate();

    Vec2 _trackStartPoint;
    float _lastDistance = 0;  // squared distance from the strip's start in the last frame
    bool _drawn = false;
    int _index = 0;  // of the strip that grows
};

// Sets in a trail whether the hero touches the ground.
class DraggingTrailHero : public Component {
public:
    Ref<quastel::DraggingTrail> DraggingTrail;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
};

}  // namespace redev::quastel
