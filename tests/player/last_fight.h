#pragma once

namespace player {

// Fights the last boss for so many seconds, as somebody does who sees what comes and errs now and then. He
// has learnt all moves and doesn't die; the state's "last_fight" counts what he would have suffered.
void LastFight(float seconds);

}  // namespace player
