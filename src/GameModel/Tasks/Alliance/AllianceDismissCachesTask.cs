/*
 * Removes expired caches from the player's list at once and tells the server to do the same. The
 * answer is compared with the local count, and a difference leads to a refresh of the list. A
 * failed request is undone through the CacheTransaction.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Throws away all caches that are too old.</summary>
public sealed class AllianceDismissCachesTask : BaseTask
{
    private CacheTransaction? change;

    /// <summary>How many kinds were thrown away.</summary>
    public int Dismissed { get; private set; }

    public override bool Validate() =>
        Player.GetCurrentPlayer() is { } player
        && player.HasAlliance()
        && !CacheRefreshTask.IsListUnknown
        && player.caches.Exists(cache => cache.IsExpired());

    protected override bool OnExecute()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return false;
        // Must come before RemoveAll, while the list is still whole.
        change = new CacheTransaction(player);
        Dismissed = player.caches.RemoveAll(cache => cache.IsExpired());
        CorePlayerEvents.FireAllianceEvent(new AllianceEventArgs(player.NetworkAlliance, AllianceEventType.CachesDismissed));
        return true;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Player(WireWords.DismissCaches).Build();

    /// <summary>For the server, one more may have been too old by then.</summary>
    protected override void OnRequestReceived(NetCommandRequest request)
    {
        // If 3 entries went here and the server says 4, the list is fetched again. An answer
        // without a quantity is not compared.
        if (request.Answer.Get(WireWords.Quantity) is { } quantity && quantity.GetInt() != Dismissed)
            new CacheRefreshTask().Execute();
    }

    protected override void OnRequestFailed(NetCommandRequest request) => change?.TakeBack(request);
}
