namespace Solvane.GameModel.Data;

/// <summary>An amount of a currency while production is worked out.</summary>
public sealed class CurrencyCost(string currencySubtype, long quantity)
{
    public readonly string currencySubtype = currencySubtype;
    public long quantity = quantity;

    public void Add(long amount) => quantity += amount;

    public void Multiply(double factor) => quantity = GameMath.Ceiling(quantity * factor);

    public void Divide(double factor) => quantity = GameMath.Floor(quantity / factor);

    /// <summary>Takes the amount away when there is enough; when forced, what there is.</summary>
    public bool Decrease(long amount, bool force)
    {
        if (quantity < amount && !force)
            return false;
        quantity = Math.Max(0, quantity - amount);
        return true;
    }
}
