namespace Solvane.ClientCore.Data;

/// <summary>The currencies that a player, an alliance, a structure or a location holds.</summary>
public partial class CurrencySet
{
    private readonly List<Currency> currencies = [];

    public void AddCurrencies(CurrencyMold[]? molds) => GameData.CopyArrayToList(molds, currencies);
}
