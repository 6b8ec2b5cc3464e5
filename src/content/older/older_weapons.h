#pragma once

#include "progress/older_lists.h"

namespace content {

// Makes an object tree for each weapon of the list, as the hero gets it into his hand, and for his empty
// hands. They are children of `shelf`, switched off, and are destroyed with it; until then the list refers to
// them.
void MakeOlderWeapons(host::Object& shelf, redev::WeaponDataList& weapons);

// Adds the bag that the hero wears on his back as long as `UserData::ImportantItems` contains it.
void AddGarbageBag(host::Object& root);

}  // namespace content
