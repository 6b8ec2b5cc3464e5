#pragma once

// The framework and the game use the names of the host without a prefix. The newer half of the game,
// pellorin, also uses the names of the older half without a prefix.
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
