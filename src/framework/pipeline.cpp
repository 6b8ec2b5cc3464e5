/*
 * Registers the fields of ready-made chain components and calculates their results. The scaler
 * counts its own calculations, and the reset component restarts that count, so a reset placed
 * before the scaler in a chain already affects the same run.
 */
#include "framework/pipeline.h"

#include "framework/geometry.h"

namespace redev {

void Pipeline2BeltVector3::Fields(FieldList& fields) {
    fields.Add("Multiply", Multiply);
}

void Pipeline2BeltFloatAddEaulerAnglesZ::Fields(FieldList& fields) {
    fields.Add("Transform", Transform);
}

float Pipeline2BeltFloatAddEaulerAnglesZ::Calculate(float input) {
    const Object& turned = Transform ? *Transform : Owner();
    // The angle comes from the direction of the right axis, so full turns aren't counted.
    return input + Degree(turned.Right().XY());
}

void Pipeline2BeltFloatByIndexScaler::Fields(FieldList& fields) {
    fields.Add("AnimationCurvePack", AnimationCurvePack);
}

float Pipeline2BeltFloatByIndexScaler::Calculate(float input) {
    // Each call uses up one step of the curve, even if the result is ignored.
    return input * AnimationCurvePack.Output.At(static_cast<float>(Index++));
}

void Pipeline2BeltFloatToResetPipeline2BeltFloatByIndexScaler::Fields(FieldList& fields) {
    fields.Add("Pipeline2BeltFloatByIndexScaler", Pipeline2BeltFloatByIndexScaler);
}

float Pipeline2BeltFloatToResetPipeline2BeltFloatByIndexScaler::Calculate(float input) {
    // Switching the scaler off and on runs its OnEnable, which sets Index to 0. Afterwards it is
    // enabled, even if it was off before.
    Pipeline2BeltFloatByIndexScaler->SetEnabled(false);
    Pipeline2BeltFloatByIndexScaler->SetEnabled(true);
    return input;
}

}  // namespace redev
