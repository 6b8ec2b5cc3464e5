#pragma once

#include "host/base/math.h"

namespace host {

inline constexpr Color kWhite, kBlack{0, 0, 0};  // as a tint, the first leaves a picture as it is

}  // namespace host
