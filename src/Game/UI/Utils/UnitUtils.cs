namespace Solvane.Game.UI;

public static class UnitUtils
{
    /// <summary>Puts strong troops first; within a tier by kind, then by name.</summary>
    public static int CompareByTierAndType(Unit a, Unit b)
    {
        if (a == b)
            return 0;
        int tier = b.Tier.CompareTo(a.Tier);
        if (tier != 0)
            return tier;
        int kind = Comparer<UnitTypes?>.Default.Compare(KindOf(b), KindOf(a));
        return kind != 0 ? kind : string.Compare(NameOf(a), NameOf(b), StringComparison.CurrentCulture);
    }

    /// <summary>Null for troops that nobody trains, which come last.</summary>
    private static UnitTypes? KindOf(Unit unit) => UnitVocabulary.Units.GetValueOrDefault(unit.subtype)?.Class;

    private static string? NameOf(Unit unit) => LanguageContext.GetServerLanguageEntry(unit.Name);
}
