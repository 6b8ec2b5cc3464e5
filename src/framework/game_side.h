#pragma once

#include <string>
#include <string_view>

#include "framework/names.h"
#include "host/physics/collider.h"
#include "host/scene/ref.h"

// Interfaces through which components of the framework use the game above them. The game's own classes
// implement these and set `Instance` during their lifetime; while it is null, there is no hero and nothing
// moves.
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
    virtual const Collider* Water() const { return nullptr; }  // the water in which it swims, or null
};

class IHero {
public:
    static inline Ref<IHero> Instance;

    virtual ~IHero() = default;
    virtual Vec2 WorldPosition() const = 0;
    virtual Collider* DamageReciever() const = 0;
    virtual float SpeedUpDuration() const = 0;  // remaining seconds
    virtual LocomotionRigidbody2DSpeedPipeline* SpeedPipeline() const = 0;
    virtual IWaterChecker* WaterChecker() const = 0;
    virtual Collider* Trigger() const { return nullptr; }  // the hero's collider for triggers
    virtual bool EarInWater() const { return false; }
    virtual Object* Hand() const { return nullptr; }
    virtual Object* LookingTarget() const { return nullptr; }  // the point at which the hero aims
    virtual Object* Figure() const { return nullptr; }         // the object with the hero's animator
    virtual pellorin::HeroAnimationGraph* AnimationGraph() const { return nullptr; }
    virtual quastel::Defensive* Defender() const { return nullptr; }     // receives the hits on the hero
    virtual quastel::IOffensive* Melee() const { return nullptr; }       // the older hero's attack
    virtual const quastel::Stomach* Stomach() const { return nullptr; }  // what the older hero has eaten
    virtual const RedevRadioData* HealthGauge() const { return nullptr; }
    virtual bool LosesHealthUnhurt() const { return false; }  // a dish takes some of the hero's health
    virtual const RedevRadioData* WillGauge() const { return nullptr; }
    virtual const RedevRadioData* ActionProgress() const { return nullptr; }  // of the hero's present action
    virtual bool FacesRight() const { return true; }
    virtual void SetWorldPosition(Vec2 /*position*/) {}
    virtual Vec2 Velocity() const { return {}; }
    virtual void SetVelocity(Vec2 /*velocity*/) {}
    virtual void Telported() {}                                  // call it after moving the hero elsewhere
    virtual bool CanControlledByPlayer() const { return true; }  // the hero is alive and free to move
};

// The state of the game as a whole.
class IGameManager {
public:
    static inline IGameManager* Instance = nullptr;

    virtual ~IGameManager() = default;
    virtual bool Pause() const = 0;
    virtual bool Talking() const = 0;
    virtual bool HeroCanMove() const = 0;
};

// Translates source texts into the player's language.
class ITranslator {
public:
    static inline const ITranslator* Translator = nullptr;

    virtual ~ITranslator() = default;
    virtual std::string Translate(std::string_view text) const = 0;
};

// The parts of the saved game that fights read and write.
class ISavedGame {
public:
    static inline ISavedGame* Instance = nullptr;

    virtual ~ISavedGame() = default;
    virtual int Difficulty() const = 0;  // the older counter
    virtual bool EasyMode() const = 0;
    virtual bool HardMode() const { return false; }
    virtual bool NewGamePlus() const { return false; }
    virtual float DPSRecord() const = 0;  // the player's best damage per second
    virtual void AddHurt(float damage) = 0;
    virtual bool HasKeyItem(std::string_view /*key*/) const { return false; }
    virtual bool IsTalked(const pellorin::Dialogues2& /*dialogue*/) const { return false; }
    virtual bool VineBossDefeated() const { return false; }
    // Triggers of stages ("scene:path") that have fired and won't fire again.
    virtual bool HasTriggered(std::string_view /*key*/) const { return false; }
    virtual void SaveTriggered(std::string_view /*key*/) {}  // also writes the save slot
};

// Knows the number of the page that is open during the battle; 1 means that none is.
class IFlowManager {
public:
    static inline Ref<IFlowManager> Instance;

    virtual ~IFlowManager() = default;
    virtual int Current() const = 0;
    virtual void SetCurrent(int /*step*/) {}  // closes all pages
};

// --- Creatures and fights ---

enum class Feeling { None, Scared, Hunger, Love, Anger, Happy };

class Locomotion;

// The creature that an action council controls, as a target of attacks.
class IDefender {
public:
    virtual ~IDefender() = default;
    virtual void Initialize(Locomotion* locomotion) = 0;  // once, before all else
    virtual void Heal() = 0;                              // full health
    virtual Collider* OwnCollider() const = 0;
    virtual bool Stunned() const = 0;  // whether its stun effect is visible
    virtual Object* StunFxObject() const = 0;
};

// The state of a dying monster. It is on the parent of the monster's council, and knows the defender.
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

// Called when a monster begins to act.
class IMonsterActivated {
public:
    static inline Ref<IMonsterActivated> ActivatedDelegate;

    virtual ~IMonsterActivated() = default;
    virtual void Activated(IMonster& monster) = 0;
};

}  // namespace redev
