/*
 * Shows the player's friends in three groups (active, inactive and claimed), with a count of
 * today's claims and the time until it resets. Populate does the full refresh on opening, on a new
 * day, when bonuses change and after any friend event that is not a successful collect:
 * PopulateFriends places the rows, then SetClaimedFriends restyles them, so it has to come second.
 * A successful collect moves just the one row. All of this works on the rows list, in which late
 * events and pictures find their row by FacebookId.
 */
namespace Solvane.Game.Store;

/// <summary>The friends who play here, and what each of them gives today.</summary>
[LanguageKeys]
public sealed class ShardCondenserPanel : WindowPanel
{
    private const string ShardReactorResetTime = "shard_reactor_reset_time";
    private const string ShardReactorClaimedCount = "shard_reactor_claimed_count";
    private const string ShardReactorInfo = "shard_reactor_info";

    [Wired] private ShardCondenserFriendElement friendTemplate = null!;
    [Wired] private Label claimResetTimer = null!;
    [Wired] private Label claimCountLabel = null!;
    [Wired] private Slider claimCountSlider = null!;
    [Wired] private Label infoText = null!;
    [Wired] private UIRect activePlayerContent = null!;
    [Wired] private UIRect inactivePlayerContent = null!;
    [Wired] private UIRect claimedPlayerContent = null!;

    /// <summary>
    /// Holds the rows in the order shown by the last Populate. ShowGroups and SetClaimedFriends
    /// read styles from here, so a row missing from the list is neither counted for its group nor
    /// restyled.
    /// </summary>
    private readonly List<ShardCondenserFriendElement> rows = [];

    public ShardCondenserPanel()
    {
        this.Listen(hub => hub.FriendEvent, OnFriendEvent);
        this.WhenDayBegins(BeginDay);
        this.WhenBonusesChange(Populate);
        this.CloseWithLast(StructureType.ShardCondenser);
    }

    public override bool BlockInput => true;

    public void Init()
    {
        Populate();
        this.EachSecond(nameof(TimeUpdate), TimeUpdate, beginsNow: true);
    }

    /// <summary>Sorts friends who were here today first, and each group by level.</summary>
    internal static int FriendSortPredicate(Friend a, Friend b) =>
        (GetFriendStyle(a), b.TargetLevel).CompareTo((GetFriendStyle(b), a.TargetLevel));

    protected override void HandleEnabled() => Init();

    protected override void HandleDisabled()
    {
        // Stops the tick under the same name that Init started it with; the two names must stay
        // equal.
        Cancel(nameof(TimeUpdate));
        EngineUtils.ClearComponentList(rows);
    }

    private static FriendStyle GetFriendStyle(Friend friend) => SharedFriendUtils.GetFriendStyle(friend);

    /// <summary>Asks the server again, which alone knows who is here on the new day.</summary>
    private void BeginDay()
    {
        Populate();
        ShardReactorLoadingPanel.CreateFriendsPollTask().Execute();
    }

