namespace Solvane.ClientCore.Net;

/// <summary>
/// Looks for a server that cannot be reached, until it answers or the search is disposed of. One that answers at once was not the trouble,
/// or has come back this very moment.
/// </summary>
public sealed class ServerSearch : IDisposable
{
    /// <summary>Between two questions.</summary>
    public static readonly TimeSpan Pause = TimeSpan.FromSeconds(5);

    private readonly GameManager gameManager;
    private readonly TimeSpan patience;
    private readonly Action found;
    private readonly System.Threading.ITimer timer;
    private long askedAt;
    private bool wasAway;
    private bool disposed;

    /// <param name="gameManager">Has the link.</param>
    /// <param name="patience">A server that answers at once counts as found so much later.</param>
    /// <param name="found">The server is there again.</param>
    public ServerSearch(GameManager gameManager, TimeSpan patience, Action found)
    {
        (this.gameManager, this.patience, this.found) = (gameManager, patience, found);
        timer = TimerManager.Clock.CreateTimer(_ => MessageQueue.InvokeAction(Ask), null, TimeSpan.Zero, Timeout.InfiniteTimeSpan);
    }

    public void Dispose()
    {
        disposed = true;
        timer.Dispose();
    }

    private void Ask()
    {
        if (disposed || gameManager.GetNetworkHandler().HttpHandler is not { } http)
            return;
        HttpRequestData question = RetrieveVersionProcess.CreateRequest(gameManager);
        question.ResponseEvent += OnAnswer;
        askedAt = TimerManager.Clock.GetTimestamp();
        http.QueueHttpRequest(question);
    }

    private void OnAnswer(object? sender, HttpEventArgs args)
    {
        if (disposed)
            return;
        bool isThere = args.Response.Result == NetworkResult.Success && !IsInMaintenance(args);
        // A question can wait in a network that is down, and get its answer when that is back.
        wasAway |= TimerManager.Clock.GetElapsedTime(askedAt) >= Pause;
        if (isThere && wasAway)
        {
            found();
            return;
        }

        // From now on an answer means that the server has come back.
        wasAway = true;
        timer.Change(isThere ? patience : Pause, Timeout.InfiniteTimeSpan);
    }

    private static bool IsInMaintenance(HttpEventArgs answer) =>
        JsonUtils.ConvertToJsonData(HttpEventArgs.GetText(answer)).Get(LinkWords.Data).Get(WireWords.Maintenance).GetBoolean(warn: false);
}
