// What a dish does in the hero's stomach: its parts appear on his figure, and its effects run. Both end when
// he spits it out.

#include "cuisine/cuisine_data.h"
#include "hero/hero_manager.h"
#include "host/base/log.h"
#include "monsters/monster_asset.h"
#include "progress/game_begins.h"
#include "progress/user_status.h"
#include "scene/battle_area.h"

namespace pellorin {
namespace {

// A path relative to the animator in the dish's template. All parts there are copied to the same path of the
// hero's animator, except those in `But`.
struct Place {
    std::string_view Path;
    std::vector<std::string_view> But;
};
const Place kPlaces[] = {
    {"Mask", {}},
    {"Hand/HandSprite", {}},
    {"Hand", {"HandSprite", "HandSprite (1)", "SubWeapon", "Weapon"}},
    {"Hand/HandSprite (1)", {}},
    {"HitFx_DontMoveWithHand", {}},
    {"Hand/Weapon", {}},
    {"", {"Mask", "Hand", "HitFx_DontMoveWithHand"}},
};

constexpr int kDefaultDamage = 10;  // damage of an attack that has no AttackData2

const AtGamesBegin chargeAnew([] {
    constexpr int kInitialStacks = 1;
    for (CuisineDataBase* each : CuisineData::AllData()) {
        if (auto* dish = dynamic_cast<CuisineData*>(each)) {
            dish->Stacks = kInitialStacks;
        }
    }
});

Object* Figure() {
    quastel::HeroManager* hero = quastel::HeroManager::Instance.Get();
    return hero ? hero->Figure() : nullptr;
}

Object* FindOnHero(std::string_view path) {
    Object* figure = Figure();
    return figure ? FindOrDefault(figure, path, nullptr) : nullptr;
}

}  // namespace

// --- Onto the hero ---

void CuisineDataBase::UpdatePre(float) {
    if (_asset) {
        return;
    }
    if (!_sceneLoader) {
        _sceneLoader = std::make_unique<SceneLoader>("cuisineScene_" + Key());
        return;
    }
    _sceneLoader->Update();
    if (!_sceneLoader->IsLoaded()) {
        return;
    }
    for (Object* root : _sceneLoader->GetRoots()) {
        if (!root->Get<Clips>()) {
            _asset = root;
            break;
        }
    }
    if (!_asset) {
        return;
    }
    ClearAsset();
    AttachAssetToHero();
    Initialize();
    Equip();
    _sceneLoader->Deactivate();
    UserStatus::Current().Refresh();
}

std::vector<const Clip*> CuisineDataBase::GetClips() const {
    if (_sceneLoader) {
        for (Object* root : _sceneLoader->GetRoots()) {
            if (const auto* clips = root->Get<Clips>()) {
                return clips->Array;
            }
        }
    }
    return {};
}

void CuisineDataBase::AttachAssetToHero() {
    const Animator* figure = _asset->GetBelow<Animator>(true);
    if (!figure || !Figure()) {
        return;
    }
    RemovePartsFromHero();  // removes parts that the hero still has from the last stage
    for (const Place& place : kPlaces) {
        Object& root = figure->Owner();
        if (Object* from = place.Path.empty() ? &root : root.Find(place.Path)) {
            CloneAndAttachToHero(*from, place.Path, place.But);
        }
    }
}

void CuisineDataBase::CloneAndAttachToHero(Object& from, std::string_view path,
                                           std::span<const std::string_view> excluded) {
    Object* place = FindOnHero(path);
    Object& parent = place ? *place : *Figure();
    for (Object* part : from.Children()) {
        if (std::ranges::find(excluded, part->Name()) == excluded.end()) {
            Object& copy = Copy(*part, &parent);
            copy.SetName(part->Name());
            EquippingAssets.push_back({copy, *part, parent});
        }
    }
}

Object* CuisineDataBase::FindEquippingAsset(std::string_view name) const {
    for (const EquippingAsset& part : EquippingAssets) {
        if (part.Copy && part.Copy->Name() == name) {
            return part.Copy.Get();
        }
    }
    return nullptr;
}

void CuisineDataBase::RemovePartsFromHero() {
    for (const EquippingAsset& part : EquippingAssets) {
        host::Destroy(part.Copy.Get());
    }
    EquippingAssets.clear();
}

void CuisineDataBase::Destroy() {
    RemovePartsFromHero();
    _asset = nullptr;
}

quastel::Offensive& CuisineDataBase::CreateOffensive(std::string_view path,
                                                     std::shared_ptr<AttackData2> attack) {
    Object* part = FindOnHero(path);
    auto* collider = part ? part->Get<Collider>() : nullptr;
    if (!collider) {
        throw std::invalid_argument("there is no collider at '" + std::string(path) + "' on the hero");
    }
    quastel::Offensive& offensive = quastel::Offensive::Create(*collider, true, kDefaultDamage);
    offensive.Apply(std::move(attack));
    return offensive;
}

// --- The usual kind of dish ---

namespace {

// Parts of two dishes may have the same name. So this first searches the dish's own parts.
Object* FindPart(const CuisineData& dish, std::string_view path) {
    for (size_t from = 0; from < path.size();) {
        const size_t end = std::min(path.find('/', from), path.size());
        if (Object* own = dish.FindEquippingAsset(path.substr(from, end - from))) {
            Object* part = end == path.size() ? own : own->Find(path.substr(end + 1));
            if (part) {
                return part;
            }
        }
        from = end + 1;
    }
    Object* part = FindOnHero(path);
    // the tables use all these words for "no part"
    const bool isNone = path.empty() || path == "none" || path == "non";
    if (!part && !isNone) {
        LogWarning("nobody has made this part of the dish: " + std::string(path), dish.Key());
    }
    return part;
}

}  // namespace

void CuisineData::Initialize() {
    Object* active = FindPart(*this, ActiveFxPath);
    if (ActiveFxPath.empty() && !EquippingAssets.empty()) {
        active = EquippingAssets.front().Copy.Get();
    }
    FxActive = nullptr;
    if (FxToggleData) {
        if (Object* part = FindPart(*this, FxToggleData->Path)) {
            FxActive = FxToggleData->Create(*part);
        }
    }
    if (FxStacks) {
        FxActive = nullptr;  // `FxStacks` already shows the state
    } else if (active && !FxActive) {
        FxActive = std::make_shared<FxToggleGameObject>(*active);
    }
    for (const auto& rate : {FxStacks, FxLerping}) {
        Object* part = rate ? FindPart(*this, rate->Path) : nullptr;
        if (part && !(_fxRate && _fxRate->IsValid())) {
            _fxRate = rate->CreateController(*part);
        }
    }
    if (Log) {
        const FxToggle* toggle = FxActive.get();
        LogMessage(toggle ? NameOfType(typeid(*toggle)) : "no toggle", Key());
        LogMessage(active ? active->Path() : "no object", Key());
    }
}

void CuisineData::Equip() {
    if (!Initialized()) {
        return;
    }
    for (const EquippingAsset& part : EquippingAssets) {
        if (part.Copy && part.Parent) {
            part.Copy->SetParent(part.Parent.Get(), false);
            part.Copy->SetLocalPosition(part.Prefab->LocalPosition());
            part.Copy->SetLocalRotation(part.Prefab->LocalRotation());
            part.Copy->SetLocalScale(part.Prefab->LocalScale());
        }
    }
    auto equip = [this](auto& part) { part.Equip(*this); };
    ForEach<ICuisineUpdater>(Effects, equip);
    ForEach<ICuisineUpdater>(Conditions, equip);
    ForEach<ICuisineUpdater>(Updaters, equip);
    ForEach<ICuisineUpdater>(OffensiveHitCallbacksWhenConditionOkay, equip);
    if (FxActive) {
        FxActive->Toggle(true);
        FxActive->Toggle(false);
    }
    ForEach<CuisineUpdater>(Updaters2, equip);
    ForEach<CuisineDefensiveHitCallback>(CuisineDefensiveHitCallbacks, equip);
    ForEach<CuisineOffensiveHitCallback>(CuisineOffensiveHitCallbacks, equip);
    _equiped = true;
}

void CuisineData::UnEquip() {
    if (!std::exchange(_equiped, false)) {
        return;
    }
    for (const EquippingAsset& part : EquippingAssets) {
        if (part.Copy) {
            part.Copy->SetParent(nullptr);
            part.Copy->SetPosition(BattleArea::OuterSpace());
        }
    }
    // When the hero has spat the dish out, its modules must no longer receive hits. Dishes that stay in his
    // stomach add their modules again.
    if (quastel::HeroManager* hero = quastel::HeroManager::Instance.Get()) {
        for (const auto& module : DefensiveModules) {
            hero->Defensive->Remove(*module);
        }
    }
    Stacks = 0;
    auto unequip = [this](ICuisineUnequiper& part) { part.Unequip(*this); };
    ForEach<ICuisineUnequiper>(Conditions, unequip);
    ForEach<ICuisineUnequiper>(Effects, unequip);
    ForEach<ICuisineUnequiper>(Updaters, unequip);
}

void CuisineData::Update(float dt) {
    if (_equiped) {
        for (const auto& updater : Updaters2) {
            updater->Update(*this, dt);
        }
    }
    for (float* counter : {&ActiveCounter, &DontHurtCounter}) {
        *counter -= *counter > 0 ? dt : 0;
    }
    // a part may be in several lists, but it is updated only once
    std::vector<std::shared_ptr<ICuisineUpdater>> running;
    JoinParts(running, Conditions);
    JoinParts(running, Effects);
    JoinParts(running, Updaters);
    for (const auto& part : running) {
        part->Update(dt, *this);
    }
    const bool okay = IsConditionOkay();
    if (FxActive) {
        FxActive->Toggle(okay);
    }
    if (_fxRate) {
        _fxRate->Lerp(FxLerping ? FxLerping->By->GetLerping() : static_cast<float>(Stacks) / MaxStacks);
    }
    // The hero's values may depend on the dish's stacks and on its conditions (see `Grow`). So they are
    // calculated again when one of these changes.
    if (std::pair now(Stacks, okay); std::exchange(_lastState, now) != now) {
        UserStatus::Current().RefreshGrowingStatus();
    }
    ForEach<ILateUpdate>(Conditions, [&](ILateUpdate& part) { part.LateUpdate(dt, *this); });
}

}  // namespace pellorin
