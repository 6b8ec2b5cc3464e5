#pragma once

#include <string>

#include "dialogue/last_words.h"
#include "host/animation/director.h"
#include "monsters/drone_boss.h"
#include "progress/achievements.h"
#include "scene/timeline.h"

// The steps of scripts that do something. Steps that wait are in timeline.h, exits in exits.h.
namespace pellorin {

// A step for which the script doesn't wait.
class Deed : public ITriggerTimelineNode {
public:
    void Enter(const TimelinePlace& place) override = 0;
    bool CanNext(float) override { return true; }
};

// --- The player ---

class AnyKeyDown : public ITriggerTimelineNode {
public:
    // The player gets this achievement after pressing a key.
    pellorin::Achievement Achievement = pellorin::Achievement::None;

    explicit AnyKeyDown(pellorin::Achievement achievement = pellorin::Achievement::None)
        : Achievement(achievement) {}
    void Enter(const TimelinePlace&) override {}
    bool CanNext(float dt) override;
};

// Waits until all enemies are dead and the hero is alive.
class WaitForClear : public ITriggerTimelineNode {
public:
    // The player gets this achievement when all enemies are dead.
    pellorin::Achievement Achievement = pellorin::Achievement::None;

    void Enter(const TimelinePlace&) override {}
    bool CanNext(float dt) override;
};

// Stores that a boss is beaten, before he says his last words. Otherwise he would fight again if the player
// quit the game during these words.
class HasFallen : public Deed {
public:
    explicit HasFallen(const Dialogues2& lastWords) : _lastWords(lastWords) {}
    void Enter(const TimelinePlace&) override { LastWords::Begin(_lastWords); }

private:
    const Dialogues2& _lastWords;
};

// Lets a monster appear at the object of this step. If the step has no object, the monster appears at the
// object of the script.
class SpawnMonster : public Deed {
public:
    explicit SpawnMonster(std::string key) : _monster(std::move(key)) {}
    void Enter(const TimelinePlace& place) override;
    void AddNeeds(StageNeeds& needs, std::string_view path) const override;

private:
    std::string _monster;  // key of the kind of monster
};

// Creates an ally of the hero.
class SpawnAlly : public Deed {
public:
    SpawnAlly(std::string key, Vec2 position) : _monster(std::move(key)), _position(position) {}
    void Enter(const TimelinePlace& place) override;
    void AddNeeds(StageNeeds& needs, std::string_view /*path*/) const override { needs.AddMonster(_monster); }

private:
    std::string _monster;
    Vec2 _position;
};

class GainAchievement : public Deed {
public:
    explicit GainAchievement(Achievement achievement) : _achievement(achievement) {}
    void Enter(const TimelinePlace&) override { AchievementManager::GainAchievement(_achievement); }

private:
    Achievement _achievement;
};

class HideHero : public Deed {
public:
    void Enter(const TimelinePlace& place) override;
};
class ShowHero : public Deed {
public:
    void Enter(const TimelinePlace& place) override;
};

// --- Objects ---

class HideTheObject : public Deed {
public:
    explicit HideTheObject(std::string name) : _name(std::move(name)) {}
    void Enter(const TimelinePlace& place) override;
    void AddNeeds(StageNeeds& needs, std::string_view) const override { needs.Add(Use::Object, _name); }

private:
    std::string _name;
};

// Plays a state of an animator, on any object.
class Play : public Deed {
public:
    std::string Animator, State;
    Play(std::string animator, std::string state) : Animator(std::move(animator)), State(std::move(state)) {}
    void Enter(const TimelinePlace& place) override;
    void AddNeeds(StageNeeds& needs, std::string_view) const override {
        needs.Add(Use::Animator, Animator, State);
    }
};

// Plays a state from its beginning. The animator is a child of the script's object.
class PlayAnimatorState2 : public Deed {
public:
    std::string SubPath, State;
    PlayAnimatorState2(std::string path, std::string state)
        : SubPath(std::move(path)), State(std::move(state)) {}
    void Enter(const TimelinePlace& place) override;
    void AddNeeds(StageNeeds& needs, std::string_view) const override {
        needs.Add(Use::Animator, needs.BelowRoot(SubPath), State);
    }
};

// Plays a cut-scene, which is a child of the script's object. The script waits until the cut-scene ends.
class PlayPlayableDirector : public ITriggerTimelineNode {
public:
    std::string Path;
    explicit PlayPlayableDirector(std::string path) : Path(std::move(path)) {}
    void Enter(const TimelinePlace& place) override;
    bool CanNext(float dt) override;
    void AddNeeds(StageNeeds& needs, std::string_view) const override {
        needs.Add(Use::Director, needs.BelowRoot(Path));
    }

private:
    Ref<Director> _playableDirector;
};
class StopPlayableDirector : public Deed {
public:
    std::string Path;
    explicit StopPlayableDirector(std::string path) : Path(std::move(path)) {}
    void Enter(const TimelinePlace& place) override;
};

// Removes the monsters that scripts have created, by moving them out of the battle's area.
class RemoveCorpse : public Deed {
public:
    void Enter(const TimelinePlace& place) override;
};

class ActivateBossBarrier : public Deed {
public:
    void Enter(const TimelinePlace&) override { Lab_DroneBossData::Barrier = true; }
};

// --- The stage ---

class ReplaceBgm : public Deed {
public:
    std::string Path;
    explicit ReplaceBgm(std::string path) : Path(std::move(path)) {}
    void Enter(const TimelinePlace& place) override;
};

// Pauses the game and shows the panel of a cut-scene.
class PauseUI : public Deed {
public:
    void Enter(const TimelinePlace& place) override;
};
class UnPauseUI : public Deed {
public:
    void Enter(const TimelinePlace& place) override;
};

class ShakeCamera : public Deed {
public:
    explicit ShakeCamera(std::string pattern) : _pattern(std::move(pattern)) {}
    void Enter(const TimelinePlace& place) override;

private:
    std::string _pattern;
};

}  // namespace pellorin
