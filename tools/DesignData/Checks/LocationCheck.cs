namespace Solvane.DesignData.Checks;

/// <summary>Places of the world map hold something, or they would be shown as destroyed.</summary>
internal static class LocationCheck
{
    public static void Run(MoldManager molds, Faults faults)
    {
        foreach (LocationMold location in molds.GetMolds<LocationMold>() ?? [])
        {
            faults.AddUnless(
                location.units != null || location.monster_health > 0 || location.currencies != null || location.activates > 0,
                location, "holds neither troops, goods nor missiles, and is no monster: the map would show it as destroyed");
        }
    }
}
