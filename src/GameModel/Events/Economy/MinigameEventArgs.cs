/*
 * Describes minigame events in two levels: the base names the minigame, and CasinoEventArgs fixes
 * that to Casino and adds an event type of its own.
 */
namespace Solvane.GameModel.Events;

public enum MinigameType
{
    Casino = 0,
}

public enum CasinoEventType
{
    FreeSpinUpdate = 0,
    SpinResult = 1,
}

public abstract class MinigameEventArgs(MinigameType type) : EventArgs
{
    public readonly MinigameType type = type;
}

public class CasinoEventArgs(CasinoEventType eventType) : MinigameEventArgs(MinigameType.Casino)
{
    public readonly CasinoEventType eventType = eventType;
}

/// <summary>
/// Passes SpinResult to the base, so a listener that sees that type can look for this class; reward
/// may be null.
/// </summary>
public sealed class CasinoSpinEventArgs(
    bool isHighRoller,
    RandomReward? reward,
    int quantity,
    int cost) : CasinoEventArgs(CasinoEventType.SpinResult)
{
    public readonly bool isHighRoller = isHighRoller;
    public readonly RandomReward? reward = reward;
    public readonly int quantity = quantity;
    public readonly int cost = cost;
}
