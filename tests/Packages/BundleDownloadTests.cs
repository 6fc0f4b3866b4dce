/*
 * Runs one AssetBundleSubManager against a server in memory, through failing downloads, a blocked
 * disk, missing files and the counting of holds. Most tests offer a bundle "heroes" that needs
 * "icons", then drive the steps in their fixed order: manifest, headers or sizes, bundles. Each
 * step only starts work; the host has to run until the state changes. The server's list of
 * requests shows what was really fetched and what came from the disk.
 */
namespace Solvane.Packages.Tests;

public sealed class BundleDownloadTests : IDisposable
{
    /// <summary>
    /// Has to match the address that URLInfo builds from the values in Place; otherwise the server
    /// answers every request with 404.
    /// </summary>
    private const string Folder = "/live/static/15.5.1/windows/";

    /// <summary>
    /// Initializers run from top to bottom, so the host runs before the component is added to its
    /// scene object.
    /// </summary>
    private readonly HeadlessHost host = HeadlessHost.Start();
    private readonly ContentServer server = new();
    private readonly AssetBundleSubManager bundles = new SceneObject("bundles").Add<AssetBundleSubManager>();

    public void Dispose()
    {
        host.Dispose();
        server.Dispose();
    }

    [Fact]
    public void Broken_downloads_are_tried_again_and_only_whole_bundles_are_kept()
    {
        Offer("heroes", "icons");
        // The first answer is cut, the second has the right length but wrong bytes, the third is
        // cut again. The fourth is whole, hence four GET requests. HEAD requests use up none of
        // these troubles.
        server.Troubles[Folder + "heroes"] = new([false, true, false]);
        FetchAll();

        Assert.Equal(SubManagerState.BundlesDownloadComplete, bundles.State);
        Assert.Equal(4, server.Asked.Count(one => one == $"GET {Folder}heroes"));
        LoadAssetOperation<string> load = bundles.LoadAssetAsync<string>("heroes", "heroes");
        host.Until(() => load.IsDone);
        Assert.Equal("text of heroes", load.Asset);

        // Another start of the program takes them from the disk.
        AssetBundleSubManager next = new SceneObject("next").Add<AssetBundleSubManager>();
        next.AssetBundleNames = bundles.AssetBundleNames;
        server.Asked.Clear();
        Fetch(next);
        Assert.NotNull(next.GetLoadedAssetBundle("heroes"));
        // Only the manifest is asked for again; there is not even a HEAD request for a bundle that
        // is on the disk.
        Assert.Equal([$"GET {Folder}windows"], server.Asked);
    }

    [Fact]
    public void A_bundle_that_never_comes_whole_fails_after_five_attempts_and_leaves_nothing_behind()
    {
        Offer("heroes", "icons");
        // These answers have the full length and consist of zeros, so a check of the length alone
        // would let them pass.
        server.Troubles[Folder + "icons"] = new([true, true, true, true, true]);
        FetchAll();

        Assert.Equal(SubManagerState.BundlesDownloadingFailed, bundles.State);
        Assert.Equal(5, server.Asked.Count(one => one == $"GET {Folder}icons"));
        Assert.True(bundles.IsMissing("icons"));
        // "heroes" itself arrived without trouble, but it is not opened without the bundle that it
        // needs.
        Assert.Null(bundles.GetLoadedAssetBundle("heroes"));
        // The five troubles are used up, so a new request for "icons" would be served whole. The
        // load still ends, and with null: it does not start the download anew.
        LoadAssetOperation<string> load = bundles.LoadAssetAsync<string>("heroes", "heroes");
        host.Until(() => load.IsDone);
        Assert.Null(load.Asset);
    }

    [Fact]
    public void A_disk_that_takes_no_files_fails_the_download_and_later_room_lets_it_succeed()
    {
        Offer("heroes", "icons");
        // The folder is swapped for a file of the same name after the headers, so that the
        // requests succeed and only the writing fails.
        Fetch(bundles, () =>
        {
            Directory.Delete(Block, recursive: true);
            File.WriteAllText(Block, "in the way");
        });
        Assert.Equal(SubManagerState.BundlesDownloadingFailed, bundles.State);

        File.Delete(Block);
        // The same manager goes through all steps again, so a failed state must not block a new
        // LoadManifest.
        Fetch(bundles);
        Assert.Equal(SubManagerState.BundlesDownloadComplete, bundles.State);
        Assert.NotNull(bundles.GetLoadedAssetBundle("heroes"));
    }

