/*
 * Gives each active reward of the current home its own place when the scene starts. HandleStarted
 * copies a limited number of locations from the layout, and Place draws from these copies, so the
 * layout's own lists stay whole. Once both copies are empty, further rewards are only logged.
 */
namespace Solvane.Game.CityScene;

/// <summary>Scatters the city's rewards over free places on land and in the water.</summary>
public sealed class CityResourceRewards : Component
{
    private const int GroundListMaxSize = 8;
    private const int WaterListMaxSize = 4;

    [Wired] private CityCollectableObject landTemplate = null!;
    [Wired] private CityCollectableObject waterTemplate = null!;
    [Wired] private CityLayout layout = null!;

    private readonly List<SceneObject> usableGroundLocations = [];
    private readonly List<SceneObject> usableWaterLocations = [];

    protected override void HandleStarted()
    {
        usableGroundLocations.AddRange(layout.GroundLocations.Take(GroundListMaxSize));
        usableWaterLocations.AddRange(layout.SeaLocations.Take(WaterListMaxSize));
        foreach (ResourceReward reward in Player.GetCurrentHome()?.resourceRewards.Where(one => one.Active) ?? [])
            Place(reward);
    }

    private void Place(ResourceReward reward)
    {
        bool hasLand = usableGroundLocations.Count > 0;
        bool hasWater = usableWaterLocations.Count > 0;
        if (!hasLand && !hasWater)
        {
            LogUtils.Log("No available locations");
            return;
        }

        // Water is certain when land has run out and impossible when water has; with both left, a
        // draw of 0 or 1 decides, however many places each has.
        bool onWater = hasWater && (!hasLand || Chance.Int(0, 2) == 1);
        List<SceneObject> places = onWater ? usableWaterLocations : usableGroundLocations;
        int index = Chance.Int(0, places.Count);
        CityCollectableObject found = SceneObject.Clone(onWater ? waterTemplate : landTemplate, SlotController.GetSlotController()!.Models);
        found.Transform.Position = places[index].Transform.Position;
        found.SetResourceReward(reward);
        // A used place leaves the list, so no later reward lands on it.
        places.RemoveAt(index);
    }
}
