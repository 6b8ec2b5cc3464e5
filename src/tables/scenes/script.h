#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "progress/achievements.h"
#include "scene/scene_triggers.h"

namespace pellorin {

// Builds a script for the scene table, step by step. All paths are relative to the trigger's object. In most
// scripts the objects that act are children of "StartingPerformance".
class Script {
public:
    static constexpr std::string_view kActors = "StartingPerformance";

    // Pauses the game and shows the panel for cutscenes.
    Script& Pause();
    Script& Unpause();
    Script& Wait(float seconds);
    Script& Talk(std::string_view dialogue);
    Script& Play(std::string_view state, std::string_view actor = kActors, std::string_view sound = {});
    Script& PlayOn(std::string_view object, std::string_view state);  // `object` can be anywhere in the stage
    // Plays the state. The camera shakes when the clip activates the actor's child "ShakeCamera".
    Script& PlayAndShake(std::string_view state, std::string_view actor);
    Script& Film(std::string_view director);  // plays a cutscene and waits until it ends
    Script& StopFilm(std::string_view director);
    Script& Shake(std::string_view pattern = "CameraShakeExplode");
    Script& Music(std::string_view event);
    Script& Silence() { return Music({}); }
    Script& Watch(Object& target);  // the camera follows `target`
    Script& WatchHero();
    Script& Call(std::function<void()> act);

    // --- Fights ---
    Script& HoldCamera(std::string_view room = "DetainCameraRange");
    // Like HoldCamera, but with a sound, and the camera shakes.
    Script& HoldCameraAndShake(std::string_view room = "DetainCameraRange");
    Script& FreeCamera();
    Script& Spawn(std::string_view monster, std::string_view place = "SpawningPoint");
    Script& SpawnRightAndLeft(std::string_view monster);
    // Waits until all enemies are dead.
    Script& Clear(Achievement forIt = Achievement::None);
    Script& ClearOrAfter(float seconds);
    // From this step on, the fight counts as won, even if the player quits before the boss has finished his
    // last words.
    Script& Won(std::string_view lastWords);
    Script& RemoveCorpses();
    Script& PutridComes();  // Putrid begins to chase the hero

    // --- Lasting changes ---
    Script& Mark();  // saves that this script is done, so that it never runs again
    Script& Gain(Achievement achievement);

    // Takes the hero to another stage. If no entrance is given, he arrives where the stage begins.
    Script& Leave(std::string_view scene, std::string_view entrance = {});
    Script& Do(std::shared_ptr<ITriggerTimelineNode> node, std::string_view path = {});
    Script& Do(const Script& part);

    const std::vector<TimelineNode2>& Steps() const { return _steps; }
    // Returns a trigger that runs the script when the hero touches it. After the hero has heard the
    // conversation `endsWith`, the trigger does nothing.
    std::shared_ptr<Trigger> OnTouch(const Dialogues2* endsWith = nullptr) const;

private:
    std::vector<TimelineNode2> _steps;
};

}  // namespace pellorin
