#pragma once

#include "host/base/math.h"

namespace host {

inline constexpr Color kWhite, kBlack{0, 0, 0};  // white as a tint changes nothing

}  // namespace host
