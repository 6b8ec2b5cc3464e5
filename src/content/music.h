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

// What scenes need to be heard: a manager that leads from one tune to the next, tunes of their own where no
// stage description names one, and the mix for what the game is doing.
namespace content {

void BuildMusicManager();
void BuildSoundMix();

// Its tune is that of the fight in the present stage, if there is one. Whoever loses much blood hears it.
const std::shared_ptr<redev::quastel::BGMGroup>& BattleTunes();

// The tunes of a scene, while it is built. Pieces are called as in the score.
class StageTunes {
public:
    // Plays as soon as there is a manager.
    void Begin(std::string_view piece);
    // Who comes through hears that piece from there on.
    host::Object& AddGate(std::string_view piece, host::Vec2 place);
    // Somebody with a tune of his own begins there; who runs away hears the calm one again.
    void AddFight(std::string_view piece, std::string_view calm, host::Vec2 place);

private:
    host::SoundSource& SourceOf(std::string_view piece);

    std::map<std::string, host::Ref<host::SoundSource>> _sources;
    std::shared_ptr<redev::quastel::BGMGroup> _group;  // the gates wait together, for who runs to and fro
};

}  // namespace content
