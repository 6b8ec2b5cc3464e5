#pragma once

namespace player {

// Fights the last boss for so many seconds, up to his next state, as somebody does who looks half a second
// ahead and errs now and then. He has learnt all moves. Who isn't spared dies and begins again, unless his
// save point is elsewhere; the state's "last_fight" counts that, and what he has suffered.
void LastFight(float seconds, bool spared);

// Those that the hero finds on his way there.
void LearnAllMoves();

}  // namespace player
