#pragma once

#include "combat/attack_data.h"
#include "progress/item_data.h"
#include "progress/user_data.h"

// The things that the older hero, who changes by what he eats, holds in his two hands. The hero tells an item
// when its key is pressed, and when his clips reach the blow; the item strikes by the older formula and tells
// the hero of its hits.
namespace redev {
class IHero;
}
namespace redev::quastel {
class CreatureUtility;
}

namespace redev::quastel::arms {

enum class Pose { LeftHand, RightHand, TwoHands, Either };

class IHandheld {
public:
    Vec2 TargetPoint;  // that the hand aims at

    virtual ~IHandheld() = default;

    // --- Called by the hero ---
    virtual void PressDown(const Item* item) = 0;  // its key went down; the slot holds `item`
    virtual void PressUp() {}
    virtual void UpdateWith(float /*dt*/) {}      // each frame
    virtual void OnAnimationSendAttackFrame() {}  // the hero's clip has come to the blow
    // Called before a hit on the hero counts. Returns what is left of the hit.
    virtual AttackResult AbsorbDamage(const Item* /*item*/, AttackResult result) { return result; }
    virtual void Show() = 0;
    virtual void Hide() = 0;
    virtual void ResetTriggers() {}
    virtual void SetSwingFx(bool /*on*/) {}

    virtual std::string_view PoseDown() const = 0;  // the trigger of the hero's animator that strikes
    virtual arms::Pose Pose() const { return Pose::RightHand; }
    virtual bool Guarding() const { return false; }
    virtual float HandLayerWeight() const { return 0; }
    virtual bool SwingFx() const { return false; }
    virtual std::shared_ptr<redev::ItemData> ItemData() const { return nullptr; }
    virtual std::string Description() { return {}; }
    virtual IOffensive* Offensive() = 0;  // by which the hero knows whose hit it was
};

// The older hero, as his weapons know him. They tell him of each of their hits.
class IWielder : public IHitCallback {
public:
    virtual IHero& Hero() = 0;                  // where the wielder is
    virtual CreatureUtility& Body() const = 0;  // the hero's will, stomach and animator
    virtual IDefensive* Receiver() const = 0;   // of hits on the hero, which his weapons spare
    virtual redev::MovingAbility& MovingAbility() = 0;

    virtual Item* HandItem(int hand) = 0;   // 0 the main one, 1 the other; it may be spent
    virtual IOffensive* Melee() const = 0;  // of the hand that strikes
    virtual void ConsumeWeapon(const IOffensive& offensive) = 0;  // it was used
    virtual void WeaponBreak(int hand, float lifeLose) = 0;       // and is worn by so much
    virtual void RrefreshHandheld() = 0;                          // another item may be in the hero's hands
};

}  // namespace redev::quastel::arms
