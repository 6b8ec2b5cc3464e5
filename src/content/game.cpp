#include "content/game.h"

#include "content/sample.h"
#include "host/scene/scene.h"

namespace content {
namespace {

constexpr const char* kFirstScene = "Sample";

}  // namespace

void BeginGame() {
    RegisterSample();
    host::LoadScene(kFirstScene);
}

}  // namespace content
