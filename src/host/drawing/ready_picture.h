#pragma once

#include "host/scene/component.h"

namespace host {

class Picture;

// Prepares a large picture that will appear suddenly, for example during a fight. Making its pixels takes
// longer than a frame, so another thread starts on them when this component is activated. The pixels are kept
// until the component is deactivated. If the picture is drawn before its pixels are ready, nothing appears: a
// late picture is better than a game that freezes.
class ReadyPicture : public Component {
public:
    const Picture* Image = nullptr;
    float Scale = 1;       // the largest scale at which the picture will be shown; 1: its own size
    bool IsSheet = false;  // true: a Backdrop shows the picture, and needs its pixels in another form

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;
};

// True if a picture was missing in the last frame, because there was no time to make it.
bool WerePicturesMissing();

// Starts the preparation for all active ReadyPictures. Called before anything is drawn; draws nothing itself.
void MakePicturesReady();

}  // namespace host
