#pragma once

#include <vector>

#include "host/animation/clip.h"

namespace redev {

// Plays a short clip on top of a figure's own clips: a figure that is hit flinches, and one that lands bends
// its knees. The clips' positions and rotations are added, scales multiplied; other tracks are ignored.
class Gestures : public host::Component {
public:
    // Runs early in the frame, to undo the last gesture before other code reads the figure's position.
    static constexpr int kOrder = -900;

    host::Ref<host::Object> Figure;    // root of the clips' paths; null: the component's own object
    const host::Clip* Hurt = nullptr;  // for a hit from the right, as seen by the figure

    void Fields(host::FieldList& fields) override { fields.Add("Figure", Figure).Add("Hurt", Hurt); }
    void Update(float) override { PutBack(); }
    void LateUpdate(float dt) override;
    void OnDisable() override;

    // Plays the clip once, instead of the last one.
    void Play(const host::Clip& clip) { _played = {&clip}; }
    void Flinch(host::Vec2 from);  // plays `Hurt`, so that the figure flinches away from `from`
    // Plays the clip until another call; null ends it.
    void Hold(const host::Clip* clip);

private:
    struct Gesture {
        const host::Clip* Clip = nullptr;
        double Time = 0;
        float Side = 1;
    };
    struct Bent {
        host::Ref<host::Object> Part;
        host::Vec3 Place, Angles, Scale;
    };

    host::Object& Root() { return Figure ? *Figure : Owner(); }
    void Bend(Gesture& gesture, float dt);
    void PutBack();

    Gesture _held, _played;
    std::vector<Bent> _bent;
};

}  // namespace redev
