/*
 * Carries the events of alliance help. Most classes here extend AllianceHelpRequestEventArgs,
 * which holds a single request, and add what their case needs; help for all carries a list and
 * extends AllianceNumberEventArgs instead.
 */
namespace Solvane.GameModel.Events;

/// <summary>
/// A handler that tests for AllianceNumberEventArgs matches this too, while one that tests for
/// AllianceHelpRequestEventArgs doesn't.
/// </summary>
public sealed class AllianceHelpAllEventArgs(
    Alliance? alliance,
    AllianceEventType eventType,
    long number,
    IReadOnlyList<AllianceHelpRequest>? helpRequests,
    Reward? reward) : AllianceNumberEventArgs(alliance, eventType, number)
{
    public readonly IReadOnlyList<AllianceHelpRequest>? helpRequests = helpRequests;
    public readonly Reward? reward = reward;
}

/// <summary>
/// A type test for this class also matches the boost, single and player variants, so test for those
/// first where they need their own handling.
/// </summary>
public class AllianceHelpRequestEventArgs(
    Alliance? alliance,
    AllianceEventType eventType,
    AllianceHelpRequest? request) : AllianceEventArgs(alliance, eventType)
{
    public readonly AllianceHelpRequest? request = request;
}

public sealed class AllianceBoostHelpRequestEventArgs(
    Alliance? alliance,
    AllianceEventType eventType,
    AllianceHelpRequest? request,
    IBoost? boostable) : AllianceHelpRequestEventArgs(alliance, eventType, request)
{
    public readonly IBoost? boostable = boostable;
}

public sealed class AllianceSingleHelpRequestEventArgs(
    Alliance? alliance,
    AllianceEventType eventType,
    AllianceHelpRequest? request,
    int numHelps,
    Reward? reward) : AllianceHelpRequestEventArgs(alliance, eventType, request)
{
    public readonly int numHelps = numHelps;
    public readonly Reward? reward = reward;
}

/// <summary>
/// Holds two player uids of the same type, so swapped arguments would still compile.
/// </summary>
public sealed class AlliancePlayerHelpRequestEventArgs(
    Alliance? alliance,
    AllianceEventType eventType,
    AllianceHelpRequest? request,
    long playerUid,
    string? playerName,
    long helpPlayerUid) : AllianceHelpRequestEventArgs(alliance, eventType, request)
{
    public readonly long playerUid = playerUid;
    public readonly string? playerName = playerName;
    public readonly long helpPlayerUid = helpPlayerUid;
}
