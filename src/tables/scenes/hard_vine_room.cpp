#include "tables/scenes/hard_vine_room.h"

#include <algorithm>

#include "dialogue/dialogues2.h"
#include "dialogue/last_words.h"
#include "progress/game_manager.h"
#include "scene/script_nodes.h"
#include "scene/talk.h"
#include "tables/scenes/script.h"
#include "ui/chapter/battle_ui_manager.h"
#include "world/teleport.h"

namespace pellorin {
namespace {

constexpr std::string_view kLastWords = "VineBossDefeated";

// The golem's greeting, which is different each time the hero enters. While the golem speaks, his collider is
// disabled, so that the hero can't wake him twice.
class GolemGreets : public Talk {
public:
    void Enter(const TimelinePlace& place) override {
        constexpr std::string_view kGreetings[] = {"VineBossFirstContact", "VineBossSeen1", "VineBossSeen2"};
        Dialogues = {&Dialogues2::Named(kGreetings[_met])};
        _met = std::min(_met + 1, std::size(kGreetings) - 1);
        if (auto* wakes = place.root ? place.root->Get<Collider>() : nullptr) {
            wakes->SetEnabled(false);
        }
        Talk::Enter(place);
    }

private:
    size_t _met = 0;  // index of the next greeting; not reset before the program ends
};

class WakesGolem : public Interaction {
public:
    std::string_view Verb() const override { return "叫醒"; }
    void Interact(MainEngine& engine) override {
        Exit();  // hides the hint, because the hero can't touch the golem any more
        Interaction::Interact(engine);
    }
};

class GolemGivesUp : public Deed {
public:
    void Enter(const TimelinePlace&) override {
        if (QSManager::Instance) {
            QSManager::Instance->UserData.VineBossDefeated = true;
            LastWords::Begin(Dialogues2::Named(kLastWords));
        }
    }
};

// Takes the hero to the usual version of the room, in which there is no fight any more.
class GoToUsualRoom : public Deed {
public:
    void Enter(const TimelinePlace&) override {
        quastel::BattleUiManager::Instance()->BlackCover();
        quastel::DelayToTelport::Instance()->TelportTo(kVineRoom, false, 1);
    }
    void AddNeeds(StageNeeds& needs, std::string_view) const override { needs.AddWay(kVineRoom, ""); }
};

}  // namespace

SceneData& HardVineRoom() {
    static SceneData room;
    if (room.Triggers.empty()) {
        Script fight;
        fight.Pause().Do(std::make_shared<GolemGreets>()).Play("StandUp").Wait(4).Play("Gone");
        fight.Music("event:/BGM/fight_beast").Spawn("VineGolemEx").Unpause().Clear();
        fight.Do(std::make_shared<GolemGivesUp>())
            .Wait(5)
            .Talk(kLastWords)
            .Gain(Achievement::ACHIEVEMENT_VineGolum);
        fight.Do(std::make_shared<GoToUsualRoom>());
        auto vine = std::make_shared<WakesGolem>();
        vine->Script.timelines = fight.Steps();
        room.Triggers.emplace_back("Vine", vine);
    }
    return room;
}

}  // namespace pellorin
