#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "scene/stage_needs.h"

// The settings of the last stage: names of objects, durations, and the boss's actions and spell cards in each
// state of the fight. record.cpp contains the values.
namespace pellorin {
class SceneDataFinalStage;
}

namespace pellorin::final_boss {

class Pattern;

// The states of the fight: in the shaft against the boss and two turrets, in the shaft against the boss
// alone, in the arena, and the end.
enum State { kWithTurrets, kAlone, kArena, kEnd };

// Settings for the parts of the boss's actions and spell cards. If `prefab` or `bigBullet` is empty,
// `CreateController` returns null.
namespace Data {

// Several people shoot bullets in the form of a fan, and hands sweep past the hero.
struct DeathOfTheHonest {
    std::string prefab;  // the object that contains these people
    float fadeIn = 0;    // how long they fade in, in seconds
    std::string location, gunPointName;
    int count = 8;  // how many bullets a fan has
    float angle = 100;
    float speed = 5;
    float rate = 0.1f;  // seconds between two fans
    float shaking = 0.1f, shakingTimeScale = 10;
    float rateOfHand = 4;
    std::string prefabHand = "Hand";
    int damage = 1;
    float laserSpeed = 1;  // how fast the hands turn, in degrees per second
    float handDelay = 3, fadeOut = 2;
    float rateOfHandEnd = 2, countEnd = 8;  // replace `rateOfHand` and `count` near the end of a spell card

    std::unique_ptr<Pattern> CreateController(SceneDataFinalStage& stage) const;
    void AddNeeds(StageNeeds& needs) const;
};

// Rings of hands around the boss. Each ring is larger than the one before.
struct WebOfHand {
    int damage = 1;
    std::string prefab;
    float rate = 0.5f;  // seconds between two rings
    int count = 20;     // how many hands a ring has
    float innerRadius = 1;
    int maxLayer = 3;

    std::unique_ptr<Pattern> CreateController(SceneDataFinalStage& stage) const;
    void AddNeeds(StageNeeds& needs) const;
};

// Rings of big bullets that fly in curves and drop small bullets.
struct ScarletZovizuvu {
    std::string bigBullet;
    float rate = 1;  // seconds between two rings
    int count = 10;
    int force = 1;
    float subRate = 0.2f, subRotatingSpeed = 0.5f;
    float speedUp = 1.03f;
    float rateEnd = 4;  // replaces `rate` towards the end of a spell card

    std::unique_ptr<Pattern> CreateController(SceneDataFinalStage& stage) const;
    void AddNeeds(StageNeeds& needs) const;
};

// Windows that pop up above the hero one after another. Only used in the arena.
struct ErrorLog {
    std::string prefab = "FinalBossErrorLog";
    float rate = 0.2f;  // seconds between two windows
    float offset = 0.2f;
    float delay = 2;  // seconds between the first window and the second; after that, `rate` is used
    std::string damageRecieverName = "DamageReciever";
    float startingUpOffset = 1.3f;
    bool active = false;

    std::unique_ptr<Pattern> CreateController(SceneDataFinalStage& stage) const;
    void AddNeeds(StageNeeds& needs) const;
};

// A big hand that grabs the hero. Only used in the arena.
struct HandGrab {
    std::string prefab;

    std::unique_ptr<Pattern> CreateController(SceneDataFinalStage& stage) const;
    void AddNeeds(StageNeeds& needs) const;
};

struct Action {
    // Name of the class, for an action with its own code; if empty, the action consists of the parts below.
    std::string className;
    int cooldown = 0;  // seconds until the boss can use the action again
    std::optional<DeathOfTheHonest> deathOfTheHonest;
    float duration = 0;
    std::optional<WebOfHand> webOfHands;
    std::optional<ScarletZovizuvu> scarletZovizuvu;
    int damage = 8;
    std::string prefab;
    std::optional<ErrorLog> errorLogs;
    std::optional<HandGrab> handGrab;
    std::string handToTap;  // name of a hand; if the hero doesn't hit this hand in time, it opens his bag
    std::string handToTapHitCallback = "HitCallBack";  // child of this hand that is then activated
    float durationEnd = 0.5f;  // for `handToTap`: `duration` shrinks to this until the fight ends
};

struct Spell {
    // Name of the class, for a spell card with its own code; if empty, the spell card consists of the parts
    // below.
    std::string className;
    int health = 0;
    float duration = 0;
    std::optional<DeathOfTheHonest> deathOfTheHonest;
    std::optional<ScarletZovizuvu> scarletZovizuvu;
    float normalHealth = 3000;  // the boss's maximum health before this spell card
};

struct Stage {
    std::vector<Action> actions;
    std::vector<Spell> spells;  // in the order in which they appear
};

}  // namespace Data

// How the hero loses his dishes and weapons.
struct LosingCusine {
    float startingDuration = 5;  // how many seconds an icon flies away from the hero
    float rate = 0.2f;           // seconds between two icons
    float damp = 0.9f;
    float lerpping = 0.01f;
    float startingDelay = 3;
    float postImageUpdateRate = 0.1f;
};

struct Root {
    std::vector<Data::Stage> putridStages;  // one for each state of the fight, except for the end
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
    float durationOfBreakingUi = 0.7f;  // seconds after each new crack in which key presses are ignored
    std::vector<std::string> curroptUiStates = {"ShakingRoot", "Break", "Break (1)", "Break (2)"};
    float shakingDuration = 0.5f, shakingForce = 10;
    std::string stage3StartingPoint = "ToHere";
    std::string breakUiPaticle = "BreakUiParticle";
    std::string handToTapBag = "HandToTapBag";
    std::string startingHand = "HandStart";
    LosingCusine losingCuisine;
};

// Name of the object that shows how much time is left in a spell card or in the arena.
inline constexpr std::string_view kTimeLeft = "SpellDuration";
// The torn button of the bag. It replaces the usual button in the arena, because the bag only opens a damaged
// page there.
inline constexpr std::string_view kPageHint = "Break (6)";

// Returns the settings of the last stage.
const Root& FinalStageRecord();

}  // namespace pellorin::final_boss
