#pragma once

#include <string>

#include "dialogue/last_words.h"
#include "host/animation/director.h"
#include "monsters/drone_boss.h"
#include "progress/achievements.h"
#include "scene/timeline.h"

// The nodes of stages' scripts that do something. Nodes that wait are in timeline.h, exits in exits.h.
namespace pellorin {

// A step that acts at once, and doesn't make the script wait.
class Deed : public ITriggerTimelineNode {
public:
    void Enter(const TimelinePlace& place) override = 0;
    bool CanNext(float) override { return true; }
};

// --- The player ---

class AnyKeyDown : public ITriggerTimelineNode {
public:
    // Given to the player when he presses a key.
    pellorin::Achievement Achievement = pellorin::Achievement::None;

    explicit AnyKeyDown(pellorin::Achievement achievement = pellorin::Achievement::None)
        : Achievement(achievement) {}
    void Enter(const TimelinePlace&) override {}
    bool CanNext(float dt) override;
};

// Waits until all enemies are dead and the hero is alive.
class WaitForClear : public ITriggerTimelineNode {
public:
    // Given to the player when all enemies are dead.
    pellorin::Achievement Achievement = pellorin::Achievement::None;

    void Enter(const TimelinePlace&) override {}
    bool CanNext(float dt) override;
};

// Stores that a boss is beaten before he has said his last words, so that he won't fight again if the player
// quits now.
class HasFallen : public Deed {
public:
    explicit HasFallen(const Dialogues2& lastWords) : _lastWords(lastWords) {}
    void Enter(const TimelinePlace&) override { LastWords::Begin(_lastWords); }

private:
    const Dialogues2& _lastWords;
};

// Makes a monster appear at the step's object, or else at the script's root.
class SpawnMonster : public Deed {
public:
    explicit SpawnMonster(std::string key) : _monster(std::move(key)) {}
    void Enter(const TimelinePlace& place) override;
    void AddNeeds(StageNeeds& needs, std::string_view path) const override;

private:
    std::string _monster;  // key of the monster's kind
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

// Plays a state of any object's animator.
class Play : public Deed {
public:
    std::string Animator, State;
    Play(std::string animator, std::string state) : Animator(std::move(animator)), State(std::move(state)) {}
    void Enter(const TimelinePlace& place) override;
    void AddNeeds(StageNeeds& needs, std::string_view) const override {
        needs.Add(Use::Animator, Animator, State);
    }
};

// Plays a state of an animator below the script's root, from the beginning.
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

// Plays a cutscene below the script's root. The script waits for its end.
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

// Shows the panel of a cutscene, behind which the game is paused.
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
