#pragma once

#include <vector>

#include "framework/behaviour.h"
#include "framework/pools.h"
#include "framework/sendable.h"
#include "host/animation/animator.h"
#include "host/base/curve.h"
#include "host/drawing/light.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "host/sound/source.h"

// Small effects without an animator, which change one thing of an object over time. They run while they are
// enabled, and stop while the game is paused.
namespace redev {

// An effect that starts when it is enabled. When it ends, it disables itself and triggers `onEnd`.
class RedevFx : public Component {
public:
    float noise = 0;  // in each frame, a random amount from 0 to this is added to the effect's value
    Ref<ISendable> onEnd;

    void Fields(FieldList& fields) override;
    void OnEnable() override { start(); }
    void Update(float) override { update(); }
    void OnDisable() override { CancelCalls(); }

    virtual void start();
    virtual void update() {}
    virtual void end();

protected:
    double _timeStart = 0;
};

// An effect with a value that follows a curve over time. It ends with the curve.
class RedevFxCurve : public RedevFx {
public:
    Curve curve;

    void Fields(FieldList& fields) override;
    void start() override;
    virtual float curveValue() const;
    float duration() const { return curve.End(); }
};

class RedevFxCurveAudio : public RedevFxCurve {
public:
    Ref<SoundSource> audioSource;

    void Fields(FieldList& fields) override;
    void update() override { audioSource->Volume = curveValue(); }
};

class RedevFxCurveLight : public RedevFxCurve {
public:
    enum class Property { intensity, range };
    Ref<Light> targetLight;
    Property property = Property::intensity;

    void Fields(FieldList& fields) override;
    void update() override;
};

// Moves its object from its first position to the target.
class RedevFxCurvePosition : public RedevFxCurve {
public:
    Ref<Object> target;
    Ref<ISendable> onEndPosition;  // triggered after `onEnd`

    void Fields(FieldList& fields) override;
    void start() override;
    void update() override;
    void end() override;

private:
    Vec3 _pos;
};

// Scales the target by the same factor on all axes. By default, the curve's values are adapted so that the
// effect starts from the target's current size.
class RedevFxCurveScale : public RedevFxCurve {
public:
    Ref<Object> target;
    bool fromNowValue = true;

    void Fields(FieldList& fields) override;
    void start() override;
    void update() override;

private:
    float _rate = 1;
};

class RedevFxSmoothMove : public RedevFx {
public:
    Ref<Object> target;
    void Fields(FieldList& fields) override;
};

// Slides a vertical strip of cells until the chosen cell is at the place `orgin`.
class RedevFxIndexer : public RedevFx {
public:
    int length = 0;  // number of cells; 0: any index is allowed
    float margin = 600, orgin = 0;
    float rate = 0.2f;  // fraction of the remaining distance that the strip moves in each frame
    int index = 0;

    void Fields(FieldList& fields) override;
    void update() override { update(rate); }
    virtual void update(float rate);
    void execute() { update(1.0f); }  // jumps to the chosen cell at once
    void clamp();
    Vec3 localPositionAt(int at) const;
    // Places the cells one below the other, at intervals of `margin`.
    virtual void _setup(const std::vector<Object*>& children);
    // Chooses the cell that is now nearest to the position `orgin`.
    void setRounded();
    static constexpr Vec3 vecDirection{0, -1, 0};
};
using RedevFxIndexerTranslate = RedevFxIndexer;

// A RedevFxIndexer whose cells are on a wheel that rotates.
class RedevFxIndexerRotate : public RedevFxIndexer {
public:
    using RedevFxIndexer::update;
    void update(float rate) override;

private:
    float _value = 0;
};

class IRedevFxIndexerCell {
public:
    virtual ~IRedevFxIndexerCell() = default;
    virtual int index() const = 0;
    virtual void SetIndex(int index) = 0;
    virtual void onIndexIn(RedevFxIndexer& indexer) = 0;
    virtual void onIndexOut(RedevFxIndexer& indexer) = 0;
};

// Tells all cells of an indexer when another cell is chosen.
class RedevFxIndexerLayout : public Component {
public:
    std::vector<Ref<IRedevFxIndexerCell>> cells;

