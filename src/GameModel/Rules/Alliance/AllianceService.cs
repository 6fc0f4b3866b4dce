/*
 * Answers IAllianceService mostly by handing questions on to SharedAllianceUtils. Text checks go
 * there and back: IsValidName, IsValidTag and IsValidDescription call SharedAllianceUtils, which
 * tests the text itself and then asks the registered service's DoesMatch methods for the pattern.
 * Those must therefore stay plain pattern tests, since calling an IsValid method from them would
 * never end.
 */
using System.Text.RegularExpressions;

namespace Solvane.GameModel.Rules;

/// <summary>This game's own answers about alliances.</summary>
public sealed partial class AllianceService : IAllianceService
{
    public void FireNotificationEvent(Notification notification) =>
        SharedPlayerUtils.Raise(hub => hub.InvokeNotificationEvent(SingleNotificationEventArgs.CreateAdded(notification)));

    public int GetAllianceCreateCost() => SharedAllianceUtils.GetAllianceCreateCost();

    public string GetRealmLeaderTitleSubtype() => ServerConfigKeys.MothershipLeaderTitle.Value;

    public int GetTitleLockTime() => SharedTitleUtils.GetTitleLockTime();

    public void GiveHelpRewards(int numberOfHelps) => SharedAllianceUtils.GiveHelpRewards(numberOfHelps);

    /// <summary>Whether the player can help someone, or waits for help itself.</summary>
    public bool HasUnansweredHelp(Alliance alliance, Player player) => alliance.helpRequests.Exists(request =>
        request.Player == player.UniqueId
        || (request.helpers.Count < request.Limit && !request.helpers.Exists(help => help.Player == player.UniqueId)));

    /// <summary>Whether the alliance holds the capital, and nobody fights it for it.</summary>
    public bool IsRealmLeaderLocationCapturedBy(Location location, long allianceUid) =>
        location.subtype == SharedRealmDefines.CapitalLandmarkSubtype
        && location.LockTime >= 1
        && location.allianceControl.At(0)?.Alliance == allianceUid;

    public bool IsValidDescription(string? text) => SharedAllianceUtils.IsValidDescription(text);

    public bool IsValidFaction(int icon) => true;

    /// <summary>
    /// Icons count from 0, so a configured count of 10 allows 0 to 9.
    /// </summary>
    public bool IsValidIcon(int icon) => icon >= 0 && icon < ServerConfigKeys.AllianceIcons.Value;

    public bool IsValidName(string? text) => SharedAllianceUtils.IsValidName(text);

    public bool IsValidTag(string? text) => SharedAllianceUtils.IsValidTag(text);

    /// <summary>
    /// Null as well when the container is there but its alliance is not yet known.
    /// </summary>
    public Alliance? TryGetPlayerAlliance(Player player) => Player.GetAllianceContainer(player.GetAllianceUid())?.LookupAlliance();

    public bool DoesMatchNameFormat(string text) => NameFormat().IsMatch(text);

    public bool DoesMatchTagFormat(string text) => TagFormat().IsMatch(text);

    public bool DoesMatchDescriptionFormat(string text) => DescriptionFormat().IsMatch(text);

    public int GetPlayerCoreLevel(Player player) => 1;

    /// <summary>
    /// The lookahead limits the whole text, spaces included, to 3 to 16 characters; the rest allows
    /// one to three words with single spaces between them. "Ab 12 c" matches, "Ab  c" with two
    /// spaces does not.
    /// </summary>
    [GeneratedRegex("^(?=.{3,16}$)[a-zA-Z0-9]+( [a-zA-Z0-9]+)?( [a-zA-Z0-9]+)?$")]
    private static partial Regex NameFormat();

    [GeneratedRegex("^[A-Z0-9]{3,4}$")]
    private static partial Regex TagFormat();

    /// <summary>
    /// The dot does not match a line feed, so a text broken in the middle fails.
    /// </summary>
    [GeneratedRegex("^.{1,128}$")]
    private static partial Regex DescriptionFormat();
}
