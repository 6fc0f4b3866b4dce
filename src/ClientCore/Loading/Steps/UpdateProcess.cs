/*
 * Finds out which content files are out of date, downloads and unpacks them, and records their
 * versions on the device. Checksums, if the server wants them checked, are fetched first, because
 * Choose compares against them. Choose and Unpack work on a worker and hand their results to the
 * main thread, where downloads start and the step ends. Finish writes the device record last, so a
 * run that breaks off leaves the versions of its files unrecorded.
 */
namespace Solvane.ClientCore.Loading;

/// <summary>Brings design documents and languages up to what the server has. What this device has whole is not downloaded again.</summary>
public sealed class UpdateProcess : AbstractLoadingProcess
{
    private LoadingStateData state = null!;
    private HttpVersionResponse version = null!;
    private List<ContentFile> files = [];
    private bool validateChecksums;

    public override LoadingState State => LoadingState.Update;

    public override int MaxRetries => 1;

    public override void Execute(LoadingStateData runState)
    {
        state = runState;
        if (runState.VersionResponse is not { version: not null } known)
        {
            Fail("Invalid version response");
            return;
        }

        version = known;
        validateChecksums = ServerConfigKeys.ValidateMd5.Read(LoadingUtils.GetServerConfig(runState));
        files = ContentFile.Find(version, runState.GameManager.GetGameInformationProvider()!);
        // With no checksums to fetch, the choice begins at once.
        if (validateChecksums && files.Count > 0)
            Download(files.Select(file => Fetch(file.ChecksumAddress, file.ChecksumPath, file.IsOptional)), _ => OnWorker(Choose));
        else
            OnWorker(Choose);
    }

    private void Choose()
    {
        ConfigFile? device = state.GameManager.ConfigFile;
        // Without a record the left side is null, while Execute has made sure that the server's
        // version is not. The result is then false, so IsCurrent below is never given a null
        // device.
        bool isSameVersion = device?.AppVersion == version.version;
        if (!isSameVersion)
            LogUtils.Log("Version is not the same.");
        // Under another app version all files are needed, whatever their own versions say.
        List<ContentFile> needed = isSameVersion ? files.FindAll(file => !file.IsCurrent(device!, validateChecksums)) : files;
        OnMainThread(() =>
        {
            if (needed.Count == 0)
                FinishUnchanged();
            else
                Download(needed.Select(file => Fetch(file.Address.AbsoluteUri, file.Path, file.IsOptional)),
                    arrived => OnWorker(() => Unpack(needed, arrived)));
        });
    }

    private HttpDownload Fetch(string address, string path, bool isOptional)
    {
        var download = new HttpDownload(state.GameManager.GetNetworkHandler().HttpHandler, new HttpRequestData(address), path);
        if (isOptional)
            download.SetOptional();
        return download;
    }

    private void Download(IEnumerable<HttpDownload> downloads, Action<IReadOnlyList<string?>> done)
    {
        var set = new HttpDownloadSet([.. downloads]);
        // The handlers are in place before Run, and both ignore a set that ends after this step
        // has.
        set.DownloadsCompleted += (_, _) =>
        {
            if (IsRunning)
                done(set.DownloadedFiles);
        };
        set.DownloadsFailed += (_, failure) =>
        {
            if (IsRunning)
                GiveUpOn(failure.SaveResult);
        };
        set.Run();
    }

    private void Unpack(List<ContentFile> needed, IReadOnlyList<string?> arrived)
    {
        // Only files that arrived are checked and unpacked. With files A, B and C, of which B and
        // C are needed and optional C did not arrive, B alone is unpacked, and Finish gets A and
        // B.
        List<ContentFile> changed = needed.FindAll(file => arrived.Contains(file.Path));
        foreach (ContentFile file in changed)
        {
            // Checked before unpacking, so a damaged download does not replace what the device
            // has.
            if (validateChecksums && !file.HasRightChecksum())
            {
                OnMainThread(() => Fail("MD5 does not match for path: " + file.Path));
                return;
            }

            FileSaveResult unpacked = file.Unpack();
            // The first failure ends the loop. Files unpacked before it get no version recorded,
            // as Finish is not reached.
            if (unpacked != FileSaveResult.Success)
            {
                OnMainThread(() => GiveUpOn(unpacked));
                return;
            }
        }

        // An optional file that did not arrive keeps its old version, so that it is asked for again.
        OnMainThread(() => Finish(files.FindAll(file => !needed.Contains(file) || changed.Contains(file))));
    }

    /// <summary>A device that cannot store files needs its player's help; everything else may go better the next time.</summary>
    private void GiveUpOn(FileSaveResult result)
    {
        Error error = ErrorUtils.GetError(result);
        // Error.None means that the save result has no error to show the player, so the run is
        // merely aborted.
        if (error == Error.None)
            Abort();
        else
            state.GameManager.GetNetworkHandler().ThrowDesync(error);
    }

    /// <summary>A device without a record needs one even so, since it holds the key that signs it in.</summary>
    private void FinishUnchanged()
    {
        if (state.GameManager.ConfigFile == null)
            Finish([]);
        else
            Complete();
    }

    /// <summary>
    /// Records the app version and the versions of the given files; an empty list leaves the file
    /// versions untouched. Must come after unpacking, since a recorded version says that the
    /// content is in place.
    /// </summary>
    private void Finish(List<ContentFile> current)
    {
        ConfigFile device = state.GameManager.ConfigFile ??= new ConfigFile();
        device.AppVersion = version.version;
        current.ForEach(file => file.SaveVersion(device));
        // With no path to store it, the record stays in memory and the step completes all the
        // same.
        if (state.GameManager.GetGameInformationProvider()!.GetDataStorePath(ConfigFile.ConfigFileName) is { } path)
            device.Save(path);
        Complete();
    }
}
