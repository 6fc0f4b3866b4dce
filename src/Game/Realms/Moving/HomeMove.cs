namespace Solvane.Game.Realms;

/// <summary>The way of the player's home to another region, from the order until it stands there.</summary>
public static class HomeMove
{
    /// <summary>What the move has cost that is under way; null while the home stays.</summary>
    private static string? spentItem;

    public static void Begin(string item) => spentItem = item;

    /// <summary>
    /// The game begins. A home that is on its way to another region by then has left one that has closed, and is welcomed like others.
    /// </summary>
    public static void Expect(Player player)
    {
        spentItem = null;
        if (player.GetHome() is not { Teleporting: true, TeleportRealm: > 0 } home || home.TeleportRealm == player.GetRealmUid())
            return;
        spentItem = RelocatePanel.RelocateItem;
        WelcomeGift.Expect();
    }

    /// <summary>The city stands in its new region, which all that tells of regions has to hear.</summary>
    public static void Arrive()
    {
        if (spentItem is not { } item)
            return;
        spentItem = null;
        // It closes all windows, and the player may have opened one meanwhile.
        ActivityQueue.ShowActivityQueued(ShowHome);
        UIController.Part<RegionHUDPanel>()?.ShowRealmInfo();
        UIController.Part<ChatPanel>()?.HandleRealmRelocate(item);
        if (item == RelocatePanel.RelocateItem && Player.GetCurrentPlayer() is { } player)
            RegionUtils.WhenKnown(player.GetRealmUid(),
                _ => ReturningMovingPlayer.ShowPanel(ReturningMovingPlayer.PlacementType.Relocating));
    }

    /// <summary>The player may have turned back to the map of the old region meanwhile.</summary>
    private static bool ShowHome()
    {
        if (HudStateManager.Get() is { State: HudState.RegionView or HudState.WorldMap } views)
        {
            views.ShowWorld(skipDelay: true);
            WorldMapController.Get()?.SnapToHome();
        }

        return false;
    }
}
