/*
 * Turns the coverage of each pixel in a drawing into a signed distance to the edge. Two padded
 * grids are seeded from the same pixels, one with squared distances to the drawn area and one with
 * those to the empty area. Spreading then fills in the pixels between, and the difference of the
 * roots gives side and distance. All seeds must be set before spreading, which overwrites a grid
 * in place.
 */
#include "engine/text/DistanceField.h"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

// Finite, since subtracting two infinite heights would give NaN in the crossing formula. Its root,
// 100000 pixels, is still far beyond the reach, so a blank drawing becomes 0 everywhere.
constexpr float Far = 1e10f;

// Squared distances to the nearest marked pixel, as the lower envelope of parabolas: first along columns,
// then along rows.
class Distances {
public:
    Distances(int width, int height)
        : m_width(width), m_height(height), m_squares(static_cast<std::size_t>(width * height), Far) {}

    float& At(int x, int y) { return m_squares[static_cast<std::size_t>(y * m_width + x)]; }

    void Spread() {
        const int longest = std::max(m_width, m_height);
        m_line.resize(static_cast<std::size_t>(longest));
        m_parabolas.resize(static_cast<std::size_t>(longest));
        // The squares of both directions add up, so the rows can take the column results as their
        // starting heights.
        for (int x = 0; x < m_width; ++x)
            SpreadLine(&At(x, 0), m_height, m_width);
        for (int y = 0; y < m_height; ++y)
            SpreadLine(&At(0, y), m_width, 1);
    }

private:
    struct Parabola {
        int place;
        float from;  // where this parabola starts to be the lowest
    };

    void SpreadLine(float* first, int length, int step) {
        // The results overwrite the input, whose original heights are still needed for later
        // pixels.
        for (int index = 0; index < length; ++index)
            m_line[static_cast<std::size_t>(index)] = first[index * step];
        const auto heightAt = [&](int place) { return m_line[static_cast<std::size_t>(place)]; };
        std::size_t count = 0;
        for (int place = 0; place < length; ++place) {
            float from = -Far;
            while (count > 0) {
                const Parabola& last = m_parabolas[count - 1];
                const float distance = static_cast<float>(place - last.place);
                const float sum = static_cast<float>(place + last.place);
                // Where the two parabolas cross: height 0 at place 2 and height 3 at place 5 give
                // (3 / 3 + 7) / 2 = 4, where both are 4 high.
                from = ((heightAt(place) - heightAt(last.place)) / distance + sum) / 2.0f;
                // If the new parabola wins from the start of the last one or earlier, the last one
                // is nowhere needed and is dropped.
                if (from > last.from)
                    break;
                --count;
                from = -Far;
            }
            m_parabolas[count++] = {place, from};
        }
        std::size_t lowest = 0;
        for (int place = 0; place < length; ++place) {
            while (lowest + 1 < count && m_parabolas[lowest + 1].from < static_cast<float>(place))
                ++lowest;
            const int from = m_parabolas[lowest].place;
            const auto distance = static_cast<float>(place - from);
            first[place * step] = heightAt(from) + distance * distance;
        }
    }

    int m_width, m_height;
    std::vector<float> m_squares;
    std::vector<float> m_line;
    std::vector<Parabola> m_parabolas;
};

}  // namespace

std::vector<std::uint8_t> DistanceField(std::span<const std::uint8_t> drawing, int width, int height) {
    constexpr int reach = DistanceFieldReach;
    const int fullWidth = width + 2 * reach, fullHeight = height + 2 * reach;
    Distances toInside(fullWidth, fullHeight), toOutside(fullWidth, fullHeight);
    for (int y = 0; y < fullHeight; ++y) {
        for (int x = 0; x < fullWidth; ++x) {
            const int column = x - reach, row = y - reach;
            const bool isDrawn = column >= 0 && column < width && row >= 0 && row < height;
            const float share =
                isDrawn ? static_cast<float>(drawing[static_cast<std::size_t>(row * width + column)]) / 255.0f
                        : 0.0f;
            // A half-covered pixel lies exactly on the edge; other edge pixels are offset by their coverage.
            const float off = 0.5f - share;
            // Partly covered pixels seed both grids: a share of 0.75 gives 0 here and 0.0625 in
            // the other.
            if (share > 0.0f)
                toInside.At(x, y) = off > 0.0f ? off * off : 0.0f;
            if (share < 1.0f)
                toOutside.At(x, y) = off < 0.0f ? off * off : 0.0f;
        }
    }
    toInside.Spread();
    toOutside.Spread();
    std::vector<std::uint8_t> field;
    field.reserve(static_cast<std::size_t>(fullWidth * fullHeight));
    for (int y = 0; y < fullHeight; ++y) {
        for (int x = 0; x < fullWidth; ++x) {
            const float inwards = std::sqrt(toOutside.At(x, y)) - std::sqrt(toInside.At(x, y));
            // A pixel is worth 16 levels: 0.25 inwards gives 132, and 8 inwards gives 256, which
            // is clamped to 255.
            const float value = 128.0f + inwards * 128.0f / static_cast<float>(reach);
            field.push_back(static_cast<std::uint8_t>(std::clamp(value, 0.0f, 255.0f)));
        }
    }
    return field;
}

}  // namespace Engine
