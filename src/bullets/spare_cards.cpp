/*
 * Runs timed attacks for spell cards. The volley cards share one countdown and one emitter: the
 * base class decides when to shoot, and the derived classes set the aim pattern in their
 * constructors and supply the starting point. The net card instead builds its whole row on entry
 * and later only triggers animators in it.
 */
#include "bullets/spare_cards.h"

#include <cmath>

#include "framework/collections.h"
#include "host/animation/animator.h"
#include "host/base/random.h"
#include "host/scene/scene.h"
#include "monsters/monster.h"
#include "monsters/monster_needs.h"
#include "monsters/targets.h"
#include "weapons/attack_data2.h"

namespace pellorin {

// --- Volleys ---

TimedVolleys::TimedVolleys(float interval, std::string_view bullet, int damage) : IntervalCounter(interval) {
    _bulletHell.BulletHellManager->BulletPrefabPath = bullet;
    _bulletHell.BulletHellManager->AttackData->Damage = damage;
    // The emitter and the derived classes share this pattern, so what they later set on _aim
    // applies to the volleys.
    _bulletHell.EmitPattern = _aim;
}

void TimedVolleys::Enter(SpellCardData& card) {
    // The first volley comes one full interval after the start, not at once.
    _intervalCounter = IntervalCounter;
    _bulletHell.Install(*card.Monster->Asset.Prefab, false);
}

void TimedVolleys::Update(SpellCardData& card, float dt) {
    _intervalCounter -= dt;
    if (_intervalCounter <= 0) {
        _bulletHell.Launch(BulletHellFaction::Monster, PlaceOf(*card.Monster));
        // The countdown restarts from the full interval, so one update launches at most one
        // volley, however long dt is.
        _intervalCounter = IntervalCounter;
    }
    _bulletHell.Update(dt);
}

RuinClericSpellCard_FloatingSkull::RuinClericSpellCard_FloatingSkull()
    : TimedVolleys(2, "FloatingSkull", 20) {
    BulletHellManager& skulls = *_bulletHell.BulletHellManager;
    skulls.Rotating = Rotating::Fletching;
    skulls.AngleOffset = 90;
    skulls.AttackData->ControlDuration = 1.2f;
    _aim->Angle = 360;
    _aim->VerticalsAngleMax = 360;
    _aim->NoiseDegree = 30;
}

void RuinClericSpellCard_FloatingSkull::Enter(SpellCardData& card) {
    // Copied on each entry, before the base class starts, so that changes to the public fields
    // after construction still count.
    _aim->Count = BulletCount;
    _aim->Speed = BulletSpeeed;
    TimedVolleys::Enter(card);
}

Vec2 RuinClericSpellCard_FloatingSkull::PlaceOf(const Monster& boss) const {
    return boss.WorldPosition() - Vec2{0, 0.46f};
}

ConeBossSpellCard_DropBomb::ConeBossSpellCard_DropBomb() : TimedVolleys(1.1f, "FallingBomb", 15) {
    BulletHellManager& bombs = *_bulletHell.BulletHellManager;
    bombs.Rotating = Rotating::Fletching;
    bombs.CanBeAttack = bombs.WillCollide = false;
    _aim->Speed = 3.2f;
    _aim->VerticalsAngleMax = 360;
}

Vec2 ConeBossSpellCard_DropBomb::PlaceOf(const Monster&) const {
    constexpr float kMaxSideOffset = 1.5f, kHeightAboveHero = 3;
    return HeroPlace() + Vec2{host::RandomRange(-kMaxSideOffset, kMaxSideOffset), kHeightAboveHero};
}

ConeBossSpellCard_FlyingSaw::ConeBossSpellCard_FlyingSaw() : TimedVolleys(1.5f, "SingleSaw", 20) {
    BulletHellManager& saws = *_bulletHell.BulletHellManager;
    saws.CanBeAttack = saws.WillCollide = false;
    _aim->Speed = 4;
}

Vec2 ConeBossSpellCard_FlyingSaw::PlaceOf(const Monster&) const {
    constexpr float kMaxDistance = 6.5f;
    const Vec2 place = host::RandomInDisc() * kMaxDistance;
    // Folds the lower half of the disc upwards: an offset of (-2, -3) becomes (-2, 3).
    return HeroPlace() + Vec2{place.x, std::abs(place.y)};
}

// --- Nets ---

namespace {

constexpr const char* kNet = "SpellCard_ElectricNet";
constexpr int kNetCount = 12, kLiveNetCount = 6;

}  // namespace

void ConeBossSpellCard_ElectricNet::Enter(SpellCardData& card) {
    constexpr float kNetSpacing = 2.35f, kFirstDelay = 3;
    _electricFx = std::make_unique<Fx>(*card.Monster->FindInPrefab(kNet), 15, false);
    _electricFx->AttackData = std::make_shared<AttackData2>(23);
    // A repeated entry builds a new Fx with new nets, so the animators of the earlier row must
    // leave the list.
    _allNets.clear();
    for (int i = 0; i < kNetCount; ++i) {
        const auto net = _electricFx->Launch(FirstNet + Vec2{kNetSpacing * static_cast<float>(i), 0});
        _allNets.emplace_back(*net->Transform->GetBelow<Animator>());
    }
    // The nets fire after 3 seconds, then every 5: at about 3, 8 and 13 seconds.
    _intervalCounter = kFirstDelay;
}

void ConeBossSpellCard_ElectricNet::Update(SpellCardData&, float dt) {
    constexpr float kInterval = 5;
    _intervalCounter -= dt;
    if (_intervalCounter > 0) {
        return;
    }
    _intervalCounter = kInterval;
    // Taking the front of a shuffled list gives six different nets. A net may be chosen again in
    // the next round.
    Shuffle(_allNets);
    for (int i = 0; i < kLiveNetCount; ++i) {
        _allNets[static_cast<size_t>(i)]->SetTrigger("Trigger");
    }
}

void ConeBossSpellCard_ElectricNet::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(BodyUse::Rig, kNet);
}

// --- The stage ---

void DisableSceneObjectWhenBreak::Exit(SpellCardData&) {
    // The default Die calls Exit, so this also happens when the boss dies. A path that finds no
    // object is ignored.
    if (Object* object = host::FindBelowActive(Path)) {
        object->SetActive(false);
    }
}

}  // namespace pellorin
