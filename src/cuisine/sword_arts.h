#pragma once

#include "cuisine/own_attacks.h"
#include "host/animation/animator_plan.h"
#include "host/animation/clip_graph.h"
#include "host/drawing/sprite.h"

namespace redev::quastel {
class HeroManager;
}

namespace pellorin {

// Special moves that dishes grant to a hero with the right weapon. At the right moment a move plays the clip
// of its dish's asset, in which the dish's parts on the hero strike.
class SwordArt : public TriggerAttack {
public:
    static inline ClipPlayer DashSlash;  // the last one out of a dash
    static inline int RisesLeft = 1;     // before the hero lands

    enum class Kind {
        Rising,    // once for each landing
        Falling,   // in mid-air
        Turning,   // in mid-air, when the attack's key is let go
        Dashing,   // during a dash
        Flashing,  // the same, beside the hero's other moves
        Kicking,   // the same, and it doesn't wait for the leap in mid-air that it uses up
        Lunging,   // the same; it uses up the leap in mid-air
        Standing,  // at any time
        Hanging,   // at any time; the hero hangs in the air meanwhile
    };

    // At least `damage`, and a share of the main weapon's.
    SwordArt(Kind kind, float damage, float share, float hitCooldown, std::string sfx);
    // With another weapon, by a record of its own.
    SwordArt(Kind kind, std::shared_ptr<pellorin::AttackData2> attack)
        : TriggerAttack(std::move(attack)), _kind(kind), _hitsAsWeapon(AttackData2->Sfx.empty()) {}
    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;

private:
    bool IsMoment(quastel::HeroManager& hero) const;
    void Play(quastel::HeroManager& hero);

    Kind _kind;
    std::string _sfx;
    bool _hitsAsWeapon = true;  // else with a sound of its own
    const Clip* _clip = nullptr;
    ClipPlayer _play;
    bool _falling = false;
};

// A state of an older animator: its slash counts as one with which the hero rose. No dish has it.
class PerformJumperSlash : public host::StateBehaviour {
public:
    void OnEnter(host::Animator&) override { --SwordArt::RisesLeft; }
};

// Makes the hero dash for as long as its object is shown, which the clip of an art switches.
class DashDuringEnabled : public Component {
public:
    float Speed = 0;  // units a second

    void Fields(FieldList& fields) override { fields.Add("Speed", Speed); }
    void OnEnable() override;
    void OnDisable() override;
};

// The fourth different sword art that hits gives the hero all arts anew, and for a while the elements that
// the dish SwordGod brings cut along with them. After the eighth the count begins from the start.
class DevilMayCry : public IEffect, public ICuisineUpdater, public quastel::IHitCallback2 {
public:
    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
    void Callback(const quastel::AttackFormulaBelt& belt) override;

private:
    CuisineData* _dish = nullptr;
    std::vector<Ref<Collider>> _colliders;
    std::vector<Ref<Sprite>> _sprites;
    Ref<quastel::Offensive> _last;
    std::shared_ptr<Fx> _fxActive;
    int _count = 0;
    float _addingDamageCounter = 0;  // seconds
};

// Two axes that have hit often enough whirl about the hero until the dish's charges run low. A jump or a dash
// takes all charges.
class PerformWhirlwind : public TriggerAttack, public ICuisineUnequiper {
public:
    PerformWhirlwind();
    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
    void Unequip(CuisineData& dish) override;
    static void Stop();

private:
    static void StandStill(quastel::HeroManager& hero);

    static inline PerformWhirlwind* Instance = nullptr;  // the dish that the hero has eaten last
    static inline ClipPlayer Playable;

    CuisineData* _dish = nullptr;
    const Clip* _clip = nullptr;
    float _durationCounter = 0;  // seconds until it ends
};

// The fourth different sword attack that hits, counted from the last time, brings a slash that no hand
// strikes.
class SwordMastHitCallback : public CuisineOffensiveHitCallback {
public:
    SwordMastHitCallback();
    void Equip(CuisineData& dish) override;
    void Hit(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;

private:
    std::shared_ptr<AttackData2> _attackData;
    std::vector<Ref<quastel::Offensive>> _offensives;  // that have hit
    Ref<quastel::Offensive> _slash;
};

}  // namespace pellorin
