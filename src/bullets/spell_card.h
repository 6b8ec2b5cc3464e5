#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "bullets/clip_loop.h"
#include "monsters/on_enable_callback.h"

// The parts of spell cards, which are timed attacks: clips that loop, callbacks at the parts that the clips
// switch on, contents and updaters. monsters/monster_cards.cpp says when a boss goes on to his next card. A
// record's function deals them anew for each boss, so everything in a card belongs to it and may keep what it
// needs.
namespace pellorin {

class Dialogues2;
class MovingMethodData;
class OnEnableCallback;
class SpellCardData;

// Runs as long as the card: a gun, an attack that begins again and again.
class ISpellCardContent {
public:
    virtual ~ISpellCardContent() = default;
    virtual void Enter(Monster& monster) = 0;
    virtual void Exit() {}
    virtual void Update(float dt) = 0;               // in each step of the boss
    virtual bool Occupies() const { return false; }  // a clip of its own plays; the card's wait
    virtual void AddNeeds(MonsterNeeds& /*needs*/) const {}
};

// Something that a card does in its own way. `card.Monster` is the boss.
class SpellCardUpdator {
public:
    virtual ~SpellCardUpdator() = default;
    virtual void Enter(SpellCardData& /*card*/) {}
    virtual void Update(SpellCardData& /*card*/, float /*dt*/) {}
    virtual void Exit(SpellCardData& /*card*/) {}
    virtual void Die(SpellCardData& card) { Exit(card); }  // called instead of Exit, if the boss has died
    // The health, 0 to 1, of a guard who must fall before the card breaks. None: the boss himself is struck.
    virtual std::optional<float> Guard() const { return {}; }
    virtual void AddNeeds(MonsterNeeds& /*needs*/) const {}
};

// The boss goes to the middle of the picture first.
struct ToCenterDelay {
    int Duration = 0;           // seconds
    std::string AnimationClip;  // none: it idles
};

// A card as the table describes it.
struct SpellCardKind {
    std::vector<SpellCardAnimationData> animationsData;  // none: the boss idles
    std::vector<std::shared_ptr<MonsterAnimationOnEnableCallback>> OnEnableToCallbacks;
    std::vector<std::shared_ptr<ISpellCardContent>> contents;
    std::vector<std::shared_ptr<SpellCardUpdator>> Updators;
    int MinDurationInSeconds = 20;                   // for which it can't be broken
    std::shared_ptr<MovingMethodData> MovingMethod;  // from then on; none: as before
    std::shared_ptr<pellorin::ToCenterDelay> ToCenterDelay;
    bool DontMove = false;
    const Dialogues2* TalkSomethingFirst = nullptr;
    std::string SfxEnter;
};

// One card of one boss. The boss casts it when his health has fallen to a mark, and drives it until it
// breaks.
class SpellCardData : public SpellCardKind {
public:
    Ref<pellorin::Monster> Monster;
    float durationCounter = 0;  // seconds until it can be broken, from its cast on

    explicit SpellCardData(SpellCardKind kind = {}) : SpellCardKind(std::move(kind)) {}
    virtual ~SpellCardData() = default;

    bool Runs() const { return static_cast<bool>(Monster); }
    virtual void Enter(pellorin::Monster& monster);
    virtual void Update(float dt);
    void Exit();                         // it is broken
    void Die();                          // the boss has died in it
    std::optional<float> Guard() const;  // of its updaters
    float ShieldRate() const;  // how much of the time is left in which it runs and can't be broken, 0 to 1
    virtual void AddNeeds(MonsterNeeds& needs) const;

    // --- The music of all cards. It goes on unheard between them. ---
    static void StartSpellCardBgm(std::string_view path);  // the stage falls silent
    static void UpdateBgm(float dt);                       // fades it in
    static void StopBgm();                                 // unheard until the next card
    static void Stop();                                    // for good

protected:
    virtual void Leave();  // whichever way the card ends

private:
    void BindCallbacks();

    float _unbreakable = 0;  // seconds that were left as it began
    PlayAnimationSequenceLoop _playAnimationSequenceLoop;
    std::vector<Ref<OnEnableCallback>> _onEnableComponent;  // on while it runs
};

}  // namespace pellorin
