#include <algorithm>
#include <map>
#include <string>

#include "dialogue/talking_ui_manager.h"
#include "faces.h"
#include "hero/hero_manager.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "host/ui/controls.h"
#include "progress/user_status.h"
#include "state.h"
#include "world/simmer.h"

// The speaker, his words, and which conversations were heard.
namespace player {
namespace {

using host::Json;

const StateSection kTalk("talk", [] {
    Json state, heard = Json::List();
    const auto* window = redev::quastel::TalkingUIManager::Instance.Get();
    state.Add("shows", redev::quastel::TalkingUIManager::Showing());
    if (window) {
        state.Add("who", window->_name->Words);
        state.Add("says", window->_Text->Words);
        state.Add("letters", window->_Text->VisibleLetters);
        state.Add("can_go_on", window->_eToContinue->OnOff);
        state.Add("can_skip", window->SkipGroup->ActiveSelf());
        const host::Image* faces[] = {window->_prtraitLeft.Get(), window->_prtraitCenter.Get(),
                                      window->_prtraitRight.Get()};
        state.Add("faces", std::ranges::count_if(faces, &host::Image::IsActive));
        if (const auto* hero = redev::quastel::HeroManager::Instance.Get()) {
            constexpr host::Vec2 kBody{0.4f, 0.5f};  // the hero's hit box has no size meanwhile
            state.Add("hides_hero", BehindFaces(host::Area::Around(hero->WorldPosition(), kBody)));
        }
    }
    for (const pellorin::Dialogues2* dialogue : pellorin::UserStatus::Current().Talked) {
        heard.Append(dialogue ? dialogue->Key : "");
    }
    state.Add("heard", heard);
    return state;
});

// The place in the stage at which Simmer is.
const StateSection kSimmer("simmer", [] {
    const auto* simmer = redev::quastel::Simmer::LastSeen.Get();
    return simmer ? Json(simmer->Owner().Name()) : Json();
});

// How often each person is in the stage. A can that speaks for a person counts, too.
const StateSection kCrowd("crowd", [] {
    std::vector<host::Sprite*> figures;
    host::CollectAll(figures);
    std::map<std::string, int> count;
    for (const host::Sprite* figure : figures) {
        const std::string looks = figure->Enabled() && figure->Image ? figure->Image->Name() : "";
        if (looks.starts_with("npc/") || looks == "prop/can_telephone") {
            ++count[figure->Owner().Name()];
        }
    }
    Json state;
    for (const auto& [name, times] : count) {
        state.Add(name, times);
    }
    return state;
});

}  // namespace
}  // namespace player
