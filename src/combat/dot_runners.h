#pragma once

#include "combat/built_in_modules.h"
#include "combat/dot_data.h"

// Damage over time that the hero's older dishes and weapons leave. The hero has a fixed number of runners.
// Each hurts one target once a second, and is then free for the next.
namespace redev::quastel {

// A runner.
class DotUpdater : public Component {
public:
    Ref<quastel::Defensive> Defensive;
    Ref<FxManager> BleedFx, PoisonFx;  // shown over the target
    bool DebugLog = false;

    void Fields(FieldList& fields) override { fields.Add("DebugLog", DebugLog); }
    void Start() override;
    void OnEnable() override { Clear(); }
    void Update(float dt) override;

    // Restarts the damage if it already runs.
    void Add(const std::shared_ptr<DotData>& dotData);
    void Clear() { _dots.clear(); }
    void RemoveTheSameAttackData(const AttackData& attackData);
    bool IsFree() const { return _dots.empty(); }
    bool Runs(const DotData& dotData, const quastel::Defensive& defensive) const;
    quastel::Offensive& Offensive();  // the attacker of the ticks; dishes change it like the hero's blows

private:
    struct Dot {
        float Counter = 0;       // seconds until the next tick
        int RemainingCount = 0;  // ticks left
        std::shared_ptr<DotData> Data;
    };

    void Tick(DotData& data);

    std::vector<Dot> _dots;
    Ref<quastel::Offensive> _offensive;
    Ref<DamageModuleFx> _hitFx;  // shows the record's effect at the target
};

// All runners. They are created for the first damage over time.
class HeroDotUpdaters : public Component {
public:
    static constexpr int Size = 30;

    // Returns null until the first damage over time.
    static HeroDotUpdaters* Instance() { return _instance.Get(); }
    static HeroDotUpdaters& GetOrCreate();

    void Awake() override;

    std::span<const Ref<DotUpdater>> DotUpdaters() const { return _dotUpdaters; }
    // Starts the damage, and returns the attacker of the ticks. Returns null if all runners are in use; then
    // nothing happens.
    static Offensive* ExecuteDot(const std::shared_ptr<DotData>& dotData, Defensive& defensive);
    void Remove(const DotData& dotData, const Defensive& defensive);

private:
    static inline Ref<HeroDotUpdaters> _instance;

    std::vector<Ref<DotUpdater>> _dotUpdaters;
};

}  // namespace redev::quastel
