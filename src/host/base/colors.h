#pragma once

#include "host/base/math.h"

namespace host {

inline constexpr Color kWhite, kBlack{0, 0, 0};  // a white tint changes nothing

}  // namespace host
