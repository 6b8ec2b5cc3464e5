#pragma once

namespace redev::quastel {

class Defensive;
class Offensive;

// One that the player makes with what he holds, or with his own fist or foot.
bool IsOwnAttack(const Offensive& attacker);

// How often the hero's own hand has hit somebody, since one first asked: not what he has eaten or called.
int OwnBlowsOn(Defensive& defender);

}  // namespace redev::quastel
