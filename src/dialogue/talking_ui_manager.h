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

// Who started a conversation.
class ITalkingCallback {
public:
    virtual ~ITalkingCallback() = default;
    virtual void EndOfDialogue() {}
    virtual void LineStarted(const TalkData&) {}  // a line after the first
};

// Plays one conversation: the speaker's name, the line that types itself, and up to three portraits, of which
// the speaker's is lit. The hero stands still meanwhile, since the battle isn't updated; the hero control
// state drives the window in its place. The window lies in the battle's scene and is switched off between
// conversations.
class TalkingUIManager : public Component {
public:
    static inline Ref<TalkingUIManager> Instance;

    // --- What an editor sets ---
    Ref<Text> _name, _Text;
    Ref<Image> _prtraitLeft, _prtraitCenter, _prtraitRight;
    Ref<TypeWriterFx> _typerWriterFx;
    Ref<FxManager> _eToContinue;  // on while a key leads to the next line
    Ref<Object> SkipGroup;        // for who has heard it before; holds "SkipText" and "IconInText"

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override { StopSfx(); }

    // Asks for a conversation. It begins as soon as the scene with its portraits is there. During another one
    // it waits for the end; what is asked for just after that is dropped, and nobody hears of it. A callback
    // that isn't a component must outlive the stage.
    void Talk(const pellorin::Dialogues2& dialogues, ITalkingCallback* callback = nullptr);
    void Talk(const Dialogues& data, ITalkingCallback* callback = nullptr);

    // Each frame of a battle: begins what was asked for.
    void CheckLoading();
    // Each frame of a conversation.
    void UpdateWith();
    void Close();
    void StopSfx();

    // The one that shows, or was last asked for; none before the first.
    const pellorin::Dialogues2* Conversation() const { return dialogues; }
    int Line() const { return Index; }  // of it, that one reads
    static bool Showing() { return Instance && Instance->Owner().IsActive(); }
    // A conversation shows, or is asked for.
    bool IsBusy() const { return _async.Valid() || Owner().ActiveSelf() || !_waiting.empty(); }
    // What skips, as players read it.
    static std::string_view GetIconString();

private:
    // Knows whether it is still there.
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

    bool EndedWithin(double seconds) const;  // the last conversation
    void SetUp();
    void Load(const Request& request);
    void ReallyTalk(const Scene* scene);
    void Refresh();
    void Write(const pellorin::Sentence& sentence);
    void ShowPortrait(const pellorin::Sentence& sentence);
    void Sound(const pellorin::Sentence& sentence);
    void PlayLines(int end);  // what they change in the stage, up to there
    void Next();
    bool CanGoOn() const;
    Image& GetPortrait(Position position) const;

    TextLocalizer Name, Content;
    const pellorin::Dialogues2* dialogues = nullptr;  // that shows, or was last asked for
    int Index = 0;                                    // of the line that shows
    int _played = 0;                                  // lines that one has seen in the stage
    Callback _callback, _talkingCallback;             // of the one that shows, and of the one that comes
    SceneLoad _async;                                 // of the one that comes
    std::vector<Request> _waiting;                    // until the one that shows or comes is over
    std::vector<const Picture*> _sprites;             // the portrait of each line
    std::string _language;                            // in which it was written
    bool _isTalked = false;                           // it can be skipped
    float cooldownCounter = 0;                        // seconds until a key counts again
    double _begun = 0;                                // in unscaled time
    double endTime = -1;                              // when the last one closed, in unscaled time
    SoundInstance _instanceSfx;
    std::optional<std::string> _lastBGM;  // what the place plays by itself, once it has to come back
};

// Tells everybody which window it is.
class TalkingUIOpener : public Component {
public:
    Ref<quastel::TalkingUIManager> TalkingUIManager;

    void Fields(FieldList& fields) override { fields.Add("TalkingUIManager", TalkingUIManager); }
    void Start() override { quastel::TalkingUIManager::Instance = TalkingUIManager; }
};

}  // namespace redev::quastel
