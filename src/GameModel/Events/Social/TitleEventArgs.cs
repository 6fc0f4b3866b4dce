/*
 * Reports titles granted or revoked. The base class holds only the type, TitleChatEventArgs adds
 * the player concerned, and the sealed class adds the title and who granted it.
 */
namespace Solvane.GameModel.Events;

public enum TitleEventType
{
    Granted = 0,
    Revoked = 1,
    ChatGranted = 2,
    ChatRevoked = 3,
}

public class TitleEventArgs(TitleEventType eventType) : EventArgs
{
    public readonly TitleEventType eventType = eventType;
}

public class TitleChatEventArgs(TitleEventType eventType, long targetPlayerUid) : TitleEventArgs(eventType)
{
    public readonly long targetPlayerUid = targetPlayerUid;
}

/// <summary>
/// Fixes the type to ChatGranted; a ChatRevoked event has no such details and fits
/// TitleChatEventArgs.
/// </summary>
public sealed class TitleGrantedChatEventArgs(
    long targetPlayerUid,
    string? titleSubtype,
    long grantingAllianceUid,
    long gratingPlayerUid) : TitleChatEventArgs(TitleEventType.ChatGranted, targetPlayerUid)
{
    public readonly string? titleSubtype = titleSubtype;
    public readonly long grantingAllianceUid = grantingAllianceUid;
    public readonly long gratingPlayerUid = gratingPlayerUid;
}
