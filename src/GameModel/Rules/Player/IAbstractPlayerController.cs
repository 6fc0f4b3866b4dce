namespace Solvane.GameModel.Rules;

/// <summary>What the model needs of the signed-in player's controller.</summary>
public interface IAbstractPlayerController
{
    /// <summary>Gives the player what the reward holds, so many times.</summary>
    void GrantReward(Reward? reward, RewardSource source, int quantity = 1, double multiplyPremiumCurrency = 1);

    /// <summary>The plots of the city scene, once there is one.</summary>
    ISlotController? GetSlotController();
}
