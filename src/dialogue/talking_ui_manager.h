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

// Implemented by scripts that start a conversation.
class ITalkingCallback {
public:
    virtual ~ITalkingCallback() = default;
    virtual void EndOfDialogue() {}
    virtual void LineStarted(const TalkData&) {}  // called when a line begins, except for the first one
};

// Plays one conversation: the speaker's name, the line that types itself, and up to three portraits, of which
// the speaker's is lit. The hero stands still meanwhile: the hero control state updates the window instead of
// the battle. The window lies in the battle's scene and is switched off between conversations.
class TalkingUIManager : public Component {
public:
    static inline Ref<TalkingUIManager> Instance;

    // --- What an editor sets ---
    Ref<Text> _name, _Text;
    Ref<Image> _prtraitLeft, _prtraitCenter, _prtraitRight;
    Ref<TypeWriterFx> _typerWriterFx;
    Ref<FxManager> _eToContinue;  // on while a key leads to the next line
    // Visible for players who may skip the talk; its children are "SkipText" and "IconInText"
    Ref<Object> SkipGroup;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override { StopSfx(); }

    // Requests a conversation. It begins as soon as the scene with its portraits is loaded, or after the
    // conversation that is running. If it is requested just after the end of another, it is dropped, and the
    // callback isn't called. A callback that isn't a component must outlive the stage.
    void Talk(const pellorin::Dialogues2& dialogues, ITalkingCallback* callback = nullptr);
    void Talk(const Dialogues& data, ITalkingCallback* callback = nullptr);

    // Call it in each frame of a battle. Begins the conversation that was requested.
    void CheckLoading();
    // Call it in each frame of a conversation.
    void UpdateWith();
    void FollowLanguage();  // shows the line in the player's new language: it can be seen behind the settings
    void Close();
    void StopSfx();

    // Returns the conversation on the screen, or else the last requested one; null before the first.
    const pellorin::Dialogues2* Conversation() const { return dialogues; }
    int Line() const { return Index; }  // the index of the line on the screen
    static bool Showing() { return Instance && Instance->Owner().IsActive(); }
    // True if a conversation is on the screen or requested.
    bool IsBusy() const { return _async.Valid() || Owner().ActiveSelf() || !_waiting.empty(); }
    // Returns the label of the key that skips a conversation, such as "(ESC)".
    static std::string_view GetIconString();

private:
    // A callback that becomes null once its component is destroyed.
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

    bool EndedWithin(double seconds) const;  // true if a conversation ended at most `seconds` ago
    void SetUp();
    void Load(const Request& request);
    void ReallyTalk(const Scene* scene);
    void Refresh();
    void Write(const pellorin::Sentence& sentence);
    void ShowPortrait(const pellorin::Sentence& sentence);
    void Sound(const pellorin::Sentence& sentence);
    void PlayLines(int end);  // applies the changes that the lines make in the stage, up to `end`
    void Next();
    bool CanGoOn() const;
    Image& GetPortrait(Position position) const;

    TextLocalizer Name, Content;
    const pellorin::Dialogues2* dialogues = nullptr;  // on the screen, or else the last requested one
    int Index = 0;                                    // of the line on the screen
    int _played = 0;                                  // number of lines whose changes were applied
    Callback _callback, _talkingCallback;  // callbacks of the current conversation, and of the next one
    SceneLoad _async;                      // loads the portraits of the next conversation
    std::vector<Request> _waiting;         // requests for the conversations after that
    std::vector<const Picture*> _sprites;  // the portrait of each line
    std::string _language;                 // the language of the words on the screen
    bool _isTalked = false;                // whether the player may skip the conversation
    float cooldownCounter = 0;             // seconds for which keys are ignored
    double _begun = 0;                     // when the conversation began, in unscaled time
    double endTime = -1;                   // when the last conversation closed, in unscaled time
    SoundInstance _instanceSfx;
    std::optional<std::string> _lastBGM;  // the stage's own music, if it has to come back at the end
};

// Sets `TalkingUIManager::Instance`.
class TalkingUIOpener : public Component {
public:
    Ref<quastel::TalkingUIManager> TalkingUIManager;

    void Fields(FieldList& fields) override { fields.Add("TalkingUIManager", TalkingUIManager); }
    void Start() override { quastel::TalkingUIManager::Instance = TalkingUIManager; }
};

}  // namespace redev::quastel
