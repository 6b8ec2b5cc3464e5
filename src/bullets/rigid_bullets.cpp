/*
 * Fires bullets that the physics engine moves, and uses them again and again. Install makes
 * MaxCount bullets and keeps them out of sight; Launch takes the next ones in turn. Hits on
 * defenders arrive in Callback and contacts with solid things in OnCollisionEnter, and both lead
 * to AfterHit, which costs health. A bullet goes back out of sight when its health, distance or
 * time is used up, or when the wall in which it sticks changes.
 */
#include "bullets/rigid_bullets.h"

#include <algorithm>
#include <cmath>

#include "combat/attack_data.h"
#include "combat/trigger_attack.h"
#include "components/game/sfx.h"
#include "cuisine/poisons.h"
#include "engine/asset_manager.h"
#include "framework/collections.h"
#include "framework/geometry.h"
#include "framework/layers.h"
#include "host/drawing/sprite.h"
#include "host/physics/physics.h"
#include "monsters/monster_needs.h"
#include "progress/user_status.h"
#include "scene/battle_area.h"
#include "weapons/weapon_data2.h"

namespace pellorin {
namespace {

constexpr const char* kAttackPart = "TriggerAttack";

// Adds a trigger with the shape of the bullet's own collider, for the bullet's attack.
host::Collider& CopyShape(const host::Collider& shape, Object& bullet) {
    Object& object = CreateObject("copyFrom:" + shape.Owner().Name(), &bullet);
    object.SetLocalPosition({});
    if (const auto* box = dynamic_cast<const host::BoxCollider*>(&shape)) {
        auto& copy = object.Add<host::BoxCollider>();
        copy.Size = box->Size;
        copy.Offset = box->Offset;
        return copy;
    }
    // Shapes other than boxes and circles also get a circle, which then keeps its default size.
    auto& copy = object.Add<host::CircleCollider>();
    if (const auto* circle = dynamic_cast<const host::CircleCollider*>(&shape)) {
        copy.Size = circle->Size;
    }
    copy.Offset = shape.Offset;
    return copy;
}

}  // namespace

void BouncingArrow::Collide(BulletRigidBody& bullet, const host::Contact& contact) {
    const Vec2 normal = contact.Normal.Length() > 0 ? contact.Normal : Vec2{0, 1};
    const Vec2 speed = contact.RelativeVelocity;
    // Mirrors the relative velocity at the normal: (-1, 1) with the normal (0, 1) gives (1, 1).
    // Only the direction is used, so the bullet leaves with OriginalSpeed however hard the contact
    // was.
    const Vec2 way = (normal * (2 * Dot(normal, speed)) - speed).Normalized();
    bullet.Rigidbody->SetVelocity(way * bullet.OriginalSpeed);
}

// --- BulletRigidBody ---

void BulletRigidBody::Setup(BulletEmitter2RigidBody& emitter, int damage, bool isHero) {
    _emitter = &emitter;
    // Read before PointTo changes the angle for the first time, because PointTo adds it to each
    // direction.
    _ownTurn = Owner().LocalAngles().z;
    Rigidbody = Owner().GetOrAdd<host::Body>();
    // Update turns a fletching bullet along its flight, so physics must not turn it as well.
    Rigidbody->FreezeRotation = emitter.Rotating == Rotating::Fletching;
    std::vector<host::Collider*> all;
    Owner().CollectBelow(all, true);
    // If there is a trigger among the colliders, only the triggers are kept; otherwise all
    // colliders are.
    const bool anyTrigger = std::ranges::any_of(all, &host::Collider::IsTrigger);
    for (host::Collider* collider : all) {
        if (collider->IsTrigger == anyTrigger) {
            Colliders.emplace_back(*collider);
        }
    }
    // Guarantees at least one collider, because the attack may copy the first one below.
    if (Colliders.empty()) {
        Colliders.emplace_back(Owner().Add<host::CircleCollider>());
    }
    for (const Ref<host::Collider>& collider : Colliders) {
        collider->Owner().Layer = FallingLayer;
    }
    // A bullet without damage gets no attacker, so Offensive can be empty and other methods check
    // it.
    if (damage > 0) {
        const Object* part = Owner().Find(kAttackPart);
        host::Collider* shape = part ? part->Get<host::Collider>() : nullptr;
        // A copied shape is made after Colliders was filled, so Toggle doesn't switch it. Such a
        // bullet can hurt while its own colliders are still off.
        host::Collider& attack = shape ? *shape : CopyShape(*Colliders.front(), Owner());
        attack.IsTrigger = true;
        Offensive = quastel::Offensive::Create(attack, isHero, damage);
        // The attacker calls this bullet at each hit. The shared_ptr doesn't own the bullet, because the
        // attacker is destroyed together with it.
        Offensive->AddHitCallbackDistincly({std::shared_ptr<void>(), static_cast<IHitCallback2*>(this)});
    }
    MoveOutOfSight();
}

void BulletRigidBody::Launch(Vec2 position, int health) {
    StartPosition = position;
    Owner().SetPosition(position);
    Rigidbody->Simulated = true;
    // An arrow that stuck in a wall was made kinematic; this lets it fly again.
    Rigidbody->Kind = host::BodyKind::Dynamic;
    Health = health;
    Age = 0;
    SetAttacking(true);
    // The colliders stay off until the bullet is farther than DistanceEnableCollision from its
    // start, so it doesn't collide with things right there.
    Toggle(false);
    Alive = JustLaunched = true;
}

void BulletRigidBody::Update(float dt) {
    if (!Alive) {
        return;
    }
    // The straight distance from the start, not the length of the path. A bullet that bounces
    // about near its start ends by its age instead.
    const float flown = host::Distance(Owner().Position().XY(), StartPosition);
    // Stick turns the colliders off, and without the second check they would come on again in the
    // next frame.
    if (flown > _emitter->DistanceEnableCollision && !Sticks()) {
        Toggle(true);
    }
    Age += dt;
    if (flown > _emitter->Distance || Age > _emitter->Seconds || (Sticks() && !IsWallStillThere())) {
        Die();
    } else if (_emitter->Rotating == Rotating::Fletching && Rigidbody->Velocity() != Vec2{}) {
        // Skipped at zero velocity, which has no direction; the bullet then keeps its angle.
        PointTo(Rigidbody->Velocity());
    }
}

void BulletRigidBody::Toggle(bool on) {
    for (const Ref<host::Collider>& collider : Colliders) {
        if (collider) {
            collider->SetEnabled(on);
        }
    }
}

void BulletRigidBody::MoveOutOfSight() {
    Alive = false;
    SetAttacking(false);
    Rigidbody->Simulated = false;
    Owner().SetPosition(BattleArea::OuterSpace());
}

void BulletRigidBody::SetAttacking(bool attacking) {
    if (Offensive) {
        Offensive->Owner().Get<host::Collider>()->SetEnabled(attacking);
    }
}

void BulletRigidBody::Die() {
    // The burst needs the bullet's place, so it comes before the move.
    _emitter->Burst(Owner().Position().XY());
    MoveOutOfSight();
}

void BulletRigidBody::AfterHit(bool isMeat, Vec2 place) {
    for (const auto& callback : _emitter->CollidingCallbacks) {
        callback->Collide(*this);
    }
    _emitter->Burst(place);
    // Health counts hits: with 3, the third hit ends the bullet. It doesn't call Die, because that
    // would burst a second time.
    if (--Health <= 0) {
        MoveOutOfSight();
    }
    const std::string& flesh = _emitter->CollidingToMeatSfx;
    // The meat sound is used only if one is set; otherwise the general sound plays, or none if
    // that is empty too.
    if (const std::string& sound = isMeat && !flesh.empty() ? flesh : _emitter->CollidingSfx;
        !sound.empty()) {
        Sfx::PlayOneShot(sound, place);
    }
}

void BulletRigidBody::PointTo(Vec2 direction) {
    // If the prefab is turned by -90 degrees, a flight straight up (90 degrees) gives the angle 0.
    Owner().SetLocalAngles({0, 0, _ownTurn + redev::Degree(direction)});
}

void BulletRigidBody::Callback(const quastel::AttackFormulaBelt& belt) {
    // Ignores hits that are reported after the bullet was put away. A weakness spot costs no
    // health and causes no burst.
    if (Alive && belt.defensive && !belt.defensive->IsWeaknessSpot) {
        AfterHit(belt.defensive->IsMeat(),
                 _emitter->BurstsInTarget ? belt.defensive->WolrdPosition() : Owner().Position().XY());
    }
}

void BulletRigidBody::OnCollisionEnter(const host::Contact& contact) {
    if (!Alive) {
        return;
    }
    // A contact costs health like a hit, so it can end the bullet; that is why Alive is checked
    // again before the arrow may stick.
    AfterHit(false, Owner().Position().XY());
    if (ColldingDelegate) {
        ColldingDelegate->Collide(*this, contact);
    } else if (const auto attack = _emitter->AttackData();
               Alive && attack && attack->IsArrow && contact.Other && !contact.Other->OwnBody()) {
        // Only an arrow with health left and without a delegate gets here, and only at a collider
        // that has no body of its own.
        Stick(contact);
    }
}

// Places the arrow so that only its head is inside the wall, even if the arrow hit at a flat angle or has
// flown a little farther since the contact.
void BulletRigidBody::Stick(const host::Contact& contact) {
    // Distance from the wall's surface to the arrow's middle, as a fraction of the arrow's length.
    constexpr float kOutsideFraction = 0.26f;
    // Sine of the smallest angle between the arrow and the wall. An arrow that hits at a smaller angle is
    // turned until it has this angle.
    constexpr float kMinSlope = 0.4f;
    Rigidbody->SetVelocity({});
    Rigidbody->Kind = host::BodyKind::Kinematic;
    Toggle(false);  // disables the arrow's colliders; otherwise other arrows would bounce off this one
    _wall = *contact.Other;
    // Remembered so that IsWallStillThere notices when the wall moves or changes its size.
    _wallPlace = _wall->Bounds();

    const auto* look = Owner().GetBelow<host::Sprite>();
    const float length = look ? look->Image->WorldArea().Size().x * Owner().LocalScale().x : 0;
    const Vec2 place = Owner().Position().XY(), out = contact.Normal;
    const QueryFilter wall{.Layers = 1u << contact.Other->Owner().Layer, .Triggers = false};
    // Starts one length outside and looks two lengths inwards, so it finds the surface whether the
    // arrow's middle is in front of it or behind it. With length 1, a distance of 1.2 means 0.2
    // outside, and 0.7 means 0.3 inside. A distance of 0 is treated as if the middle were on the
    // surface.
    const float down = CastRay(place + out * length, out * -1, 2 * length, wall).Distance;
    const float above = down > 0 ? down - length : 0;

    // Takes the flight direction from the angle, because the velocity was set to zero above.
    const Vec2 came = redev::Rotate({1, 0}, Owner().LocalAngles().z - _ownTurn);
    // The sine of the angle to the wall: 1 is head-on, and 0.1 is raised to 0.4.
    const float into = std::clamp(-Dot(came, out), kMinSlope, 1.0f);
    // Puts together a direction of length 1 from a part along the wall and a part into it. With
    // 0.4 into the wall, about 0.92 goes along it.
    const Vec2 way = (came - out * Dot(came, out)).Normalized() * std::sqrt(1 - into * into) - out * into;
    PointTo(way);
    // Moving by above / into along the arrow brings its middle to the surface, and the second term
    // pulls it back out. With above 0.2, into 0.4 and length 1, it moves 0.5 - 0.26 = 0.24
    // forwards.
    Owner().SetPosition(place + way * (above / into - length * kOutsideFraction));
}

bool BulletRigidBody::IsWallStillThere() const {
    // False if the wall was destroyed, switched off or moved; Update then ends the arrow.
    return _wall && _wall->IsActive() && _wall->Bounds() == _wallPlace;
}

// --- BulletEmitter2RigidBody ---

BulletEmitter2RigidBody::~BulletEmitter2RigidBody() {
    // The bullets use their emitter in Update and at hits, so they must not outlive it.
    DestroyBullets();
}

void BulletEmitter2RigidBody::DestroyBullets() {
    for (const Ref<BulletRigidBody>& bullet : Bullets) {
        if (bullet) {
            DestroyNow(&bullet->Owner());
        }
    }
    Bullets.clear();
}

std::shared_ptr<BulletEmitter2> BulletEmitter2RigidBody::Copy() const {
    auto copy = std::make_shared<BulletEmitter2RigidBody>(*this);
    copy->EmitPattern = EmitPattern->Copy();
    // These bullets belong to the original. If the copy kept them, its destructor would destroy
    // them.
    copy->Bullets.clear();
    return copy;
}

bool BulletEmitter2RigidBody::IsInstalled() const {
    // Also checks that the first bullet still exists, because the list keeps its length when
    // bullets are destroyed elsewhere. With MaxCount 0 the emitter never counts as installed.
    return CountOf(Bullets) == MaxCount && MaxCount > 0 && Bullets.front();
}

void BulletEmitter2RigidBody::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(BodyUse::Bullet, PrefabPath_relateToRoot, true);
    if (CollidingFx) {
        needs.Add(*CollidingFx);
    }
}

