namespace Solvane.Game.Marches;

/// <summary>Begins a march: the player has chosen a target and what to do there.</summary>
public static class MarchUIUtils
{
    /// <example><code>MarchUIUtils.OpenMarchUI(new StagingMarch(realm, tile, MarchIntent.Gather, targetPlayer: null), animate: false);</code></example>
    public static void OpenMarchUI(StagingMarch stagingMarch, bool animate)
    {
        if (MarchSteps.FindOnlyOrigin(stagingMarch) is { } only)
            MarchSteps.LeaveFrom(only, stagingMarch, animate);
        else
            MarchSteps.ChooseOrigin(stagingMarch, animate);
    }
}
