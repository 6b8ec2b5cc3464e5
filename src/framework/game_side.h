#pragma once

#include <string>
#include <string_view>

#include "framework/names.h"
#include "host/physics/collider.h"
#include "host/scene/ref.h"

// Questions that components of the framework ask the game above them. The game's own classes implement these
// and set the Instance while they live; as long as there is none, there is no hero and nothing moves.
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
    virtual const Collider* Water() const { return nullptr; }  // the water that it swims in
};

class IHero {
public:
    static inline Ref<IHero> Instance;

    virtual ~IHero() = default;
    virtual Vec2 WorldPosition() const = 0;
    virtual Collider* DamageReciever() const = 0;
    virtual float SpeedUpDuration() const = 0;  // seconds that are left of it
    virtual LocomotionRigidbody2DSpeedPipeline* SpeedPipeline() const = 0;
    virtual IWaterChecker* WaterChecker() const = 0;
    virtual Collider* Trigger() const { return nullptr; }  // the part of the hero that areas notice
    virtual bool EarInWater() const { return false; }
    virtual Object* Hand() const { return nullptr; }
    virtual Object* LookingTarget() const { return nullptr; }  // the point that he aims at
    virtual Object* Figure() const { return nullptr; }         // has his animator
    virtual pellorin::HeroAnimationGraph* AnimationGraph() const { return nullptr; }
    virtual quastel::Defensive* Defender() const { return nullptr; }     // what hits on him reach
    virtual quastel::IOffensive* Melee() const { return nullptr; }       // with which the older hero strikes
    virtual const quastel::Stomach* Stomach() const { return nullptr; }  // the older hero's
    virtual const RedevRadioData* HealthGauge() const { return nullptr; }
    virtual bool LosesHealthUnhurt() const { return false; }  // a dish that he has eaten takes some
    virtual const RedevRadioData* WillGauge() const { return nullptr; }
    virtual const RedevRadioData* ActionProgress() const { return nullptr; }  // of what he is doing
    virtual bool FacesRight() const { return true; }
    virtual void SetWorldPosition(Vec2 /*position*/) {}
    virtual Vec2 Velocity() const { return {}; }
    virtual void SetVelocity(Vec2 /*velocity*/) {}
    virtual void Telported() {}                                  // he has arrived from elsewhere
    virtual bool CanControlledByPlayer() const { return true; }  // he lives, and nothing holds him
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

// Source texts in the player's language.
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
    // Triggers of stages ("scene:path") that have fired for good.
    virtual bool HasTriggered(std::string_view /*key*/) const { return false; }
    virtual void SaveTriggered(std::string_view /*key*/) {}  // and writes the slot
};

// Which page of the battle's course is open; 1 while none is.
class IFlowManager {
public:
    static inline Ref<IFlowManager> Instance;

    virtual ~IFlowManager() = default;
    virtual int Current() const = 0;
    virtual void SetCurrent(int /*step*/) {}  // shows that step's own page, and hides all others
};

// --- Creatures and fights ---

enum class Feeling { None, Scared, Hunger, Love, Anger, Happy };

class Locomotion;

// The creature whose body an action council moves.
class IDefender {
public:
    virtual ~IDefender() = default;
    virtual void Initialize(Locomotion* locomotion) = 0;  // once, before all else
    virtual void Heal() = 0;                              // full health
    virtual Collider* OwnCollider() const = 0;
    virtual bool Stunned() const = 0;  // its stun effect plays
    virtual Object* StunFxObject() const = 0;
};

// The state of a monster that dies, on the council's parent, knows the defender.
class IDyingState {
public:
    virtual ~IDyingState() = default;
    virtual IDefender* Defensive() const = 0;
};

// Something with health that can lie dead.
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

// Is told of monsters that begin to act.
class IMonsterActivated {
public:
    static inline Ref<IMonsterActivated> ActivatedDelegate;

    virtual ~IMonsterActivated() = default;
    virtual void Activated(IMonster& monster) = 0;
};

}  // namespace redev
