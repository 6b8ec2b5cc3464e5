#pragma once

#include "combat/built_in_modules.h"
#include "combat/dot_data.h"

// Damage over time by the hero's older dishes and weapons. There is a fixed number of runners (DotUpdater).
// Each hurts one target once a second, and is free for another target when its damage has ended.
namespace redev::quastel {

// Hurts one target once a second.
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
    // The attacker that sends the ticks; dishes change its damage like that of the hero's blows.
    quastel::Offensive& Offensive();

private:
    struct Dot {
        float Counter = 0;       // seconds until the next tick
        int RemainingCount = 0;  // ticks left
        std::shared_ptr<DotData> Data;
    };

    void Tick(DotData& data);

    std::vector<Dot> _dots;
    Ref<quastel::Offensive> _offensive;
    Ref<DamageModuleFx> _hitFx;  // shows the effect of the DotData at the target
};

// Has all DotUpdaters, which are created when the hero leaves damage over time for the first time.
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
