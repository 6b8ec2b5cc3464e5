#pragma once

#include "cuisine/cuisine_data.h"
#include "cuisine/shields.h"
#include "host/drawing/sprite.h"

namespace redev::quastel {
class HeroManager;
}

// Dishes that give the hero an ability. Each class has one dish, in the third chapter's table. The code of
// hits, of the hero and of his weapons checks whether the dish is eaten, and reads its numbers.
namespace pellorin {

// Lets the hero jump in mid-air. At the first level it has no other effect.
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

// The more health the hero has lost, the more damage his magic does. If mana is missing, magic costs health
// instead.
class MagicianRed : public CuisineDataBase {
public:
    float DamageScale(const quastel::Offensive& attacker);
    float Pay(float mana);  // returns the mana that is left, at least 0
};

// The hero has almost no health, and a shield that grows back.
class OnlyShield : public CuisineDataBase {
public:
    int DelayToRecover = 4;  // seconds after a hit
    float DelayCounter = 0;
    pellorin::Shield Shield;

    float DamageScale();  // grows with all shields that the hero has
    void WearDown(RedevRadioData& health);
    void Update(float dt) override;

protected:
    void Initialize() override;
};

// A shotgun hurts near enemies more, and pushes all that it hits.
class ShotgunBuff : public CuisineDataBase {
public:
    int Distance = 1;  // units
    int PushingForce = 2;

    void Hit(const quastel::Offensive& attacker, quastel::Defensive& target, quastel::DamageTypes& damage);
};

// Shields strike harder. A shield that has just been raised gets stronger by each hit that it takes.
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
    const host::Clip* Clip = nullptr;  // replaces the clip of the bare hand

protected:
    void Initialize() override;
};

// With a war hammer the hero can strike down from the air, and shakes the ground where he lands.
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

// Bare hands leave marks on an enemy. All its marks burst together when the enemy hasn't been hit for a
// moment.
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
        Ref<host::Label> Text;  // shows the number of marks; null if all texts are in use
        int Stack = 0;
        float DurationCounter = 0;  // seconds
    };
    Ref<host::Label> FreeText() const;
    static void Hide(const Mark& mark);
    void Explode(const Mark& mark);

    std::vector<Mark> _marks;
    std::vector<Ref<host::Label>> _texts;  // this stage's labels for the numbers; unused ones are hidden
    Fx _fx;
};

// Apply the changes that these dishes make to the hero's hits. PassDishes calls these functions.
quastel::DamageTypes AddAbilityDamage(quastel::DamageTypes damage, quastel::Offensive& attacker,
                                      quastel::Defensive& target);
quastel::DamageTypes ScaleByAbilities(quastel::DamageTypes damage, quastel::Offensive& attacker,
                                      quastel::Defensive& target);

// Returns the modules by which some of these dishes change hits on the hero, before the game's difficulty
// applies. The hero has the modules from the start.
const std::vector<std::shared_ptr<quastel::DefensiveModule>>& AbilityModules();

}  // namespace pellorin
