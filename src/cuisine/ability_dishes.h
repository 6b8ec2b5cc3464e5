#pragma once

#include "cuisine/cuisine_data.h"
#include "cuisine/shields.h"
#include "host/drawing/sprite.h"

namespace redev::quastel {
class HeroManager;
}

// Dishes that give the hero an ability. There is one class for each of these dishes, and all are in the table
// of the third chapter. The code for hits, for the hero and for his weapons checks whether he has eaten the
// dish, and reads its numbers.
namespace pellorin {

// Lets the hero jump in mid-air. At the first level the dish has no other effect.
class CuisineDataDoubleJump : public CuisineData {
public:
    std::string GetDescriptionTemplate(int level) const override {
        return level == 0 ? "可以在空中跳躍" : Description;
    }
};

// The faster the hero moves, the more damage his blows do.
class Hecarim : public CuisineDataBase {
public:
    float DamageScale();
};

// The more health the hero has lost, the more damage his magic does. If he doesn't have enough mana, magic
// costs health instead.
class MagicianRed : public CuisineDataBase {
public:
    float DamageScale(const quastel::Offensive& attacker);
    float Pay(float mana);  // returns the new mana; if `mana` is below 0, the hero's health pays the rest
};

// The hero has almost no health, but a shield whose points come back.
class OnlyShield : public CuisineDataBase {
public:
    int DelayToRecover = 4;  // seconds after a hit until the points come back
    float DelayCounter = 0;
    pellorin::Shield Shield;

    // returns a factor for the damage; the more shield points the hero has, the higher it is
    float DamageScale();
    void WearDown(RedevRadioData& health);
    void Update(float dt) override;

protected:
    void Initialize() override;
};

// A shotgun does more damage to near enemies, and pushes everything that it hits.
class ShotgunBuff : public CuisineDataBase {
public:
    int Distance = 1;  // enemies within this distance count as near, in units
    int PushingForce = 2;

    void Hit(const quastel::Offensive& attacker, quastel::Defensive& target, quastel::DamageTypes& damage);
};

// Shields strike harder. If a shield is hit soon after the hero has raised it, it gains shield points.
class ShieldBuff : public CuisineDataBase {
public:
    void OnShieldRaised();
    void Hit(const quastel::Offensive& attacker, quastel::DamageTypes& damage);
    void Restore(const quastel::DamageTypes& damage, Vec2 place);  // repairs a shield that was just raised
    void Update(float dt) override;

protected:
    void Initialize() override;

private:
    std::shared_ptr<Fx> _fx;
    float _counter = 0;  // seconds for which the shield still counts as just raised
};

// Lets the hero strike many times in a row with his bare hands.
class CuisineOraOraPunchMain : public CuisineDataBase {
public:
    const host::Clip* Clip = nullptr;  // the clip that replaces that of the bare hand

protected:
    void Initialize() override;
};

// With a war hammer the hero can strike down from the air. When he lands, he shakes the ground.
class FallingHammer : public CuisineDataBase {
public:
    bool IsFalling() const { return _isFalling; }
    // While the hero strikes down from the air, moves him down and returns true. The caller then skips the
    // rest of his update.
    bool Fall(quastel::HeroManager& hero);
    void Land(quastel::HeroManager& hero);
    void Update(float dt) override;

protected:
    void Initialize() override;

private:
    Fx _shockWave;
    const host::Clip* _hit = nullptr;
    bool _isFalling = false;
};

// Bare hands leave marks on an enemy. When nothing has hit the enemy for a moment, all its marks explode at
// once.
class CuisineHokutoShinken : public CuisineDataBase {
public:
    CuisineHokutoShinken();
    void Hit(const quastel::AttackFormulaBelt& belt);
    void Update(float dt) override;
    void UnEquip() override;

protected:
    void Initialize() override;

private:
    struct Mark {
        Ref<quastel::Defensive> Target;
        Ref<host::Label> Text;  // shows the number of marks; null if all labels are in use
        int Stack = 0;
        float DurationCounter = 0;  // seconds until the marks explode
    };
    Ref<host::Label> FreeText() const;
    static void Hide(const Mark& mark);
    void Explode(const Mark& mark);

    std::vector<Mark> _marks;
    // labels that show the numbers of marks; they belong to the current stage, and free ones are hidden
    std::vector<Ref<host::Label>> _texts;
    Fx _fx;
};

// Both functions return the damage of a hit by the hero after these dishes have changed it. ApplyDishes calls
// them.
quastel::DamageTypes AddAbilityDamage(quastel::DamageTypes damage, quastel::Offensive& attacker,
                                      quastel::Defensive& target);
quastel::DamageTypes ScaleByAbilities(quastel::DamageTypes damage, quastel::Offensive& attacker,
                                      quastel::Defensive& target);

// Returns the modules with which some of these dishes change hits on the hero. The hero always has all of
// them, but a module only changes hits while its dish is in his stomach. The modules change a hit before the
// game's difficulty does.
const std::vector<std::shared_ptr<quastel::DefensiveModule>>& AbilityModules();

}  // namespace pellorin
