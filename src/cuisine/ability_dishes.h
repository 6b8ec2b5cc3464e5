#pragma once

#include "cuisine/cuisine_data.h"
#include "cuisine/shields.h"
#include "host/drawing/sprite.h"

namespace redev::quastel {
class HeroManager;
}

// Dishes that are abilities. There is one of each, in the third chapter's table: hits, the hero and his
// weapons ask a dish whether it is eaten, and then for its numbers.
namespace pellorin {

// Lets the hero jump in mid-air, at first without anything more.
class CuisineDataDoubleJump : public CuisineData {
public:
    std::string GetDescriptionTemplate(int level) const override {
        return level == 0 ? "可以在空中跳躍" : Description;
    }
};

// The faster the hero is, the harder he strikes.
class Hecarim : public CuisineDataBase {
public:
    float DamageScale();
};

// Magic hurts more, the more health the hero lacks, and takes his health where mana is missing.
class MagicianRed : public CuisineDataBase {
public:
    float DamageScale(const quastel::Offensive& attacker);
    float Pay(float mana);  // returns the mana that is left, never less than none
};

// The hero has next to no health, and a shield that grows back.
class OnlyShield : public CuisineDataBase {
public:
    int DelayToRecover = 4;  // seconds after a hit
    float DelayCounter = 0;
    pellorin::Shield Shield;

    float DamageScale();  // by all shields that the hero has
    void WearDown(RedevRadioData& health);
    void Update(float dt) override;

protected:
    void Initialize() override;
};

// A shotgun hurts more from near, and pushes.
class ShotgunBuff : public CuisineDataBase {
public:
    int Distance = 1;  // units
    int PushingForce = 2;

    void Hit(const quastel::Offensive& attacker, quastel::Defensive& target, quastel::DamageTypes& damage);
};

// Shields strike harder. A shield that has just gone up gains strength from each hit that it takes.
class ShieldBuff : public CuisineDataBase {
public:
    void Raised();
    void Hit(const quastel::Offensive& attacker, quastel::DamageTypes& damage);
    void Restore(const quastel::DamageTypes& damage, Vec2 place);  // called when the hero is hit
    void Update(float dt) override;

protected:
    void Initialize() override;

private:
    std::shared_ptr<Fx> _fx;
    float _counter = 0;  // seconds for which the shield still counts as just raised
};

// Bare hands strike many times at once.
class CuisineOraOraPunchMain : public CuisineDataBase {
public:
    const host::Clip* Clip = nullptr;  // in place of the hand's own

protected:
    void Initialize() override;
};

// A war hammer takes the hero down out of the air, and shakes the ground where it lands.
class FallingHammer : public CuisineDataBase {
public:
    bool IsFalling() const { return _isFalling; }
    bool Fall(quastel::HeroManager& hero);  // true: the hero falls, and does nothing else in this frame
    void Land(quastel::HeroManager& hero);
    void Update(float dt) override;

protected:
    void Initialize() override;

private:
    Fx _shockWave;
    const host::Clip* _hit = nullptr;
    bool _isFalling = false;
};

// Bare hands leave marks, which burst together once the enemy has had a moment's peace.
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
        Ref<host::Label> Text;  // shows the number of marks; none for more enemies than there are texts
        int Stack = 0;
        float DurationCounter = 0;  // seconds
    };
    Ref<host::Label> FreeText() const;
    static void Hide(const Mark& mark);
    void Explode(const Mark& mark);

    std::vector<Mark> _marks;
    std::vector<Ref<host::Label>> _texts;  // of this stage; those of no mark are hidden
    Fx _fx;
};

// The changes that these dishes make to a hit of the hero's, see PassDishes.
quastel::DamageTypes AddAbilityDamage(quastel::DamageTypes damage, quastel::Offensive& attacker,
                                      quastel::Defensive& target);
quastel::DamageTypes ScaleByAbilities(quastel::DamageTypes damage, quastel::Offensive& attacker,
                                      quastel::Defensive& target);

// The changes that some of them make to hits on the hero, before the game's difficulty does. The hero has
// these modules from the start.
const std::vector<std::shared_ptr<quastel::DefensiveModule>>& AbilityModules();

}  // namespace pellorin
