#pragma once

#include "cuisine/own_attacks.h"
#include "host/animation/animator_plan.h"
#include "host/animation/clip_graph.h"
#include "host/drawing/sprite.h"

namespace redev::quastel {
class HeroManager;
}

namespace pellorin {

// A special attack that a dish gives to the hero, if he has the right weapon. `Kind` says when he can use it.
// The dish's template contains the clip of the attack. The dish also attaches objects to the hero, and these
// hit enemies.
class SwordArt : public TriggerAttack {
public:
    static inline ClipPlayer DashSlash;  // clip of the last sword art that the hero has started in a dash
    static inline int RisesLeft = 1;     // how many rising slashes the hero can still do before he lands

    enum class Kind {
        Rising,    // at any time, but only once before the hero lands
        Falling,   // in mid-air
        Turning,   // in mid-air, when the player releases the attack key
        Dashing,   // during a dash
        Flashing,  // like Dashing, but the clip that the hero already plays continues at the same time
        Kicking,   // in a dash; in mid-air, the hero can't use `Lunging` after this until he lands
        Lunging,   // in a dash; in mid-air only once before the hero lands
        Standing,  // at any time
        Hanging,   // at any time; the hero stays in the air during the attack
    };

    // The damage is `damage` plus a fraction (`share`) of the main weapon's damage.
    SwordArt(Kind kind, float damage, float share, float hitCooldown, std::string sfx);
    // For weapons other than swords, such as spears. `attack` contains all data of the attack.
    SwordArt(Kind kind, std::shared_ptr<pellorin::AttackData2> attack)
        : TriggerAttack(std::move(attack)), _kind(kind), _usesWeaponHitSound(AttackData2->Sfx.empty()) {}
    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;

private:
    bool IsMoment(quastel::HeroManager& hero) const;
    void Play(quastel::HeroManager& hero);

    Kind _kind;
    std::string _sfx;
    // true: hits sound like those of the weapon; false: `AttackData2` has its own sound
    bool _usesWeaponHitSound = true;
    const Clip* _clip = nullptr;
    ClipPlayer _play;
    bool _falling = false;
};

// A state of an older animator. Its slash uses up one of the hero's rising slashes. No dish uses it.
class PerformJumperSlash : public host::StateBehaviour {
public:
    void OnEnter(host::Animator&) override { --SwordArt::RisesLeft; }
};

// While this component's object is active, the hero dashes. The clip of a sword art switches the object on
// and off.
class DashDuringEnabled : public Component {
public:
    float Speed = 0;  // units per second

    void Fields(FieldList& fields) override { fields.Add("Speed", Speed); }
    void OnEnable() override;
    void OnDisable() override;
};

// Counts the sword arts that hit; several hits of the same one in a row count once. After the fourth, the
// hero can dash and do a rising slash again without landing, and for some seconds the large slashes of the
// dish SwordGod appear together with his sword arts. After the eighth, the count starts again.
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
    float _addingDamageCounter = 0;  // seconds for which the dish's elemental slashes still attack
};

// Each hit with two axes adds a stack. When the dish has all its stacks, the axes whirl around the hero. Hits
// of the whirl add stacks, too; when they stop, the whirl soon ends. A jump or a dash removes all stacks.
class PerformWhirlwind : public TriggerAttack, public ICuisineUnequiper {
public:
    PerformWhirlwind();
    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
    void Unequip(CuisineData& dish) override;
    static void Stop();

private:
    static void StandStill(quastel::HeroManager& hero);

    static inline PerformWhirlwind* Instance = nullptr;  // the object that was equipped last
    static inline ClipPlayer Playable;

    CuisineData* _dish = nullptr;
    const Clip* _clip = nullptr;
    float _durationCounter = 0;  // seconds until the whirl ends
};

// When four different sword attacks have hit, an additional slash follows. The dish makes this slash, so its
// damage doesn't depend on the hero's weapons.
class SwordMastHitCallback : public CuisineOffensiveHitCallback {
public:
    SwordMastHitCallback();
    void Equip(CuisineData& dish) override;
    void Hit(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;

private:
    std::shared_ptr<AttackData2> _attackData;
    // the attacks that have hit since the last additional slash
    std::vector<Ref<quastel::Offensive>> _offensives;
    Ref<quastel::Offensive> _slash;
};

}  // namespace pellorin
