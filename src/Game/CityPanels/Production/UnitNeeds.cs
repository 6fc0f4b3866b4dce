using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.CityPanels;

/// <summary>What must be known and stand before the player can order troops of a kind.</summary>
public static class UnitNeeds
{
    /// <summary>Research first. Structures make a kind from some level on, which only their own documents tell.</summary>
    public static List<Requirement> Of(Unit unit)
    {
        List<Requirement> needs = [.. unit.requirements.OrderBy(requirement => requirement.subtype, StringComparer.Ordinal)];
        if (UnitCache.GetStructureSubtypeFromUnitSubtype(unit.subtype) is { } producer)
        {
            StructureLevelMold[] levels = MoldManager.Get()!.FindMold<StructureMold>(producer)!.levels!;
            int level = Array.FindIndex(levels, one => one.production.GetMold(unit.subtype) != null);
            needs.Add(new Requirement(new RequirementMold { subtype = "structure", target_subtype = producer, level = level }));
        }

        return needs;
    }

    /// <summary>The first of them that is not met; null when the player can order the troops.</summary>
    public static Requirement? FindMissing(Unit unit) =>
        Of(unit).Find(requirement => !requirement.CheckRequirementMet(Player.GetCurrentPlayer(), Player.GetCurrentHome()));

    public static string Describe(Requirement missing) => missing.subtype switch
    {
        "research" => GetText("research_restriction"),
        "structure" =>
            GetText("structure_restriction", LanguageContextHelper.GetStructureNameFromMold(missing.TargetSubtype), missing.Level),
        _ => GetText("unit_locked"),
    };
}
