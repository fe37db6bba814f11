/*
 * Keeps painted pictures in one file: a head, an index of entries, then the pixels of each
 * picture's three sizes. Open loads the index if the key still matches, Read fetches pixels and
 * checks their sums, and Write makes a new file on a thread of its own. They share the state
 * below, which Open and Close change without a lock, so no Has or Read may run on another thread
 * meanwhile.
 */
#include "engine/draw/PictureCache.h"

#include "engine/core/ContentFolder.h"
#include "engine/draw/Atlas.h"
#include "engine/draw/Fonts.h"

#include <climits>
#include <cstring>
#include <fcntl.h>
#include <fstream>
#include <future>
#include <sys/stat.h>
#include <sys/uio.h>
#include <thread>
#include <unistd.h>

// Stands at the start of the file. The sum covers the index alone; pixels have their sums in the
// entries.
struct Head {
	uint64_t key = 0, count = 0, sum = 0;
};
// Lies in the file byte for byte as in memory, so a change of its fields changes the format. Here
// at is the file offset of the largest size; the smaller ones follow directly.
struct Entry {
	uint64_t name = 0, at = 0;
	std::array<uint64_t, 3> sums{};
	int32_t width = 0, height = 0;
	Cover cover{};
};

static std::filesystem::path folder;
static uint64_t key = 0;
static int file = -1;
static std::unordered_map<uint64_t, Entry> entries;
static std::future<void> written;

// Any changed bit changes it. Four numbers at a time keep the processor busy.
static uint64_t SumOf(const void* data, size_t size) {
	// The size goes in because the last words are filled up with zeros: otherwise data with a few
	// zero bytes more could give the same sum.
	uint64_t sums[4]{size, 1, 2, 3};
	const char* at = static_cast<const char*>(data);
	for (; size > 0; at += sizeof sums) {
		uint64_t words[4]{};
		const size_t part = std::min(size, sizeof words);
		std::memcpy(words, at, part);
		size -= part;
		for (int i = 0; i < 4; ++i) {
			sums[i] = (sums[i] ^ words[i]) * 0x9e3779b97f4a7c15u;
			// Multiplying carries a change only towards higher bits; this brings it back down to
			// the lower ones.
			sums[i] ^= sums[i] >> 32;
		}
	}
	return ((sums[0] * 31 + sums[1]) * 31 + sums[2]) * 31 + sums[3];
}

// Changes with the file, wherever it is read from.
static uint64_t SignOf(const std::filesystem::path& path) {
	struct stat file {};
	stat(path.c_str(), &file);
	return PictureCache::NameOf(fmt::format("{} {} {} {}", path.string(), file.st_mtim.tv_sec, file.st_mtim.tv_nsec, file.st_size));
}

// Of all that decides how pictures look.
static uint64_t KeyOfPictures() {
	std::error_code error;
	uint64_t sum = SignOf(std::filesystem::read_symlink("/proc/self/exe", error)) + SignOf(ContentFolder() / "pictures.json");
	for (const std::filesystem::path& font : FontFiles())
		sum += SignOf(font);
	// Signs are added up because a folder is listed in no fixed order. A folder that can't be read
	// ends the loop and adds nothing.
	for (std::filesystem::recursive_directory_iterator at(ContentFolder() / "pictures", error), end; !error && at != end; at.increment(error))
		sum += SignOf(at->path());
	return sum;
}

static bool ReadAt(uint64_t at, void* to, size_t size) {
	// A short read, as from a file cut off, counts as failure. Reading at an offset moves no
	// shared file position, so several threads can do it at once.
	return pread(file, to, size, off_t(at)) == ssize_t(size);
}

// One row after the other, as they lie in the file.
static std::vector<iovec> RowsOf(const PictureCache::Block& block) {
	// In memory a row starts a whole page width after the one before, so a block narrower than the
	// page isn't one piece.
	std::vector<iovec> rows;
	for (int y = 0; y < block.height; ++y)
		rows.push_back({block.pixels + y * Atlas::pageSize, size_t(block.width) * sizeof(Pixel)});
	return rows;
}

static uint64_t SumOf(const std::vector<iovec>& rows) {
	uint64_t sum = 0;
	for (const iovec& row : rows)
		sum = sum * 31 + SumOf(row.iov_base, row.iov_len);
	return sum;
}

void PictureCache::Open(const std::filesystem::path& newFolder) {
	Close();
	folder = newFolder;
	// Worked out even if there is no usable file, since Write stores it in the new one.
	key = KeyOfPictures();
	file = open((folder / "pictures").c_str(), O_RDONLY | O_CLOEXEC);
	Head head;
	// The count is limited before memory is taken for it, so that a damaged head can't ask for a
	// huge index.
	if (file < 0 || !ReadAt(0, &head, sizeof head) || head.key != key || head.count > INT16_MAX)
		return;
	std::vector<Entry> all(head.count);
	if (!ReadAt(sizeof head, all.data(), all.size() * sizeof(Entry)) || SumOf(all.data(), all.size() * sizeof(Entry)) != head.sum)
		return;
	for (const Entry& entry : all)
		entries.emplace(entry.name, entry);
}

