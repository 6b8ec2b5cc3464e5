/*
 * Queues what an animal has eaten and digests it from the front. Each entry copies the space and
 * times of its shared food, so the progress belongs to that one meal. `Update` ages the front
 * entry with the elapsed seconds, and a later call removes it and reports it through `Comsumed`.
 */
#include "wildlife/digestion.h"

#include <algorithm>

#include "combat/battle_manager.h"
#include "engine/extension.h"
#include "framework/game_side.h"
#include "framework/text.h"
#include "ui/chapter/hud_parts.h"

namespace redev::quastel {

std::string FoodData::EatingMsg() {
    if (OwnEatingMsg.find_first_not_of(" \t\n") != std::string::npos) {
        return pellorin::Translate(OwnEatingMsg);
    }
    const std::string name[] = {Name().Text()};
    return FormatText(pellorin::Translate("吃了{0}"), name);
}

FoodInStomach::FoodInStomach(std::shared_ptr<FoodData> data) : Data(std::move(data)) {
    if (Data) {
        Space = Data->Space;
        DurationInStomach = Data->DurationInStomach;
        ChewingTime = Data->ChewingDuration;
    }
}

bool Stomach::Add(std::shared_ptr<FoodData> food) {
    Update(0);
    // Refuses from 19 foods on. `Update(0)` has run first, so a front food that has had its time
    // makes room.
    if (Count() >= MaxSpace - 1) {
        return false;
    }
    Add(FoodInStomach(std::move(food)));
    return true;
}

void Stomach::Add(FoodInStomach food) {
    if (food.Data) {
        // Food without data is never queued, so `Contains` can dereference `Data`.
        food.Number = ++_eaten;
        _foods.push_back(std::move(food));
    }
}

void Stomach::Update(float dt) {
    if (_foods.empty()) {
        return;
    }
    FoodInStomach& first = _foods.front();
    // With a duration of 20, a food at 19.9 that gets 0.2 stays at 20.1 until the next call
    // removes it.
    if (first.Space != 0 && first.Time <= first.DurationInStomach) {
        first.Time += dt;
        return;
    }
    // Leaves the queue before the callback runs, so the callback may add food or clear the
    // stomach.
    FoodInStomach digested = std::move(first);
    _foods.erase(_foods.begin());
    if (Comsumed) {
        Comsumed(digested);
    }
}

bool Stomach::Contains(FoodData& food) const {
    return std::ranges::any_of(_foods,
                               [&](const FoodInStomach& eaten) { return eaten.Data->Key() == food.Key(); });
}

float Stomach::CurrentSpace() const {
    float space = 0;
    for (const FoodInStomach& food : _foods) {
        // A food of space 2 counts as 1.5 after 5 of its 20 seconds.
        space += (1 - food.Time / food.DurationInStomach) * static_cast<float>(food.Space);
    }
    return space;
}

bool Stomach::CanBreed(const IHero* asking) const {
    if (rate() >= 0.5f) {
        return true;
    }
    if (asking && asking == BattleManager::Instance().Hero() && ScreenConsole::Instance) {
        ScreenConsole::Instance->Log(NotEnoughtFull);
    }
    return false;
}

}  // namespace redev::quastel
