#include "content/sample.h"

#include "host/drawing/camera.h"
#include "host/scene/scene.h"

namespace content {
namespace {

void BuildSample(std::string_view) {
    host::CreateObject("Main Camera").Add<host::Camera>();
}

}  // namespace

void RegisterSample() {
    host::RegisterScene("Sample", BuildSample);
}

}  // namespace content
