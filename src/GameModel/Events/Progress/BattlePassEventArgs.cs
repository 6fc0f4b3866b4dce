/*
 * Tells listeners what happened to a battle pass. The base class serves the plain events, while
 * the two sealed classes fix their own event type and add the details of a claim or of added
 * points.
 */
namespace Solvane.GameModel.Events;

public enum BattlePassEventType
{
    TierClaimed = 0,
    UnlockedPremium = 1,
    PointsAdded = 2,
    BattlepassAdded = 3,
    BattlepassEnded = 4,
    BattlepassStarted = 5,
    Reloaded = 6,
}

public class BattlePassEventArgs(BattlePass? battlePass, BattlePassEventType eventType) : EventArgs
{
    public BattlePass? BattlePass { get; } = battlePass;

    public BattlePassEventType EventType { get; } = eventType;
}

public sealed class BattlePassTierClaimedEventArgs(
    BattlePass? battlePass,
    Reward? reward,
    BattlePassContrib? contribution) : BattlePassEventArgs(battlePass, BattlePassEventType.TierClaimed)
{
    public readonly Reward? reward = reward;
    public readonly BattlePassContrib? battlePassContrib = contribution;
}

/// <summary>
/// Travels as PointsAdded, since the enum has no value for an unlocked tier; compare oldTier with
/// newTier to learn whether a tier was crossed.
/// </summary>
public sealed class BattlePassTierUnlockedEventArgs(
    BattlePass? battlePass,
    long pointsAdded,
    int newTier,
    int oldTier) : BattlePassEventArgs(battlePass, BattlePassEventType.PointsAdded)
{
    public readonly long pointsAdded = pointsAdded;
    public readonly int newTier = newTier;
    public readonly int oldTier = oldTier;
}
