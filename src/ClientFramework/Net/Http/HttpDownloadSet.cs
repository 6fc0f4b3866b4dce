/*
 * Keeps an array with one slot for each download and empties a slot when its download completes,
 * or when an optional one fails. The set is complete once all slots are empty. A required download
 * that fails keeps its slot, so the set then reports the failure and does not reach completion by
 * itself, while the remaining downloads go on. Listeners should be attached before Run, which may
 * complete at once.
 */
namespace Solvane.ClientFramework.Net;

/// <summary>Starts several downloads together and tells when all are done, or of each required one that fails.</summary>
public class HttpDownloadSet
{
    private readonly HttpDownload?[] downloads;
    private readonly bool progressTracking;
    private readonly List<string?> downloadedFiles = new(1);
    private bool init;

    public HttpDownloadSet(HttpDownload?[] downloads)
        : this(false, downloads)
    {
    }

    public HttpDownloadSet(bool progressTracking, HttpDownload?[] downloads)
    {
        // The set works on its own copy, because it empties slots as downloads end and the
        // caller's array must stay as it was.
        this.downloads = [.. downloads ?? throw new ArgumentNullException(nameof(downloads), "No downloads provided")];
        this.progressTracking = progressTracking;
    }

    public event EventHandler<HttpDownloadFailureEventArgs>? DownloadsFailed;

    public event EventHandler? DownloadsCompleted;

    /// <summary>Posted with the reporting <see cref="HttpDownloadProgress"/> as its sender.</summary>
    public event EventHandler? OnDownloadUpdate;

    /// <summary>The paths of completed downloads, in the order of completion.</summary>
    public IReadOnlyList<string?> DownloadedFiles => downloadedFiles;

    internal CancelToken CancelToken { get; } = new();

    public virtual void Run()
    {
        if (IsCancelled())
            return;
        // A second run would subscribe the handlers again and count each download twice.
        if (init)
            throw new InvalidOperationException("A download set runs once");
        init = true;
        foreach (HttpDownload? download in downloads.ToArray())
        {
            if (download != null)
                Start(download);
        }
        // Covers a set with nothing to do: an empty array, or one holding only nulls, gets no
        // outcome that would trigger this check later.
        CompleteWhenDone();
    }

    public void Complete() => MessageQueue.Invoke(DownloadsCompleted, this);

    private void Start(HttpDownload download)
    {
        download.DownloadCompleted += HandleCompleted;
        download.DownloadFailed += HandleFailed;
        // The tracker registers itself with the download, which must happen before Run hands the
        // tracker to the request. Progress arrives on the reading thread and is therefore posted.
        if (progressTracking)
            new HttpDownloadProgress(download).OnDownloadUpdate += (progress, _) => MessageQueue.Invoke(OnDownloadUpdate, progress);
        download.Run();
    }

    private void HandleCompleted(object? sender, HttpEventArgs? args)
    {
        if (IsCancelled())
            return;
        var download = (HttpDownload)sender!;
        downloadedFiles.Add(download.GetStoragePath());
        Remove(download);
    }

    private void HandleFailed(object? sender, HttpEventArgs? args)
    {
        if (IsCancelled())
            return;
        var download = (HttpDownload)sender!;
        if (download.IsOptional())
        {
            FrameworkLogger.Warning("Optional download failed: " + download.GetStoragePath());
            Remove(download);
            return;
        }
        FileSaveResult saved = download.GetSaveError();
        // A save result other than Success means the body arrived but could not be stored, so that
        // reason is passed on instead of a plain download failure.
        Fail(saved == FileSaveResult.Success
            ? new HttpDownloadFailureEventArgs(download, HttpDownloadFailure.DownloadFailed)
            : new HttpDownloadFailureEventArgs(download, saved));
    }

    private void Remove(HttpDownload download)
    {
        // The download must still hold its slot, as IndexOf would otherwise give -1 and the
        // assignment would throw.
        downloads[Array.IndexOf(downloads, download)] = null;
        CompleteWhenDone();
    }

    private void CompleteWhenDone()
    {
        if (downloads.All(download => download == null))
            Complete();
    }

    /// <summary>
    /// More than a query: each call that finds the token cancelled also posts a Cancelled failure,
    /// which names no download. The handlers then return without touching the slots.
    /// </summary>
    private bool IsCancelled()
    {
        if (CancelToken.IsCancelRequest)
            Fail(new HttpDownloadFailureEventArgs(null, HttpDownloadFailure.Cancelled));
        return CancelToken.IsCancelRequest;
    }

    private void Fail(HttpDownloadFailureEventArgs failure) => MessageQueue.InvokeGeneric(ref DownloadsFailed, this, failure);
}
