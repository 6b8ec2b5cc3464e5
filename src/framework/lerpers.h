#pragma once

#include <vector>

#include "framework/behaviour.h"
#include "host/ui/graphics.h"

// Components that show a progress as a state between two positions or two colours. A MasterLerper can control
// many of these components, and lets them start one after the other.
namespace redev {

class MasterLerper : public Component {
public:
    // At 1, the first lerper has reached its end. The others start later, so they need a higher value.
    float Progress = 0;
    std::vector<Ref<LerperBase>> Lerpers;
    float Delay = 0.1f;  // how much progress passes between the starts of two lerpers

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

// Raises the `Progress` of the MasterLerper on the same object steadily, by 1 in `Duration` seconds.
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

// Moves, rotates and scales an object between two others. With some curves it goes a little too far and comes
// back.
class TransformLerper : public LerperBase {
public:
    Ref<Object> From, To;
    Ref<Object> Tweener;  // the object that moves; null: the object of this component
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

// Something whose strength can be set, for example a group of effects.
class IFxRate {
public:
    virtual ~IFxRate() = default;
    virtual void SetRate(float rate) = 0;
};

// Sets the strength of the effects on the same object to this component's Progress.
class FxRateLerper : public LerperBase {
public:
    void Update(float dt) override;

private:
    Ref<IFxRate> _rate;
};

// Adds all TransformLerpers on its object and its children to the list `TransformLerpers`.
class TransformLerperFromToGenerator : public Component {
public:
    std::vector<Ref<TransformLerper>> TransformLerpers;

    void Fields(FieldList& fields) override;
    void Start() override { ArraySetup(); }
    void ArraySetup();
};

}  // namespace redev
