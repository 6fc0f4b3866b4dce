namespace Solvane.ClientFramework.Net;

/// <summary>The last progress of one download; its event is raised on the thread that reads the answer.</summary>
public sealed class HttpDownloadProgress : IStreamProgress
{
    public HttpDownloadProgress(HttpDownload download)
    {
        Download = download;
        download.SetProgressTracker(this);
    }

    public event EventHandler? OnDownloadUpdate;

    public HttpDownload Download { get; }

    public long BytesReceived { get; private set; }

    public long TotalBytes { get; private set; }

    public void UpdateProgress(long bytesReceived, long totalBytes)
    {
        (BytesReceived, TotalBytes) = (bytesReceived, totalBytes);
        OnDownloadUpdate?.Invoke(this, EventArgs.Empty);
    }
}
