// The icons of all items that a player can have: on the light panels and on the dark menus, half as large as
// an ingredient is drawn.

#include "host/drawing/camera.h"
#include "host/scene/scene.h"
#include "host/ui/graphics.h"
#include "progress/ingredients.h"
#include "progress/key_items.h"
#include "state.h"

namespace {

using host::Vec2;

// Draws the same pictures twice: on a light ground in the left half of the screen, and on a dark
// one in the right half. Places count from the middle of the canvas.
void Lay(host::Object& canvas, std::span<const host::Picture* const> pictures) {
    constexpr int kColumns = 11;
    constexpr float kSize = 48;
    constexpr Vec2 kStep{58, 64};
    // Half of the screen's width, but its full height; so `half.y / 2` below is the upper edge.
    const Vec2 half{host::kScreenSize.x / 2, host::kScreenSize.y};
    for (bool isDark : {false, true}) {
        const float left = isDark ? half.x : 0;
        auto& ground =
            host::CreateRect("Ground", &canvas, half, {left - half.x / 2, 0}).Owner().Add<host::Image>();
        ground.Tint = isDark ? host::Color{0.29f, 0.17f, 0.22f, 1} : host::Color{1, 0.95f, 0.84f, 1};
        for (int i = 0; i < static_cast<int>(pictures.size()); ++i) {
            // Rows fill from left to right and from the top down. Picture 12 is in column 1 of row
            // 1, so its middle is 1.5 * 58 = 87 from the left edge of its half and 1.5 * 64 = 96
            // below the top.
            const Vec2 cell{static_cast<float>(i % kColumns), static_cast<float>(i / kColumns)};
            const Vec2 place{left - half.x + (cell.x + 0.5f) * kStep.x,
                             half.y / 2 - (cell.y + 0.5f) * kStep.y};
            host::CreateRect("Icon", &canvas, {kSize, kSize}, place).Owner().Add<host::Image>().Look =
                pictures[i];
        }
    }
}

// Serves both scenes: any name but "Ingredients" shows the key items.
void Build(std::string_view name) {
    std::vector<const host::Picture*> pictures;
    if (name == "Ingredients") {
        for (const pellorin::Ingredient3* ingredient : pellorin::Ingredient3::AllDatas()) {
            pictures.push_back(ingredient->IconSprite());
        }
    } else {
        for (pellorin::ImportantItem2* item : pellorin::ImportantItem2::AllDatas()) {
            pictures.push_back(item->IconSprite());
        }
    }
    host::CreateObject("Camera").Add<host::Camera>();
    host::Object& canvas = host::CreateObject("Canvas");
    canvas.Add<host::Canvas>();
    Lay(canvas, pictures);
}

const player::BeforeGame kScenes([] {
    host::RegisterScene("Ingredients", Build);
    host::RegisterScene("KeyItems", Build);
});

}  // namespace
