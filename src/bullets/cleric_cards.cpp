/*
 * Runs two timed attacks on the room while their spell card lasts. Enter builds a pool of effects
 * from the boss's template and sets a first delay; it has to run before Update, which launches
 * from this pool. Update counts the seconds down and fires a round when they run out. Spikes grow
 * on platforms found by name in the scene, while bites form a grid around the place where the hero
 * stood when the round began.
 */
#include "bullets/cleric_cards.h"

#include <algorithm>

#include "components/game/sfx.h"
#include "framework/collections.h"
#include "framework/geometry.h"
#include "host/base/random.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "monsters/monster.h"
#include "monsters/targets.h"
#include "ui/chapter/flies_at_lid.h"
#include "weapons/attack_data2.h"

namespace pellorin {
namespace {

constexpr const char *kSpike = "EmergingSpike", *kBite = "FullScreenBite";

std::unique_ptr<Fx> Pool(const Monster& boss, const char* effect, int count, int damage) {
    auto pool = std::make_unique<Fx>(*boss.FindInPrefab(effect), count, false);
    pool->AttackData = std::make_shared<AttackData2>(damage);
    return pool;
}

std::vector<const Collider*> MidAirBlocks() {
    std::vector<const Collider*> blocks;
    // Without this object in the room the list stays empty, and SpawnSpikes launches nothing.
    if (const Object* air = host::Find("---MidAirPlatform---")) {
        for (const Object* platform : air->Children()) {
            if (platform->Name().starts_with("MidAirPlatform") && !platform->Children().empty()) {
                blocks.push_back(platform->Children().front()->Get<Collider>());
            }
        }
    }
    return blocks;
}

}  // namespace

// --- Spikes ---

void RuinClericSpellCard_EmergingSpike::Enter(SpellCardData& card) {
    constexpr float kFirstDelay = 2;
    _spikeFx = Pool(*card.Monster, kSpike, 50, 11);
    _intervalCounter = kFirstDelay;
}

void RuinClericSpellCard_EmergingSpike::Update(SpellCardData&, float dt) {
    constexpr float kInterval = 3.5f;
    if (_intervalCounter <= 0) {
        SpawnSpikes(5);
        _intervalCounter = kInterval;
    }
    _intervalCounter -= dt;
}

// Makes spikes grow out of random platforms. The parameter is the number of these platforms; if the room has
// fewer, spikes grow out of all.
void RuinClericSpellCard_EmergingSpike::SpawnSpikes(int emergeOnHowManyPlatform) {
    constexpr float kEdgeMargin = 0.1f, kSpikeSpacing = 0.25f;  // units
    std::vector<const Collider*> platforms = MidAirBlocks();
    Shuffle(platforms);
    // Cutting a shuffled list picks random platforms without repeating one. The minimum keeps
    // resize from adding null pointers: three platforms and a parameter of 5 give 3.
    platforms.resize(std::min(platforms.size(), static_cast<size_t>(emergeOnHowManyPlatform)));
    for (const Collider* platform : platforms) {
        const Area box = platform->Bounds();
        const float height = platform->Owner().Position().y;
        // A platform from x = 0 to x = 2 gets eight spikes, from 0.1 to 1.85.
        for (float x = box.min.x + kEdgeMargin; x <= box.max.x - kEdgeMargin; x += kSpikeSpacing) {
            _spikeFx->Launch({x, height});
        }
    }
}

void RuinClericSpellCard_EmergingSpike::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(BodyUse::Effect, kSpike, true);
}

// --- Bites ---

void RuinClericSpellCard_FullScreenBite::Enter(SpellCardData& card) {
    constexpr float kFirstDelay = 3;
    _biteFx = Pool(*card.Monster, kBite, 120, 23);
    _intervalCounter = kFirstDelay;
}

void RuinClericSpellCard_FullScreenBite::Update(SpellCardData&, float dt) {
    constexpr float kInterval = 3, kWarningTime = 0.9f;  // seconds; a bite shows its warning for the latter
    // The last round snaps at the stored _target, not at the hero's present place. As the warning
    // is shorter than the interval, the next round can't overwrite _target first.
    if (redev::IsTimesUp(_snapCounter, dt)) {
        FliesAtLid::Backfire(_target, _target, host::FindPicture("fx/hook_bite"));
    }
    _intervalCounter -= dt;
    if (_intervalCounter <= 0) {
        _target = HeroPlace();
        _snapCounter = kWarningTime;
        Bite(_target, host::RandomRange(0, 2));
        _intervalCounter = kInterval;
        Sfx::PlayOneShot("event:/Monster/Ruin Cleric/PhaseIII/AllAreaBite", {});
    }
}

void RuinClericSpellCard_FullScreenBite::Bite(Vec2 hero, int odd) {
    constexpr float kSquareSize = 0.85f;  // units
    constexpr int kRows = 4, kColumns = 7;
    for (int row = -kRows; row <= kRows; ++row) {
        // row + kRows runs from 0 to 8, so the remainder is 0 or 1 and shifts every second row by
        // one column. With odd = 0, row -4 starts at column -5 and row -3 at -6; row 0 then skips
        // column 0, so the hero's own square stays free. With odd = 1 it gets a bite. A round has
        // at most 59 bites, so the pool of 120 covers two rounds.
        for (int column = -5 - (row + kRows + odd) % 2; column < kColumns; column += 2) {
            const Vec2 place = hero + Vec2{static_cast<float>(column), static_cast<float>(row)} * kSquareSize;
            if (!IsInGround(place)) {
                _biteFx->Launch(place);
            }
        }
    }
}

void RuinClericSpellCard_FullScreenBite::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(BodyUse::Effect, kBite, true);
}

}  // namespace pellorin
