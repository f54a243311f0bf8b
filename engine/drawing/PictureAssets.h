#pragma once

namespace Engine {

class Runtime;

// Makes every PNG and SVG below `content/` an asset: a Sprite and its Texture. The first element of an SVG
// may say what does not stretch, as data-border="left bottom right top". A picture that cannot be read is
// reported and replaced by one that nobody overlooks.
void AddPictureReaders(Runtime& runtime);

}  // namespace Engine
