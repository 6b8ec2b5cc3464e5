#pragma once

#include "framework/creature_minds.h"
#include "older_bosses/grill_king.h"

// The decisions of the King of the Forest. The class is the only member of the council on his object.
namespace redev::quastel {

// Fights with the king's first three patterns, then flees.
class BossGrillAnger : public RedevBehaviour, public ICouncilor {
public:
    Ref<BossGrill> _shell;
    Sight _sightGun;
    bool Reviving = false;

    void Fields(FieldList& fields) override { fields.Add("_shell", _shell); }

    Feeling StandFor() const override { return Feeling::Anger; }
    uint8_t PriorityWeight() const override { return 1; }
    void UpdateWith(float dt) override;
    void Update(float dt) override;  // reports the fight to the display
    BulletSpellCard Progress() const { return _shell->CurrentSpellCard(); }

protected:
    virtual BulletSpellCard LastPattern() const { return BulletSpellCard::Shotgun; }
    // Refills the king's health. Returns true once that is done.
    virtual bool Recover(float dt);
    // Whether the king flies to the origin once the hero is dead.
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
    // Seconds until each move is ready again.
    float _catherCooldown = 0, _telportCounter = 0, _lookCounter = 0, _meleeCounter = 0, _shootCounter = 0;
};

// Also fights with the fourth pattern, and casts a last spell card.
class BossGrillAnger5 : public BossGrillAnger {
protected:
    BulletSpellCard LastPattern() const override { return BulletSpellCard::LastSpell; }
    bool Recover(float dt) override;
    bool FleesToOrigin() const override { return false; }
};

}  // namespace redev::quastel
