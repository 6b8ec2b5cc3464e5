#pragma once

#include <span>
#include <string>
#include <string_view>

#include "framework/text.h"
#include "host/drawing/picture.h"

namespace pellorin {

// Something that the player finds once and keeps: a cook book, a recipe page, a blueprint, an ability. Four
// catalogues have one object for each item, which exists until the program ends. Its name in the catalogue is
// its key in saved games. UserStatus knows which items the player has.
class ImportantItem2 {
public:
    static const ImportantItem2 UnknownsItem;  // shown by pages if they find no data
    static const ImportantItem2 Example;

    std::string Description;  // untranslated
    std::string Name;         // untranslated
    std::string Key;
    int Exp = 0;
    std::string OldSpriteName;  // name of the icon, used if no icon has the item's key as its name
    std::string Stroy;          // untranslated

    ImportantItem2() = default;
    ImportantItem2(std::string_view name, std::string_view description)
        : Description(description), Name(name) {}

    // Gives all items in the catalogues their keys. May be called several times.
    static void Initialize();
    static std::span<ImportantItem2* const> AllDatas();
    static ImportantItem2* FindByKey(std::string_view key);  // returns null if the key is unknown
    static ImportantItem2* FindBySprite(const Picture* sprite);

    const Picture* IconSprite();  // returns the default icon if the item has no icon
    void SetOldSprite(const Picture* sprite) { _icon = sprite; }
    // Returns "needs ITEM" in the player's language. Pages show this text for dishes and weapons that are
    // locked because the player doesn't have this item.
    std::string LockingMessage() const;
    bool IsObtained();
    static bool AnyNew() { return false; }
    bool IsUnRead() const { return false; }
    void ClearCache() { _icon = nullptr; }

private:
    const Picture* _icon = nullptr;
};

// Gives the main engine access to the key items.
class Database {
public:
    static inline int index = 0;

    std::span<ImportantItem2* const> ImportantItems() const { return ImportantItem2::AllDatas(); }
    // Returns the placeholder for the first value in a description, with its colour.
    static std::string N0() {
        index = 0;
        return ColoredNumber(0);
    }
};

// Compares items by their icons. Items with the same icon count as equal.
struct CampareSprite {
    bool operator()(ImportantItem2* x, ImportantItem2* y) const { return x->IconSprite() == y->IconSprite(); }
    size_t operator()(ImportantItem2* item) const { return std::hash<const Picture*>()(item->IconSprite()); }
};

}  // namespace pellorin
