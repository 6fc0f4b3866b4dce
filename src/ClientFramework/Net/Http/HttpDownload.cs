/*
 * Runs one request through the given handler, or through HttpRequest when there is none, and
 * decides from each answer whether to try again, save the body or report the outcome. The
 * constructor subscribes to the request's answer, and the same request data serves each attempt,
 * so a retry is just another call of Run. Cancellation is checked only when an attempt starts and
 * when an answer arrives; it does not break off a transfer under way.
 */
namespace Solvane.ClientFramework.Net;

/// <summary>Fetches one address, tries again when that fails, and saves the body when it has a path for it.</summary>
public class HttpDownload
{
    private readonly IHttpHandler? httpHandler;
    private readonly HttpRequestData requestData;
    private readonly string? storagePath;
    /// <summary>
    /// The number of attempts in total, not of repeats: with 2, the first failure makes numAttempts
    /// 1 and runs again, and the second makes it 2 and ends the download.
    /// </summary>
    private int retries;
    private int numAttempts;
    private bool optional;
    private IStreamProgress? progress;
    private FileSaveResult saveResult;

    public HttpDownload(IHttpHandler? httpHandler, HttpRequestData requestData, string? storagePath, int retries = 2)
    {
        (this.httpHandler, this.requestData, this.storagePath, this.retries) = (httpHandler, requestData, storagePath, retries);
        requestData.ResponseEvent += OnDownloadResponse;
    }

    public delegate void TaskEvent(HttpDownload task);

    /// <summary>Posted once, after the last attempt; there are no arguments when the download was cancelled.</summary>
    public event EventHandler<HttpEventArgs?>? DownloadFailed;

    public event EventHandler<HttpEventArgs?>? DownloadCompleted;

    /// <summary>
    /// Raised for each attempt, so a download that succeeds at its second try raises this twice but
    /// TaskFinished once.
    /// </summary>
    public event TaskEvent? TaskStarted;

    public event TaskEvent? TaskFinished;

    internal CancelToken CancelToken { get; } = new();

    /// <summary>Allows one attempt only, whose failure does not fail the set.</summary>
    public void SetOptional() => (optional, retries) = (true, 1);

    public bool IsOptional() => optional;

    public string? GetStoragePath() => storagePath;

    public FileSaveResult GetSaveError() => saveResult;

    /// <summary>
    /// The tracker is handed over when an attempt starts, so it has to be set before Run; a later
    /// change counts from the next attempt.
    /// </summary>
    public void SetProgressTracker(IStreamProgress? receiver) => progress = receiver;

    /// <summary>Starts one attempt.</summary>
    public virtual void Run()
    {
        ThrowIfCancelled();
        TaskStarted?.Invoke(this);
        if (httpHandler != null)
        {
            httpHandler.QueueHttpRequest(requestData, progress);
            return;
        }
        NetLogger.Message("No Http Handler present, falling back to Async Http Request");
        new HttpRequest(requestData, progress).Run();
    }

    public static bool ValidateResponseEvent(EventArgs? args) =>
        args is HttpEventArgs { Response: { Result: NetworkResult.Success, Data: not null } };

    private void OnDownloadResponse(object? sender, HttpEventArgs args)
    {
        ThrowIfCancelled();
        if (!ValidateResponseEvent(args))
        {
            if (++numAttempts < retries)
                Run();
            else
                Finish(ref DownloadFailed, args);
            return;
        }
        // A body that cannot be saved is not fetched again: the download fails at once, and
        // GetSaveError tells the reason.
        if (storagePath != null)
            saveResult = FileUtils.Save(args.Response.Data!, storagePath);
        if (saveResult == FileSaveResult.Success)
            Finish(ref DownloadCompleted, args);
        else
            Finish(ref DownloadFailed, args);
    }

    /// <summary>
    /// The outcome is posted but TaskFinished is raised directly, so its listeners may run before
    /// those of the outcome.
    /// </summary>
    private void Finish(ref EventHandler<HttpEventArgs?>? outcome, HttpEventArgs? args)
    {
        MessageQueue.InvokeGeneric(ref outcome, this, args);
        TaskFinished?.Invoke(this);
    }

    private void ThrowIfCancelled()
    {
        if (!CancelToken.IsCancelRequest)
            return;
        // The failure is reported before the throw, so listeners hear of the cancellation even
        // where the exception is caught elsewhere. The null arguments mark it as cancelled.
        Finish(ref DownloadFailed, null);
        throw new OperationCanceledException();
    }
}
