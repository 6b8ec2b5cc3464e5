#pragma once

#include <span>
#include <string>
#include <string_view>

#include "framework/text.h"
#include "host/drawing/picture.h"

namespace pellorin {

// Something that the player gets once and keeps: a cook book, a recipe page, a blueprint, an ability. Four
// catalogues hold one object for each, until the program ends; its name there is its key in saved games.
// UserStatus holds the items that the player has.
class ImportantItem2 {
public:
    static const ImportantItem2 UnknownsItem;  // for pages that find no data
    static const ImportantItem2 Example;

    std::string Description;  // untranslated
    std::string Name;         // untranslated
    std::string Key;
    int Exp = 0;
    std::string OldSpriteName;  // the icon's name, if no icon is named after the key
    std::string Stroy;          // untranslated

    ImportantItem2() = default;
    ImportantItem2(std::string_view name, std::string_view description)
        : Description(description), Name(name) {}

    // Gives the catalogues' items their keys. It may be called again.
    static void Initialize();
    static std::span<ImportantItem2* const> AllDatas();
    static ImportantItem2* FindByKey(std::string_view key);  // null for an unknown key
    static ImportantItem2* FindBySprite(const Picture* sprite);

    const Picture* IconSprite();  // returns the default icon if the item has none
    void SetOldSprite(const Picture* sprite) { _icon = sprite; }
    // Returns the text that is shown on a dish or weapon while this item is missing, in the player's
    // language.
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
    // Returns the coloured placeholder for a description's first value.
    static std::string N0() {
        index = 0;
        return ColoredNumber(0);
    }
};

// Compares items by their icons.
struct CampareSprite {
    bool operator()(ImportantItem2* x, ImportantItem2* y) const { return x->IconSprite() == y->IconSprite(); }
    size_t operator()(ImportantItem2* item) const { return std::hash<const Picture*>()(item->IconSprite()); }
};

}  // namespace pellorin
