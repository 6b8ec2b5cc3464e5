/*
 * Updates the icons over creatures and limits physics to bodies near the main camera.
 * `Mark::Refresh` takes health, position and mood from its target in one go. The physics part
 * works on one static list, which `Add` fills and `Update` reads.
 */
#include "monsters/creature_marks.h"

#include "host/drawing/camera.h"
#include "host/scene/scene.h"

namespace redev::quastel {

void Mark::Fields(FieldList& fields) {
    fields.Add("HealthBar", HealthBar).Add("FeelingIcon", FeelingIcon).Add("Hungry", Hungry);
    fields.Add("Love", Love).Add("Anger", Anger).Add("Scared", Scared);
}

void Mark::Refresh(IMarkable& target) {
    HealthBar->Refresh(target.Health());
    Owner().SetPosition(target.Position().XY());
    Owner().SetRotation({});
    FeelingIcon->Image = GetFeelingIcon(target.Feeling());
}

const Picture* Mark::GetFeelingIcon(Feeling feeling) const {
    switch (feeling) {
        case Feeling::Scared:
            return Scared;
        case Feeling::Hunger:
            return Hungry;
        case Feeling::Love:
            return Love;
        case Feeling::Anger:
            return Anger;
        default:
            return nullptr;
    }
}

// `Update` skips bodies that are gone but doesn't remove them, so without this the list would grow
// from scene to scene.
const AtScenesEnd forgetBodies(DisableRigidbodyOutOfSight::Clear);

void DisableRigidbodyOutOfSight::Update() {
    constexpr float kActiveRadius = 5;  // in units; bodies nearer than this to the camera have physics
    const Camera* camera = Camera::Main();
    if (!camera) {
        return;
    }
    const Vec2 middle = camera->Owner().Position().XY();
    for (const Ref<Body>& body : _bodies) {
        if (body) {
            // Compares squares to save a root. A body 3 units aside and 4 up gives 25, which isn't
            // below 25, so its physics stops.
            body->Simulated =
                (body->Owner().Position().XY() - middle).LengthSquared() < kActiveRadius * kActiveRadius;
        }
    }
}

}  // namespace redev::quastel
