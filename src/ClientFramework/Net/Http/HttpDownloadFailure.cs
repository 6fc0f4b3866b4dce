/*
 * Describes why a download set failed, in a form that keeps a failed transfer apart from a body
 * that could not be stored. The constructor chosen decides the kind: the one taking a save result
 * sets SaveFailed itself.
 */
namespace Solvane.ClientFramework.Net;

public enum HttpDownloadFailure
{
    Cancelled = 0,
    DownloadFailed = 1,
    SaveFailed = 2,
}

/// <summary>Which download of a set failed, if it was one, and how.</summary>
public sealed class HttpDownloadFailureEventArgs : EventArgs
{
    public HttpDownloadFailureEventArgs(HttpDownload? download, HttpDownloadFailure failure) =>
        (Download, Failure) = (download, failure);

    public HttpDownloadFailureEventArgs(HttpDownload download, FileSaveResult saveResult) =>
        (Download, Failure, SaveResult) = (download, HttpDownloadFailure.SaveFailed, saveResult);

    public HttpDownload? Download { get; }

    public HttpDownloadFailure Failure { get; }

    /// <summary>
    /// Carries a reason only when Failure is SaveFailed; the other constructor leaves it at its
    /// default.
    /// </summary>
    public FileSaveResult SaveResult { get; }

    public Error GetSaveFailureAsError() => ErrorUtils.GetError(SaveResult);
}
