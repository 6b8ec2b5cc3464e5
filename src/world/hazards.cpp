/*
 * Reports to `HeroSurroundings` when the hero enters or leaves an area, and runs the timing and
 * aim of lasers. `HeroArea` filters the trigger events, and its subclasses translate them into
 * calls. A changing storm keeps two things in step, the particles that are seen and the force on
 * the hero; a timer or a boss decides when they change. `Laser` moves the end of a beam, and
 * `LaserController` then fits the body between head and end.
 */
#include "world/hazards.h"

#include "combat/battle_manager.h"
#include "framework/collections.h"
#include "framework/geometry.h"
#include "hero/hero_manager.h"
#include "host/base/random.h"

namespace redev::quastel {
namespace {

constexpr float kAimDistance = 2;  // units from the head of the laser to its end
// Seconds until the laser switches on or off: the shortest time, and the random time that is added.
constexpr float kMinSwitchTime = 3, kRandomSwitchTime = 3;
constexpr float kMinAimLength = 1e-5f;  // units; a shorter vector has no direction

// Null unless the hero's own trigger is what touched the area, so other colliders, even others of
// the hero, cause no enter or leave.
HeroSurroundings* SurroundingsOf(const Collider& touched) {
    HeroManager* hero = HeroManager::Instance.Get();
    return hero && hero->Trigger() == &touched ? &hero->Surroundings : nullptr;
}

void PlayIf(bool plays, const Ref<Particles>& storm) {
    if (storm) {
        plays ? storm->Play() : storm->Stop();
    }
}

}  // namespace

// --- Areas ---

void HeroArea::OnTriggerEnter(Collider& other) {
    if (HeroSurroundings* hero = SurroundingsOf(other)) {
        Enter(*hero);
    }
}

void HeroArea::OnTriggerExit(Collider& other) {
    if (HeroSurroundings* hero = SurroundingsOf(other)) {
        Leave(*hero);
    }
}

void DesertHotSand::Enter(HeroSurroundings& hero) {
    hero.EnterHotSand();
}

void DesertHotSand::Leave(HeroSurroundings& hero) {
    hero.LeaveHotSand();
}

void DesertSandstorm::Fields(FieldList& fields) {
    fields.Add("Direction", Direction).Add("isStrong", isStrong);
}

void DesertSandstorm::Enter(HeroSurroundings& hero) {
    hero.EnterSandstorm(Direction, isStrong);
}

void DesertSandstorm::Leave(HeroSurroundings& hero) {
    hero.LeaveSandstorm();
}

void ChangingSandstorm::Fields(FieldList& fields) {
    fields.Add("Direction", Direction).Add("particleOverlapTime", particleOverlapTime);
}

void ChangingSandstorm::Start() {
    // Looks at direct children. A name with both words counts as weak, and the last match wins. A
    // storm may lack either child, since `PlayIf` skips null.
    for (const Object* child : Owner().Children()) {
        if (child->Name().find("Weak") != std::string::npos) {
            weakStormParticle = child->Get<Particles>();
        } else if (child->Name().find("Strong") != std::string::npos) {
            strongStormParticle = child->Get<Particles>();
        }
    }
    PlayIf(false, weakStormParticle);
    PlayIf(false, strongStormParticle);
}

void ChangingSandstorm::Enter(HeroSurroundings& hero) {
    // Remembered even in a calm, so that `PushHero` reaches a hero who was already inside when the
    // storm rises.
    _isInside = true;
    if (const int magnitude = Magnitude(); magnitude > 0) {
        hero.EnterSandstorm(Direction, magnitude == 2);
    }
}

void ChangingSandstorm::Leave(HeroSurroundings& hero) {
    _isInside = false;
    // otherwise leaving a calm storm would also end the next storm, in which the hero may already be
    if (Magnitude() > 0) {
        hero.LeaveSandstorm();
    }
}

void ChangingSandstorm::Show(int magnitude) {
    if (magnitude == 0) {
        HideOthers(0);
    } else {
        // Leaves the old particles running, which makes the overlap; the caller has to stop them
        // later with `HideOthers`.
        PlayIf(true, magnitude == 2 ? strongStormParticle : weakStormParticle);
    }
}

void ChangingSandstorm::HideOthers(int magnitude) {
    if (magnitude != 1) {
        PlayIf(false, weakStormParticle);
    }
    if (magnitude != 2) {
        PlayIf(false, strongStormParticle);
    }
}

void ChangingSandstorm::PushHero(int magnitude) {
    HeroManager* hero = _isInside ? HeroManager::Instance.Get() : nullptr;
    if (!hero) {
        return;
    }
    if (magnitude == 0) {
        hero->Surroundings.LeaveSandstorm();
    } else {
        hero->Surroundings.EnterSandstorm(Direction, magnitude == 2);
    }
}

void DesertUnstableSandstorm::Fields(FieldList& fields) {
    ChangingSandstorm::Fields(fields);
    fields.Add("changeMagnitudeThreshold", changeMagnitudeThreshold);
    fields.Add("magnitudeLevelOrder", magnitudeLevelOrder);
}

void DesertUnstableSandstorm::Update(float dt) {
    // With the default 4 and 0.5 seconds, the next strength is shown at 3.5 and pushes a hero
    // inside at 4. The index moves on at 3.5 already, so a hero who enters in between gets the new
    // strength at once. The order of the two checks matters: if a long frame passes both limits,
    // the new strength must be chosen before it is applied.
    if (!_isAnnounced && magnitudeTimer >= changeMagnitudeThreshold - particleOverlapTime) {
        _isAnnounced = true;
        Show(NextLooply(magnitudeLevelOrder, magnitudeLevelIndex));
    }
    if (magnitudeTimer >= changeMagnitudeThreshold) {
        HideOthers(Magnitude());
        PushHero(Magnitude());
        magnitudeTimer = 0;
        _isAnnounced = false;
    }
    magnitudeTimer += dt;
}

void ConeBossUnstableSandstorm::Fields(FieldList& fields) {
    ChangingSandstorm::Fields(fields);
    fields.Method("StopWeakStorm", &ConeBossUnstableSandstorm::StopWeakStorm)
        .Method("StopStrongStorm", &ConeBossUnstableSandstorm::StopStrongStorm);
}

void ConeBossUnstableSandstorm::ChangeMagnitude(int nextLevel) {
    currentMagnitudeLevel = nextLevel;
    Show(nextLevel);
    if (nextLevel > 0) {
        // The methods are called by name, so these strings must match those in `Fields`. A calm
        // needs no later call, because `Show(0)` has stopped both storms. Unlike the timed storm,
        // this one pushes the hero without waiting for the overlap.
        CallLater(nextLevel == 2 ? "StopWeakStorm" : "StopStrongStorm", particleOverlapTime);
    }
    PushHero(nextLevel);
}

// --- Lasers ---

void LaserController::Fields(FieldList& fields) {
    fields.Add("Head", Head).Add("End", End).Add("Body", Body);
}

void LaserController::Start() {
    for (const Ref<Object>& part : {Head, End, Body}) {
        // With a common parent, the local positions of the parts can be compared and copied
        // directly.
        part->SetParent(&Owner());
    }
    _startScale = Body->LocalScale().x;
    _startOffset = (End->LocalPosition() - Head->LocalPosition()).Length();
}

void LaserController::LateUpdate(float) {
    const Vec3 way = End->LocalPosition() - Head->LocalPosition();
    // Head and end must be apart at the start, since that distance divides here. Example: a start
    // scale of 1.5 over 3 units becomes 3 when the ends are 6 units apart.
    Body->SetLocalScale({_startScale * way.Length() / _startOffset, 1, 1});
    Body->SetLocalPosition(Head->LocalPosition());
    Body->SetLocalAngles({0, 0, Degree(way.XY())});
}

void Laser::Fields(FieldList& fields) {
    fields.Add("LaserController", LaserController).Add("Active", Active).Add("Range", Range);
}

void Laser::Start() {
    Range->SetEnabled(false);  // only the size of the circle is used
}

void Laser::Update(float dt) {
    counter -= dt;
    if (counter > 0) {
        return;
    }
    if (!onOff) {
        Aim();
    }
    onOff = !onOff;
    Active->Toggle(onOff);
    // A random value of 0.5 gives 3 + 3 * 0.5 = 4.5 seconds. As `counter` starts at 0, the first
    // update switches the laser on.
    counter = kMinSwitchTime + kRandomSwitchTime * RandomValue();
}

void Laser::Aim() {
    const Vec2 middle = Range->Owner().Position().XY() + Range->Offset;
    const IHero* hero = BattleManager::Instance().Hero();
    // Without a hero, the laser aims at the middle of the circle. Example with middle and head at
    // (0, 0) and a size of 5: a hero at (6, 8) is 10 units away, so the aim is cut to (3, 4), the
    // direction is (0.6, 0.8) and the end goes to (1.2, 1.6).
    Vec2 way = hero ? hero->WorldPosition() - middle : Vec2{};
    if (way.Length() > Range->Size) {
        way = way / way.Length() * Range->Size;
    }
    const Vec2 head = LaserController->Head->Position().XY();
    const Vec2 aim = middle + way - head;
    const Vec2 direction = aim.Length() > kMinAimLength ? aim / aim.Length() : Vec2{};
    LaserController->End->SetPosition(head + direction * kAimDistance);
}

// --- LaserHider ---

void LaserHider::Fields(FieldList& fields) {
    fields.Add("Sprites", Sprites).Add("MasterLerper", MasterLerper);
}

void LaserHider::Update(float) {
    constexpr float kMinShownProgress = 0.8f;
    for (const Ref<Sprite>& sprite : Sprites) {
        // Set in each frame, so the sprites disappear again if the progress falls back to 0.8 or
        // less.
        sprite->SetEnabled(MasterLerper->Progress > kMinShownProgress);
    }
}

}  // namespace redev::quastel
