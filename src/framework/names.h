#pragma once

// The framework, and the game above it, write the host's names without a prefix.
namespace host {}
namespace redev {
using namespace host;
}
