#pragma once

namespace pellorin {

// Every boss of the game can be fought again: the talks that ended the fights are forgotten, and so is what
// started them.
void DeleteBossRecords();

}  // namespace pellorin
