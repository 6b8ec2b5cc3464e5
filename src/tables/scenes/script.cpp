/*
 * Collects the steps of a script in a list. The step methods create a node, or combine other step
 * methods, and everything ends in Do(), which appends to the list and returns the script so that
 * calls can be chained. The order of the calls is therefore the order of the steps. OnTouch()
 * finally copies the list into a trigger.
 */
#include "tables/scenes/script.h"

#include "dialogue/dialogues2.h"
#include "hero/hero_manager.h"
#include "scene/camera_tunnels.h"
#include "scene/exits.h"
#include "scene/play_animator_state.h"
#include "scene/script_nodes.h"
#include "scene/talk.h"
#include "stages/putrid_chase.h"

namespace pellorin {

// The path is copied into the step, so the caller's text may be temporary.
Script& Script::Do(std::shared_ptr<ITriggerTimelineNode> node, std::string_view path) {
    _steps.push_back({std::string(path), std::move(node)});
    return *this;
}

// Copies the steps but not their nodes: both scripts then point to the same nodes. Steps that are
// added to `part` later don't appear here. `part` must not be this script itself, because insert()
// can't read from the vector that it is extending.
Script& Script::Do(const Script& part) {
    _steps.insert(_steps.end(), part._steps.begin(), part._steps.end());
    return *this;
}

Script& Script::Pause() {
    return Do(std::make_shared<PauseUI>());
}
Script& Script::Unpause() {
    return Do(std::make_shared<UnPauseUI>());
}
Script& Script::Wait(float seconds) {
    return Do(std::make_shared<WaitForSeconds2>(seconds));
}
Script& Script::Talk(std::string_view dialogue) {
    // The namespace is needed because inside the class, plain Talk means this method.
    return Do(std::make_shared<pellorin::Talk>(Dialogues2::Named(dialogue)));
}

Script& Script::Play(std::string_view state, std::string_view actor, std::string_view sound) {
    auto play = std::make_shared<PlayAnimatorState>(std::string(state));
    play->Sfx = sound;
    // The actor becomes the path of the step. PlayOn() instead gives the object's name to the node
    // and leaves the path empty.
    return Do(play, actor);
}

Script& Script::PlayOn(std::string_view object, std::string_view state) {
    return Do(std::make_shared<pellorin::Play>(std::string(object), std::string(state)));
}

Script& Script::PlayAndShake(std::string_view state, std::string_view actor) {
    auto play = std::make_shared<PlayAnimatorState>(std::string(state));
    play->OnEnables["ShakeCamera"] = std::make_shared<ScenePlayOnEnableShakeCamera>();
    return Do(play, actor);
}

Script& Script::Film(std::string_view director) {
    return Do(std::make_shared<PlayPlayableDirector>(std::string(director)));
}
Script& Script::StopFilm(std::string_view director) {
    return Do(std::make_shared<StopPlayableDirector>(std::string(director)));
}
Script& Script::Shake(std::string_view pattern) {
    return Do(std::make_shared<ShakeCamera>(std::string(pattern)));
}
Script& Script::Music(std::string_view event) {
    return Do(std::make_shared<ReplaceBgm>(std::string(event)));
}
Script& Script::Watch(Object& target) {
    return Do(std::make_shared<pellorin::Watch>(target));
}
Script& Script::WatchHero() {
    // The hero is looked up while the script is being built, not when the step runs, so
    // HeroManager::Instance must already be set by then.
    return Watch(*quastel::HeroManager::Instance->Root);
}
Script& Script::Call(std::function<void()> act) {
    // The wrapper supplies a result, since `act` returns nothing. Things that `act` refers to must
    // still exist when the step runs.
    return Do(std::make_shared<CustomCallback>([act = std::move(act)] {
        act();
        return true;
    }));
}

// --- Fights ---

Script& Script::HoldCamera(std::string_view room) {
    return Do(std::make_shared<DetainCamera>(), room);
}
Script& Script::HoldCameraAndShake(std::string_view room) {
    return HoldCamera(room).Shake();
}
Script& Script::FreeCamera() {
    return Do(std::make_shared<pellorin::FreeCamera>());
}
Script& Script::Spawn(std::string_view monster, std::string_view place) {
    return Do(std::make_shared<SpawnMonster>(std::string(monster)), place);
}
Script& Script::SpawnRightAndLeft(std::string_view monster) {
    return Spawn(monster, "SpawningPoint_Right").Spawn(monster, "SpawningPoint_Left");
}
Script& Script::Clear(Achievement forIt) {
    auto clear = std::make_shared<WaitForClear>();
    clear->Achievement = forIt;
    return Do(clear);
}
Script& Script::ClearOrAfter(float seconds) {
    // Both waits go into one node, so this is a single step and not two that follow each other.
    return Do(std::make_shared<WaitForOr>(std::vector<std::shared_ptr<ITriggerTimelineNode>>{
        std::make_shared<WaitForSeconds2>(seconds), std::make_shared<WaitForClear>()}));
}
Script& Script::Won(std::string_view lastWords) {
    // Adds two steps, the last words and then the mark, so a script that uses this needs no Mark()
    // of its own for the victory.
    return Do(std::make_shared<HasFallen>(Dialogues2::Named(lastWords))).Mark();
}
Script& Script::RemoveCorpses() {
    return Do(std::make_shared<RemoveCorpse>());
}

Script& Script::PutridComes() {
    return Do(std::make_shared<PutridComing>());
}

// --- Lasting changes, and the way out ---

Script& Script::Mark() {
    return Do(std::make_shared<MarkThisTriggerHasBeenTriggered>());
}
Script& Script::Leave(std::string_view scene, std::string_view entrance) {
    return Do(std::make_shared<Exit>(std::string(scene), std::string(entrance)));
}
Script& Script::Gain(Achievement achievement) {
    return Do(std::make_shared<GainAchievement>(achievement));
}

std::shared_ptr<Trigger> Script::OnTouch(const Dialogues2* endsWith) const {
    auto trigger = std::make_shared<Trigger>();
    // The trigger gets its own copy of the list, so steps added afterwards don't reach it.
    // Triggers made from the same script still share the nodes.
    trigger->timelines = _steps;
    trigger->DisableAfter = endsWith;
    return trigger;
}

}  // namespace pellorin
