#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "host/base/math.h"
#include "host/scene/ref.h"

namespace host {
class Object;
class SoundSource;
}  // namespace host
namespace redev::quastel {
struct BGMGroup;
}

// The music of scenes: a manager that fades from one tune to the next, tunes for scenes whose stage
// description names none, and the volume for each situation: pause, talk, page, under water.
namespace content {

void BuildMusicManager();
void BuildSoundMix();

// Returns the group whose current tune is the battle music of the present stage, if the stage has any. This
// music begins when the hero loses much health within a short time.
const std::shared_ptr<redev::quastel::BGMGroup>& BattleTunes();

// Adds tunes to a scene that is being built. A piece has the name of its file in `music`.
class StageTunes {
public:
    // Plays the piece as soon as the music manager exists.
    void Begin(std::string_view piece);
    // Changes the music to that piece when the hero passes this place.
    host::Object& AddGate(std::string_view piece, host::Vec2 place);
    // Starts the fight's piece when the hero comes to this place, and the calm one when he runs away again.
    void AddFight(std::string_view piece, std::string_view calm, host::Vec2 place);

private:
    host::SoundSource& SourceOf(std::string_view piece);

    std::map<std::string, host::Ref<host::SoundSource>> _sources;
    // All gates share one cooldown, so that the music doesn't change at each step of a hero who runs to and
    // fro.
    std::shared_ptr<redev::quastel::BGMGroup> _group;
};

}  // namespace content
