namespace Solvane.GameModel.Rules;

/// <summary>The running total of one stat in a query.</summary>
public struct StatStruct(StatMold mold)
{
    public readonly StatMold mold = mold;
    public readonly string subtype = mold.subtype;
    public double value = mold.value;
    public double modifier = mold.modifier;

    public readonly double CalculateValue() => GameMath.Round(value * modifier);
}

/// <summary>How much of a currency the player's cities store and protect.</summary>
public struct StatStorageStruct(string currencySubtype, bool reqStorage)
{
    public readonly string currencySubtype = currencySubtype;
    public readonly bool reqStorage = reqStorage;
    public double storageModifier = 1;
    public double protectionModifier = 1;
    public double structureModifier = 1;
    public long limit;
    public long protectionLimit;
}
