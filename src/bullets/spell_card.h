#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "bullets/clip_loop.h"
#include "monsters/on_enable_callback.h"

// Spell cards are timed attacks of a boss. A spell card has clips that loop, and up to three kinds of
// attacks: callbacks on the parts that these clips switch on, contents (ISpellCardContent) and updaters
// (SpellCardUpdator). monsters/monster_cards.cpp decides when a boss starts his next spell card. A function
// in the boss's data creates new spell cards for each boss, so all their objects belong to that boss and may
// store his state.
namespace pellorin {

class Dialogues2;
class MovingMethodData;
class OnEnableCallback;
class SpellCardData;

// An attack that runs as long as the spell card, for example a gun.
class ISpellCardContent {
public:
    virtual ~ISpellCardContent() = default;
    virtual void Enter(Monster& monster) = 0;
    virtual void Exit() {}
    virtual void Update(float dt) = 0;  // called in each update of the boss
    // Returns true while the attack runs and the clips of the spell card must wait.
    virtual bool IsBusy() const { return false; }
    virtual void AddNeeds(MonsterNeeds& /*needs*/) const {}
};

// A special effect of a spell card. `card.Monster` is the boss.
class SpellCardUpdator {
public:
    virtual ~SpellCardUpdator() = default;
    virtual void Enter(SpellCardData& /*card*/) {}
    virtual void Update(SpellCardData& /*card*/, float /*dt*/) {}
    virtual void Exit(SpellCardData& /*card*/) {}
    virtual void Die(SpellCardData& card) { Exit(card); }  // called instead of Exit, if the boss has died
    // Returns the health, from 0 to 1, of a guard who must die before the spell card breaks. Empty if there
    // is no guard: then hits on the boss break the spell card.
    virtual std::optional<float> Guard() const { return {}; }
    virtual void AddNeeds(MonsterNeeds& /*needs*/) const {}
};

// How the boss goes to the middle of the screen before the spell card.
struct ToCenterDelay {
    int Duration = 0;           // seconds
    std::string AnimationClip;  // the clip that plays meanwhile; empty: the idle clip
};

// A spell card as the table describes it.
struct SpellCardKind {
    std::vector<SpellCardAnimationData> animationsData;  // the clips of the spell card; empty: the idle clip
    std::vector<std::shared_ptr<MonsterAnimationOnEnableCallback>> OnEnableToCallbacks;
    std::vector<std::shared_ptr<ISpellCardContent>> contents;
    std::vector<std::shared_ptr<SpellCardUpdator>> Updators;
    int MinDurationInSeconds = 20;  // seconds from the start in which the spell card can't be broken
    std::shared_ptr<MovingMethodData> MovingMethod;  // replaces the boss's way of moving; null: no change
    std::shared_ptr<pellorin::ToCenterDelay> ToCenterDelay;
    bool DontMove = false;
    const Dialogues2* TalkSomethingFirst = nullptr;
    std::string SfxEnter;
};

// A spell card of one boss. The boss casts it when his health has fallen to a threshold, and updates it until
// it breaks.
class SpellCardData : public SpellCardKind {
public:
    Ref<pellorin::Monster> Monster;
    float durationCounter = 0;  // seconds until the spell card can be broken

    explicit SpellCardData(SpellCardKind kind = {}) : SpellCardKind(std::move(kind)) {}
    virtual ~SpellCardData() = default;

    bool Runs() const { return static_cast<bool>(Monster); }
    virtual void Enter(pellorin::Monster& monster);
    virtual void Update(float dt);
    void Exit();                         // called when the spell card is broken
    void Die();                          // called when the boss has died during the spell card
    std::optional<float> Guard() const;  // health of the boss's guard, from 0 to 1; empty: no guard
    // Returns how much is left of the time in which the spell card can't be broken, from 1 to 0. The boss is
    // shielded during this time.
    float ShieldRate() const;
    // Like ShieldRate, but this time already runs while the boss goes to the middle, before the spell card
    // begins.
    float TimeLeftRate() const { return durationCounter / static_cast<float>(MinDurationInSeconds); }
    virtual void AddNeeds(MonsterNeeds& needs) const;

    // --- The music of all spell cards. Between them it continues without sound. ---
    static void StartSpellCardBgm(std::string_view path);  // mutes the stage's music
    static void UpdateBgm(float dt);                       // fades the music in
    static void StopBgm();                                 // mutes the music until the next spell card
    static void Stop();                                    // ends the music

protected:
    virtual void Leave();  // called at the end of the spell card, broken or not

private:
    void BindCallbacks();

    float _unbreakable = 0;  // length of the time in which the spell card can't be broken, in seconds
    PlayAnimationSequenceLoop _playAnimationSequenceLoop;
    std::vector<Ref<OnEnableCallback>> _onEnableComponent;  // they are enabled while the spell card runs
};

}  // namespace pellorin
