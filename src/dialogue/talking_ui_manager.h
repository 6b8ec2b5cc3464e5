#pragma once

#include <optional>
#include <string>
#include <vector>

#include "components/fx_manager.h"
#include "dialogue/dialogues.h"
#include "dialogue/type_writer_fx.h"
#include "host/scene/scene.h"
#include "localization/text_localizer.h"

namespace redev::quastel {

// Interface of scripts that start a conversation.
class ITalkingCallback {
public:
    virtual ~ITalkingCallback() = default;
    virtual void EndOfDialogue() {}
    virtual void LineStarted(const TalkData&) {}  // called when a line begins, but not for the first line
};

// Plays one conversation. It shows the speaker's name, the line, which is typed letter by letter, and up to
// three portraits. The portrait of the speaker is brighter than the others. The hero stands still during this
// time, because the hero control state updates this window and not the battle. The window is part of the
// battle's scene, and is off between conversations.
class TalkingUIManager : public Component {
public:
    static inline Ref<TalkingUIManager> Instance;

    // --- What an editor sets ---
    Ref<Text> _name, _Text;
    Ref<Image> _prtraitLeft, _prtraitCenter, _prtraitRight;
    Ref<TypeWriterFx> _typerWriterFx;
    Ref<FxManager> _eToContinue;  // on while the player can go on to the next line
    // Visible if the player may skip the conversation. Its children are "SkipText" and "IconInText".
    Ref<Object> SkipGroup;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override { StopSfx(); }

    // Requests a conversation. It starts when the scene with its portraits is loaded, or after the current
    // conversation. If the request comes immediately after the end of another conversation, it is ignored,
    // and the callback isn't called. If the callback isn't a component, it must exist longer than the stage.
    void Talk(const pellorin::Dialogues2& dialogues, ITalkingCallback* callback = nullptr);
    void Talk(const Dialogues& data, ITalkingCallback* callback = nullptr);

    // Starts the conversation that was requested. Call this in each frame of a battle.
    void CheckLoading();
    // Call it in each frame of a conversation.
    void UpdateWith();
    // translates the line again if the player has changed the language in the settings
    void FollowLanguage();
    void Close();
    void StopSfx();

    // Returns the conversation on the screen. If there is none, returns the one that was requested last, or
    // null if there was no request yet.
    const pellorin::Dialogues2* Conversation() const { return dialogues; }
    int Line() const { return Index; }  // returns the index of the line on the screen
    static bool Showing() { return Instance && Instance->Owner().IsActive(); }
    // Returns whether a conversation is on the screen or was requested.
    bool IsBusy() const { return _async.Valid() || Owner().ActiveSelf() || !_waiting.empty(); }
    // Returns the text for the key with which the player skips a conversation, for example "(ESC)".
    static std::string_view GetIconString();

private:
    // A reference to a callback. It becomes null when the callback's component is destroyed.
    class Callback {
    public:
        Callback() = default;
        explicit Callback(ITalkingCallback* callback);
        ITalkingCallback* Get() const { return !_isComponent || _component ? _callback : nullptr; }

    private:
        ITalkingCallback* _callback = nullptr;
        bool _isComponent = false;
        Ref<Component> _component;
    };

    struct Request {
        const pellorin::Dialogues2* Dialogues = nullptr;
        quastel::TalkingUIManager::Callback Callback;
    };

    bool EndedWithin(double seconds) const;  // returns whether a conversation has ended at most `seconds` ago
    void SetUp();
    void Load(const Request& request);
    void ReallyTalk(const Scene* scene);
    void Refresh();
    void Write(const pellorin::Sentence& sentence);
    void ShowPortrait(const pellorin::Sentence& sentence);
    void PlaySounds(const pellorin::Sentence& sentence);
    void PlayLines(int end);  // plays the animations and the music that belong to the lines before `end`
    void Next();
    bool CanGoOn() const;
    Image& GetPortrait(Position position) const;

    TextLocalizer Name, Content;
    // the conversation that is being loaded or is on the screen; stays here after its end, until the next one
    const pellorin::Dialogues2* dialogues = nullptr;
    int Index = 0;                         // index of the line on the screen
    int _played = 0;                       // number of lines whose animations have started
    Callback _callback, _talkingCallback;  // callbacks of the current conversation and of the next one
    SceneLoad _async;                      // loads the portraits of the next conversation
    std::vector<Request> _waiting;         // requests for later conversations
    std::vector<const Picture*> _sprites;  // the portrait of each line
    std::string _language;                 // language of the text on the screen
    bool _isTalked = false;                // true: the player may skip the conversation
    float cooldownCounter = 0;             // seconds for which keys are still ignored
    double _begun = 0;                     // when the conversation has started, in unscaled time
    double endTime = -1;                   // when the last conversation has ended, in unscaled time
    SoundInstance _instanceSfx;
    std::optional<std::string> _lastBGM;  // the stage's own music, if it must play again at the end
};

// Sets `TalkingUIManager::Instance`.
class TalkingUIOpener : public Component {
public:
    Ref<quastel::TalkingUIManager> TalkingUIManager;

    void Fields(FieldList& fields) override { fields.Add("TalkingUIManager", TalkingUIManager); }
    void Start() override { quastel::TalkingUIManager::Instance = TalkingUIManager; }
};

}  // namespace redev::quastel
