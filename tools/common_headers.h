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

// What most of the game's sources read, directly or not: only joined builds have it here, so each source still has to
// include what it needs.
#ifdef LEFTOVERS_PRECOMPILES_GAME
#include "components/fx_manager.h"
#include "framework/gauge.h"
#include "framework/hierarchy.h"
#include "framework/locomotion.h"
#include "framework/pools.h"
#include "framework/timers.h"
#include "host/animation/clip_graph.h"
#include "host/drawing/particles.h"
#include "host/sound/mixer.h"
#include "host/ui/controls.h"
#include "localization/localization_manager.h"
#endif
