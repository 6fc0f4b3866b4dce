namespace Solvane.Game.Alliances;

/// <summary>Windows that mean nothing to a player without an alliance.</summary>
public static class MemberWindows
{
    /// <summary>
    /// Declared in the window's constructor: it closes when the player leaves their alliance or is sent away. What tells
    /// them so stands over it, and stays.
    /// </summary>
    /// <param name="window">Which closes.</param>
    /// <param name="isForMembers">Whether only members need it now; null where that is always so.</param>
    public static void CloseWithoutAlliance(
        this WindowPanel window, Func<bool>? isForMembers = null) => window.ListenAlways(hub => hub.AllianceEvent, (_, args) =>
    {
        if (args.EventType is AllianceEventType.Kicked or AllianceEventType.Leave && isForMembers?.Invoke() != false)
            ActivityManager.Remove(window.GetType(), includeContentPanels: false);
    });

    /// <summary>Whether this ally has left, or was sent away.</summary>
    internal static bool IsDepartureOf(this AllianceEventArgs change, Player? ally) =>
        change is AlliancePlayerUidEventArgs { EventType: AllianceEventType.MemberLeave or AllianceEventType.MemberKicked } gone
        && gone.targetPlayerUid == ally?.UniqueId;
}
