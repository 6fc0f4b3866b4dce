/*
 * Carries a reward from a march, telling gathering from destruction by type, with a flag for hero
 * rewards.
 */
namespace Solvane.GameModel.Events;

public enum MarchRewardEventType
{
    GatherReward = 0,
    DestructionReward = 1,
}

public sealed class MarchRewardEventArgs(MarchRewardEventType type, Reward reward, bool isHeroReward) : EventArgs
{
    public readonly MarchRewardEventType type = type;
    public readonly Reward reward = reward;
    public readonly bool isHeroReward = isHeroReward;
}
