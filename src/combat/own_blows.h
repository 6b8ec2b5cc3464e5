#pragma once

namespace redev::quastel {

class Defensive;

// How often the hero's own hand has hit somebody, since one first asked: not what he has eaten or called.
int OwnBlowsOn(Defensive& defender);

}  // namespace redev::quastel
