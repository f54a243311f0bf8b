#pragma once

// Each layer sees the names of the ones below it without their prefix. Where two of them use the same name,
// the prefix tells which is meant.

namespace Engine {}

namespace Corvane {
using namespace Engine;
}

namespace Template {
using namespace Corvane;
}

namespace Game {
using namespace Template;
}
