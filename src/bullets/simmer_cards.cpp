/*
 * Runs a fight in which Simmer's fate hangs on a summoned Richter. Enter clears the last run and
 * starts the zoom and the clip; until Summon has made Richter and the cage, Update only keeps a
 * clip playing. From then on, the health that Guard returns sets Simmer's height and rate of fire,
 * and at 0 it takes Simmer's health below the next threshold. Exit undoes the zoom, kills Richter
 * if he still lives and lets go of the cage.
 */
#include "bullets/simmer_cards.h"

#include <algorithm>

#include "combat/defensive.h"
#include "host/drawing/camera.h"
#include "host/scene/scene.h"
#include "monsters/monster.h"
#include "monsters/monster_needs.h"
#include "monsters/moving_method.h"
#include "monsters/stage_monsters.h"
#include "monsters/targets.h"

namespace pellorin {
namespace {

constexpr const char *kSummons = "SpellCard01", *kLoop = "SpellCard01Loop";
constexpr const char *kChain = "BoneChain_Cage_Richter", *kBreakFx = "ChainNodeBreakFx";

// Zooms the camera out as long as Simmer floats high above the hero. The lower edge of the view stays in its
// place.
class WiderPicture : public Component {
public:
    bool IsOver = false;

    void Update(float dt) override {
        // factor for the size of the view; fraction of the remaining change per second
        constexpr float kSizeFactor = 1.2f, kFollowRate = 3;
        Camera* camera = Camera::Main();
        if (!camera) {
            return;
        }
        float& size = camera->OrthographicSize;
        // 0 means not yet measured, so the first update stores the size before changing it.
        _usual = _usual > 0 ? _usual : size;
        // With a usual size of 5 the goal is 6, and a step of 0.1 s covers 30% of the way, to 5.3.
        // The cap at 1 keeps a long frame from overshooting.
        size += ((IsOver ? 1 : kSizeFactor) * _usual - size) * std::min(kFollowRate * dt, 1.0f);
        // The size only creeps towards its goal, so the last 0.2% is skipped.
        if (IsOver && size < _usual * 1.002f) {
            size = _usual;
            Destroy(&Owner());
        }
        camera->Owner().SetLocalPosition({0, size - _usual, 0});
    }

private:
    float _usual = 0;
};

}  // namespace

void SimmerSpellCard01::Enter(SpellCardData& card) {
    constexpr float kFirstShotDelay = 4;  // seconds
    Monster& simmer = *card.Monster;
    simmer.KillMinions();
    // Summon does nothing while a cage is set, so a repeated card needs this reset.
    _richter = nullptr;
    _cage = nullptr;
    CreateObject("WiderPicture").Add<WiderPicture>();
    _playing = simmer.Play(simmer.FindClip(kSummons));
    _playing.SetDuration(simmer.FindClip(kSummons)->Length());
    _bulletEmitter->Enter(simmer);
    _emisionDelay = kFirstShotDelay;
}

void SimmerSpellCard01::Summon(Monster& simmer, Vec2 place) {
    constexpr float kCageRadius = 5, kWeightFactor = 0.1f;  // units; fraction of the weight of a usual chain
    if (_cage) {
        return;
    }
    _richter = StageMonsters::Instance().Create(_kind, place, "simmerRichter");
    Object& links = host::Copy(*simmer.FindInPrefab(kBreakFx), nullptr);
    links.SetActive(true);
    _cage = std::make_shared<Cage>();
    _cage->HeadTransform = simmer.Root;
    _cage->EndTransform = _richter->Defensive->Position;
    _cage->Radius = kCageRadius;
    _cage->ParticleSystem = links.GetBelow<Particles>();
    _cage->Initialize(*simmer.FindInPrefab(kChain));
    _cage->Hang(place, kWeightFactor);
    _cage->Activate();
    _richter->Defensive->Cage = _cage;
}

// Richter's object is destroyed soon after his death. So a missing object means health 0.
std::optional<float> SimmerSpellCard01::Guard() const {
    if (!_cage) {
        // Nobody summoned yet counts as full health.
        return 1;
    }
    return _richter && !_richter->IsDead() ? _richter->Defensive->CurrentHealth.rate() : 0;
}

void SimmerSpellCard01::Update(SpellCardData& card, float dt) {
    Monster& simmer = *card.Monster;
    if (!_playing.IsPlaying()) {
        _playing = simmer.Play(simmer.FindClip(kLoop));
    }
    if (!_cage) {
        return;
    }
    const float health = *Guard();
    if (health <= 0) {
        simmer.Defensive->CurrentHealth.value = simmer.GetNextHealthThreshold() - 1;
    }
    Hover(simmer, health, dt);
    // Reached only once the cage exists, so the delay runs from the summoning, not from Enter.
    _emisionDelay -= dt;
    // Negative at full health, so no shots; they begin below about 77% health. Half health gives
    // 3.5, and 0 gives 10.
    const float rate = 10 - 13 * health;
    if (_emisionDelay <= 0 && rate > 0) {
        _bulletEmitter->RecordGunpoint = simmer.WorldPosition();
        _bulletEmitter->EmitPattern->Target = HeroPlace();
        _bulletEmitter->Update(dt, *_bulletEmitter->EmitPattern, rate);
    }
}

// The less health Richter has, the lower Simmer floats.
void SimmerSpellCard01::Hover(Monster& simmer, float health, float dt) const {
    constexpr float kFollowRate = 0.2f;
    // From 3 units above the hero at full health down to 1 at none.
    const Vec2 above = HeroPlace() + Vec2{0, 2 * health + 1};
    if (simmer.MovingMethod2) {
        simmer.MovingMethod2->ForceUpdate(simmer, (above - simmer.WorldPosition()) * kFollowRate, dt);
    }
}

void SimmerSpellCard01::Exit(SpellCardData&) {
    // The zoom returns gradually and destroys its own object, so it outlasts the card.
    if (auto* picture = host::FindFirst<WiderPicture>()) {
        picture->IsOver = true;
    }
    if (!_cage) {
        return;
    }
    if (_richter && !_richter->IsDead()) {
        _richter->Kill();
    }
    // Clears the link only if it still points to this card's cage.
    if (_richter && _richter->Defensive && _richter->Defensive->Cage == _cage) {
        _richter->Defensive->Cage = nullptr;
    }
    _cage->DeActivate();
}

void SimmerSpellCard01::AddNeeds(MonsterNeeds& needs) const {
    needs.AddClip(kSummons);
    needs.AddClip(kLoop);
    needs.Add(BodyUse::Link, kChain);
    needs.Add(BodyUse::Particles, kBreakFx);
    needs.Add(*_bulletEmitter);
    needs.AddSummoned(_kind);
}

void SpellCardTimeUpdator::Update(SpellCardData& card, float dt) {
    // Adds the fraction of the minimum duration that has passed: at 20 seconds, a step of 0.5 adds
    // 0.025. Stops at 1.
    _time->Over = std::min(_time->Over + dt / static_cast<float>(card.MinDurationInSeconds), 1.0f);
}

}  // namespace pellorin
