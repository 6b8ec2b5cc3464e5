#include "world/key_item_pickup.h"

#include "combat/battle_manager.h"
#include "cuisine/presentation.h"
#include "engine/asset_manager.h"
#include "engine/extension.h"
#include "hero/hero_manager.h"
#include "progress/experience.h"
#include "progress/item_data.h"
#include "progress/user_status.h"
#include "tables/cuisine_items/key_item_catalogues.h"
#include "ui/chapter/key_item_pop_up.h"
#include "world/drop_items.h"

namespace pellorin {
namespace {

// points by which a heart raises the hero's greatest health; each purchase at the stall adds the same number
constexpr int kHealthOfHeart = 2;

}  // namespace

ImportantItemPicker& PlaceImportantItem(ImportantItem2& item, Sprite& marker) {
    Object& object = marker.Owner();
    const AssetManager* assets = AssetManager::Instance;
    if (const Object* shine = assets && assets->ImportantItemPrefab
                                  ? assets->ImportantItemPrefab->Find("LoopEffect (1)")
                                  : nullptr) {
        Copy(*shine, &object).SetLocalPosition(shine->LocalPosition());
    }
    if (!object.Get<Collider>()) {
        object.Add<BoxCollider>().IsTrigger = true;
    }
    marker.Image = item.IconSprite();
    auto& picker = object.Add<ImportantItemPicker>();
    picker.Item = std::make_shared<redev::ItemData>();
    picker.Item->Apply(item);
    picker.ImportantItem = &item;
    return picker;
}

// A dead hero can't pick up the item. Otherwise he would revive at another place before the player has read
// the item's description.
void ImportantItemPicker::OnTriggerEnter(Collider& other) {
    const redev::IHero* hero = quastel::BattleManager::Instance().Hero();
    const bool isDead = quastel::HeroManager::Instance && quastel::HeroManager::Instance->IsDead();
    if (!hero || hero->Trigger() != &other || isDead || !ImportantItem) {
        return;
    }
    quastel::ImportantUIOpener::Show(ImportantItem->IconSprite(), Translate(ImportantItem->Name),
                                     Translate(ImportantItem->Description), DescribeUnlocked(*ImportantItem));
    if (ImportantItem->Exp != 0) {
        Item->Exp = 0;  // because the player gets the key item's experience below instead
    }
    quastel::ItemPicker::Pick(Item);
    Owner().SetActive(false);
    UserStatus& status = UserStatus::Current();
    status.SetKeyItem(*ImportantItem, true);
    if (ImportantItem == &SpecialItems::ImportantItem_Heart) {
        status.AddHealthMaxPermanent += kHealthOfHeart;
    }
    if (quastel::ExpManager* orbs = quastel::ExpManager::Instance()) {
        orbs->Generate(ImportantItem->Exp, Owner().Position().XY());
    }
    status.SaveToFile();
}

}  // namespace pellorin
