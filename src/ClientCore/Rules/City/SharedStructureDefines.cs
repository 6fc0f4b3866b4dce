namespace Solvane.ClientCore.Rules;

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

    public static string? HospitalSubtype { get; private set; }

    public static string? DefenceProducerSubtype { get; private set; }

    public static string? ShelterSubtype { get; private set; }

    public static string? RallySubtype { get; private set; }

    /// <summary>Asks the game once its services are there.</summary>
    public static void Init(IGameSession coreGameSession)
    {
        if (coreGameSession.GetServices().GetService<IStructureService>() is not { } service)
            return;
        HospitalSubtype = service.GetHospitalSubtype();
        DefenceProducerSubtype = service.GetDefenceProducerSubtype();
        ShelterSubtype = service.GetShelterSubtype();
        RallySubtype = service.GetRallyStructureSubtype();
    }

    public static long GetHelpTime(int level) => BoostableWork.GetHelpBand(HelpBands, level, "Help bands < structure target level");
}
