#pragma once

// What nearly every source needs; the build includes it everywhere (see CMakeLists.txt).
#include <algorithm>
#include <cmath>
#include <coroutine>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <ranges>
#include <span>
#include <string>
#include <unordered_map>
#include <unordered_set>
#include <vector>

// What most of the game's sources read, directly or not: only joined builds have it here, so each source
// still has to include what it needs.
#ifdef LEFTOVERS_PRECOMPILES_GAME
#include "hero/hero_manager.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#endif
