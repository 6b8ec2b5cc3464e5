#pragma once

#include "combat/attack_data.h"
#include "progress/item_data.h"
#include "progress/user_data.h"

// The items that the older hero (`CreatureHero`) has in his two hands. He calls `PressDown` of an item when
// the player presses its key, and `OnAnimationSendAttackFrame` when the clip of the attack reaches the moment
// of the hit. The damage is calculated by the older formula. The item reports its hits to the hero.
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
    Vec2 TargetPoint;  // the point at which the hand aims

    virtual ~IHandheld() = default;

    // --- Called by the hero ---
    // Called when the player presses the item's key; `item` is the item in this hand.
    virtual void PressDown(const Item* item) = 0;
    virtual void PressUp() {}
    virtual void UpdateWith(float /*dt*/) {}      // called in each frame
    virtual void OnAnimationSendAttackFrame() {}  // called when the hero's clip reaches the moment of the hit
    // Called before a hit hurts the hero. Returns the part of the hit that this item doesn't absorb.
    virtual AttackResult AbsorbDamage(const Item* /*item*/, AttackResult result) { return result; }
    virtual void Show() = 0;
    virtual void Hide() = 0;
    virtual void ResetTriggers() {}
    virtual void SetSwingFx(bool /*on*/) {}

    virtual std::string_view PoseDown() const = 0;  // returns the animator trigger for the hero's attack
    virtual arms::Pose Pose() const { return Pose::RightHand; }
    virtual bool Guarding() const { return false; }
    virtual float HandLayerWeight() const { return 0; }
    virtual bool SwingFx() const { return false; }
    virtual std::shared_ptr<redev::ItemData> ItemData() const { return nullptr; }
    virtual std::string Description() { return {}; }
    // Hits that are reported to the hero contain this pointer, so that he knows which item has hit.
    virtual IOffensive* Offensive() = 0;
};

// The functions of the older hero that his weapons need. The weapons report their hits to him.
class IWielder : public IHitCallback {
public:
    virtual IHero& Hero() = 0;                  // the hero who holds the weapons
    virtual CreatureUtility& Body() const = 0;  // has the hero's will, stomach and animator
    virtual IDefensive* Receiver() const = 0;   // receives hits on the hero; his own weapons ignore it
    virtual redev::MovingAbility& MovingAbility() = 0;

    virtual Item* HandItem(int hand) = 0;   // 0: main hand, 1: other hand; the item may already be used up
    virtual IOffensive* Melee() const = 0;  // returns the attack of the item that the hero has used last
    virtual void ConsumeWeapon(const IOffensive& offensive) = 0;  // called when the weapon was used
    virtual void WeaponBreak(int hand, float lifeLose) = 0;       // called when the item loses durability
    virtual void RrefreshHandheld() = 0;  // called when the items in the hero's hands may have changed
};

}  // namespace redev::quastel::arms
