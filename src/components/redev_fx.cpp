/*
 * Runs small effects: timed curves, strips of cells, blinking, shaking, lights and a dragged tail.
 * Most timed effects share one cycle: start notes the time and enables the component, a delayed
 * call by name leads to the end, and the end disables it again. So a method that is called later
 * must be registered in Fields under the name given to CallLater. Overrides of start and end also
 * call the base version, which keeps the time, the enabled state and the `onEnd` event in one
 * place. The tail keeps its own state and moves in each Update.
 */
#include "components/redev_fx.h"

#include "framework/hierarchy.h"
#include "framework/text.h"
#include "host/base/random.h"
#include "host/base/smooth.h"
#include "host/scene/world.h"

namespace redev {
namespace {

// Draws points from a cube until one lies in the ball, so that all places in the ball are equally
// likely. The ball fills about 52% of the cube, so two tries are enough on average.
Vec3 RandomInsideUnitSphere() {
    Vec3 point;
    do {
        point = {RandomRange(-1.0f, 1.0f), RandomRange(-1.0f, 1.0f), RandomRange(-1.0f, 1.0f)};
    } while (point.LengthSquared() > 1);
    return point;
}

}  // namespace

// --- The timed ones ---

void RedevFx::Fields(FieldList& fields) {
    fields.Add("noise", noise).Add("onEnd", onEnd);
    fields.Method("start", &RedevFx::start).Method("end", &RedevFx::end);
}

// Only sets the zero point of the effect's time and switches it on. Scheduling the end is left to
// the subclasses.
void RedevFx::start() {
    _timeStart = Time().Now;
    SetEnabled(true);
}

void RedevFx::end() {
    // Disabled before the event is sent, so a receiver that calls start again leaves the effect
    // running.
    SetEnabled(false);
    send(onEnd);
}

void RedevFxCurve::Fields(FieldList& fields) {
    RedevFx::Fields(fields);
    fields.Add("curve", curve);
}

void RedevFxCurve::start() {
    RedevFx::start();
    CallLater("end", duration());
}

float RedevFxCurve::curveValue() const {
    // The noise is drawn anew in each call, so two calls in the same frame can return different
    // values.
    return curve.At(static_cast<float>(Time().Now - _timeStart)) + noise * RandomValue();
}

void RedevFxCurveAudio::Fields(FieldList& fields) {
    RedevFxCurve::Fields(fields);
    fields.Add("audioSource", audioSource);
}

void RedevFxCurveLight::Fields(FieldList& fields) {
    RedevFxCurve::Fields(fields);
    fields.Add("targetLight", targetLight).Add("property", property);
}

void RedevFxCurveLight::update() {
    (property == Property::intensity ? targetLight->Intensity : targetLight->Range) = curveValue();
}

void RedevFxCurvePosition::Fields(FieldList& fields) {
    RedevFxCurve::Fields(fields);
    fields.Add("target", target).Add("onEndPosition", onEndPosition);
}

void RedevFxCurvePosition::start() {
    RedevFxCurve::start();
    // The starting point is fixed here, while the target's position is read in each update, so a
    // moving target is still reached. A curve value of 0.25 is a quarter of the way.
    _pos = Owner().Position();
}

void RedevFxCurvePosition::update() {
    Owner().SetPosition(Lerp(_pos, target->Position(), curveValue()));
}

void RedevFxCurvePosition::end() {
    RedevFxCurve::end();
    send(onEndPosition);
}

void RedevFxCurveScale::Fields(FieldList& fields) {
    RedevFxCurve::Fields(fields);
    fields.Add("target", target).Add("fromNowValue", fromNowValue);
}

void RedevFxCurveScale::start() {
    // The base class has to start first, because curveValue below measures from the new start
    // time.
    RedevFxCurve::start();
    _rate = fromNowValue ? target->LocalScale().Length() / curveValue() : 1;
}

void RedevFxCurveScale::update() {
    float size = curveValue() * _rate;
    target->SetLocalScale({size, size, size});
}

void RedevFxSmoothMove::Fields(FieldList& fields) {
    RedevFx::Fields(fields);
    fields.Add("target", target);
}

// --- Strips of cells ---

void RedevFxIndexer::Fields(FieldList& fields) {
    RedevFx::Fields(fields);
    fields.Add("length", length)
        .Add("margin", margin)
        .Add("orgin", orgin)
        .Add("rate", rate)
        .Add("index", index);
}

// Keeps the index between 0 and length - 1: with a length of 5, 7 becomes 4 and -2 becomes 0. A
// length of 0 means no limit.
void RedevFxIndexer::clamp() {
    if (length != 0) {
        index = index < 0 ? 0 : index >= length ? length - 1 : index;
    }
}

Vec3 RedevFxIndexer::localPositionAt(int at) const {
    Vec3 place = Owner().LocalPosition();
    // The strip itself moves, and only in y. An `orgin` of 10 and a margin of 2 put index 3 at 16.
    return {place.x, orgin + margin * static_cast<float>(at), place.z};
}

void RedevFxIndexer::update(float share) {
    clamp();
    Vec3 place = Owner().LocalPosition();
    // Covers the given share of the remaining way: 0.5 halves it in each call, 1 arrives at once.
    Owner().SetLocalPosition(place + (localPositionAt(index) - place) * share);
}

void RedevFxIndexer::_setup(const std::vector<Object*>& children) {
    for (size_t i = 0; i < children.size(); ++i) {
        children[i]->SetLocalPosition(vecDirection * (static_cast<float>(i) * margin));
    }
}

void RedevFxIndexer::setRounded() {
    // The inverse of localPositionAt: with an `orgin` of 10 and a margin of 2, y = 15.2 gives 2.6,
    // so index 3. A margin of 0 would divide by zero, so the index is then only clamped.
    if (margin != 0) {
        index = RoundToInt((Owner().LocalPosition().y - orgin) / margin);
    }
    clamp();
}

void RedevFxIndexerRotate::update(float share) {
    // The angle is kept in a field rather than read back from the object, so it can grow past a
    // full turn: a margin of 30 and index 13 lead to 390 degrees, and the strip doesn't spin back.
    _value += (margin * static_cast<float>(index) - _value) * share;
    Owner().SetLocalAngles(vecDirection * -_value);
}

void RedevFxIndexerLayout::Awake() {
    for (Object* child : Owner().Children()) {
        // A child counts as a cell if its first game component is a cell. The other components of the child
        // aren't checked.
        auto components = child->Components();
        auto first = std::ranges::find_if(components, [](const Component* component) {
            return !component->Class().Name.starts_with("host::");
        });
        if (auto* cell = first == components.end() ? nullptr : As<IRedevFxIndexerCell>(**first)) {
            // The index is the place among all children, so a child that isn't a cell still takes
            // up a number.
            cell->SetIndex(static_cast<int>(child->SiblingIndex()));
            cells.emplace_back(*cell);
        }
    }
    // Tells the cells about the current index at once, so that they don't have to wait for the
    // first change.
    if (auto* indexer = Owner().Get<RedevFxIndexer>()) {
        onChanged(*indexer, indexer->index);
    }
}

void RedevFxIndexerLayout::onChanged(RedevFxIndexer& indexer, int index) {
    for (Ref<IRedevFxIndexerCell>& cell : cells) {
        // Each cell is told in each call, even if its state stays the same, so onIndexIn and
        // onIndexOut must allow repeated calls.
        cell->index() == index ? cell->onIndexIn(indexer) : cell->onIndexOut(indexer);
    }
}

// --- Blinking ---

void RedevFxTwinkleRenderer::Fields(FieldList& fields) {
    RedevFx::Fields(fields);
    fields.Add("rdr", rdr).Add("duration", duration).Add("delayBetween", delayBetween);
    fields.Method("Toggle", &RedevFxTwinkleRenderer::Toggle);
}

void RedevFxTwinkleRenderer::start() {
    RedevFx::start();
    // Drops what is left of an earlier run. Otherwise its end would cut this run short, and two
    // chains of Toggle would blink at the same time. This must come before CallLater, or it would
    // drop the new call too.
    CancelCalls();
    CallLater("end", duration);
    Toggle();
}

void RedevFxTwinkleRenderer::Toggle() {
    if (rdr) {
        rdr->SetEnabled(!rdr->Enabled());
        // Toggle keeps itself going this way until `end` cancels the pending call.
        CallLater("Toggle", delayBetween);
    }
}

void RedevFxTwinkleRenderer::end() {
    CancelCalls();
    if (rdr) {
        // The blinking can stop while the renderer is off, so it is switched on whatever the
        // number of toggles was.
        rdr->SetEnabled(true);
    }
    RedevFx::end();
}

void RedevFXRendererShader::Fields(FieldList& fields) {
    fields.Add("rdr", rdr).Add("duration", duration);
    fields.Method("end", &RedevFXRendererShader::end);
}

void RedevFXRendererShader::start() {
    if (!rdr) {
        return;
    }
    // A start during a flash keeps the value saved first. Reading White again would save the flash
    // itself, and the renderer would stay white.
    _before = _flashing ? _before : rdr->White;
    _flashing = true;
    rdr->White = true;
    CallLater("end", duration);
}

void RedevFXRendererShader::end() {
    // After two starts, two calls of `end` are pending. The first one restores the renderer, and
    // the second finds `_flashing` false and changes nothing.
    if (rdr && _flashing) {
        _flashing = false;
        rdr->White = _before;
        SetEnabled(false);
    }
}

// --- Shaking ---

void RedevFxShake::Fields(FieldList& fields) {
    fields.Add("target", target).Add("findTarget", findTarget).Add("reversed", reversed);
    fields.Add("hasOrinPos", hasOrinPos).Add("loop", loop).Add("time", time).Add("value", value);
    fields.Add("noise", noise).Add("space", space).Add("curve", curve);
    // Despite its name, `_start` ends the shake: play schedules it to run after `time`.
    fields.Method("_start", &RedevFxShake::Stop);
    fields.Method("play", &RedevFxShake::play).Method("Shake", &RedevFxShake::Shake);
}

void RedevFxShake::Awake() {
    if (!target) {
        Object* found = findTarget.empty() ? nullptr : host::Find(findTarget);
        target = found ? *found : Owner();
    }
    if (space == Space::local) {
        // The local resting place is read once, here. The one in world space is read in each play,
        // because the object may have moved since.
        _posOrin = target->LocalPosition();
    }
}

void RedevFxShake::play() {
    _timeRecored = host::Time().Now;
    _amplitude = value + RandomValue() * noise;
    if (space == Space::world) {
        _posOrin = target->Position();
    }
    CallLater("_start", time);
    SetEnabled(true);
}

void RedevFxShake::Stop() {
    // A looping shake ignores the scheduled stop and goes on until the component is disabled in
    // another way.
    if (!loop) {
        SetEnabled(false);
    }
}

void RedevFxShake::Update(float) {
    float t = static_cast<float>(host::Time().Now - _timeRecored) / time;
    // t runs from 0 to 1 during the shake; `reversed` reads the curve backwards, so t = 0.2 takes
    // the value at 0.8. The factor TimeScale makes the shaking stop while the game's time stands
    // still.
    float strength = curve.At(reversed ? 1 - t : t) * _amplitude * TimeScale();
    Vec3 offset = RandomInsideUnitSphere() * strength;
    if (!hasOrinPos) {
        // Without a resting place the offsets add up, so the object wanders unless other code
        // places it again.
        target->SetPosition(target->Position() + offset);
    } else if (space == Space::world) {
        target->SetPosition(_posOrin + offset);
    } else {
        target->SetLocalPosition(_posOrin + offset);
    }
}

void RedevFxShake::OnDisable() {
    // Stop also leads here, through SetEnabled. Cancelling the pending `_start` keeps it from
    // ending a later shake early, and the object then returns to its resting place.
    CancelCalls();
    if (target && hasOrinPos) {
        space == Space::world ? target->SetPosition(_posOrin) : target->SetLocalPosition(_posOrin);
    }
}

// --- Lights and sprites ---

void RedevLightFade::Fields(FieldList& fields) {
    fields.Add("theLight", theLight).Add("from", from).Add("to", to).Add("duration", duration);
}

void RedevLightFade::Update(float dt) {
    // `_velocity` carries the speed of the change from one frame to the next, so it must not be
    // reset during the fade.
    theLight->Intensity = Smooth(theLight->Intensity, to, _velocity, duration, dt);
}

void RedevLightFxTwinkle::Fields(FieldList& fields) {
    fields.Add("min", min).Add("noise", noise);
}

void RedevLightFxTwinkle::Update(float) {
    _light->Range = min + noise * RandomValue();
}

void RedevTwinkleSprite::Fields(FieldList& fields) {
    fields.Add("srdr", srdr).Add("speedScale", speedScale);
    fields.Method("OnSpawned", &RedevTwinkleSprite::OnSpawned);
}

void RedevTwinkleSprite::Awake() {
    if (!srdr) {
        srdr = Owner().Get<Sprite>();
    }
    // Update overwrites the alpha, so the first tint and enabled state are saved here, and
    // OnSpawned restores them when the object is used again.
    _colorOrin = srdr->Tint;
    _enabledOrin = Enabled();
}

void RedevTwinkleSprite::Update(float) {
    // Maps the sine from -1..1 to an alpha of 0..1. With a `speedScale` of 2, one cycle takes
    // about 3.14 seconds.
    srdr->Tint.a = (std::sin(static_cast<float>(Time().Now) * speedScale) + 1) / 2;
}

void RedevTwinkleSprite::OnSpawned() {
    SetEnabled(_enabledOrin);
    srdr->Tint = _colorOrin;
}

// --- The tail ---

void ChainFx::Fields(FieldList& fields) {
    fields.Add("sprites", sprites)
        .Add("radius", radius)
        .Add("gravity", gravity)
        .Add("sortingOrder", sortingOrder);
    fields.Add("damping", damping).Add("draggingForceScale", draggingForceScale);
    fields.Add("draggingForceNoize", draggingForceNoize);
}

void ChainFx::Destroy() {
    for (Ref<Object>& node : _transforms) {
        DestroyNow(node.Get());
    }
    _transforms.clear();
}

void ChainFx::Initialize() {
    // Removes the old nodes first, so this can be called again whenever the chain has to be
    // rebuilt.
    Destroy();
    for (size_t i = 0; i < sprites.size(); ++i) {
        Object& node = CreateObject("chainNode" + std::to_string(i));
        node.SetPosition(Owner().Position());
        auto& sprite = node.Add<Sprite>();
        sprite.Image = sprites[i];
        sprite.Order = sortingOrder;
        _transforms.emplace_back(node);
    }
}

void ChainFx::Update(float dt) {
    // Rebuilds the chain if the number of sprites has changed or the first node has been
    // destroyed. The first node stands for all of them.
    if (_transforms.size() != sprites.size() || (!_transforms.empty() && !_transforms.front())) {
        Initialize();
    }
    if (_velocities.size() != _transforms.size()) {
        _velocities.assign(_transforms.size(), {});
    }
    // `before` is the point to which the next node is tied: first the owner, then the new place of
    // the node just moved. So a pull at the owner runs down the whole chain within one frame.
    Vec2 before = Owner().Position().XY();
    for (size_t i = 0; i < _transforms.size(); ++i) {
        Vec2 place = _transforms[i]->Position().XY(), way = place - before;
        float distance = way.Length();
        Vec2& velocity = _velocities[i];
        if (distance > radius) {
            Vec2 direction = way.Normalized();
            // A node too far away is put back on the circle around its predecessor and gets a
            // velocity towards it. With a radius of 1 and a distance of 3, it lands at 1, and the
            // speed is 2 times the force.
            place = before + direction * radius;
            velocity = -direction *
                       ((distance - radius) * (draggingForceScale + draggingForceNoize * RandomValue()));
        } else {
            place += velocity * dt;
        }
        // Gravity and damping act after the move, so they show in the next frame. Gravity is
        // scaled by dt, while damping is a factor for each frame.
        velocity.y -= dt * gravity;
        velocity *= damping;
        _transforms[i]->SetPosition(place);
        before = place;
    }
}

// --- Others ---

void BladeFx::Fields(FieldList& fields) {
    fields.Add("Animator", Animator).Add("Collider", Collider);
}
void BladeFx::Play() {
    Animator->SetTrigger(StartTrigger);
}

void FxSmokeTrack::Fields(FieldList& fields) {
    fields.Add("First", Curves[0]).Add("Second", Curves[1]).Add("time", time);
}

void FxSmokeTrack::Sample() {
    size_t count = Curves[0].Keys().size();
    // Each removal moves the later keys down by one index. So this loop removes every second key.
    std::vector<CurveKey> keys = result.Keys();
    for (size_t i = 0; i < count && i < keys.size(); ++i) {
        keys.erase(keys.begin() + static_cast<ptrdiff_t>(i));
    }
    // Swings between the two curves as `time` changes: 0 gives 0.5, halfway between them, and a
    // sine of 1 gives the second curve alone.
    float share = Clamp01(std::sin(time) * 0.5f + 0.5f);
    for (size_t i = 0; i < count; ++i) {
        // The second curve needs at least as many keys as the first, because `at` throws if the
        // index is too large.
        const CurveKey &a = Curves[0].Keys()[i], &b = Curves[1].Keys().at(i);
        keys.push_back({Lerp(a.Time, b.Time, share), Lerp(a.Value, b.Value, share)});
    }
    result = Curve(keys);
}

}  // namespace redev
