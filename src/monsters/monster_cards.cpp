#include <algorithm>
#include <optional>

#include "bullets/boss_phases.h"
#include "bullets/bullet_pool.h"
#include "bullets/spell_card.h"
#include "combat/defensive.h"
#include "combat/spared_health.h"
#include "dialogue/dialogues2.h"
#include "dialogue/sure_talk.h"
#include "hero/animation_graph.h"
#include "monsters/cage.h"
#include "monsters/monster.h"
#include "monsters/monster_actions.h"
#include "monsters/monster_data2.h"
#include "monsters/moving_method.h"
#include "progress/debug_switches.h"
#include "scene/battle_area.h"
#include "scene/scene_event.h"
#include "ui/chapter/battle_ui_manager.h"

// How a boss casts spell cards. The health bar has a section before each spell card and one for the spell
// card itself. While the spell card can't be broken yet, hits leave a little health in its section, so that a
// later hit can break it.
namespace pellorin {
namespace {

constexpr float kCardDamageScale = 0.1f;
constexpr float kTalkDelay = 2;  // seconds between the boss's arrival in the middle and his words

}  // namespace

// Lets the boss speak before a spell card. The boss display is paused meanwhile, and the spell card begins
// afterwards.
class Monster::TalkFirst : public quastel::ITalkingCallback {
public:
    quastel::RetryingTalk Words;

    explicit TalkFirst(Monster& monster) : _monster(monster) {
        if (auto* display = quastel::BattleUiManager::Instance()) {
            display->Pause();
        }
    }

    void EndOfDialogue() override {
        Words.End();
        ResumeDisplay();
        if (_monster && _monster->SpellCard) {
            _monster->SpellCard->Enter(*_monster);
        }
    }

