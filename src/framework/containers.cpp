/*
 * Lists a grid's cells row by row and keeps grids of bits with one integer per row. Column 0 is
 * bit 30 and higher columns are lower bits, so shifting a row right moves its cells to higher
 * columns.
 */
#include "framework/containers.h"

namespace redev {

MatrixBase::MatrixBase(int width, int height) : Width(width), Height(height) {
    _indexes.reserve(static_cast<size_t>(width) * height);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            _indexes.push_back({x, y});
        }
    }
}

IntFieledMatrix::IntFieledMatrix(int width, int height, bool toggle)
    : MatrixBase(width, height), _ints(height, toggle ? -1 : 0) {
    if (width > kMaxWidth) {
        throw std::out_of_range(std::to_string(width));
    }
}

void IntFieledMatrix::Set(MatrixIndex at, bool value) {
    int& row = _ints.at(at.y);
    row = value ? row | Bit(at.x) : row & ~Bit(at.x);
}

void IntFieledMatrix::SetAll(bool value) {
    std::ranges::fill(_ints, value ? -1 : 0);
}

bool IntFieledMatrix::IsAnd(const IntFieledMatrix& other) const {
    for (int y = 0; y < Height; ++y) {
        if (_ints[y] & other._ints.at(y)) {
            return true;
        }
    }
    return false;
}

void IntFieledMatrix::Shift(MatrixIndex offset) {
    if (offset == MatrixIndex{} || offset.y >= Height) {
        return;
    }
    // Starts at the last row, so that each source row is read before it is overwritten.
    for (int y = Height - 1; y >= offset.y; --y) {
        // A filled row is -1, and the right shift copies its sign bit, so it stays -1.
        _ints[y] = _ints[y - offset.y] >> (offset.x & 31);
    }
    std::fill_n(_ints.begin(), offset.y, 0);
}

}  // namespace redev
