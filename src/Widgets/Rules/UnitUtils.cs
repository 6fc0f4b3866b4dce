namespace Solvane.Widgets;

public static class UnitUtils
{
    /// <summary>What stands for the work of a queue.</summary>
    public static string GetProductionSpriteName(ProductionQueueType queue) => queue switch
    {
        ProductionQueueType.Infantry => "icon_training",
        ProductionQueueType.Defense => "icon_defenses",
        ProductionQueueType.Hospital => "icon_healing",
        _ => "icon_production",
    };

    /// <summary>Puts strong troops first; within a tier by kind, then by name.</summary>
    public static int UnitSortByPowerAndTypeComparison(Unit a, Unit b)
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
