#pragma once

#include <array>

#include "framework/pools.h"
#include "host/drawing/sprite.h"

// The numbers that fly up where somebody is hit.
namespace redev::quastel {

// One number. It leaves its parent, so that it stays where it was put. Its clip moves the digits to where
// they can be read. If an older number is in the way, the older one is hidden. If the player is still reading
// it, the new number moves higher instead. No number appears over the hero.
class DamageNumber : public Component {
public:
    Ref<Label> Text;
    Color Tint{1, 1, 1, 1}, Nothing{1, 1, 1, 1};  // Nothing: for hits without damage
    Vec2 Rest;             // place of the digits at the end of the clip, relative to this object
    Vec2 Behind;           // size in points of a picture behind the digits, which needs room, too
    bool IsHeros = false;  // drawn in front of all others, which make room for it

    void Fields(FieldList& fields) override {
        fields.Add("Text", Text).Add("Tint", Tint).Add("Nothing", Nothing).Add("Rest", Rest);
        fields.Add("Behind", Behind);
        fields.Add("IsHeros", IsHeros);
    }
    void Start() override { Owner().SetParent(nullptr); }
    void LateUpdate(float dt) override;
    // `whose`: the sequence number of the defender that was hit.
    void Refresh(float number, Vec3 position, uint64_t whose = 0);

private:
    void FindRoom(const Area& seen);
    bool Repeats(const DamageNumber& other) const;

    Area _room;   // the room of its digits, from their first frame on
    Vec2 _aside;  // offset from the digits' place in the clip to that room
    bool _hasRoom = false;
    float _shown = 0;  // seconds
    uint64_t _whose = 0;
};

class DamageNumberPool : public PoolComponent<DamageNumber> {};

// Shows numbers over monsters, or over the hero: each a step higher than the last, and larger the more it
// exceeds the usual.
class DamageNumberManager : public Component {
public:
    Ref<quastel::DamageNumberPool> DamageNumberPool;
    int VerticalIndex = 0;  // the step of the next number
    bool DebugLog = false;
    std::array<int, 100> Numbers{};  // the last numbers
    int index = 0;
    float SumInOneFrame = 0;  // sum of all numbers that were ever shown

    void Fields(FieldList& fields) override;
    void Start() override;
    void Summon(int number, Area bounds, uint64_t whose = 0);
    float Average() const;
    static DamageNumberManager* Instance();
};

// The battle's scene has one. Null without that scene.
class DamageNumberManagers : public Component {
public:
    Ref<DamageNumberManager> MonsterNormal, Hero;

    void Fields(FieldList& fields) override { fields.Add("MonsterNormal", MonsterNormal).Add("Hero", Hero); }
    DamageNumberManager* MonsterSupereffective() const { return MonsterNormal.Get(); }
    static DamageNumberManagers* Instance();
    static DamageNumberManager* OfMonsters(bool isDull);  // `isDull`: for hits that do almost nothing
    // Under a boss's glass lid, hits that do almost nothing are hits on the glass, and their numbers look
    // like it.
    static void SetOverGlass(bool isOver);
    static bool IsOverGlass();

private:
    bool _isOverGlass = false;
};

}  // namespace redev::quastel
