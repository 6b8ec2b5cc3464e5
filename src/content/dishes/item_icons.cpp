#include "content/dishes/item_icons.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <initializer_list>

#include "content/weapons/weapon_scenes.h"
#include "host/drawing/drawings.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "tables/cuisine_items/key_item_catalogues.h"
#include "tables/weapons/makers.h"
#include "tables/weapons/weapon_tables.h"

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

// Draws a blueprint as a sheet of paper with its weapon on it. The weapon is a little larger than the paper.
// Returns null if the item isn't a blueprint.
const Picture* DrawBlueprint(const std::string& key, const pellorin::ImportantItem2& item) {
    using namespace pellorin;
    constexpr host::Vec2 kRoom{122, 100};  // space for the weapon on the paper, in units of the SVG file
    constexpr float kTilt = 20;            // degrees
    for (const auto& chapter : {WeaponDataChapter2::Rows(), WeaponDataChapter3::Rows()}) {
        const auto row = std::ranges::find(chapter, &item, &WeaponRow::Recipe);
        if (row == chapter.end()) {
            continue;
        }
        const Picture &paper = *host::FindPicture("key_item/blueprint"),
                      &weapon = *host::FindPicture(WeaponPicture(row->Key));
        const host::Vec2 size = weapon.Size(), middle = paper.Size() / 2;
        const float cosine = std::cos(kTilt * host::kDegToRad), sine = std::sin(kTilt * host::kDegToRad);
        const float scale = std::min(kRoom.x / (size.x * cosine + size.y * sine),
                                     kRoom.y / (size.x * sine + size.y * cosine));
        return &host::KeepDrawing(
            "key_item/" + key,
            fmt::format("<svg width=\"{0}\" height=\"{1}\" viewBox=\"0 0 {0} {1}\">{2}\n<g transform=\""
                        "translate({3} {4}) rotate({5}) scale({6}) translate({7} {8})\">{9}</g>\n</svg>\n",
                        paper.Size().x, paper.Size().y, host::ShapesOf(paper), middle.x, middle.y, -kTilt,
                        scale, -size.x / 2, -size.y / 2, host::ShapesOf(weapon)));
    }
    return nullptr;
}

// Creates an invisible object with one sprite for each ingredient. Each ingredient finds its icon there by
// its name.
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
            // Some key items are also ingredients. So this also searches among the icons of ingredients.
            const Picture* picture = FindIcon({"key_item", "ingredient"}, key, item->OldSpriteName);
            if (picture = picture ? picture : DrawBlueprint(key, *item); picture) {
                assets.ImportantItems.push_back(picture);
            }
        }
    }
    assets.DefaultIcon = host::FindPicture("key_item/unknown");
}

void RegisterItemIcons() {
    // Some older pages load this scene before they open, so it must exist. It is empty, because the icons are
    // already made when the game starts: dropped items need them before any page does.
    host::RegisterScene("IngredientsIcons", [](std::string_view) {});
}

}  // namespace content
