#pragma once

#include <memory>

#include "components/fx.h"
#include "dialogue/dialogues.h"
#include "dialogue/type_writer_fx.h"

namespace redev::quastel {

// Who has something to say while the hero walks on.
class ITalkingQeueue {
public:
    virtual ~ITalkingQeueue() = default;
    virtual const Dialogues& Dialogue() const = 0;
    virtual void EndOfDialogue() = 0;
    virtual void LineStarted(const TalkData&) {}
    // Whom the bubble floats above; without anybody it does so where the hero was as the line began.
    virtual const Object* Speaker() const { return nullptr; }
    // As soon as one sees the speaker again. What the hero has asked for by the key waits for the key.
    virtual bool GoesOnByItself() const { return true; }
};

// The one speech bubble of the older stage scripts. It floats above who speaks, and goes on by itself,
// whatever the hero does, as long as one sees who that is and no page lies over it. A script that sees him
// leave interrupts it; when he is back, the talk begins anew.
class TalkingBubbleManager : public Component {
public:
    static constexpr int kOrder = 1001;  // after the stage's camera, whose view the paper doesn't leave

    // --- What an editor sets ---
    Ref<Object> _root;      // is put where the bubble stands
    Ref<Rect> _BubbleRoot;  // its paper, as high as the words
    Ref<Text> _Text;
    Ref<Image> _tachie;  // the speaker's portrait
    Ref<Object> Frame;   // around it
    Ref<TypeWriterFx> _TypeWriterFx;
    Ref<Fx> _fx;                                 // while somebody talks
    std::shared_ptr<CharacterList> _characters;  // whose portraits it can show

    static TalkingBubbleManager* Instance();

    void Fields(FieldList& fields) override;
    void Start() override;
    void LateUpdate(float dt) override;

    // Nothing while another talk runs, or in a pause.
    void Talk(ITalkingQeueue& queue);
    void Next();
    void Interrupt();
    void Leave(const ITalkingQeueue& queue);  // interrupts this one, unless it has just been read to its end
    void Continue(const ITalkingQeueue& queue);  // if it is this one that was interrupted
    void Hide();
    bool IsEnd() const;
    const Object* Speaker() const { return _queue ? _queue->Speaker() : nullptr; }
    // Also while it is interrupted, until another one begins.
    bool Tells(const ITalkingQeueue& queue) const { return _queue.Get() == &queue; }

private:
    enum class State {
        Silent,
        Speaking,
        Interrupted,  // it can still be seen for a moment
        Waiting,      // until the talking window has spoken
    };

    void Show(const TalkData& line);
    void Write();
    void LetWindowSpeak();
    void RestUnseen();
    void FindSpeaker();
    bool HasPrompt() const;  // at the hero, below the paper
    void RiseAboveHero();
    void Hang();               // where it belongs by now
    host::Area Place() const;  // of its paper and the speaker's face, in the world
    void SpeakFrom(int line);
    void GoOn();
    void ShowAtOnce(int letters);
    bool IsLineRead() const;
    bool IsRead() const;  // the last line stands there
    bool IsSpeakerNear() const;
    bool IsSpeakerSeen() const;
    float WantedHeight() const;  // of the paper
    void Remember() const;

    Ref<ITalkingQeueue> _queue;
    Dialogues _dia;
    int _index = 0;                // of the next line; beyond the last one once it is over
    std::string _said, _language;  // what stands there, as a source text, and in which language
    State _state = State::Silent;
    float _lingers = 0;          // seconds until an interrupted one goes
    bool _isOutOfSight = false;  // which is why it was interrupted
    Vec2 _worldPosition;
    const Object* _speaker = nullptr;     // in the last frame; only compared
    bool _hasSpeakerLeft = false;         // since the interruption
    float _vel = 0;                       // of the paper's height
    float _lower = 0, _lowerSpeed = 0;    // above a sign, which is no person
    float _beside = 0, _besideSpeed = 0;  // from above who speaks, high in the picture
};

}  // namespace redev::quastel
