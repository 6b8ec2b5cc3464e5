#pragma once

#include <array>
#include <string>
#include <string_view>

#include "framework/hierarchy.h"

// An older weapon is an object with several pieces as children. While the hero holds the weapon, these pieces
// are children of his body. When he puts the weapon away, they are children of the weapon again.
namespace redev::quastel::arms {

// The parent object of a piece, and the position and rotation of the piece relative to it.
class RecordData {
public:
    Vec3 LocalOffset, localAngles;
    Vec3 LocalScale{1, 1, 1};
    std::string path;  // path of the parent, relative to the root of its scene

    void Fields(FieldList& fields);
    // Returns null if there is no object at the path. The parent is cached. If it was destroyed, this
    // searches for it again.
    Object* Parent();
    void SetParent(Object* parent);

private:
    Ref<Object> _transform;
};

// Attaches `Target`, a piece of a weapon, to the hero's body, and later to the weapon again. The name of this
// component's object is the key of the pair.
class ParentPair : public redev::ParentPair, public IUnparenter {
public:
    arms::RecordData RecordData;
    bool DebugLog = false;

    void Fields(FieldList& fields) override;
    void OnDestroy() override;

    const std::string& Key() const { return Owner().Name(); }
    bool Attached() const { return _attached; }
    // If the parent doesn't exist yet, the piece stays where it is. A `HeroParentPair` on the same object
    // then tries again in each frame.
    void Attach();
    void Detach();
    std::span<const Ref<Object>> ChildrenIncludingDetached() override { return {&Target, 1}; }

private:
    bool _attached = false;
};

enum class HeroParentTo { Mask, MainWaponOnHand, SubWeaonOnHand, SightDirection, SubThrow };

// For a `ParentPair` on the same object. Attaches its piece to a part of the hero's body: the one that
// `HeroParentTo` names.
class HeroParentPair : public Component {
public:
    static constexpr std::string_view PathMask = "HeroBasic/FaceRoot/Shaker/HeroAnimator/Mask",
                                      PathMainWeapon = "HeroBasic/FaceRoot/Shaker/HeroAnimator/Hand/Weapon",
                                      PathSubWeapon =
                                          "HeroBasic/FaceRoot/Shaker/HeroAnimator/Hand/"
                                          "HandSprite (1)/SubWeapon",
                                      PathSight = "HeroBasic/FaceRoot/Shaker/HeroAnimator/Hand",
                                      PathSubThrow =
                                          "HeroBasic/FaceRoot/Shaker/HeroAnimator/"
                                          "HandSprite (1)/[Keyed]Throw";

    arms::HeroParentTo HeroParentTo = HeroParentTo::Mask;

    void Fields(FieldList& fields) override { fields.Add("HeroParentTo", HeroParentTo); }
    void Update(float dt) override;

    static std::string_view GetPath(arms::HeroParentTo place);
    void Bind();  // does nothing if there is no hero
};

// A copy of a template. Its position and rotation can be reset to those of the template.
struct InsPair {
    Ref<Object> ins, prefab, Parent;
    Quat DefaultLocalRotation;
    Vec3 DefaultLocalScale{1, 1, 1};
    Vec2 DefaultLocaPostion;

    void SetIns(Object& instance);
    void SetPrefab(Object& original);
    void Revert() const;
};

// Remembers the template of each copy. After moving copies, developers can call RevertAll to put them back.
class PrefabCreator : public Component {
public:
    void Fields(FieldList& fields) override { fields.Method("RevertAll", &PrefabCreator::RevertAll); }
    void Create(Object& instance, Object& original);
    void RevertAll();

private:
    std::vector<InsPair> _pairs;
};

// For developers who build a new hero. Creates a ParentPair that has the name of `Old`. Its target is the
// child of `NewHeroHand` that has the same name as the parent of `Old`.
class HeroHandheldTransporter : public Component {
public:
    Ref<Object> Old, NewHeroHand;

    void Fields(FieldList& fields) override;
    void Execute();
};

// --- Switches ---

// Attaches pieces of older weapons to the hero, and detaches them. `key` is the key of a ParentPair.
class ParentPairAttacher : public Component {
public:
    std::vector<Ref<ParentPair>> Pairs;  // all ParentPairs on child objects

    void Start() override { Find(); }
    void Find();
    void Attach(std::string_view key);
    void Detach(std::string_view key);
};

// Attaches a piece of a weapon to the hero while the player has a certain key item.
class HavingItemToAttachParentPair : public Component {
public:
    std::string ItemKey;
    Ref<ParentPair> Target;

    void Fields(FieldList& fields) override { fields.Add("ItemKey", ItemKey).Add("Target", Target); }
    void Update(float dt) override;

private:
    bool _last = false;
};

}  // namespace redev::quastel::arms
