/*
 * Computes the owner's place afresh in each LateUpdate from where the sources are now, so no error
 * builds up over the frames.
 */
#include "host/animation/constraints.h"

namespace host {

void FollowedObject::Fields(FieldList& fields) {
    fields.Add("Target", Target).Add("Weight", Weight);
}

void PositionConstraint::Fields(FieldList& fields) {
    fields.Add("Sources", Sources).Add("Offset", Offset);
}

void PositionConstraint::LateUpdate(float /*dt*/) {
    Vec3 sum;
    float weight = 0;
    for (const FollowedObject& source : Sources) {
        if (const Object* target = source.Target.Get()) {
            sum += target->Position() * source.Weight;
            weight += source.Weight;
        }
    }
    // Divides by the weights of the sources that still exist: x 0 with weight 1 and x 4 with
    // weight 3 give 3.
    if (weight > 0) {
        Owner().SetPosition(sum / weight + Offset);
    }
}

void ParentConstraint::Fields(FieldList& fields) {
    fields.Add("Source", Source).Add("Offset", Offset).Add("Turn", Turn);
}

void ParentConstraint::Follow(Object& source) {
    Source = source;
    Offset = source.ToLocal(Owner().Position());
    // The inverse takes out the source's rotation, so that `source->Rotation() * Turn` in
    // LateUpdate gives the present rotation again.
    Turn = source.Rotation().Inverse() * Owner().Rotation();
}

void ParentConstraint::LateUpdate(float /*dt*/) {
    if (const Object* source = Source.Get()) {
        Owner().SetPosition(source->ToWorld(Offset));
        Owner().SetRotation(source->Rotation() * Turn);
    }
}

}  // namespace host
