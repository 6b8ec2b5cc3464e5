#pragma once

namespace pellorin {

// Lets the player fight all bosses again. Removes two things from the saved data: the dialogues after the
// fights, and the triggers that started the fights.
void DeleteBossRecords();

}  // namespace pellorin
