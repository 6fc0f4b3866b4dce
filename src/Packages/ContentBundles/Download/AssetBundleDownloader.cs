/*
 * Runs up to two workers that take requests from one shared queue and step each through all its
 * attempts. Start launches them; Finish reports a success through DownloadComplete, logs a failure
 * and, after the last request, raises FinishedBundleDownloads. Handlers must be subscribed before
 * Start, and an instance serves one run, as its queue is not refilled.
 */
namespace Solvane.Packages.ContentBundles;

/// <summary>Fetches a list of files, two at a time.</summary>
public sealed class AssetBundleDownloader(Component owner, IReadOnlyList<DownloadingRequest> requests, bool logFailuresAsErrors = true)
{
    private const int Slots = 2;

    private readonly Queue<DownloadingRequest> waiting = new(requests);
    private readonly List<Routine> workers = [];
    private int unfinished = requests.Count;
    private bool isAborted;

    /// <summary>One file has come.</summary>
    public event Action<DownloadingRequest>? DownloadComplete;

    /// <summary>All are done; told are those that failed.</summary>
    public event Action<IReadOnlyList<DownloadingRequest>>? FinishedBundleDownloads;

    /// <summary>
    /// A request that is done counts as 1 even if it failed, so failures do not hold the average
    /// back.
    /// </summary>
    public float Progress => requests.Count == 0 ? 1 : requests.Average(download => download.Progress);

    public void Start()
    {
        // An empty list gets no worker, so the end is told from within Start itself.
        if (requests.Count == 0)
            FinishedBundleDownloads?.Invoke([]);
        for (int i = 0; i < Math.Min(Slots, requests.Count) && !isAborted; i++)
            workers.Add(owner.StartRoutine(Work()));
    }

    /// <summary>Whether this file is still to come.</summary>
    public bool HasDownloadKey(string name) => !isAborted && requests.Any(download => !download.IsDone && download.AssetBundleName == name);

    /// <summary>Ends all transfers; nobody is told.</summary>
    public void Abort()
    {
        isAborted = true;
        waiting.Clear();
        workers.ForEach(owner.StopRoutine);
    }

    private IEnumerator<Wait> Work()
    {
        while (waiting.TryDequeue(out DownloadingRequest? request))
        {
            using (IEnumerator<Wait> steps = request.Download())
            {
                while (steps.MoveNext())
                    yield return steps.Current;
            }

            Finish(request);
        }
    }

    private void Finish(DownloadingRequest request)
    {
        if (request.Error == null)
            DownloadComplete?.Invoke(request);
        else
            LogFailure($"Failed to download asset bundle file [fileName={request.AssetBundleName}]:\n{request.Error}");
        // Failures count down too: of three requests with one failure, DownloadComplete comes
        // twice, then the end once with a list of one. A DownloadComplete handler may have called
        // Abort, hence the second check.
        if (--unfinished == 0 && !isAborted)
            FinishedBundleDownloads?.Invoke([.. requests.Where(download => download.Error != null)]);
    }

    private void LogFailure(string text)
    {
        if (logFailuresAsErrors)
            LogUtils.LogError(text);
        else
            LogUtils.Log(text);
    }
}
