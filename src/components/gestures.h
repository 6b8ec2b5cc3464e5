#pragma once

#include <vector>

#include "host/animation/clip.h"

namespace redev {

// Plays a short clip in addition to a figure's own clips, for example to flinch after a hit or to bend the
// knees after landing. It adds the clip's positions and rotations, multiplies its scales, and shows its
// images. Other tracks of the clip are ignored.
class Gestures : public host::Component {
public:
    // This component runs early in the frame. So the last gesture's changes are undone before other code
    // reads the figure's position.
    static constexpr int kOrder = -900;

    // the object to which the paths in the clips are relative; null: the object of this component
    host::Ref<host::Object> Figure;
    const host::Clip* Hurt = nullptr;  // the clip for a hit from the figure's right

    void Fields(host::FieldList& fields) override { fields.Add("Figure", Figure).Add("Hurt", Hurt); }
    void Update(float) override { UndoGestures(); }
    void LateUpdate(float dt) override;
    void OnDisable() override;

    // Stops the last clip, and plays this one once.
    void Play(const host::Clip& clip) { _played = {&clip}; }
    // Plays `Hurt`, so that the figure flinches away from `from`. If there is rock behind the `body`, the
    // figure moves less.
    void Flinch(host::Vec2 from, const host::Area& body = {});
    // Plays the clip until the next call. If `clip` is null, ends the last one.
    void KeepPlaying(const host::Clip* clip);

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
    struct Shown {
        host::Ref<host::Object> Part;
        void* Field;        // a pointer to a picture, in a component of `Part`
        const void* Image;  // what the field contained before
    };

    host::Object& Root() { return Figure ? *Figure : Owner(); }
    void ApplyGesture(Gesture& gesture, float dt);
    void UndoGestures();

    Gesture _held, _played;
    std::vector<Bent> _bent;
    std::vector<Shown> _shown;
};

}  // namespace redev
