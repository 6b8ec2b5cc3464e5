/*
 * Gives the third chapter's weapon table an empty list of rows.
 */
#include "tables/weapons/makers.h"
#include "tables/weapons/weapon_tables.h"

namespace pellorin {

std::span<const WeaponRow> WeaponDataChapter3::Rows() {
    return {};
}

}  // namespace pellorin
