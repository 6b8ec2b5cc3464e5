#include "speakers.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstdio>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "content/people/faces.h"
#include "dialogue/talking_ui_manager.h"
#include "engine/extension.h"
#include "host/drawing/camera.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "state.h"

namespace player {
namespace {

using pellorin::Dialogues2;

// Who isn't drawn as he usually stands about: he fights, sits in a car, or only his apron is left.
constexpr std::pair<std::string_view, std::string_view> kAlso[] = {
    {"npc/simmer", "boss/simmer"},       {"npc/nickle", "boss/drone_boss"},
    {"npc/baby", "boss/ruin_cleric"},    {"npc/cone", "boss/cone"},
    {"npc/wangcai", "boss/wancai"},      {"npc/big_vine", "boss/vine_golem"},
    {"npc/soul_loose", "npc/soul_man"},  {"npc/soul_loose", "boss/putrid"},
    {"npc/zhang", "prop/capital_apron"}, {"npc/carrot", "boss/plant_boss_blade"},
    {"npc/rob", "prop/ark_swan"},        {"npc/grill", "stage/car_patient"},
    {"npc/grill", "stage/car_turret"},   {"npc/big_vine", "stage/car_driver"},
};

// Who isn't seen there, and why. Names of conversations begin so; without a figure it is anybody.
struct Voice {
    std::string_view Talk, Figure, Why;
};
constexpr Voice kVoices[] = {
    {"DeepRuinStart", "", "over a wire, from an old computer"},
    {"DeepRuinComputer", "", "over a wire, from an old computer"},
    {"DeepRuinBossFightStart05", "", "over a wire, from an old computer"},
    {"DeepRuinPast", "", "a memory"},
    {"SnowLandSimmerSoulFragment01", "", "a memory"},
    {"SnowLandSimmerSoulFragment0", "npc/simmer", "a memory"},
    {"SnowLandBase", "npc/banana_old", "a recording"},
    {"DroneBarrier", "", "the door speaks"},
    {"FinalBossStart", "npc/simmer", "over a wire"},
    {"EnterPutridStage3", "", "in the dark"},
    {"TowerDefenceReenforce", "", "from pot to pot, in the middle of the fight"},
    {"WanCaiToFight", "npc/wangcai", "he barks, and then he comes"},
};

// The conversation that the window shows, or has shown last.
const Dialogues2* Conversation() {
    constexpr std::string_view kScenes = "dialogues_";
    std::vector<host::Scene*> scenes;
    host::CollectScenes(scenes);
    const auto found = std::ranges::find_if(
        scenes, [=](const host::Scene* scene) { return scene->Name().starts_with(kScenes); });
    return found != scenes.end() ? Dialogues2::FindByKey((*found)->Name().substr(kScenes.size())) : nullptr;
}

// As he stands about, or else. None for signs, and for voices.
std::vector<std::string> FiguresOf(const Dialogues2& talk, std::string_view speaker) {
    std::vector<std::string> figures;
    for (const pellorin::Sentence& line : talk.Sentences) {
        const std::string figure = pellorin::Translate(line.Name) == speaker ? content::FigureOf(line) : "";
        if (figure.empty()) {
            continue;
        }
        figures.push_back(figure);
        for (const auto& [usual, other] : kAlso) {
            if (figure == usual) {
                figures.emplace_back(other);
            }
        }
    }
    return figures;
}

// A figure may be put together from the pictures of a folder.
bool IsInPicture(const std::vector<std::string>& figures) {
    const host::Area seen = host::Camera::Main()->VisibleArea();
    std::vector<host::Sprite*> sprites;
    host::CollectAll(sprites);
    return std::ranges::any_of(sprites, [&](const host::Sprite* sprite) {
        return sprite->IsVisible() && sprite->Image && seen.Contains(sprite->Bounds().Center()) &&
               std::ranges::any_of(figures, [&](const std::string& figure) {
                   return sprite->Image->Name() == figure || sprite->Image->Name().starts_with(figure + '/');
               });
    });
}

struct Line {
    std::string Words, Speaker;
    std::string_view Talk;  // none where nobody needs to be seen
    bool IsSeen = false;
} said;
std::vector<std::string> unseen;

void EndLine() {
    const std::string fault = fmt::format("{} in {}", said.Speaker, said.Talk);
    if (!said.Talk.empty() && !said.IsSeen && std::ranges::find(unseen, fault) == unseen.end()) {
        fmt::print("nobody sees {}\n", fault);
        unseen.push_back(fault);
    }
    said = {};
}

const StateSection kUnseen("unseen", [] {
    host::Json state = host::Json::List();
    for (const std::string& fault : unseen) {
        state.Append(fault);
    }
    return state;
});

}  // namespace

void WatchSpeakers() {
    const auto* window = redev::quastel::TalkingUIManager::Instance.Get();
    const bool talks = window && window->Owner().IsActive() && host::Camera::Main();
    if (said.Words != (talks ? window->_Text->Words : "")) {
        EndLine();
    }
    const Dialogues2* talk = talks ? Conversation() : nullptr;
    if (!talk || said.IsSeen) {
        return;
    }
    const std::vector<std::string> figures = FiguresOf(*talk, window->_name->Words);
    const bool isVoice = figures.empty() || std::ranges::any_of(kVoices, [&](const Voice& voice) {
                             return talk->Key.starts_with(voice.Talk) &&
                                    (voice.Figure.empty() || voice.Figure == figures.front());
                         });
    said = {window->_Text->Words, window->_name->Words, isVoice ? "" : std::string_view(talk->Key),
            isVoice || IsInPicture(figures)};
}

}  // namespace player
