namespace Solvane.GameModel.Tasks;

/// <summary>Asks which of the player's friends on a platform play too, and keeps them as the player's friends.</summary>
/// <param name="socialType">The platform.</param>
/// <param name="accessToken">What its sign-in has given; only one platform needs it.</param>
/// <param name="limitedLogin">The token comes from a sign-in that tells less of the player.</param>
public class FriendsPollTask(FriendSocialType socialType, string? accessToken, bool limitedLogin) : AnsweredTask
{
    private readonly FriendSocialType socialType = socialType;
    private readonly string? accessToken = accessToken;
    private readonly bool limitedLogin = limitedLogin;
    private readonly Question question = new();

    public FriendsPollTask(string? accessToken, bool limitedLogin)
        : this(FriendSocialType.Facebook, accessToken, limitedLogin)
    {
    }

    public EventSlot<PollFriendsArgs> FriendsReceivedEvent { get; } = new();

    protected override NetCommandHaste Haste => NetCommandHaste.Ordinary;

    public override bool Validate() =>
        FriendPlatform.Find(socialType) != null && (socialType != FriendSocialType.Facebook || !string.IsNullOrEmpty(accessToken));

    public override void ClearEvents()
    {
        base.ClearEvents();
        FriendsReceivedEvent.Clear();
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Player(FriendPlatform.Find(socialType)!.Poll)
        .Optional(limitedLogin ? WireWords.LimitedLoginToken : WireWords.OAuthToken, accessToken, socialType == FriendSocialType.Facebook)
        .Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        if (request.JsonData is not { } root)
            LogUtils.LogError("Null request.JsonData received");
        else if (root[LinkWords.Data] is not { } data)
            LogUtils.LogError($"Failed to find [data] in Json [jsonRoot={root.ToJson()}]");
        else if (data[WireWords.Friends] is not { } friends)
            LogUtils.LogError($"Failed to find [friends] in Json [jsonData={data.ToJson()}]");
        else
            TakeOver(player, friends);
        // A gift that was taken meanwhile would be offered again.
        if (question.IsAnswerOld)
            Question.AskAnew(() => new Again(this).Execute());
    }

    /// <summary>Friends of platforms whose own library has to be asked are added by those who have it.</summary>
    protected virtual void AddFriendForPlatform(List<Friend> friends, Friend friend, int index, FriendMold[] documents)
    {
        if (socialType == FriendSocialType.Facebook)
        {
            LogUtils.Log($"Friend {index} of {documents.Length} [fbId={friend.FacebookId}, realName={friend.RealName}]");
            if (!string.IsNullOrEmpty(friend.FacebookId))
                friends.Add(friend);
            return;
        }

        LogUtils.LogWarning(
            $"Adding for {socialType} should be handled by a derived class due to the library code being build & platform specific");
    }

    /// <summary>An empty list reads as none, and yet it says that the last friend has gone.</summary>
    private static FriendMold[]? Read(MoldManager registry, JsonData list) =>
        list is { IsArray: true, Count: 0 } ? [] : list.ParseBaseObjectArray<FriendMold>(registry);

    private void TakeOver(Player player, JsonData list)
    {
        if (MoldManager.Get() is { } registry && Read(registry, list) is { } documents)
        {
            var friends = new List<Friend>();
            foreach (var (index, document) in documents.Index())
            {
                if ((Friend?)document is not { } friend)
                    LogUtils.Log($"Friend is null [index={index}]");
                else if (friend.Target == player.UniqueId)
                    LogUtils.Log("Skipping our own entry");
                else
                    AddFriendForPlatform(friends, friend, index, documents);
            }

            KeepGifts(player.friends, friends);
            player.friends.Clear();
            player.friends.AddRange(friends);
        }

        var args = new PollFriendsArgs(player.friends);
        SharedPlayerUtils.Raise(hub => hub.InvokeFriendEvent(args));
        FriendsReceivedEvent.Post(this, args);
    }

    /// <summary>The server has yet to hear of gifts whose orders are on their way. They must not be offered, and paid, once more.</summary>
    private void KeepGifts(List<Friend> known, List<Friend> friends)
    {
        FriendPlatform platform = FriendPlatform.Find(socialType)!;
        foreach (Friend giver in known.Where(one => FriendCollectTask.IsUnderWay(platform, one)))
            friends.Find(one => platform.GetId(one) == platform.GetId(giver))?.LastCollectedTime = giver.LastCollectedTime;
    }

    private sealed class Again(FriendsPollTask first) : FriendsPollTask(first.socialType, first.accessToken, first.limitedLogin)
    {
        protected override void AddFriendForPlatform(List<Friend> friends, Friend friend, int index, FriendMold[] documents) =>
            first.AddFriendForPlatform(friends, friend, index, documents);
    }
}
