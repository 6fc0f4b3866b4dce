namespace Solvane.GameModel.Data;

/// <summary>Plain sums over a list of currencies that someone else owns; nobody is told.</summary>
public readonly struct LiteCurrencySet(List<Currency> currencies)
{
    private readonly CurrencySet set = new(currencies);

    public Currency? Get(string? subtype) => set.Get(subtype);

    public List<Currency> GetCurrencies() => set.GetCurrencies();

    public void Add(string subtype, long quantity) => set.Add(subtype, quantity, RewardSource.Unknown);
}
