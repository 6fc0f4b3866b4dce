/*
 * Offers a table of actions around seasons, linked accounts, friends, videos and content packs,
 * each answering with an empty text when it does not apply. Several need something to happen
 * outside the game first, so they work on the server's store through game.Do and only then send
 * the player's own task. Prepare does this for changes to the player and enters the game again, so
 * Player must be read afresh afterwards. The account actions share SignIn, which plays the outside
 * service, and connect its accounts to players in store.OuterAccounts.
 */
using Solvane.LocalServer.Storage;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <content>What seasons, friends, videos and accounts elsewhere bring.</content>
internal sealed partial class RestlessPlayer
{
    /// <summary>
    /// The order matters: LookForFriends takes the first entry as the account whose friends it asks
    /// for.
    /// </summary>
    private static readonly SocialLinkType[] accounts = [SocialLinkType.FacebookStandalone, SocialLinkType.Steam];

    private static readonly string[] placements =
        [VideoPlacements.Hud, VideoPlacements.DoubleDailyReward, VideoPlacements.DailyMissionReward, VideoPlacements.DailyTrialDoubler];

    /// <summary>
    /// The end of a season is played only if exactly one battle pass is active. Both doubled
    /// rewards watch their video first and collect only if it was paid. The daily one also needs
    /// the last reward to date from yesterday or later.
    /// </summary>
    private (string, Func<string>)[] Gifts =>
    [
        ("come further in the season", () => IsRare ? Prepare(player =>
        {
            player.AddBattlePassPoints(dice.Next(1000));
            if (IsRare)
                player.GrantBattlePassPremium("season");
        }) : ""),
        ("come back as the season ends", () => IsRare && Player.GetActiveBattlePasses() is [var season] ? EndSeason(season) : ""),
        ("link an account", LinkAccount), ("link an account", LinkAccount),
        ("unlink an account", UnlinkAccount),
        ("look for friends", LookForFriends),
        ("friend's gift", TakeFriendsGift), ("friend's gift", TakeFriendsGift),
        ("watch a video", () => Do(new VideoWatchedTask(Pick(placements)!))),
        ("twice the day's reward", () => Player.LastDailyRewardTime >= CommonTimeUtils.GetMidnightYesterday()
            && Watch(VideoPlacements.DoubleDailyReward) ? Do(new CollectDailyRewardTask()) : ""),
        ("twice a trial's reward", () =>
            Watch(VideoPlacements.DailyTrialDoubler) ? With(Player.dailyTrials, one => new ClaimDailyTrialTask(one.subtype, true)) : ""),
        ("content pack", TakeContentPack), ("content pack", TakeContentPack),
    ];

    /// <summary>The weeks until then would take a minute if the player stayed.</summary>
    private string EndSeason(BattlePass season)
    {
        // Enters a minute before the end and then waits 58 to 259 seconds, so the refresh falls
        // between 2 seconds before the end and 199 after it, on either side of the change.
        game.EnterAt(season.EndTime - 60);
        return $"{Wait(dice.Next(58, 260))} {Do(new BattlePassRefreshTask())}";
    }

    /// <summary>The server changes something about the player, of which they hear at their next start.</summary>
    private string Prepare(Action<Player> change)
    {
        game.Do((store, world) => RestlessOthers.Visit(world, store, Uid, (player, _) => change(player)));
        // Entering at the same moment loads the changed player without letting time pass. Without
        // it, the client would go on with the state from before the change.
        game.EnterAt(game.Now);
        return "by chance";
    }

    /// <summary>
    /// Tells whether the video was paid, which callers need before they claim a doubled reward. A
    /// missing answer and an empty one both count as unpaid.
    /// </summary>
    private bool Watch(string placement)
    {
        bool isPaid = false;
        var video = new VideoWatchedTask(placement);
        video.Answered.Add((_, paid) => isPaid = paid != null);
        // The task goes to the game directly, since the result is read on the next line and the
        // video must not be left for later.
        game.Do(video);
        return isPaid;
    }