void BulletEmitter2RigidBody::Install(Object& root, bool isHero) {
    // An empty path or a child that isn't found leads to the default bullet.
    Object* prefab =
        PrefabPath_relateToRoot.empty() ? nullptr : RelativeToPrefab(PrefabPath_relateToRoot).GetChild(root);
    if (!prefab) {
        prefab = AssetManager::Instance->DefaultBullet.Get();
    }
    if (CollidingFx) {
        CollidingFx->Install(root, isHero, AssetManager::Instance->DefaultBulletEndFx.Get());
        CollidingFx->AttackData->Initialize(root, isHero);
    }
    // A second Install replaces the bullets, so their number stays at MaxCount.
    DestroyBullets();
    for (int i = 0; i < MaxCount; ++i) {
        Bullets.emplace_back(Make(*prefab, root, isHero));
    }
    // Comes last, so that the callbacks find the bullets already made.
    for (const auto& callback : CollidingCallbacks) {
        callback->Initialize(*this, root, isHero);
    }
}

BulletRigidBody& BulletEmitter2RigidBody::Make(const Object& prefab, Object& root, bool isHero) {
    Object& copy = CopyAt(prefab, BattleArea::OuterSpace());
    auto& bullet = copy.Add<BulletRigidBody>();
    // Setup creates the attacker, so it must run before Offensive is used below.
    bullet.Setup(*this, Damage().AsInt(), isHero);
    if (!bullet.Offensive) {
        return bullet;
    }
    bullet.Offensive->Apply(AttackData());
    bullet.Offensive->TriggerAttack()->Cooldown = TriggerCooldown;
    bullet.Offensive->IsFromHero = isHero;
    if (isHero) {
        UserStatus::Current().AppendEffect(*bullet.Offensive);
    }
    if (!DeBuffs.empty()) {
        bullet.Offensive->AddHitCallbackDistincly(std::make_shared<DebuffAppender>(DeBuffs, &root));
    }
    return bullet;
}

