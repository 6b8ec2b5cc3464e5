#pragma once

#include "progress/older_lists.h"

namespace content {

// A tree for each weapon of the list, as the hero gets it into his hand, and for his empty hands. They lie
// below the object, switched off, and go with it; the list refers to them meanwhile.
void MakeOlderWeapons(host::Object& shelf, redev::WeaponDataList& weapons);

// The bag that the hero wears on his back as long as the older record has it among his key items.
void AddGarbageBag(host::Object& root);

}  // namespace content
