#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "progress/achievements.h"
#include "scene/scene_triggers.h"

namespace pellorin {

// Writes a script of the scene table, step by step. Paths begin at the trigger's object; most scripts have
// their actors in "StartingPerformance" below it.
class Script {
public:
    static constexpr std::string_view kActors = "StartingPerformance";

    // Pauses the game behind the panel of a cut-scene.
    Script& Pause();
    Script& Unpause();
    Script& Wait(float seconds);
    Script& Talk(std::string_view dialogue);
    Script& Play(std::string_view state, std::string_view actor = kActors, std::string_view sound = {});
    Script& PlayOn(std::string_view object, std::string_view state);  // anywhere in the stage
    // Plays the state, and shakes the camera as soon as the actor's "ShakeCamera" appears.
    Script& PlayAndShake(std::string_view state, std::string_view actor);
    Script& Film(std::string_view director);  // waits for its end
    Script& StopFilm(std::string_view director);
    Script& Shake(std::string_view pattern = "CameraShakeExplode");
    Script& Music(std::string_view event);
    Script& Silence() { return Music({}); }
    Script& Watch(Object& target);  // the camera follows it
    Script& WatchHero();
    Script& Call(std::function<void()> act);

    // --- Fights ---
    Script& HoldCamera(std::string_view room = "DetainCameraRange");
    Script& Detain(std::string_view room = "DetainCameraRange");  // the same with a bang
    Script& FreeCamera();
    Script& Spawn(std::string_view monster, std::string_view place = "SpawningPoint");
    Script& SpawnRightAndLeft(std::string_view monster);
    // Waits until no monster is left.
    Script& Clear(Achievement forIt = Achievement::None);
    Script& ClearOr(float seconds);
    // Counts the fight as won from here on, even if the player leaves before the boss has said his last
    // words.
    Script& Won(std::string_view lastWords);
    Script& RemoveCorpses();
    Script& PutridComes();  // the chase begins

    // --- Lasting changes ---
    Script& Mark();  // the script never begins again in this game
    Script& Gain(Achievement achievement);

    // Leads to another stage, which begins anew if no entrance is given.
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
