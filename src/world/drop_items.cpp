#include "world/drop_items.h"

#include "components/game/sfx.h"
#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "host/base/log.h"
#include "progress/achievements.h"
#include "progress/experience.h"
#include "progress/game_manager.h"
#include "progress/older_lists.h"
#include "progress/user_status.h"
#include "tables/weapons/weapon_tables.h"
#include "ui/chapter/battle_ui_remake.h"
#include "ui/chapter/flying_items.h"
#include "ui/chapter/key_item_pop_up.h"
#include "world/heap.h"

namespace redev::quastel {
namespace {

constexpr float kMinFlightTime = 0.1f;  // seconds in which the hero can't pick up a dropped item yet
// Square units. When a dropped item has flown this far from its start, the hero can pick it up.
constexpr float kFlightDistanceSquared = 0.1f;
// seconds after which the hero can pick up a dropped item at any position
constexpr float kMaxFlightTime = 0.6f;
constexpr float kMaxSpeed = 5;
constexpr int kOrder = 10;

using pellorin::UserStatus;

void TellOfNewIngredient(pellorin::Ingredient3& ingredient) {
    const UserStatus& status = UserStatus::Current();
    const pellorin::MainEngine* engine = pellorin::MainEngine::Instance();
    const bool isNew =
        !status.IngredientRead.Contains(&ingredient) && !status.Ingredients.ContainsKey(ingredient);
    if (isNew && engine && engine->HeroControlState->BattleUi) {
        engine->HeroControlState->BattleUi->PopNewIngredient(ingredient.Name, ingredient.Description,
                                                             ingredient.IconSprite());
    }
}

void TakeInHand(pellorin::WeaponData2Base& weapon) {
    UserStatus& status = UserStatus::Current();
    weapon.MainHand() ? status.SetMainWeapon(&weapon) : status.SetSubWeapon(&weapon);
    status.Crafted.Add(&weapon);
}

// If the hero has picked up one of the two weapons that lie on the ground in a new game, puts it into his
// hand.
void TakeFirstWeapon(std::string_view key) {
    using Weapons = pellorin::WeaponDataChapter1;
    if (key != "WoodenRod" && key != "MorningTestical") {
        return;
    }
    pellorin::WeaponData2Base& weapon = key == "WoodenRod" ? Weapons::WoodRod : Weapons::MorningTestical;
    TakeInHand(weapon);
    weapon.SetShowing(true);
    UserStatus::Current().Refresh();
}

// If the item is an older weapon, adds one to the number of times that this weapon was made. If the hand for
// this weapon is empty, the hero also takes the newer weapon with the same key.
void TakeOlderWeapon(const ItemData& item) {
    const WeaponDataList* weapons = WeaponDataList::Instance();
    const std::shared_ptr<WeaponData> older = weapons ? weapons->Find(item) : nullptr;
    if (!older) {
        return;
    }
    UserData& record = QSManager::Instance->UserData;
    RecipeRecord made = record.WeaponCrafting().Find(older->Key());
    ++made.PracticeCount;
    record.WeaponCrafting().Update(made);
    record.GetWeaponList(older->MainHand) = {};
    UserStatus& status = UserStatus::Current();
    pellorin::WeaponData2Base* weapon = pellorin::WeaponData2Base::FindByKey(older->Key());
    if (weapon && !(weapon->MainHand() ? status.MainWeapon() : status.SubWeapon())) {
        TakeInHand(*weapon);
        status.Refresh();
    }
}

}  // namespace

// --- DropItem ---

void DropItem::Fields(FieldList& fields) {
    fields.Add("RigidBody2D", RigidBody2D)
        .Add("Collider", Collider)
        .Add("Root", Root)
        .Add("SpriteRender", SpriteRender)
        .Add("PickFx", PickFx);
}

void DropItem::Start() {
    BattleManager::Instance().AddFixedUpdater(*this);
    if (PickFx) {
        PickFx->Owner().SetParent(nullptr);  // so that the effect continues when the item is hidden
    }
    Refresh();
}

void DropItem::Refresh() {
    SpriteRender->Image = ItemData ? ItemData->Sprite : nullptr;
    SpriteRender->Tint = {1, 1, 1, 0.5f};
    SpriteRender->Order = kOrder;
    Availible = false;
    Collider->SetEnabled(false);
    _time = 0;
    _startPosition = Owner().Position();
    if (Heap* heap = Owner().Get<Heap>()) {
        heap->Count = 1;
    }
    SetEnabled(true);
}

void DropItem::Update(float dt) {
    _time += dt;
    // The hero can pick up an item when it has flown some distance, or after some time, because an item that
    // floats or hits a wall may never fly so far.
    const bool hasFlown = (Owner().Position() - _startPosition).LengthSquared() > kFlightDistanceSquared;
    if ((hasFlown && _time > kMinFlightTime) || _time > kMaxFlightTime) {
        Collider->SetEnabled(true);
        SpriteRender->Tint = {1, 1, 1, 1};
        Availible = true;
        Picked = false;
        SetEnabled(false);
    }
}

void DropItem::FixedUpdateWith(float) {
    const Vec2 velocity = RigidBody2D->Velocity();
    if (velocity.LengthSquared() > kMaxSpeed * kMaxSpeed) {
        RigidBody2D->SetVelocity(velocity.Normalized() * kMaxSpeed);
    }
}

void DropItem::Pick() {
    Picked = true;
    pellorin::Sfx::PlayOneShot("event:/Bag/Pick", Owner().Position().XY());
    if (PickFx) {
        PickFx->Launch(Owner().Position());
    }
    Root->SetActive(false);
    if (FlyingItemManager* icons = FlyingItemManager::Instance()) {
        icons->NewPick(*this);
    }
    QSManager::Instance->UserData.ImportantItems().Update(AchievementData.Key);
}

void FxDropItem_forHasAchievementToShowFxWhenStart::Fields(FieldList& fields) {
    fields.Add("HasAchievementToShowFxWhenStart", HasAchievementToShowFxWhenStart);
    fields.Add("ItemData", ItemData).Add("Exp", Exp);
}

void FxDropItem_forHasAchievementToShowFxWhenStart::Toggle(bool onOff) {
    if (!onOff || std::exchange(_dropped, true)) {
        return;
    }
    if (DropItem* drop = BattleManager::Instance().Drop(ItemData, Owner().Position().XY())) {
        drop->AchievementData = {HasAchievementToShowFxWhenStart->AchievementKey, Exp};
    }
}

// --- ItemPicker ---

void ItemPicker::OnTriggerEnter(host::Collider& other) {
    DropItem* drop = BattleManager::Instance().FindDropItem(other);
    if (!drop || drop->Picked) {
        return;
    }
    if (drop->ItemData) {
        _toPick.emplace_back(*drop);
    } else {
        LogError("!itemDrop.ItemData", drop->Owner().Path());
    }
}

void ItemPicker::Update(float) {
    for (const Ref<DropItem>& drop : std::exchange(_toPick, {})) {
        if (drop && !drop->Picked) {
            Obtain(*drop);
        }
    }
}

void ItemPicker::Obtain(DropItem& drop) {
    const int exp = drop.ItemData->AchievementData().Exp;
    const Vec2 place = drop.Owner().Position().XY();
    const Heap* heap = drop.Owner().Get<Heap>();
    for (int left = heap ? heap->Count : 1; left > 0; --left) {
        Pick(drop.ItemData);
    }
    drop.Pick();
    if (ExpManager* orbs = ExpManager::Instance()) {
        orbs->Generate(exp, place);
    }
}

void ItemPicker::Pick(const std::shared_ptr<redev::ItemData>& item) {
    const std::string& key = item->Key();
    pellorin::Ingredient3* known = pellorin::Ingredient3::FindByKey(key);
    if (known && !ImportantUIOpener::Showing()) {  // otherwise the pop-up for key items already shows it
        TellOfNewIngredient(*known);
    }
    UserData& record = QSManager::Instance->UserData;
    const redev::AchievementData first = item->AchievementData();
    record.ImportantItems().Update(first.Key, first.Exp,
                                   IHero::Instance ? IHero::Instance->WorldPosition() : Vec2{});
    TakeFirstWeapon(key);
    TakeOlderWeapon(*item);
    if (pellorin::Ingredient3* ingredient = item->Ingredient3 ? item->Ingredient3 : known) {
        UserStatus::Current().AddIngredient(*ingredient, 1);
    } else {
        // The item isn't an ingredient. It is added to the older list, because the older pages show all
        // items.
        Extention::SafeAdd(record.Ingredients(), item.get(), 1);
    }
    record.CheckIfNewRecipeAvailible();
    if (key == "Guava") {
        pellorin::AchievementManager::GainAchievement(pellorin::Achievement::ACHIEVEMENT_Guava);
    }
}

}  // namespace redev::quastel
