#pragma once

#include "host/scene/object.h"

namespace content {

// Adds what changes in the siege as the hero's own pot fills up: a friend says a word, the sky changes, and
// monsters come from both sides.
void AddTurns(host::Object& ownPot);

}  // namespace content
