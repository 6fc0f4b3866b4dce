/*
 * Collects, when it is created, those of its four exits that lead to another node, and hands out a
 * random one to each walker that asks. The list is built once, so an exit whose nextNode is set
 * later is not offered.
 */
namespace Solvane.Game.CityScene;

/// <summary>A crossing that people and vehicles walk to.</summary>
public sealed class PathNode : Component
{
    private const float MinPause = 0.2f;
    private const float MaxPause = 1;
    private const float PauseChance = 0.3f;

    [Wired] public NodeExitData exitNorthEast = new(0, MinPause, MaxPause, PauseChance, Direction.NorthEast);
    [Wired] public NodeExitData exitSouthEast = new(0, MinPause, MaxPause, PauseChance, Direction.SouthEast);
    [Wired] public NodeExitData exitSouthWest = new(0, MinPause, MaxPause, PauseChance, Direction.SouthWest);
    [Wired] public NodeExitData exitNorthWest = new(0, MinPause, MaxPause, PauseChance, Direction.NorthWest);

    public readonly List<NodeExitData> validExits = [];

    /// <summary>Any of the ways out; null, and a word in the log, where there is none.</summary>
    public NodeExitData? GetExitData()
    {
        if (validExits.Count > 0)
            return validExits[Chance.Int(0, validExits.Count)];
        LogUtils.LogError("No valid exits from node!");
        return null;
    }

    protected override void HandleCreated()
    {
        CityHeights.Settle(Transform);
        foreach (NodeExitData exit in new[] { exitNorthEast, exitSouthEast, exitSouthWest, exitNorthWest })
        {
            if (exit.nextNode != null)
                validExits.Add(exit);
        }
    }
}
