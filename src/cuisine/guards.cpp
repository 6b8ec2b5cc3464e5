/*
 * Gives a dish a breakable guard on the hero's figure, and lets a shield that is hit just after it
 * was raised send a pulse. The guard's defender is built at the first Equip and reused later;
 * Update switches its collider off when it breaks and refills its health until it returns. The
 * pulse depends on one counter, which OnShieldRaised starts, Update counts down and Held stops.
 */
#include "cuisine/guards.h"

#include "bullets/bullet_hits.h"
#include "combat/older_hits.h"
#include "cuisine/lerp_sources.h"
#include "engine/asset_manager.h"
#include "hero/hero_manager.h"
#include "tables/cuisines/cuisine_tables.h"

namespace pellorin {
namespace {

constexpr float kGuardRadius = 0.2f;  // the guard removes bullets within this distance; in units

// In seconds. For kActiveTime after the hero has raised the shield, a hit on it sends a pulse. Before the
// next pulse he must lower the shield for kRestTime.
constexpr float kActiveTime = 0.35f, kRestTime = 0.45f;

}  // namespace

// --- DefensiveData ---

std::shared_ptr<FxToggle> AnimatorParameterBool::Create(Object& part) const {
    return std::make_shared<FxToggleAnimatorBoolInstance>(part.Get<Animator>(), ParameterName);
}

void DefensiveData::Equip(CuisineData& dish) {
    Object* part = IHero::Instance->Figure()->Find(Path);
    if (!part) {
        return;
    }
    if (!_defensive) {
        Make(*part);
    }
    part->SetActive(true);
    _defensive->CurrentHealth.SetMax(dish.GetValueByLevel(0));
    _defensive->Heal();
}

void DefensiveData::Make(Object& part) {
    Collider* own = part.Get<Collider>();
    Collider& shape = own ? *own : part.Add<CircleCollider>();
    _defensive = quastel::Defensive::Append(shape, true, shape);
    _defensive->Initialize();
    _defensive->IsWaterShield = true;
    _defensive->BulletHellTrigger->Radius = kGuardRadius;
    _defensive->BulletHellTrigger->RemovingBullets = true;
    // Bullets of animals only hit targets that also have a defender of the older kind, so this adds one.
    auto& older = part.Add<quastel::DefenceBackwardCompatibility>();
    older.Defensive = _defensive;
    older.Side = AssetManager::Instance->HeroFaction;
    _aliveFxToggles.clear();
    for (const AnimatorParameterBool& toggle : AliveFxToggles) {
        if (Object* shown = IHero::Instance->Figure()->Find(toggle.AnimatorPath)) {
            _aliveFxToggles.push_back(toggle.Create(*shown));
        }
    }
}

void DefensiveData::Update(float dt, CuisineData&) {
    if (!_defensive) {
        return;
    }
    Collider& shape = *_defensive->Collider;
    RedevRadioData& health = _defensive->CurrentHealth;
    if (_defensive->IsDead()) {
        shape.SetEnabled(false);
    }
    // The disabled collider is what marks the guard as broken. Its health rises above zero right
    // after the break, so IsDead can't tell this during the refill.
    if (!shape.Enabled()) {
        // The rate goes from 0 to 1 in `Coolodwn` seconds: with 4 seconds and a dt of 0.02, each
        // call adds 0.005, which takes 200 calls. Without the lower bound of 0, a negative rate
        // would make the wait longer.
        health.SetRate(std::max(health.rate(), 0.0f) + dt / Coolodwn);
        shape.SetEnabled(health.rate() >= 1);
    }
    for (const auto& toggle : _aliveFxToggles) {
        toggle->Toggle(shape.Enabled());
    }
}

void DefensiveData::Unequip(CuisineData&) {
    if (_defensive) {
        _defensive->Owner().SetActive(false);
    }
}

// --- ShieldEmpEffect ---

const std::shared_ptr<ShieldEmpEffect> ShieldEmpEffect::Instance = std::make_shared<ShieldEmpEffect>();

ShieldEmpEffect::ShieldEmpEffect() : _share(std::make_shared<RangeScalar>(0.0f)) {
    _attackFx.Path = std::make_shared<RelativeToPrefab>("AttackFx");
    _attackFx.AttackData->ControlDuration = 1;
    _attackFx.AttackData->Damage.By = std::make_shared<ShieldShield>();
    _attackFx.AttackData->Damage.Reading = _share;
}

// The counter runs from 0.8 down to 0, and a pulse is possible between 0.8 and 0.45. Below that
// the shield rests, until IsReady is true at 0.
bool ShieldEmpEffect::IsActive() const {
    return _counter > kRestTime && _counter < kRestTime + kActiveTime;
}

void ShieldEmpEffect::Equip(CuisineData& dish) {
    if (!_attackFx.IsValid()) {
        _attackFx.Install(*dish.GetAsset(), true);
    }
}

void ShieldEmpEffect::Update(float dt, CuisineData& dish) {
    _counter -= dt;
    for (const auto& [name, shows] :
         {std::pair{"Active", IsActive()}, {"KouChoku", !IsActive() && !IsReady()}}) {
        if (Object* part = dish.FindEquippingAsset(name)) {
            part->SetActive(shows);
        }
    }
}

void ShieldEmpEffect::OnShieldRaised() {
    if (IsReady()) {
        _counter = kRestTime + kActiveTime;
    }
}

// Stops the counter at the start of the rest while the shield is up, so the 0.45 seconds only pass
// once it is lowered. If he raises it again too early, at 0.2 for example, the rest starts anew at
// 0.45.
void ShieldEmpEffect::Held() {
    if (!IsReady() && !IsActive()) {
        _counter = kRestTime;
    }
}

void ShieldEmpEffect::Callback(const quastel::AttackFormulaBelt& belt, CuisineData&) {
    if (IsActive()) {
        Launch(belt.defensive->WolrdPosition());
    }
}

void ShieldEmpEffect::Launch(Vec2 place) {
    CuisineData& dish = CuisineData2List_c2::ShieldEmp;
    if (!dish.IsEquipt() || !dish.Initialized()) {
        return;
    }
    _attackFx.AttackData->Damage.BaseValue = dish.GetValueByLevel(0);
    // The level value is a percentage: 50 becomes 0.5. The attack's damage has shared this object
    // since the constructor, so writing the scalar is enough.
    _share->Scalar = dish.GetValueByLevel(1) / 100;
    const auto item = _attackFx.Launch(place);
    if (item && item->Offensive) {
        dish.Add(*item->Offensive);
    }
}

}  // namespace pellorin