    private void Populate()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        infoText.Text = LanguageContext.GetText(
            ShardReactorInfo, $"<b>{TextUtils.ColorTag($"{SharedPlayerUtils.CountValidFriends(player)}", "#9AD5FE")}</b>",
            FriendUtils.GetFriendPlatformString());
        PopulateFriends(player);
        SetClaimedFriends(player);
    }

    private void PopulateFriends(Player player)
    {
        // Who has a row keeps it: what they give is known there.
        List<ShardCondenserFriendElement> former = [.. rows];
        rows.Clear();
        List<Friend> friends = PlayerUtils.GetValidFriends(player) ?? [];
        friends.Sort(FriendSortPredicate);
        // Counts shown friends, not list positions: one that is skipped below uses up no rank, so
        // the numbers have no gaps.
        int rank = 1;
        bool lacksPictures = false;
        foreach (Friend friend in friends)
        {
            FriendStyle style = GetFriendStyle(friend);
            // A removed friend stays visible only if their gift was already claimed, so the
            // claimed group still shows them.
            if (friend.Removed && style != FriendStyle.Claimed)
                continue;
            UIRect content = GroupOf(style);
            ShardCondenserFriendElement? row = former.Find(one => one.Friend.FacebookId == friend.FacebookId);
            if (row == null)
            {
                row = EngineUtils.InstantiateFromTemplate(friendTemplate, content);
            }
            else
            {
                // What is left in former after the loop belongs to friends no longer shown and is
                // cleared there; without this line a row in use would be cleared too.
                former.Remove(row);
                EngineUtils.Reparent(row.Object, content.Object);
                // Friends come in sorted order, so putting each kept row last in its group leaves
                // the group sorted.
                row.Transform.SetLast();
            }

            rows.Add(row);
            row.Init(rank++, style, friend);
            if (!FriendUtils.SupportsProfilePictures)
                continue;
            Texture? picture = FacebookUtils.GetUserTexture(friend.FacebookId);
            row.SetPictureTexture(picture);
            // One missing picture is enough to ask for them, once and after the loop, when the
            // rows that SetFriendImage looks up are in the list.
            lacksPictures |= picture == null;
        }

        EngineUtils.ClearComponentList(former);
        if (lacksPictures)
            FacebookUtils.RetrieveFriendImages(SetFriendImage);
        ShowGroups();
    }

    /// <summary>
    /// Active and Unclaimable both fall to the default, so reaching the daily limit changes how a
    /// row looks but not the group it stands in.
    /// </summary>
    private UIRect GroupOf(FriendStyle style) => style switch
    {
        FriendStyle.Claimed => claimedPlayerContent,
        FriendStyle.Inactive => inactivePlayerContent,
        _ => activePlayerContent,
    };

    /// <summary>The head of a group goes with its rows.</summary>
    private void ShowGroups()
    {
        foreach (UIRect content in (UIRect[])[activePlayerContent, inactivePlayerContent, claimedPlayerContent])
            content.Object.SetActive(rows.Exists(row => GroupOf(row.CurrentStyle) == content));
    }

    private void SetClaimedFriends(Player player)
    {
        (int claimed, int limit) = (SharedFriendUtils.GetNumClaimedFriends(player), SharedFriendUtils.GetFriendCollectLimit());
        claimCountLabel.Text = LanguageContext.GetText(ShardReactorClaimedCount, claimed, limit);
        claimCountSlider.Max = limit;
        claimCountSlider.SetSilently(claimed);
        // With a limit of 5, a count of 4 gives Active and 5 or more gives Unclaimable. The loop
        // touches the active group alone, in either direction, and leaves claimed and inactive
        // rows as they are.
        FriendStyle style = claimed >= limit ? FriendStyle.Unclaimable : FriendStyle.Active;
        foreach (ShardCondenserFriendElement row in rows)
        {
            if (GroupOf(row.CurrentStyle) == activePlayerContent && row.CurrentStyle != style)
                row.SetStyle(style);
        }
    }

    /// <summary>
    /// Counts by server time, so the player's own clock has no influence on the seconds left.
    /// </summary>
    private void TimeUpdate() => claimResetTimer.Text = LanguageContext.GetText(
        ShardReactorResetTime, TimeUtils.GetTimeDurationText(CommonTimeUtils.GetMidnight() - TimerManager.GetServerTimeSeconds()));

    private void OnFriendEvent(object? sender, FriendEventArgs args)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        // After a refusal the friend goes back to their place.
        if (args is not FriendCollectArgs { IsSuccess: true } collected)
        {
            Populate();
            return;
        }

        // The row must be marked Claimed before SetClaimedFriends runs; otherwise the last claim
        // of the day would find it still in the active group and restyle it as Unclaimable. Ranks
        // stay as they were until the next Populate.
        if (Find(collected.Friend.FacebookId) is { } found)
            MoveToClaimed(found);
        else
            LogUtils.Log($"Cannot find FriendData [uid={player.UniqueId}, friend={collected.Friend.Target}]");
        SetClaimedFriends(player);
    }

    private void MoveToClaimed(ShardCondenserFriendElement row)
    {
        EngineUtils.Reparent(row.Object, claimedPlayerContent.Object);
        row.SetStyle(FriendStyle.Claimed);
        ShowGroups();
    }

    private void SetFriendImage(string userId, Texture texture)
    {
        // Pictures arrive later, when the window may be destroyed or the friend's row gone; both
        // cases are passed over.
        if (!IsDestroyed)
            Find(userId)?.SetPictureTexture(texture);
    }

    private ShardCondenserFriendElement? Find(string? facebookId) => rows.Find(row => row.Friend.FacebookId == facebookId);

    private void OnInviteFriendsClick() => FriendUtils.InviteFriends();
}
