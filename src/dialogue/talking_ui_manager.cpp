#include "dialogue/talking_ui_manager.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <map>
#include <ranges>
#include <stdexcept>

#include "dialogue/last_words.h"
#include "engine/extension.h"
#include "engine/main_engine.h"
#include "engine/presses.h"
#include "engine/settings.h"
#include "engine/user_input.h"
#include "framework/utility.h"
#include "hero/animation_graph.h"
#include "hero/hero_manager.h"
#include "hero/keys.h"
#include "host/animation/animator.h"
#include "host/drawing/screen.h"
#include "host/drawing/sprite.h"
#include "host/input/input.h"
#include "host/scene/world.h"
#include "host/ui/controls.h"
#include "host/ui/pointer.h"
#include "localization/translated_words.h"
#include "progress/debug_switches.h"
#include "progress/experience.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "scene/scene_event.h"
#include "ui/chapter/key_item_pop_up.h"

namespace redev::quastel {
namespace {

constexpr float kAfterCloseSeconds = 0.2f;  // seconds after a conversation in which no other one can start
// In seconds. The interact key is ignored for so long after a conversation, so that the player doesn't open a
// door by mistake.
constexpr double kInteractDelay = 0.6;
constexpr double kTouchInteractDelay = 1.6;  // the same on touch screens, where players need more time
constexpr float kKeyCooldown = 0.1f;
// In seconds. Keys are ignored for so long after a talk begins, because the player may still be attacking.
constexpr float kFirstCooldown = 0.6f;
constexpr float kBlowCooldown = 0.7f;  // seconds after a blow until keys can continue the talk
// In seconds from the start of a talk. Until then, each press of an attack key starts `kBlowCooldown` again,
// because the player may still be fighting.
constexpr float kMaxFightTime = 1.5f;
constexpr InputName kAttackInputs[] = {InputName::MainAttack, InputName::SubAttack};
constexpr float kPortraitScale = 0.6876033f;
constexpr float kMusicFadeTime = 2;
constexpr float kMaxFontSize = 38;  // limit for languages with larger letters, such as English
constexpr Color kListenerTint{0.5f, 0.5f, 0.5f};
constexpr std::string_view kScenePrefix = "dialogues_", kSentenceMark = "sentence_";

// With these keys the player goes on to the next line. They don't depend on the keys that the player has
// chosen for the game.
constexpr std::array kCanNextLine = {
    KeyCode::W,     KeyCode::S,    KeyCode::D,    KeyCode::A,      KeyCode::Return, KeyCode::KeypadEnter,
    KeyCode::Space, KeyCode::J,    KeyCode::K,    KeyCode::Mouse0, KeyCode::Mouse1, KeyCode::Mouse2,
    KeyCode::E,  // the key that starts a talk; players expect that it also continues the talk
    ButtonCode(0),  ButtonCode(1), ButtonCode(2), ButtonCode(3),   ButtonCode(4),
};

int NumberOf(const Object& sentence) {
    const std::string& name = sentence.Name();
    const size_t at = name.find(kSentenceMark);
    int number = 0;
    if (at != std::string::npos) {
        std::from_chars(name.data() + at + kSentenceMark.size(), name.data() + name.size(), number);
    }
    return number;
}

// Returns the portraits in the scene of a conversation, in the order of its lines.
std::vector<const Picture*> PortraitsOf(const Scene* scene) {
    std::multimap<int, const Picture*> portraits;
    for (const Object* sentence : scene ? scene->Roots() : std::span<Object* const>()) {
        const Sprite* sprite = sentence->Get<Sprite>();
        portraits.emplace(NumberOf(*sentence), sprite ? sprite->Image : nullptr);
    }
    const auto inOrder = std::views::values(portraits);
    return {inOrder.begin(), inOrder.end()};
}

// Unloads the portraits of all other conversations: of those that are over, and of those that never started.
void UnloadAllBut(const Scene* kept) {
    std::vector<Scene*> scenes;
    CollectScenes(scenes);
    for (Scene* scene : scenes) {
        if (scene != kept && scene->Name().starts_with(kScenePrefix)) {
            UnloadScene(scene);
        }
    }
}

// Nothing updates the hero during a conversation. Without this he would run without moving, or stop in the
// middle of a jump or a blow.
void LetHeroStand() {
    IHero* hero = IHero::Instance.Get();
    if (!hero) {
        return;
    }
    // if the hero is jumping, he stops rising, and falls down to the speakers
    hero->SetVelocity({0, std::min(hero->Velocity().y, 0.0f)});
    if (HeroManager* player = HeroManager::Instance.Get(); player && player->Locomotion) {
        player->Locomotion->SetEnabled(false);  // disabled until the player makes the hero walk again
    }
    pellorin::HeroAnimationGraph* graph = hero->AnimationGraph();
    if (graph && !graph->IsActive(graph->HeroAnimations.Die, 0)) {
        graph->Queue.Clear();
        graph->Clear();
    }
}

bool IsTapped() {
    return std::ranges::any_of(Touches(),
                               [](const Touch& touch) { return touch.Phase == TouchPhase::Began; });
}

// Returns the value of `VisibleLetters` at which the player can go on. This value also counts the characters
// of colour tags, so there is a short pause after the last letter of a line with tags.
int LengthOf(const host::Text& text) {
    const auto length = std::ranges::count_if(text.Words, [](char c) { return (c & 0xc0) != 0x80; });
    return std::max(static_cast<int>(length), text.Layout().LetterCount());
}

}  // namespace

TalkingUIManager::Callback::Callback(ITalkingCallback* callback) : _callback(callback) {
    if (auto* component = dynamic_cast<Component*>(callback)) {
        _isComponent = true;
        _component = component;
    }
}

void TalkingUIManager::Fields(FieldList& fields) {
    fields.Add("_name", _name).Add("_Text", _Text).Add("_typerWriterFx", _typerWriterFx);
    fields.Add("_prtraitLeft", _prtraitLeft).Add("_prtraitCenter", _prtraitCenter);
    fields.Add("_prtraitRight", _prtraitRight).Add("_eToContinue", _eToContinue);
    fields.Add("SkipGroup", SkipGroup);
}

void TalkingUIManager::OnEnable() {
    QSManager::Instance->SetTalking(true);
    LetHeroStand();
    if (const pellorin::MainEngine* engine = pellorin::MainEngine::Instance()) {
        TurnPage(*engine->Input, false);
    }
}
void TalkingUIManager::OnDisable() {
    QSManager::Instance->SetTalking(false);
    if (const pellorin::MainEngine* engine = pellorin::MainEngine::Instance()) {
        TurnPage(*engine->Input, true);
        engine->Input->Interact.Spend(Porting::IsMobile ? kTouchInteractDelay : kInteractDelay);
    }
}

void TalkingUIManager::SetUp() {
    if (Name) {
        return;
    }
    Name = TextLocalizer(*_name);
    Content = TextLocalizer(*_Text);
    SkipGroup->Find("SkipText")->GetOrAdd<Button>().Clicked = {[this] { Close(); }};
}

// --- A conversation is requested ---

void TalkingUIManager::Talk(const pellorin::Dialogues2& asked, ITalkingCallback* callback) {
    const Request request{&asked, Callback(callback)};
    if (IsBusy()) {
        _waiting.push_back(request);
    } else {
        Load(request);
    }
}

void TalkingUIManager::Load(const Request& request) {
    dialogues = request.Dialogues;
    _async = LoadSceneBeside(std::string(kScenePrefix) + dialogues->Key);
    _talkingCallback = request.Callback;
}

void TalkingUIManager::Talk(const Dialogues& data, ITalkingCallback* callback) {
    const pellorin::Dialogues2* found = pellorin::Dialogues2::FindByKey(data.Key);
    if (!found) {
        throw std::invalid_argument("there is no conversation " + data.Key);
    }
    Talk(*found, callback);
}

bool TalkingUIManager::EndedWithin(double seconds) const {
    return Time().UnscaledNow - endTime < seconds;
}

void TalkingUIManager::CheckLoading() {
    const bool isOver = !_async.Valid() && !Showing() && !EndedWithin(kAfterCloseSeconds);
    if (isOver && !_waiting.empty()) {
        Load(_waiting.front());
        _waiting.erase(_waiting.begin());
    }
    if (!_async.Valid() || !_async.Done()) {
        return;
    }
    const Scene* scene = std::exchange(_async, {}).Result();
    UnloadAllBut(scene);
    ReallyTalk(scene);
}

void TalkingUIManager::ReallyTalk(const Scene* scene) {
    _sprites = PortraitsOf(scene);
    _callback = _talkingCallback;
    if (QSManager::Instance->Talking() || EndedWithin(kAfterCloseSeconds)) {
        return;
    }
    if (pellorin::Dialogues2::FindByKey(dialogues->Key) != dialogues) {
        throw std::invalid_argument("a conversation isn't registered: " + dialogues->Key);
    }
    SetUp();
    for (const auto& portrait : {_prtraitLeft, _prtraitCenter, _prtraitRight}) {
        portrait->Owner().SetActive(false);
    }
    Owner().SetActive(true);
    Index = _played = 0;
    cooldownCounter = kFirstCooldown;
    _begun = Time().UnscaledNow;
    Refresh();
    _isTalked = (dialogues->IsTalked() && !pellorin::LastWords::AreUnheard(*dialogues)) ||
                pellorin::UserStatus::Current().NewGamePlus;
    SkipGroup->SetActive(_isTalked);
    pellorin::MainEngine::Instance()->Input->Destroy();
    if (dialogues->Count() == 0) {
        Close();  // a conversation without lines would never end
    }
}

// --- A line ---

void TalkingUIManager::Refresh() {
    for (const auto& portrait : {_prtraitLeft, _prtraitCenter, _prtraitRight}) {
        portrait->Tint = kListenerTint;
    }
    if (!dialogues || Index >= dialogues->Count()) {
        return;
    }
    const pellorin::Sentence& sentence = (*dialogues)[Index];
    Write(sentence);
    ShowPortrait(sentence);
    _typerWriterFx->Restart();
    PlaySounds(sentence);
    PlayLines(Index + 1);
}

void TalkingUIManager::Write(const pellorin::Sentence& sentence) {
    _language = SaveUniversal::Current.Language_String;
    Name.SetText(pellorin::Translate(sentence.Name));
    Content.SetOriginText(sentence.Text);
    _Text->Style.Size = std::min(_Text->Style.Size, kMaxFontSize);
}

void TalkingUIManager::ShowPortrait(const pellorin::Sentence& sentence) {
    Image& portrait = GetPortrait(sentence.Position);
    portrait.Tint = Color();
    portrait.Owner().SetActive(true);
    portrait.Look = GetOrDefault(_sprites, Index);
    portrait.SetEnabled(portrait.Look != nullptr);
    if (portrait.Look) {
        portrait.SetNativeSize();
        const Vec2 pivot = portrait.Look->Pivot(), size = portrait.Look->Size();
        portrait.Owner().Get<Rect>()->SetPivot({pivot.x / size.x, pivot.y / size.y});
    }
    const float width = sentence.XFlip ? -kPortraitScale : kPortraitScale;
    portrait.Owner().SetLocalScale({width, kPortraitScale, kPortraitScale});
    portrait.Owner().SetSiblingIndex(SIZE_MAX);
}

Image& TalkingUIManager::GetPortrait(Position position) const {
    switch (position) {
        case Position::Left:
            return *_prtraitLeft;
        case Position::Center:
            return *_prtraitCenter;
        case Position::Right:
            return *_prtraitRight;
    }
    throw std::invalid_argument("nobody stands at " + std::to_string(static_cast<int>(position)));
}

void TalkingUIManager::PlaySounds(const pellorin::Sentence& sentence) {
    if (!sentence.Sfx.empty()) {
        StopSfx();
        _instanceSfx = PlayOnce(sentence.Sfx, IHero::Instance ? IHero::Instance->WorldPosition() : Vec2{});
    }
    if (!sentence.ReplacingBGM.empty()) {
        StopSfx();
        if (pellorin::SceneEvent* stage = pellorin::SceneEvent::Current) {
            if (sentence.BgmResuminig) {
                _lastBGM = stage->BGM;
            }
            stage->CrossFadeBgm(sentence.ReplacingBGM, kMusicFadeTime);
        }
    }
}

void TalkingUIManager::PlayLines(int end) {
    for (; _played < end; ++_played) {
        const pellorin::Sentence& line = (*dialogues)[_played];
        const Object* actor = line.Actor.empty() ? nullptr : host::Find(line.Actor);
        if (auto* animator = actor ? actor->Get<host::Animator>() : nullptr) {
            animator->Play(line.State, host::Animator::kAnyLayer, 0);
        }
        const bool isSkipped = _played > Index;  // the music of a skipped line hasn't begun yet
        pellorin::SceneEvent* stage = pellorin::SceneEvent::Current;
        if (isSkipped && stage && !line.ReplacingBGM.empty() && !line.BgmResuminig) {
            stage->CrossFadeBgm(line.ReplacingBGM, kMusicFadeTime);
        }
    }
}

void TalkingUIManager::StopSfx() {
    _instanceSfx.FadeOut();
    _instanceSfx.Release();
}

// --- The player reads ---

bool TalkingUIManager::CanGoOn() const {
    return _Text->VisibleLetters >= LengthOf(*_Text) && cooldownCounter <= 0;
}

void TalkingUIManager::FollowLanguage() {
    if (_language != SaveUniversal::Current.Language_String && dialogues && Index < dialogues->Count()) {
        Write((*dialogues)[Index]);
        _Text->VisibleLetters = LengthOf(*_Text);
    }
}

void TalkingUIManager::UpdateWith() {
    if (ImportantUIOpener::Showing()) {
        return;  // a pop-up covers the line, and receives the player's keys
    }
    host::WaitForTexts();  // otherwise a name or a key would be missing for a moment
    cooldownCounter -= Time().UnscaledDelta;
    ShowTranslated(*SkipGroup->Find("IconInText")->Get<host::Text>(), GetIconString());
    FollowLanguage();
    if (_Text->Words.find_first_not_of(" \t\r\n") == std::string::npos) {
        _Text->Words = "[empty string]";
    }
    const bool mayFight = Index == 0 && cooldownCounter > 0 && Time().UnscaledNow < _begun + kMaxFightTime;
    const bool strikes = std::ranges::any_of(kAttackInputs, keys::Down) || (Porting::IsMobile && IsTapped());
    if (mayFight && strikes) {
        cooldownCounter = std::max(cooldownCounter, kBlowCooldown);
    }
    if (DebugSwitches::CanSkipStory()) {
        Close();
        return;
    }
    if ((IsTapped() || std::ranges::any_of(kCanNextLine, KeyDown)) && !pellorin::IsButtonClicked()) {
        if (CanGoOn()) {
            Next();
        } else {
            _Text->VisibleLetters = LengthOf(*_Text);
        }
    }
    // This comes after the check of the keys, because a key may have started a new line of the talk. The hint
    // must then be hidden until the new line is complete.
    if (const bool canGoOn = CanGoOn(); _eToContinue->OnOff != canGoOn) {
        _eToContinue->Toggle(canGoOn);
    }
    if (Owner().ActiveSelf() && _isTalked && keys::Down(InputName::Deny)) {
        Close();
    }
}

void TalkingUIManager::Next() {
    ++Index;
    cooldownCounter = kKeyCooldown;
    Refresh();
    if (Index >= dialogues->Count()) {
        Close();
    } else if (ITalkingCallback* callback = _callback.Get()) {
        callback->LineStarted((*dialogues)[Index].GetTalkData());
    }
}

// --- The end ---

void TalkingUIManager::Close() {
    // Stores the old conversation first, because the callback below may request the next one, which changes
    // `dialogues`.
    pellorin::Dialogues2* heard = dialogues ? pellorin::Dialogues2::FindByKey(dialogues->Key) : nullptr;
    if (heard && Owner().ActiveSelf()) {
        PlayLines(heard->Count());  // skipped lines also move actors and change the music
    }
    Owner().SetActive(false);
    if (ITalkingCallback* callback = _callback.Get()) {
        callback->EndOfDialogue();
    }
    endTime = Time().UnscaledNow;
    if (heard && pellorin::LastWords::MarkHeard(*heard)) {
        if (ExpManager* experience = ExpManager::Instance(); experience && IHero::Instance) {
            experience->Generate(heard->Exp, IHero::Instance->WorldPosition());
        }
    }
    pellorin::UserStatus::Current().SaveToFile();
    if (pellorin::SceneEvent* stage = pellorin::SceneEvent::Current; stage && _lastBGM) {
        stage->CrossFadeBgm(*std::exchange(_lastBGM, {}), kMusicFadeTime);
    }
}

std::string_view TalkingUIManager::GetIconString() {
    static constexpr std::array<std::string_view, 4> kIcons = {"(ESC)", "(ESC)", "(○)", "(B)"};
    const auto& decider = QSManager::Instance->InputScenarioDecider;
    return Porting::IsMobile ? "" : kIcons.at(static_cast<size_t>(decider->InputScenario));
}

}  // namespace redev::quastel
