namespace Solvane.GameModel.Data;

/// <summary>How much of a currency the player may hold and what scales its production.</summary>
public struct CurrencyInfo(string subtype, long limit, long protectionLimit, double generateModifier, double structureLimitModifier)
{
    public readonly string subtype = subtype;

    /// <summary>The most the player may hold when production goes to the player.</summary>
    public long limit = limit;
    public long protectionLimit = protectionLimit;
    public double generateModifier = generateModifier;

    /// <summary>Scales what a structure may hold when production stays there.</summary>
    public double structureLimitModifier = structureLimitModifier;
}