    [Theory]
    [InlineData(null)]
    [InlineData("no bundle")]
    [InlineData("a bundle without a manifest")]
    public void An_address_without_a_readable_manifest_has_failed(string? manifest)
    {
        // Three ways to fail: no file at all (404), bytes that are no archive, and a proper
        // archive that lacks the manifest entry.
        if (manifest != null)
            server.Files[Folder + "windows"] = manifest == "no bundle" ? "text"u8.ToArray() : BundleArchive.Pack([("note.txt", [])]);
        // Something has to be wanted here, since the manifest is not requested at the start for an
        // empty list.
        bundles.AssetBundleNames = [new BundleNameInfo { BundleName = "heroes" }];
        bundles.LoadManifest(Place(), default);
        // This relies on LoadManifest setting the downloading state before it returns; otherwise
        // the wait would end at once.
        host.Until(() => bundles.State != SubManagerState.ManifestDownloading);
        Assert.Equal(SubManagerState.ManifestFailedDownloading, bundles.State);
    }

    /// <summary>
    /// The sum takes in the wanted bundle and the one it needs, 70 + 7 = 77, and leaves out
    /// "other", which nobody wants. A file that cannot be read ends in the failed state with 0
    /// bytes.
    /// </summary>
    [Theory]
    [InlineData("""{"entries":[{"name":"heroes","size":70},{"name":"icons","size":7},{"name":"other","size":1}]}""", 77)]
    [InlineData("nothing of use", 0)]
    public void One_file_can_tell_all_sizes(string file, long bytes)
    {
        Offer("heroes", "icons");
        server.Files[Folder + "SizeManifest.json"] = System.Text.Encoding.UTF8.GetBytes(file);
        bundles.LoadManifest(Place(), default);
        host.Until(() => bundles.State == SubManagerState.ManifestDownloadComplete);
        bundles.LoadSizeManifest();
        host.Until(() => bundles.State != SubManagerState.SizeManifestDownloading);
        Assert.Equal(bytes > 0
            ? SubManagerState.SizeManifestDownloadComplete
            : SubManagerState.SizeManifestFailedDownloading, bundles.State);
        Assert.Equal(bytes, bundles.BytesToDownload);
    }

    [Theory]
    [InlineData(true, SubManagerState.HeadersDownloadComplete)]
    [InlineData(false, SubManagerState.HeadersFailedDownloading)]
    public void A_bundle_that_the_server_lacks_is_left_out_as_long_as_there_are_others(bool hasOther, SubManagerState end)
    {
        Offer("heroes", "icons");
        // With others, "heroes" and "icons" are already on the disk and only "flags", which the
        // server never had, is missing: the step completes. Without them, everything wanted is
        // missing and the step fails.
        if (hasOther)
        {
            FetchAll();
            bundles.AssetBundleNames.Add(new BundleNameInfo { BundleName = "flags", Use = BundleUse.Anything });
        }

        server.Files.TryRemove(Folder + "heroes", out _);
        server.Files.TryRemove(Folder + "icons", out _);
        bundles.LoadManifest(Place(), default);
        host.Until(() => bundles.State == SubManagerState.ManifestDownloadComplete);
        bundles.LoadHeaders();
        host.Until(() => bundles.State == end);
    }

    [Fact]
    public void A_bundle_closes_with_those_it_needs_once_nobody_holds_it()
    {
        Offer("heroes", "icons");
        FetchAll();
        // Starting again when all is there takes a second hold on "heroes". The first unload
        // leaves one hold, the second leaves none and closes "icons" along with it.
        bundles.StartDownloadingAssetBundles();
        bundles.UnloadAssetBundle("heroes");
        Assert.NotNull(bundles.GetLoadedAssetBundle("heroes"));
        bundles.UnloadAssetBundle("heroes");
        Assert.Null(bundles.GetLoadedAssetBundle("heroes"));
        Assert.Null(bundles.GetLoadedAssetBundle("icons"));
    }

