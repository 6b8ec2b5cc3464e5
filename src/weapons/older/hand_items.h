#pragma once

#include "combat/attack_data.h"
#include "progress/item_data.h"
#include "progress/user_data.h"

// The items that the older hero (`CreatureHero`) holds in his two hands. The hero calls an item when its key
// is pressed, and again when the clip of his blow reaches the frame that hits. The item's damage is
// calculated by the older formula, and the item reports its hits to the hero.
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
    virtual void PressDown(const Item* item) = 0;  // the item's key is pressed; the slot holds `item`
    virtual void PressUp() {}
    virtual void UpdateWith(float /*dt*/) {}      // called in each frame
    virtual void OnAnimationSendAttackFrame() {}  // called when the hero's clip reaches the frame that hits
    // Called before a hit on the hero counts. Returns what is left of the hit.
    virtual AttackResult AbsorbDamage(const Item* /*item*/, AttackResult result) { return result; }
    virtual void Show() = 0;
    virtual void Hide() = 0;
    virtual void ResetTriggers() {}
    virtual void SetSwingFx(bool /*on*/) {}

    virtual std::string_view PoseDown() const = 0;  // animator trigger of the hero's blow
    virtual arms::Pose Pose() const { return Pose::RightHand; }
    virtual bool Guarding() const { return false; }
    virtual float HandLayerWeight() const { return 0; }
    virtual bool SwingFx() const { return false; }
    virtual std::shared_ptr<redev::ItemData> ItemData() const { return nullptr; }
    virtual std::string Description() { return {}; }
    virtual IOffensive* Offensive() = 0;  // identifies the item in the hits that are reported to the hero
};

// The older hero as his weapons see him. They report each of their hits to him.
class IWielder : public IHitCallback {
public:
    virtual IHero& Hero() = 0;                  // the hero who holds the weapons
    virtual CreatureUtility& Body() const = 0;  // the hero's will, stomach and animator
    virtual IDefensive* Receiver() const = 0;   // receives hits on the hero; his own weapons ignore it
    virtual redev::MovingAbility& MovingAbility() = 0;

    virtual Item* HandItem(int hand) = 0;   // 0: main hand, 1: other hand; the item may be used up
    virtual IOffensive* Melee() const = 0;  // the attack of the hand that strikes
    virtual void ConsumeWeapon(const IOffensive& offensive) = 0;  // called when the weapon was used
    virtual void WeaponBreak(int hand, float lifeLose) = 0;       // called when the item loses durability
    virtual void RrefreshHandheld() = 0;                          // called when the hero may hold other items
};

}  // namespace redev::quastel::arms
