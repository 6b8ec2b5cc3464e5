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

// The music of scenes: the manager that fades from one piece to the next, music for scenes whose stage
// description names none, and the volume in each situation, for example in a pause or under water.
namespace content {

void BuildMusicManager();
void BuildSoundMix();

// Returns the group whose `Current` is the battle music of the present stage. `Current` is null if the stage
// has none. This music begins when the hero loses much health in a short time.
const std::shared_ptr<redev::quastel::BGMGroup>& BattleTunes();

// Adds music to a scene that is being built. The name of a piece is the name of its file in `music`.
class StageTunes {
public:
    // Plays the piece as soon as the music manager exists.
    void Begin(std::string_view piece);
    // Changes the music to that piece when the hero passes this place.
    host::Object& AddGate(std::string_view piece, host::Vec2 place);
    // Adds an inactive object that changes the music to that piece when it is activated.
    host::Object& AddChange(std::string_view piece);
    // Plays `piece` when the hero comes to this place, and `calm` when he runs away again.
    void AddFight(std::string_view piece, std::string_view calm, host::Vec2 place);

private:
    host::SoundSource& SourceOf(std::string_view piece);

    std::map<std::string, host::Ref<host::SoundSource>> _sources;
    // All places that change the music share this group, and so one cooldown. Otherwise the music would
    // change all the time when the hero runs to and fro.
    std::shared_ptr<redev::quastel::BGMGroup> _group;
};

}  // namespace content
