#include "components/flash.h"

#include <vector>

#include "host/scene/object.h"

namespace redev {
namespace {

// Returns whether a sprite is so large that its white flash would dazzle the player.
bool IsDazzling(const Sprite& sheet) {
    constexpr float kMaxArea = 6;  // square units
    const Vec2 size = sheet.Image ? sheet.Image->WorldArea().Size() : Vec2{};
    return size.x * size.y > kMaxArea;
}

}  // namespace

void Flash(const Sprite& sheet, bool on) {
    if (sheet.White == on && !IsDazzling(sheet)) {
        return;
    }
    const auto* whole = sheet.Owner().GetAbove<SortingGroup>();
    static std::vector<Sprite*> sheets;  // static, to reuse its memory
    sheets.clear();
    (whole ? whole->Owner() : sheet.Owner()).CollectBelow(sheets, true);
    for (Sprite* each : sheets) {
        each->White = on && !IsDazzling(*each);
    }
}

}  // namespace redev
