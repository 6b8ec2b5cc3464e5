#pragma once

#include <span>

#include "host/physics/collider.h"
#include "monsters/player_queue.h"

namespace pellorin {

class ActionData2;
class Monster;

// Keeps a monster busy until it is done.
class IActing {
public:
    virtual ~IActing() = default;
    virtual bool IsDone() = 0;
};

// An attack or another move of one monster. The monster makes it and owns it; the council of its side chooses
// when it begins, and updates it from then on.
class Action : public IActing {
public:
    Ref<Monster> Owner;
    std::string Name;
    int Weight = 1;                    // how often it is chosen, compared with the others
    bool Active2 = true;               // off while the monster clings to somebody
    bool InState = true;               // off while it belongs to another form of the monster
    float counter = 0;                 // seconds until it may begin again
    bool IgnoreOverMaxActing = false;  // it may begin while others attack

    bool Active() const { return _active && Active2 && InState; }
    void SetActive(bool active) { _active = active; }

    virtual bool CanExecute();
    virtual void Execute() = 0;
    virtual void Init(Monster& /*monster*/) {}        // once, when the monster gets it
    virtual void Update(float dt) { counter -= dt; }  // in each frame of its council
    virtual void ActiveUpdateWith(float /*dt*/) {}    // the same, but only from its beginning to its end
    virtual void Removed() {}                         // called when the council drops the finished action
    virtual void Dodged(Monster& /*monster*/) {}
    virtual void Die(Monster& /*monster*/) {}
    virtual void Abort() {}  // called at a stun, a spell card or its death
    virtual bool HasMovingComponent() const { return false; }
    virtual bool Occupies() const { return true; }  // whether it keeps others from beginning

private:
    friend class ActionCouncil3;

    bool _active = false;
    int _askedFor = 0;  // the number of the council's last choice that checked this action
};

// Plays a clip and is done when it has ended.
class ActionPlayable : public Action {
public:
    ClipPlayer Playable;

    bool IsDone() override { return !Playable.IsPlaying(); }
    void Abort() override { Playable.Pause(); }
};

// Turns the monster round once the hero is behind it.
class TurnAround : public IActing {
public:
    Ref<Monster> monster;
    bool FaceToRight = true;
    Vec2 Delta;                           // the way to the monster's last target
    const Clip* AnimationClip = nullptr;  // null: the monster turns at once
    ClipPlayer Playable;

    bool IsDone() override { return !Playable.IsPlaying(); }
    bool CanExecute() const;
    void Execute();
};

void Enable(std::span<const std::shared_ptr<Action>> actions);
void Disable(std::span<const std::shared_ptr<Action>> actions);

}  // namespace pellorin
