/*
 * Lets the last boss repeat a single action or spell card, so that it can be watched alone.
 * LetPutrid ends the previous trial, stops the fight with a timeline that only waits, and hands a
 * record copied from the stage's data to a Trial component. That component then drives the action
 * or card each frame, heals the hero and counts how often he was hurt. All of it needs the final
 * stage as the current scene event, which LetPutrid checks before anything else.
 */
#include "last_boss.h"

#include <sstream>

#include "combat/defensive.h"
#include "framework/game_side.h"
#include "host/scene/scene.h"
#include "scene/timeline.h"
#include "stages/final_boss/exploding_blood.h"
#include "stages/final_boss/final_stage.h"
#include "state.h"
#include "tables/scenes/script.h"

namespace player {
namespace {

using pellorin::SceneDataFinalStage;
namespace final_boss = pellorin::final_boss;

// The records are declared before the action and the card, and so are destroyed after them. Keep
// that order, since both refer into the vectors.
class Trial : public host::Component {
public:
    std::vector<final_boss::Data::Action> ActionRecord;  // the data that `Action` and `Card` refer to
    std::vector<final_boss::Data::Spell> CardRecord;
    std::unique_ptr<final_boss::PutridAction> Action;
    std::unique_ptr<final_boss::PutridSpellCard> Card;

    // Null outside the last stage. Update, End and Begin use the result unchecked, and rely on
    // LetPutrid's check.
    static SceneDataFinalStage* Stage() {
        return dynamic_cast<SceneDataFinalStage*>(pellorin::SceneEvent::Current);
    }
    int Hits = 0;  // on the hero, who heals at once

    void Update(float dt) override {
        SceneDataFinalStage& stage = *Stage();
        redev::RedevRadioData& health = redev::IHero::Instance->Defender()->CurrentHealth;
        // Must come before the healing in the next line. It counts frames in which health is
        // missing, so two hits within one frame count as one.
        Hits += health.value < health.max;
        health.SetRate(1);
        if (Action) {
            // An action that is done is entered again at once, which makes it repeat until End.
            if (Action->IsDone(dt, stage)) {
                Action->Enter(stage);
            }
            Action->Update(dt, stage);
        }
        if (Card) {
            Card->Update(dt, stage);
        }
    }
    void End() {
        if (Action) {
            Action->Destroy();
        }
        if (Card) {
            Card->Clear();
        }
        Action = nullptr;
        Card = nullptr;
        Stage()->MatterReshaperBullets->ClearBullets();
    }
};

// A floor of souls, which the boss doesn't use in the fight.
std::unique_ptr<final_boss::PutridAction> MakeFloors() {
    constexpr const char* kFloor = "FinalBossStage02_BlackBloodFloor_0000";
    // The floor is made only if none has this name yet, so asking for the floors again adds no
    // second one.
    if (!host::Find(kFloor)) {
        host::Object& floor = host::CreateObject(kFloor);
        floor.SetPosition({-100, -100});
        floor.Add<redev::quastel::Souls>().width = 3;
    }
    return std::make_unique<final_boss::SoulPlatform>();
}

// `state` and `index` count from zero, and `at` throws std::out_of_range if the stage's data has
// no such entry. Init gets the state counted from one.
void Begin(Trial& trial, std::string_view kind, size_t state, size_t index) {
    SceneDataFinalStage& stage = *Trial::Stage();
    const final_boss::Data::Stage& list = stage.Data().putridStages.at(state);
    final_boss::BulletList bullets{stage.MatterReshaperBullets};
    if (kind == "action") {
        // The copy must be in the trial before the action is made from it, because the action goes
        // on referring to it.
        trial.ActionRecord = {list.actions.at(index)};
        trial.Action = std::move(final_boss::ToActions(trial.ActionRecord).at(0));
        trial.Action->Init(static_cast<int>(state) + 1, stage);
        trial.Action->Enter(stage);
        // An action can bring bullets of its own, which are asked for after Init and Enter and
        // join those of the stage. For a card the stage's bullets are the whole list.
        const final_boss::BulletList own = trial.Action->Bullets();
        bullets.insert(bullets.end(), own.begin(), own.end());
    } else {
        trial.CardRecord = {list.spells.at(index)};
        trial.Card = std::move(final_boss::ToSpells(trial.CardRecord).at(0));
    }
    final_boss::SetHeroBullets(std::move(bullets));
}

const StateSection kTrial("trial", [] {
    host::Json state;
    if (const Trial* trial = host::FindFirst<Trial>()) {
        state.Add("hits", trial->Hits);
    }
    return state;
});

}  // namespace

std::string LetPutrid(std::string_view what) {
    constexpr float kForever = 1e6f;  // seconds
    if (!Trial::Stage()) {
        return "this isn't his stage";
    }
    Trial* trial = host::FindFirst<Trial>();
    // The old action or card is ended first, whatever is asked for next, so that no bullets of it
    // remain.
    if (trial) {
        trial->End();
    }
    if (what == "shaft" || what == "arena") {
        what == "shaft" ? Trial::Stage()->EnterStage2() : Trial::Stage()->EnterStage3();
        return "";
    }
    // This wait is the pause: a million seconds are more than eleven days. "shaft" and "arena"
    // have returned before it, so that the fight goes on.
    pellorin::Script waits;
    waits.Wait(kForever);
    SceneDataFinalStage::StartTimeline(waits.Steps(), nullptr);
    if (!trial) {
        trial = &host::CreateObject("Trial of the last boss").Add<Trial>();
    }
    trial->Hits = 0;
    if (what == "floors") {
        trial->Action = MakeFloors();
        trial->Action->Init(1, *Trial::Stage());
        return "";
    }
    std::istringstream words{std::string(what)};
    std::string kind;
    size_t state = 0, index = 0;
    // "action 1 3" gives the kind and two numbers. "nothing" has no numbers, so reading fails and
    // no trial begins, while the pause stays.
    if (words >> kind >> state >> index) {
        Begin(*trial, kind, state, index);
    }
    return "";
}

}  // namespace player
