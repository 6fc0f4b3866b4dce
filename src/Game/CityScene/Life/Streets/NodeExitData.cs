namespace Solvane.Game.CityScene;

/// <summary>A way out of a crossing, and what people may stop for when they take it.</summary>
public sealed class NodeExitData(int animID, float minDuration, float maxDuration, float animationChance, Direction direction)
{
    /// <summary>Where it leads; without one there is no such way.</summary>
    [Wired] public PathNode? nextNode;

    /// <summary>The animation of a pause.</summary>
    [Wired] public int animID = animID;

    /// <summary>Seconds that a pause takes, at least and at most.</summary>
    [Wired] public float minDuration = minDuration;
    [Wired] public float maxDuration = maxDuration;

    /// <summary>The share of those that pause.</summary>
    [Wired] public float animationChance = animationChance;

    [Wired] public Direction direction = direction;

    public NodeExitData()
        : this(0, 0, 0, 0, Direction.NorthEast)
    {
    }
}
