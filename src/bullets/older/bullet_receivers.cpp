/*
 * Finds the bullets that touch a target and lowers their health, either by distance to a circle or
 * by colliders. The circle receiver also reports each touching bullet to its BulletHitEvent.
 * BulletHellOffensive registers the attack of its manager's bullets in BulletHellToOffensive, and
 * the events look it up there to hurt the defender. BulletHellDefensive keeps its circle on the
 * defender's collider.
 */
#include "bullets/older/bullet_receivers.h"

#include "combat/attack_data.h"
#include "combat/attack_formula.h"
#include "combat/defensive.h"
#include "combat/offensive.h"
#include "framework/layers.h"
#include "host/physics/physics.h"
#include "host/scene/world.h"
#include "wildlife/plants.h"

namespace redev::bullethell2d {
namespace {

// Health that a touching bullet loses per second. It is so high that the bullet ends at its first hit.
constexpr float kDamageToBullets = 1000;

void Damage(BulletHitter& hitter, float damage) {
    hitter.Health -= damage;
    hitter.HealthCheck();
}

}  // namespace

// --- Receivers ---

void BulletRecieverPosition::Fields(FieldList& fields) {
    fields.Add("FactionToFind", FactionToFind)
        .Add("BulletHitEvent", BulletHitEvent)
        .Add("Radius", Radius)
        .Add("DamageToBullets", DamageToBullets);
}

void BulletRecieverPosition::RuntimeUpdate(float dt) {
    if (!FactionToFind) {
        return;
    }
    // The list has a fixed length, so unused slots are null. Bullet positions are in their
    // manager's space, hence a conversion for each manager.
    for (const Ref<BulletHellManager>& manager : FactionToFind->BulletHellManagers()) {
        if (manager && manager->CountInFlight() > 0) {
            Update(*manager, manager->Owner().ToLocal(Owner().Position()).XY(), dt);
        }
    }
}

void BulletRecieverPosition::Update(BulletHellManager& manager, Vec2 localPosition, float dt) {
    const float radius = Radius * Owner().LocalScale().x;
    manager.ForEachInFlight([&](BulletHellBullet& bullet) {
        // Compares squares to avoid a root: radii of 0.5 and 0.2 reach 0.7, so the squared
        // distance must be below 0.49. Circles that just meet don't count as touching.
        const float reach = radius + bullet.Radius;
        if ((bullet.RapidLocalPosition() - localPosition).LengthSquared() >= reach * reach) {
            return;
        }
        // The event comes before the damage, because the damage may end the bullet and move it far
        // away. The handler still sees it at the place of the hit.
        if (BulletHitEvent) {
            BulletHitEvent->BulletRecieverPosition = *this;
            BulletHitEvent->Bullet = bullet;
            BulletHitEvent->Hitting();
        }
        if (BulletHitter* hitter = bullet.Hitter()) {
            Damage(*hitter, DamageToBullets * dt);
        }
    });
}

void BulletRecieverPositionSingleBulletHellManager::Fields(FieldList& fields) {
    fields.Add("BulletHellManager", BulletHellManager).Add("BulletRecieverPosition", BulletRecieverPosition);
}

void BulletRecieverPositionSingleBulletHellManager::Update(float dt) {
    // Stops the receiver's own Update, which would search the managers of its whole faction. The
    // direct call below works on a disabled receiver too.
    BulletRecieverPosition->SetEnabled(false);
    const Vec3 place = BulletRecieverPosition->Owner().Position();
    BulletRecieverPosition->Update(*BulletHellManager, BulletHellManager->Owner().ToLocal(place).XY(), dt);
}

// The map is built once from the list, so hitters added to `Bullets` later aren't found. Hitters
// without a collider on their object are left out.
void BulletColliders::Start() {
    _hitters.clear();
    for (const Ref<BulletHitter>& hitter : Bullets) {
        if (auto* collider = hitter->Owner().Get<Collider>()) {
            _hitters[*collider] = hitter;
        }
    }
}

BulletHitter* BulletColliders::TryGet(const Collider& collider) const {
    auto found = _hitters.find(collider);
    return found == _hitters.end() ? nullptr : found->second.Get();
}

void BulletReciever::Fields(FieldList& fields) {
    fields.Add("Collider", Collider)
        .Add("BulletColliders", BulletColliders)
        .Add("DamagePerSeconds", DamagePerSeconds);
}

void BulletReciever::FixedUpdate(float dt) {
    _touched.clear();
    Overlap(*Collider, _touched, {.Layers = 1u << OlderBulletLayer});
    // Handles at most 20 colliders per step; the rest lose no health in this step. Colliders that
    // aren't in the map also use up places.
    _touched.resize(std::min(_touched.size(), kMaxTouched));
    for (const host::Collider* touched : _touched) {
        if (BulletHitter* hitter = BulletColliders->TryGet(*touched)) {
            Damage(*hitter, DamagePerSeconds * dt);
        }
    }
}

void BulletRecieverRigidbodyEvent::Fields(FieldList& fields) {
    fields.Add("Rigidbody", Rigidbody)
        .Add("BulletColliders", BulletColliders)
        .Add("DamagePerSeconds", DamagePerSeconds);
}

void BulletRecieverRigidbodyEvent::OnTriggerStay(Collider& other) {
    BulletHitter* hitter = IsActive() ? BulletColliders->TryGet(other) : nullptr;
    if (hitter) {
        // Uses the fixed time step, since this event has no `dt` of its own.
        Damage(*hitter, DamagePerSeconds * Time().FixedDelta);
    }
}

// --- Bullets that hurt ---

BulletHellToOffensive* BulletHellToOffensive::Instance() {
    return FindOnce<BulletHellToOffensive>().Get();
}

quastel::Offensive* BulletHellToOffensive::Find(const Ref<BulletHellBullet>& bullet) {
    const BulletHellToOffensive* all = Instance();
    // Without a BulletHellToOffensive the iterator is a mere placeholder; the test of `all` below
    // comes first, so it isn't compared.
    auto found = all ? all->Dicionary.find(bullet) : decltype(all->Dicionary.end()){};
    return all && found != all->Dicionary.end() ? found->second.Get() : nullptr;
}

void BulletHellOffensive::Fields(FieldList& fields) {
    fields.Add("BulletManager", BulletManager).Add("Offensive", Offensive);
}

// Existing components are reused, so the repeated calls from OnEnable add no duplicates.
void BulletHellOffensive::EditorSetup() {
    BulletManager = Owner().GetOrAdd<BulletHellManager>();
    Offensive = Owner().GetOrAdd<quastel::Offensive>();
}

// Registers the bullets that exist now, with one attack shared by them. Bullets that Regenerate
// creates later aren't in the map, and Find returns null for them.
void BulletHellOffensive::Start() {
    if (BulletHellToOffensive* all = BulletHellToOffensive::Instance()) {
        for (const Ref<BulletHellBullet>& bullet : BulletManager->Bullets) {
            all->Dicionary[bullet] = Offensive;
        }
    }
}

void BulletHellDefensive::AddTo(quastel::Defensive& defensive) {
    Object& owner = defensive.Owner();
    // The child's name marks a defender that is already set up, so a second call adds nothing. A
    // defender without a collider is skipped, because the circle takes its place and size from it.
    if (!defensive.Collider || owner.Find("BulletHellDefensive")) {
        return;
    }
    Object& object = CreateObject("BulletHellDefensive", &owner);
    object.Add<bullethell2d::BulletRecieverPosition>();
    object.Add<BulletHellDefensive>().defensive = defensive;
}

void BulletHellDefensive::Start() {
    BulletRecieverPosition = Owner().Get<bullethell2d::BulletRecieverPosition>();
    BulletRecieverPosition->BulletHitEvent = *this;
    // A frame of 0.02 seconds costs the bullet 20 health, far more than the default of 1.
    BulletRecieverPosition->DamageToBullets = kDamageToBullets;
}

// Updates the receiver's place and side, because the defender's collider may move, and the defender may
// change sides.
void BulletHellDefensive::Update(float) {
    const Collider* body = defensive ? defensive->Collider.Get() : nullptr;
    // A hero looks for the bullets of the monsters, and the other way round. A missing or inactive
    // collider gives null, which makes the receiver do nothing.
    BulletHellFaction* foes =
        body && body->IsActive() ? &BulletHellFactions::Instance().Of(!defensive->IsHero) : nullptr;
    BulletRecieverPosition->FactionToFind = foes;
    if (foes && foes->Count() > 0) {
        const Area bounds = body->Bounds();
        Owner().SetPosition(bounds.Center());
        // Half the width becomes the radius: a collider 1 wide gives 0.5. The height plays no
        // part.
        BulletRecieverPosition->Radius = bounds.Size().x / 2;
    }
}

void BulletHellDefensive::Hitting() {
    // A bullet without a registered attack does nothing to the defender, though the receiver still
    // lowers its health.
    if (quastel::Offensive* attacker = BulletHellToOffensive::Find(Bullet)) {
        quastel::AttackFormulaManager::Instance().Push(*attacker, *defensive);
    }
}

void BulletHitEventDamageModule::Hitting() {
    offensive = BulletHellToOffensive::Find(Bullet);
    if (!offensive || !offensive->AttackData) {
        return;
    }
    // Looked up at the first hit that has attack data, then kept. The TreePersonHurt must be on
    // the same object as this component.
    if (!_TreePersonHurt) {
        _TreePersonHurt = Owner().Get<quastel::TreePersonHurt>();
    }
    _TreePersonHurt->Calculate(offensive->AttackData->Damage);
}

}  // namespace redev::bullethell2d
