#pragma once

#include "host/scene/component.h"

namespace host {

class Picture;

// Prepares a large picture that will appear suddenly, for example during a fight. Making its pixels takes
// longer than a frame, so another thread does that as soon as this component is active, and they are kept as
// long as it is active. Until they are made, drawing the picture shows nothing: a late picture is better than
// a game that freezes.
class ReadyPicture : public Component {
public:
    const Picture* Image = nullptr;
    float Scale = 1;       // points per file unit, at the largest size in which it is shown
    bool IsSheet = false;  // true if a Backdrop shows the picture

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;
};

// Whether a picture was missing in the last frame, because there was no time to make it.
bool LackedPictures();

// Starts the preparation. Called before everything else is drawn; draws nothing itself.
void MakePicturesReady();

}  // namespace host
