/*
 * Searches and sorts the bare indexes of records. Find and Repeated rely on ascending order, so
 * Sort has to come first; the order it returns lets the caller rearrange the records to match.
 */
#include "tables/base/RecordList.h"

#include <algorithm>
#include <numeric>

int RecordKeys::Find(int32_t index) const {
    auto found = std::lower_bound(m_indexes.begin(), m_indexes.end(), index);
    return found != m_indexes.end() && *found == index ? static_cast<int>(found - m_indexes.begin()) : -1;
}

std::vector<int32_t> RecordKeys::Repeated() const {
    std::vector<int32_t> repeated;
    // Adds one entry for each extra copy: 3, 5, 5, 5 gives 5, 5.
    for (size_t i = 1; i < m_indexes.size(); ++i)
        if (m_indexes[i] == m_indexes[i - 1]) repeated.push_back(m_indexes[i]);
    return repeated;
}

std::vector<uint32_t> RecordKeys::Sort() {
    std::vector<uint32_t> order;
    // An empty order tells the caller that nothing has to move.
    if (std::is_sorted(m_indexes.begin(), m_indexes.end())) return order;
    order.resize(m_indexes.size());
    std::iota(order.begin(), order.end(), 0);
    // Lists old positions in their new order: indexes 30, 10, 20 give 1, 2, 0. Being stable, it
    // keeps records with the same index in their former sequence.
    std::stable_sort(order.begin(), order.end(),
                     [&](uint32_t a, uint32_t b) { return m_indexes[a] < m_indexes[b]; });
    std::sort(m_indexes.begin(), m_indexes.end());
    return order;
}
