#pragma once

#include "cuisine/own_attacks.h"
#include "host/animation/animator_plan.h"
#include "host/animation/clip_graph.h"
#include "host/drawing/sprite.h"

namespace redev::quastel {
class HeroManager;
}

namespace pellorin {

// A special move that a dish grants to a hero with the right weapon. Each kind of move has its moment (see
// Kind); then the hero plays the clip of the dish's asset, in which parts of the dish on the hero hit
// enemies.
class SwordArt : public TriggerAttack {
public:
    static inline ClipPlayer DashSlash;  // clip of the last art that began in a dash
    static inline int RisesLeft = 1;     // rising slashes left until the hero lands

    enum class Kind {
        Rising,    // once until the hero lands
        Falling,   // in mid-air
        Turning,   // in mid-air, when the attack's key is let go
        Dashing,   // during a dash
        Flashing,  // during a dash; doesn't interrupt the hero's other moves
        Kicking,   // during a dash; also uses up the jump in mid-air, but works without it
        Lunging,   // during a dash; uses up the jump in mid-air
        Standing,  // at any time
        Hanging,   // at any time; meanwhile the hero hangs in the air
    };

    // The damage is `damage` plus the fraction `share` of the main weapon's damage.
    SwordArt(Kind kind, float damage, float share, float hitCooldown, std::string sfx);
    // For arts of other weapons than swords, with attack data of their own.
    SwordArt(Kind kind, std::shared_ptr<pellorin::AttackData2> attack)
        : TriggerAttack(std::move(attack)), _kind(kind), _hitsAsWeapon(AttackData2->Sfx.empty()) {}
    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;

private:
    bool IsMoment(quastel::HeroManager& hero) const;
    void Play(quastel::HeroManager& hero);

    Kind _kind;
    std::string _sfx;
    bool _hitsAsWeapon = true;  // true: hits have the weapon's sound; false: `AttackData2` has its own
    const Clip* _clip = nullptr;
    ClipPlayer _play;
    bool _falling = false;
};

// A state of an older animator, whose slash counts as a rising slash. No dish has it.
class PerformJumperSlash : public host::StateBehaviour {
public:
    void OnEnter(host::Animator&) override { --SwordArt::RisesLeft; }
};

// Makes the hero dash while this component's object is active. The clip of a sword art switches the object on
// and off.
class DashDuringEnabled : public Component {
public:
    float Speed = 0;  // units per second

    void Fields(FieldList& fields) override { fields.Add("Speed", Speed); }
    void OnEnable() override;
    void OnDisable() override;
};

// When four different sword arts have hit, the hero can use all arts again, and for a while the elements of
// the dish SwordGod strike along with them. After the eighth art the count starts again.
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
    float _addingDamageCounter = 0;  // seconds left in which the elements of SwordGod also hit
};

// After enough hits with two axes, they whirl around the hero until the dish has too few charges. A jump or a
// dash removes all charges.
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
    float _durationCounter = 0;  // seconds until the whirl ends
};

// When four different sword attacks have hit, an additional slash follows, which neither of the hero's
// weapons makes.
class SwordMastHitCallback : public CuisineOffensiveHitCallback {
public:
    SwordMastHitCallback();
    void Equip(CuisineData& dish) override;
    void Hit(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;

private:
    std::shared_ptr<AttackData2> _attackData;
    std::vector<Ref<quastel::Offensive>> _offensives;  // the attacks that have hit since the last slash
    Ref<quastel::Offensive> _slash;
};

}  // namespace pellorin
