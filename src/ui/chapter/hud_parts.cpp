/*
 * Shows short messages in reused lines, brings the hero back after death, and lets a stuck player
 * give up by holding a button. The lines are collected once in Awake, and Log then moves the
 * oldest one to the end and refills it. Both revival components set a counter that their Update
 * counts down. One then calls the shared event, which a stage can replace, and the other calls a
 * default event of its own. The held button also works with a counter, which releasing it sets
 * back to 0.
 */
#include "ui/chapter/hud_parts.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/extension.h"
#include "framework/geometry.h"
#include "framework/hierarchy.h"
#include "hero/hero_manager.h"
#include "host/base/log.h"
#include "host/scene/scene.h"
#include "localization/translated_words.h"
#include "ui/chapter/battle_ui_manager.h"

namespace redev::quastel {
namespace {

constexpr float kReviveDelay = 0.1f;
constexpr float kCallSeconds = 3;
// Nearly 1 / kCallSeconds, so the bar begins at 3 * 0.33 = 0.99 and sinks towards 0 while the
// button is held. If kCallSeconds changes, this must change too.
constexpr float kProgressPerSecond = 0.33f;

// Translates a text. Numbers and other texts without a translation stay as they are.
std::string TranslateWords(std::string_view text) {
    // Translate is only called for a text that the dictionary contains. Without a manager, the
    // text is returned as it is.
    const LocalizationManager* manager = LocalizationManager::Instance;
    std::string words(text);
    return manager && manager->TheDictionary().contains(words) ? manager->Translate(text) : words;
}

}  // namespace

// --- Messages ---

void ConsoleLine::Fields(FieldList& fields) {
    fields.Add("_Text", _Text).Add("_Center", _Center).Add("_Right", _Right).Add("Paper", Paper);
    fields.Add("_animator", _animator);
}

void ConsoleLine::Refresh(std::string_view content, std::string_view center, std::string_view right) {
    ShowTranslated(*_Text, content);
    ShowTranslated(*_Center, center);
    ShowTranslated(*_Right, right);
    // The text must be set before this, because its new width is measured here. If only the first
    // column is used, a text 200 points wide gets a panel of 200 + 2 * 14 = 228 points. Otherwise
    // the panel is as wide as the whole line.
    if (Paper) {
        const bool isOne = center.empty() && right.empty();
        Paper->SetSize({isOne ? _Text->Layout().Size().x + 2 * kMargin : Owner().Get<Rect>()->Size().x,
                        Paper->Size().y});
    }
    _animator->Play(Clear, 0, 0);
    _animator->Play(Show, 0, 0);
}

void ConsoleLine::Stay() {
    // Skips the beginning of the clip, so a repeated message doesn't appear anew as it does after
    // Refresh.
    _animator->Play(Show, 0, kShownProgress);
}

void ScreenConsole::Awake() {
    std::vector<ConsoleLine*> lines;
    Owner().CollectBelow(lines, true);
    _qLines.assign(lines.begin(), lines.end());
    Instance = *this;
}

void ScreenConsole::Log(std::string_view text, std::string_view center, std::string_view right) {
#ifndef NDEBUG
    LogMessage(fmt::format("{},{},{}", text, center, right));
#endif
    if (_qLines.empty()) {
        return;
    }
    const std::array message{TranslateWords(text), TranslateWords(center), TranslateWords(right)};
    // Compares all three translated columns and stores the message in the same step. Only the
    // newest message counts: after A, B, A the second A gets a line of its own.
    if (std::exchange(_newest, message) == message) {
        _qLines.back()->Stay();
        return;
    }
    std::ranges::rotate(_qLines, _qLines.begin() + 1);
    ConsoleLine& line = *_qLines.back();
    line.Refresh(message[0], message[1], message[2]);
    // The order in `_qLines` doesn't move anything on the screen, so the object must also be
    // placed after its siblings.
    line.Owner().SetSiblingIndex(_qLines.size());
}

// --- After the hero's death ---

const AtScenesEnd forgetStagesWay([] {
    // The pointer is static and would otherwise carry a stage's own event into the next scene.
    ReviveAvailibleReciever::ReviveEvent = std::make_shared<ReviveEvent>();
});

void ReviveEvent::Revive() {
    if (BattleUiManager* display = BattleUiManager::Instance()) {
        display->Revive();
    }
}

void ReviveAvailibleReciever::Fields(FieldList& fields) {
    fields.Method("CanRevive", &ReviveAvailibleReciever::CanRevive);
}

void ReviveAvailibleReciever::CanRevive() {
    if (BattleUiManager* display = BattleUiManager::Instance()) {
        display->BlackCoverFade();
    }
    // Another call before the time is up starts the delay again.
    _counter = kReviveDelay;
}

void ReviveAvailibleReciever::Update(float dt) {
    if (IsTimesUp(_counter, dt)) {
        // The event is read only now, so a stage can still replace it during the delay. It must
        // not be null.
        ReviveEvent->Revive();
    }
}

void DelayRevive::OnEnable() {
    _counter = kReviveDelay;
}

void DelayRevive::Update(float dt) {
    if (IsTimesUp(_counter, dt)) {
        quastel::ReviveEvent().Revive();
    }
}

void CallSimmer::Fields(FieldList& fields) {
    fields.Add("_nameText", _nameText).Add("_descriptionText", _descriptionText).Add("_button", _button);
}

void CallSimmer::OnPointerEnter(const PointerEvent&) {
    BattleUiManager::Instance()->SetProgress(0);
    ShowTranslated(*_nameText, pellorin::Translate(_name));
    // Chosen once when the pointer enters. The text doesn't follow if the button becomes usable
    // while the pointer stays.
    ShowTranslated(*_descriptionText,
                   pellorin::Translate(_button->Interactable ? _description : NotEnoughFood));
}

void CallSimmer::OnPointerExit(const PointerEvent&) {
    BattleUiManager::Instance()->SetProgress(0);
}

void CallSimmer::OnPointerDown(const PointerEvent&) {
    if (_button->Interactable) {
        _timeCounter = kCallSeconds;
    }
}

void CallSimmer::LateUpdate(float dt) {
    // At 0 nobody is holding the button, and the bar is left to the display.
    if (_timeCounter <= 0) {
        return;
    }
    BattleUiManager::Instance()->SetProgress(_timeCounter * kProgressPerSecond);
    // The time is checked first, so it also runs while there is no hero.
    if (IsTimesUp(_timeCounter, dt) && HeroManager::Instance) {
        HeroManager::Instance->Health().SetRate(0);
    }
}

// --- The start of a stage ---

CameraBlackBlocker* CameraBlackBlocker::Instance() {
    return FindOnce<CameraBlackBlocker>().Get();
}

void EanbleMainCameraWhenStart::Start() {
    if (CameraBlackBlocker* blocker = CameraBlackBlocker::Instance()) {
        blocker->Owner().SetActive(false);
    }
}

}  // namespace redev::quastel
