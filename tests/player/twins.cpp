#include "twins.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cstdio>
#include <string>
#include <string_view>
#include <vector>

#include "host/drawing/camera.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"

namespace player {
namespace {

constexpr std::string_view kFolder = "npc/";
constexpr std::array<std::string_view, 12> kNamed = {"simmer", "grill",  "nickle", "khamur",
                                                     "wei",    "yating", "cone",   "rob",
                                                     "zhang",  "briar",  "baby",   "wangcai"};
constexpr int kBetweenLooks = 6;  // frames
constexpr int kLooks = 3;         // one may still fold up while the other unfolds

std::array<int, kNamed.size()> looks{};  // in a row in which there were two
std::vector<std::string> told;

}  // namespace

void WatchForTwins() {
    static int frame = 0;
    if (++frame % kBetweenLooks != 0 || !host::Camera::Main()) {
        return;
    }
    const host::Area seen = host::Camera::Main()->VisibleArea();
    std::vector<host::Sprite*> sprites;
    host::CollectAll(sprites);
    std::array<int, kNamed.size()> count{};
    for (const host::Sprite* sprite : sprites) {
        const std::string_view picture = sprite->Image ? std::string_view(sprite->Image->Name()) : "";
        if (picture.starts_with(kFolder) && sprite->IsVisible() && seen.Contains(sprite->Bounds().Center())) {
            const auto* known = std::ranges::find(kNamed, picture.substr(kFolder.size()));
            if (known != kNamed.end()) {
                ++count[static_cast<size_t>(known - kNamed.begin())];
            }
        }
    }
    for (size_t i = 0; i < kNamed.size(); ++i) {
        looks[i] = count[i] > 1 ? looks[i] + 1 : 0;
        const std::string fault = fmt::format("{} in {}", kNamed[i], host::ActiveScene().Name());
        if (looks[i] == kLooks && std::ranges::find(told, fault) == told.end()) {
            fmt::print("one sees two of {}\n", fault);
            told.push_back(fault);
        }
    }
}

}  // namespace player
