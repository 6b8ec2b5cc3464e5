#pragma once

// What nearly every source needs; the build includes it everywhere (see CMakeLists.txt).
#include <algorithm>
#include <functional>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>
