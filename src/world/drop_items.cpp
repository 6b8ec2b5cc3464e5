#include "world/drop_items.h"

#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "host/base/log.h"
#include "progress/achievements.h"
#include "progress/experience.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "tables/weapons/weapon_tables.h"
#include "ui/chapter/battle_ui_remake.h"

namespace redev::quastel {
namespace {

constexpr float kAvailibleTimeThreshold = 0.1f;  // seconds
constexpr float kNearStart = 0.1f;               // squared distance, in units
constexpr float kMostSpeed = 5;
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

// What a new game begins with lies on the ground.
void TakeFirstWeapon(std::string_view key) {
    UserStatus& status = UserStatus::Current();
    if (key == "WoodenRod") {
        status.SetMainWeapon(&pellorin::WeaponDataChapter1::WoodRod);
        status.Crafted.Add(&pellorin::WeaponDataChapter1::WoodRod);
    } else if (key == "MorningTestical") {
        status.SetSubWeapon(&pellorin::WeaponDataChapter1::MorningTestical);
        status.Crafted.Add(&pellorin::WeaponDataChapter1::MorningTestical);
    } else {
        return;
    }
    status.Refresh();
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
        PickFx->Owner().SetParent(nullptr);  // it is seen when the drop is gone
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
    SetEnabled(true);
}

void DropItem::Update(float dt) {
    _time += dt;
    const bool hasLeft = (Owner().Position() - _startPosition).LengthSquared() > kNearStart;
    if (hasLeft && _time > kAvailibleTimeThreshold) {
        Collider->SetEnabled(true);
        SpriteRender->Tint = {1, 1, 1, 1};
        Availible = true;
        Picked = false;
        SetEnabled(false);
    }
}

void DropItem::FixedUpdateWith(float) {
    const Vec2 velocity = RigidBody2D->Velocity();
    if (velocity.LengthSquared() > kMostSpeed * kMostSpeed) {
        RigidBody2D->SetVelocity(velocity.Normalized() * kMostSpeed);
    }
}

void DropItem::Pick() {
    Picked = true;
    if (PickFx) {
        PickFx->Launch(Owner().Position());
    }
    Root->SetActive(false);
    // PENDING: its icon flies to the bag
    QSManager::Instance->UserData.ImportantItems().Update(AchievementData.Key);
}

// --- ItemPicker ---

void ItemPicker::OnTriggerEnter(host::Collider& other) {
    DropItem* drop = BattleManager::Instance().FindDropItem(other);
    if (!drop || drop->Picked) {
        return;
    }
    if (drop->ItemData) {
        _toPick = drop;
    } else {
        LogError("!itemDrop.ItemData", drop->Owner().Path());
    }
}

void ItemPicker::Update(float) {
    if (DropItem* drop = std::exchange(_toPick, nullptr).Get()) {
        Obtain(*drop);
    }
}

void ItemPicker::Obtain(DropItem& drop) {
    const int exp = drop.ItemData->AchievementData().Exp;
    const Vec2 place = drop.Owner().Position().XY();
    Pick(drop.ItemData);
    drop.Pick();
    if (ExpManager* orbs = ExpManager::Instance()) {
        orbs->Generate(exp, place);
    }
}

void ItemPicker::Pick(const std::shared_ptr<redev::ItemData>& item) {
    const std::string& key = item->Key();
    pellorin::Ingredient3* known = pellorin::Ingredient3::FindByKey(key);
    if (known) {
        TellOfNewIngredient(*known);
    }
    UserData& record = QSManager::Instance->UserData;
    const redev::AchievementData first = item->AchievementData();
    record.ImportantItems().Update(first.Key, first.Exp,
                                   IHero::Instance ? IHero::Instance->WorldPosition() : Vec2{});
    TakeFirstWeapon(key);
    // PENDING: the older list's weapons, and its count of ingredients
    record.CheckIfNewRecipeAvailible();
    if (key == "Guava") {
        pellorin::AchievementManager::GainAchievement(pellorin::Achievement::ACHIEVEMENT_Guava);
    }
    if (pellorin::Ingredient3* ingredient = item->Ingredient3 ? item->Ingredient3 : known) {
        UserStatus::Current().Ingredients.Plus(*ingredient, 1);
    }
}

}  // namespace redev::quastel
