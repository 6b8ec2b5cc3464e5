#pragma once

#include "host/scene/object.h"

namespace content {

// Whether friends needn't be met there any more, since all was heard and nobody stands there: one of them
// alone would leave a gap. Simmer still comes to her own spots, and where people speak in the bubble nobody
// could be called.
bool IsOverAt(const host::Object& place);

// A telephone stands there while friends of that company have told all and are elsewhere: whoever speaks to
// it calls them back. `KeepOneOfEach` leaves one wherever a friend goes on.
void LeaveTelephone(host::Object& company);

}  // namespace content
