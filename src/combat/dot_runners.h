#pragma once

#include "combat/built_in_modules.h"
#include "combat/dot_data.h"

// Damage over time that the hero's older dishes and weapons cause. There is a fixed number of DotUpdaters.
// Each hurts one target once a second. When its damage has ended, it can be used for another target.
namespace redev::quastel {

// Hurts one target once a second.
class DotUpdater : public Component {
public:
    Ref<quastel::Defensive> Defensive;
    Ref<FxManager> BleedFx, PoisonFx;  // are shown over the target
    bool DebugLog = false;

    void Fields(FieldList& fields) override { fields.Add("DebugLog", DebugLog); }
    void Start() override;
    void OnEnable() override { Clear(); }
    void Update(float dt) override;

    // If this damage already runs, its time starts again.
    void Add(const std::shared_ptr<DotData>& dotData);
    void Clear() { _dots.clear(); }
    void RemoveTheSameAttackData(const AttackData& attackData);
    bool IsFree() const { return _dots.empty(); }
    bool Runs(const DotData& dotData, const quastel::Defensive& defensive) const;
    // Returns the attacker whose attack hurts the target once a second. Dishes add damage modules to it, as
    // they do to the hero's weapons.
    quastel::Offensive& Offensive();

private:
    struct Dot {
        float Counter = 0;       // seconds until the next tick
        int RemainingCount = 0;  // number of ticks that are still to come
        std::shared_ptr<DotData> Data;
    };

    void Tick(DotData& data);

    std::vector<Dot> _dots;
    Ref<quastel::Offensive> _offensive;
    Ref<DamageModuleFx> _hitFx;  // shows the effect of the DotData at the target
};

// Holds all DotUpdaters. They are created when the hero causes damage over time for the first time.
class HeroDotUpdaters : public Component {
public:
    static constexpr int Size = 30;

    // Returns null until the hero causes damage over time for the first time.
    static HeroDotUpdaters* Instance() { return _instance.Get(); }
    static HeroDotUpdaters& GetOrCreate();

    void Awake() override;

    std::span<const Ref<DotUpdater>> DotUpdaters() const { return _dotUpdaters; }
    // Starts the damage, and returns the attacker of the ticks. If all DotUpdaters are in use, does nothing
    // and returns null.
    static Offensive* ExecuteDot(const std::shared_ptr<DotData>& dotData, Defensive& defensive);
    void Remove(const DotData& dotData, const Defensive& defensive);

private:
    static inline Ref<HeroDotUpdaters> _instance;

    std::vector<Ref<DotUpdater>> _dotUpdaters;
};

}  // namespace redev::quastel
