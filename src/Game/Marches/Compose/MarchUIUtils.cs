namespace Solvane.Game.Marches;

/// <summary>Begins a march, once the player has chosen a target and what to do there, and tells of it.</summary>
public static class MarchUIUtils
{
    /// <example><code>MarchUIUtils.OpenMarchUI(new StagingMarch(realm, tile, MarchIntent.Gather, targetPlayer: null),
    /// animate: false);</code></example>
    public static void OpenMarchUI(StagingMarch stagingMarch, bool animate)
    {
        if (MarchSteps.FindOnlyOrigin(stagingMarch) is { } only)
            MarchSteps.LeaveFrom(only, stagingMarch, animate);
        else
            MarchSteps.ChooseOrigin(stagingMarch, animate);
    }

    /// <summary>What the march can carry. A shipment has no troops for that: its dropship is full of goods.</summary>
    public static long GetLoad(March march) =>
        march.Intent == MarchIntent.Delivery ? march.currencies.Sum(one => one.Quantity) : SharedMarchUtils.GetMarchLoadValue(march, null);
}
