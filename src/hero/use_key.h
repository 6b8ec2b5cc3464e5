#pragma once

// The key by which the hero uses what is within his reach. It rests for a moment after a page has closed: on
// a controller the same button leaves a page, and one press too many would open it again.
namespace redev::quastel {

struct UseKey {
    static bool IsDown();
    static void Rest();
};

}  // namespace redev::quastel
