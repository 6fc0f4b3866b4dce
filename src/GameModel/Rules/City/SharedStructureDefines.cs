namespace Solvane.GameModel.Rules;

/// <summary>Alliance help for structures, and the game's special ones by name.</summary>
public static class SharedStructureDefines
{
    /// <summary>The seconds that one ally's help takes off, by the structure's level.</summary>
    public static readonly long[] HelpBands =
    [
        60, 60, 60, 60, 60, 60, 180, 300, 600, 600,
        600, 1200, 1200, 1200, 2400, 3600, 3600, 3600, 5400, 5400,
        7200, 7200, 7200, 7200, 7200, 7200, 7200, 7200, 7200, 7200,
        7200, 7200, 14400, 14400, 14400, 14400, 14400, 14400, 14400, 14400,
    ];

    public static string? HospitalSubtype => Service?.GetHospitalSubtype();

    public static string? DefenceProducerSubtype => Service?.GetDefenceProducerSubtype();

    public static string? ShelterSubtype => Service?.GetShelterSubtype();

    public static string? RallySubtype => Service?.GetRallyStructureSubtype();

    private static IStructureService? Service => SharedPlayerUtils.GetServiceNoErrors<IStructureService>();

    public static long GetHelpTime(int level) => BoostableWork.GetHelpBand(HelpBands, level, "Help bands < structure target level");
}
