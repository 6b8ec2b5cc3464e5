/*
 * Slides in a screen with the statistics of the game, counts its numbers up one after the other,
 * and leads on to the next game. `ResultUI` gives each counter its target, while `ResultUIOpener`
 * moves `Progress` and starts the pipeline when the parts are far enough. The pipeline then
 * enables one counter at a time. A confirmation during all this completes the display, and a later
 * one closes the screen, grants the achievement and saves.
 */
#include "ui/chapter/result_screen.h"

#include <algorithm>

#include "components/fx_items.h"
#include "engine/extension.h"
#include "engine/main_engine.h"
#include "engine/settings.h"
#include "engine/ui.h"
#include "framework/hierarchy.h"
#include "host/input/input.h"
#include "localization/translated_words.h"
#include "progress/achievements.h"
#include "progress/game_manager.h"
#include "progress/title/new_game_plus.h"
#include "progress/user_status.h"
#include "ui/remake/teleport_page.h"

namespace redev::quastel {
namespace {

using pellorin::Achievement;

constexpr int kMaxShown = 99999, kThousand = 1000;
constexpr int kTopDifficulty = 3;
// While the screen opens, its `Progress` grows by kEntranceSpeed per second. While the screen closes,
// `Progress` shrinks by kExitSpeed per second. The counters start at kCountingProgress.
constexpr float kCountingProgress = 2, kEntranceSpeed = 2, kExitSpeed = 5;
constexpr float kPartDelay = 0.05f;
constexpr float kCountSeconds = 0.5f;

constexpr const char* kFixedLabels[] = {
    "Center/Time/Key", "Center/Title (1)",      "Center/Difficullty/Key", "Center/Total Damage Output/Key",
    "Center/Dps/Key",  "Center/Total Hurt/Key", "Center/DeathCount/Key",  "Center/Foot/Confirm/Text",
};

void TakePointer(Object& screen, bool takes) {
    auto& group = screen.GetOrAdd<CanvasGroup>();
    // Both change together, so that the screen doesn't catch clicks while it slides out.
    group.Interactable = group.BlocksPointer = takes;
}

}  // namespace

// --- Counting ---

void RedevFxSlidingNumberAdder::Show(float share) {
    _share = std::min(share, 1.0f);
    auto& display = *Owner().Get<RedevFxSlidingNumber>();
    // A `double` keeps large targets exact, which a `float` can't do for every number above
    // 16777216. The fraction is cut off: half of 99999 shows 49999.
    display.number = static_cast<uint32_t>(static_cast<double>(TargetNumber) * _share);
    display.apply_editor();
}

void RedevFxSlidingNumberAdder::Update(float dt) {
    if (!IsDone()) {
        // A key completes only the counter that is running. The next ones still count.
        Show(host::AnyKeyDown() ? 1 : _share + dt / kCountSeconds);
    }
}

void RedevFxSlidingNumberAdderPipline::Fields(FieldList& fields) {
    fields.Add("FxCountering", FxCountering).Add("Completed", Completed);
}

void RedevFxSlidingNumberAdderPipline::Start() {
    FxCountering = FxCounting::Init(*FxCountering->Owner().GetBelow<SoundSource>());
}

void RedevFxSlidingNumberAdderPipline::Clear() {
    _index = 0;
    _counters.clear();
    Owner().CollectBelow(_counters, true);
    // All counters stop here, and `Update` starts them again one by one in the order of
    // `_counters`.
    for (RedevFxSlidingNumberAdder* counter : _counters) {
        counter->SetEnabled(false);
        counter->Clear();
    }
}

void RedevFxSlidingNumberAdderPipline::Finish() {
    // Lets `Update` run once more: with `_index` at the end it plays `Completed` and disables the
    // pipeline.
    SetEnabled(true);
    std::ranges::for_each(_counters, &RedevFxSlidingNumberAdder::Finish);
    _index = _counters.size();
}

void RedevFxSlidingNumberAdderPipline::Update(float) {
    if (_index < _counters.size()) {
        FxCountering->Play();
        _counters[_index]->SetEnabled(true);
        // Adds 1 when the counter is done and 0 otherwise, so the next one waits for it.
        _index += _counters[_index]->IsDone();
        return;
    }
    SetEnabled(false);
    if (Completed) {
        Completed->Play();
    }
}

// --- The result screen ---

void ResultUI::Fields(FieldList& fields) {
    fields.Add("MasterLerper", MasterLerper).Add("Difficulty", Difficulty);
    fields.Add("PlayTimeHour", PlayTimeHour).Add("PlayTimeMinutes", PlayTimeMinutes);
    fields.Add("PlayTimeSeconds", PlayTimeSeconds).Add("TotalDamageOutput", TotalDamageOutput);
    fields.Add("DPSHighScore", DPSHighScore).Add("TotalHurt", TotalHurt).Add("DeathCount", DeathCount);
    fields.Add("KiloOuput", KiloOuput).Add("KiloHurt", KiloHurt);
}

void ResultUI::over9000(float number, Object& kilo, RedevFxSlidingNumberAdder& counter) {
    const int whole = TruncateToInt(number);
    // 99999 is shown in full, but 123456 becomes 123 and `kilo` appears. The rest is cut off, not
    // rounded.
    const bool isMany = whole > kMaxShown;
    kilo.SetActive(isMany);
    counter.TargetNumber = isMany ? whole / kThousand : whole;
}

void ResultUI::Refresh() {
    if (_labels.empty()) {
        for (const char* label : kFixedLabels) {
            _labels.emplace_back(*Owner().Find(label)->Get<Text>());
        }
    }
    redev::Refresh(_labels);
    const UserData& record = QSManager::Instance->UserData;
    // Serves for the seconds in a minute and the minutes in an hour: 7384 seconds become 2, 3 and
    // 4.
    constexpr int kMinute = 60;
    const int seconds = TruncateToInt(record.PlayTimeInSeconds);
    PlayTimeHour->TargetNumber = seconds / kMinute / kMinute;
    PlayTimeMinutes->TargetNumber = seconds / kMinute % kMinute;
    PlayTimeSeconds->TargetNumber = seconds % kMinute;
    ShowTranslated(*Difficulty, record.GetDifficultyName());
    over9000(record.TotoalDamageOuput, *KiloOuput, *TotalDamageOutput);
    over9000(record.TotoalHurt, *KiloHurt, *TotalHurt);
    DPSHighScore->TargetNumber = TruncateToInt(record.DPSRecord);
    DeathCount->TargetNumber = record.DeathCount;
    for (const auto& counter : {PlayTimeHour, PlayTimeMinutes, PlayTimeSeconds, TotalDamageOutput,
                                DPSHighScore, TotalHurt, DeathCount}) {
        counter->Clear();
    }
}

// --- Opening and closing ---

ResultUIOpener* ResultUIOpener::Instance() {
    return FindOnce<ResultUIOpener>().Get();
}

void ResultUIOpener::Fields(FieldList& fields) {
    fields.Add("ResultUI", ResultUI).Add("Pipline", Pipeline).Add("FxConfirm", FxConfirm);
}

void ResultUIOpener::Start() {
    Pipeline->SetEnabled(false);
    FxConfirm->Stop();
    _showing = false;
    ResultUI->Owner().SetActive(false);
}

void ResultUIOpener::Open() {
    Pipeline->SetEnabled(false);
    Pipeline->Clear();
    FxConfirm->Stop();
    _showing = true;
    ResultUI->Owner().SetActive(true);
    ResultUI->Refresh();
    for (const Ref<LerperBase>& part : ResultUI->MasterLerper->Lerpers) {
        // Moves the part to its start. Otherwise the whole screen would be visible for a moment.
        part->Update(0);
    }
    TakePointer(ResultUI->Owner(), true);
}

// Only starts the closing. The screen's object stays active, and `Update` slides it out.
void ResultUIOpener::Close() {
    TakePointer(ResultUI->Owner(), false);
    _showing = false;
}

void ResultUIOpener::Update(float dt) {
    MasterLerper& parts = *ResultUI->MasterLerper;
    parts.Delay = kPartDelay;
    if (_showing) {
        // `Progress` keeps falling while the screen is closed. After ten seconds it is about -49,
        // and without this limit the next opening would take about 25 seconds to get back to 0.
        const float before = std::max(parts.Progress, 0.0f);
        parts.Progress = before + kEntranceSpeed * dt;
        // True only in the frame that crosses the mark. The pipeline disables itself at its end,
        // and a check of the new value alone would start it again in the next frame.
        if (before < kCountingProgress && parts.Progress >= kCountingProgress) {
            Pipeline->SetEnabled(true);
        }
    } else {
        Pipeline->SetEnabled(false);
        // Drops what `Progress` gathered while the screen was open, so that the closing starts at
        // 1 at most.
        parts.Progress = std::min(parts.Progress, 1.0f) - kExitSpeed * dt;
        FxConfirm->Stop();
    }
}

// Returns false if there was nothing left to complete. Only then does `Use` close the screen.
bool ResultUIOpener::ShowAll() {
    MasterLerper& parts = *ResultUI->MasterLerper;
    if (parts.Progress >= kCountingProgress && Pipeline->IsDone()) {
        return false;
    }
    parts.Progress = std::max(parts.Progress, kCountingProgress);
    Pipeline->Finish();
    return true;
}

void ResultUINavigation::Use() {
    ResultUIOpener& opener = *ResultUIOpener::Instance();
    _press.Begin();
    // Keys still call this function while the result screen slides out.
    if (!opener.Showing() || !_press.Counts()) {
        return;
    }
    if (opener.ShowAll()) {
        _press.Spend();
        return;
    }
    // From here on the function runs once for each opening, because `Close` ends `Showing`.
    opener.Close();
    if (FxManager* effects = Owner().Get<FxManager>()) {
        effects->Stop();
    }
    const UserData& record = QSManager::Instance->UserData;
    const int difficulty = std::max(record.Difficulty, record.difficulty2);
    constexpr Achievement kAchievements[] = {Achievement::None, Achievement::ACHIEVEMENT_Diffculty1,
                                             Achievement::ACHIEVEMENT_Diffculty2,
                                             Achievement::ACHIEVEMENT_Diffculty3};
    if (difficulty > 0) {
        // A difficulty above 3 earns the same achievement as 3, and 0 earns none.
        pellorin::AchievementManager::GainAchievement(kAchievements[std::min(difficulty, kTopDifficulty)]);
    }
    if (difficulty < kTopDifficulty) {
        Confirm();
    }
    SaveUniversal::Current.MaxDifficulty = kTopDifficulty;
    SaveUniversal::Current.Save();
}

void ResultUINavigation::Confirm() {
    pellorin::MainEngine& engine = *pellorin::MainEngine::Instance();
    // Comes first, because otherwise it could take the input away from the page or dialogue that
    // opens next.
    UINavigatorInput::Instance().SetCurrent(nullptr);
    if (pellorin::UserStatus::Current().NewGamePlus) {
        pellorin::TeleportingUiRemake::Open(engine, nullptr);
    } else {
        engine.Ui->Dialogue(pellorin::Translate(NewGameConfirmText),
                            pellorin::ConfirmToNewGamePlus::Callback());
    }
}

}  // namespace redev::quastel