bool PictureCache::Has(uint64_t name) {
	return entries.contains(name);
}

// On failure the blocks may already be partly filled, but cover is untouched. The caller has to
// paint all the blocks it asked for.
bool PictureCache::Read(uint64_t name, const Blocks& blocks, int first, int last, Cover& cover) {
	const auto found = entries.find(name);
	if (found == entries.end() || found->second.width != blocks[0].width || found->second.height != blocks[0].height)
		return false;
	uint64_t at = found->second.at;
	// Levels before first aren't read, but their bytes still have to be counted to find the next:
	// with first 1, the offset passes over all of level 0.
	for (int level = 0; level < last; ++level) {
		const Block& block = blocks[size_t(level)];
		if (level >= first) {
			std::vector<iovec> rows = RowsOf(block);
			uint64_t from = at;
			// One call takes at most IOV_MAX rows: at a limit of 1024, a block of 1500 rows is
			// read as 1024 and then 476.
			for (size_t done = 0; done < rows.size(); done += IOV_MAX) {
				const size_t count = std::min<size_t>(rows.size() - done, IOV_MAX), size = count * rows[0].iov_len;
				if (preadv(file, &rows[done], int(count), off_t(from)) != ssize_t(size))
					return false;
				from += size;
			}
			if (SumOf(rows) != found->second.sums[size_t(level)])
				return false;
		}
		at += size_t(block.width) * size_t(block.height) * sizeof(Pixel);
	}
	cover = found->second.cover;
	return true;
}

static bool WriteFile(const std::filesystem::path& path, uint64_t key, const std::vector<PictureCache::Painted>& pictures) {
	std::ofstream out(path, std::ios::binary);
	std::vector<Entry> index;
	// Leaves room for head and index, which are written last because the sums are known only after
	// the pixels have been gone through.
	uint64_t at = sizeof(Head) + pictures.size() * sizeof(Entry);
	out.seekp(std::streamoff(at));
	for (const PictureCache::Painted& picture : pictures) {
		Entry entry{picture.name, at, {}, picture.blocks[0].width, picture.blocks[0].height, picture.cover};
		for (size_t level = 0; level < picture.blocks.size(); ++level) {
			const std::vector<iovec> rows = RowsOf(picture.blocks[level]);
			entry.sums[level] = SumOf(rows);
			for (const iovec& row : rows) {
				out.write(static_cast<const char*>(row.iov_base), std::streamsize(row.iov_len));
				at += row.iov_len;
			}
		}
		index.push_back(entry);
	}
	const size_t size = index.size() * sizeof(Entry);
	const Head head{key, index.size(), SumOf(index.data(), size)};
	out.seekp(0);
	out.write(reinterpret_cast<const char*>(&head), sizeof head);
	out.write(reinterpret_cast<const char*>(index.data()), std::streamsize(size));
	out.close();
	// Asked after closing, so that an error in writing out the last buffered bytes, as on a full
	// disk, counts too.
	return bool(out);
}

void PictureCache::Write(std::vector<Painted> pictures) {
	// The future stays valid after the write is done, until Close takes its result; that is what
	// limits it to one write per Open.
	if (folder.empty() || written.valid())
		return;
	// It has all that it needs for itself, so that the game may end meanwhile.
	std::packaged_task<void()> task([pictures = std::move(pictures), folder = folder, key = key] {
		std::error_code error;
		std::filesystem::create_directories(folder, error);
		// What was begun by a game that didn't live to finish it.
		for (std::filesystem::directory_iterator at(folder, error), end; !error && at != end; at.increment(error))
			if (at->path().extension() == ".part")
				std::filesystem::remove(at->path(), error);
		const std::filesystem::path begun = folder / fmt::format("pictures-{}.part", getpid());
		// Renaming swaps the file in one step, so a reader finds the old or the new one, never
		// half of one. A game that has the old one open goes on reading it.
		if (WriteFile(begun, key, pictures))
			std::filesystem::rename(begun, folder / "pictures", error);
		std::filesystem::remove(begun, error);
	});
	written = task.get_future();
	// The future of a packaged task doesn't wait when it is destroyed, unlike that of std::async,
	// so leaving without Close isn't held up.
	std::thread(std::move(task)).detach();
}

void PictureCache::Close() {
	// Besides waiting, get empties the future, which allows a Write after the next Open.
	if (written.valid())
		written.get();
	if (file >= 0)
		close(file);
	file = -1;
	folder.clear();
	entries.clear();
}
