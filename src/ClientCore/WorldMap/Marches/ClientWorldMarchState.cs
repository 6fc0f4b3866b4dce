namespace Solvane.ClientCore.WorldMap;

/// <summary>How far the scene has come with a march that it shows in a time of its own.</summary>
/// <param name="stage">The stage that is seen.</param>
/// <param name="completionTimeClient">When it ends, by <see cref="Clock.RealTime"/>.</param>
public sealed class ClientWorldMarchState(MarchStage stage, double completionTimeClient)
{
    public MarchStage Stage => stage;

    /// <summary>In seconds.</summary>
    public double ClientTimeRemaining => Math.Max(0, completionTimeClient - Clock.RealTime);

    /// <summary>What it heads for; null when nothing stands there.</summary>
    public IWorldMapPoolable? Target { get; private set; }

    /// <summary>Where the target goes back to.</summary>
    public WorldMapObjectPool? Pool { get; private set; }

    /// <summary>The target leaves the map when the march arrives.</summary>
    public bool RemoveTarget { get; private set; }

    public void SetTarget(WorldMapObjectPool pool, IWorldMapPoolable target, bool removeTarget) =>
        (Pool, Target, RemoveTarget) = (pool, target, removeTarget);
}
