/*
 * Holds the table of what the player can try with alliances, together with the searches that find
 * somebody to try it on. A deed looks at the client's present state, returns an empty string when
 * it makes no sense now, and otherwise sends a task through Do or With and tells about it.
 * Searches for alliances and members first ask the server and let the game settle, because the
 * answer is only there afterwards.
 */
using System.Globalization;

namespace Solvane.Tests.EndToEnd;

/// <content>What can be done with alliances and their members.</content>
internal sealed partial class RestlessPlayer
{
    private static readonly string[] wordsOfAlliances = ["Everyone is welcome", "We meet at noon", "Hold the line"];

    /// <summary>
    /// Handing over the lead is in the same draw as the others, so the player can lose rights by an
    /// own deed. That is why the deeds ask for membership and permission anew.
    /// </summary>
    private static readonly AllianceMemberActionType[] changesOfRank =
        [AllianceMemberActionType.Promote, AllianceMemberActionType.Demote,
            AllianceMemberActionType.Kick, AllianceMemberActionType.AssignLeader];

    /// <summary>
    /// Read anew at each use, since a deed or another player can end the membership at any time;
    /// null without an alliance.
    /// </summary>
    private static Alliance? Own => Player.NetworkAlliance;

    /// <summary>
    /// The conditions run when a deed is called, not when the table is built. Searches let the game
    /// settle, and the player may be out of the alliance afterwards: hence changing a rank asks for
    /// membership after FindAllies, and the filter for a new pact reads Own once more with a null
    /// check. IsRare throws its die at each call, so a rename is considered in one of four calls.
    /// An item can be asked for again only when more than a day has passed since the last time.
    /// </summary>
    private (string, Func<string>)[] DeedsWithAlliances =>
    [
        ("found an alliance", Found), ("found an alliance", Found),
        ("apply", () => Player.HasAlliance() ? "" : With(FindAlliances(), one => new AllianceApplyTask(one))),
        ("withdraw", () => Player.HasAlliance()
            ? ""
            : With(FindAlliances().Where(one => one.Applied), one => new AllianceWithdrawTask(one))),
        ("decline an invitation",
            () => With(FindAlliances().Where(one => one.InvitedPlayer), one => new AllianceInviteDeclineTask(one.GetUniqueId()))),
        ("invite", () => Own is { } own
            ? With(FindNeighbours().Where(one => !one.HasAlliance()), one => new AllianceInviteTask(one, own))
            : ""),
        ("turn away", () => With(Own?.applications ?? [], one => new AllianceApplicationDeclineTask(one))),
        ("change a rank", () => FindAllies() is { Count: > 0 } allies && Player.HasAlliance()
            ? With(allies, one => new AllianceEditMemberTaskSLV(Pick(changesOfRank), one))
            : ""),
        ("set up the alliance", () => Player.HasAlliance() ? Do(Pick<BaseTask>(
        [
            new AllianceEditTask((AllianceStatus)dice.Next(3)), new AllianceEditTask(AllianceSetting.Icon, dice.Next(5)),
            new AllianceEditTask(AllianceSetting.MinLevel, dice.Next(8)),
            new AllianceEditTextTask(AllianceSetting.Description, Pick(wordsOfAlliances)),
            new AllianceEditMotdTask(Pick(wordsOfAlliances), IsRare), new AllianceEditTextTask(AllianceSetting.Language, "de"),
        ])!) : ""),
        ("make a pact", () => Own != null && Alliance.CheckPermission(Player, Alliance.EditPermission)
            && Own.napAlliances.Count < PlayerUtils.GetNapAllianceLimit()
            ? With(FindAlliances().Where(one => Own?.HasNapAlliance(one.GetUniqueId()) == false), one => new AllianceNapAddTask(one)) : ""),
        ("end a pact", () => Own != null && Alliance.CheckPermission(Player, Alliance.EditPermission)
            ? With(Own.napAlliances, one => new AllianceNapRemoveTask(one.Alliance)) : ""),
        ("rename the alliance", () => IsRare && Own is { } own
            ? Do(new UseAllianceRenameTask(own, SharedItemDefines.AllianceRenameItem, "Road " + NewWord(), NewWord()))
            : ""),
        ("talk", () => Player.HasAlliance()
            ? Do(new ChatMessageTask(ChatRoomType.Alliance, ChatDisplayRoomType.Alliance, Pick(wordsOfAlliances)!, -1, isAlert: IsRare))
            : ""),
        ("share a report", () => Player.HasAlliance()
            ? With(Player.notifications.Where(one => one.IsShareable()), one => new AllianceChatNotificationTask(one))
            : ""),
        ("ask for an item", () => Player.HasAlliance() && Player.ItemHelpTimeStamp + CommonTimeUtils.SecondsPerDay < game.Now
            ? With(Documents.GetMolds<ItemMold>()!.Where(one => one.category?.subtype is SharedItemDefines.UpgradeParts
                or SharedItemDefines.GearMaterials), one => new RequestItemHelpTaskSLV(one.subtype)) : ""),
        ("give an item", () =>
            With(FindWishes().Where(one => one.subtype == RequestItemHelpTask.ItemRequest), one => new AllianceHelpItemTask(one, 1))),
        ("help one",
            () => With(FindWishes().Where(one => one.subtype != RequestItemHelpTask.ItemRequest), one => new AllianceHelpSingleTask(one))),
        ("open a cache", () => Player.HasAlliance() ? With(Player.caches.Where(one => !one.IsExpired()), one =>
            new AllianceCacheTask(one, Player.caches.IndexOf(one), dice.Next(1, one.Quantity + 1))) : ""),
        ("throw a cache away", () => With(
            Player.caches.Where(one => one.IsExpired()),
            one => new AllianceCacheTask(one, Player.caches.IndexOf(one), AllianceCacheTask.CacheTaskType.Dismiss))),
        ("throw caches away", () => Player.caches.Exists(one => one.IsExpired()) ? Do(new AllianceDismissCachesTask()) : ""),
        ("hurry the rally", () => With(
            Player.Controller!.GetRallyCache()?.GetRallies()?.Select(one => one.GetMarch()).OfType<March>() ?? [],
            one => new UseAllianceMarchItemTask("rally_25_percent_boost", one.Id, ActionLocation.BoostPanel, one.GetOwnerUid()))),
    ];

