namespace Solvane.Game.Marches;

/// <summary>Begins a march: the player has chosen a target and what to do there.</summary>
public static class MarchUIUtils
{
    /// <example><code>MarchUIUtils.OpenMarchUI(new StagingMarch(realm, tile, MarchIntent.Gather, targetPlayer: null), animate: false);</code></example>
    public static void OpenMarchUI(StagingMarch stagingMarch, bool animate)
    {
        if (GlobalWindowFactory.Instance is not { } factory)
            return;
        SolvaneWindow window = factory.GetMarchStartWindow();
        var content = window.GetContentPanel<MarchStartContentPanel>()!;
        content.SetContentLoader(FindTarget(stagingMarch));
        content.Init(stagingMarch);
        ActivityManager.Show(window, animate);
    }

    private static ContentLoader FindTarget(StagingMarch stagingMarch)
    {
        var target = new DestinationContentLoader(stagingMarch);
        if (stagingMarch.Intent != MarchIntent.Assist || stagingMarch.GetStationCity()?.Owner is not { } ally)
            return target;
        // How much room is left in the ally's city changes all the time.
        return new MultipleContentLoader(target, new PlayerContentLoader(ally.UniqueId, removeFromCache: true, player =>
        {
            if (player.GetCity(stagingMarch.Destination.x, stagingMarch.Destination.y) is { } city)
                stagingMarch.SetStationCity(city);
        }));
    }
}
