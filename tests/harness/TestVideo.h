#pragma once

#include "engine/drawing/Picture.h"

#include <string>
#include <vector>

namespace Harness {

// Writes a video with ten pictures a second, as MP4 or WebM according to its ending. All pictures have the
// same size, in even numbers.
void WriteVideo(const std::string& path, const std::vector<Engine::Picture>& pictures);

}  // namespace Harness
