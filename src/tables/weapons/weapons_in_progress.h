#pragma once

#include "weapons/chain_hook.h"

namespace pellorin {

// Unfinished hooks, which the player can't make yet. They have no key and aren't in any list, but the code
// for hooks and for recommended dishes already uses them.
struct WeaponDataWorkInProgress {
    static inline WeaponChainHook ChainHook_oldBackup{"ChainHook_Luanch"}, ChainHook_main{"LaunchHook"};

    static void Fill();
};

}  // namespace pellorin
