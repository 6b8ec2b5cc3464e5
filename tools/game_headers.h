#pragma once

// What most of the game's sources read, directly or not. Only joined builds precompile it (see CMakeLists.txt), so each
// source still has to include what it needs.
#include "common_headers.h"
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
