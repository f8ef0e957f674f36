#pragma once
#include <vector>

struct PetData;

// One of the player's pets that a page shows or the player has chosen. It follows its pet when others leave, and is nobody
// once the pet itself has left or its place holds another kind. A request that takes its position from here never names
// another pet.
class PetRef {
public:
	static constexpr int kNobody = 255; // on the wire

	PetRef();
	PetRef(const PetData& pet);
	explicit PetRef(int pos); // a place that the server has told, whoever stands there; or kNobody
	PetRef(const PetRef& other);
	PetRef& operator=(const PetRef& other);
	~PetRef();

	const PetData* Get() const; // null; don't keep it
	explicit operator bool() const { return Get(); }
	bool Is(const PetData& pet) const;
	bool operator==(const PetRef& other) const { return m_pos == other.m_pos && m_kind == other.m_kind; }
	int Pos() const { return m_pos; } // whatever kind it has turned into; -1 when it has left
	int OnWire() const { return m_pos < 0 ? kNobody : m_pos; }

private:
	friend std::vector<int> RemoveMyPets(const std::vector<int>& positions);
	static constexpr int kAnyKind = 0;

	int m_pos = -1, m_kind = kAnyKind;
	PetRef *m_previous = nullptr, *m_next = nullptr; // of all that exist
};