    // Ends the pause of the boss display. Also called if the boss dies before he has spoken.
    void ResumeDisplay() {
        auto* display = quastel::BattleUiManager::Instance();
        if (std::exchange(_holds, false) && display) {
            display->UnPause();
        }
    }

private:
    Ref<Monster> _monster;
    bool _holds = true;
};

Monster* Monster::FightingBoss() {
    auto boss = std::ranges::find_if(monsters, [](const Ref<Monster>& monster) {
        return monster && !monster->SpellCards.empty() && !monster->_isHeroFaction && !monster->IsDead();
    });
    return boss == monsters.end() ? nullptr : boss->Get();
}

bool Monster::CanBreakCard() const {
    return !SpellCard || SpellCard->durationCounter <= 0;
}

float Monster::GetNextHealthThreshold() const {
    // The boss has two sections of health for each spell card: one before the card, and one during it. So he
    // has lost `cast` sections when his latest spell card breaks.
    const int cast = 2 * spellCardIndex;
    return SpellCards.empty() ? 0 : SpellSteps3->GetThresholdAfter(SpellCard ? cast : cast + 1);
}

void Monster::UpdateHealthSection() {
    if (SpellCards.empty() || _killed) {
        return;
    }
    float& health = Defensive->CurrentHealth.value;
    const float threshold = GetNextHealthThreshold();
    if (DebugSwitches::TakeSkip()) {
        health = threshold - 1;
        if (SpellCard) {
            SpellCard->durationCounter = 0;
        }
    }
    if (health < threshold) {
        health = threshold;
        if (SpellCard && CanBreakCard() && threshold > 0) {
            SpellBreak();
        } else if (!SpellCard && spellCardIndex < CountOf(SpellCards)) {
            SpellCast();
            // Hits cost whole points of health, but the limit `spared` below ends in .5. Without this, half a
            // point would remain above the limit, and only one more hit would remove it.
            health -= quastel::kSparedHealth;
        }
    }
    std::optional<float> spared;
    if (!CanBreakCard()) {
        spared = GetNextHealthThreshold() + quastel::kSparedHealth;
        health = std::max(health, *spared);
    }
    quastel::KeepHealthAbove(*Defensive, spared, true);
}

void Monster::SpellCast() {
    for (const auto& bullets : std::exchange(SpellBulletHells, {})) {
        BulletHellFaction::Remove(*bullets);
    }
    SpellCard = SpellCards[static_cast<size_t>(spellCardIndex++)];
    SpellSteps3->DamageScaler->Scale = kCardDamageScale;
    SpellCard->durationCounter = static_cast<float>(SpellCard->MinDurationInSeconds);
    SpellSteps3->SpellCast();
    if (SpellCard->MovingMethod) {
        MovingMethod2 = SpellCard->MovingMethod->CreateMovingMethod();
    }
    Disable(AllActions);
    AbortAttacks(*this);
    CurrentAction = nullptr;
    Play(Asset.Idle);
    FreeHeroFromCage();
    MonsterData.SpellCasting(*this);
    if (const auto& way = SpellCard->ToCenterDelay) {
        _spellCardDelayCounter = static_cast<float>(way->Duration);
        const Clip* clip = FindClip(way->AnimationClip);
        Play(clip ? clip : Asset.Idle);
    } else if (!SpellCard->TalkSomethingFirst) {
        SpellCard->Enter(*this);
    }
}

void Monster::UpdateSpellCard(float dt) {
    SpellCard->durationCounter = std::max(SpellCard->durationCounter - dt, 0.0f);
    if (CanBreakCard()) {
        // From now on a hit can break the spell card, so the lower limit for the boss's health ends.
        quastel::KeepHealthAbove(*Defensive, {});
    }
    if (!SpellCard->Runs()) {
        UpdateWayToCenter(dt);
        return;
    }
    SpellCard->Update(dt);
    const float end = GetNextHealthThreshold(), all = SpellSteps3->GetThresholdAfter(2 * spellCardIndex - 1);
    SpellCardProgress = all > end ? 1 - (Defensive->CurrentHealth.value - end) / (all - end) : 1;
}

// Updates a boss who is about to cast a spell card: he goes to the middle of the arena, says
// `TalkSomethingFirst` if the spell card has this text, and then casts it.
void Monster::UpdateWayToCenter(float dt) {
    const bool onItsWay = _spellCardDelayCounter > 0;
    _spellCardDelayCounter -= dt;
    if (_spellCardDelayCounter > 0) {
        if (MovingMethod2 && !_talkFirst) {
            MovingMethod2->ForceUpdate(
                *this, (BattleArea::DownLeft + BattleArea::UpRight) / 2 - WorldPosition(), dt);
        }
        return;
    }
    SetVelocity({});
    if (!SpellCard->TalkSomethingFirst) {
        SpellCard->Enter(*this);
    } else if (!_talkFirst) {
        _talkFirst = std::make_shared<TalkFirst>(*this);
        _spellCardDelayCounter = kTalkDelay;
    } else if (onItsWay) {
        _talkFirst->Words.Begin(SpellCard->TalkSomethingFirst, *_talkFirst);
    } else {
        _talkFirst->Words.Update();
    }
}

void Monster::SpellBreak() {
    SpellSteps3->SpellBreak();
    SpellSteps3->DamageScaler->Scale = 1;
    SpellCardProgress = 0;
    PlayOnce(Asset.SpellBreak ? Asset.SpellBreak : Asset.Die);  // the boss is helpless during this clip
    Enable(AllActions);
    Graph->SetSpeed(1);
    std::exchange(SpellCard, nullptr)->Exit();
    if (SceneEvent::Current) {
        ++SceneEvent::Current->SpellBreaks;
        SceneEvent::Current->BGMFadeIn();
    }
}

void Monster::EndSpellCard(bool beaten) {
    if (beaten) {
        SpellSteps3->Break();
        if (_talkFirst) {
            _talkFirst->ResumeDisplay();
        }
    }
    if (const auto card = std::exchange(SpellCard, nullptr); card && card->Runs()) {
        beaten ? card->Die() : card->Exit();
    }
}

}  // namespace pellorin