    /// <summary>
    /// Only wishes that the player may still fulfil; none without an alliance. Two deeds share
    /// them: requests for items are answered with an item, all others with plain help.
    /// </summary>
    private static IEnumerable<AllianceHelpRequest> FindWishes() => Own?.helpRequests.Where(one => one.IsValidToHelp(Player)) ?? [];

    /// <summary>
    /// Four letters from A to Z, so 0, 25, 3, 3 gives "AZDD". With 456,976 possible words, two
    /// alliances hardly ever get the same name.
    /// </summary>
    private string NewWord() => new([.. Enumerable.Range(0, 4).Select(_ => (char)('A' + dice.Next(26)))]);

    /// <summary>
    /// Goes on in only one of three calls, and no die is thrown for a player who already has an
    /// alliance. The status is one of the values 0 to 2, the icon one of 0 to 4.
    /// </summary>
    private string Found() => Player.HasAlliance() || dice.Next(3) > 0 ? ""
        : Do(new AllianceCreateTask(NewWord(), string.Create(CultureInfo.InvariantCulture, $"Band {NewWord()}"),
            (AllianceStatus)dice.Next(3), dice.Next(5)));

    /// <summary>The alliance of somebody near, as its window shows it.</summary>
    private IEnumerable<Alliance> FindAlliances()
    {
        // One neighbour's alliance is drawn, not all of them, so the result has one entry at most
        // and a caller's filter may leave nothing of it. If nobody near has a foreign alliance,
        // the draw gives 0, which the pattern turns away.
        if (Pick(FindNeighbours().Select(one => one.GetAllianceUid())
            .Where(one => one > 0 && one != Player.GetAllianceUid())) is not (> 0 and var uid))
            return [];
        AllianceContainer alliance = SharedAllianceUtils.GetAllianceContainer(uid)!;
        // Only starts the question; without settling, the value below could still be empty or old.
        alliance.LookupAlliance();
        game.Settle();
        return alliance.Alliance.Value is { } known ? [known] : [];
    }

    private List<Player> FindAllies()
    {
        // Spares the question to the server, which needs the id of an alliance.
        if (!Player.HasAlliance())
            return [];
        AllianceContainer alliance = SharedAllianceUtils.GetAllianceContainer(Player.GetAllianceUid())!;
        alliance.LookupMembers();
        game.Settle();
        // The player is left out, so that no change of rank hits the one who makes it. Members
        // that did not arrive count as none, and the copy lets callers ask for the count.
        return [.. (alliance.Members.Value ?? []).Where(one => one.UniqueId != Uid)];
    }

    /// <summary>
    /// Taken from what the client's map shows around the home, not from the server's store. Empty
    /// while the player has no realm or the map has nothing to show.
    /// </summary>
    private IEnumerable<Player> FindNeighbours() =>
        Player.realmUID.HasUniqueId() ? Look(Home.X, Home.Y)?.GetPlayers()?.Where(one => one.UniqueId != Uid) ?? [] : [];
}
