#pragma once

namespace Engine {

class Runtime;

// Loads every PNG and SVG below `content/` as a Sprite and its Texture. The first element of an SVG can
// define borders that do not stretch: data-border="left bottom right top". An unreadable picture is reported
// and replaced by a conspicuous one.
void AddPictureReaders(Runtime& runtime);

}  // namespace Engine
