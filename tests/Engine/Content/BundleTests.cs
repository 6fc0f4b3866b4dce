/*
 * Tests how content bundles are packed, kept in the cache and opened again, on a headless host
 * that lives as long as one test. BundleArchive makes the bytes and their hash, and BundleCache
 * keeps them under an address and that hash, so the tests need no network. Loading gets done while
 * the host runs, which is why each operation goes through Wait. A failure shows as a null result,
 * in some cases with an error noted by the host.
 */
using System.IO.Compression;

namespace Solvane.Engine.Tests.Content;

public sealed class BundleTests : IDisposable
{
    /// <summary>
    /// Serves only as a key here: the tests hand over the bytes themselves, and nothing is fetched
    /// from it.
    /// </summary>
    private const string Address = "https://example.com/live/heroes_hd";

    private readonly HeadlessHost host = HeadlessHost.Start();

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_download_is_kept_by_address_and_hash_and_holds_content_of_several_kinds()
    {
        var picture = File.ReadAllBytes(Path.Combine(Stage.ContentFolder, "sprites", "Effects", "spark.png"));
        // The two bundles need each other, so the manifest has to carry a circle of dependencies
        // through packing and reading.
        var manifest = new BundleManifest();
        manifest.Add("heroes", "12", "icons");
        manifest.Add("icons", "34", "heroes");
        var data = BundleArchive.Pack(
            [("AssetBundleManifest.json", manifest.ToBytes()), ("spark.png", picture),
                ("beep.wav", SoundTests.MakeWave(0.5f)), ("note.txt", "hi"u8.ToArray())]);
        var hash = BundleArchive.HashOf(data);
        Assert.False(BundleCache.Has(Address, hash));

        // The hash doesn't belong to these bytes, so nothing is kept and one error is noted.
        Assert.Null(Wait(BundleCache.KeepAsync(Address, "other", data)));
        Assert.Single(host.Errors);
        Assert.NotNull(Wait(BundleCache.KeepAsync(Address, hash, data)));
        Assert.True(BundleCache.Has(Address, hash));
        Assert.False(BundleCache.Has(Address, "other"));

        var bundle = Wait(BundleCache.OpenAsync(Address, hash))!;
        // Names come without their extension and in alphabetical order, not in the order of
        // packing.
        Assert.Equal(["AssetBundleManifest", "beep", "note", "spark"], bundle.Names);
        Assert.Equal("hi", bundle.Load<string>("note"));
        Assert.Equal(0.5f, bundle.Load<AudioClip>("beep")!.Length, 0.001f);
        Assert.Same(Wait(bundle.LoadAsync<Sprite>("spark")), bundle.Load<Sprite>("spark"));
        Assert.True(bundle.Load<Sprite>("spark")!.Size.X > 1);
        // A file of another kind gives null, just like a missing one, and does not throw.
        Assert.Null(bundle.Load<Sprite>("note"));
        Assert.Null(bundle.Load<string>("missing"));
        var read = bundle.Load<BundleManifest>("AssetBundleManifest")!;
        Assert.Equal("34", read.HashOf("icons"));
        Assert.Equal(["icons"], read.DependenciesOf("heroes"));

        // One address holds one version: keeping new content under it drops the old hash.
        var next = BundleArchive.Pack([("note.txt", "new"u8.ToArray())]);
        Wait(BundleCache.KeepAsync(Address, BundleArchive.HashOf(next), next));
        Assert.False(BundleCache.Has(Address, hash));
        Assert.True(BundleCache.Clear());
        Assert.Null(Wait(BundleCache.OpenAsync(Address, hash)));
    }

