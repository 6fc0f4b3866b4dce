/*
 * Sets the rules that a game supplies for alliances: costs and lock times, titles, help and valid
 * input. Names, tags and descriptions each have two checks, of which only the IsValid one accepts
 * null. AllianceCheckNameTask and AllianceCheckTagTask validate through IsValidName and
 * IsValidTag.
 */
namespace Solvane.GameModel.Session;

/// <summary>The game's own rules about alliances.</summary>
public interface IAllianceService
{
    void FireNotificationEvent(Notification notification);

    int GetAllianceCreateCost();

    string GetRealmLeaderTitleSubtype();

    int GetTitleLockTime();

    void GiveHelpRewards(int numberOfHelps);

    bool HasUnansweredHelp(Alliance alliance, Player player);

    bool IsRealmLeaderLocationCapturedBy(Location location, long allianceUid);

    bool IsValidDescription(string? text);

    bool IsValidFaction(int icon);

    bool IsValidIcon(int icon);

    bool IsValidName(string? text);

    bool IsValidTag(string? text);

    /// <summary>The player's alliance as far as the session knows it.</summary>
    Alliance? TryGetPlayerAlliance(Player player);

    bool DoesMatchNameFormat(string text);

    bool DoesMatchTagFormat(string text);

    bool DoesMatchDescriptionFormat(string text);

    int GetPlayerCoreLevel(Player player);
}
