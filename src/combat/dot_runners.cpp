/*
 * Deals damage over time through a fixed pool of runners. ExecuteDot gives the target and its
 * DotData to the first free runner. The runner's Update counts down to each tick, and Tick sends
 * the hit through the attack formula with an attacker that belongs to the runner. A runner is free
 * when its list of dots is empty, so the end of the last dot or the loss of the target returns it
 * to the pool. Its attacker is created once and reused for later targets.
 */
#include "combat/dot_runners.h"

#include "combat/attack_formula.h"
#include "host/base/random.h"

namespace redev::quastel {
namespace {

void PlayIf(bool plays, const Ref<FxManager>& effect, Vec3 place) {
    if (effect) {
        effect->SetPosition(place);
        effect->Toggle(plays);
    }
}

}  // namespace

// --- DotUpdater ---

void DotUpdater::Start() {
    DefaultFxManager::Fill(PoisonFx, &DefaultFxManager::Poison, *this);
    DefaultFxManager::Fill(BleedFx, &DefaultFxManager::Bleed, *this);
}

Offensive& DotUpdater::Offensive() {
    if (!_offensive) {
        Object& attacker = CreateObject(Owner().Name() + "_DotUpdaterOffensive", &Owner());
        _hitFx = attacker.Add<DamageModuleFx>();
        _hitFx->TelportToTarget = true;
        _offensive = attacker.Add<quastel::Offensive>();
        _offensive->DamageModules().AppendDistincly(*_hitFx);
        _offensive->IsFromHero = true;
        _offensive->IsDot = true;
    }
    return *_offensive;
}

void DotUpdater::Add(const std::shared_ptr<DotData>& dotData) {
    if (!dotData || !dotData->AttackData) {
        return;
    }
    dotData->Enable();
    RemoveTheSameAttackData(*dotData->AttackData);
    // The first delay is random, so that the ticks of all targets don't come at the same time.
    _dots.push_back({RandomRange(0.0f, DotData::kTickInterval), dotData->Duration, dotData});
}

void DotUpdater::RemoveTheSameAttackData(const AttackData& attackData) {
    std::erase_if(_dots, [&](const Dot& dot) {
        return dot.Data->AttackData.get() == &attackData || dot.RemainingCount < 1;
    });
}

bool DotUpdater::Runs(const DotData& dotData, const quastel::Defensive& defensive) const {
    return !_dots.empty() && _dots.front().Data.get() == &dotData && Defensive.Get() == &defensive;
}

void DotUpdater::Update(float dt) {
    if (!Defensive) {
        Clear();  // the target no longer exists
    }
    const size_t count = _dots.size();
    // A hit may shorten or extend the list. The bound covers both: a shorter list ends the loop
    // early, and entries added meanwhile wait for the next frame.
    for (size_t i = 0; i < std::min(count, _dots.size()); ++i) {
        _dots[i].Counter -= dt;
        if (_dots[i].Counter > 0) {
            continue;
        }
        // Adding the interval keeps the overshoot, so long frames don't delay later ticks. With an
        // interval of 1, a first delay of 0.4 and a Duration of 3, ticks are due at 0.4, 1.4 and
        // 2.4 seconds.
        _dots[i].Counter += DotData::kTickInterval;
        --_dots[i].RemainingCount;
        if (DebugLog) {
            LogMessage("dotdata:" + std::to_string(i), Owner().Path());
        }
        // A dead target isn't hit, but its tick was already counted above, so the runner still
        // becomes free in time.
        if (Defensive && Defensive->IsAlive()) {
            // A copy of the pointer, because the hit may remove this data from the list.
            const std::shared_ptr<DotData> ticking = _dots[i].Data;
            Tick(*ticking);
        }
    }
    std::erase_if(_dots, [](const Dot& dot) { return dot.RemainingCount < 1; });
}

void DotUpdater::Tick(DotData& data) {
    // This has to come first, because Offensive() creates _hitFx, which is used below.
    Offensive().AttackData = data.AttackData;
    if (data.HitFx) {
        if (data.IsNeedingInit()) {
            data.InitalizePool();
        }
        _hitFx->FxManager = NextLooply(data.HitFxPool, data.Index);
    }
    const Vec3 place = Defensive->Place();
    const DamageTypes damage = AttackFormulaManager::Instance().Push(Offensive(), *Defensive).Result;
    const float highest = damage.Highest();
    // The effect follows the strongest kind: 3 poison and 1 sharpness show poison and hide
    // bleeding.
    PlayIf(highest == damage.Poison, PoisonFx, place);
    PlayIf(highest == damage.Sharpness, BleedFx, place);
}

// --- HeroDotUpdaters ---

HeroDotUpdaters& HeroDotUpdaters::GetOrCreate() {
    return _instance ? *_instance : CreateObject("HeroDotUpdaters.Instance").Add<HeroDotUpdaters>();
}

void HeroDotUpdaters::Awake() {
    _instance = *this;
    for (int i = 0; i < Size; ++i) {
        Object& runner = CreateObject("DotUpdater_" + std::to_string(i), &Owner());
        _dotUpdaters.emplace_back(runner.Add<DotUpdater>());
    }
}

Offensive* HeroDotUpdaters::ExecuteDot(const std::shared_ptr<DotData>& dotData, Defensive& defensive) {
    HeroDotUpdaters& runners = GetOrCreate();
    if (!dotData) {
        return nullptr;
    }
    // Frees the runner that already applies this data to this target. Otherwise the same damage
    // would run twice instead of starting again.
    runners.Remove(*dotData, defensive);
    for (const Ref<DotUpdater>& runner : runners._dotUpdaters) {
        if (runner->IsFree()) {
            runner->Defensive = defensive;
            runner->Add(dotData);
            return &runner->Offensive();
        }
    }
    return nullptr;
}

void HeroDotUpdaters::Remove(const DotData& dotData, const Defensive& defensive) {
    for (const Ref<DotUpdater>& runner : _dotUpdaters) {
        if (runner->Runs(dotData, defensive)) {
            runner->Clear();
        }
    }
}

}  // namespace redev::quastel
