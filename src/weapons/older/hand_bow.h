#pragma once

#include "components/fx.h"
#include "monsters/creature_marks.h"
#include "weapons/older/hand_weapons.h"

namespace redev::quastel::arms {

// The bow of the older hero. It shoots the arrow that is in his other hand. The longer the bow is drawn, the
// faster the arrow is. Some arrows leave a mark on their target.
class Bow : public RedevBehaviour, public IHandheld, public IOffensive {
public:
    static constexpr std::string_view PoseShoot = "Shoot", RleaseTheBow = "RleaseTheBow",
                                      aniPullback = "pullback";

    Ref<IWielder> Hero;
    // The arrow starts at `Gunpoint`, and flies in the direction from `AnotherHand` to `Gunpoint`.
    Ref<Object> Gunpoint, AnotherHand;
    Ref<redev::Animator> Animator;  // the bow's own animator
    Ref<BulletPool> Arrows, MarkArrows;
    ComponentsPool<Mark> Marks;
    std::vector<std::shared_ptr<redev::ItemData>> ConsiderAsArrow;
    std::shared_ptr<redev::ItemData> markArrow, OwnItem;
    Ref<Sprite> HeldItem;  // shows the item in the other hand if it isn't an arrow
    Ref<Fx> HoldNormalArrow, HoldMarkArrow, Pulling, ReleaseFx;
    std::shared_ptr<quastel::AttackData> Data = std::make_shared<quastel::AttackData>();

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override { Pull(dt); }

    void PressDown(const Item* item) override;
    void PressUp() override;
    void Show() override;
    void Hide() override;
    void ResetTriggers() override;
    std::string_view PoseDown() const override { return PoseShoot; }
    float HandLayerWeight() const override { return _handLayerWeight; }
    std::shared_ptr<redev::ItemData> ItemData() const override { return OwnItem; }
    IOffensive* Offensive() override { return this; }

    Item* FindArrow() const;  // an arrow in one of the hands; otherwise another item than the bow, or null
    void Release();
    void Refresh();  // called when there may be another arrow in the hero's hand

    // --- As an attacker ---
    Vec3 PositionFrom() const override;
    std::shared_ptr<quastel::AttackData> AttackData() const override { return Data; }
    Vec3 Velocity() const override;
    void HitCallback(const AttackResult& result) override;

private:
    void Pull(float dt);
    void Shoot(Item& arrow);
    bool IsArrow(const Item& item) const;

    float _pullback = 0;  // how long the bow has been drawn, in seconds; at most 1
    float _handLayerWeight = 0;
};

}  // namespace redev::quastel::arms
