#pragma once

#include "bullets/older/bullet_receivers.h"
#include "cuisine/older/fx_rate.h"
#include "cuisine/older/hit_modules.h"
#include "framework/pipeline.h"

// Older dishes that collect stacks and use them up with blows, and older dishes that split shots.
namespace redev::quastel::dishes {

// Each arrow that hits adds `HitToAdd` stacks, and each shot uses up `ShootToConsume` stacks. The more stacks
// there are, the more damage arrows do, and the faster the hero heals.
class ShootingFeeling : public HitModule, public IDescribeForUI {
public:
    static inline Ref<ShootingFeeling> Instance;  // the component that is enabled at the moment, or null

    int Stacks = 0, StacksMax = 10, HitToAdd = 3, ShootToConsume = 2;
    float IncreaseDamageScaler = 1.5f;
    // percent of his health that the hero gets back each second, for each stack
    float LifeRegenerationPercentPerStack = 0.1f;
    Ref<dishes::FxRate> FxRate;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Instance = *this; }
    void OnDisable() override { Instance = nullptr; }
    void Update(float dt) override;
    DamageTypes Calculate(DamageTypes input) override;
    void HitCallback(const AttackFormulaBelt& belt) override;
    void Describe(std::string& text) const override;
    static void ComsumeStacks();  // call this when the hero has shot an arrow

private:
    float Fullness() const { return static_cast<float>(Stacks) / static_cast<float>(StacksMax); }
};

// Jumps and dodges add stacks. The next hit uses all of them up.
class LikeAMonkey : public HitModule, public IDescribeForUI {
public:
    static inline Ref<LikeAMonkey> Instance;

    float Stacks = 0;
    int MaxStacks = 10;
    int IncreaseAttackPercent = 30;
    int SecondsToComsume1Stack = 5;
    Ref<dishes::FxRate> FxRate;

    void Fields(FieldList& fields) override;
    void Start() override { Instance = *this; }
    void Update(float dt) override;
    DamageTypes Calculate(DamageTypes input) override;
    void HitCallback(const AttackFormulaBelt& /*belt*/) override { Stacks = 0; }
    void Describe(std::string& text) const override;
    static void AddStack(int count);  // adds stacks, up to MaxStacks
    static void Fill() { AddStack(Instance ? Instance->MaxStacks : 0); }

private:
    float Fullness() const { return Stacks / static_cast<float>(MaxStacks); }
};

// Stores a part of the damage that the hero's shield absorbs. Adds it to the damage of the next melee blow.
class ShieldRevenge : public HitModule, public IDescribeForUI {
public:
    static inline Ref<ShieldRevenge> Instance;

    float DamageRecieved = 0;
    int DamageRecievedMax = 100, ConvertPercent = 60;
    float ConsumingSpeed = 5;  // how much of the stored damage is lost in each second
    Ref<FxManager> Active;

    void Fields(FieldList& fields) override;
    void Start() override { Instance = *this; }
    void Update(float dt) override;
    DamageTypes Calculate(DamageTypes input) override;
    DamageTypes CalculateForUI(DamageTypes input) override;
    void Describe(std::string& text) const override;
    void Clamp() { DamageRecieved = std::min(DamageRecieved, static_cast<float>(DamageRecievedMax)); }
    static void OnDamageAbsorbed(float damage);  // call this when the hero's shield has absorbed damage
    static void Fill();                          // call this at a perfect dodge or a perfect block
};

// --- Dishes with more, but weaker shots ---

// The hero's weapons shoot more bullets at once, in a wider fan.
class AddingProjectile : public Component, public IDescribeForUI {
public:
    Ref<Pipeline2BeltFloatAdd> Pipeline2BeltFloatAddCount, Pipeline2BeltFloatAddAngle;
    std::string Description = "投射物增加{0}個，擴散角度增加{1}%。";

    void Fields(FieldList& fields) override;
    void OnEnable() override { Change(true); }
    void OnDisable() override { Change(false); }
    void Describe(std::string& text) const override;

private:
    void Change(bool joins);
};

class DamageModuleOfAddingBulletsCount : public DamageModule, public IDescribeForUI {
public:
    Ref<dishes::AddingProjectile> AddingBulletsCount;
    float TargetDps = 1.2f;  // damage of all bullets together, as a factor of the damage of a single bullet
    std::string Description = "每個投射物傷害減少{0}%";

    void Fields(FieldList& fields) override;
    DamageTypes Calculate(DamageTypes input) override { return input * FactorPerBullet(); }
    void Describe(std::string& text) const override;

private:
    float FactorPerBullet() const;
};

// --- A shield of water that takes bullets for the hero ---

class WaterShield : public Component, public IDescribeForUI {
public:
    Ref<quastel::Defensive> Defensive;
    Ref<FxManager> fxActive;       // visible while the shield can absorb a hit
    float ReviveingDuration = 10;  // seconds until the shield comes back

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    void Describe(std::string& text) const override;

private:
    std::optional<std::vector<Ref<bullethell2d::BulletRecieverPosition>>> _receivers;
    float _revivingCounter = 0;
};

}  // namespace redev::quastel::dishes
