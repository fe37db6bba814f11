// A value that a feature saves. It knows whose it is, what it is before anything was saved, and writes itself: a feature
// needs no operation at a data manager, and its text can't be half of one time and half of another.
//
//	Saved<MarketDataConfig> data{"marketData"};			// of the board that is open
//	Saved<PiggyBankData> bank{"piggyBankData", ofPlayer};	// of the player, whichever board is open
//	Saved<Balloons> balloons{"balloonsdata", besideBoard};	// of the board, under a key of the store; none that is new
//
//	if (data->endTime < now)
//		data.Change([&](MarketDataConfig& market) { market = {now + period}; });
//
// The name is a section of the record, or anything new: then it lies among the features' own values, which travel with the
// player's account like the rest. It is read when it is first used; what can't be read is kept in the store under a key of
// its own, and the feature starts anew. All that changes in one frame is written together.
#pragma once

#include "framework/data/BoardRecord.h"

enum SavedOwner { ofBoard, ofPlayer, besideBoard };

class SavedPlace {
public:
	SavedPlace(std::string name, SavedOwner owner) : name(std::move(name)), owner(owner) {}

	// Null if nothing was saved.
	Json Read() const;
	void Write(Json value) const;
	void Remove() const;
	void SetAside(const Json& value) const;

private:
	BoardRecord* Record() const;

	std::string name;
	SavedOwner owner;
	// The board it was first asked on: what is saved while a board closes still belongs to it.
	mutable BoardRecord* record = nullptr;
};

template <class T> class Saved {
public:
	explicit Saved(std::string name, SavedOwner owner = ofBoard, T empty = {})
		: place(std::move(name), owner), value(std::move(empty)) {}

	const T& operator*() const { return Value(); }
	const T* operator->() const { return &Value(); }

	// Changes and saves it.
	template <class Edit> void Change(const Edit& edit) {
		Value();
		edit(value);
		place.Write(ToJson(value));
	}
	void Set(T newValue) {
		Change([&](T& old) { old = std::move(newValue); });
	}
	// As if it had never been saved. What is in hand stays.
	void Forget() { place.Remove(); }
	bool WasSaved() const { return !place.Read().is_null(); }

private:
	const T& Value() const {
		if (!isRead) {
			isRead = true;
			if (const Json saved = place.Read(); !saved.is_null() && !FromJson(saved, value))
				place.SetAside(saved);
		}
		return value;
	}

	SavedPlace place;
	mutable T value;
	mutable bool isRead = false;
};
