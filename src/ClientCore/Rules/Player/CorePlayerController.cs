namespace Solvane.ClientCore.Rules;

/// <summary>Applies what happens to the signed-in player.</summary>
public partial class CorePlayerController : IDisposable
{
    public void Attach(Player player) => throw new NotImplementedException();

    public void Detach() => throw new NotImplementedException();

    public void Dispose() => throw new NotImplementedException();

    /// <summary>Gives the player what the reward holds, so many times.</summary>
    public void GrantReward(Reward? reward, RewardSource source, int quantity = 1, double multiplyPremiumCurrency = 1) =>
        throw new NotImplementedException();
}
