#pragma once

#include "bullets/older/bullet_receivers.h"
#include "cuisine/older/fx_rate.h"
#include "cuisine/older/hit_modules.h"
#include "framework/pipeline.h"

// Older dishes that gather charges and spend them on blows, and older dishes that split shots.
namespace redev::quastel::dishes {

// Arrows that hit add charges, and each shot spends some. The more charges, the harder arrows hit, and the
// faster the hero heals.
class ShootingFeeling : public HitModule, public IDescribeForUI {
public:
    static inline Ref<ShootingFeeling> Instance;  // the enabled instance; null if there is none

    int Stacks = 0, StacksMax = 10, HitToAdd = 3, ShootToConsume = 2;
    float IncreaseDamageScaler = 1.5f;
    float LifeRegenerationPercentPerStack = 0.1f;  // per second
    Ref<dishes::FxRate> FxRate;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Instance = *this; }
    void OnDisable() override { Instance = nullptr; }
    void Update(float dt) override;
    DamageTypes Calculate(DamageTypes input) override;
    void HitCallback(const AttackFormulaBelt& belt) override;
    void Describe(std::string& text) const override;
    static void ComsumeStacks();  // called when an arrow was shot

private:
    float Fullness() const { return static_cast<float>(Stacks) / static_cast<float>(StacksMax); }
};

// Jumps and dodges add charges, and the next hit spends all of them.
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
    static void AddStack(int count);  // adds charges, up to MaxStacks
    static void Fill() { AddStack(Instance ? Instance->MaxStacks : 0); }

private:
    float Fullness() const { return Stacks / static_cast<float>(MaxStacks); }
};

// Stores a part of the damage that the hero's shield absorbs, and adds it to the next melee blow.
class ShieldRevenge : public HitModule, public IDescribeForUI {
public:
    static inline Ref<ShieldRevenge> Instance;

    float DamageRecieved = 0;
    int DamageRecievedMax = 100, ConvertPercent = 60;
    float ConsumingSpeed = 5;  // per second
    Ref<FxManager> Active;

    void Fields(FieldList& fields) override;
    void Start() override { Instance = *this; }
    void Update(float dt) override;
    DamageTypes Calculate(DamageTypes input) override;
    DamageTypes CalculateForUI(DamageTypes input) override;
    void Describe(std::string& text) const override;
    void Clamp() { DamageRecieved = std::min(DamageRecieved, static_cast<float>(DamageRecievedMax)); }
    static void Absorbed(float damage);  // called when the hero's shield has absorbed damage
    static void Fill();                  // called at a perfect dodge or block
};

// --- Dishes with more, but weaker shots ---

// Adds shots to those of the hero's weapons, in a wider fan.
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
    float TargetDps = 1.2f;  // damage of all shots together, relative to a single shot
    std::string Description = "每個投射物傷害減少{0}%";

    void Fields(FieldList& fields) override;
    DamageTypes Calculate(DamageTypes input) override { return input * OfEach(); }
    void Describe(std::string& text) const override;

private:
    float OfEach() const;
};

// --- A shield of water that takes bullets for the hero ---

class WaterShield : public Component, public IDescribeForUI {
public:
    Ref<quastel::Defensive> Defensive;
    Ref<FxManager> fxActive;       // visible as long as the shield can absorb a hit
    float ReviveingDuration = 10;  // seconds from one renewal to the next

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    void Describe(std::string& text) const override;

private:
    std::optional<std::vector<Ref<bullethell2d::BulletRecieverPosition>>> _receivers;
    float _revivingCounter = 0;
};

}  // namespace redev::quastel::dishes
