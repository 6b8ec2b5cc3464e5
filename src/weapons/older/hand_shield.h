#pragma once

#include "combat/defensive_fx.h"
#include "combat/older_hits.h"
#include "weapons/older/hand_items.h"

namespace redev::quastel::arms {

// The shield of the older hero. While he holds it up, it stops all hits except those from exactly behind him,
// and each hit damages the shield. When he lowers it, it pushes everybody who stands in front of him.
class Shield : public RedevBehaviour, public IHandheld {
public:
    static constexpr std::string_view ShieldBlock = "ShieldBlockEffect", AnimatorParameterShield = "Shield",
                                      Bash = "ChopBackward";
    static constexpr float ChargeWillConsume = 3;

    Ref<IWielder> Hero;
    std::shared_ptr<redev::ItemData> OwnItem;
    CasterMelee Melee;  // the push that happens when the hero lowers the shield
    Ref<quastel::DefensiveFx> DefensiveFx;
    Ref<Fx> BlockEffect;
    Ref<redev::Animator> BlockAni;

    void Fields(FieldList& fields) override;

    void PressDown(const Item* item) override;
    void PressUp() override;
    void UpdateWith(float dt) override;
    void OnAnimationSendAttackFrame() override;
    AttackResult AbsorbDamage(const Item* item, AttackResult result) override;
    void Show() override { Appear(true); }
    void Hide() override { Appear(false); }
    void ResetTriggers() override;
    void Lower() { _isBlocking = false; }  // called when the hero attacks

    std::string_view PoseDown() const override { return Bash; }
    bool Guarding() const override { return _guarding; }
    float HandLayerWeight() const override { return _handLayerWeight; }
    std::shared_ptr<redev::ItemData> ItemData() const override { return OwnItem; }
    std::string Description() override;
    IOffensive* Offensive() override { return &Melee; }

private:
    bool Covers(Vec2 attacker) const;
    void Appear(bool shown);

    AttackSender _attackCaster;
    bool _isBlocking = false, _guarding = false;
    float _handLayerWeight = 0;
};

}  // namespace redev::quastel::arms
