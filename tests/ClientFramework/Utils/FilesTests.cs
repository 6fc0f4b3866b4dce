/*
 * Tests compression, saving, folder claims and file names on real files. Each test gets a
 * temporary folder of its own, which Dispose deletes with all it holds. Trouble is mostly reported
 * as a FileSaveResult, a null or a log entry, so the tests look at those and at what is left on
 * disk. StoredFile saves in the background and answers in a frame, while FileUtils.Save is done
 * when it returns.
 */
using System.Text;

namespace Solvane.ClientFramework.Tests.Utils;

public sealed class FilesTests : IDisposable
{
    private readonly FrameworkHost host = new();
    private readonly string folder = Directory.CreateTempSubdirectory("solvane-files").FullName;

    public void Dispose()
    {
        Directory.Delete(folder, recursive: true);
        host.Dispose();
    }

    [Fact]
    public void Text_survives_compression_and_damage_is_logged()
    {
        byte[] packed = CompressionUtils.CompressData(Encoding.UTF8.GetBytes("call 1 /city/ é"))!;
        // Foreign bytes on both sides make sure that the offset and the length are respected: the
        // packed part starts at 2.
        byte[] framed = [1, 2, .. packed, 3];

        Assert.Equal("call 1 /city/ é", CompressionUtils.DecompressString(framed, 2, packed.Length));
        Assert.Empty(host.Log);

        // Three kinds of damage, each giving null and one log entry: data that does not start at
        // the offset, data cut in half, and data that unpacks well but is no UTF-8, since 0xC3
        // must be followed by a continuation byte and 0x28 is none.
        Assert.Null(CompressionUtils.DecompressString(framed, 0, framed.Length));
        Assert.Null(CompressionUtils.DecompressString(packed, 0, packed.Length / 2));
        Assert.Null(CompressionUtils.DecompressString(CompressionUtils.CompressData([0xC3, 0x28])!, 0, 22));
        Assert.Equal(3, host.Log.Length);
    }

    /// <summary>
    /// A second claim on the folder throws, and its maker can then call the owner instead.
    /// CallOwner blocks until the call is taken, so it runs on another thread while this one polls.
    /// </summary>
    [Fact]
    public async Task Whoever_finds_a_folder_taken_can_call_the_program_that_keeps_it()
    {
        using var owner = new FolderClaim(folder);
        Assert.Throws<IOException>(() => new FolderClaim(folder));
        Assert.False(owner.TakeCall());

        Task<bool> heard = Task.Run(() => FolderClaim.CallOwner(folder, TimeSpan.FromMinutes(1)));
        while (!owner.TakeCall())
            await Task.Delay(1);
        Assert.True(await heard);

        // Nobody takes this call within a millisecond. It must be withdrawn, or the owner would
        // find it afterwards.
        Assert.False(FolderClaim.CallOwner(folder, TimeSpan.FromMilliseconds(1)));
        Assert.False(owner.TakeCall());
    }

    /// <summary>
    /// The extension is matched without regard to case, and the result gets ".json" in its place.
    /// </summary>
    [Fact]
    public void A_packed_file_is_unpacked_beside_itself_and_a_damaged_one_changes_nothing()
    {
        string packed = PathOf("molds.GZ");
        File.WriteAllBytes(packed, CompressionUtils.CompressData("{\"a\":1}"u8.ToArray())!);
        Assert.Equal(FileSaveResult.Success, CompressionUtils.DecompressFile(packed));
        Assert.Equal("{\"a\":1}", FileUtils.ReadTextFile(PathOf("molds.json")));

        // Cut to 12 bytes, and then empty, the file fails to unpack, and the earlier result must
        // survive both times.
        File.WriteAllBytes(packed, [.. File.ReadAllBytes(packed)[..12]]);
        Assert.Equal(FileSaveResult.Failed, CompressionUtils.DecompressFile(packed));
        File.WriteAllBytes(packed, []);
        Assert.Equal(FileSaveResult.Failed, CompressionUtils.DecompressFile(packed));
        Assert.Equal("{\"a\":1}", FileUtils.ReadTextFile(PathOf("molds.json")));
        // No half-written file may remain. The names are sorted because GetFiles promises no
        // order; in ordinal order the capital G comes before j.
        Assert.Equal(["molds.GZ", "molds.json"], Directory.GetFiles(folder).Select(Path.GetFileName).Order(StringComparer.Ordinal));
    }

