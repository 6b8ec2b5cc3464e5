/*
 * Simulates short-lived copies of a picture and draws them together. LateUpdate moves the
 * particles and removes ended ones, then emits new ones through Emit, EmitAt and Add, and last
 * measures their area for Bounds. One index means the same particle in all five lists, so they
 * must grow and shrink together. Places are in world coordinates if InWorld is true, otherwise
 * relative to the owner, and Bounds and Draw then apply its matrix.
 */
#include "host/drawing/particles.h"

#include "host/drawing/paint.h"
#include "host/scene/object.h"

namespace host {
namespace {

// In units from the world's origin. Objects that are farther away aren't in use, and emit no particles.
constexpr float kFarAway = 5000;

// All emitters share this list, so `call` must not start another ForAllBelow, which would clear it
// during the loop.
std::vector<Particles*> below;  // static, to reuse its memory

template <class Call>
void ForAllBelow(Particles& top, Call call) {
    below.clear();
    top.Owner().CollectBelow(below, true);
    for (Particles* particles : below) {
        if (particles->IsActive()) {
            call(*particles);
        }
    }
}

}  // namespace

void Particles::Fields(FieldList& fields) {
    Renderer::Fields(fields);
    fields.Add("Image", Image).Add("PlayOnEnable", PlayOnEnable).Add("Loop", Loop).Add("InWorld", InWorld);
    fields.Add("Duration", Duration).Add("Rate", Rate).Add("Burst", Burst).Add("Most", Most);
    fields.Add("Life", Life).Add("Speed", Speed).Add("Direction", Direction).Add("Size", Size);
    fields.Add("Turn", Turn).Add("Spin", Spin).Add("Radius", Radius).Add("Pull", Pull).Add("Drag", Drag);
    fields.Add("EndSize", EndSize).Add("EndTint", EndTint).Add("Ceiling", Ceiling);
    fields.Method("Play", &Particles::Play).Method("Stop", &Particles::Stop);
    fields.Method("Restart", &Particles::Restart).Method("Emit", &Particles::Emit);
}

void Particles::OnEnable() {
    Renderer::OnEnable();
    if (PlayOnEnable) {
        Begin();
    }
}
void Particles::OnDisable() {
    Renderer::OnDisable();
    _playing = false;
    Clear();
}

void Particles::Play() {
    ForAllBelow(*this, [](Particles& each) {
        if (!each._playing) {
            each.Begin();
        }
    });
}
void Particles::Stop() {
    ForAllBelow(*this, [](Particles& each) { each._playing = false; });
}
void Particles::Restart() {
    ForAllBelow(*this, [](Particles& each) {
        each.Clear();
        each.Begin();
    });
}
void Particles::Begin() {
    _playing = true;
    _time = 0;
    _owed = 0;
}

void Particles::Clear() {
    _places.clear();
    _turns.clear();
    _sizes.clear();
    _tints.clear();
    _flights.clear();
    _bounds = {};
}

void Particles::Emit(int count) {
    EmitAt(Owner().Position(), count);
}
void Particles::EmitAt(Vec3 place, int count) {
    Mat from = Owner().World();
    from.place = place;
    // Leaves only the offset from the owner. Its rotation and scale cancel out here, because Draw
    // applies its matrix later.
    if (!InWorld) {
        from = Owner().World().Inverse() * from;
    }
    for (int i = 0; i < count; ++i) {
        Add(from);
    }
}

void Particles::Add(const Mat& from) {
    // A NaN isn't greater than kFarAway, so it needs its own check. The sizes of x and y are
    // added: 3000 and 3000 are too far.
    if (Count() >= Most || !IsFinite(from.place) ||
        std::abs(from.place.x) + std::abs(from.place.y) > kFarAway) {
        return;
    }
    float direction = Pick(Direction) * kDegToRad, side = Chance() * 2 * kPi;
    // The root spreads particles evenly over the disc: about a quarter of them start within half
    // the radius, which is a quarter of the area.
    float distance = Radius * std::sqrt(Chance());
    Vec2 start{std::cos(side) * distance, std::sin(side) * distance};
    Vec2 aim{std::cos(direction), std::sin(direction)};
    float size = Pick(Size);
    float scale = from.up.Length();  // if an object is scaled, its whole effect gets larger
    _places.push_back(from.Point(start).XY());
    _turns.push_back(Pick(Turn));
    _sizes.push_back(size * scale);
    _tints.push_back(Tint);
    _flights.push_back(
        {from.Direction(aim * Pick(Speed)).XY(), Pick(Spin), 0, std::max(0.01f, Pick(Life)), size * scale});
}

void Particles::LateUpdate(float dt) {
    if (!_playing && _places.empty()) {
        return;
    }
    Move(dt);
    // With a dt of 0, _time would stay 0 and the burst would repeat in the next frame.
    if (_playing && dt > 0) {
        if (_time == 0) {
            Emit(Burst);
        }
        _time += dt;
        // With Rate 10 and dt 0.25, 2.5 particles are due: 2 are emitted now, and 0.5 stays owed.
        _owed = std::min(_owed + Rate * dt, static_cast<float>(Most));
        Emit(static_cast<int>(_owed));
        _owed -= std::floor(_owed);
        if (_time >= Duration) {
            // Not the remainder: exactly 0 marks the start, where the burst is due.
            _time = 0;
            _playing = Loop;
        }
    }
    float reach = Image ? Image->WorldArea().Size().Length() : 0;
    _bounds = {};
    for (size_t i = 0; i < _places.size(); ++i) {
        Vec2 half = Vec2{reach, reach} * _sizes[i], place = _places[i];
        if (i == 0) {
            _bounds = {place - half, place + half};
        }
        _bounds.min = {std::min(_bounds.min.x, place.x - half.x), std::min(_bounds.min.y, place.y - half.y)};
        _bounds.max = {std::max(_bounds.max.x, place.x + half.x), std::max(_bounds.max.y, place.y + half.y)};
    }
}

void Particles::Move(float dt) {
    // Drag 2 and dt 0.6 would give -0.2, and the particle would fly backwards.
    float kept = std::max(0.0f, 1 - Drag * dt);
    for (size_t i = 0; i < _flights.size();) {
        Flight& flight = _flights[i];
        flight.Age += dt;
        // the last particle in the list takes the place of a particle that has ended
        if (flight.Age >= flight.Life || _places[i].y > Ceiling) {
            // Sizes and tints aren't copied, because i stays the same and the next pass computes
            // both from the moved flight.
            flight = _flights.back();
            _places[i] = _places.back();
            _turns[i] = _turns.back();
            _flights.pop_back();
            _places.pop_back();
            _turns.pop_back();
            _sizes.pop_back();
            _tints.pop_back();
            continue;
        }
        flight.Velocity = (flight.Velocity + Pull * dt) * kept;
        _places[i] += flight.Velocity * dt;
        _turns[i] += flight.Spin * dt;
        float age = flight.Age / flight.Life;
        _sizes[i] = flight.FirstSize * Lerp(1, EndSize, age);
        _tints[i] = Lerp(Tint, EndTint, age);
        ++i;
    }
}

float Particles::Chance() {
    if (_chance == 0) {
        // The state must never be 0: that means it has no seed yet, and the shifts couldn't change
        // it.
        _chance = static_cast<uint32_t>(Sequence() * 2654435761u) | 1;
    }
    _chance ^= _chance << 13;
    _chance ^= _chance >> 17;
    _chance ^= _chance << 5;
    // 24 bits fit a float exactly, so the result stays below 1.
    return static_cast<float>(_chance >> 8) / (1 << 24);
}

Area Particles::Bounds() const {
    if (InWorld || _places.empty()) {
        return _bounds;
    }
    // Uses the circle around the area, so that any rotation fits: 6 by 8 has a half diagonal of 5,
    // or 10 at scale 2.
    Vec2 middle = Owner().World().Point(_bounds.Center()).XY();
    float reach = _bounds.Size().Length() / 2 * Owner().World().up.Length();
    return Area::Around(middle, {reach * 2, reach * 2});
}

void Particles::Draw(const Mat& toScreen) {
    if (Image) {
        DrawMany(*Image, InWorld ? toScreen : toScreen * Owner().World(), {_places, _turns, _sizes, _tints});
    }
}

}  // namespace host
