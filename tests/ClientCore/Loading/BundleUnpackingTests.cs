/*
 * Drives a CoreAssetBundleSubManager through unpacking with scripted unpackers, and checks how its
 * states map to loading phases. Unpackers are queued, the state is set to the finished download,
 * and unpacking is started; the host's frames then advance the coroutines. Each unpacker that gets
 * to its end adds its name to the shared list, which shows the order.
 */
namespace Solvane.ClientCore.Tests;

public sealed class BundleUnpackingTests : IDisposable
{
    private readonly HeadlessHost host = HeadlessHost.Start();
    private readonly Bundles bundles = new SceneObject("Bundles").Add<Bundles>();
    private readonly List<string> done = [];

    public void Dispose() => host.Dispose();

    /// <summary>The game waits for the last one, so none may keep it waiting for ever.</summary>
    [Fact]
    public void All_unpackers_have_their_turn_also_late_ones_and_those_behind_a_broken_one()
    {
        var late = new Unpacker("late", this);
        // "late" joins while "first" is already running, so it lands behind "last" in the expected
        // order.
        bundles.AddAssetBundleUnpacker(new Unpacker("first", this) { Begun = () => bundles.AddAssetBundleUnpacker(late) });
        bundles.AddAssetBundleUnpacker(new Unpacker("broken", this) { Begun = () => throw new InvalidOperationException("It breaks.") });
        bundles.AddAssetBundleUnpacker(new Unpacker("last", this));
        bundles.SetState(SubManagerState.BundlesDownloadComplete);
        bundles.StartUnpackingAssets();
        Assert.Equal(SubManagerState.AssetsUnpacking, bundles.State);

        host.Run(1);
        // "broken" is missing because it throws before it adds its name, yet the manager still
        // reaches its completed state.
        Assert.Equal(["first", "last", "late"], done);
        Assert.Equal(SubManagerState.AssetsUnpackingComplete, bundles.State);

        // Even after completion a newly added unpacker is run, without another call to
        // StartUnpackingAssets.
        bundles.AddAssetBundleUnpacker(new Unpacker("after all", this));
        host.Run(1);
        Assert.Equal("after all", done[^1]);
    }

    [Theory]
    [InlineData(SubManagerState.SizeManifestFailedDownloading, ManagerState.SizeManifestDownload, true, false)]
    [InlineData(SubManagerState.SizeManifestDownloading, ManagerState.ManifestDownload, true, true)]
    [InlineData(SubManagerState.HeadersDownloading, ManagerState.HeaderDownload, false, false)]
    [InlineData(SubManagerState.BundlesDownloadComplete, ManagerState.AssetUnpacking, false, false)]
    [InlineData(SubManagerState.Skipped, ManagerState.AssetUnpacking, true, true)]
    public void A_phase_is_over_once_its_state_is_passed(SubManagerState state, ManagerState phase, bool isComplete, bool isSuccessful)
    {
        bundles.SetState(state);
        Assert.Equal((isComplete, isSuccessful), (bundles.IsStateComplete(phase), bundles.IsStateSuccessful(phase)));
    }

    private sealed class Bundles : CoreAssetBundleSubManager
    {
        public override AssetBundleType BundleType => AssetBundleType.Static;
    }

    private sealed class Unpacker(string name, BundleUnpackingTests test) : IAssetBundleUnpacker
    {
        public event Action<IAssetBundleUnpacker>? UnpackingComplete;

        public Action? Begun { get; init; }

        public bool IsDone { get; private set; }

        public bool IsUnpacking { get; private set; }

        public IEnumerator<Wait> StartUnpacking(CoreAssetBundleSubManager subManager)
        {
            IsUnpacking = true;
            // Waiting a frame first makes Begun run, and possibly throw, while the coroutine is
            // being advanced rather than when it is created.
            yield return Wait.Frame;
            Begun?.Invoke();
            test.done.Add(name);
            (IsUnpacking, IsDone) = (false, true);
            // The flags are set before the event, so a handler already sees the unpacker as done.
            // One that throws in Begun never raises the event and stays marked as unpacking.
            UnpackingComplete?.Invoke(this);
        }

        public void ResetUnpackingProgress() => IsDone = false;
    }
}
