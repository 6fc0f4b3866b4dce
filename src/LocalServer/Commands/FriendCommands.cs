/*
 * Lists a player's friends on an outer platform and hands out their gifts of the day. The two
 * abstract commands hold all the logic; the sealed ones only name a FriendPlatform, which supplies
 * the verb, the key of the account id and the type for the tasks. Polling joins the linked
 * accounts with friends who are gone but whose gift is claimed. Collecting looks the friend up
 * among the player's own friends by platform id, so it works from that list and not from the
 * linked accounts.
 */
namespace Solvane.LocalServer.Commands;

/// <summary>A command about the player's friends on one platform.</summary>
public abstract class FriendCommand(string verb) : PlayerCommand
{
    public sealed override string Path => CommandInterface.Player + verb;
}

/// <summary>Tells which friends play here. Whoever has linked an account of the same kind counts as one.</summary>
public abstract class PollFriends(FriendPlatform platform) : FriendCommand(platform.Poll)
{
    protected override ServerReply Handle(CommandCall call, Player player)
    {
        // Whether the limited token is present decides which of the two is read, and the task is
        // told the same.
        bool isLimited = call.Parameters.Has(WireWords.LimitedLoginToken);
        string token = call.Parameters.Text(isLimited ? WireWords.LimitedLoginToken : WireWords.OAuthToken, "");
        if (platform.Type == FriendSocialType.Facebook && call.Store.OuterAccounts.FindByToken(platform.IdKey, token) == null)
            return ServerReply.Failure(Error.FacebookSessionExpired, "The player has to sign in there again.");
        List<OuterAccount> linked = call.Store.OuterAccounts.Linked(platform.IdKey);
        // The player's own account is on the list too and must go before the query below runs.
        // That query compares both player and platform id, so a friend who still matches by either
        // one is not listed a second time as gone.
        linked.RemoveAll(one => one.Player == player.UniqueId);
        // The gifts of the day count, even of those who have left since.
        IEnumerable<JsonData> gone = player.friends
            .Where(one => SharedFriendUtils.GetFriendStyle(one) == FriendStyle.Claimed
                && !linked.Exists(other => other.Player == one.Target || other.Id == platform.GetId(one)))
            .Select(friend => DescribeGone(call, friend));
        // Linked accounts come first, then those who are gone. The callback below only hands this
        // list over.
        JsonData friends = JsonData.NewArray(linked.Select(one => Describe(call, player, one)).Concat(gone));
        return Grant(new FriendsPollTask(platform.Type, token, isLimited), () => new JsonData { [WireWords.Friends] = friends });
    }

    /// <summary>Nobody has looked at the names of accounts elsewhere, and each can be read by a hundred players.</summary>
    private static bool IsFitForAll(CommandCall call, string name) =>
        !StringUtils.ContainsControlCharacters(name) && !call.World.Design.Unwanted.AreIn(name);

    /// <summary>
    /// Needs no account, unlike Describe: it writes the friend as the player's own list holds it
    /// and marks the entry as removed.
    /// </summary>
    private static JsonData DescribeGone(CommandCall call, Friend friend)
    {
        JsonData gone = call.World.Design.Writer.Write(friend);
        gone["removed"] = true;
        return gone;
    }

    private JsonData Describe(CommandCall call, Player player, OuterAccount account)
    {
        // Relies on each linked account having a player with a stored document. An account whose
        // name is unfit stays on the list; only its real name is left blank.
        JsonData friend = call.Store.Documents.Read(WireWords.Player, account.Player!.Value)!;
        return new JsonData
        {
            ["real_name"] = IsFitForAll(call, account.Name) ? account.Name : "",
            [platform.IdKey] = account.Id,
            ["target"] = account.Player.Value,
            ["last_collected_ts"] = FriendGifts.FindTime(call.Store, player.UniqueId, account.Player.Value, account.Id),
            ["_target_name"] = friend["name"],
            ["_target_level"] = friend.GetCoreLevel(),
            ["_last_active_ts"] = FullProfile.FindLastSeen(call, account.Player.Value),
            ["_target_player_icon"] = friend.GetPortrait(),
        };
    }
}

public sealed class PollFacebookFriends() : PollFriends(FriendPlatform.Facebook);

public sealed class PollSteamFriends() : PollFriends(FriendPlatform.Steam);

public sealed class PollEpicFriends() : PollFriends(FriendPlatform.Epic);

/// <summary>Gives the player a friend's gift of the day.</summary>
public abstract class CollectFriend(FriendPlatform platform) : FriendCommand(platform.Collect)
{
    protected override bool CanGoOn(Error refusal) => true;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        string id = call.Parameters.Text(platform.IdKey);
        Friend friend = Known(player.friends.Find(one => platform.GetId(one) == id), "friend");
        // Add records the gift as well as telling whether it is the first, so it has to stand
        // last: for a friend who is not Active, the check stops before anything is written.
        if (SharedFriendUtils.GetFriendStyle(friend) != FriendStyle.Active
            || !FriendGifts.Add(call.Store, player.UniqueId, friend.Target, id))
            return OutOfStep("This friend has given already today, or was not here.");
        ServerReply reply = Do(new FriendCollectTask(platform.Type, friend));
        // The gift's premium part is worked out from the friend's public profile. If the friend
        // has no document any more, the reply stays a success and just lacks this quantity.
        if (reply.IsSuccess && call.Store.Documents.Read(WireWords.Player, friend.Target) is { } other)
            reply.Data[WireWords.PremiumQuantity] = SharedFriendUtils.GrantGift(player,
                MoldManager.Get()!.ParsePlayer<PlayerMold>(PublicProfile.Of(other)));
        return reply;
    }
}

public sealed class CollectFacebookFriend() : CollectFriend(FriendPlatform.Facebook);

public sealed class CollectSteamFriend() : CollectFriend(FriendPlatform.Steam);

public sealed class CollectEpicFriend() : CollectFriend(FriendPlatform.Epic);
