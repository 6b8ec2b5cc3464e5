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

// The position of a monster in the formation around the hero.
enum class FormationPositon { Forward, Mid, Backward, Zombie, Surround = Zombie };

// The older ways in which monsters move.
enum class MovingMethod_Dep { GroundMover, Fly, Static, FloatToHeroTop };

// The boss whose portrait is shown with a spell card.
enum class TachieIndex { Golem, Grill, WanCai };

// The items that a monster may drop. One is chosen at random when the monster is created. `Count` is the
// weight of an item in this choice.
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

// A part of the body that hurts when it is touched. `Path` is relative to the animated object.
struct Spike {
    std::string Path;
    std::shared_ptr<pellorin::AttackData2> AttackData;
};

// The data of a jump. It starts when a clip switches on the part at `path`.
struct JumpCallback {
    std::string path = "Jump_callback";
    float force = 3;  // upward speed in units per second
    bool EnableInAir = false;
    float Threshold = 0.2f;  // units; the monster jumps if its target is at least this much higher
};

// --- For older kinds, whose attack clips are numbered ("Melee_0"): one entry for each number ---

struct DashData {
    int Damage = 10, SpeedForward = 5;
    float SpeedUpward = 0;
    bool StopX = false;  // true: the monster stops when the dash ends
};

struct SpawnerAction {
    int Max;  // greatest number of living minions
    MonsterData2* Minion;
};

struct HealthSectionData {
    int Health;
    int MinDuration = 0;  // shortest time in seconds that a spell card lasts
};

// The data of a kind of monster.
struct MonsterKind {
    std::string Name;  // the name in descriptions; empty: they contain the key instead
    // The health of each section of the health bar, in the order of the fight. For a boss, every second
    // section is a spell card.
    std::vector<int> HealthSection;
    pellorin::FormationPositon FormationPositon = FormationPositon::Forward;
    float MovingSpeed = 0.46f;
    std::shared_ptr<pellorin::MovingMethodData> MovingMethodData;  // null: the monster walks
    int SkippingNodes = 2;  // which waypoint of its path the monster moves to; 0 is the first one
    // The distance by which a `Transformer` chooses how the monster moves. Null: the distance to the target.
    const pellorin::TransformerAlignWith* TransformerAlignWith = nullptr;
    Drops ToDrops3;

    // --- The body ---
    JumpCallback Jump;
    float GravityScaler = 1;
    bool ColliderWithSolid = true;
    // true: the monster can stand on one-way platforms and drop through them; false: it always falls through
    bool CanDownThrough = false;
    bool IsMeat = true;
    bool WillConsumeBullets = true;  // true: bullets end when they hit the monster
    bool CanBeStick = true;          // true: others can cling to the monster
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
    // the section that is fought last comes first; for newer kinds calculated from HealthSection
    std::vector<HealthSectionData> Sections;
    std::vector<int> MeleeDamages;
    std::vector<DashData> Dashes;
    std::vector<std::shared_ptr<ShootOnce>> ShootOneceDatas;
    std::vector<SpawnerAction> Spawns;
    std::vector<std::shared_ptr<CustomeAction>> CustomActions;

    // --- Bosses ---
    // true: saved games remember that this boss was beaten, and store his position in `BossPosition`
    bool IsBoss = false;
    pellorin::TachieIndex TachieIndex = TachieIndex::Golem;
    // creates the spell cards of the boss
    std::vector<std::shared_ptr<SpellCardData>> (*SpellCards)() = nullptr;
    std::string SpellCardBackgroundFx;  // name of the scene with the spell cards' background
    std::string SpellCardBgm, DefeatSfx;
    bool ContinueBGM = false;  // true: the music continues after the monster's death
};

// The definition of a kind of monster. All monsters of this kind share it, so it contains nothing that
// changes in a fight. It exists for as long as the program runs. Kinds that need code of their own derive a
// class and override the callbacks below.
class MonsterData2 : public MonsterKind, public IColoredDescriber {
public:
    static constexpr int kUsualHealth = 1000;  // health of a kind whose data doesn't define any

    MonsterData2();
    ~MonsterData2() override;

    const std::string& Key() const { return _key; }  // the name in the table of monsters
    int Health() const;                              // the sum of all sections of the health bar

    // --- For the table ---
    void Set(MonsterKind kind) { static_cast<MonsterKind&>(*this) = std::move(kind); }

    // --- Look-ups ---
    // The key and the definition of each kind of monster. The table of monsters fills this list.
    static inline std::vector<Pair<MonsterData2*>> AllPairs;
    static void Initialize();                       // sets the keys of all definitions
    static std::span<MonsterData2* const> Datas();  // all definitions in the order of the table
    // Returns the definition with this key. If no definition has this key, returns a default definition,
    // which isn't in the table.
    static MonsterData2& FindByString(std::string_view key);

    // --- Callbacks for each monster of this kind ---
    virtual void Inited(Monster& /*monster*/) {}  // called when a monster of this kind was created completely
    virtual void Update(float /*dt*/, Vec2 /*delta*/, Monster& /*monster*/) {}
    virtual void SpellCasting(Monster& /*monster*/) {}
    virtual void Died(Monster& /*monster*/) {}
    virtual bool CanTurnArround() const { return true; }

    // Returns the body for this kind from the present stage. If the stage has none, returns the one in
    // `BroughtBody`.
    virtual MonsterAsset FindAsset() const;
    // the monster's body from the assets of the weapon or dish that summons it; null for other monsters
    Ref<Object> BroughtBody;

    // Adds the clips and parts that the body of this kind must have.
    virtual void AddNeeds(MonsterNeeds& needs) const;

    std::string DescriptionTemplate() const override;
    std::vector<DescribedValue> ColoredValues() const override;
    std::string Describe() const { return GetColoredDescription(*this); }

private:
    void AddNumberedNeeds(MonsterNeeds& needs) const;

    std::string _key;
};

}  // namespace pellorin