    /// <summary>Some accounts belong to a neighbour, and the player wants them all the same.</summary>
    private string LinkAccount()
    {
        SocialLinkType type = Pick(accounts);
        // An account of this type that is already connected ends the turn; UnlinkAccount makes
        // room for another.
        if (CoreSocialUtils.IsConnected(Player, type))
            return "";
        // Zero means that the account belongs to nobody yet; otherwise it is the id of the
        // neighbour who will own it.
        long owner = IsRare && Pick(FindNeighbours()) is { } neighbour ? neighbour.UniqueId : 0;
        string? code = null;
        var signIn = new ThirdPartyCodeTask(Player, type);
        signIn.CodeResultEvent.Add((_, begun) => code = begun.thirdPartyCode);
        game.Do(signIn);
        // Without a code there is no sign-in to complete, so the turn ends with a text that tells
        // of the refusal.
        if (code == null)
            return $"{type} was refused";
        // Stands for what the player does in the browser: sign in under a new name, then complete
        // the sign-in that the code began. It must come after the code was issued and before
        // BrowserRegisterTask asks with it.
        game.Do((store, _) =>
        {
            OuterAccount account = SignIn(store, type, NewWord()).Account;
            // Linked to the neighbour before the sign-in completes, so that registering can meet
            // an account with an existing player.
            if (owner > 0)
                store.OuterAccounts.Link(account, owner);
            SignIns.Complete(store, code, account);
        });
        var link = new BrowserRegisterTask(Player, type, code);
        link.RegisterResultEvent.Add((_, answer) =>
        {
            // If the account already has a player, a second order with the answer's own code asks
            // to move the id over to this one.
            if (answer.hasExistingPlayer)
                new ThirdPartyActionTask(Player, type, answer.thirdPartyCode, ThirdPartyAction.MoveId).Execute();
        });
        return $"{type}{(owner > 0 ? $" of {owner}" : "")} {Do(link)}";
    }

    private string UnlinkAccount()
    {
        SocialLinkType type = Pick(accounts);
        if (!IsRare || !CoreSocialUtils.IsConnected(Player, type))
            return "";
        SocialAccount account = SocialAccount.Find(type)!;
        var task = new ThirdPartyDeregisterTask(Player, type, account.IdKey);
        // The local id is cleared only when the server has answered. The task was given the key
        // beforehand.
        task.DeregisterResultEvent.Add((_, _) => account.SetId(Player, null));
        return $"{type} {Do(task)}";
    }

    /// <summary>Some neighbours have linked accounts, too.</summary>
    private string LookForFriends()
    {
        if (!CoreSocialUtils.IsConnected(Player, accounts[0]))
            return "";
        // Takes 0 to 19 neighbours and fixes them in an array, so that the linking and the count
        // in the text speak of the same ones.
        long[] neighbours = [.. FindNeighbours().Select(one => one.UniqueId).Take(dice.Next(20))];
        string token = "";
        game.Do((store, _) =>
        {
            // The neighbour's id serves as account name, so the same neighbour comes with the same
            // name on each visit.
            foreach (long one in neighbours)
                store.OuterAccounts.Link(SignIn(store, accounts[0], $"{one}").Account, one);
            // Finds the player's own account by its owner and signs in again under its name, since
            // the friends task needs a token of that account.
            if (store.OuterAccounts.Linked("facebook_id").Find(one => one.Player == Uid) is { } own)
                token = SignIn(store, accounts[0], own.Name).Token;
        });
        return $"{neighbours.Length} {Do(new FriendsPollTask(token, limitedLogin: false))}";
    }

    private string TakeFriendsGift()
    {
        if (Pick(Player.friends.Where(one => SharedFriendUtils.GetFriendStyle(one) == FriendStyle.Active)) is not { } friend)
            return "";
        Player? giver = null;
        var look = new PlayerLookupTask(friend.Target);
        look.Answered.Add((_, found) => giver = found);
        game.Do(look);
        // The friend is sought again because the lookup may have changed the list in the meantime.
        // The giver found by it goes into the collecting task.
        return Player.friends.Contains(friend) ? Do(SharedFriendUtils.CreateCollect(Player, friend, giver!)) : "";
    }

    /// <summary>Its window offers each to whoever has not bought it yet, and what was bought to whoever has not claimed it.</summary>
    private string TakeContentPack()
    {
        IReadOnlyDictionary<int, SteamDLCData>? bought = null;
        var question = new SteamFetchDlcTask();
        question.SteamFetchDlcResultEvent.Add((_, args) => bought = args.dlcData);
        game.Do(question);
        (int id, string pack) = Pick(ContentPacks.Purchases);
        // Three cases: a pack missing from the answer is paid for, one bought but unclaimed is
        // claimed, and a claimed one leaves nothing to do. Without an answer the turn ends as
        // well, since it is unknown which case holds.
        return bought == null || bought.GetValueOrDefault(id)?.IsClaimed() == true ? ""
            : $"{pack} {Do(bought.ContainsKey(id) ? new SteamClaimDlcTask(pack, id) : new ContentPayTask(id))}";
    }

    /// <summary>
    /// Uses one password for all names, which lets LookForFriends sign in again by name alone. It
    /// throws if the type has no SocialAccount or the sign-in gives nothing.
    /// </summary>
    private static (OuterAccount Account, string Token) SignIn(StoreChange store, SocialLinkType type, string name) =>
        store.OuterAccounts.SignIn(SocialAccount.Find(type)!.IdKey, name, "secret")!.Value;
}
