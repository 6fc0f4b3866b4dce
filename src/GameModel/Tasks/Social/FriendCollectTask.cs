namespace Solvane.GameModel.Tasks;

/// <summary>Takes a friend's gift of the day.</summary>
public sealed class FriendCollectTask(FriendSocialType socialType, Friend? friend) : BaseTask
{
    public FriendCollectTask(Friend? friend)
        : this(FriendSocialType.Facebook, friend)
    {
    }

    private long collectedBefore;

    /// <summary>Comes a second time, without success, if the server refuses.</summary>
    public EventSlot<FriendCollectArgs> FriendCollectedEvent { get; } = new();

    /// <summary>What the server has given. The friend's headquarters may have risen since the client has seen them.</summary>
    public long Worth { get; private set; }

    /// <summary>Whether the server has yet to answer the order for this friend's gift.</summary>
    internal static bool IsUnderWay(FriendPlatform platform, Friend friend) => Orders.IsUnderWay(CreateOrder(platform, friend));

    public override bool Validate() =>
        Player.GetCurrentPlayer() is { } player
        && friend is { Removed: false }
        && FriendPlatform.Find(socialType) is { } platform
        && (socialType == FriendSocialType.Epic || !string.IsNullOrEmpty(platform.GetId(friend)))
        && SharedFriendUtils.GetNumClaimedFriends(player) < SharedFriendUtils.GetFriendCollectLimit();

    public override void ClearEvents()
    {
        base.ClearEvents();
        FriendCollectedEvent.Clear();
    }

    protected override bool OnExecute()
    {
        collectedBefore = friend!.LastCollectedTime;
        friend.LastCollectedTime = TimerManager.GetServerTimeSeconds();
        Announce(isSuccess: true);
        return true;
    }

    protected override void OnRequestReceived(NetCommandRequest request) =>
        Worth = request.Answer.Get(WireWords.PremiumQuantity).GetLong(warn: false);

    protected override void OnRequestFailed(NetCommandRequest request)
    {
        friend!.LastCollectedTime = collectedBefore;
        Announce(isSuccess: false);
    }

    protected override NetCommand CreateNetCommand() => CreateOrder(FriendPlatform.Find(socialType)!, friend!);

    private static NetCommand CreateOrder(FriendPlatform platform, Friend friend) =>
        TaskCommand.Player(platform.Collect).Add(platform.IdKey, platform.GetId(friend)).Build();

    private void Announce(bool isSuccess)
    {
        var args = new FriendCollectArgs(friend!, isSuccess);
        SharedPlayerUtils.Raise(hub => hub.InvokeFriendEvent(args));
        FriendCollectedEvent.Post(this, args);
    }
}
