#pragma once

#include <vector>

#include "host/animation/clip.h"

namespace redev {

// Bends a figure for a moment, over whatever its own clips show: a figure that is hit flinches, and one that
// lands gives way at the knees. The clips' places and turns are added, sizes multiplied; nothing else in them
// counts.
class Gestures : public host::Component {
public:
    static constexpr int kOrder = -900;  // puts back what it bent before others look

    host::Ref<host::Object> Figure;    // the clips' paths begin here; its own object if there is none
    const host::Clip* Hurt = nullptr;  // by a blow from the right, as the figure sees it

    void Fields(host::FieldList& fields) override { fields.Add("Figure", Figure).Add("Hurt", Hurt); }
    void Update(float) override { PutBack(); }
    void LateUpdate(float dt) override;
    void OnDisable() override;

    // Plays the clip once, in place of the last one.
    void Play(const host::Clip& clip) { _played = {&clip}; }
    void Flinch(host::Vec2 from);  // away from that place
    // Plays the clip for as long as it is held; none lets go.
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
