// A map that keeps its entries in the order in which they came, in memory and in saved text: calendars, first choices
// and lists on screen follow that order. Made for the small maps of records; finding a key walks the list.
#pragma once

#include <algorithm>
#include <initializer_list>
#include <utility>
#include <vector>

template <class Key, class Value> class OrderedMap {
public:
	using key_type = Key;
	using mapped_type = Value;
	using value_type = std::pair<Key, Value>;
	using iterator = typename std::vector<value_type>::iterator;
	using const_iterator = typename std::vector<value_type>::const_iterator;

	OrderedMap() = default;
	// Of two entries with one key, the later value stands.
	OrderedMap(std::initializer_list<value_type> list) {
		for (const value_type& entry : list)
			(*this)[entry.first] = entry.second;
	}

	template <class K> iterator find(const K& key) {
		return std::find_if(entries.begin(), entries.end(),
							[&](const value_type& entry) { return entry.first == key; });
	}
	template <class K> const_iterator find(const K& key) const { return const_cast<OrderedMap*>(this)->find(key); }
	template <class K> bool contains(const K& key) const { return find(key) != end(); }
	// The value, or null.
	template <class K> Value* Get(const K& key) {
		const iterator found = find(key);
		return found == end() ? nullptr : &found->second;
	}
	template <class K> const Value* Get(const K& key) const { return const_cast<OrderedMap*>(this)->Get(key); }
	// Adds the key at the end if it is new.
	Value& operator[](const Key& key) {
		const iterator found = find(key);
		return found == end() ? entries.emplace_back(key, Value()).second : found->second;
	}

	template <class K> bool erase(const K& key) {
		return std::erase_if(entries, [&](const value_type& entry) { return entry.first == key; }) > 0;
	}
	iterator erase(iterator entry) { return entries.erase(entry); }
	void clear() { entries.clear(); }

	iterator begin() { return entries.begin(); }
	iterator end() { return entries.end(); }
	const_iterator begin() const { return entries.begin(); }
	const_iterator end() const { return entries.end(); }
	size_t size() const { return entries.size(); }
	bool empty() const { return entries.empty(); }
	bool operator==(const OrderedMap&) const = default;

private:
	std::vector<value_type> entries;
};
