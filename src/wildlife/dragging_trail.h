#pragma once

#include <vector>

#include "framework/names.h"
#include "host/scene/object.h"

namespace redev::quastel {

// Leaves strips on the ground behind a body that drags itself along. Each lies flat and is at most so long; a
// step up or down or a turn begins the next one. The oldest strip is used again.
class DraggingTrail : public Component {
public:
    std::vector<Ref<Object>> Segments;  // one unit long each
    float DistanceMax = 2;
    bool UpdatesItself = true;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Show(true); }
    void OnDisable() override { Show(false); }
    void OnDestroy() override;
    void Update(float dt) override {
        if (UpdatesItself) {
            SlimeUpdate(dt);
        }
    }
    void SlimeUpdate(float dt);
    void DetachChildren();  // the strips stay where they are, until it ends

private:
    void Show(bool shows);

    Vec2 _trackStartPoint;
    float _lastDistance = 0;  // squared
    bool _drawn = false;
    int _index = 0;  // of the strip that grows
};

// The hero's: only while he touches the ground.
class DraggingTrailHero : public Component {
public:
    Ref<quastel::DraggingTrail> DraggingTrail;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
};

}  // namespace redev::quastel
