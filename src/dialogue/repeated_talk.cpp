#include "dialogue/repeated_talk.h"

#include <cmath>
#include <optional>

#include "dialogue/dialogues2.h"
#include "framework/game_side.h"
#include "hero/keys.h"
#include "host/scene/world.h"

namespace redev::quastel {
namespace {

constexpr double kPauseTime = 2.5;  // in seconds; longer than players need to read a usual line
constexpr float kStepWidth = 0.2f;  // in units

struct EndOfTalk {
    double LastPress;  // unscaled time of the last press since then, or of the end itself
    float HeroX;
};
std::optional<EndOfTalk> lastEnd;  // empty once the hero has taken a step, or the player has paused

}  // namespace

void NoteEndOfTalk() {
    if (IHero::Instance) {
        lastEnd = {Time().UnscaledNow, IHero::Instance->WorldPosition().x};
    }
}

bool MayStart(const pellorin::Dialogues2* next) {
    const double now = Time().UnscaledNow;
    if (lastEnd && (!IHero::Instance || now - lastEnd->LastPress > kPauseTime ||
                    std::abs(IHero::Instance->WorldPosition().x - lastEnd->HeroX) > kStepWidth)) {
        lastEnd.reset();
    }
    if (lastEnd && keys::Down(InputName::Interact)) {
        lastEnd->LastPress = now;
    }
    return !lastEnd || !next || !next->IsTalked();
}

}  // namespace redev::quastel