    /// <summary>Nothing of these bundles is wanted at the start, so not even their list is there yet.</summary>
    [Fact]
    public void A_load_opens_its_bundle_and_holds_it_once()
    {
        // The returned name is dropped on purpose, so the manager wants nothing and only the
        // server knows the bundles.
        server.Offer(Folder, "heroes", "icons");
        bundles.LoadManifest(Place(), default);
        Assert.Empty(server.Asked);

        // Two loads of one bundle run side by side. They share one download of each file but take
        // a hold each, so two unloads are needed to close it.
        Assert.Equal(["text of heroes", "text of heroes"], Load("heroes", "heroes"));
        Assert.Equal([$"GET {Folder}heroes", $"GET {Folder}icons", $"GET {Folder}windows"], server.Asked.Order());
        bundles.UnloadAssetBundle("heroes");
        Assert.NotNull(bundles.GetLoadedAssetBundle("heroes"));
        bundles.UnloadAssetBundle("heroes");
        Assert.Null(bundles.GetLoadedAssetBundle("heroes"));

        // It lies on the disk now.
        server.Files.Clear();
        Assert.Equal(["text of heroes"], Load("heroes"));
        Assert.Equal([null], Load("unknown"));
        // Unloading a bundle that never opened must neither throw nor disturb the others.
        bundles.UnloadAssetBundle("unknown");
        bundles.UnloadAssetBundle("heroes");
        Assert.Null(bundles.GetLoadedAssetBundle("icons"));
    }

    [Fact]
    public void Who_plays_without_downloads_gets_none_later()
    {
        Offer("heroes", "icons");
        bundles.LoadManifest(Place(), default);
        host.Until(() => bundles.State == SubManagerState.ManifestDownloadComplete);
        bundles.SetSkipped();
        // The manifest was fetched before the skip; clearing the list leaves only requests made
        // afterwards.
        server.Asked.Clear();
        Assert.Equal([null], Load("heroes"));
        Assert.Empty(server.Asked);
    }

    private IEnumerable<string?> Load(params string[] names)
    {
        // The array starts all loads before the first wait, which makes them overlap. One name
        // serves for bundle and asset because the server packs "heroes.txt" into "heroes".
        LoadAssetOperation<string>[] loads = [.. names.Select(name => bundles.LoadAssetAsync<string>(name, name))];
        host.Until(() => loads.All(load => load.IsDone));
        return loads.Select(load => load.Asset);
    }

    /// <summary>
    /// The place on the disk where downloaded bundles are kept; the test of the full disk puts a
    /// file here.
    /// </summary>
    private static string Block => Path.Combine(Application.DataFolder, "bundles", "content");

    /// <summary>
    /// Only the first bundle is wanted by name; the needed one is found through the manifest.
    /// </summary>
    private void Offer(string name, string needed) => bundles.AssetBundleNames = [server.Offer(Folder, name, needed)];

    private void FetchAll()
    {
        Fetch(bundles, () =>
        {
            Assert.True(bundles.IsAssetBundleDownloadRequired);
            // Holds only while nothing is on the disk: then the bytes to download are all files of
            // the server except the manifest.
            Assert.Equal(server.Files.Where(one => one.Key != Folder + "windows").Sum(one => one.Value.Length), bundles.BytesToDownload);
        });
    }

    /// <summary>
    /// Waits for success after the manifest and the headers, but at the end for either outcome, so
    /// that callers can check for failure. The action runs between headers and bundles, when sizes
    /// are known and nothing has been fetched.
    /// </summary>
    private void Fetch(AssetBundleSubManager one, Action? beforeBundles = null)
    {
        one.LoadManifest(Place(), default);
        host.Until(() => one.State == SubManagerState.ManifestDownloadComplete);
        one.LoadHeaders();
        host.Until(() => one.State == SubManagerState.HeadersDownloadComplete);
        beforeBundles?.Invoke();
        one.StartDownloadingAssetBundles();
        host.Until(() => one.HasFinishedDownloading);
    }

    private URLInfo Place() => new(server.Address, "live", AssetBundleType.Static, ["15.5.1"], [""]);
}
