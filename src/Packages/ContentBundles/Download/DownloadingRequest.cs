namespace Solvane.Packages.ContentBundles;

/// <summary>A file to fetch, tried again until it has come whole or its attempts are used up.</summary>
public abstract class DownloadingRequest(string assetBundleName, string url)
{
    /// <summary>An attempt ends after so long without any progress.</summary>
    private const float StallSeconds = 30;

    private WebRequest? web;

    public string AssetBundleName { get; } = assetBundleName;

    public string Url { get; } = url;

    public int MaxRetryAttempts { get; init; } = 5;

    public int DownloadAttempts { get; private set; }

    /// <summary>Why the last attempt failed; null when the file is there.</summary>
    public string? Error { get; private set; } = "It was not asked for.";

    /// <summary>The opened bundle, for requests of one.</summary>
    public Bundle? Bundle { get; private set; }

    public bool IsDone { get; private set; }

    public float Progress => IsDone ? 1 : web?.Progress ?? 0;

    protected virtual string Method => "GET";

    protected virtual bool IsCached => false;

    /// <summary>All attempts. Ending the steps early ends the transfer.</summary>
    internal IEnumerator<Wait> Download()
    {
        while (Error != null && DownloadAttempts < MaxRetryAttempts)
        {
            DownloadAttempts++;
            byte[]? data = null;

            // What the cache could not open is fetched anew.
            if (DownloadAttempts > 1 || !IsCached)
            {
                using var request = new WebRequest(Method, Url) { StallSeconds = StallSeconds };
                web = request;
                request.Send();
                yield return Wait.For(request);
                Error = ErrorOf(request);
                if (Error != null)
                    continue;
                data = request.Data ?? [];
                Receive(request);
            }

            if (Open(data) is not { } opening)
                break;
            yield return Wait.For(opening);
            Bundle = opening.Result;
            Error = Bundle == null ? $"Failed downloading bundle {AssetBundleName} from {Url}: It cannot be opened" : null;
        }

        IsDone = true;
    }

    /// <summary>Takes what the server has answered.</summary>
    protected virtual void Receive(WebRequest answer)
    {
    }

    /// <param name="data">Null when the cache has the bundle.</param>
    /// <returns>Null for files that are no bundles.</returns>
    protected virtual LoadOperation<Bundle>? Open(byte[]? data) => null;

    private string? ErrorOf(WebRequest request)
    {
        string? reason = request.Result switch
        {
            WebResult.Success => null,
            WebResult.ProtocolError => $"Response Code: {request.Code} - {request.Error}",
            _ => request.Error,
        };
        return reason == null ? null : $"Failed downloading bundle {AssetBundleName} from {Url}: {reason}";
    }
}
