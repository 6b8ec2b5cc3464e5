#pragma once

namespace player {

// The hero fights the last boss for so many seconds, or up to the boss's next state. He has learnt all moves,
// looks almost a second ahead, and errs now and then. If he isn't spared he can die, and begins again, unless
// his save point is elsewhere. The state's "last_fight" counts the deaths and the hits on him.
void LastFight(float seconds, bool spared);

// Gives the hero all moves that he finds on his way to the last boss.
void LearnAllMoves();

}  // namespace player
