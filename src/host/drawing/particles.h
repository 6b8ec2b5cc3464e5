#pragma once

#include <limits>

#include "host/drawing/picture.h"
#include "host/drawing/renderer.h"

namespace host {

// A range, from which each particle gets a random number.
struct Spread {
    float From = 0, To = 0;
};

// Emits many short-lived copies of a picture: sparks, dust, steam. It has random numbers of its own, so that
// adding or removing an effect changes nothing in the game.
class Particles : public Renderer {
public:
    const Picture* Image = nullptr;
    bool PlayOnEnable = true;
    bool Loop = false;
    bool InWorld = true;       // particles in the air stay behind when the object moves
    float Duration = 1;        // seconds of emitting, unless it loops
    float Rate = 10;           // particles per second
    int Burst = 0;             // particles at the start of each duration
    int Most = 200;            // particles in the air at a time
    Spread Life{0.5f, 1};      // seconds
    Spread Speed{1, 1};        // units per second
    Spread Direction{0, 360};  // degrees from the object's right
    Spread Size{1, 1};
    Spread Turn;        // degrees
    Spread Spin;        // degrees per second
    float Radius = 0;   // of the disc in which particles start
    Vec2 Pull;          // acceleration, in units per second squared: falling, rising steam
    float Drag = 0;     // fraction of the speed that is lost per second
    float EndSize = 1;  // times the first size; the tint moves to EndTint likewise
    Color EndTint{1, 1, 1, 0};
    float Ceiling = std::numeric_limits<float>::infinity();  // height at which particles end, as bubbles do

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;
    void LateUpdate(float dt) override;

    // Also starts all emitters on child objects, since an effect may consist of several. Emitters that
    // already play continue.
    void Play();
    void Stop();  // particles in the air remain until their time is over
    void Restart();
    void Clear();
    // Emits immediately, even if it isn't playing.
    void Emit(int count);
    void EmitAt(Vec3 place, int count);

    bool IsPlaying() const { return _playing; }
    bool IsAlive() const { return _playing || !_places.empty(); }  // playing, or particles are left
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
    float _time = 0;  // seconds since the current duration began
    float _owed = 0;  // a fraction of a particle, to be emitted later
    uint32_t _chance = 0;
    Area _bounds;
    // One entry per particle. The first four are passed to DrawMany as they are.
    std::vector<Vec2> _places;
    std::vector<float> _turns;
    std::vector<float> _sizes;
    std::vector<Color> _tints;
    std::vector<Flight> _flights;
};

}  // namespace host
