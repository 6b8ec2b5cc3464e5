#pragma once

#include <string>
#include <vector>

#include "monsters/action.h"
#include "monsters/action_data2.h"
#include "monsters/range_finder.h"

// The attacks and moves from which a monster can choose.
namespace redev::quastel {
class Offensive;
}

namespace pellorin {

class IBulletEmitter;

// An action that is described by an `ActionData2`: a clip with callbacks for its events. The action begins
// when a target is in its range.
class CustomeAction2 : public ActionPlayable {
public:
    const Clip* clip = nullptr;
    ActionData2& ActionData;
    float Cooldown = 0;
    Ref<Collider> Range;     // null: the action can begin anywhere
    Vec2 RangeCenterOffset;  // position of the range relative to the monster, when the action was created
    // copies that belong to this action only
    std::vector<std::shared_ptr<MonsterAnimationOnEnableCallback>> Callbacks;
    std::vector<std::shared_ptr<Monster>> Minions;  // monsters that the callbacks have summoned

    // Creates the action. Throws an exception if the monster's body lacks a part that a callback needs.
    CustomeAction2(Monster& monster, ActionData2& data);

    bool CanExecute() override;
    void Execute() override;
    void Dodged(Monster& monster) override;
    void Die(Monster& monster) override;
    bool HasMovingComponent() const override;
    bool BlocksOthers() const override { return ActionData.Layer == 0; }
    // Returns true if the formation may place the monster so that this action reaches the target. Returns
    // false during the action's cooldown.
    bool IsForFormationOffset() const { return Active() && counter <= 0 && ActionData.ForFormationOffset; }

private:
    bool InRange();

    DefesiveFinder _defesiveFinder;
};

// --- Attacks by numbered clips, which older kinds have instead of an `ActionData2` ---

// Prepares the hit box of an attack when a clip switches the box on for the first time.
class IMeleeCallback {
public:
    virtual ~IMeleeCallback() = default;
    virtual void Send(Collider& collider) = 0;
};

class Melee : public ActionPlayable, public IMeleeCallback {
public:
    const int Index;
    const Clip* const AnimationClip;
    Ref<Collider> Range;

    Melee(Monster& monster, int index, const Clip& clip, Collider* range);

    bool CanExecute() override;
    void Execute() override;
    // sets the damage of the first hit box that the clip switches on; later hit boxes are ignored
    void Send(Collider& collider) override;

    static quastel::Offensive& Apply(Collider& collider, Monster& monster, int damage);
    static void SetupRange(Collider& collider);

protected:
    virtual std::string_view SwingSound() const { return "event:/{0}/Melee_{1}_Swing"; }
    virtual std::string_view Sign() const { return "Warn_Melee"; }

private:
    DefesiveFinder _defesiveFinder;
    bool _set = false;
};

// The monster dashes, with the speeds in `MonsterData2::Dashes[Index]`.
class DashAction : public Melee {
public:
    using Melee::Melee;
    void Execute() override;

protected:
    std::string_view SwingSound() const override { return "event:/{0}/Dash_{1}_Swing"; }
    std::string_view Sign() const override { return "Warn_Dash"; }
};

class Shoot2 : public ActionPlayable {
public:
    const Clip* const AnimationClip;
    Ref<Collider> Range;
    Ref<Object> GunPoint;
    std::shared_ptr<IBulletEmitter> Emiter;

    Shoot2(Monster& monster, int index, const Clip& clip);

    bool CanExecute() override;
    void Execute() override;
    void Callback();  // called by the clip at the moment of the shot

private:
    DefesiveFinder _defesiveFinder;
    std::string _sound;
};

// Summons small monsters, one at a time. Only a few may live at once, because they would keep the hero away
// from the monster that summons them.
class Spawn : public ActionPlayable {
public:
    Spawn(Monster& monster, MonsterData2& minion, int max);

    bool CanExecute() override;
    void Execute() override;
    void DoSpawn();  // summons a monster at once, without a clip
    void KillAll();

private:
    const Clip* _clip;
    Ref<Object> _gunpoint;
    std::vector<std::shared_ptr<Monster>> _minions;
    int _max;  // greatest number of living minions
};

// An action that only plays a clip.
class CustomeAction : public ActionPlayable {
public:
    int Index = 0;  // the number in the clip's name

    virtual std::shared_ptr<CustomeAction> Copy() const = 0;
    void Init(Monster& monster) override;
    bool CanExecute() override;
    void Execute() override;

protected:
    const Clip* clip = nullptr;
};

// The monster appears in front of the hero.
class TelportToHeroFront : public CustomeAction {
public:
    std::shared_ptr<CustomeAction> Copy() const override {
        return std::make_shared<TelportToHeroFront>(*this);
    }
    void Init(Monster& monster) override;
    bool CanExecute() override;
};

// Ends everything that the monster is doing, because it is stunned, casts a spell card or dies.
void AbortAttacks(Monster& monster);

}  // namespace pellorin
