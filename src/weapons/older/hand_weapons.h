#pragma once

#include "combat/older_bullets.h"
#include "weapons/older/hand_items.h"
#include "wildlife/digestion.h"

// The weapons of the older hero, with which he hits, throws, and casts spells.
namespace redev::quastel {

// The hit box for the hero's attacks with the item in his hand. While it is active, it hits each target
// inside it about three times per second.
class HeroMelee : public Component {
public:
    Ref<arms::IWielder> Hero;

    void Fields(FieldList& fields) override { fields.Add("Hero", Hero); }
    void Start() override;
    void Update(float dt) override;
    void OnTriggerStay(Collider& other) override;
    void OnDisable() override { Clear(); }
    void Clear() { _hit.clear(); }  // all targets can be hit again at once

private:
    std::vector<Ref<Collider>> _hit;
    float _clearingCounter = 0;  // seconds until the same targets can be hit again
};

}  // namespace redev::quastel

namespace redev::quastel::arms {

class BulletPool : public PoolBullets {};

// A fist, and the base class of all weapons that the hero swings. A swing activates the hit box for a moment.
class Barehand : public RedevBehaviour, public IHandheld, public ICaster, public IOffensive {
public:
    Ref<IWielder> Hero;
    Ref<Fx> SwingEffect, HitEffect;
    Ref<host::Collider> SwingCollider;  // the hit box
    std::shared_ptr<quastel::AttackData> Data = std::make_shared<quastel::AttackData>();
    std::string Trigger = "ChopBackward";
    arms::Pose HeldBy = Pose::LeftHand;
    std::shared_ptr<redev::ItemData> Item;  // data of the item; null for a fist
    float ChargeGage = 0;

    void Fields(FieldList& fields) override;
    void Start() override;

    void PressDown(const redev::Item* item) override;
    void UpdateWith(float dt) override;
    void OnAnimationSendAttackFrame() override;
    void Show() override { Owner().SetActive(true); }
    void Hide() override;
    void ResetTriggers() override;
    void SetSwingFx(bool on) override { SwingCollider->Owner().SetActive(on); }

    std::string_view PoseDown() const override { return Trigger; }
    arms::Pose Pose() const override { return HeldBy; }
    bool SwingFx() const override { return SwingCollider->Owner().ActiveSelf(); }
    std::string Description() override;
    std::shared_ptr<redev::ItemData> ItemData() const override { return Item; }
    IOffensive* Offensive() override { return this; }

    // --- As an attacker ---
    host::Collider* Collider() const override { return SwingCollider.Get(); }
    int Filter() const override { return FactionFilter::Basic; }
    const quastel::Faction* Faction() const override;
    IDefensive* Self() const override { return Hero->Receiver(); }
    Vec3 PositionFrom() const override;
    std::shared_ptr<quastel::AttackData> AttackData() const override { return Data; }
    Vec3 Velocity() const override;
    void HitCallback(const AttackResult& result) override;

protected:
    virtual void Swing();
    bool HasEaten(const std::shared_ptr<FoodData>& food) const;  // whether this food is in the hero's stomach
    // Shoots a bullet from `from` to `target`. Its hits are reported to the hero.
    void Launch(BulletPool& pool, Vec3 target, float speed, bool turns, Vec3 from);

private:
    float _slashFxCounter = 0;  // how many more seconds the hit box is active
    std::string _description;
};

// A weapon that the hero swings. A sword can also start a special attack (a sword art), if the hero has eaten
// the right dish.
class Weapon : public Barehand {
public:
    static constexpr std::string_view EnSuiZan = "EnSuiZan";

    void PressDown(const redev::Item* item) override;
    void ResetTriggers() override;
};
struct Hammer : Weapon {};
struct TwoHandSpear : Weapon {};

// Hits all targets in its range at the same time.
class Pistol : public Barehand {
protected:
    void Swing() override;
};

// Like Pistol, hits all targets in its range at the same time. If the hero is in the air, the swing also
// lifts him.
class WaterSword : public Barehand {
protected:
    void Swing() override;
};

// --- Magic ---

// Each swing shoots a bullet, and uses up some of the hero's `Will`. Food in the hero's stomach can make this
// cheaper or faster, or change the bullet.
class MagicSpellBase : public Weapon {
public:
    Ref<Object> Gunpoint;
    Ref<BulletPool> PoolBullet, BigFlameBullet;
    Ref<Object> PoisonBoltBuff;  // visible while the bullets are larger than usual
    std::shared_ptr<FoodData> WillTea, TeaFrogSoup, RoastRibbon;
    float ChargeWillConsume = 1;

    void Fields(FieldList& fields) override;
    void Start() override;

protected:
    void Swing() override;
    virtual void SendBullet();
};
struct SpellBook : MagicSpellBase {};

// If the hero has eaten the right food and has enough will, a sickle attacks together with the staff.
class FireStaff : public MagicSpellBase {
public:
    static constexpr float kSickleWillCost = 5;

    std::shared_ptr<FoodData> ShrimpSickle;
    CasterMelee OffensiveSickle;
    Ref<Object> SharpBuff;

    void Fields(FieldList& fields) override;
    void PressDown(const redev::Item* item) override;
    void HitCallback(const AttackResult& result) override;

protected:
    void Swing() override;

private:
    bool HasSickle() const;
};

// Summons a minion instead of shooting a bullet.
class SummonSpellBase_Vruna : public MagicSpellBase {
public:
    GameObjectPool MinionPool;

    void Fields(FieldList& fields) override;
    void Start() override;

protected:
    void SendBullet() override;
};

// A weapon that the hero throws. After that it is used up.
class ThrowingProjectile : public Weapon {
public:
    Ref<arms::BulletPool> BulletPool;
    Ref<Object> GunPoint;
    float speed = 5;  // units per second
    bool Fletching = false;

    void Fields(FieldList& fields) override;

protected:
    void Swing() override;
};

}  // namespace redev::quastel::arms
