/*
 * Fills the data of all weapons on the first call, first row by row and then by kind of weapon,
 * and rebuilds the lists for searches on every call.
 */
#include "tables/weapons/weapon_tables.h"

#include <algorithm>
#include <utility>

#include "tables/chapter_rows.h"
#include "tables/weapons/makers.h"

namespace pellorin {

void RegisterWeapons() {
    const std::span<const WeaponRow> chapters[] = {WeaponDataChapter1::Rows(), WeaponDataChapter2::Rows(),
                                                   WeaponDataChapter3::Rows()};
    static bool filled = false;
    // exchange returns the old value, so only the first call enters. Repeating the steps would
    // append callbacks twice.
    if (!std::exchange(filled, true)) {
        for (const auto& chapter : chapters) {
            for (const WeaponRow& row : chapter) {
                Fill(row);
                RemoveUnlistedItems(*row.Weapon, row.Key);
            }
            LogRowsWithoutCell(chapter);
        }
        FillBlades();
        FillShots();
        FillShields();
        FillHooks();
        FillSummons();  // must be last, because it changes the jars and bottles from FillShots
    }
    // The lists are emptied first, since otherwise a repeated call would list each weapon twice.
    WeaponData2Base::AllPairs.clear();
    for (size_t i = 0; i < std::size(chapters); ++i) {
        WeaponData2Base::Chapters[i].clear();
        for (const WeaponRow& row : chapters[i]) {
            WeaponData2Base::AllPairs.push_back({row.Key, row.Weapon});
            WeaponData2Base::Chapters[i].push_back(row.Weapon);
        }
    }
}

}  // namespace pellorin
