#pragma once

#include <span>
#include <string>
#include <string_view>
#include <utility>

#include "dialogue/dialogues2.h"
#include "host/drawing/picture.h"

// How people look while they talk. art/face holds figures, eyes, mouths, hands and things; its table
// faces.tsv says for each portrait of the story which of them lie on each other. A portrait is put together
// when somebody first wears it.
namespace content {

// The speaker's portrait. People ask, shout and fall silent with faces of their own. None if nobody is seen.
const host::Picture* PortraitOf(const pellorin::Sentence& line);

const host::Picture* PortraitNamed(std::string_view portrait);

// The same portrait while somebody else speaks: without the light behind it, which would be a dark stain once
// it is dimmed.
const host::Picture& ListeningWith(const host::Picture& portrait);

// Who says it is in a photograph or on a screen, which is wider than a face.
bool IsFramed(const pellorin::Sentence& line);

// The picture of him as he stands about in a stage. Empty for voices, and for those who have none.
std::string FigureOf(const pellorin::Sentence& line);

// The same as he looks from that line on.
std::string LooksIn(const pellorin::Sentence& line);

// Who isn't always drawn so: the usual picture, and another one, or the folder of its parts.
std::span<const std::pair<std::string_view, std::string_view>> OtherFigures();

}  // namespace content
