#pragma once

#include "framework/pipeline.h"

namespace redev {

class PipelineExample : public Pipeline2<Vec3> {};

// Shows the result of a chain of modules for a vector. With it, developers can test a module before the game
// uses it.
class PipelineExampleComponent : public Component {
public:
    Vec3 Input, Output;
    PipelineExample Pipeline;

    void Fields(FieldList& fields) override {
        fields.Add("Input", Input).Add("Pipeline", Pipeline);
        fields.Method("Calculate", &PipelineExampleComponent::Calculate);
    }
    void Calculate() { Output = Pipeline.Calculate(Input); }
};

}  // namespace redev
