/*
 * Keeps the boss's bullets in pools of fixed size, draws them and tests them against the hero. A
 * pool gives out its bullets in a circle, and its `Picture` collects the visible ones in each
 * `LateUpdate` for one swarm that draws them all. `SetHeroBullets` hands the pools to a module on
 * the hero, whose update passes them to the stage's hit test. Pool and picture point to each
 * other, so `Destroy` must cut both links.
 */
#include "stages/final_boss/bullets.h"

#include "bullets/experience_bullets.h"
#include "combat/defensive.h"
#include "components/game/voice.h"
#include "framework/game_side.h"
#include "framework/geometry.h"
#include "host/base/log.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "stages/final_boss/final_stage.h"

namespace pellorin::final_boss {
namespace {

constexpr float kHeroRadius = 0.1f;  // units; only the centre of the hero can be hit

}  // namespace

// --- Bullet ---

void Bullet::Place(Vec2 where) {
    // `Next` doesn't set `Shown`, so a bullet that was taken off the screen becomes visible again
    // only here.
    position = where;
    Shown = true;
}

void Bullet::SpeedUp(float factor, float maxSqrSpeed) {
    // The limit is tested before the change, so the result can exceed it once. With a limit of 16
    // and a factor of 2, a speed of 3 (9 squared) becomes 6, and then stays.
    if (velocity.LengthSquared() < maxSqrSpeed) {
        velocity = velocity * factor;
    }
}

void Bullet::PointWhereItFlies() {
    Turn = redev::Degree(velocity);
}

// Position and velocity keep their old values, so whoever uses the bullet next must set them.
void Bullet::GetOff() {
    active = Shown = false;
    caller = nullptr;
}

// --- BulletPool ---

// Passes the visible bullets to the swarm in each frame.
class BulletPool::Picture : public Component {
public:
    // Null after the pool is destroyed; the picture then draws nothing.
    BulletPool* Pool = nullptr;
    Ref<host::Swarm> Swarm;
    float StartingAngle = 0, StartingSize = 1;  // rotation in degrees and size of the template
    // Entries with the same index in these four lists belong to the same bullet, so they must be
    // filled together.
    std::vector<Vec2> Places;
    std::vector<float> Turns, Sizes;
    std::vector<Color> Tints;

    void LateUpdate(float) override {
        Places.clear();
        Turns.clear();
        Sizes.clear();
        Tints.clear();
        for (const Bullet& bullet : Pool ? Pool->Bullets() : std::span<Bullet>()) {
            if (bullet.Shown && bullet.Tint.a > 0) {
                Places.push_back(bullet.position);
                // A template turned by 90 degrees and a bullet turned by 30 give 120.
                Turns.push_back(bullet.Turn + StartingAngle);
                Sizes.push_back(bullet.Size * StartingSize);
                Tints.push_back(bullet.Tint);
            }
        }
        Swarm->Copies = {.Places = Places, .Turns = Turns, .Sizes = Sizes, .Tints = Tints};
    }
};

// `count` must be at least 1, because `Next` divides by the number of bullets.
BulletPool::BulletPool(std::string_view prefab, int count) : _bullets(static_cast<size_t>(count)) {
    Object& object = CreateObject("Bullets of " + std::string(prefab));
    auto& picture = object.Add<Picture>();
    picture.Pool = this;
    picture.Swarm = object.Add<host::Swarm>();
    picture.Swarm->Sorting = host::SortingLayer::Fx;
    // Room for the whole pool, so the lists don't grow during the fight.
    picture.Places.reserve(_bullets.size());
    picture.Turns.reserve(_bullets.size());
    picture.Sizes.reserve(_bullets.size());
    picture.Tints.reserve(_bullets.size());
    const Object* root = host::Find(prefab);
    const auto* sprite = root ? root->GetBelow<host::Sprite>(true) : nullptr;
    if (sprite) {
        picture.Swarm->Image = sprite->Image;
        picture.Swarm->Order = sprite->Order;
        picture.StartingAngle = sprite->Owner().Angles().z;
        // Only the x scale is read, so a template with different scales in x and y loses its
        // proportions.
        picture.StartingSize = sprite->Owner().Scale().x;
    } else {
        LogError("the last stage's bullets have no picture", prefab);
    }
    _picture = picture;
}

BulletPool::~BulletPool() {
    Destroy();
}

// The caller keeps `index`; with 3 bullets, a start at -1 gives 0, 1, 2 and then 0 again. Nothing
// checks whether the bullet still flies, so a pool that is too small takes back the one given out
// longest ago.
Bullet& BulletPool::Next(int& index) {
    index = (index + 1) % static_cast<int>(_bullets.size());
    Bullet& bullet = _bullets[static_cast<size_t>(index)];
    bullet.active = true;
    // An earlier flight may have left the bullet faded.
    bullet.Tint = Color();
    PlayBulletSound({});
    return bullet;
}

void BulletPool::ClearBullets() {
    ExpBulletHellManager* orbs = ExpBulletHellManager::Instance.Get();
    for (Bullet& bullet : _bullets) {
        // A bullet that is no longer active still leaves an orb if it has a caller. `GetOff`
        // clears both values, so it must come after this test.
        if (orbs && (bullet.active || bullet.caller)) {
            orbs->Shoot(bullet.position);
        }
        bullet.GetOff();
    }
}

void BulletPool::Destroy() {
    // A second call does nothing, so the destructor can follow an earlier `Destroy`.
    if (_picture) {
        _picture->Pool = nullptr;
        host::Destroy(&_picture->Owner());
        _picture = nullptr;
    }
}

// --- What can hurt the hero ---

void BulletsToHero::Update(quastel::Defensive& defensive, float) {
    // While the hero's collider is switched off, the bullets pass through him.
    if (defensive.IsAlive() && defensive.Collider && defensive.Collider->Enabled()) {
        SceneDataFinalStage::TriggerBullets(defensive.WolrdPosition(), Bullets, &defensive, kHeroRadius);
    }
}

BulletsToHero* BulletsToHero::OfHero() {
    const quastel::Defensive* hero = IHero::Instance ? IHero::Instance->Defender() : nullptr;
    return hero ? hero->FindModule<BulletsToHero>() : nullptr;
}

// The new list replaces the old one. The module is added only once and then kept.
void SetHeroBullets(BulletList bullets) {
    quastel::Defensive* hero = IHero::Instance ? IHero::Instance->Defender() : nullptr;
    if (!hero) {
        return;
    }
    if (!BulletsToHero::OfHero()) {
        hero->AddModuleDistinctly(std::make_shared<BulletsToHero>());
    }
    BulletsToHero::OfHero()->Bullets = std::move(bullets);
}

}  // namespace pellorin::final_boss
