#pragma once

#include "progress/older_lists.h"

namespace content {

// Makes the objects that the hero gets into his hands: one object with all its children for each weapon of
// the list, and one for empty hands. They are inactive children of `shelf`. `weapons` refers to them, so
// `shelf` must exist as long as the list is used.
void MakeOlderWeapons(host::Object& shelf, redev::WeaponDataList& weapons);

// Adds the bag that the hero wears on his back while it is in `UserData::ImportantItems`.
void AddGarbageBag(host::Object& root);

}  // namespace content
