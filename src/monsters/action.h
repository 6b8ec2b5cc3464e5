#pragma once

#include <span>

#include "host/physics/collider.h"
#include "monsters/player_queue.h"

namespace pellorin {

class ActionData2;
class Monster;

// Something that keeps a monster busy until `IsDone` returns true.
class IActing {
public:
    virtual ~IActing() = default;
    virtual bool IsDone() = 0;
};

// An attack or another move of one monster. The monster creates and owns it. Each side has an
// `ActionCouncil3`, which chooses when the action begins, and updates it.
class Action : public IActing {
public:
    Ref<Monster> Owner;
    std::string Name;
    int Weight = 1;                    // how often the action is chosen, compared with other actions
    bool Active2 = true;               // false while the monster clings to somebody
    bool InState = true;               // false while the monster has a form without this action
    float counter = 0;                 // seconds until the action may begin again
    bool IgnoreOverMaxActing = false;  // the action may begin while other monsters attack

    bool Active() const { return _active && Active2 && InState; }
    void SetActive(bool active) { _active = active; }

    virtual bool CanExecute();
    virtual void Execute() = 0;
    virtual void Init(Monster& /*monster*/) {}        // called once, when the monster gets the action
    virtual void Update(float dt) { counter -= dt; }  // called by the council in each frame
    virtual void ActiveUpdateWith(float /*dt*/) {}    // called in each frame while the action runs
    virtual void Removed() {}  // called after the action has ended, when the council removes it
    virtual void Dodged(Monster& /*monster*/) {}
    virtual void Die(Monster& /*monster*/) {}
    virtual void Abort() {}  // called when the monster is stunned, casts a spell card or dies
    virtual bool HasMovingComponent() const { return false; }
    virtual bool BlocksOthers() const { return true; }  // whether no other action can begin meanwhile

private:
    friend class ActionCouncil3;

    bool _active = false;
    int _askedFor = 0;  // number of the last `ActionCouncil3::Choose` call that checked this action
};

// An action that plays a clip, and is done when the clip has ended.
class ActionPlayable : public Action {
public:
    ClipPlayer Playable;

    bool IsDone() override { return !Playable.IsPlaying(); }
    void Abort() override { Playable.Pause(); }
};

// Turns the monster around when the hero is behind it.
class TurnAround : public IActing {
public:
    Ref<Monster> monster;
    bool FaceToRight = true;
    Vec2 Delta;                           // offset from the monster to its last target
    const Clip* AnimationClip = nullptr;  // if null, the monster turns at once
    ClipPlayer Playable;

    bool IsDone() override { return !Playable.IsPlaying(); }
    bool CanExecute() const;
    void Execute();
};

void Enable(std::span<const std::shared_ptr<Action>> actions);
void Disable(std::span<const std::shared_ptr<Action>> actions);

}  // namespace pellorin
