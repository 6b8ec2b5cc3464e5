#pragma once

// The framework, and the game above it, write the host's names without a prefix. The newer half of the game,
// pellorin, writes the older half's names without one too.
namespace host {}
namespace redev {
using namespace host;
namespace quastel {}
}  // namespace redev
namespace pellorin {
using namespace host;
using namespace redev;
using namespace redev::quastel;
}  // namespace pellorin
