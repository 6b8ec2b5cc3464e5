#pragma once

#include "combat/built_in_modules.h"
#include "combat/dot_data.h"

// Damage over time that the hero's older dishes and weapons leave. The hero has a fixed number of runners;
// each wears one target down, a tick a second, and is then free for the next.
namespace redev::quastel {

// A runner.
class DotUpdater : public Component {
public:
    Ref<quastel::Defensive> Defensive;
    Ref<FxManager> BleedFx, PoisonFx;  // over the target
    bool DebugLog = false;

    void Fields(FieldList& fields) override { fields.Add("DebugLog", DebugLog); }
    void Start() override;
    void OnEnable() override { Clear(); }
    void Update(float dt) override;

    // Begins anew if it runs already.
    void Add(const std::shared_ptr<DotData>& dotData);
    void Clear() { _dots.clear(); }
    void RemoveTheSameAttackData(const AttackData& attackData);
    bool IsFree() const { return _dots.empty(); }
    bool Runs(const DotData& dotData, const quastel::Defensive& defensive) const;
    quastel::Offensive& Offensive();  // dishes add to it what they add to blows

private:
    struct Dot {
        float Counter = 0;       // seconds to the next tick
        int RemainingCount = 0;  // ticks
        std::shared_ptr<DotData> Data;
    };

    void Tick(DotData& data);

    std::vector<Dot> _dots;
    Ref<quastel::Offensive> _offensive;
    Ref<DamageModuleFx> _hitFx;  // shows the record's effect at the target
};

// All of them. The first damage over time makes them.
class HeroDotUpdaters : public Component {
public:
    static constexpr int Size = 30;

    // None as long as nobody has needed it.
    static HeroDotUpdaters* Instance() { return _instance.Get(); }
    static HeroDotUpdaters& GetOrCreate();

    void Awake() override;

    std::span<const Ref<DotUpdater>> DotUpdaters() const { return _dotUpdaters; }
    // The attacker of the ticks; none, and nothing happens, while all runners are busy.
    static Offensive* ExecuteDot(const std::shared_ptr<DotData>& dotData, Defensive& defensive);
    void Remove(const DotData& dotData, const Defensive& defensive);

private:
    static inline Ref<HeroDotUpdaters> _instance;

    std::vector<Ref<DotUpdater>> _dotUpdaters;
};

}  // namespace redev::quastel
