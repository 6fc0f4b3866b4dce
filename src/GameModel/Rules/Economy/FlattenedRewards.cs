namespace Solvane.GameModel.Rules;

/// <summary>What many rewards give together, each kind of thing once; a list stays null until something comes into it.</summary>
public sealed class FlattenedRewards
{
    public List<long>? heroXp;
    public List<Item>? items;
    public List<Currency>? currencies;
    public List<Unit>? units;
    public List<VanityStructure>? vanityStructures;
    public List<FlatGameData<Carrier>>? carriers;

    public void AddItem(Item item) => Add(ref items, item);

    public void AddCurrency(Currency currency) => Add(ref currencies, currency);

    public void AddUnit(Unit unit) => Add(ref units, unit);

    public void AddVanityStructure(VanityStructure vanityStructure) => Add(ref vanityStructures, vanityStructure);

    public void AddCarrier(Carrier carrier)
    {
        carriers ??= [];
        if (carriers.Find(one => one.IsSameGameData(carrier)) is { } known)
            known.quantity++;
        else
            carriers.Add(new FlatGameData<Carrier>(carrier));
    }

    /// <summary>Keeps the sum alone.</summary>
    public void AddHeroXp(long xp) => heroXp = [(heroXp?[0] ?? 0) + xp];

    // Copies, since the rewards that are summed up belong to others. What has no template any more has none.
    private static void Add<T>(ref List<T>? list, T goods)
        where T : GameData, IQuantifiable, ICloneable
    {
        if (goods.Clone() is T copy)
            (list ??= []).AddStack(one => one.subtype == copy.subtype, goods.GetQuantity(), () => copy);
    }
}
