#pragma once

#include <limits>

#include "host/drawing/picture.h"
#include "host/drawing/renderer.h"

namespace host {

// Each particle gets a number between both.
struct Spread {
    float From = 0, To = 0;
};

// Throws many short-lived copies of a picture: sparks, dust, steam. Its chance is its own, so that an effect
// more or less changes nothing in the game.
class Particles : public Renderer {
public:
    const Picture* Image = nullptr;
    bool PlayOnEnable = true;
    bool Loop = false;
    bool InWorld = true;       // those in the air stay behind when the object moves
    float Duration = 1;        // seconds of emitting, unless it loops
    float Rate = 10;           // a second
    int Burst = 0;             // at once, at the begin of each duration
    int Most = 200;            // in the air
    Spread Life{0.5f, 1};      // seconds
    Spread Speed{1, 1};        // units a second
    Spread Direction{0, 360};  // degrees from the object's right
    Spread Size{1, 1};
    Spread Turn;        // degrees
    Spread Spin;        // degrees a second
    float Radius = 0;   // of the disc in which they begin
    Vec2 Pull;          // units a second, each second: falling, rising steam
    float Drag = 0;     // part of the speed lost in a second
    float EndSize = 1;  // times the first size; the tint moves to EndTint likewise
    Color EndTint{1, 1, 1, 0};
    float Ceiling = std::numeric_limits<float>::infinity();  // a height at which they end, as bubbles do

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;
    void LateUpdate(float dt) override;

    // Plays with all emitters below it, as an effect is built from several. One that plays already goes on.
    void Play();
    void Stop();  // those in the air live on
    void Restart();
    void Clear();
    // Emits at once, whether it plays or not.
    void Emit(int count);
    void EmitAt(Vec3 place, int count);

    bool IsPlaying() const { return _playing; }
    bool IsAlive() const { return _playing || !_places.empty(); }  // something is or will be in the air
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
    float _time = 0;  // of the current duration
    float _owed = 0;  // particles, a part of one
    uint32_t _chance = 0;
    Area _bounds;
    // By particle. The first four are handed to the painter as they are.
    std::vector<Vec2> _places;
    std::vector<float> _turns;
    std::vector<float> _sizes;
    std::vector<Color> _tints;
    std::vector<Flight> _flights;
};

}  // namespace host
