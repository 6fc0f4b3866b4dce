using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Widgets.Localization;

/// <summary>
/// Tells who is trained, built or healed together. The same troops may come in several batches, as each medical bay sends its own.
/// </summary>
[LanguageKeys]
public static class QueueTexts
{
    /// <summary>What a queue makes, such as "Infantry".</summary>
    public static string NameTroops(ProductionQueueType queue) => GetText(queue switch
    {
        ProductionQueueType.Infantry => "unit_overview_infantry_overview",
        ProductionQueueType.Defense => "unit_overview_defense_overview",
        ProductionQueueType.Specialized => "unit_overview_specialized_overview",
        _ => "unit_overview_vehicle_overview",
    });

    /// <summary>"29 x Marines", or of several kinds how many there are in all.</summary>
    public static string Describe(List<Unit> units) =>
        units.DistinctBy(unit => unit.subtype).Count() > 1 ? CountAll(units) : $"{Count(units)} x {ListKinds(units)}";

    public static string CountAll(List<Unit> units) => $"{Count(units)} {GetText(LanguageDefines.UnitsTextTag)}";

    public static string ListKinds(List<Unit> units) =>
        string.Join(", ", units.DistinctBy(unit => unit.subtype).Select(unit => GetServerLanguageEntry(unit.Name)));

    private static string Count(List<Unit> units) => SharedCostUtils.LargeValueFormat(units.GetTotalCount());
}
