#include "host/app.h"
#include "host/scene/scene.h"

namespace {

constexpr std::string_view kFirstScene = "Sample";

}  // namespace

int main() {
    return host::RunApp({.Title = "Leftovers"}, [] { host::LoadScene(kFirstScene); });
}
