#include "content/game.h"

#include "host/scene/scene.h"

namespace content {
namespace {

constexpr const char* kFirstScene = "Sample";

}  // namespace

void BeginGame() {
    host::LoadScene(kFirstScene);
}

}  // namespace content
