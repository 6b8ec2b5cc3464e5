#pragma once

#include "combat/older_bullets.h"
#include "monsters/ground_mover.h"
#include "wildlife/brain.h"
#include "wildlife/species.h"

// The small monsters of the first chapter. Each class defines an attack: calling "Act" plays the attack's
// clip, which then calls methods of the class at the right moments. The component must be on the same object
// as the monster's `GroundMover`.
namespace redev::quastel::newtype {

using INewTyerNerve = redev::IMotorNerve;  // the interface that controls a monster's movement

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
    // Plays the clip of an attack. Returns false if the monster is dead.
    bool TryPlay(std::string_view attack);
};

// A monster that hits everybody within its `AttackRange`.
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

// A monster that runs to its target and bites. The clip calls "Melee".
class Crawler : public MeleeMonster {
public:
    static constexpr std::string_view kAttack = "CrawlerMelee";

    void Fields(FieldList& fields) override;
    void Start() override;
    void Act(const redev::ActionArgs& action) override;
};

// A monster that rises, then dashes and stabs. The clip calls "PrepareDash" and "Dash".
class Puncturer : public MeleeMonster {
public:
    static constexpr std::string_view kAttack = "CobraAttack";

    void Fields(FieldList& fields) override;
    void Act(const redev::ActionArgs& action) override;
    void PrepareDash() { GroundMover->isStuck = true; }
    void Dash();
};

// A monster that blows out smoke around itself, with a cooldown. The smoke attacks when the monster's clip
// calls "Melee".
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
    float _smokeCooldownCounter = 0;  // seconds until the monster can blow out smoke again
};

// A monster that shoots at the position where it has seen an enemy. The clip of this attack calls "Shoot". If
// `BodySpike` is set, the monster also hurts enemies that touch it.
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

// The crawlers of one place. Other objects of the stage call "Spawn" to let one appear.
class CrawlerSpecies : public SpecisManager {
public:
    Ref<Object> Point;

    void Fields(FieldList& fields) override;
    void Spawn() { Breed(Point->Position().XY()); }
};

}  // namespace redev::quastel::newtype
