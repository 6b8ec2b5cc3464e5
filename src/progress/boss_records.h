#pragma once

namespace pellorin {

// Lets the player fight every boss again: removes the talks that ended the fights, and the triggers that
// started them, from the saved data.
void DeleteBossRecords();

}  // namespace pellorin
