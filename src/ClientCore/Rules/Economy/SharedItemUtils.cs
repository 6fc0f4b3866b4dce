namespace Solvane.ClientCore.Rules;

/// <summary>What an item's name says it does, and what using it does.</summary>
public static partial class SharedItemUtils
{
    public static IReadOnlyList<Cost>? GetCosts(IReadOnlyList<ItemCosts?> itemCosts, string subtype, int index) => throw new NotImplementedException();

    public static List<Cost> GetCurrencyCosts(Item item) => throw new NotImplementedException();

    public static long GetPremiumCurrencyCost(Item item) => throw new NotImplementedException();

    /// <summary>The seconds that a name like "boost_structure_5m" ends with.</summary>
    public static long GetSecondsFromSubtype(string subtype) => throw new NotImplementedException();

    /// <summary>The amount that a name like "currency3_10k" ends with.</summary>
    public static long GetQuantityFromString(string? text) => throw new NotImplementedException();

    /// <summary>The name without its amount.</summary>
    public static string TrimItemSubtype(string itemSubtype) => TrimItemSubtype(itemSubtype, out _);

    public static string TrimItemSubtype(string itemSubtype, out string? value) => throw new NotImplementedException();

    public static BoostType GetBoostType(string itemSubtype) => throw new NotImplementedException();

    /// <summary>Does on the client what using so many of the item does.</summary>
    public static bool PerformItemUseActions(Player player, string itemSubtype, int itemQuantity) => throw new NotImplementedException();
}
