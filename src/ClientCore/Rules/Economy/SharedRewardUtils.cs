namespace Solvane.ClientCore.Rules;

/// <summary>Sums rewards up and shares them out.</summary>
public static partial class SharedRewardUtils
{
    public static Currency? GetFirstCurrency(Reward? reward) => throw new NotImplementedException();

    /// <summary>One share of so many, or the share that also holds what the division left over.</summary>
    public static Reward Divide(Reward reward, int num, bool returnRemainder) => throw new NotImplementedException();
}
