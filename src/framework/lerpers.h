#pragma once

#include <vector>

#include "framework/behaviour.h"
#include "host/ui/graphics.h"

// Components that show a progress: something between two positions or two colours. One master can control
// many, each a little later than the previous one.
namespace redev {

class MasterLerper : public Component {
public:
    float Progress = 0;  // may be above 1, because the last lerpers are late
    std::vector<Ref<LerperBase>> Lerpers;
    float Delay = 0.1f;  // progress by which each lerper is behind the previous one

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

// Runs the MasterLerper on the same object by itself, once from its start.
class MasterLerperTimeUpdater : public Component {
public:
    float Duration = 5;  // seconds

    void Fields(FieldList& fields) override;
    void Start() override { _counter = 0; }
    void Update(float dt) override;

private:
    float _counter = 0;
    Ref<MasterLerper> _master;
};

// Moves, rotates and scales from one transform to another. The curve may go beyond both.
class TransformLerper : public LerperBase {
public:
    Ref<Object> From, To;
    Ref<Object> Tweener;  // null: its own object
    redev::AnimationCurvePack AnimationCurvePack;

    void Fields(FieldList& fields) override;
    void Update(float) override { Refresh(); }
    void Refresh();
};

class ImageColorLerper : public LerperBase {
public:
    Ref<Image> From, To, Tweener;
    redev::AnimationCurvePack AnimationCurvePack;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

// Something with a strength that can be set, such as a group of effects.
class IFxRate {
public:
    virtual ~IFxRate() = default;
    virtual void SetRate(float rate) = 0;
};

// Passes its progress to the effects on the same object.
class FxRateLerper : public LerperBase {
public:
    void Update(float dt) override;

private:
    Ref<IFxRate> _rate;
};

// Lists all TransformLerpers on its object and below, and those that it was given.
class TransformLerperFromToGenerator : public Component {
public:
    std::vector<Ref<TransformLerper>> TransformLerpers;

    void Fields(FieldList& fields) override;
    void Start() override { ArraySetup(); }
    void ArraySetup();
};

}  // namespace redev
