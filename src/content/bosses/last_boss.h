#pragma once

namespace content {

// Adds the objects that the last boss's attack patterns look up by name: his hands, eyes and mouth, the
// windows, and the templates of their bullets. All these objects are active, but far outside of the view.
void AddLastBossPatterns();

}  // namespace content
