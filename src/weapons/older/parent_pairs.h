#pragma once

#include <array>
#include <string>
#include <string_view>

#include "framework/hierarchy.h"

// An older weapon is a tree of its own. While the hero holds it, its pieces hang on his body; put away, they
// lie under the weapon again.
namespace redev::quastel::arms {

// Where a piece belongs, and how it lies there.
class RecordData {
public:
    Vec3 LocalOffset, localAngles;
    Vec3 LocalScale{1, 1, 1};
    std::string path;  // of the place, from its scene's root

    void Fields(FieldList& fields);
    // None as long as nothing lies at the path. The place is found anew when it is gone.
    Object* Parent();
    void SetParent(Object* parent);

private:
    Ref<Object> _transform;
};

// Moves its target onto the hero and back. Its object's name is its key.
class ParentPair : public redev::ParentPair, public IUnparenter {
public:
    arms::RecordData RecordData;
    bool DebugLog = false;

    void Fields(FieldList& fields) override;
    void OnDestroy() override;

    const std::string& Key() const { return Owner().Name(); }
    bool Attached() const { return _attached; }
    // Without a place yet, the target waits where it is.
    void Attach();
    void Detach();
    std::span<const Ref<Object>> ChildrenIncludingDetached() override { return {&Target, 1}; }

private:
    bool _attached = false;
};

enum class HeroParentTo { Mask, MainWaponOnHand, SubWeaonOnHand, SightDirection, SubThrow };

// Leads the pair beside it to a part of the hero, whenever a hero comes.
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
    void Bind();  // at once, if the hero is there
};

// A copy of a template that is put back to how the template lies.
struct InsPair {
    Ref<Object> ins, prefab, Parent;
    Quat DefaultLocalRotation;
    Vec3 DefaultLocalScale{1, 1, 1};
    Vec2 DefaultLocaPostion;

    void SetIns(Object& instance);
    void SetPrefab(Object& original);
    void Revert() const;
};

// Remembers which template each copy was made from. Developers, who may have moved the copies about, put them
// back with it.
class PrefabCreator : public Component {
public:
    void Fields(FieldList& fields) override { fields.Method("RevertAll", &PrefabCreator::RevertAll); }
    void Create(Object& instance, Object& original);
    void RevertAll();

private:
    std::vector<InsPair> _pairs;
};

// For developers: takes over a piece that was put by hand onto a new hero. The pair that it makes has the old
// piece's name.
class HeroHandheldTransporter : public Component {
public:
    Ref<Object> Old, NewHeroHand;

    void Fields(FieldList& fields) override;
    void Execute();
};

// --- Switches ---

// Hangs pieces on the hero and takes them off by their keys.
class ParentPairAttacher : public Component {
public:
    std::vector<Ref<ParentPair>> Pairs;  // all below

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
