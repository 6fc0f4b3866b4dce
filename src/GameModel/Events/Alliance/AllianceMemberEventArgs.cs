/*
 * Carries alliance events about people, given either as a player object or as uids. The uid
 * classes form a chain: a handler that matches AlliancePlayerUidEventArgs also catches the
 * source-target and leave variants, so it has to test for those first.
 */
namespace Solvane.GameModel.Events;

public sealed class AllianceMemberEventArgs(
    Alliance? alliance,
    AllianceEventType eventType,
    IPlayer? member) : AllianceEventArgs(alliance, eventType)
{
    /// <summary>
    /// Null is allowed, so handlers check it before use.
    /// </summary>
    public readonly IPlayer? member = member;
}

public class AlliancePlayerUidEventArgs(
    Alliance? alliance,
    AllianceEventType eventType,
    long targetPlayerUid) : AllianceEventArgs(alliance, eventType)
{
    public readonly long targetPlayerUid = targetPlayerUid;
}

public sealed class AlliancePlayerSourceTargetUidEventArgs(
    Alliance? alliance,
    AllianceEventType eventType,
    long targetPlayerUid,
    long sourcePlayerUid) : AlliancePlayerUidEventArgs(alliance, eventType, targetPlayerUid)
{
    public readonly long sourcePlayerUid = sourcePlayerUid;
}

public sealed class AllianceLeaveEventArgs(
    Alliance? alliance,
    long playerUid,
    AllianceEventType eventType,
    bool relocating) : AlliancePlayerUidEventArgs(alliance, eventType, playerUid)
{
    public readonly bool relocating = relocating;
}
