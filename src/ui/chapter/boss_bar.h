#pragma once

#include <vector>

namespace pellorin {

class Monster;

// How a boss's one bar is divided. Who comes in several bodies, or gets up again, has an equal part of it for
// each of these rounds. It is torn where something happens: where a spell card waits, and where a round
// without one ends.
struct Rounds {
    int All = 1, Later = 0;  // and how many come after the present one

    float From() const { return Part(Later); }
    float To() const { return Part(Later + 1); }
    float Part(int rounds) const { return static_cast<float>(rounds) / static_cast<float>(All); }
};

// Of the whole bar, 0 to 1, while he has so much health.
float LeftOfBar(const Monster& boss, float health, const Rounds& rounds);
std::vector<float> TearsOfBar(const Monster& boss, const Rounds& rounds);
// Of whoever casts one card in each round, once so much of that is left.
std::vector<float> TearsOfBar(int rounds, float casts);

}  // namespace pellorin
