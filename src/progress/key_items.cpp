/*
 * Builds one table of key items from the four catalogues and finds items in it by key or by
 * picture. `Initialize` has to run before a search can succeed, because it fills the shared table
 * `items`. While registering an item, it takes missing texts and the icon from the older
 * `ItemData` with the same key. Without a list of older items, the catalogue's own texts stay as
 * they are.
 */
#include "progress/key_items.h"

#include "engine/asset_manager.h"
#include "engine/extension.h"
#include "host/base/log.h"
#include "progress/item_data.h"
#include "progress/named_pictures.h"
#include "progress/user_status.h"
#include "tables/cuisine_items/key_item_catalogues.h"

namespace pellorin {
namespace {

RecordTable<ImportantItem2> items;

std::shared_ptr<ItemData> FindOlder(std::string_view key) {
    if (const auto* olderItems = AllDataList<ItemData>::Instance) {
        for (const auto& item : *olderItems) {
            if (item && item->Key() == key) {
                return item;
            }
        }
    }
    return nullptr;
}

void Register(const KeyItemPairs& catalogue) {
    for (const auto& [name, item] : catalogue) {
        item->Key = name;
        if (!items.Add(name, *item)) {
            LogError("two key items are named '" + name + "'");
        }
        if (auto older = FindOlder(name)) {
            if (item->Name.empty()) {
                item->Name = older->Name().Original;
            }
            if (item->Description.empty()) {
                item->Description = older->Description().Original;
            }
            // If the older item has no sprite, this resets the icon to null, and `IconSprite` then
            // searches by name.
            item->SetOldSprite(older->Sprite);
        }
    }
}

}  // namespace

const ImportantItem2 ImportantItem2::UnknownsItem{"不知道什麼東西", "找不到資料的時候就顯示這個"};
const ImportantItem2 ImportantItem2::Example{"重要食譜", "描述描述"};

void ImportantItem2::Initialize() {
    // Emptied first, so that a repeated call doesn't report each item as a duplicate of itself.
    items.Clear();
    Register(pellorin::ImportantItems::Table());
    Register(SpecialItems::Table());
    Register(Recipes::Table());
    Register(CookBooks::Table());
}

std::span<ImportantItem2* const> ImportantItem2::AllDatas() {
    return items.All();
}

ImportantItem2* ImportantItem2::FindByKey(std::string_view key) {
    return items.Find(key);
}

ImportantItem2* ImportantItem2::FindBySprite(const Picture* sprite) {
    return sprite ? FindByKey(ShortName(*sprite)) : nullptr;
}

const Picture* ImportantItem2::IconSprite() {
    const AssetManager* assets = AssetManager::Instance;
    if (!_icon && assets) {
        // The key is tried before the older name. An icon that is already set skips this search.
        for (const std::string* name : {&Key, &OldSpriteName}) {
            if (const Picture* icon = FindNamed(assets->ImportantItems, *name)) {
                return _icon = icon;
            }
        }
        // Not stored in `_icon`, so the next call searches again and can still find the item's own
        // icon.
        return assets->DefaultIcon;
    }
    return _icon;
}

std::string ImportantItem2::LockingMessage() const {
    const std::string name[] = {Translate(Name)};
    return FormatText(Translate("需要「{0}」"), name);
}

bool ImportantItem2::IsObtained() {
    return UserStatus::Current().ImportantItems.Contains(this);
}

}  // namespace pellorin
