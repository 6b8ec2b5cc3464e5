#include "content/dishes/item_icons.h"

#include <initializer_list>

#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "tables/cuisine_items/key_item_catalogues.h"

namespace content {
namespace {

using host::Object;
using host::Picture;

const Picture* FindIcon(std::initializer_list<std::string_view> folders, const std::string& key,
                        const std::string& olderName) {
    for (const std::string* name : {&key, &olderName}) {
        for (std::string_view folder : folders) {
            const std::string picture = std::string(folder) + "/" + *name;
            if (!name->empty() && host::HasPicture(picture)) {
                return host::FindPicture(picture);
            }
        }
    }
    return nullptr;
}

// Nobody sees these objects: an ingredient finds its picture at the one that bears its name.
void MakeIngredientIcons(pellorin::AssetManager& assets) {
    Object& root = host::CreateObject("Ingredients");
    Object& icons = host::CreateObject("IngredientIcons", &root);
    for (const auto& [key, ingredient] : pellorin::IngredientDatas::Table()) {
        if (const Picture* picture = FindIcon({"ingredient"}, key, ingredient->OldSpriteName)) {
            auto& sprite = host::CreateObject(key, &icons).Add<host::Sprite>();
            sprite.Image = picture;
            sprite.SetEnabled(false);
            assets.IngredientIcons.Sprites.push_back(picture);
        }
    }
    host::KeepForever(root);
}

}  // namespace

void MakeItemIcons(pellorin::AssetManager& assets) {
    MakeIngredientIcons(assets);
    using namespace pellorin;
    for (const auto* catalogue :
         {&ImportantItems::Table(), &SpecialItems::Table(), &Recipes::Table(), &CookBooks::Table()}) {
        for (const auto& [key, item] : *catalogue) {
            // Some are ingredients, too.
            if (const Picture* picture = FindIcon({"key_item", "ingredient"}, key, item->OldSpriteName)) {
                assets.ImportantItems.push_back(picture);
            }
        }
    }
    assets.DefaultIcon = host::FindPicture("key_item/unknown");
}

void RegisterItemIcons() {
    // Empty, as the icons are there from the start on: drops need them before any page does.
    host::RegisterScene("IngredientsIcons", [](std::string_view) {});
}

}  // namespace content
