#pragma once

#include "host/drawing/particles.h"
#include "wildlife/councillors.h"
#include "wildlife/mating.h"
#include "wildlife/plants.h"

namespace redev::quastel {

class BullKid;

// Base class of cows and bulls. A hungry animal bites its food, and an angry or scared one strikes with its
// head. When it lands on others, it hurts them. Its strongest feeling (councillors.h) moves it, and decides
// which attack its brain (brain.h) can use. Sharp hits cut herbs out of its fur, and meat out of its corpse.
// Heavy hits break bones out of the corpse.
class CattleBase : public HeroBase,
                   public redev::IAngerNerve,
                   public IHungerNerve,
                   public IFearNerve,
                   public IHappyNerve {
public:
    Ref<host::Collider> SmashRange, BiteRange, LandRange;
    Ref<Particles> LandSmoke;
    pellorin::Ingredient3 *Herb = nullptr, *Beef = nullptr, *Bone = nullptr;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override { _plant = nullptr; }
    void Start() override;
    void UpdateWith(float dt) override;

    DamageTypes Scaler() const override { return DefensiveScaler(); }
    const quastel::Faction* Faction() const override { return Side; }
    void JoinFaction(const quastel::Faction& side) override;
    void Hurt(const AttackResult& result) override;
    std::vector<std::shared_ptr<ItemData>> GenerateNewItemsToDrop() override;

    redev::Feeling Feeling() const override;
    std::span<IBehaviour* const> Behaviours() override;
    Vec2 WanderOffset() const override;
    void SetStick(Vec2 direction) override;
    void SetPassThrough(bool passes) override;
    void Jump() override { HeroBase::Jump(); }
    void Act(const redev::ActionArgs& action) override;
    void SendAttack(int index) override;
    virtual void HitCallback(const AttackResult&) {}  // called when the animal has hit somebody

    // --- Read by its council of feelings ---
    float AngerRate() const override;
    bool WasHurt() const override;  // returns true if the hero or a monster has hurt the animal
    uint8_t HungerRate() const override;
    float DamaeRecieved() const override { return _damageReceived; }
    const AttackResult& Result() const override { return HeroBase::Result(); }
    host::Collider* MovingCollider() const override { return HeroBase::MovingCollider(); }
    int CountHostilesIn(redev::ICaster& area) const override;

    static DamageTypes DefensiveScaler();

protected:
    // The numbers of the behaviours that the brain can choose.
    static constexpr int kSmash = 0, kMate = 1, kBite = 2, kDash = 3;

    // An attack that reports each target that it hits to `CattleBase::HitCallback`.
    class Blow : public SerializedBehaviour {
    public:
        explicit Blow(CattleBase& owner, int index = 0) : SerializedBehaviour(index), _owner(owner) {}
        void HitCallback(const AttackResult& result) override;

    protected:
        CattleBase& _owner;
    };
    // An attack that also feeds the animal.
    class Meal : public Blow {
    public:
        using Blow::Blow;
        void HitCallback(const AttackResult& result) override;
    };

    void Arm(SerializedBehaviour& behaviour, const Ref<host::Collider>& reach, int damage);

    std::vector<IBehaviour*> _offered;

private:
    void Land(float dt);
    void Chew();

    SerializedBehaviour _landAttack;
    Meal _melee{*this, kSmash}, _bite{*this, kBite};
    float _age = 0, _damageReceived = 0, _landCooldown = 0;
    int _herbs = 0, _meats = 0, _bones = 0;
    bool _wasGrounded = true;
    static inline Ref<PlantBase> _plant;  // the plant to which all cattle walk
};

// A cow. She gives milk some time after mating.
class Cow : public CattleBase, public IMate {
public:
    std::shared_ptr<ItemData> Milk;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;
    void UpdateWith(float dt) override;

    redev::Feeling Feeling() const override;
    Object* FindMate() override;
    void Help(const BullKid& kid);  // attacks whoever has hurt the calf

    // --- A bull's mate ---
    void BeCourted(ISuitor& bull) override;
    bool Ready() const override { return CanBreed() && !_courted; }
    void End(IPartner& bull) override;
    bool FaceRight() const override { return Motor().FaceRight(); }
    Vec3 Position() const override { return HeroBase::Position(); }

    static const std::vector<Ref<Cow>>& Cows() { return _all; }

private:
    bool _courted = false;
    float _pregnant = 0;  // seconds until the cow gives milk
    static inline std::vector<Ref<Cow>> _all;
};

// A bull. He attacks with a dash, and his horns hurt everybody in front of him. Outside of the mating season
// bulls are peaceful. In the mating season they are divided into two sides, which fight each other.
class Bull : public CattleBase, public ISuitor, public redev::ICourtshipNerve {
public:
    Ref<host::Collider> DashRange, HornRange, MateRange;
    Ref<Particles> HitBlood;
    pellorin::Ingredient3* Horn = nullptr;
    // If the hero enters this area, the animal gets angry, even if he doesn't attack it. Null: a peaceful
    // kind.
    Ref<host::Collider> Territory;
    const quastel::Faction* PeacefulSide = nullptr;
    // The two sides into which the bulls are divided in the mating season.
    std::vector<const quastel::Faction*> FightingSides;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;
    void Start() override;
    void Revive() override;
    void UpdateWith(float dt) override;

    void JoinFaction(const quastel::Faction& side) override;
    void Hurt(const AttackResult& result) override;
    void HitCallback(const AttackResult& result) override { _battleHonor += result.Damage.Sum(); }

    std::span<IBehaviour* const> Behaviours() override;
    Object* FindMate() override;
    void Look(Vec2 position) override;
    void SetStick(Vec2 direction) override { CattleBase::SetStick(direction); }
    void Jump() override { CattleBase::Jump(); }
    void Act(const redev::ActionArgs& action) override;
    void SendAttack(int index) override;
    void Roll() override { Dash(); }
    void Dash() override { Motor().PlayAttack(1); }
    void Stop() override;

    // --- For mating; the bull is hidden meanwhile ---
    void Court(IMate& cow) override;
    bool Ready() const override { return CanBreed(); }
    void End(IPartner& cow) override;
    bool FaceRight() const override { return Motor().FaceRight(); }
    Vec3 Position() const override { return HeroBase::Position(); }
    float CorutingRate() const override { return _restsFromCourting > 0 ? 0.0f : 100.0f; }
    Vec2 WorldPosition() const override { return Owner().Position().XY(); }
    host::Collider* MovingCollider() const override { return CattleBase::MovingCollider(); }
    int CountHostilesIn(redev::ICaster& area) const override { return CattleBase::CountHostilesIn(area); }

    static const std::vector<Ref<Bull>>& Bulls() { return _all; }

private:
    void ChooseSide(float dt);
    void GuardTerritory();
    void Show(bool on);

    Blow _dash{*this, kDash}, _horns{*this};
    SexBehaviour _courts{kMate};
    PlainOffensive _trespass;  // pretended hit that makes the bull angry at a hero in its territory
    int _hornsLeft = 2;
    float _battleHonor = 0;        // damage done by this bull; bulls below a limit can't mate
    float _restsFromCourting = 0;  // seconds until the bull can mate again
    bool _isCourting = false;
    Ref<Cow> _courted;
    static inline size_t _nextSide = 0;  // counter that gives the next bull a side; all bulls share it
    static inline std::vector<Ref<Bull>> _all;
};

// The brain of a bull. An angry bull jumps around.
class AiBull : public Predator {
protected:
    void Think() override;
};

}  // namespace redev::quastel
