#pragma once

#include <memory>
#include <vector>

#include "framework/gauge.h"
#include "framework/locomotion.h"
#include "framework/pipeline.h"
#include "hero/hero_numbers.h"

// How dishes and purchases change the hero's body. The changes are calculated again in each frame.
namespace redev::quastel {

class Defensive;

// Raises the hero's maximum health.
struct IncreaseHealthMax {
    int Add = 20;
};

// Calculates the hero's maximum health: `Oirginal`, and what dishes and purchases add. When the maximum
// changes, the hero keeps the same percentage of health.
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

// Changes the scale of a part of the hero: first by the modules that dishes have added, then by the
// components in `Pipeline`.
class TransformModulesScaler : public Component {
public:
    Ref<Object> Target;
    Pipeline2<Vec3> Pipeline;

    void Fields(FieldList& fields) override;
    void Update(float) override;
    void Add(PipelineModule<Vec3>& module) { AddDistinclty(_modules, module); }
    void Remove(PipelineModule<Vec3>& module) { std::erase(_modules, Ref<PipelineModule<Vec3>>(module)); }

private:
    std::vector<Ref<PipelineModule<Vec3>>> _modules;
};

class TransformScaleModule : public PipelineModule<Vec3> {
public:
    Vec3 Scale{1, 1, 1};

    void Fields(FieldList& fields) override { fields.Add("Scale", Scale); }
    void Calculate() override { Ouput = Input * Scale; }
};

// --- Effects of older dishes while they are enabled ---

// The hero notices walls from farther away, and can hold on to them. No dish uses it.
class SlimeClimbWallBuff : public Component {
public:
    Ref<quastel::TransformScaleModule> TransformScaleModule;

    void Fields(FieldList& fields) override { fields.Add("TransformScaleModule", TransformScaleModule); }
    void OnEnable() override;
    void OnDisable() override;
};

// The hero's blows reach farther.
class BiggerHackBuff : public Component, public IDescribeForUI {
public:
    Ref<quastel::TransformScaleModule> TransformScaleModule;

    void Fields(FieldList& fields) override { fields.Add("TransformScaleModule", TransformScaleModule); }
    void OnEnable() override;
    void OnDisable() override;
    void Describe(std::string& text) const override;
};

// The hero picks up things from farther away.
class Vacuum : public Pipeline2BeltVector3 {
public:
    void Update(float dt) override;
    void OnDisable() override;
};

}  // namespace redev::quastel
