#pragma once

#include <memory>
#include <vector>

#include "framework/gauge.h"
#include "framework/pipeline.h"
#include "hero/hero_numbers.h"

// What dishes and purchases change on the hero's body, worked out anew in each frame.
namespace redev::quastel {

class Defensive;

// One who adds to his maximum health.
struct IncreaseHealthMax {
    int Add = 20;
};

// His maximum health: a base, and what is added to it. When it changes he keeps his share of it.
class HealhMaxPipeline : public Component {
public:
    int Oirginal = hero_numbers::kHealth;
    Ref<quastel::Defensive> Defensive;

    void Fields(FieldList& fields) override;
    void Update(float) override { Refresh(); }
    void Refresh();
    void AddDistincly(std::shared_ptr<const IncreaseHealthMax> module);
    void Remove(const std::shared_ptr<IncreaseHealthMax>& module);

private:
    std::vector<std::shared_ptr<const IncreaseHealthMax>> _modules;
};

// Sets how large a part of him is.
class TransformModulesScaler : public Component {
public:
    Ref<Object> Target;
    Pipeline2<Vec3> Pipeline;

    void Fields(FieldList& fields) override;
    void Update(float) override;
};

}  // namespace redev::quastel
