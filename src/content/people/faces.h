#pragma once

#include <span>
#include <string>
#include <string_view>
#include <utility>

#include "dialogue/dialogues2.h"
#include "host/drawing/picture.h"

// The portraits of people while they talk. art/face holds the parts: figures, eyes, mouths, hands and things.
// Its table faces.tsv lists the parts of each portrait in the story. A portrait is put together when it is
// first shown.
namespace content {

// Returns the speaker's portrait, or null if the speaker isn't seen. Questions, shouts and silence may have
// portraits of their own.
const host::Picture* PortraitOf(const pellorin::Sentence& line);

const host::Picture* PortraitNamed(std::string_view portrait);

// Returns the portrait as it looks while somebody else speaks. It has no light behind it, because a dimmed
// light would look like a dark stain.
const host::Picture& ListeningWith(const host::Picture& portrait);

// Whether the speaker is in a photograph or on a screen, which is wider than a face.
bool IsFramed(const pellorin::Sentence& line);

// Returns the name of the speaker's usual sprite in a stage. Empty for voices, and for people without one.
std::string FigureOf(const pellorin::Sentence& line);

// Returns the name of the sprite that the speaker has from this line on.
std::string LooksIn(const pellorin::Sentence& line);
std::string SadLookOf(std::string_view figure);  // that sprite may not exist

// People who have a second sprite: the name of the usual sprite, and that of the other one, or of the folder
// with the other one's parts.
std::span<const std::pair<std::string_view, std::string_view>> OtherFigures();

}  // namespace content
