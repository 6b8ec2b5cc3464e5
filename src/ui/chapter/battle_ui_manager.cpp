#include "ui/chapter/battle_ui_manager.h"

#include <utility>

#include "bullets/boss_effects.h"
#include "combat/battle_manager.h"
#include "combat/built_in_modules.h"
#include "engine/asset_manager.h"
#include "engine/dialogue_boxes.h"
#include "engine/extension.h"
#include "engine/hero_control_state.h"
#include "engine/input_manager.h"
#include "engine/key_config.h"
#include "engine/key_labels.h"
#include "engine/main_engine.h"
#include "engine/options_menu.h"
#include "engine/settings.h"
#include "engine/user_input.h"
#include "framework/geometry.h"
#include "hero/hero_manager.h"
#include "hero/keys.h"
#include "host/base/log.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "localization/translated_words.h"
#include "progress/game_begins.h"
#include "progress/game_manager.h"
#include "progress/save_slots.h"
#include "progress/teleport_stops.h"
#include "progress/user_status.h"
#include "scene/interactables.h"
#include "scene/scene_event.h"
#include "ui/chapter/older/arcade.h"
#include "ui/status_book/buff_shop.h"
#include "ui/status_book/ui_pages.h"
#include "weapons/weapon_data2.h"
#include "world/interactable.h"
#include "world/older_scenes.h"
#include "world/simmer.h"

