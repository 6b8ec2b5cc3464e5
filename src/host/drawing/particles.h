#pragma once

#include <limits>

#include "host/drawing/picture.h"
#include "host/drawing/renderer.h"

namespace host {

// A range. Each particle gets a random number from it.
struct Spread {
    float From = 0, To = 0;
};

// Emits many copies of a picture that exist only for a short time, for example sparks, dust or steam. It has
// its own random numbers. So adding or removing an effect doesn't change what happens in the game.
class Particles : public Renderer {
public:
    const Picture* Image = nullptr;
    bool PlayOnEnable = true;
    bool Loop = false;
    bool InWorld = true;       // true: when the object moves, particles that already fly don't move with it
    float Duration = 1;        // after this many seconds it stops, or starts again if `Loop` is true
    float Rate = 10;           // number of particles per second
    int Burst = 0;             // number of particles that appear at once, at the start of each duration
    int Most = 200;            // greatest number of particles at the same time
    Spread Life{0.5f, 1};      // how long a particle exists, in seconds
    Spread Speed{1, 1};        // in units per second
    Spread Direction{0, 360};  // in degrees, counter-clockwise; 0 is to the object's right
    Spread Size{1, 1};
    Spread Turn;       // angle of the picture in degrees
    Spread Spin;       // in degrees per second
    float Radius = 0;  // particles start inside a disc with this radius
    // acceleration in units per second squared, for example for things that fall or steam that rises
    Vec2 Pull;
    float Drag = 0;  // how much of its speed a particle loses per second, as a fraction
    // During a particle's life its size changes by this factor, and its tint changes to EndTint.
    float EndSize = 1;
    Color EndTint{1, 1, 1, 0};
    // particles end at this height, for example bubbles at the surface of water
    float Ceiling = std::numeric_limits<float>::infinity();

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;
    void LateUpdate(float dt) override;

    // Starts to emit particles. Also starts all emitters on the object's children, because an effect may
    // consist of several. Emitters that already play just continue.
    void Play();
    void Stop();  // particles that already fly stay until their time is over
    void Restart();
    void Clear();
    // Emits particles at once, even if this emitter isn't playing.
    void Emit(int count);
    void EmitAt(Vec3 place, int count);

    bool IsPlaying() const { return _playing; }
    // returns whether the emitter is playing or some of its particles still exist
    bool IsAlive() const { return _playing || !_places.empty(); }
    int Count() const { return static_cast<int>(_places.size()); }

    Area Bounds() const override;
    void Draw(const Mat& toScreen) override;

private:
    struct Flight {
        Vec2 Velocity;
        float Spin;
        float Age;
        float Life;
        float FirstSize;
    };

    void Begin();
    void Add(const Mat& from);
    void Move(float dt);
    float Chance();
    float Pick(const Spread& spread) { return spread.From + (spread.To - spread.From) * Chance(); }

    bool _playing = false;
    float _time = 0;  // seconds since the emission began or last repeated
    float _owed = 0;  // fraction of the next particle that is due; a particle is emitted when this reaches 1
    uint32_t _chance = 0;
    Area _bounds;
    // These lists have one element for each particle. The first four are given directly to DrawMany.
    std::vector<Vec2> _places;
    std::vector<float> _turns;
    std::vector<float> _sizes;
    std::vector<Color> _tints;
    std::vector<Flight> _flights;
};

}  // namespace host
