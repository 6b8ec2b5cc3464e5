/*
 * Steers the emitters, followers and animators of older bosses by writing new values into other
 * components, mostly in each frame, so values set there by other code don't last.
 * `RestForHeroAttack` sits above `SpellCardEmitter`: it switches that driver and the bullet
 * emitter beside it on and off together. The animator states at the end find their spell or
 * council through shared lookups, and skip that part of their work if there is none.
 */
#include "older_bosses/emitter_drivers.h"

#include "combat/battle_manager.h"
#include "framework/geometry.h"
#include "host/base/log.h"
#include "host/scene/scene.h"

namespace redev::quastel {

// --- SpellCardEmitter ---

void SpellCardEmitter::Fields(FieldList& fields) {
    fields.Add("Duration", Duration).Add("From", From).Add("To", To);
}

void SpellCardEmitter::Update(float dt) {
    if (!_BulletEmitter) {
        _BulletEmitter = Owner().Get<bullethell2d::BulletEmitter>();
    }
    _counter -= dt;
    // The ratio falls from 1 to 0 as the time runs out, so `To` comes first. With `From` 1, `To` 5
    // and half of the time left, this gives 3 pairs and a count of 7. The count is always odd.
    const auto pairs =
        static_cast<int>(Lerp(static_cast<float>(To), static_cast<float>(From), _counter / Duration));
    _BulletEmitter->Count.Constant = static_cast<float>(2 * pairs + 1);
}

// --- RestForHeroAttack ---

void RestForHeroAttack::Fields(FieldList& fields) {
    fields.Add("SpellCardEmitter", SpellCardEmitter);
    fields.Add("Druation", Druation).Add("DurationRest", DurationRest);
}

void RestForHeroAttack::OnEnable() {
    // The attack begins with a rest.
    SpellCardEmitter->SetEnabled(false);
    _counter = DurationRest;
}

void RestForHeroAttack::Update(float dt) {
    if (IsTimesUp(_counter, dt)) {
        // `fires` is the new condition, the opposite of the present one, and selects how long it
        // lasts.
        const bool fires = !SpellCardEmitter->Enabled();
        SpellCardEmitter->SetEnabled(fires);
        _counter = fires ? Druation : DurationRest;
    }
    // Repeated in each frame to keep both in step. If only the driver were off, the emitter would
    // continue with its last count.
    SpellCardEmitter->Owner().Get<bullethell2d::BulletEmitter>()->SetEnabled(SpellCardEmitter->Enabled());
}

// --- HealthScaler ---

void HealthScaler::Fields(FieldList& fields) {
    fields.Add("BulletEmitter", BulletEmitter).Add("Defensive", Defensive).Add("From", From).Add("To", To);
}

void HealthScaler::Update(float) {
    // Full health gives `From`, and no health gives `To`. With `From` 2 and `To` 6, a quarter of
    // the health gives a speed of 5.
    BulletEmitter->Speed.Constant = Lerp(To, From, Defensive->CurrentHealth.rate());
}

// --- Objects that follow others ---

void FollowHeroPosition::Update(float) {
    const IHero* hero = BattleManager::Instance().Hero();
    // Without a hero the object goes to the origin.
    Transform->SetPosition(hero ? hero->WorldPosition() : Vec2());
}

void PositionFollowLerp::Fields(FieldList& fields) {
    fields.Add("Transform", Transform).Add("Target", Target).Add("StartPosition", StartPosition);
    fields.Add("Lerping", Lerping);
}

void PositionFollowLerp::OnEnable() {
    // Without a `StartPosition` the object continues from its last stored position.
    if (StartPosition) {
        _position = StartPosition->Position().XY();
    }
}

void PositionFollowLerp::FixedUpdate(float) {
    // Covers a fixed share of the distance per step, regardless of `dt`: with `Lerping` 0.1, a
    // distance of 10 shrinks to 9, then to 8.1.
    _position = Lerp(_position, Target->Position().XY(), Lerping);
    Transform->SetPosition(_position);
}

void PerpendicularStartingAngle::Fields(FieldList& fields) {
    fields.Add("ToRotate", ToRotate).Add("RoateDegree", RoateDegree);
}

void PerpendicularStartingAngle::Update(float) {
    const Vec2 place = Owner().Position().XY(), way = place - _lastPosition;
    // An object at rest has no direction, so the last angle is kept.
    if (way.LengthSquared() > 0) {  // RoateDegree is a clockwise angle, so the next line subtracts it
        ToRotate->SetAngles({0, 0, Degree(way) - RoateDegree});
    }
    _lastPosition = place;
}

// --- KuSpell ---

KuSpell* KuSpell::Instance() {
    static Ref<KuSpell> instance;
    // Searches only while no spell is known, and again after the known one is gone.
    if (!instance) {
        instance = host::FindFirst<KuSpell>(true);
    }
    return instance.Get();
}

void KuSpell::Fields(FieldList& fields) {
    fields.Add("AnimatorGrill", AnimatorGrill).Add("AnimatorKuMoving", AnimatorKuMoving);
    fields.Add("Mover", Mover).Add("FaceManager", FaceManager).Add("Forward", Forward);
}

void KuSpell::OnDisable() {
    if (AnimatorKuMoving) {
        AnimatorKuMoving->Owner().SetActive(false);
    }
}

void KuSpell::Update(float) {
    const bool moverLooksRight = Mover->LocalAngles().z == 0;
    // The flag is true when the mover and the face point in opposite directions. Only an angle of
    // exactly 0 counts as right.
    AnimatorGrill->SetBool(Forward, moverLooksRight != FaceManager->FaceRight());
    if (AnimatorKuMoving->Owner().IsActive() && AnimatorKuMoving->IsIn("New State")) {
        AnimatorKuMoving->Owner().SetActive(false);
    }
}

void EndOfKuSpell::OnEnter(Animator& animator) {
    if (DebugLog) {
        host::LogMessage("OnStateEnter");
    }
    if (const KuSpell* spell = KuSpell::Instance()) {
        spell->AnimatorGrill->SetBool(BossGrillSpellKu, false);
    }
    animator.Owner().SetActive(false);
}

// --- States that make a council act ---

void CouncilPush::Push(Animator& animator) {
    constexpr float kStuckTime = 2;  // seconds; most actions replace this by their own time when they start
    ActionCouncil* council = AnimatorToAcionCouncil::TryGet(animator);
    if (!council) {
        return;
    }
    if (ActionBase* current = council->Current()) {
        current->StuckCounter = kStuckTime;
    }
    // The result is dereferenced at once, so `ForceChoose` has to find an action.
    council->Act(*council->ForceChoose());
}

void Council2PushUpdate::OnUpdate(Animator& animator) {
    ActionCouncil2Dicionary* councils = ActionCouncil2Dicionary::Instance();
    if (!councils) {
        return;
    }
    const auto found = councils->AnimatortoActionConcil2.find(animator);
    // An entry may exist with an empty reference, so both are checked. `find` doesn't add an entry
    // for an unknown animator, as `[]` would.
    if (found != councils->AnimatortoActionConcil2.end() && found->second) {
        found->second->Act();
    }
}

}  // namespace redev::quastel
