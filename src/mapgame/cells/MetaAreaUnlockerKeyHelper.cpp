/*
 * Keeps the list of keys on the map in step with the save, and spends a key on the next misty
 * cells. Keys enter through GetEmptyKeyObject, either from a habitat or from the save in OnStart,
 * and leave through Use; both write the list at once. NextCells chooses what a key opens, and
 * ShowTheWay leads the player to a key or names the level of the next.
 */
#include "mapgame/cells/MetaAreaUnlockerKeyHelper.h"

#include "board/TutorialPointer.h"
#include "board/cells/AreaManager.h"
#include "board/hands/CameraMovement.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/GlobalUIManager.h"
#include "framework/SoundManager.h"
#include "framework/data/BoardRecord.h"
#include "framework/data/TutorialProgress.h"
#include "framework/effects/VFXManager.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"
#include "mapgame/cells/MetaAreaUnlocker.h"
#include "mapgame/cells/MetaAreaUnlockerKey.h"
#include "mapgame/cells/MetaCell.h"

static constexpr const char *section = "areaUnlockerKeyData", *POSITION = "Position";
// Cells in a second, as in content/bell-flights.json; and the seconds from one cell to the next.
static constexpr float keySpeed = 6, cellInterval = 0.16f;

// Goes through its own copy of the section, because each key made here saves the list again with
// just those restored so far.
void MetaAreaUnlockerKeyHelper::OnStart() {
	// A key that was saved while its habitat was still being shown lies there now.
	for (const Json saved = GameMode::Current().record->GetSection(section); const Json& data : saved)
		GetEmptyKeyObject(Member(data, POSITION, Vec3{0, 0, 0}))->Object().SetActive(true);
}

MetaAreaUnlockerKey* MetaAreaUnlockerKeyHelper::GetEmptyKeyObject(Vec3 position) {
	SceneObject* object = Object().AddHiddenChild("Key");
	object->position = {position.x, 0, position.z};
	keys.push_back(object->AddComponent<MetaAreaUnlockerKey>());
	// A hidden key is saved as well. Whether it was hidden isn't, so after a restart it lies there
	// visibly and isn't lost.
	Save();
	return keys.back();
}

void MetaAreaUnlockerKeyHelper::Save() const {
	Json all = Json::array();
	for (const MetaAreaUnlockerKey* key : keys)
		all.push_back({{POSITION, ToJson(key->Object().position)}});
	GameMode::Current().record->SaveSection(section, std::move(all));
}

std::vector<MetaCell*> MetaAreaUnlockerKeyHelper::NextCells() {
	std::vector<MetaCell*> next;
	for (MetaCell* cell : AreaManager::Instance()->CellsOfKind<MetaCell>()) {
		// Cells that are open already or locked for the moment are passed over.
		if (!cell->IsBlock() || cell->TmpLock())
			continue;
		// Stops at the first area that has such cells; this relies on the cells of an area coming
		// one after another.
		if (!next.empty() && cell->myArea != next.front()->myArea)
			break;
		// The lowest priority wins: with 3, 2, 2, 4 the first cell is dropped at the first 2, and
		// both cells with 2 remain.
		if (!next.empty() && cell->GetHealPriority() < next.front()->GetHealPriority())
			next.clear();
		if (next.empty() || cell->GetHealPriority() == next.front()->GetHealPriority())
			next.push_back(cell);
	}
	return next;
}

void MetaAreaUnlockerKeyHelper::Use(MetaAreaUnlockerKey& key) {
	// Only the lesson about keys comes after that about the barn.
	if (GameMode::Current().InTutorial() && !TutorialProgress::IsLearned("barn"))
		return ToastMessageView::Tell("Please complete Tutorial first");
	std::vector<MetaCell*> cells = NextCells();
	// Checked before the key is touched, so that it stays on the map.
	if (cells.empty())
		return ToastMessageView::Tell("There is no mist left. Keep this key for later!");
	const Vec3 from = key.Object().WorldPosition();
	// Nearest first, so that the mist clears from the key's side and the flight ends at the
	// closest cell.
	std::ranges::stable_sort(cells, {}, [from](const MetaCell* cell) { return Distance(from, cell->Position()); });
	// Taken from the list before it is destroyed, so that Save doesn't read a key that is gone and
	// the save no longer has it.
	std::erase(keys, &key);
	key.Object().Destroy();
	Save();
	const Vec3 to = cells.front()->Position();
	// The first cell waits for the key to arrive: at a distance of 12 it gets 2 seconds, the next
	// ones 2.16 and 2.32.
	for (size_t i = 0; i < cells.size(); ++i)
		cells[i]->HealCell(Distance(from, to) / keySpeed + cellInterval * float(i));

	SoundManager::PlaySfx(SFXType::Unlock);
	if (CameraMovement* camera = CameraMovement::Instance())
		camera->SetCameraPosition(to);
	if (VFXManager* effects = VFXManager::Instance())
		effects->MetaKeyAniamtion(from, to);
	onUse();
}

MetaAreaUnlockerKey* MetaAreaUnlockerKeyHelper::Waiting() const {
	// A key still hidden until its habitat has been shown doesn't count.
	const auto found = std::ranges::find_if(keys, [](const MetaAreaUnlockerKey* key) { return key->Object().IsActive(); });
	return found == keys.end() ? nullptr : *found;
}

void MetaAreaUnlockerKeyHelper::ShowTheWay() const {
	CameraMovement* camera = CameraMovement::Instance();
	// A key that lies there goes before any hint about levels.
	if (const MetaAreaUnlockerKey* key = Waiting()) {
		ToastMessageView::Tell("A golden key drives the mist away. Tap it!");
		TutorialPointer::Spawn(key->Object(), key->Object().WorldPosition())->ShowBriefly({0, 2.2f}, 0);
		return camera->SetCameraPosition(key->Object().WorldPosition());
	}
	// Looks for the habitat with the lowest level that is still out of reach: at level 6, with
	// habitats at 5, 9 and 12, it is the one at 9. Areas with another kind of unlocker fail the
	// cast and are passed over.
	const MetaAreaUnlocker* next = nullptr;
	for (const Area* area : AreaManager::Instance()->GetAreas())
		if (const auto* habitat = dynamic_cast<const MetaAreaUnlocker*>(area->areaUnlocker.get());
			habitat && habitat->IsHabitat() && !habitat->IsSufficientLevel() && (!next || habitat->Level() < next->Level()))
			next = habitat;
	// With every habitat's level reached there is nothing to announce.
	if (!next)
		return;
	if (ToastMessageView* toasts = GlobalUIManager::GetView<ToastMessageView>())
		toasts->Show(Localized::Translate("The next golden key comes at level {0}.", {std::to_string(next->Level())}), "wildlife key", 2.4f);
}
