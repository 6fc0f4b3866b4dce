/*
 * Drives AssetBundleManager through a whole start, from the settings to the end state, with a
 * server in memory and a sub manager for static bundles beneath it. The constructor sets up the
 * game and the server's address, then links the answer about consent to the next state, which the
 * manager leaves to its listeners. Tests start the first state and run the host until the wanted
 * one is reached. Completed states are collected, so a test can also see what happened on the way
 * or happened twice.
 */
namespace Solvane.Packages.Tests;

public sealed class BundleManagerTests : IDisposable
{
    private const string Folder = "/bundles/live/static/15.0.6/windows/";

    private readonly HeadlessHost host = HeadlessHost.Start();
    private readonly ContentServer server = new();
    private readonly GameManager game = new();
    private readonly AssetBundleManager manager;
    private readonly AssetBundleSubManager bundles;
    private readonly List<ManagerState> completed = [];

    public BundleManagerTests()
    {
        game.SetGameInformationProvider(new GameInformation(new ServerEnvironment(ServerType.Live, server.Address, "live", "1.0")));
        GameClient.SetManager(game);
        var root = new SceneObject("bundles");
        bundles = new SceneObject("static", root.Transform).Add<AssetBundleSubManager>();
        manager = root.Add<AssetBundleManager>();
        manager.CompletedState += (_, state) => completed.Add(state);

        // As the game's loading does.
        manager.ReceivedDownloadPermission += (_, answer) =>
            manager.StartState(answer == DownloadPermission.Granted ? ManagerState.BundleDownload : ManagerState.Skipped);
    }

    public void Dispose()
    {
        GameClient.SetManager(null);
        game.Dispose();
        host.Dispose();
        server.Dispose();
    }

    /// <summary>The game waits for this, so whatever is missing must not keep it waiting.</summary>
    [Theory]
    [InlineData(true, true, true, ManagerState.Complete)]
    [InlineData(true, true, false, ManagerState.Skipped)]
    [InlineData(true, false, true, ManagerState.Skipped)]
    [InlineData(false, true, true, ManagerState.Skipped)]
    public void The_start_goes_on_with_or_without_bundles(bool hasManifest, bool isAsked, bool hasBundles, ManagerState end)
    {
        bundles.AssetBundleNames = [server.Offer(Folder, "heroes", "icons")];
        if (!hasManifest)
            server.Files.Clear();
        if (isAsked)
        {
            manager.ConsentNeeded += _ =>
            {
                // The files vanish only once consent is asked for, so the manifest is already
                // there and the download itself fails.
                if (!hasBundles)
                    server.Files.Clear();
                manager.GrantDownloadPermission();
            };
        }

        var unpacker = new Unpacker();
        AssetBundleManager.AddAssetBundleUnpacker(AssetBundleType.Static, unpacker);
        manager.StartState(ManagerState.SettingsOverrideDownload);
        Until(end);
        // The unpacker needs a frame of its own, which may come after the end state is reached.
        host.Run(0.1f);
        Assert.True(unpacker.IsDone);
        // The download state counts as succeeded in every row, even if it was skipped or its
        // bundles never came. It is reported as completed only if it was entered, which takes a
        // manifest and consent.
        Assert.True(manager.CheckStateSucceeded(ManagerState.BundleDownload));
        Assert.Equal(hasManifest && isAsked, completed.Contains(ManagerState.BundleDownload));
        Assert.Equal(end == ManagerState.Complete, bundles.GetLoadedAssetBundle("heroes") != null);
        // The version is recorded as soon as there was a manifest, even if no bundle followed.
        if (hasManifest)
            Assert.Equal("15.0.6", AssetBundleUtils.LastDownloadedStatic.Value);
    }

    [Fact]
    public void A_download_that_is_started_again_while_it_runs_happens_once()
    {
        bundles.AssetBundleNames = [server.Offer(Folder, "heroes", "icons")];
        manager.ConsentNeeded += _ => manager.GrantDownloadPermission();
        manager.StartState(ManagerState.SettingsOverrideDownload);
        Until(ManagerState.BundleDownload);
        // The first download is still running here, so this call must not begin another one.
        manager.StartState(ManagerState.BundleDownload);
        Until(ManagerState.Complete);
        // Runs on past the end, so that a second completion would still be caught.
        host.Run(1);

        Assert.Single(completed, ManagerState.BundleDownload);
        Assert.Equal(SubManagerState.AssetsUnpackingComplete, bundles.State);
        // One unload is enough to close the bundle, which shows that the repeated start took no
        // second hold.
        bundles.UnloadAssetBundle("heroes");
        Assert.Null(bundles.GetLoadedAssetBundle("heroes"));
    }

    [Fact]
    public void Bundles_that_are_too_old_are_fetched_anew_although_they_are_open()
    {
        bundles.AssetBundleNames = [server.Offer(Folder, "heroes", "icons")];
        manager.ConsentNeeded += _ => manager.GrantDownloadPermission();
        manager.StartState(ManagerState.SettingsOverrideDownload);
        Until(ManagerState.Complete);
        // The first start recorded 15.0.6, which is older than the 15.5.0 required now, so the
        // second start clears the stored bundles. The required version does not change the
        // address: the files are still served under 15.0.6.
        server.Files["/bundles/live/SettingsOverride.txt"] = """{"staticVersionRequiringClearCache": "15.5.0"}"""u8.ToArray();
        manager.StartState(ManagerState.SettingsOverrideDownload);
        Until(ManagerState.Complete);

        Assert.Equal("text of heroes", bundles.GetOpenBundle("heroes")?.Load<string>("heroes"));
    }

    private void Until(ManagerState state) => host.Until(() => manager.State == state);

    private sealed class Unpacker : AssetBundleUnpacker
    {
        /// <summary>
        /// Takes one frame, so it is done only if the manager really runs it and the host goes on.
        /// </summary>
        protected override IEnumerator<Wait> Unpack(AssetBundleSubManager bundles)
        {
            yield return Wait.Frame;
        }
    }
}
