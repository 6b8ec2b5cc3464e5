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

// The music of scenes: a manager that leads from one tune to the next, tunes of their own where no stage
// description names one, and the mix for what the game is doing.
namespace content {

void BuildMusicManager();
void BuildSoundMix();

// The group whose current tune is that of the fight in the present stage, if there is one. The tune begins
// when the hero loses much health within a short time.
const std::shared_ptr<redev::quastel::BGMGroup>& BattleTunes();

// The tunes of a scene, while it is built. Pieces are called as in the score.
class StageTunes {
public:
    // Plays as soon as there is a manager.
    void Begin(std::string_view piece);
    // A hero who comes through hears that piece from there on.
    host::Object& AddGate(std::string_view piece, host::Vec2 place);
    // A fight with a tune of its own begins there; a hero who runs away hears the calm one again.
    void AddFight(std::string_view piece, std::string_view calm, host::Vec2 place);

private:
    host::SoundSource& SourceOf(std::string_view piece);

    std::map<std::string, host::Ref<host::SoundSource>> _sources;
    // The gates share one pause, since the hero may run to and fro.
    std::shared_ptr<redev::quastel::BGMGroup> _group;
};

}  // namespace content
