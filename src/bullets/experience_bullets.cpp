/*
 * Moves orbs of experience to the hero and credits him when they arrive. An orb is the pair of
 * entries with the same index in _places and _flights, so both vectors must grow, shrink and swap
 * together. Shoot appends, Update moves and removes, and Gain pays out for arrivals, for orbs over
 * the limit and for those collected early. The remaining components work with the older bullets.
 */
#include "bullets/experience_bullets.h"

#include "combat/defensive.h"
#include "framework/game_side.h"
#include "host/base/random.h"
#include "host/scene/world.h"
#include "progress/game_manager.h"

namespace redev::quastel {
namespace {

// greatest number of orbs in flight; each further orb gives its experience at once
constexpr size_t kMaxOrbs = 2000;
constexpr float kScatterSpeed = 1.6f, kScatterSeconds = 0.35f;  // units per second; seconds
constexpr float kPullAcceleration = 14, kMaxSpeed = 9;          // units per second squared; units per second
constexpr float kArrivalDistance = 0.15f;  // distance in units at which an orb has reached the hero
constexpr float kHealthPerOrb = 0.5f;
constexpr float kEffectInterval = 0.01f;  // seconds of real time between two effects of arriving orbs

}  // namespace

void ExpBulletHellManager::OnEnable() {
    Instance = *this;
    // Shoot keeps to this limit, so the vectors don't reallocate while orbs fly. Turns and sizes
    // keep the same values for good; Update passes on as many as there are orbs.
    _places.reserve(kMaxOrbs);
    _flights.reserve(kMaxOrbs);
    _turns.assign(kMaxOrbs, 0);
    _sizes.assign(kMaxOrbs, 1);
}

void ExpBulletHellManager::Shoot(Vec2 worldPosition) {
    if (_places.size() == kMaxOrbs) {
        Gain(1);
        return;
    }
    _places.push_back(worldPosition);
    _flights.push_back({host::RandomInDisc() * kScatterSpeed});
}

void ExpBulletHellManager::CollectAll() {
    // Gain also requests an effect at the hero, so it mustn't run for zero orbs.
    if (Count() > 0) {
        Gain(Count());
    }
    _places.clear();
    _flights.clear();
}

// The orbs first fly apart. Then they fly to the hero, faster and faster.
void ExpBulletHellManager::Update(float dt) {
    const IHero* hero = IHero::Instance.Get();
    int arrived = 0;
    // The index moves on only when the orb stays. A removed orb is replaced by the last one, which
    // must be handled in the same pass.
    for (size_t i = 0; i < _places.size();) {
        Flight& flight = _flights[i];
        flight.Time += dt;
        const Vec2 way = hero ? hero->WorldPosition() - _places[i] : Vec2{};
        if (hero && flight.Time > kScatterSeconds) {
            // The pull replaces the scatter velocity, so an orb heads straight for the hero and
            // can't circle him. Half a second after scattering its speed is 14 * 0.5 = 7; the cap
            // of 9 applies from about 0.64 seconds. Without a hero the orbs just drift on.
            flight.Velocity =
                way.Normalized() * std::min(kPullAcceleration * (flight.Time - kScatterSeconds), kMaxSpeed);
        }
        // The reach grows to the distance flown in this frame, or a fast orb could jump over the
        // hero. At speed 9 and a frame of 0.05 seconds it is 0.45 units instead of 0.15.
        if (hero && flight.Time > kScatterSeconds &&
            way.Length() < std::max(kArrivalDistance, flight.Velocity.Length() * dt)) {
            ++arrived;
            _places[i] = _places.back();
            _flights[i] = _flights.back();
            _places.pop_back();
            _flights.pop_back();
            continue;
        }
        _places[i] += flight.Velocity * dt;
        ++i;
    }
    if (arrived > 0) {
        Gain(arrived);
    }
    _counter -= Time().UnscaledDelta;
    // _isHit remembers arrivals during the wait, so several of them share one effect.
    if (_counter < 0 && _isHit) {
        Fx();
    }
    Shown->Copies = {.Places = _places,
                     .Turns = std::span(_turns).first(_places.size()),
                     .Sizes = std::span(_sizes).first(_places.size())};
}

void ExpBulletHellManager::Gain(int orbs) {
    if (QSManager::Instance) {
        QSManager::Instance->UserData.Exp += orbs;
    }
    _isHit = true;
    Defensive* body = IHero::Instance ? IHero::Instance->Defender() : nullptr;
    // Experience counts in any case, but health goes only to a living hero, so late orbs can't
    // revive him. Four orbs give 2 points, cut off at the limits of his health.
    if (body && body->IsAlive()) {
        body->CurrentHealth.value += kHealthPerOrb * static_cast<float>(orbs);
        body->CurrentHealth.clamp();
    }
}

void ExpBulletHellManager::Fx() {
    _counter = kEffectInterval;
    _isHit = false;
    if (!FxGain.empty() && IHero::Instance) {
        FxManager& gain = *FxGain[_index++ % FxGain.size()];
        gain.Owner().SetPosition(IHero::Instance->WorldPosition());
        gain.Toggle(true);
    }
}

// --- With the older bullets ---

void BulletHitEventGainExp::Hitting() {
    if (ExpBulletHellManager* orbs = ExpBulletHellManager::Instance.Get()) {
        orbs->Shoot(Bullet->Owner().Position().XY());
    }
}

void BulletHellManagerRangeHeroFollow::Update(float) {
    if (const IHero* hero = IHero::Instance.Get()) {
        BulletHellManager->Offset = hero->WorldPosition();
    }
}

void ExampleBulletEmitter::Fields(FieldList& fields) {
    fields.Add("SpellCardBulletEmitter", SpellCardBulletEmitter)
        .Add("Range", Range)
        .Add("Interval", Interval);
}

void ExampleBulletEmitter::OnYourFace() {
    const Vec2 count = {Range.x / Interval.x, Range.y / Interval.y};
    // The default values give 100 columns and 100 rows, so 10,000 shots in one call, from -5 to
    // 4.9 on both axes. Both intervals must be greater than zero, or the loops have no end.
    for (int column = 0; static_cast<float>(column) < count.x; ++column) {
        for (int row = 0; static_cast<float>(row) < count.y; ++row) {
            const Vec2 cell{static_cast<float>(column), static_cast<float>(row)};
            SpellCardBulletEmitter->SetEnabled(false);
            SpellCardBulletEmitter->Owner().SetPosition(Owner().ToWorld(cell * Interval - Range / 2));
            SpellCardBulletEmitter->Shoot();
        }
    }
}

}  // namespace redev::quastel
