#pragma once

#include <array>

#include "combat/battle_manager.h"
#include "combat/defensive_fx.h"
#include "combat/older_bullets.h"
#include "components/animation_event.h"
#include "components/fx.h"
#include "components/fx_manager.h"
#include "framework/after_images.h"
#include "framework/locomotion.h"
#include "framework/pools.h"
#include "older_bosses/creature_status.h"
#include "ui/chapter/status_bars.h"
#include "wildlife/brain.h"

// The King of the Forest in his first fight. He flies, and shoots with one pattern of bullets until he has no
// health left. Then he refills his health and continues with the next pattern. `BossGrillAnger`
// (grill_mind.h) chooses his moves. His clips call `CallbackWithNumber`, for example when a blow lands.
namespace redev::quastel {

enum class BulletSpellCard { SingleBullet, MachingGun, Shotgun, StrongBullet, LastSpell };

class BossGrill : public RedevBehaviour,
                  public IDefensive,
                  public IMotorNerve,
                  public IAnimationEventListener {
public:
    static constexpr float HealthMax = 500;

    // Returns the king in the present scene, or null.
    static BossGrill* Instance();
    static bool Showing() { return _showing; }
    static void SetShowing(bool showing);

    // --- What an editor sets ---
    Ref<ICreatureStatusEvent> StatusEvent;  // is notified when the king leaves
    PoolBullet _bullets, _smallBullets, _bulletCrescent;
    Ref<Object> _gunpoint, _handRoot;  // the gun's muzzle, and the arm that points where the king looks
    Ref<Body> _rigidbody;
    Ref<redev::AnimationEvent> _AnimationEvent;
    GameObjectPool _flyCatcherPool;
    Ref<Animator> _animator;
    redev::FaceRotator _faceRotator;
    std::array<CasterMelee, 2> _telportDamages, _melees;
    CasterMelee _dashOffensive, _groundFire;
    Ref<redev::AfterImageFx> _AfterImageFx;
    Ref<FxManager> _spellBreakFx;
    Ref<FxManager> _untouchableFx;  // switched on while the king recovers for another round
    PoolFx<redev::Fx> _warningPoo, _groundFirePool;
    const quastel::Faction* _faction = nullptr;
    Ref<host::Collider> _damageReciever;
    Ref<DefensiveFx> _Defensive;
    Ref<HealthBar> _bar;

    // --- The king's state ---
    float Health = HealthMax;
    // IsStucked is true while a clip controls the king, for example in an attack. Then he can't fly, aim or
    // shoot.
    bool Dead = false, IsStucked = false, InSpellCard = false;
    float _gunCharge = 0;  // charge of the gun; above 2 the next shot is a big one

    void Start() override;
    void OnDisable() override;
    void Update(float dt) override;

    // --- Steering ---
    void SetStick(Vec2 direction) override { _stick = direction; }
    void Jump() override {}
    void Look(Vec2 position) override;
    void Act(const ActionArgs& action) override;

    // --- Moves; the king ignores most of them while `IsStucked` ---
    void Shoot(Vec2 target);
    void Melee1() { StrikeWith("BossGrillMelee1"); }
    void Melee2() { StrikeWith("Melee"); }
    void PrepareToCatch(Vec2 position);
    void PrepareToTelport(Vec2 position);
    void PrepareToDash();
    void Retreat();
    void WarnMark(Vec2 position);
    void SwitchBullet(BulletSpellCard pattern) { _BulletSpellCard = pattern; }
    BulletSpellCard CurrentSpellCard() const { return _BulletSpellCard; }
    void CastSpellCard();
    void Revive();
    CasterMelee& MeleeCaster();  // the area in which the king can strike

    // --- Called by the king's clips ---
    void Callback() override {}
    void CallbackWithNumber(int event) override;

    // --- When the king is hit ---
    DamageTypes Scaler() const override { return DamageTypes::One; }
    void Hurt(const AttackResult& result) override;
    host::Collider* Collider() const override { return _damageReciever.Get(); }
    const quastel::Faction* Faction() const override { return _faction; }
    Vec3 Velocity() const override { return _rigidbody->Velocity(); }
    void SetVelocity(Vec3 velocity) override { _rigidbody->SetVelocity(velocity.XY()); }
    const RedevRadioData* HealthGauge() const override;

private:
    void SetDead(bool dead);
    void StrikeWith(std::string_view state);
    void Send(CasterMelee& attack);
    void Fire();
    void Fire(Bullet* bullet, Vec3 target, float speed);
    Vec3 Aim() const;  // returns a distant point in the direction of the king's arm
    void Crescent(float dt, Vec2 target);
    void BothCrescents();
    void Catch();
    void Telport(Vec2 target);
    void Dash();
    void FreeStuck();
    void Retreated();

    void BurnGround(float dt);
    void UpdateSpellCard(float dt);
    void FireMachineGun(float dt);
    void Fly();

    static inline bool _showing = false;

    Vec2 _stick, _lookAt, _catchTarget, _telportTo, _dashTarget;
    BulletSpellCard _BulletSpellCard = BulletSpellCard::SingleBullet;
    int _machingunBullets = 0;
    bool _dashing = false;
    // Seconds until the next shot, catcher, wave and fire.
    float _machinggunCounter = 0, _catcherCounter = 0, _CrescentCounter = 0, _groundFireFx = 0;
    mutable RedevRadioData _gauge;
};

// Lets developers show and hide the king with F1.
class BossGrillFactory : public Component, public ICreatureStatusEvent {
public:
    void Start() override;
    void Update(float dt) override;
    void Retreated() override;
};

}  // namespace redev::quastel
