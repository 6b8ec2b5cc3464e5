#pragma once

#include "framework/creature_minds.h"
#include "older_bosses/grill_king.h"

// Chooses the moves of the King of the Forest.
namespace redev::quastel {

// The king fights with his first three patterns, then flees.
class BossGrillAnger : public RedevBehaviour, public ICouncilor {
public:
    Ref<BossGrill> _shell;
    Sight _sightGun;
    bool Reviving = false;

    void Fields(FieldList& fields) override { fields.Add("_shell", _shell); }

    Feeling StandFor() const override { return Feeling::Anger; }
    uint8_t PriorityWeight() const override { return 1; }
    void UpdateWith(float dt) override;
    void Update(float dt) override;  // also updates the boss display
    BulletSpellCard Progress() const { return _shell->CurrentSpellCard(); }

protected:
    virtual BulletSpellCard LastPattern() const { return BulletSpellCard::Shotgun; }
    // Refills the king's health. Returns true when this is complete.
    virtual bool Recover(float dt);
    // Returns true if the king flies to (0, 0) after the hero's death.
    virtual bool FleesToOrigin() const { return true; }

    static constexpr float kHealthPerSecond = 300;

private:
    void Revive(float dt);
    bool TryAct();
    bool TryMelee();
    bool TryShoot();
    bool TryTeleport();
    bool TryCatch();
    void Approach(float dt);

    AttackSender _observer;
    Vec2 _shootAt;
    float recoveringHealth = 0;
    // Seconds until the king can use each move again.
    float _catherCooldown = 0, _telportCounter = 0, _lookCounter = 0, _meleeCounter = 0, _shootCounter = 0;
};

// Fights two rounds more than BossGrillAnger: one with `StrongBullet`, and one with `LastSpell`.
class BossGrillAnger5 : public BossGrillAnger {
protected:
    BulletSpellCard LastPattern() const override { return BulletSpellCard::LastSpell; }
    bool Recover(float dt) override;
    bool FleesToOrigin() const override { return false; }
};

}  // namespace redev::quastel
