/*
 * Runs a walking flower from its first frame to the removal of its withered body. UpdateWith sends
 * decay through Hurt, counts down the timers that Feeling reads and sets the drag, while
 * FixedUpdateWith turns the stick into speed. Hurt is where the poppy drops its remains and is
 * switched off, whether the damage comes from a fight, from water or from decay. OnEnable resets
 * what the last life left behind, so that the same object can live again.
 */
#include "wildlife/poppy.h"

#include "host/base/random.h"
#include "host/drawing/camera.h"
#include "wildlife/creature_utility.h"
#include "world/drop_items.h"

namespace redev::quastel {
namespace {

constexpr float kCorpseRemovalHealth = -100;
constexpr float kFlowerChance = 0.3f;
constexpr float kScaredSeconds = 5;
// Seconds until the poppy wants to mate again. A random time of up to the same length is added.
constexpr float kMatingInterval = 60;
constexpr float kMinMovingSpeed = 0.3f, kMovingDrag = 1, kStandingDrag = 5;
constexpr float kMinStickSquared = 0.1f;
constexpr float kGrownScale = 2, kPowderAge = 100;
constexpr float kDizzySeconds = 3;

}  // namespace

// --- Poppy::LSD ---

void Poppy::LSD::HitCallback(const AttackResult& result) {
    CasterMelee::HitCallback(result);
    const IHero* hero = BattleManager::Instance().Hero();
    const Camera* camera = Camera::Main();
    if (!hero || !camera || !result.Defensive || result.Defensive->Collider() != hero->DamageReciever()) {
        return;
    }
    _lsd = camera->Owner().Get<CameraPostEffect>();
    if (_lsd) {
        _lsd->SetEnabled(true);
        // Another hit restarts the three seconds instead of adding to them.
        _counter = kDizzySeconds;
    }
}

// Switches the camera's effect off when its time is over. Does nothing if this poppy hasn't switched it on.
void Poppy::LSD::UpdateWith(float dt) {
    if (_counter <= 0) {
        return;
    }
    _counter -= dt;
    if (_counter <= 0 && _lsd) {
        _lsd->SetEnabled(false);
    }
}

// --- Poppy ---

void Poppy::Fields(FieldList& fields) {
    LightCreature::Fields(fields);
    fields.Add("Stem", Stem).Add("Flower", Flower);
}

void Poppy::OnEnable() {
    LightCreature::OnEnable();
    // Hurt moves a dead poppy to LayerRolling, so a reused one has to be put back.
    Shape->Owner().Layer = CreatureUtility::LayerCreature;
    _stemDropped = _flowerDropped = false;
    Age = 0;
}

void Poppy::OnDisable() {
    // Passing the full duration ends the effect at once: the counter is at most 3, and 3 - 3 = 0
    // switches it off. Otherwise the view would keep swaying, because an inactive poppy no longer
    // counts down.
    Dizziness.UpdateWith(kDizzySeconds);
}

void Poppy::Start() {
    LightCreature::Start();
    BattleManager::Instance().AddFixedUpdater(*this);
}

void Poppy::OnTriggerEnter(host::Collider& other) {
    DropItem* drop = BattleManager::Instance().FindDropItem(other);
    if (drop && !drop->Picked && drop->ItemData && drop->ItemData->Key() == BonePowder) {
        Age += kPowderAge;
        Owner().SetLocalScale({kGrownScale, kGrownScale, kGrownScale});
        drop->Pick();
    }
}

void Poppy::UpdateWith(float dt) {
    if (!IsActive()) {
        return;
    }
    Animator->SetBool("Dead", IsDead());
    Water.UpdateWith(*Rigidbody, *Shape);
    // Water and death both cost health here in each frame. A dead poppy goes on losing it below
    // zero until Hurt finds -100 or less and removes the body.
    if (IsDead() || Water.InWater()) {
        Hurt(AttackResult::Senescence(dt, *this));
    }
    if (IsDead() || !Rigidbody->Simulated) {
        return;
    }
    Age += dt;
    const bool moves = std::abs(Rigidbody->Velocity().x) > kMinMovingSpeed;
    Animator->SetBool("Moving", moves);
    Rigidbody->Drag = moves ? kMovingDrag : kStandingDrag;
    if (moves) {
        Face.SetFaceRight(Stick.x > 0);
    }
    _battleCooldown -= dt;
    _saintCooldown -= dt;
    Dizziness.UpdateWith(dt);
    Animator->SetBool("Bloom", true);
    if (_saintCooldown <= 0) {
        _saintCooldown = kMatingInterval * (1 + RandomValue());
    }
    Rest.UpdateWith(dt);
}

void Poppy::FixedUpdateWith(float) {
    // The lengths are squared, so the stick needs a length of about 0.32: {0.3, 0} gives 0.09 and
    // is ignored. No speed is set then, and the drag from UpdateWith slows the poppy down.
    if (IsActive() && !IsDead() && Stick.LengthSquared() >= kMinStickSquared) {
        SetSpeed(Stick.x);
    }
}

void Poppy::Hurt(const AttackResult& result) {
    LightCreature::Hurt(result);
    _battleCooldown = kScaredSeconds;
    if (IsDead()) {
        // On this layer the dead poppy blocks nobody.
        Shape->Owner().Layer = CreatureUtility::LayerRolling;
        LeaveRemains();
    }
    if (Health.value <= kCorpseRemovalHealth) {
        Owner().SetActive(false);
    }
}

// Hurt calls this again in each frame while the body withers, so the flags limit the poppy to one
// stem and one flower per life.
void Poppy::LeaveRemains() {
    BattleManager& battle = BattleManager::Instance();
    if (!_flowerDropped && RandomValue() < kFlowerChance) {
        battle.Drop(*Flower, Owner().Position().XY());
        _flowerDropped = true;
    }
    if (!_stemDropped) {
        battle.Drop(*Stem, Owner().Position().XY());
        _stemDropped = true;
    }
}

redev::Feeling Poppy::Feeling() const {
    return _battleCooldown > 0   ? redev::Feeling::Scared
           : _saintCooldown <= 0 ? redev::Feeling::Love
                                 : redev::Feeling::None;
}

}  // namespace redev::quastel