    [Theory]
    [InlineData("")]
    [InlineData("odd")]
    [InlineData(null)]
    public void A_kept_bundle_with_a_damaged_file_is_unpacked_anew(string? damage)
    {
        var data = BundleArchive.Pack([("note.txt", "hi!"u8.ToArray())]);
        var hash = BundleArchive.HashOf(data);
        Wait(BundleCache.KeepAsync(Address, hash, data));
        // Single relies on only one bundle having been kept. The damage is an emptied file, a
        // deleted one, or "odd", which is as long as "hi!" and so cannot be told by its size.
        var file = Directory.GetFiles(BundleCache.Folder, "note.txt", SearchOption.AllDirectories).Single();
        if (damage == null)
            File.Delete(file);
        else
            File.WriteAllText(file, damage);

        Assert.Null(Wait(BundleCache.OpenAsync(Address, hash)));
        // The same hash is kept again, and the damaged copy must not pass for a finished one.
        Assert.Equal("hi!", Wait(BundleCache.KeepAsync(Address, hash, data))!.Load<string>("note"));
        Assert.NotNull(Wait(BundleCache.OpenAsync(Address, hash)));
    }

    [Fact]
    public void A_half_written_address_costs_no_other_bundle()
    {
        var (first, second) =
            (BundleArchive.Pack([("note.txt", "one"u8.ToArray())]), BundleArchive.Pack([("note.txt", "two"u8.ToArray())]));
        Wait(BundleCache.KeepAsync(Address, BundleArchive.HashOf(first), first));
        // Done while there is only one address, as Single demands. The next line then keeps the
        // same content under a second address.
        File.WriteAllText(Directory.GetFiles(Path.Combine(BundleCache.Folder, "addresses")).Single(), "");
        var other = Wait(BundleCache.KeepAsync("elsewhere", BundleArchive.HashOf(first), first))!;

        // Replaces the content of the damaged address. The other address still uses the first
        // content, so that must not be cleared away with it.
        Wait(BundleCache.KeepAsync(Address, BundleArchive.HashOf(second), second));

        Assert.Equal("one", other.Load<string>("note"));
        Assert.NotNull(Wait(BundleCache.OpenAsync(Address, BundleArchive.HashOf(second))));
    }

    [Theory]
    [InlineData("""{"heroes":{"Hash":"12","Dependencies":[null,"icons"]}}""", "icons")]
    [InlineData("""{"heroes":{"Hash":null,"Dependencies":null}}""", "")]
    [InlineData("""{"heroes":null}""", "")]
    [InlineData("null", "")]
    public void Odd_manifests_tell_what_can_be_read_of_them(string text, string needed)
    {
        var data = BundleArchive.Pack([("AssetBundleManifest.json", System.Text.Encoding.UTF8.GetBytes(text))]);
        // The manifest is there even for the text null. Empty entries among the dependencies are
        // skipped, and a missing list or bundle counts as having none.
        var manifest = Wait(Bundle.OpenAsync(data))!.Load<BundleManifest>("AssetBundleManifest")!;
        Assert.Equal(needed, string.Join(' ', manifest.DependenciesOf("heroes")));
    }

    [Theory]
    [InlineData("../outside.txt")]
    [InlineData("folder/inside.txt")]
    [InlineData("C:\\outside.txt")]
    [InlineData("code.dll")]
    [InlineData("ShopPanel.xml")]
    [InlineData(null)]
    public void Archives_with_anything_but_plain_data_files_are_refused(string? file)
    {
        using var bytes = new MemoryStream();
        if (file == null)
        {
            bytes.Write("no archive"u8);
        }
        else
        {
            // Disposed at the end of this block, which writes the directory of the archive before
            // the bytes are read below. The stream has to stay open for that. The plain file goes
            // in first, so one odd entry must spoil the whole archive.
            using var archive = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true);
            archive.CreateEntry("fine.txt").Open().Dispose();
            archive.CreateEntry(file).Open().Dispose();
        }

        Assert.Null(Wait(Bundle.OpenAsync(bytes.ToArray())));
        Assert.Single(host.Errors);
        // The folder may not exist at all, and then there is nothing to list.
        Assert.Empty(Directory.Exists(BundleCache.Folder) ? Directory.GetFiles(BundleCache.Folder, "*", SearchOption.AllDirectories) : []);
    }

    /// <summary>
    /// Runs the host until the operation is done. The result is null when it failed, so callers
    /// check it or insist on it.
    /// </summary>
    private T? Wait<T>(LoadOperation<T> operation) where T : class
    {
        host.Until(() => operation.IsDone);
        return operation.Result;
    }
}
