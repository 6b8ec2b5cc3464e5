/*
 * Moves the pieces of older weapons between the weapon and the hero's body. `ParentPairAttacher`
 * selects pairs by key, and `HavingItemToAttachParentPair` switches one pair by a key item.
 * `ParentPair::Attach` first lets a `HeroParentPair` on the same object look up the current hero's
 * body part, and then moves the piece to the recorded parent. The rest are tools that put copies
 * back in place or create pairs for a new hero.
 */
#include "weapons/older/parent_pairs.h"

#include "hero/hero_manager.h"
#include "host/base/log.h"
#include "progress/game_manager.h"

namespace redev::quastel::arms {

// --- RecordData ---

void RecordData::Fields(FieldList& fields) {
    fields.Add("LocalOffset", LocalOffset)
        .Add("localAngles", localAngles)
        .Add("LocalScale", LocalScale)
        .Add("path", path);
}

Object* RecordData::Parent() {
    if (!_transform && !path.empty()) {
        _transform = host::Find(path);
    }
    return _transform.Get();
}

void RecordData::SetParent(Object* parent) {
    // With null, only the cached parent is cleared. The old path stays, so the next call of
    // `Parent` searches there again.
    _transform = parent;
    if (parent) {
        path = parent->Path();
    }
}

// --- ParentPair ---

void ParentPair::Fields(FieldList& fields) {
    redev::ParentPair::Fields(fields);
    fields.Add("RecordData", RecordData).Add("DebugLog", DebugLog);
}

// If the weapon is destroyed, its piece on the hero's body is destroyed, too.
void ParentPair::OnDestroy() {
    if (_attached && Target) {
        Destroy(Target.Get());
    }
}

void ParentPair::Attach() {
    // Set even if the piece can't be moved yet, because `HeroParentPair::Update` retries only for
    // attached pairs.
    _attached = true;
    if (auto* hero = Owner().Get<HeroParentPair>()) {
        hero->Bind();
    }
    Object* place = RecordData.Parent();
    if (!place || !Target) {
        return;
    }
    // The parent must be set first, because the recorded values are relative to it.
    Target->SetParent(place, false);
    Target->SetLocalPosition(RecordData.LocalOffset);
    Target->SetLocalAngles(RecordData.localAngles);
    Target->SetLocalScale(RecordData.LocalScale);
    if (DebugLog) {
        LogMessage("Attach", Owner().Path());
    }
}

void ParentPair::Detach() {
    _attached = false;
    if (Target) {
        Target->SetParent(&Owner());
    }
}

// --- HeroParentPair ---

std::string_view HeroParentPair::GetPath(arms::HeroParentTo place) {
    switch (place) {
        case HeroParentTo::MainWaponOnHand:
            return PathMainWeapon;
        case HeroParentTo::SubWeaonOnHand:
            return PathSubWeapon;
        case HeroParentTo::SightDirection:
            return PathSight;
        case HeroParentTo::SubThrow:
            return PathSubThrow;
        default:
            return PathMask;
    }
}

void HeroParentPair::Bind() {
    constexpr std::string_view kFigure = "HeroAnimator/";
    Object* figure = HeroManager::Instance ? HeroManager::Instance->Figure() : nullptr;
    auto* pair = Owner().Get<ParentPair>();
    if (!figure || !pair) {
        return;
    }
    // Removes the first part of the path, up to the hero's figure, because the hero's object has a different
    // name in each battle.
    const std::string_view path = GetPath(HeroParentTo);
    // For the sub weapon, this searches for "Hand/HandSprite (1)/SubWeapon" below the figure. Each
    // path constant must contain `kFigure`, or the cut is at a wrong position. If the figure lacks
    // the part, the piece goes to its "Hand".
    Object* place = figure->Find(path.substr(path.find(kFigure) + kFigure.size()));
    pair->RecordData.SetParent(place ? place : figure->Find("Hand"));
}

void HeroParentPair::Update(float) {
    auto* pair = Owner().Get<ParentPair>();
    // Once the piece has moved to the hero, it is no longer below this object, so the retries end.
    if (pair && pair->Attached() && pair->Target && pair->Target->IsBelow(Owner())) {
        // The piece is still on the weapon, because there was no hero yet when it was attached. So this tries
        // again.
        pair->Attach();
    }
}

// --- InsPair ---

void InsPair::SetIns(Object& instance) {
    ins = instance;
    // The parent comes from the copy, while position, rotation and scale come from the template.
    // So call this when the copy is under the parent to which `Revert` shall return it.
    Parent = instance.Parent();
}

void InsPair::SetPrefab(Object& original) {
    prefab = original;
    DefaultLocalRotation = original.LocalRotation();
    DefaultLocalScale = original.LocalScale();
    DefaultLocaPostion = original.LocalPosition().XY();
}

void InsPair::Revert() const {
    if (ins && Parent) {
        ins->SetParent(Parent.Get(), false);
        ins->SetLocalPosition(DefaultLocaPostion);
        ins->SetLocalRotation(DefaultLocalRotation);
        ins->SetLocalScale(DefaultLocalScale);
    }
}

void PrefabCreator::Create(Object& instance, Object& original) {
    InsPair& pair = _pairs.emplace_back();
    pair.SetIns(instance);
    pair.SetPrefab(original);
}

void PrefabCreator::RevertAll() {
    // Entries whose copy or parent was destroyed stay in the list, and `Revert` skips them.
    for (const InsPair& pair : _pairs) {
        pair.Revert();
    }
}

void HeroHandheldTransporter::Fields(FieldList& fields) {
    fields.Add("Old", Old).Add("NewHeroHand", NewHeroHand);
    fields.Method("Execute", &HeroHandheldTransporter::Execute);
}

void HeroHandheldTransporter::Execute() {
    if (Old && Old->Parent() && NewHeroHand) {
        // If `Old` is "Sword" below "Hand", this creates an object "Sword" whose target is the
        // "Hand" below `NewHeroHand`. The name matters, because it becomes the key of the pair.
        CreateObject(Old->Name()).Add<ParentPair>().Target = NewHeroHand->Find(Old->Parent()->Name());
    }
}

// --- Switches ---

void ParentPairAttacher::Find() {
    std::vector<ParentPair*> found;
    Owner().CollectBelow(found, true);
    // Replaces the whole list. Pairs that are added below this object later are unknown until the
    // next call.
    Pairs.assign(found.begin(), found.end());
}

void ParentPairAttacher::Attach(std::string_view key) {
    for (const Ref<ParentPair>& pair : Pairs) {
        // Several pairs may share a key, so the search goes on after a match.
        if (pair && pair->Key() == key) {
            pair->Attach();
        }
    }
}

void ParentPairAttacher::Detach(std::string_view key) {
    for (const Ref<ParentPair>& pair : Pairs) {
        if (pair && pair->Key() == key) {
            pair->Detach();
        }
    }
}

void HavingItemToAttachParentPair::Update(float) {
    const bool owned =
        QSManager::Instance && QSManager::Instance->UserData.ImportantItems().Contains(ItemKey);
    // Acts only on a change. `_last` starts as false, so an item that the player already has is
    // attached in the first update, and without the item nothing happens.
    if (std::exchange(_last, owned) == owned) {
        return;
    }
    // When the item is lost, the piece returns to the pair's object first, and is then deactivated
    // together with it.
    owned ? Target->Attach() : Target->Detach();
    Target->Owner().SetActive(owned);
}

}  // namespace redev::quastel::arms