    void Awake() override;
    void onChanged(RedevFxIndexer& indexer, int index);
};

// Makes a renderer blink.
class RedevFxTwinkleRenderer : public RedevFx {
public:
    Ref<Renderer> rdr;
    float duration = 2, delayBetween = 0.06f;  // seconds

    void Fields(FieldList& fields) override;
    void start() override;
    void end() override;

private:
    void Toggle();
};

// --- Effects that aren't a RedevFx ---

// Shows its sprite as a white shape for a moment when `start` is called.
class RedevFXRendererShader : public Component {
public:
    Ref<Sprite> rdr;
    float duration = 0.1f;  // seconds

    void Fields(FieldList& fields) override;
    void OnDisable() override { CancelCalls(); }
    virtual void start();
    virtual void end();

private:
    bool _flashing = false, _before = false;
};

// Shakes an object, for example the camera's, around its position.
class RedevFxShake : public Component {
public:
    enum class Space { world, local };

    Ref<Object> target;
    // The name of the target, which is used if `target` isn't set. If there is no name either, the target is
    // the object of this component.
    std::string findTarget;
    bool reversed = true;  // true: the curve is read backwards
    // true: at the end the object returns to its first position; false: it stays where it is
    bool hasOrinPos = true;
    bool loop = false;
    float time = 0.1f;  // duration of the shake in seconds
    float value = 0.3f, noise = 0;
    Space space = Space::local;
    Curve curve = Curve::Linear(0, 0, 1, 1);

    void Fields(FieldList& fields) override;
    void Awake() override;
    void OnEnable() override { play(); }
    void Start() override { play(); }
    void Update(float dt) override;
    void OnDisable() override;
    void play();
    void Shake() { play(); }

private:
    void Stop();

    double _timeRecored = 0;
    float _amplitude = 0;
    Vec3 _posOrin;
};

class RedevLightFade : public Component {
public:
    Ref<Light> theLight;
    float from = 0, to = 0, duration = 1;

    void Fields(FieldList& fields) override;
    void OnEnable() override { theLight->Intensity = from; }
    void Update(float dt) override;
    void start() { SetEnabled(true); }

private:
    float _velocity = 0;
};

// A light with a random range in each frame, like a flame.
class RedevLightFxTwinkle : public Component {
public:
    float min = 0, noise = 0;

    void Fields(FieldList& fields) override;
    void Awake() override { _light = Owner().Get<Light>(); }
    void Update(float dt) override;

private:
    Ref<Light> _light;
};

// Fades a sprite in and out without end.
class RedevTwinkleSprite : public Component {
public:
    Ref<Sprite> srdr;
    float speedScale = 1;

    void Fields(FieldList& fields) override;
    void Awake() override;
    void Update(float dt) override;
    void OnSpawned();

private:
    Color _colorOrin;
    bool _enabledOrin = true;
};

class TwinkleSprite : public RedevTwinkleSprite {
public:
    TwinkleSprite() { speedScale = 10; }
};

// A tail of sprites that follows its object.
class ChainFx : public Component {
public:
    std::vector<const Picture*> sprites;  // the images of the tail, beginning at the object
    float radius = 0.3f, gravity = 0.98f;
    int sortingOrder = -1;
    float damping = 1;
    float draggingForceScale = 3, draggingForceNoize = 3;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    void OnDestroy() override { Destroy(); }
    void Initialize();
    void Destroy();

private:
    std::vector<Ref<Object>> _transforms;
    std::vector<Vec2> _velocities;
};

class BladeFx : public Component {
public:
    static constexpr const char* StartTrigger = "Start";
    Ref<host::Animator> Animator;
    Ref<host::Collider> Collider;

    void Fields(FieldList& fields) override;
    void Play();
};

class PoolBladeFx : public Pool<BladeFx> {};

// Calculates a curve between two other curves. While `time` grows, the result moves from one to the other and
// back.
class FxSmokeTrack : public Component {
public:
    Curve Curves[2];
    Curve result;
    float time = 0;

    void Fields(FieldList& fields) override;
    void Sample();
};

}  // namespace redev
