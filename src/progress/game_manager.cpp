#include "progress/game_manager.h"

#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "host/drawing/screen.h"
#include "localization/localization_manager.h"
#include "ui/framework/grid_navigation.h"

namespace redev {

QSManager::QSManager() : LocalizationManager(std::make_shared<redev::LocalizationManager>()) {}

QSManager::~QSManager() {
    if (Instance == this) {
        Instance = nullptr;
        IGameManager::Instance = nullptr;
    }
}

void QSManager::OnEnable() {
    DebugMode = false;
    ConfinePointer(true);
    _talking = false;
    _pause = false;
    Instance = this;
    IGameManager::Instance = this;
    quastel::DamageTypesColor::Instance = &DamageTypesColor;
    LocalizationManager->Enable();
}

void QSManager::Initalize() {
    OnEnable();
    pellorin::Ingredient3::Initialize();
    // PENDING: the tables of monster records
}

bool QSManager::HeroCanMove() const {
    const IHero* hero = IHero::Instance.Get();
    return hero && !_pause && !_talking && !AnyUIOpened() && hero->CanControlledByPlayer();
}

bool QSManager::AnyUIOpened() const {
    return quastel::UINavigatorInput::Instance().Current() ||
           (MainEngine && MainEngine->CurrentState() != MainEngine->HeroControlState);
}

}  // namespace redev
