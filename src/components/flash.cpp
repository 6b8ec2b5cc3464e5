#include "components/flash.h"

#include <vector>

#include "host/scene/object.h"

namespace redev {

void Flash(const Sprite& sheet, bool on) {
    if (sheet.White == on) {
        return;
    }
    const auto* whole = sheet.Owner().GetAbove<SortingGroup>();
    static std::vector<Sprite*> sheets;  // static, to reuse its memory
    sheets.clear();
    (whole ? whole->Owner() : sheet.Owner()).CollectBelow(sheets, true);
    for (Sprite* each : sheets) {
        each->White = on;
    }
}

}  // namespace redev
