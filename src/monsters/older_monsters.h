#pragma once

#include "combat/older_bullets.h"
#include "monsters/ground_mover.h"
#include "wildlife/brain.h"
#include "wildlife/species.h"

// The small monsters of the first chapter. Each is on the same object as its ground mover and says how it
// attacks: its brain calls "Act", which plays the attack's clip, and that calls back at the right moments.
namespace redev::quastel::newtype {

using INewTyerNerve = redev::IMotorNerve;  // through which a brain steers a monster

class OlderMonster : public RedevBehaviour, public IUpdate, public INewTyerNerve, public IReproducible {
public:
    Ref<newtype::GroundMover> GroundMover;

    void Fields(FieldList& fields) override { fields.Add("GroundMover", GroundMover); }
    void Start() override { BattleManager::Instance().AddUpdater(*this); }
    void UpdateWith(float dt) override { GroundMover->UpdateWith(dt); }

    void SetStick(Vec2 direction) override { GroundMover->Stick = direction; }
    void Jump() override;
    bool CanBreed() const override { return false; }

protected:
    // Plays nothing if the monster is dead.
    bool TryPlay(std::string_view attack);
};

// Hits everybody whom its `AttackRange` touches.
class MeleeMonster : public OlderMonster {
public:
    Ref<host::Collider> AttackRange;
    DamageTypes Damage;

    void Fields(FieldList& fields) override;
    void Start() override;
    virtual void SendAttack();

private:
    AttackSender _observer;
    CasterMelee _attack;
};

// A monster that runs to its target and bites. Its clip calls "Melee".
class Crawler : public MeleeMonster {
public:
    static constexpr std::string_view kAttack = "CrawlerMelee";

    void Fields(FieldList& fields) override;
    void Start() override;
    void Act(const redev::ActionArgs& action) override;
};

// A monster that rears up, then dashes and stabs. Its clip calls "PrepareDash" and "Dash".
class Puncturer : public MeleeMonster {
public:
    static constexpr std::string_view kAttack = "CobraAttack";

    void Fields(FieldList& fields) override;
    void Act(const redev::ActionArgs& action) override;
    void PrepareDash() { GroundMover->isStuck = true; }
    void Dash();
};

// Puffs smoke around itself, with a cooldown. Its clip calls "Melee".
class Vapourer : public MeleeMonster {
public:
    static constexpr std::string_view kAttack = "Vapourer_SmokeAttack";

    GameObjectPool SmokePool;

    void Fields(FieldList& fields) override;
    void Start() override;
    void UpdateWith(float dt) override;
    void Act(const redev::ActionArgs& action) override;
    void SendAttack() override;

private:
    float _smokeCooldownCounter = 0;  // seconds
};

// A monster that shoots at the place where it saw somebody, and may hurt by touch. Its clip calls "Shoot".
class Splinter : public OlderMonster {
public:
    static constexpr std::string_view kAttack = "SplinterSpikeAttack";

    PoolBullet SpikePool;
    Ref<host::Collider> BodySpike;

    void Fields(FieldList& fields) override;
    void Start() override;
    void UpdateWith(float dt) override;
    void Act(const redev::ActionArgs& action) override;
    void Shoot();

private:
    Vec2 _lookAt;
};

// The crawlers of one place. Objects of the stage call "Spawn", which makes one of them appear.
class CrawlerSpecies : public SpecisManager {
public:
    Ref<Object> Point;

    void Fields(FieldList& fields) override;
    void Spawn() { Breed(Point->Position().XY()); }
};

}  // namespace redev::quastel::newtype
