#pragma once

#include <string>
#include <string_view>

#include "framework/names.h"
#include "host/physics/collider.h"
#include "host/scene/ref.h"

// Interfaces with which components of the framework reach the game, which is on a higher floor. The game's
// own classes implement them, and set `Instance` as long as they exist. While it is null, there is no hero
// and nothing moves.
namespace redev::quastel {
class Defensive;
class IOffensive;
class Stomach;
}  // namespace redev::quastel
namespace pellorin {
class Dialogues2;
class HeroAnimationGraph;
}  // namespace pellorin

namespace redev {

class LocomotionRigidbody2DSpeedPipeline;
struct RedevRadioData;

class IWaterChecker {
public:
    virtual ~IWaterChecker() = default;
    virtual bool InWater() const = 0;
    virtual void SetGravityScale(float scale) = 0;
    // returns the water in which the object swims, or null
    virtual const Collider* Water() const { return nullptr; }
};

class IHero {
public:
    static inline Ref<IHero> Instance;

    virtual ~IHero() = default;
    virtual Vec2 WorldPosition() const = 0;
    virtual Collider* DamageReciever() const = 0;
    // returns for how many more seconds the hero is faster than usual
    virtual float SpeedUpDuration() const = 0;
    virtual LocomotionRigidbody2DSpeedPipeline* SpeedPipeline() const = 0;
    virtual IWaterChecker* WaterChecker() const = 0;
    // returns the hero's collider that touches triggers
    virtual Collider* Trigger() const { return nullptr; }
    virtual bool EarInWater() const { return false; }
    virtual Object* Hand() const { return nullptr; }
    virtual Object* LookingTarget() const { return nullptr; }  // returns the point at which the hero aims
    virtual Object* Figure() const { return nullptr; }         // returns the object with the hero's animator
    virtual pellorin::HeroAnimationGraph* AnimationGraph() const { return nullptr; }
    // returns the defender that receives hits on the hero
    virtual quastel::Defensive* Defender() const { return nullptr; }
    virtual quastel::IOffensive* Melee() const { return nullptr; }  // returns the attack of the older hero
    // returns what the older hero has eaten
    virtual const quastel::Stomach* Stomach() const { return nullptr; }
    virtual const RedevRadioData* HealthGauge() const { return nullptr; }
    // returns true if the hero loses health because of a dish
    virtual bool LosesHealthUnhurt() const { return false; }
    virtual const RedevRadioData* WillGauge() const { return nullptr; }
    // returns what the progress bar shows, for example how much breath the hero has left under water
    virtual const RedevRadioData* ActionProgress() const { return nullptr; }
    virtual bool FacesRight() const { return true; }
    virtual void SetWorldPosition(Vec2 /*position*/) {}
    virtual Vec2 Velocity() const { return {}; }
    virtual void SetVelocity(Vec2 /*velocity*/) {}
    virtual void Telported() {}  // call this after moving the hero to another place
    // returns whether the hero is alive and free to move
    virtual bool CanControlledByPlayer() const { return true; }
};

// An interface for code that must know whether the game is paused, or whether the player can move the hero.
class IGameManager {
public:
    static inline IGameManager* Instance = nullptr;

    virtual ~IGameManager() = default;
    virtual bool Pause() const = 0;
    virtual bool Talking() const = 0;
    virtual bool HeroCanMove() const = 0;
};

// Translates texts into the player's language.
class ITranslator {
public:
    static inline const ITranslator* Translator = nullptr;

    virtual ~ITranslator() = default;
    virtual std::string Translate(std::string_view text) const = 0;
};

// Data of the saved game that fights need.
class ISavedGame {
public:
    static inline ISavedGame* Instance = nullptr;

    virtual ~ISavedGame() = default;
    virtual int Difficulty() const = 0;  // returns an older value: 0 in new games, whatever the player chose
    virtual bool EasyMode() const = 0;
    virtual bool HardMode() const { return false; }
    virtual bool NewGamePlus() const { return false; }
    virtual float DPSRecord() const = 0;  // returns the highest damage per second that the player has reached
    virtual void AddHurt(float damage) = 0;
    virtual bool HasKeyItem(std::string_view /*key*/) const { return false; }
    virtual bool IsTalked(const pellorin::Dialogues2& /*dialogue*/) const { return false; }
    virtual bool VineBossDefeated() const { return false; }
    // Returns whether the trigger with this key ("scene:path") has already had its effect. Such a trigger
    // never has its effect again.
    virtual bool HasTriggered(std::string_view /*key*/) const { return false; }
    virtual void SaveTriggered(std::string_view /*key*/) {}  // marks the trigger as used, and saves the game
};

// Knows which group of pages is open during the battle. `Current` returns the number of this group, or 1 if
// no page is open.
class IFlowManager {
public:
    static inline Ref<IFlowManager> Instance;

    virtual ~IFlowManager() = default;
    virtual int Current() const = 0;
    virtual void SetCurrent(int /*step*/) {}  // FlowManager closes all pages here, for any step
};

// --- Creatures and fights ---

enum class Feeling { None, Scared, Hunger, Love, Anger, Happy };

class Locomotion;

// The body of an animal or monster that an action council controls, as a target of attacks.
class IDefender {
public:
    virtual ~IDefender() = default;
    virtual void Initialize(Locomotion* locomotion) = 0;  // must be called first, and only once
    virtual void Heal() = 0;                              // restores the full health
    virtual Collider* OwnCollider() const = 0;
    virtual bool Stunned() const = 0;  // returns whether the effect of a stun is visible
    virtual Object* StunFxObject() const = 0;
};

// Gives an `ActionCouncil` the defender of its monster. The council looks for this component on its parent.
// No class implements it.
class IDyingState {
public:
    virtual ~IDyingState() = default;
    virtual IDefender* Defensive() const = 0;
};

// Something that has health and can die.
class IMortal {
public:
    virtual ~IMortal() = default;
    virtual float Health() const = 0;
};

class IMonster {
public:
    virtual ~IMonster() = default;
    virtual Vec2 WorldPosition() const = 0;
    virtual void Revive(Vec2 startPosition) = 0;
};

// Called when a monster becomes active.
class IMonsterActivated {
public:
    static inline Ref<IMonsterActivated> ActivatedDelegate;

    virtual ~IMonsterActivated() = default;
    virtual void Activated(IMonster& monster) = 0;
};

}  // namespace redev
