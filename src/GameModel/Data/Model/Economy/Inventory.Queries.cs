namespace Solvane.GameModel.Data;

/// <content>What is held, and what is worn.</content>
public sealed partial class Inventory
{
    public Item? Get(string? subtype) => items.Get(subtype);

    public Item? Get(string subtype, int level) => items.Find(item => item.subtype == subtype && item.Level == level);

    public List<Item> GetAll(string? subtype) => items.FindAll(item => item.subtype == subtype);

    public Item? GetHighestLevel(string? subtype) => GetAll(subtype).MaxBy(item => item.Level);

    /// <summary>How many are held, whatever their level.</summary>
    public int Quantity(string? subtype) => Count(items, subtype, 0);

    public int GetItemCount() => items.Sum(item => item.Quantity);

    /// <summary>How many the player owns, those that cities and heroes wear included.</summary>
    public int GetQuantityAll(string subtype) =>
        Quantity(subtype) + GetCityEquippedQuantity(subtype, 0) + GetHeroEquippedQuantity(subtype, 0);

    /// <summary>How many the cities wear of this level; below 1 of any level.</summary>
    public int GetCityEquippedQuantity(string subtype, int level) =>
        owner.cities.Sum(city => Count(city.equipped, subtype, level));

    /// <summary>How many the heroes wear of this level; below 1 of any level. Those on marches and in captivity count too.</summary>
    public int GetHeroEquippedQuantity(string subtype, int level)
    {
        IEnumerable<Hero?> heroes = owner.cities.SelectMany(city => city.structures).SelectMany(structure => structure.heroes)
            .Concat(owner.marches.Select(march => march.Hero))
            .Concat((owner.NetworkCapturedHeroes ?? []).Select(captured => captured.heroes.At(0)));
        return heroes.Sum(hero => hero == null ? 0 : Count(hero.equipped, subtype, level));
    }

    public bool HasItem(string subtype) => Get(NotNull(subtype)) != null;

    public bool HasItem(string? subtype, long quantity) => Quantity(subtype) >= quantity;

    /// <summary>Whether one entry of exactly this level holds as many.</summary>
    public bool HasItem(string subtype, int quantity, int level) => Get(NotNull(subtype), level)?.Quantity >= quantity;

    public List<Item> GetAllItemsByCategory(string categorySubtype) => items.FindAll(item => item.Category?.subtype == categorySubtype);

    /// <summary>The gear for a slot, an item once for each one held.</summary>
    public List<Item> GetGearItemsBySlotSubstype(string slotSubtype) =>
        [.. GetAllItemsByCategory("category_gear")
            .Where(item => item.Slot?.subtype == slotSubtype)
            .SelectMany(item => Enumerable.Repeat(item, item.Quantity))];

    /// <summary>Puts the rarest first, in this very list.</summary>
    public static List<Item> SortItemsByRarity(List<Item> list)
    {
        Item[] sorted = [.. list.OrderByDescending(item => item.Rarity)];
        list.Clear();
        list.AddRange(sorted);
        return list;
    }

    private static int Count(List<Item> items, string? subtype, int level)
    {
        int count = 0;
        foreach (Item item in items)
        {
            if (item.subtype == subtype && (level < 1 || item.Level == level))
                count += item.Quantity;
        }
        return count;
    }

    private static string NotNull(string? subtype) => subtype ?? throw new ArgumentException("Subtype cannot be null");
}