void BulletEmitter2RigidBody::Install(WeaponData2Base& weapon) {
    // Keeps bullets that are already there, but the attack data is initialized for the weapon each
    // time.
    if (!IsInstalled()) {
        BulletEmitter2::Install(weapon);
    }
    if (AttackData()) {
        AttackData()->Initialize(weapon);
    }
}

std::vector<Ref<quastel::Offensive>> BulletEmitter2RigidBody::Offensives() const {
    std::vector<Ref<quastel::Offensive>> attackers;
    for (const Ref<BulletRigidBody>& bullet : Bullets) {
        // The entry is empty for a bullet without damage, so callers must check it.
        attackers.push_back(bullet->Offensive);
    }
    DeBuff* debuff = CollidingFx && CollidingFx->AttackData ? CollidingFx->AttackData->DeBuff.get() : nullptr;
    if (auto* poison = dynamic_cast<Poison*>(debuff)) {
        attackers.emplace_back(poison->Attacker());
    }
    return attackers;
}

void BulletEmitter2RigidBody::Launch(BulletHellFaction& faction, Vec2 position, BulletEmitPattern& pattern) {
    const int count = RefreshPattern(faction, position, pattern);
    for (int i = 0; i < count && !Bullets.empty(); ++i) {
        // Goes round the list whether or not the next bullet is still flying. With 3 bullets and a
        // count of 5, two are launched twice, and only the last three launches remain.
        _index = (_index + 1) % CountOf(Bullets);
        BulletRigidBody* bullet = Bullets[_index].Get();
        if (!bullet) {
            continue;
        }
        if (&faction == &BulletHellFaction::Hero) {
            // Read for each bullet before its velocity is asked for. The hero must have a target
            // here.
            pattern.Target = IHero::Instance->LookingTarget()->Position().XY();
        }
        const Vec2 velocity = pattern.GetVelocity(i);
        // Comes before the velocity is set, because it makes the body simulated and dynamic again.
        bullet->Launch(position, Take);
        bullet->Rigidbody->SetVelocity(velocity);
        if (Rotating != Rotating::None) {
            bullet->PointTo(velocity);
        }
        if (bullet->Offensive) {
            // Repeated at each launch, so that changes since Install also reach the reused
            // bullets. A bullet made without an attacker doesn't get one here.
            bullet->Offensive->Apply(AttackData());
            bullet->Offensive->TriggerAttack()->Cooldown = TriggerCooldown;
            bullet->Offensive->AttackData->SetDamage2(Damage().AsInt());
        }
    }
}

void BulletEmitter2RigidBody::Burst(Vec2 place) {
    const std::shared_ptr<FxItem> item = CollidingFx ? CollidingFx->Launch(place) : nullptr;
    // Adds the burst's attacker to the weapon only if it doesn't belong to that weapon yet, so
    // later bursts of the same item don't add it again.
    if (item && item->Offensive && Weapon && item->Offensive->Weapon != Weapon) {
        Weapon->Add(*item->Offensive);
    }
}

}  // namespace pellorin
