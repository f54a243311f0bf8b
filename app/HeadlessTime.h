#pragma once

#include "core/Namespaces.h"
#include "engine/running/Clock.h"

#include <string>

namespace Game {

// The clocks of a game without a window: they go on only when they are told to. They lie in the data folder,
// so that a run begins where the last one ended, also when that one was killed. The first begins at a fixed
// date.
class HeadlessTime : public TimeSource {
public:
    explicit HeadlessTime(const std::string& dataFolder);
    ~HeadlessTime() override;
    HeadlessTime(const HeadlessTime&) = delete;
    HeadlessTime& operator=(const HeadlessTime&) = delete;

    Moment Read() override;
    void Advance(double seconds) { *m_passed += seconds; }

private:
    double* m_passed;  // since the fixed date; this is the file itself
};

}  // namespace Game