namespace redev::quastel {
namespace {

constexpr float kHealthCheckSeconds = 0.1f;
constexpr float kHelpOfferDelay = 2;  // seconds from the hero's revival until the player is offered help
constexpr int kKindnessHits = 20;
constexpr float kRevivedWill = 0.5f;
constexpr std::string_view kTimeWriter = "the battle's display";

// Returns the name of the teleport stop near a save point. In a large stage this shows players to which part
// they return; the stage's own name only fits its first room. Returns an empty text if the stage has only one
// stop.
std::string NameBeside(std::string_view savePoint) {
    constexpr float kMaxStopDistance = 8;  // greatest distance from the save point in units
    const Object* saved = Find(savePoint);
    std::string name;
    int places = 0;
    for (const pellorin::TelportingStopData* stop : pellorin::TelportingStopData::Datas()) {
        const Object* lamp =
            stop->SceneName() == ActiveScene().Name() ? Find(stop->GameObjectName()) : nullptr;
        places += lamp ? 1 : 0;
        if (saved && lamp && (lamp->Position() - saved->Position()).XY().Length() < kMaxStopDistance) {
            name = stop->Name;
        }
    }
    return places > 1 ? name : "";
}

// A new game resets the help that the player gets after dying often.
const pellorin::AtGamesBegin withoutKindness([] {
    BattleUiManager::DeathCount = 0;
    DamageModuleHeroDiffcult::KindnessSpellCount = 0;
});

}  // namespace

BattleUiManager* BattleUiManager::Instance() {
    if (!_instance) {
        _instance = FindFirst<BattleUiManager>();
    }
    return _instance.Get();
}

void BattleUiManager::Fields(FieldList& fields) {
    fields.Add("_uiLocaliaztion", _uiLocaliaztion).Add("_sceneName", _sceneName);
    fields.Add("_controlPanels", _controlPanels).Add("PauseingUI", PauseingUI).Add("_progress", _progress);
    fields.Add("_logo", _logo).Add("_DieInDamage", _DieInDamage).Add("_hurtFlash", _hurtFlash);
    fields.Add("conterDieFxDuration", conterDieFxDuration).Add("_curveCover", _curveCover);
    fields.Add("_TransitBionCurveRevive", _TransitBionCurveRevive).Add("_TransitionBlack", _TransitionBlack);
}

void BattleUiManager::Start() {
    PaintCover(1);
    if (!_initialized) {
        _sceneName->Words.clear();
    }
}

void BattleUiManager::Initialize() {
    _InteractHint = FindBelowActive("CanvasThatDontIntreactWith/InteractHint");
    _interctHintIcon = _InteractHint->Find("Icon")->Get<Image>();
    _interctHintText = _InteractHint->Find("Key/Text")->Get<Text>();
    _interactVerb = TextLocalizer(*_InteractHint->Find("Words")->Get<Text>());
    if (_instance && _instance.Get() != this) {
        throw std::logic_error("不可以有兩個以上的BattleUiManager");  // untranslated
    }
    ShowSceneName();
    _statusBar = FindFirst<StatusBars>();
    if (_statusBar) {
        _statusBar->Refresh();
    }
    _instance = *this;
    BattleManager::Instance().UI = Owner();
    QSManager::Instance->SetPause(false);
    _initialized = true;
    PaintCover(1);
    if (Object* setting = Owner().Find("TopRight/Setting")) {
        setting->GetOrAdd<Button>().Clicked = {[] {
            // The settings page doesn't open while the hero enters a stage, because no key could close the
            // page then.
            if (QSManager::Instance->HeroCanMove()) {
                pellorin::NavQueue::Push(*pellorin::SystemOptionsUiMainNav::Instance);
            }
        }};
    }
}

void BattleUiManager::ShowSceneName() {
    pellorin::SceneEvent* stage = pellorin::SceneEvent::FindBy(ActiveScene().Name());
    const ISceneDataManager* older = ScenesUtility::SceneDataManager();
    std::string name;
    if (!stage || stage->ShowsName) {
        name = stage ? stage->GetName(*pellorin::AssetManager::Instance) : "";
        name = name.empty() && older ? older->Name() : name;
    }
    if (HeroManager::IsReviving) {
        TelportingName = NameBeside(QSManager::Instance->UserData.SavePointName);
    }
    _stage = TelportingName.empty() ? name : std::exchange(TelportingName, {});
    ShowTranslated(*_sceneName, pellorin::Translate(_stage));
}

// --- A frame ---

void BattleUiManager::UpdateWith() {
    if (!_initialized) {
        return;
    }
    const float dt = Time().UnscaledDelta;
    CanvasOptimizer.RefreshActives();
    FollowLanguage();
    if (IsTimesUp(_counterDieFx, dt)) {
        SetTimeScale(1, kTimeWriter);
    }
    UpdateCover(dt);
    if (_coverAlpha == 0 && HeroManager::CanControlled() && std::exchange(SaveSlotsUi::IsPictureDue, false)) {
        SaveSlotsUi::TakeScreenShot();
    }
    if (_statusBar) {
        _statusBar->Refresh();
    }
    RefreshInteractHint();
    const IHero* hero = IHero::Instance.Get();
    if (hero && hero->ActionProgress()) {
        SetProgress(hero->ActionProgress()->rate());
    }
    _hurtingFlashCounter -= dt;
    constexpr float kClearCoverAlpha = 0.1f;
    if (_coverAlpha < kClearCoverAlpha && hero && hero->HealthGauge() && hero->HealthGauge()->rate() <= 0) {
        // In the first ten seconds of a stage, the hero's health isn't checked. His death ends this time, so
        // that the death message appears at once.
        _hurtingFlashCounter = -1;
    }
    if (_hurtingFlashCounter < 0 && IsTimesUpLoop(_healthCheckCounter, kHealthCheckSeconds, dt)) {
        CheckHealth();
    }
}

void BattleUiManager::FollowLanguage() {
    const std::string& language = SaveUniversal::Current.Language_String;
    if (language != _language) {
        _language = language;
        RefreshUILocalization();
    }
}

void BattleUiManager::RefreshUILocalization() {
    _verb = {};
    ShowTranslated(*_sceneName, pellorin::Translate(_stage));
    for (const Ref<LocalizeOnStart>& label : _uiLocaliaztion) {
        if (label) {
            label->ChangeLanguage();
        }
    }
}

void BattleUiManager::SwitchTraditionalChinese() {
    LocalizationManager::Instance->SetLanguage(Language::TraditionalChinese);
}
void BattleUiManager::SwitchSimpifedChinese() {
    LocalizationManager::Instance->SetLanguage(Language::SimpifedChinsese);
}
void BattleUiManager::SwitchEnglish() {
    LocalizationManager::Instance->SetLanguage(Language::English);
}

// --- The black cover ---

void BattleUiManager::BlackCoverTransit(const Curve& curve) {
    _TransitBionCurve = curve;
    _time = 0;
}

void BattleUiManager::BlackCoverClear() {
    _TransitBionCurve.reset();
    _coverAlpha = 0;
    _DieInDamage->Play(Clear);
}

void BattleUiManager::UpdateCover(float dt) {
    if (!_TransitBionCurve) {
        return;
    }
    _time += dt;
    PaintCover(_TransitBionCurve->At(_time));
    if (_coverAlpha <= 0) {
        CoverShade = 0;
    }
}

void BattleUiManager::PaintCover(float alpha) {
    _coverAlpha = alpha;
    _TransitionBlack->Tint = {CoverShade, CoverShade, CoverShade, alpha};
}

// --- The prompt ---

// Returns the verb of the object that the interact key would use. Like the key, this prefers objects with the
// older interface.
std::string_view BattleUiManager::VerbInReach() {
    if (const IInteract* older = Interactable::InReach()) {
        return older->Verb();
    }
    const pellorin::Interactables* things = pellorin::Interactables::Current;
    const pellorin::IInteractable* thing = things ? things->LastInteractable() : nullptr;
    return thing ? thing->Verb() : "";
}

bool BattleUiManager::ShowingInteractHint() {
    return QSManager::Instance->HeroCanMove() && !VerbInReach().empty();
}

std::string BattleUiManager::KeyCache() {
    for (const KeyConfigPair& pair : SaveUniversal::KeyConfig()) {
        if (pair.InputName == InputName::Interact && !pair.KeyCodes.empty()) {
            return KeyLabel(pair.KeyCodes.front());
        }
    }
    return {};
}

void BattleUiManager::ShowInteractKey(Text& key, Image& button) {
    const auto& buttons = pellorin::AssetManager::Instance->joystickButtons;
    const Picture* glyph = keys::IsUsingJoystick() ? buttons.GetInteractButton() : nullptr;
    pellorin::SetSpriteAndEnable(button, glyph);
    key.Owner().Parent()->SetActive(!glyph);
    ShowTranslated(key, glyph ? "" : KeyCache());
}

void BattleUiManager::RefreshInteractHint() {
    constexpr float kAlmostClear = 0.01f;
    const bool due = ShowingInteractHint() && !Porting::IsMobile, opens = due && !_InteractHint->ActiveSelf();
    _InteractHint->SetActive(due);
    if (!due) {
        return;
    }
    // The panel is almost invisible in its first frame, because new letters only appear one frame later.
    _InteractHint->Get<CanvasGroup>()->Alpha = opens ? kAlmostClear : 1;
    ShowInteractKey(*_interctHintText, *_interctHintIcon);
    if (const std::string_view verb = VerbInReach(); verb != std::exchange(_verb, verb)) {
        _interactVerb.SetOriginText(verb);
    }
}

// --- For scripts and pages ---

void BattleUiManager::Pause() {
    PauseingUI->SetActive(true);
    QSManager::Instance->SetPause(true);
    const pellorin::UserStatus& status = pellorin::UserStatus::Current();
    for (pellorin::WeaponData2Base* weapon : {status.MainWeapon(), status.SubWeapon()}) {
        if (weapon) {
            weapon->Mute();
        }
    }
}

void BattleUiManager::UnPause() {
    PauseingUI->SetActive(false);
    QSManager::Instance->SetPause(false);
}

bool BattleUiManager::InCutScene() {
    const BattleUiManager* display = Instance();
    return display && display->PauseingUI && display->PauseingUI->ActiveSelf();
}

void BattleUiManager::GotoMainTitle() {
    if (!BattleManager::CanLoadScene) {
        LogError("!BattleManager.CanLoadScene");
        return;
    }
    LoadScene(ArcadeSetting::IsArcadeMode() ? ArcadeSetting().ArcadeMaintitleName : _logo);
    pellorin::MainEngine::Instance()->HeroControlState->GotoMainTitle();
}

void BattleUiManager::ToggleControlPanels(bool yes) {
    pellorin::Toggle(_controlPanels, yes);
}

void BattleUiManager::SetProgress(float progress) {
    _progress.SetShowing(progress > 0);
    _progress.Refresh(progress);
}

// --- Hurt and death ---

void BattleUiManager::CheckHealth() {
    const IHero* hero = IHero::Instance.Get();
    if (!hero || !hero->HealthGauge()) {
        return;
    }
    // If a dish heals the hero at the moment of his death, he is still dead.
    const bool isDead = HeroManager::Instance && HeroManager::Instance->IsDead();
    const float health = isDead ? 0 : hero->HealthGauge()->value;
    // The screen doesn't flash if a dish lowers the hero's health. For example, when he spits out a dish that
    // has raised his maximum health, his health falls to the new maximum.
    const bool isUnharmed = health == hero->HealthGauge()->max || (health > 0 && hero->LosesHealthUnhurt());
    if (health < _lastHealth && !isUnharmed) {
        HurtFlash();
        if (health <= 0) {
            ShowDieUi();
        }
    }
    _lastHealth = health;
}

void BattleUiManager::HurtFlash() {
    _hurtFlash->Play(_HurtFlash, 0, 0);
    if (auto* sound = _hurtFlash->Owner().Get<SoundEmitter>()) {
        sound->Play();
    }
}

void BattleUiManager::ShowDieUi() {
    // Shows the display again if a developer has hidden it. Without the death message the hero wouldn't
    // revive.
    Owner().SetActive(true);
    SetTimeScale(0, kTimeWriter);
    BattleManager::Instance().CameraShake("Hit");
    _counterDieFx = conterDieFxDuration;
    ToggleControlPanels(false);
    pellorin::MainEngine::Instance()->Input->Destroy();
    _DieInDamage->Play(DieMessage, 0, 0);
}

void BattleUiManager::Revive() {
    pellorin::BossDefeatFx::Defating = false;
    if (Simmer::LastSeen) {
        Simmer::LastSeen->SetShowing(true);
    }
    HeroManager& hero = *HeroManager::Instance;
    UserData& record = QSManager::Instance->UserData;
    BattleManager& battle = BattleManager::Instance();
    ++record.DeathCount;
    if (battle.CameraController) {
        battle.CameraController->SetTarget(&hero.Owner());
    }
    ToggleControlPanels(true);
    _DieInDamage->Play(Clear);
    record.DPSRecord /= 2;  // helps the player: with a lower record, DPSHealthComsumer hurts enemies faster
    if (HeroStatusListener) {
        HeroStatusListener->Revived();
    }
    hero.Revive(hero.Health().max);
    hero.Will.SetRate(kRevivedWill);  // reduces the hero's will, which was filled by `Revive`
    HeroManager::IsReviving = true;
    if (record.SceneName.empty()) {
        BattleManager::LoadScene(ActiveScene().Name(), "");
        battle.StartPosition();
    } else {
        battle.Telport(record.SceneName, record.SavePointName, true);
    }
    ++DeathCount;
    pellorin::UiBuffShop& shop = *pellorin::UiPages::Instance().BuffShop;
    shop.ReGenerateData();
    shop.CanOpen = true;
}

void BattleUiManager::ShowKindnessBuff() {
    StartRoutine([]() -> Routine {
        co_await Seconds(kHelpOfferDelay);
        pellorin::ConfirmingDiaBox::Show(pellorin::Translate(DoYouNeedRevivingBuff), {.Confirm = [] {
                                             DamageModuleHeroDiffcult::KindnessSpellCount += kKindnessHits;
                                             DeathCount = 0;
                                             UINavigatorInput::Instance().SetCurrent(nullptr);
                                         }});
    });
}

}  // namespace redev::quastel
