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
