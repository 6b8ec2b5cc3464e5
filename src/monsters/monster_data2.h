#pragma once

#include <map>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "combat/damage_modules.h"
#include "framework/text.h"
#include "framework/utility.h"
#include "monsters/monster_asset.h"
#include "monsters/monster_needs.h"

namespace pellorin {

class ActionData2;
class AttackData2;
class CuisineData;
class CustomeAction;
struct DodgeSensor;
class Ingredient3;
class Monster;
class MonsterData2;
class MonsterEventDelegate;
class MonsterModule;
class MovingMethodData;
class RotatingBase;
class ShootOnce;
class SpellCardData;
class TransformState;
class TransformerAlignWith;
class WeaponData2Base;

// A monster's place in the formation around the hero.
enum class FormationPositon { Forward, Mid, Backward, Zombie, Surround = Zombie };

// The older ways of moving.
enum class MovingMethod_Dep { GroundMover, Fly, Static, FloatToHeroTop };

// The boss whose portrait a spell card shows.
enum class TachieIndex { Golem, Grill, WanCai };

// The things that a monster may drop. One of them is chosen at random when the monster is created. `Count` is
// the weight of each.
class Drops {
public:
    struct Pair {
        Ingredient3* Data;
        int Count = 1;

        Pair(Ingredient3* data, int count = 1) : Data(data), Count(count) {}
    };

    Drops() = default;
    Drops(std::initializer_list<Pair> pairs) : _list(pairs) {}

    bool Contains(const Ingredient3& ingredient) const;
    Ingredient3* RandomChooseOne() const;  // null if the list is empty

private:
    std::vector<Pair> _list;
};

// A part of the body that hurts by touch. `Path` is below the animated object.
struct Spike {
    std::string Path;
    std::shared_ptr<pellorin::AttackData2> AttackData;
};

// The data of a jump, which starts when a clip shows the part at `path`.
struct JumpCallback {
    std::string path = "Jump_callback";
    float force = 3;  // upwards, in units per second
    bool EnableInAir = false;
    float Threshold = 0.2f;  // the monster jumps if its target is this much higher, in units
};

// --- For older kinds, whose attack clips are numbered ("Melee_0"): one entry for each number ---

struct DashData {
    int Damage = 10, SpeedForward = 5;
    float SpeedUpward = 0;
    bool StopX = false;  // the monster stops when the dash ends
};

struct SpawnerAction {
    int Max;  // minions that may live at the same time
    MonsterData2* Minion;
};

struct HealthSectionData {
    int Health;
    int MinDuration = 0;  // minimum duration of a spell card, in seconds
};

// The data of a kind of monster.
struct MonsterKind {
    std::string Name;  // shown in descriptions; if empty, they show the key
    // The health in each section of the health bar, in the order of the fight. For a boss, every second
    // section is a spell card.
    std::vector<int> HealthSection;
    pellorin::FormationPositon FormationPositon = FormationPositon::Forward;
    float MovingSpeed = 0.46f;
    std::shared_ptr<pellorin::MovingMethodData> MovingMethodData;  // null: the monster walks
    int SkippingNodes = 2;  // the monster heads for the waypoint with this index in its path
    // The distance by which a `Transformer` chooses the way of moving. If null, the distance to the target.
    const pellorin::TransformerAlignWith* TransformerAlignWith = nullptr;
    Drops ToDrops3;

    // --- The body ---
    JumpCallback Jump;
    float GravityScaler = 1;
    bool ColliderWithSolid = true;
    bool CanDownThrough = false;  // can stand on one-way platforms and drop through; others fall through them
    bool IsMeat = true;
    bool WillConsumeBullets = true;  // true: bullets that hit the monster are used up
    bool CanBeStick = true;          // others can cling to it
    bool WillUpdateEvenOutOfRange = false;
    int StunImmunityDuration = 0;  // seconds after a stun in which the monster can't be stunned again
    std::shared_ptr<RotatingBase> RotatingMethod;
    std::vector<Spike> Spikes;

    // --- Modules and minions ---
    std::shared_ptr<DodgeSensor> DodgeSencor;
    std::vector<std::shared_ptr<MonsterModule>> DefensiveModules;
    std::vector<std::shared_ptr<MonsterEventDelegate>> Delegates;
    std::vector<MonsterData2*> Minions;

    // --- Forms and actions ---
    std::vector<std::shared_ptr<TransformState>> Transformer;
    std::vector<std::shared_ptr<ActionData2>> Actions;
    std::map<std::string, std::string> Sfxs;  // names of sounds, by the name of the action's clip

    // --- Older kinds ---
    MovingMethod_Dep MoviingMethodDep = MovingMethod_Dep::GroundMover;
    std::vector<HealthSectionData> Sections;  // last section first; newer kinds fill it from HealthSection
    std::vector<int> MeleeDamages;
    std::vector<DashData> Dashes;
    std::vector<std::shared_ptr<ShootOnce>> ShootOneceDatas;
    std::vector<SpawnerAction> Spawns;
    std::vector<std::shared_ptr<CustomeAction>> CustomActions;

    // --- Bosses ---
    bool IsBoss = false;  // saved games store its defeat, and `BossPosition` its position
    pellorin::TachieIndex TachieIndex = TachieIndex::Golem;
    std::vector<std::shared_ptr<SpellCardData>> (*SpellCards)() = nullptr;  // creates the boss's spell cards
    std::string SpellCardBackgroundFx;                                      // name of a scene
    std::string SpellCardBgm, DefeatSfx;
    bool ContinueBGM = false;  // the music goes on after its death
};

// The definition of one kind of monster. All monsters of the kind share it, so it holds nothing that changes
// in a fight. The table fills the definitions, which live for the whole run. A kind with behaviour of its own
// is a subclass, which overrides the callbacks below.
class MonsterData2 : public MonsterKind, public IColoredDescriber {
public:
    static constexpr int kUsualHealth = 1000;  // for a kind whose data gives none

    MonsterData2();
    ~MonsterData2() override;

    const std::string& Key() const { return _key; }  // its name in the table
    int Health() const;                              // the sum of all sections

    // --- For the table ---
    void Set(MonsterKind kind) { static_cast<MonsterKind&>(*this) = std::move(kind); }

    // --- Look-ups ---
    // Keys and definitions, which the table has registered.
    static inline std::vector<Pair<MonsterData2*>> AllPairs;
    static void Initialize();                       // gives the definitions their keys
    static std::span<MonsterData2* const> Datas();  // in the order of the table
    // Returns a default definition, which isn't in the table, for an unknown key.
    static MonsterData2& FindByString(std::string_view key);

    // --- Callbacks for each monster of this kind ---
    virtual void Inited(Monster& /*monster*/) {}  // called when the monster is complete
    virtual void Update(float /*dt*/, Vec2 /*delta*/, Monster& /*monster*/) {}
    virtual void SpellCasting(Monster& /*monster*/) {}
    virtual void Died(Monster& /*monster*/) {}
    virtual bool CanTurnArround() const { return true; }

    // Returns the body that the current stage has for this kind, or else the one in `Brought`.
    virtual MonsterAsset FindAsset() const;
    Ref<Object> Brought;  // the body brought by a weapon in the hero's hand, or by a dish that he has eaten

    // The clips and parts that the body of this kind must have.
    virtual void AddNeeds(MonsterNeeds& needs) const;

    std::string DescriptionTemplate() const override;
    std::vector<DescribedValue> ColoredValues() const override;
    std::string Describe() const { return GetColoredDescription(*this); }

private:
    void AddNumberedNeeds(MonsterNeeds& needs) const;

    std::string _key;
};

}  // namespace pellorin
