#pragma once

#include <optional>

namespace redev::quastel {

class Defensive;

// From now on no hit takes the last of his health, up to so much (infinity: none of it), until one is told
// `{}`: bosses keep it for the blow that ends their card, who can't be hurt keeps all. Hits take whole
// points, so what is less than one above that stays, too.
void SpareHealth(Defensive& defender, std::optional<float> least);

}  // namespace redev::quastel