    /// <summary>
    /// A file without the packed extension is a success with a warning, as there is nothing to do.
    /// Equal extensions are a mistake and fail with a warning. A missing file fails without a
    /// warning, so three calls leave two entries.
    /// </summary>
    [Fact]
    public void Files_that_need_no_unpacking_are_told_apart_from_mistakes()
    {
        File.WriteAllText(PathOf("molds.json"), "{}");

        Assert.Equal(FileSaveResult.Success, CompressionUtils.DecompressFile(PathOf("molds.json")));
        Assert.Equal(FileSaveResult.Failed, CompressionUtils.DecompressFile(PathOf("molds.json"), ".gz", ".gz"));
        Assert.Equal(FileSaveResult.Failed, CompressionUtils.DecompressFile(PathOf("none.gz")));
        Assert.Equal(["W Zip extension does not match, ignoring...", "W Zip extension is the same as the unzip extension!"], host.Log);
    }

    [Fact]
    public void A_failed_save_says_why_and_leaves_the_old_file()
    {
        string path = PathOf("config.json");
        Assert.Equal(FileSaveResult.Success, FileUtils.Save("old"u8.ToArray(), path));
        // New content is first written beside the file under this name, so a folder standing there
        // blocks the save before the old file is touched.
        Directory.CreateDirectory(path + ".new");

        Assert.Equal(FileSaveResult.MissingPermission, FileUtils.Save("new"u8.ToArray(), path));
        Assert.Equal(FileSaveResult.Failed, FileUtils.Save([], PathOf("missing/config.json")));
        Assert.Equal("old", FileUtils.ReadTextFile(path));
        // Only the owner may read and write a saved file; Windows has no such mode bits to ask
        // for.
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(path));
    }

    /// <summary>
    /// The save runs on this thread and has to keep trying for the 150 milliseconds until the other
    /// thread closes the file it holds unshared.
    /// </summary>
    [Fact]
    public void A_file_that_another_program_holds_for_a_moment_is_saved_once_it_lets_go()
    {
        string path = PathOf("config.json");
        var held = new FileStream(path + ".new", FileMode.Create, FileAccess.ReadWrite, FileShare.None);
        // The pool may be busy for longer than the save tries again.
        var other = new Thread(() =>
        {
            Thread.Sleep(150);
            held.Dispose();
        });
        other.Start();

        Assert.Equal(FileSaveResult.Success, FileUtils.Save("new"u8.ToArray(), path));
        other.Join();
        Assert.Equal("new", FileUtils.ReadTextFile(path));
    }

    [Fact]
    public void A_full_disk_is_recognised()
    {
        // The low 16 bits, 0x70, are Windows error 112, disk full. The cast needs unchecked
        // because the constant is larger than int.MaxValue.
        Assert.True(FileUtils.IsExceptionDiskFull(new IOException("", unchecked((int)0x80070070))));
        Assert.False(FileUtils.IsExceptionDiskFull(null));
        // On Linux each write to this device fails for lack of space, which gives a real exception
        // to test; elsewhere the test ends here.
        if (!File.Exists("/dev/full"))
            return;
        Exception full = Assert.ThrowsAny<IOException>(() => File.WriteAllText("/dev/full", "x"));
        Assert.True(FileUtils.IsExceptionDiskFull(full));
    }

    [Fact]
    public void A_folder_that_takes_nothing_is_recognised_and_a_good_one_stays_as_it_was()
    {
        string good = Directory.CreateTempSubdirectory().FullName;
        Assert.Equal(FileSaveResult.Success, FileUtils.TryFolder(good));
        // Trying the folder must leave nothing behind, not even an empty file.
        Assert.Empty(Directory.GetFiles(good));
        Directory.Delete(good);
        Assert.Equal(FileSaveResult.Failed, FileUtils.TryFolder(good));
        // The low 16 bits, 0x13, are Windows error 19, a write-protected medium.
        Assert.True(FileUtils.IsExceptionReadOnly(new IOException("", unchecked((int)0x80070013))));
    }

    /// <summary>
    /// Fifty saves are started without waiting. Only if they run in order is "last" the final
    /// content once its own task is done.
    /// </summary>
    [Fact]
    public void Saves_are_queued_in_order_and_answered_on_the_main_thread()
    {
        StoredFile file = StoredFile.In(folder, "loadouts.json");
        var answers = new List<FileSaveResult>();
        for (int i = 0; i < 50; i++)
            file.Save($"version {i}");
        file.Save("last", answers.Add).Wait();

        // Tuple items are evaluated from left to right, so text is filled before it is read as the
        // second item.
        Assert.Equal((true, "last"), (file.TryReadText(out string? text), text));
        // The save is finished, but this thread has run no frame yet, so the callback must not
        // have been called.
        Assert.Empty(answers);
        FrameworkHost.FramesUntil(() => answers.Count > 0);
        Assert.Equal([FileSaveResult.Success], answers);

        file.SetAside();
        // A missing file is no failure: the read succeeds with null. The old content lives on
        // under the other name.
        Assert.Equal((true, null), (file.TryReadText(out text), text));
        Assert.Equal("last", File.ReadAllText(file.Path + ".unreadable"));
    }

    /// <summary>
    /// Backslashes and drive letters are refused on each platform, also where they would be legal
    /// in a name. In throws for the same names that IsPlainName rejects.
    /// </summary>
    [Theory]
    [InlineData("map.bytes", true)]
    [InlineData("", false)]
    [InlineData("..", false)]
    [InlineData("../config.json", false)]
    [InlineData("a\\b", false)]
    [InlineData("C:x", false)]
    public void Only_plain_names_stay_inside_the_folder(string name, bool plain)
    {
        Assert.Equal(plain, StoredFile.IsPlainName(name));
        if (!plain)
            Assert.Throws<ArgumentException>(() => StoredFile.In(folder, name));
    }

    [Fact]
    public void Streams_report_their_progress()
    {
        File.WriteAllBytes(PathOf("big"), new byte[10_000]);
        var progress = new Progress();

        Assert.Equal(10_000, FileUtils.ReadFile(PathOf("big"), progress)!.Length);
        // Progress is the running total, not the size of each block: 8,192 bytes first, then the
        // remaining 1,808 make 10,000.
        Assert.Equal([8192, 10_000], progress.Received);
        Assert.Null(FileUtils.ReadFile(PathOf("none")));
    }

    [Fact]
    public void Addresses_and_names_are_taken_apart()
    {
        Assert.Equal("molds.gz", FileUtils.GetFileNameFromUriString("https://host.example/files/molds.gz?v=1"));
        // Only the last extension goes, and a name without one stays as it is.
        Assert.Equal(("a.b", "abc"), (FileUtils.StripExtension("a.b.c"), FileUtils.StripExtension("abc")));
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", CryptoUtils.GetMd5Hash("abc"u8.ToArray()));
        Assert.Empty(host.Log);
        // Both texts lack a host and give null with one log entry each. The one with a leading
        // slash is tried as well because .NET on Unix takes it for an absolute file address.
        Assert.Null(FileUtils.GetFileNameFromUriString("files/molds.gz"));
        Assert.Null(FileUtils.GetFileNameFromUriString("/files/molds.gz"));
        Assert.Equal(2, host.Log.Length);
    }

    private string PathOf(string name) => Path.Combine(folder, name);

    private sealed class Progress : IStreamProgress
    {
        public List<long> Received { get; } = [];

        public void UpdateProgress(long bytesReceived, long totalBytes) => Received.Add(bytesReceived);
    }
}
