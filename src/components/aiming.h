#pragma once

#include "components/face_manager.h"
#include "components/fx_manager.h"
#include "framework/pipeline.h"
#include "host/physics/physics.h"

// Components that choose the position at which a creature aims when it attacks the hero: beside him, behind
// him, or on the ground below him.
namespace redev::quastel {

// Changes the point at which a creature aims.
class TargetDecoratingModule : public Component {
public:
    virtual Vec2 Calculate(Vec2 point) = 0;
};

// Moves the point to the far side of the target, as seen from the creature that aims.
class MirrorOffset : public TargetDecoratingModule {
public:
    Ref<Object> MyPosition;
    Vec2 FacingRightOffset;

    void Fields(FieldList& fields) override;
    Vec2 Calculate(Vec2 point) override;
};

class MirrorOffsetModule : public PipelineModule<Vec2> {
public:
    Ref<quastel::MirrorOffset> MirrorOffset;

    void Fields(FieldList& fields) override { fields.Add("MirrorOffset", MirrorOffset); }
    void Calculate() override { Ouput = MirrorOffset->Calculate(Input); }
};

// Each time that a MirrorOffset was used, gives it a new random offset near the original one.
class MirrorOffsetRandomize : public Component {
public:
    Ref<quastel::MirrorOffset> MirrorOffset;
    float Noise = 0.5f;  // greatest distance from the original offset, in units

    void Fields(FieldList& fields) override;
    void Start() override { _designed = MirrorOffset->FacingRightOffset; }
    void OnDisable() override;

private:
    Vec2 _designed;
};

// Moves the point down to just above the ground. If there is no ground below, the point stays where it is.
class TargetDecoratingModuleOnGround : public TargetDecoratingModule {
public:
    Vec2 Offset{0, 2};
    uint32_t GroundLayers = kAllLayers;

    void Fields(FieldList& fields) override;
    Vec2 Calculate(Vec2 point) override;
};

class TargetRandomizeSphereModule : public TargetDecoratingModule {
public:
    float Noise = 0.5f;  // greatest distance by which the point is moved at random, in units

    void Fields(FieldList& fields) override { fields.Add("Noise", Noise); }
    Vec2 Calculate(Vec2 point) override;
};

// Applies several modules, one after the other, to the point at which a creature aims.
class TargetDecoratingModules : public Component {
public:
    std::vector<Ref<TargetDecoratingModule>> Modules;

    void Fields(FieldList& fields) override { fields.Add("Modules", Modules); }
    Vec2 Calculate(Vec2 point) const;
};

// Moves a creature to a place near the hero, and turns it towards him.
class TelportToHero : public Component {
public:
    Ref<Object> Transform;
    Ref<FxManager> Fx;  // by default the FxManager on the same object
    Ref<quastel::FaceManager> FaceManager;

    void Fields(FieldList& fields) override;
    void Telport();
};

class OnEnableToTelportToHero : public Component {
public:
    void OnEnable() override { Owner().Get<TelportToHero>()->Telport(); }
};

// Makes a creature fly past the hero again and again, each time at another angle.
// CircleFlyerAnimationEventListener stops it at the end of the creature's clip.
class CircleFlyer : public Component {
public:
    Ref<Object> Target;
    float IntervalsSeconds = 0.7f;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    void Execute();

private:
    float _counter = 0;
};

class CircleFlyerAnimationEventListener : public Component {
public:
    Ref<quastel::CircleFlyer> CircleFlyer;

    void Fields(FieldList& fields) override;
    void End();
};

// Reads and changes the direction in which a CircleFlyer's creature looks. The creature is mirrored while it
// looks to the left.
class FaceManagerCircleFlyer : public FaceManager {
public:
    bool FaceRight() const override { return Flyer().LocalScale().x >= 0; }
    void SetFaceRight(bool right) override;

private:
    Object& Flyer() const { return *Owner().Get<CircleFlyer>()->Target; }
};

}  // namespace redev::quastel
