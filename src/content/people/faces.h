#pragma once

#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "dialogue/dialogues2.h"
#include "host/drawing/picture.h"

// The portraits of people while they talk. art/face contains the parts: figures, eyes, mouths, hands and
// things. The table faces.tsv there lists the parts of each portrait in the story. A portrait is built when
// it is shown for the first time.
namespace content {

// Returns the portrait of the speaker, or null if the speaker isn't seen. For questions, shouts and silence,
// the same person may have other portraits, which are preferred.
const host::Picture* PortraitOf(const pellorin::Sentence& line);

const host::Picture* PortraitNamed(std::string_view portrait);

// Returns the portrait that is shown while somebody else speaks. Listeners are drawn darker. This portrait
// has no light behind the person, because a darker light would look like a stain.
const host::Picture& ListenerPortrait(const host::Picture& portrait);

// Returns whether the speaker is in a photograph or on a screen. Such a portrait needs more space, because it
// is wider than a face.
bool IsFramed(const pellorin::Sentence& line);

// Returns the mood of the hero's portrait, such as "nods". Returns an empty text if the line shows somebody
// else. A line with the hero's portrait tells what he does, because he never speaks.
std::string_view HeroMoodIn(const pellorin::Sentence& line);

// Returns the name of the sprite that the speaker usually has in a stage. Returns an empty text for voices,
// and for people without a sprite.
std::string FigureOf(const pellorin::Sentence& line);

// Returns the name of the sprite that the speaker has from this line on.
std::string SpriteNameIn(const pellorin::Sentence& line);

// Another sprite of a person. The stage shows this sprite while the feeling of the person's portrait, as
// listed in faces.tsv, begins with `Mood`.
struct MoodLook {
    std::string_view Mood;
    std::string Picture;
};
std::vector<MoodLook> MoodLooksOf(std::string_view figure);

// People who have a second sprite. The first name is that of the usual sprite. The second name is that of the
// other sprite, or of the folder that contains its parts.
std::span<const std::pair<std::string_view, std::string_view>> OtherFigures();

}  // namespace content
