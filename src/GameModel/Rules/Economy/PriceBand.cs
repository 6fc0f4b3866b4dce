namespace Solvane.GameModel.Rules;

/// <summary>What the shop asks for an amount: seconds saved, or units of a currency.</summary>
public sealed class PriceBand(long quantity, long price)
{
    public readonly long quantity = quantity;
    public readonly long price = price;
}

/// <summary>An amount that is priced as a whole as soon as more than a certain rest is left to pay.</summary>
public sealed class CostBand(long quantity, long price, long tierDown)
{
    public readonly long quantity = quantity;
    public readonly long price = price;

    /// <summary>The largest rest that smaller bands cover for no more than this band's price.</summary>
    public long tierDown = tierDown;
}
