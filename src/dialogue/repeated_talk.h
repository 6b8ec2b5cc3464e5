#pragma once

namespace pellorin {
class Dialogues2;
}

// Players press the interact key again and again to go on in a talk, and often once too often. That press
// must not start the talk again from its first line.
namespace redev::quastel {

void NoteEndOfTalk();  // call this at the end of each talk

// Returns whether the interact key may start this conversation now. After a talk it only starts a
// conversation that the player already knows if the hero has taken a step, or if the player has paused.
// Returns true if `next` is null, because then the key does something else.
bool MayStart(const pellorin::Dialogues2* next);

}  // namespace redev::quastel
