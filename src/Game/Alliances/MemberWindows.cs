namespace Solvane.Game.Alliances;

/// <summary>Windows that mean nothing to a player without an alliance.</summary>
public static class MemberWindows
{
    /// <summary>
    /// Declared in the window's constructor: it closes when the player leaves their alliance or is sent away. What tells them so stands over it, and stays.
    /// </summary>
    /// <param name="window">Which closes.</param>
    /// <param name="needsAlliance">For a window that serves others too; null for always.</param>
    public static void CloseWithoutAlliance(this WindowPanel window, Func<bool>? needsAlliance = null) => window.ListenAlways(hub => hub.AllianceEvent, (_, args) =>
    {
        if (args.EventType is AllianceEventType.Kicked or AllianceEventType.Leave && needsAlliance?.Invoke() != false)
            ActivityManager.Remove(window.GetType(), includeContentPanels: false);
    });

    /// <summary>Whether this ally has left, or was sent away.</summary>
    internal static bool IsDepartureOf(this AllianceEventArgs change, Player? ally) =>
        change is AlliancePlayerUidEventArgs { EventType: AllianceEventType.MemberLeave or AllianceEventType.MemberKicked } gone && gone.targetPlayerUid == ally?.UniqueId;
}
