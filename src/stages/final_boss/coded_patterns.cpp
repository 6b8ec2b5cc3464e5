#include "stages/final_boss/actions.h"

namespace pellorin::final_boss {
namespace {

template <class T, class Base>
std::unique_ptr<Base> Make() {
    return std::make_unique<T>();
}

}  // namespace

// PENDING: a row for each coded action and card: {"Hand", &Make<Hand, PutridAction>}
std::span<const CodedAction> CodedActions() {
    return {};
}

std::span<const CodedCard> CodedCards() {
    return {};
}

// PENDING: the controllers
std::unique_ptr<Pattern> Data::DeathOfTheHonest::CreateController(SceneDataFinalStage&) const {
    return nullptr;
}
void Data::DeathOfTheHonest::AddNeeds(StageNeeds&) const {}
std::unique_ptr<Pattern> Data::WebOfHand::CreateController(SceneDataFinalStage&) const {
    return nullptr;
}
void Data::WebOfHand::AddNeeds(StageNeeds&) const {}
std::unique_ptr<Pattern> Data::ScarletZovizuvu::CreateController(SceneDataFinalStage&) const {
    return nullptr;
}
void Data::ScarletZovizuvu::AddNeeds(StageNeeds&) const {}
std::unique_ptr<Pattern> Data::ErrorLog::CreateController(SceneDataFinalStage&) const {
    return nullptr;
}
void Data::ErrorLog::AddNeeds(StageNeeds&) const {}
std::unique_ptr<Pattern> Data::HandGrab::CreateController(SceneDataFinalStage&) const {
    return nullptr;
}
void Data::HandGrab::AddNeeds(StageNeeds&) const {}

}  // namespace pellorin::final_boss
