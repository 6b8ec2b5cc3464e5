#include "progress/game_manager.h"

#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "host/drawing/screen.h"
#include "localization/localization_manager.h"
#include "progress/save_slots.h"
#include "progress/user_status.h"
#include "ui/framework/grid_navigation.h"

namespace redev {

QSManager::QSManager() : LocalizationManager(std::make_shared<redev::LocalizationManager>()) {}

QSManager::~QSManager() {
    if (Instance == this) {
        Instance = nullptr;
        IGameManager::Instance = nullptr;
        ISavedGame::Instance = nullptr;
    }
}

void QSManager::OnEnable() {
    DebugMode = false;
    ConfinePointer(true);
    _talking = false;
    _pause = false;
    Instance = this;
    IGameManager::Instance = this;
    ISavedGame::Instance = this;
    quastel::DamageTypesColor::Instance = &DamageTypesColor;
    LocalizationManager->Enable();
}

void QSManager::Initalize() {
    OnEnable();
    pellorin::Ingredient3::Initialize();
    pellorin::CuisineData::InitializeDataOnly();
    pellorin::WeaponData2Base::InitializeDataOnly();
    // PENDING: the records of monsters
    pellorin::TelportingStopData::Init(TelportingTempleDatas::Instance, assetManager);
    pellorin::ImportantItem2::Initialize();
    pellorin::Dialogues2::Init();
}

bool QSManager::NewGamePlus() const {
    return pellorin::UserStatus::Current().NewGamePlus;
}

bool QSManager::HasKeyItem(std::string_view key) const {
    auto* item = pellorin::ImportantItem2::FindByKey(key);
    return item && item->IsObtained();
}

bool QSManager::IsTalked(const pellorin::Dialogues2& dialogue) const {
    return pellorin::UserStatus::Current().Talked.Contains(const_cast<pellorin::Dialogues2*>(&dialogue));
}

void QSManager::SaveTriggered(std::string_view key) {
    UserData.SetTrigger(key);
    pellorin::UserStatus::Current().SaveToFile();
}

void QSManager::SaveToFile() {
    UserData.ClearOlderParts();
    SaveSlotsUi::Save();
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
