/*
 * Claims a gift from a friend on one social platform. Validate establishes what the other methods
 * take for granted with "!": a friend and a known platform. OnExecute then notes the claim locally
 * and tells the listeners, and CreateNetCommand builds the request with the platform's own verb
 * and id key.
 */
namespace Solvane.ClientCore.Tasks;

/// <summary>Takes a friend's gift of the day.</summary>
public sealed class FriendCollectTask(FriendSocialType socialType, Friend? friend) : BaseTask
{
    public FriendCollectTask(Friend? friend)
        : this(FriendSocialType.Facebook, friend)
    {
    }

    public EventSlot<FriendCollectArgs> FriendCollectedEvent { get; } = new();

    /// <summary>
    /// Epic alone passes without a platform id. The count must stay below the limit: with a limit
    /// of 5, four claimed friends pass and five do not.
    /// </summary>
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
        friend!.LastCollectedTime = TimerManager.GetServerTimeSeconds();
        var args = new FriendCollectArgs(friend, isSuccess: true);
        SharedPlayerUtils.Raise(hub => hub.InvokeFriendEvent(args));
        FriendCollectedEvent.Post(this, args);
        return true;
    }

    protected override NetCommand CreateNetCommand()
    {
        FriendPlatform platform = FriendPlatform.Find(socialType)!;
        return TaskCommand.Player(platform.Collect).Add(platform.IdKey, platform.GetId(friend!)).Build();
    }
}
