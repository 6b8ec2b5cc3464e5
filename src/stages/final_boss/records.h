#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "scene/stage_needs.h"

// `GetNextActionIndex` in final_stage.cpp chooses what the boss does next.

// The settings of the last stage: the names of its objects, its durations, and the boss's actions and spell
// cards in each state of the fight. The values are in record.cpp.
namespace pellorin {
class SceneDataFinalStage;
}

namespace pellorin::final_boss {

class Pattern;

// The fight's states: the shaft with the boss and two turrets, the shaft with the boss alone, the arena, the
// end.
enum State { kWithTurrets, kAlone, kArena, kEnd };

// The parts of the boss's actions and spell cards. `CreateController` returns null if `prefab` or `bigBullet`
// is empty.
namespace Data {

// Fans of bullets from a structure of several parts, and hands that sweep past the hero.
struct DeathOfTheHonest {
    std::string prefab;  // the structure
    float fadeIn = 0;    // seconds
    std::string location, gunPointName;
    int count = 8;  // bullets in a fan
    float angle = 100;
    float speed = 5;
    float rate = 0.1f;  // seconds between fans
    float shaking = 0.1f, shakingTimeScale = 10;
    float rateOfHand = 4;
    std::string prefabHand = "Hand";
    int damage = 1;
    float laserSpeed = 1;  // degrees per second
    float handDelay = 3, fadeOut = 2;
    float rateOfHandEnd = 2, countEnd = 8;  // replace `rateOfHand` and `count` as a spell card runs out

    std::unique_ptr<Pattern> CreateController(SceneDataFinalStage& stage) const;
    void AddNeeds(StageNeeds& needs) const;
};

// Rings of hands around the boss, each wider than the last.
struct WebOfHand {
    int damage = 1;
    std::string prefab;
    float rate = 0.5f;  // seconds between rings
    int count = 20;     // hands in a ring
    float innerRadius = 1;
    int maxLayer = 3;

    std::unique_ptr<Pattern> CreateController(SceneDataFinalStage& stage) const;
    void AddNeeds(StageNeeds& needs) const;
};

// Rings of big bullets that curve and shed small ones.
struct ScarletZovizuvu {
    std::string bigBullet;
    float rate = 1;  // seconds between rings
    int count = 10;
    int force = 1;
    float subRate = 0.2f, subRotatingSpeed = 0.5f;
    float speedUp = 1.03f;
    float rateEnd = 4;  // replaces `rate` as a spell card runs out

    std::unique_ptr<Pattern> CreateController(SceneDataFinalStage& stage) const;
    void AddNeeds(StageNeeds& needs) const;
};

// Windows that pop up above the hero, one after another. Only in the arena.
struct ErrorLog {
    std::string prefab = "FinalBossErrorLog";
    float rate = 0.2f;  // seconds between windows
    float offset = 0.2f;
    float delay = 2;  // seconds between the first window and the second
    std::string damageRecieverName = "DamageReciever";
    float startingUpOffset = 1.3f;
    bool active = false;

    std::unique_ptr<Pattern> CreateController(SceneDataFinalStage& stage) const;
    void AddNeeds(StageNeeds& needs) const;
};

// A big hand that grabs the hero. Only in the arena.
struct HandGrab {
    std::string prefab;

    std::unique_ptr<Pattern> CreateController(SceneDataFinalStage& stage) const;
    void AddNeeds(StageNeeds& needs) const;
};

struct Action {
    std::string className;  // of an action with code of its own; if empty, it consists of the parts below
    int cooldown = 0;       // seconds
    std::optional<DeathOfTheHonest> deathOfTheHonest;
    float duration = 0;
    std::optional<WebOfHand> webOfHands;
    std::optional<ScarletZovizuvu> scarletZovizuvu;
    int damage = 8;
    std::string prefab;
    std::optional<ErrorLog> errorLogs;
    std::optional<HandGrab> handGrab;
    std::string handToTap;  // name of a hand that opens the hero's bag if he doesn't hit it in time
    std::string handToTapHitCallback = "HitCallBack";  // name of the hand's child that is then switched on
    float durationEnd = 0.5f;                          // replaces `duration` as the arena's time runs out
};

struct Spell {
    std::string className;  // of a spell card with code of its own; if empty, it consists of the parts below
    int health = 0;
    float duration = 0;
    std::optional<DeathOfTheHonest> deathOfTheHonest;
    std::optional<ScarletZovizuvu> scarletZovizuvu;
    float normalHealth = 3000;  // the boss's maximum until this spell card begins
};

struct Stage {
    std::vector<Action> actions;
    std::vector<Spell> spells;  // in the order in which they are played
};

}  // namespace Data

// How the hero loses his dishes and weapons.
struct LosingCusine {
    float startingDuration = 5;  // seconds for which an icon drifts away from the hero
    float rate = 0.2f;           // seconds between two dishes
    float damp = 0.9f;
    float lerpping = 0.01f;
    float startingDelay = 3;
    float postImageUpdateRate = 0.1f;
};

struct Root {
    std::vector<Data::Stage> putridStages;  // for each state but the end
    std::vector<std::string> requiredScenes;
    std::string putridPointStage2 = "PutridPointStage2";
    int bulletDamage = 6, bulletDamageToShield = 7;
    float cameraZoomSize = 2.5f;
    std::string black = "Black";
    std::string putridSTage3 = "PutridStage03";
    std::string canvasFinalStage = "CanvasFinalStage/GameObject";
    std::string uiCanvasStage3 = "CanvasStage3";
    std::string corruptStatusUi = "StatusRoot";
    std::string shakingRoot = "ShakingRoot";
    float durationOfBreakingUi = 0.7f;  // seconds for which further key presses don't count
    std::vector<std::string> curroptUiStates = {"ShakingRoot", "Break", "Break (1)", "Break (2)"};
    float shakingDuration = 0.5f, shakingForce = 10;
    std::string stage3StartingPoint = "ToHere";
    std::string breakUiPaticle = "BreakUiParticle";
    std::string handToTapBag = "HandToTapBag";
    std::string startingHand = "HandStart";
    LosingCusine losingCuisine;
};

// Names of objects that `Root` doesn't have.
inline constexpr std::string_view kTimeLeft = "SpellDuration";  // time left in a spell card or the arena
// A hint that appears in the arena where the bag's button usually is.
inline constexpr std::string_view kPageHint = "Break (6)";

// Returns the values that the game uses.
const Root& FinalStageRecord();

}  // namespace pellorin::final_boss
