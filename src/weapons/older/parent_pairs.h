#pragma once

#include <array>
#include <string>
#include <string_view>

#include "framework/hierarchy.h"

// An older weapon is an object tree of its own. While the hero holds the weapon, its pieces are children of
// his body. When it is put away, they are children of the weapon again.
namespace redev::quastel::arms {

// The parent of a weapon's piece, and the piece's transform below that parent.
class RecordData {
public:
    Vec3 LocalOffset, localAngles;
    Vec3 LocalScale{1, 1, 1};
    std::string path;  // path of the parent below its scene's root

    void Fields(FieldList& fields);
    // Returns null if there is no object at the path. The parent is cached, and found anew after it was
    // destroyed.
    Object* Parent();
    void SetParent(Object* parent);

private:
    Ref<Object> _transform;
};

// Attaches its target, a piece of a weapon, to the hero's body, and later to the weapon again. The name of
// the pair's object is its key.
class ParentPair : public redev::ParentPair, public IUnparenter {
public:
    arms::RecordData RecordData;
    bool DebugLog = false;

    void Fields(FieldList& fields) override;
    void OnDestroy() override;

    const std::string& Key() const { return Owner().Name(); }
    bool Attached() const { return _attached; }
    // If there is no parent yet, the target stays where it is.
    void Attach();
    void Detach();
    std::span<const Ref<Object>> ChildrenIncludingDetached() override { return {&Target, 1}; }

private:
    bool _attached = false;
};

enum class HeroParentTo { Mask, MainWaponOnHand, SubWeaonOnHand, SightDirection, SubThrow };

// Makes a part of the hero the parent for the `ParentPair` on the same object, whenever a new hero appears.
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
    void Bind();  // does nothing without a hero
};

// A copy of a template, which can be reset to the template's transform.
struct InsPair {
    Ref<Object> ins, prefab, Parent;
    Quat DefaultLocalRotation;
    Vec3 DefaultLocalScale{1, 1, 1};
    Vec2 DefaultLocaPostion;

    void SetIns(Object& instance);
    void SetPrefab(Object& original);
    void Revert() const;
};

// Remembers the template of each copy, so that developers can reset copies that they have moved.
class PrefabCreator : public Component {
public:
    void Fields(FieldList& fields) override { fields.Method("RevertAll", &PrefabCreator::RevertAll); }
    void Create(Object& instance, Object& original);
    void RevertAll();

private:
    std::vector<InsPair> _pairs;
};

// For developers: creates a ParentPair for a piece of a weapon on a new hero. The pair gets the name of the
// old piece.
class HeroHandheldTransporter : public Component {
public:
    Ref<Object> Old, NewHeroHand;

    void Fields(FieldList& fields) override;
    void Execute();
};

// --- Switches ---

// Attaches pieces to the hero and detaches them, by their keys.
class ParentPairAttacher : public Component {
public:
    std::vector<Ref<ParentPair>> Pairs;  // all pairs below this object

    void Start() override { Find(); }
    void Find();
    void Attach(std::string_view key);
    void Detach(std::string_view key);
};

// Shows a piece as long as the player owns an item.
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
