#pragma once

namespace player {

// The hero fights the last boss for so many seconds, or up to the boss's next state. He has learnt all moves,
// looks almost a second ahead, and errs now and then. If he `stands`, he only strikes, and avoids nothing.
// Unless he is `spared` he can die: he then begins again if his save point is in this stage. The state's
// "last_fight" counts his deaths and the hits on him.
void LastFight(float seconds, bool spared, bool stands = false);

// Gives the hero all moves that he finds on his way to the last boss.
void LearnAllMoves();

}  // namespace player
