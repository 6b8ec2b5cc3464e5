#include "dialogue/talking_bubble.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "dialogue/last_words.h"
#include "engine/extension.h"
#include "engine/main_engine.h"
#include "engine/screen_controls.h"
#include "engine/settings.h"
#include "engine/user_input.h"
#include "framework/collections.h"
#include "framework/hierarchy.h"
#include "hero/hero_manager.h"
#include "hero/keys.h"
#include "host/base/smooth.h"
#include "host/drawing/camera.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host/ui/pointer.h"
#include "localization/translated_words.h"
#include "progress/experience.h"
#include "progress/game_manager.h"
#include "ui/chapter/battle_ui_manager.h"
#include "ui/chapter/papers.h"

namespace redev::quastel {
namespace {

constexpr float kMinLineTime = 1;    // seconds for which a complete line stays visible at least
constexpr int kRepeatedLetters = 5;  // number of letters that are typed again after an interruption
constexpr float kMargin = 27;        // points between the text and the bubble's edge
constexpr float kFirstHeight = 60;   // height of a bubble with one line, in points
constexpr float kSmoothSeconds = 0.2f;
constexpr float kLingerTime = 2;  // seconds for which a talk stays visible after an interruption
constexpr Color kInterruptedTint{0.5f, 0.5f, 0.5f};
// the hero counts as near if he is within this distance of the speaker, in units
constexpr float kHearingDistance = 3;
// a speaker who is nearer to the edge of the screen than this counts as leaving, in units
constexpr float kLeavingMargin = 0.15f;
constexpr float kReturnMargin = 0.5f;  // a speaker who has left must come this far into view again, in units
// in units; if the hero is farther from the speaker than this, his prompt can't touch the bubble
constexpr float kMaxPromptDistance = 2.5f;
constexpr float kScreenMargin = 0.1f;  // distance between the bubble and the edge of the screen, in units
// size of the hero's bars in the upper left corner, as fractions of the screen
constexpr Vec2 kBarsSize{0.25f, 0.18f};
// how far the bubble can move down before it covers the speaker, in units
constexpr float kGapAboveHead = 0.4f;
// how much lower the bubble is above a sign than above a person, in units
constexpr float kDropAboveSign = 0.78f;
// In units. If the bubble were higher, it would seem to belong to somebody else.
constexpr float kHeightAboveSpeaker = 2.2f;
// Width of the buttons at the right edge, as a fraction of the screen's width.
constexpr float kButtonsWidth = 0.1f;
// As a fraction of the screen's width. If the bubble is nearer to the bars or the buttons than this, it
// starts to move down.
constexpr float kSinkDistance = 0.1f;

// Returns how far the bubble must move so that the whole bubble is on the screen, and not behind the hero's
// bars or the buttons. At its new place the bubble may cover the speaker: see ShiftBesideSpeaker.
Vec2 ShiftIntoView(const host::Area& bubble) {
    const Camera* camera = Camera::Main();
    if (!camera) {
        return {};
    }
    const float left = bubble.min.x, right = bubble.max.x;
    const auto seen = camera->VisibleArea();
    const Vec2 size = seen.max - seen.min;
    const float aside = std::max(seen.min.x + kScreenMargin - left, 0.0f) +
                        std::min(seen.max.x - kScreenMargin - right, 0.0f);
    const float fromBars = (left + aside - seen.min.x) / size.x - kBarsSize.x;
    const float fromButtons = (seen.max.x - right - aside) / size.x - kButtonsWidth;
    const float sunk = 1 - std::clamp(std::min(fromBars, fromButtons) / kSinkDistance, 0.0f, 1.0f);
    const float highest = seen.max.y - std::max(sunk * kBarsSize.y * size.y, kScreenMargin);
    const float lowest = seen.min.y + kScreenMargin;
    return {aside, std::min(highest - bubble.max.y, std::max(lowest - bubble.min.y, 0.0f))};
}

// Returns how many seconds players need to read the line: half a second to notice it, and a second for each
// twenty Latin letters. A Chinese, Japanese or Korean letter counts as two or three Latin ones.
float SecondsToRead(const host::TextLayout& line) {
    constexpr float kNoticeTime = 0.5f, kTimePerLetter = 0.05f;
    return kNoticeTime + kTimePerLetter * LatinLetters(line);
}

// Returns whether the hero is in a conversation, or people come to him for one. The bubble must be hidden
// then, because its speaker may be one of these people.
bool IsHeroHeld() {
    return BattleUiManager::InCutScene() || QSManager::Instance->Talking();
}

// Returns true if the hero is away, for example when he goes through a door or is dead. Then the talk waits:
// otherwise it would count as seen.
bool IsHeroAway() {
    return QSManager::Instance->Pause() || (HeroManager::Instance && HeroManager::Instance->IsDead());
}

// Returns whether a finger has tapped this area of the world. Fingers that move the stick or press a button
// don't count.
bool IsTapped(const host::Area& area) {
    constexpr float kMaxMove = 20;  // a finger that has moved farther than this doesn't tap, in points
    const Camera* camera = Camera::Main();
    const auto isOnButton = [](Vec2 place) {
        const Object* under = InterfaceAt(place);
        return under && under->GetAbove<pellorin::VirtualButton>();
    };
    return camera && std::ranges::any_of(Touches(), [&](const Touch& touch) {
               return touch.Phase == TouchPhase::Ended && Distance(touch.From, touch.Place) < kMaxMove &&
                      area.Contains(camera->ScreenToWorld(touch.Place).XY()) && !isOnButton(touch.Place);
           });
}

// Returns how far the bubble must move sideways so that it is beside the speaker, not above him. It goes to
// the side where the screen has more space.
float ShiftBesideSpeaker(float speaker, const host::Area& bubble) {
    constexpr float kHalfWidth = 0.45f;  // in units: half of the speaker's width, and a gap
    const Camera* camera = Camera::Main();
    if (!camera) {
        return 0;
    }
    const auto seen = camera->VisibleArea();
    return speaker < seen.Center().x
               ? std::max(speaker + kHalfWidth, seen.min.x + kScreenMargin) - bubble.min.x
               : std::min(speaker - kHalfWidth, seen.max.x - kScreenMargin) - bubble.max.x;
}

}  // namespace

TalkingBubbleManager* TalkingBubbleManager::Instance() {
    return FindOnce<TalkingBubbleManager>().Get();
}

void TalkingBubbleManager::Fields(FieldList& fields) {
    fields.Add("_root", _root).Add("_BubbleRoot", _BubbleRoot).Add("_Text", _Text).Add("_tachie", _tachie);
    fields.Add("Frame", Frame).Add("KeyToGoOn", KeyToGoOn);
    fields.Add("_TypeWriterFx", _TypeWriterFx).Add("_fx", _fx).Add("_characters", _characters);
}

void TalkingBubbleManager::Start() {
    FindOnce<TalkingBubbleManager>() = *this;
    Hide();
}

bool TalkingBubbleManager::IsEnd() const {
    return _state != State::Speaking || !_queue;
}

void TalkingBubbleManager::Talk(ITalkingQeueue& queue) {
    if (_state == State::Passed && IsCurrent(queue)) {
        _state = State::Speaking;  // the hero has come back to the speaker
        return;
    }
    if (!IsEnd() || _state == State::Waiting || QSManager::Instance->Pause()) {
        return;
    }
    _dia = queue.Dialogue();
    _queue = queue;
    SpeakFrom(0);
}

void TalkingBubbleManager::SpeakFrom(int line) {
    _index = line;
    _state = State::Speaking;
    _Text->Tint = Color();
    _BubbleRoot->SetSize({_BubbleRoot->Size().x, kFirstHeight});
    _vel = 0;
    _fx->Play();
    Next();
}

void TalkingBubbleManager::Next() {
    if (!_queue) {
        return;
    }
    const auto next = static_cast<size_t>(_index++);
    if (next < _dia.Lines.size()) {
        Show(_dia.Lines[next]);
        return;
    }
    _state = State::Silent;
    _fx->End();
    RewardTalk();
    // this is the last step, because the callback may start the next talk
    std::exchange(_queue, nullptr)->EndOfDialogue();
}

void TalkingBubbleManager::RewardTalk() const {
    pellorin::Dialogues2* heard = pellorin::Dialogues2::FindByKey(_dia.Key);
    ExpManager* experience = ExpManager::Instance();
    if (heard && pellorin::LastWords::MarkHeard(*heard) && experience) {
        experience->Generate(heard->Exp, _worldPosition);
    }
}

void TalkingBubbleManager::Show(const TalkData& line) {
    _queue->LineStarted(line);
    if (IHero::Instance) {
        _worldPosition = IHero::Instance->WorldPosition();
    }
    FindSpeaker();
    _Text->VisibleLetters = _lettersShownAtOnce = 0;
    _sourceText = line.Text;
    Write();
    const Character* speaker = _characters->GetCharacter(line.Name);
    Frame->SetActive(speaker != nullptr);
    if (speaker) {
        _tachie->Look = speaker->GetPortraitSprite(line.Emotion);
    } else {
        // nobody speaks the text on a sign, so all letters appear at once
        ShowAtOnce(_Text->Layout().LetterCount());
    }
}

void TalkingBubbleManager::Write() {
    _language = SaveUniversal::Current.Language_String;
    ShowTranslated(*_Text, pellorin::Translate(_sourceText));
    Rect& room = *_Text->Owner().Get<Rect>();
    room.SetSize({room.Size().x, _Text->WantedSize(room.Size().x).y});
}

bool TalkingBubbleManager::IsLineRead() const {
    return _Text->VisibleLetters > _Text->Layout().LetterCount();
}

bool TalkingBubbleManager::IsRead() const {
    return _queue && _index == static_cast<int>(_dia.Lines.size()) && IsLineRead();
}

// `VisibleLetters` continues to rise after the last letter, so it also shows how long the line was visible.
// The first `_lettersShownAtOnce` letters appeared without typing. They took no time, so they don't count as
// reading time.
bool TalkingBubbleManager::IsTimeUp() const {
    const host::TextLayout& line = _Text->Layout();
    const int whole = line.LetterCount() + _TypeWriterFx->LettersIn(kMinLineTime);
    return _Text->VisibleLetters >
           std::max(whole, _lettersShownAtOnce + _TypeWriterFx->LettersIn(SecondsToRead(line)));
}

// Continues a talk after an interruption. Lines that the player has read aren't repeated. The letters that
// were already visible appear at once.
void TalkingBubbleManager::ContinueInterrupted() {
    if (IsRead()) {
        Next();
    } else if (IsLineRead()) {
        SpeakFrom(_index);
    } else {
        const int seen = _Text->VisibleLetters;
        SpeakFrom(_index - 1);
        ShowAtOnce(std::max(seen - kRepeatedLetters, _Text->VisibleLetters));
    }
}

// Shows this number of letters without typing them. The bubble gets its full height at once: if it opened
// slowly, the letters would be outside of it.
void TalkingBubbleManager::ShowAtOnce(int letters) {
    if (letters > 0) {
        _Text->VisibleLetters = _lettersShownAtOnce = letters;
        _BubbleRoot->SetSize({_BubbleRoot->Size().x, WantedHeight()});
    }
}

bool TalkingBubbleManager::IsSpeakerNear() const {
    const auto* component = dynamic_cast<const Component*>(_queue.Get());
    const Object* speaker = Speaker();
    if (!speaker && component) {
        speaker = &component->Owner();
    }
    return speaker &&
           (!IHero::Instance ||
            (IHero::Instance->WorldPosition() - speaker->Position().XY()).Length() < kHearingDistance);
}

bool TalkingBubbleManager::IsSpeakerSeen() const {
    const Object* speaker = Speaker();
    const Camera* camera = Camera::Main();
    if (!speaker || !camera) {
        return true;
    }
    const float margin = Speaks() ? kLeavingMargin : kReturnMargin;
    const auto seen = camera->VisibleArea();
    return host::Area{seen.min + Vec2{margin, margin}, seen.max - Vec2{margin, margin}}.Contains(
        speaker->Position().XY());
}

void TalkingBubbleManager::Interrupt() {
    if (_state == State::Waiting) {
        _state = State::Interrupted;  // no more to do, because the bubble is already hidden
    } else if (_queue && Speaks()) {
        _Text->Tint = kInterruptedTint;
        _state = State::Interrupted;
        _isOutOfSight = false;
        _lingers = kLingerTime;
        if (_Text->VisibleLetters == 0) {
            Hide();  // there is no letter yet, so players would see an empty bubble
        }
    }
}

void TalkingBubbleManager::OnSpeakerPassed(const ITalkingQeueue& queue) {
    if (IsCurrent(queue) && _state == State::Speaking) {
        _state = State::Passed;
    }
}

// Shows the rest of the line at once. So the player can still read it while the hero runs past.
void TalkingBubbleManager::Leave(const ITalkingQeueue& queue) {
    if (!IsCurrent(queue)) {
        return;
    }
    if (IsRead()) {
        Next();
        return;
    }
    if (Speaks() && _Text->VisibleLetters > 0) {
        ShowAtOnce(std::max(_Text->VisibleLetters, _Text->Layout().LetterCount()));
    }
    Interrupt();
}

void TalkingBubbleManager::Continue(const ITalkingQeueue& queue) {
    if (!IsCurrent(queue) || _state != State::Interrupted) {
        return;
    }
    if (_lingers > 0) {
        _Text->VisibleLetters = std::max(_Text->VisibleLetters - kRepeatedLetters, 0);
        _Text->Tint = Color();
        _state = State::Speaking;
    } else if (IsSpeakerNear()) {
        ContinueInterrupted();
    }
}

void TalkingBubbleManager::Hide() {
    Interrupt();
    _lingers = 0;
    _fx->End();
}

host::Area TalkingBubbleManager::Place() const {
    host::Area place = pellorin::PlaceOf(*_BubbleRoot);
    if (Frame->ActiveSelf()) {
        const host::Area face = pellorin::PlaceOf(*Frame->Get<Rect>());
        place = {{std::min(place.min.x, face.min.x), place.min.y},
                 {place.max.x, std::max(place.max.y, face.max.y)}};
    }
    return place;
}

// During a conversation in the talking window the bubble waits, because players can't read both. After that
// the talk continues, unless the hero has left.
void TalkingBubbleManager::PauseDuringConversation() {
    if (IsHeroHeld()) {
        if (Speaks()) {
            const bool goesOn = !IsEnd();
            Hide();
            _state = goesOn ? State::Waiting : _state;
        }
    } else if (_state == State::Waiting) {
        _state = State::Silent;
        if (_queue) {
            ContinueInterrupted();
        }
    }
}

// Interrupts a speaker who isn't in view. Otherwise the bubble would be above an empty place or above
// somebody else. The talk continues when the speaker is in view again, unless another talk has started.
void TalkingBubbleManager::InterruptOffScreen() {
    if (IsHeroHeld()) {
        return;
    }
    const bool isSeen = IsSpeakerSeen();
    if (Speaks() && !isSeen) {
        const bool goesOn = _state == State::Speaking && _queue->GoesOnByItself();
        Leave(*_queue);
        _isOutOfSight = goesOn;
    } else if (_state == State::Interrupted && _isOutOfSight && isSeen) {
        _lingers > 0 ? Continue(*_queue) : ContinueInterrupted();
    }
}

// Some speakers (`OneOfEach`) appear at another place while they speak. The bubble moves there, too.
void TalkingBubbleManager::FindSpeaker() {
    const Object* speaker = Speaker();
    _hasSpeakerLeft = _state == State::Interrupted && (_hasSpeakerLeft || speaker != _speaker);
    _speaker = speaker;
    if (speaker && speaker->Position().x != _worldPosition.x) {
        _worldPosition = speaker->Position().XY();
    }
}

bool TalkingBubbleManager::HasPrompt() const {
    return BattleUiManager::ShowingInteractHint() && HeroManager::Instance &&
           std::abs(HeroManager::Instance->WorldPosition().x - _worldPosition.x) < kMaxPromptDistance;
}

void TalkingBubbleManager::MoveToPlace() {
    _root->SetPosition(_worldPosition - Vec2{0, _lower});
}

// If the hero stands where the bubble is, moves the bubble up, above him and his prompt. It doesn't move if
// he only jumps past it or is far above it.
void TalkingBubbleManager::RiseAboveHero() {
    const HeroManager* hero = HeroManager::Instance.Get();
    if (!hero) {
        return;
    }
    const Vec2 place = hero->WorldPosition();
    const Object* speaker = Speaker();
    if (speaker && place.y > speaker->Position().y + kHeightAboveSpeaker) {
        _worldPosition.y = speaker->Position().y;
        MoveToPlace();
        return;
    }
    const Collider* body = HeroManager::IsGrounded() ? hero->DamageReciever() : nullptr;
    if (HasPrompt() || (body && _fx->IsPlaying() && Place().Overlaps(body->Bounds()))) {
        _worldPosition.y = std::max(_worldPosition.y, place.y);
        MoveToPlace();
    }
}

// With the interact key, or with a tap on the bubble, the player can show the rest of the line, or go on to
// the next one. A press of the key only counts if the bubble already showed the key before. Otherwise this
// press was for something else, for example to start the talk.
void TalkingBubbleManager::ReadPlayerInput() {
    const bool wasHeld = std::exchange(_isKeyHeld, keys::Press(InputName::Interact));
    const bool isAsked = Porting::IsMobile
                             ? IsTapped(Place()) || IsTapped(pellorin::PlaceOf(*KeyToGoOn->Get<Rect>()))
                             : _isKeyHeld && !wasHeld;
    if (KeyToGoOn->ActiveSelf() && isAsked) {
        const int letters = _Text->Layout().LetterCount();
        if (_Text->VisibleLetters < letters) {
            ShowAtOnce(letters);
        } else {
            Next();
        }
        if (!Speaks()) {
            pellorin::MainEngine::Instance()->Input->Interact.Spend();
        }
    }
    KeyToGoOn->SetActive(Speaks() && QSManager::Instance->HeroCanMove() &&
                         (Porting::IsMobile || !BattleUiManager::ShowingInteractHint()));
}

float TalkingBubbleManager::WantedHeight() const {
    return _Text->WantedSize(_Text->Owner().Get<Rect>()->Size().x).y + kMargin;
}

void TalkingBubbleManager::LateUpdate(float dt) {
    if (_language != SaveUniversal::Current.Language_String) {
        Write();  // the player has changed the language in the settings
    }
    PauseDuringConversation();
    InterruptOffScreen();
    FindSpeaker();
    // First puts the bubble back above the speaker. All shifts below start from there. Otherwise the shifts
    // of the last frame would be added to them.
    const float lower = Frame->ActiveSelf() || HasPrompt() ? 0 : kDropAboveSign;
    _lower = _fx->IsPlaying() ? Smooth(_lower, lower, _lowerSpeed, kSmoothSeconds, dt) : lower;
    MoveToPlace();
    const Vec2 paper = _BubbleRoot->Size();
    _BubbleRoot->SetSize({paper.x, Smooth(paper.y, WantedHeight(), _vel, kSmoothSeconds, dt)});
    RiseAboveHero();
    const Vec2 hangs = _root->Position().XY(), way = ShiftIntoView(Place());
    _root->SetPosition(hangs + way);
    const bool hidesSpeaker = Frame->ActiveSelf() && way.y < -kGapAboveHead;
    const float beside = hidesSpeaker ? ShiftBesideSpeaker(_worldPosition.x, Place()) : 0;
    _beside = Smooth(_beside, beside, _besideSpeed, kSmoothSeconds, dt);
    _root->SetPosition(hangs + way + Vec2{_beside, 0});
    ReadPlayerInput();
    _TypeWriterFx->SetEnabled(Speaks() && !IsHeroAway());
    if (_state == State::Interrupted && _lingers > 0) {
        // After an interruption the text is grey. It disappears at once if something else needs the bubble's
        // place, or if the speaker has just left.
        const bool isOver = _hasSpeakerLeft || AllowedOpacity(pellorin::Paper::Bubble, Place()) < 1;
        _lingers = isOver ? 0 : _lingers - dt;
        if (_lingers <= 0) {
            _fx->End();
        }
    }
    if (Speaks() && IsTimeUp()) {
        Next();
    }
}

}  // namespace redev::quastel
