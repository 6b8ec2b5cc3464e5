#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "progress/achievements.h"
#include "scene/scene_triggers.h"

namespace pellorin {

// Builds a script for the scene table, step by step. Paths start at the trigger's object. Most scripts have
// their actors in the child "StartingPerformance".
class Script {
public:
    static constexpr std::string_view kActors = "StartingPerformance";

    // Pauses the game behind the panel of a cutscene.
    Script& Pause();
    Script& Unpause();
    Script& Wait(float seconds);
    Script& Talk(std::string_view dialogue);
    Script& Play(std::string_view state, std::string_view actor = kActors, std::string_view sound = {});
    Script& PlayOn(std::string_view object, std::string_view state);  // anywhere in the stage
    // Plays the state, and shakes the camera as soon as the clip switches the actor's child "ShakeCamera" on.
    Script& PlayAndShake(std::string_view state, std::string_view actor);
    Script& Film(std::string_view director);  // plays a cutscene, and waits for its end
    Script& StopFilm(std::string_view director);
    Script& Shake(std::string_view pattern = "CameraShakeExplode");
    Script& Music(std::string_view event);
    Script& Silence() { return Music({}); }
    Script& Watch(Object& target);  // the camera follows it
    Script& WatchHero();
    Script& Call(std::function<void()> act);

    // --- Fights ---
    Script& HoldCamera(std::string_view room = "DetainCameraRange");
    Script& Detain(std::string_view room = "DetainCameraRange");  // like HoldCamera, with a sound and a shake
    Script& FreeCamera();
    Script& Spawn(std::string_view monster, std::string_view place = "SpawningPoint");
    Script& SpawnRightAndLeft(std::string_view monster);
    // Waits until all enemies are dead.
    Script& Clear(Achievement forIt = Achievement::None);
    Script& ClearOr(float seconds);
    // From here on, the fight counts as won, even if the player quits before the boss has said his last
    // words.
    Script& Won(std::string_view lastWords);
    Script& RemoveCorpses();
    Script& PutridComes();  // begins Putrid's chase

    // --- Lasting changes ---
    Script& Mark();  // stores in the saved game that the script is done, so that it never begins again
    Script& Gain(Achievement achievement);

    // Takes the hero to another stage, or to its start if no entrance is given.
    Script& Leave(std::string_view scene, std::string_view entrance = {});
    Script& Do(std::shared_ptr<ITriggerTimelineNode> node, std::string_view path = {});
    Script& Do(const Script& part);

    const std::vector<TimelineNode2>& Steps() const { return _steps; }
    // Returns a trigger that starts the script when the hero touches it, until `endsWith` was heard.
    std::shared_ptr<Trigger> OnTouch(const Dialogues2* endsWith = nullptr) const;

private:
    std::vector<TimelineNode2> _steps;
};

}  // namespace pellorin
