#pragma once

#include <array>

#include "framework/pools.h"
#include "host/drawing/sprite.h"

// The damage numbers that fly up where the hero or a monster is hit.
namespace redev::quastel {

// One damage number. It leaves its parent, so that it doesn't follow the target. Its clip moves the digits to
// where they can be read. An older number that is in the way, or that belongs to the same target, is hidden;
// if the player is still reading it, the new number moves higher instead. No number covers the hero, or the
// face of a boss.
class DamageNumber : public Component {
public:
    Ref<Label> Text;
    // colours of the digits; `Nothing` is used for hits without damage
    Color Tint{1, 1, 1, 1}, Nothing{1, 1, 1, 1};
    Vec2 Rest;    // where the digits are at the end of the clip, relative to this object
    Vec2 Behind;  // size of the image behind the digits, in points; the number needs at least this space
    // true: damage to the hero; this number is in front of all others, and the others avoid it
    bool IsHeros = false;

    void Fields(FieldList& fields) override {
        fields.Add("Text", Text).Add("Tint", Tint).Add("Nothing", Nothing).Add("Rest", Rest);
        fields.Add("Behind", Behind);
        fields.Add("IsHeros", IsHeros);
    }
    void Start() override { Owner().SetParent(nullptr); }
    void LateUpdate(float dt) override;
    // `whose` is the sequence number of the defender that was hit. If two defenders are close together and
    // their numbers are equal, only one number is shown.
    void Refresh(float number, Vec3 position, uint64_t whose = 0);

private:
    void FindRoom(const Area& seen);
    bool Repeats(const DamageNumber& other) const;

    Area _room;   // area that the digits occupy from their first frame on
    Vec2 _aside;  // offset from the number's usual place to the centre of _room
    bool _hasRoom = false;
    float _shown = 0;  // seconds since the number appeared
    uint64_t _target = 0;
};

class DamageNumberPool : public PoolComponent<DamageNumber> {};

// Shows the damage of hits on monsters, or of hits on the hero. Each number appears a step higher than the
// last one, and starts at the bottom again after the highest step. Numbers above the average of the last 100
// are larger.
class DamageNumberManager : public Component {
public:
    Ref<quastel::DamageNumberPool> DamageNumberPool;
    int VerticalIndex = 0;  // how many steps above the lowest position the next number appears
    bool DebugLog = false;
    std::array<int, 100> Numbers{};  // the last numbers; a number above their average is shown larger
    int index = 0;
    float SumInOneFrame = 0;  // despite its name: the sum of all numbers that were ever shown

    void Fields(FieldList& fields) override;
    void Start() override;
    void Summon(int number, Area bounds, uint64_t whose = 0);
    float Average() const;
    static DamageNumberManager* Instance();
};

// Holds the manager for hits on monsters and the one for hits on the hero. The battle's scene has one such
// component. Without that scene Instance() returns null.
class DamageNumberManagers : public Component {
public:
    Ref<DamageNumberManager> MonsterNormal, Hero;

    void Fields(FieldList& fields) override { fields.Add("MonsterNormal", MonsterNormal).Add("Hero", Hero); }
    DamageNumberManager* MonsterSupereffective() const { return MonsterNormal.Get(); }
    static DamageNumberManagers* Instance();
    static DamageNumberManager* OfMonsters(bool isDull);  // `isDull`: true for hits that do almost no damage
    // While a boss is under a glass lid, hits that do almost no damage hit the glass. Their numbers then look
    // different.
    static void SetOverGlass(bool isOver);
    static bool IsOverGlass();

private:
    bool _isOverGlass = false;
};

}  // namespace redev::quastel
