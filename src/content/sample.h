#pragma once

namespace content {

// A scene that shows every facility of the host at work.
void RegisterSample();

}  // namespace content
