#include "host/drawing/ready_picture.h"

#include "host/drawing/device.h"
#include "host/drawing/screen.h"
#include "host/drawing/textures.h"

namespace host {
namespace {

std::vector<ReadyPicture*> wanted;  // the active ReadyPictures

}  // namespace

void ReadyPicture::Fields(FieldList& fields) {
    fields.Add("Image", Image).Add("Scale", Scale).Add("IsSheet", IsSheet);
}
void ReadyPicture::OnEnable() {
    wanted.push_back(this);
}
void ReadyPicture::OnDisable() {
    std::erase(wanted, this);
}

bool WerePicturesMissing() {
    return device::WerePicturesMissing();
}

// Does nothing without a window: then only screenshots are made, and these wait until their pictures are
// ready.
void MakePicturesReady() {
    for (const ReadyPicture* picture : wanted) {
        if (picture->Image && IsWindowOpen()) {
            device::PrepareTexture(*picture->Image, picture->Scale * device::PixelsPerPoint(),
                                   {.IsPaper = picture->IsSheet && device::CombinesLayers()});
        }
    }
}

}  // namespace host
