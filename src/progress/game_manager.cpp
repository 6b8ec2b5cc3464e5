/*
 * Publishes one QSManager through static pointers, prepares the tables, and answers questions
 * about the state of the game. Initalize enables the manager before it fills the tables, so
 * Instance is set while they are filled. Input is granted to the hero only if pause, dialogue and
 * pages all allow it.
 */
#include "progress/game_manager.h"

#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "host/drawing/screen.h"
#include "host/scene/scene.h"
#include "localization/localization_manager.h"
#include "monsters/monster_data2.h"
#include "progress/older_recipes.h"
#include "progress/save_slots.h"
#include "progress/temple_records.h"
#include "progress/user_status.h"
#include "ui/framework/grid_navigation.h"

namespace redev {
namespace {

// The names of the cooking methods, in the order of their flags.
constexpr quastel::MethodInfo kMethods[] = {
    {"烤", "火烤"}, {"炸", "油炸"}, {"燉", "慢燉"}, {"蒸", "清蒸"}, {"炒", "快炒"}, {"冰", "冰鎮"},
    {"滷", "滷製"}, {"乾", "風乾"}, {"他", "其他"}, {"組", "組裝"}, {"磨", "研磨"}, {"孵", "孵化"},
    {"釀", "釀造"}, {"織", "紡織"}, {"熔", "熔煉"}, {"鍛", "鍛造"}, {"萃", "萃取"},
};
// Its address is returned by GetMethodInfo, so callers get a valid reference for every number.
constexpr quastel::MethodInfo kUnknownMethod{"？", "不明"};

// Ends a pause when the scene ends, because the code that has started the pause has ended, too.
const AtScenesEnd letGo([] {
    if (QSManager::Instance) {
        QSManager::Instance->SetPause(false);
    }
});

}  // namespace

QSManager::QSManager() : LocalizationManager(std::make_shared<redev::LocalizationManager>()) {}

QSManager::~QSManager() {
    LogMessage("Gamemager OnDestroy");
    // Only the published instance withdraws the pointers. If another one has been enabled since,
    // they stay as they are.
    if (Instance == this) {
        Instance = nullptr;
        IGameManager::Instance = nullptr;
        ISavedGame::Instance = nullptr;
    }
}

// Needs an enabled manager, because Instance isn't checked.
UserData& UserData::Current() {
    return QSManager::Instance->UserData;
}

void QSManager::OnEnable() {
    // The member starts as true, so this line is what turns the mode off, again at each call of
    // Initalize.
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
    pellorin::MonsterData2::Initialize();
    pellorin::TelportingStopData::Init(TelportingTempleDatas::Instance, assetManager);
    TelportingTempleData2::BackwardCapacity(TelportingTempleDatas::Instance);
    pellorin::ImportantItem2::Initialize();
    pellorin::Dialogues2::Init();
    // Initalize can run many times, but the lists are made once and then kept.
    if (MakeOlderLists && !OlderLists) {
        OlderLists = MakeOlderLists();
    }
}

bool QSManager::NewGamePlus() const {
    return pellorin::UserStatus::Current().NewGamePlus;
}

bool QSManager::HasKeyItem(std::string_view key) const {
    // An unknown key gives the same answer as an item that the player doesn't have.
    auto* item = pellorin::ImportantItem2::FindByKey(key);
    return item && item->IsObtained();
}

bool QSManager::IsTalked(const pellorin::Dialogues2& dialogue) const {
    return dialogue.IsTalked();
}

void QSManager::SaveTriggered(std::string_view key) {
    // The trigger must be set before saving, or the file would lack it.
    UserData.SetTrigger(key);
    pellorin::UserStatus::Current().SaveToFile();
}

const quastel::MethodInfo& QSManager::GetMethodInfo(int method) {
    for (size_t i = 0; i < std::size(kMethods); ++i) {
        // The position in kMethods decides the flag: 4 is 1 << 2 and gives the third entry. 0 and
        // combinations such as 6 match nothing. A name inserted in the middle would shift all
        // later flags.
        if (method == 1 << i) {
            return kMethods[i];
        }
    }
    return kUnknownMethod;
}

bool QSManager::SaveToFile() {
    UserData.ClearOlderParts();
    // The version and the beta mark must be in UserData before Save writes it.
    UserData.Version = Version;
    UserData.IsBeta = Beta;
    return SaveSlotsUi::Save();
}

bool QSManager::HeroCanMove() const {
    const IHero* hero = IHero::Instance.Get();
    return hero && !_pause && !_talking && !AnyUIOpened() && hero->CanControlledByPlayer();
}

bool QSManager::AnyUIOpened() const {
    // One of the three conditions is enough. A flow manager or engine that is null counts as
    // having no page open.
    return quastel::UINavigatorInput::Instance().Current() ||
           (IFlowManager::Instance && IFlowManager::Instance->Current() != 1) ||
           (MainEngine && MainEngine->CurrentState() != MainEngine->HeroControlState);
}

}  // namespace redev
