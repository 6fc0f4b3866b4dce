/*
 * Describes rewards given to the player as literal, currency or relocation rewards. The base holds
 * the kind and the source, and each direct subclass fixes its kind, so the type field tells a
 * listener which class to cast to. Two further classes refine the literal one and report the same
 * Literal type.
 */
namespace Solvane.GameModel.Events;

public enum PlayerRewardEventType
{
    Literal = 0,
    Currency = 1,
    Relocate = 2,
}

public class PlayerRewardEventArgs(PlayerRewardEventType type, RewardSource rewardSource) : OrderEventArgs
{
    public readonly PlayerRewardEventType type = type;
    public readonly RewardSource rewardSource = rewardSource;
}

public class PlayerRewardLiteralEventArgs(
    Reward reward,
    RewardSource rewardSource) : PlayerRewardEventArgs(PlayerRewardEventType.Literal, rewardSource)
{
    public readonly Reward reward = reward;
}

/// <summary>
/// Its type stays Literal, so a listener that needs isEpic must test for this class.
/// </summary>
public sealed class PeriodRewardEventArgs(bool isEpic, Reward reward) : PlayerRewardLiteralEventArgs(reward, RewardSource.PeriodicReward)
{
    public readonly bool isEpic = isEpic;
}

public sealed class PlayerPurchaseRewardEventArgs(
    Reward reward,
    RewardSource rewardSource,
    string purchaseSubtype) : PlayerRewardLiteralEventArgs(reward, rewardSource)
{
    public readonly string purchaseSubtype = purchaseSubtype;
}

public sealed class PlayerRewardCurrencyEventArgs(
    string subtype,
    long quantity,
    RewardSource rewardSource) : PlayerRewardEventArgs(PlayerRewardEventType.Currency, rewardSource)
{
    public readonly string subtype = subtype;
    public readonly long quantity = quantity;
}

/// <summary>
/// Carries a count of outposts and no Reward, with the source fixed to CityRelocate.
/// </summary>
public sealed class PlayerRewardRelocateEventArgs(
    int numOutposts) : PlayerRewardEventArgs(PlayerRewardEventType.Relocate, RewardSource.CityRelocate)
{
    public readonly int numOutposts = numOutposts;
}
