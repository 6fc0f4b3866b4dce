namespace Solvane.LocalServer.Commands;

/// <summary>
/// What a client is told when a march may not leave. Its own rules have allowed it, so something has changed
/// that the player has not seen yet.
/// </summary>
internal static class MarchRefusals
{
    private static readonly Dictionary<MarchValidationResult, Error> codes = new()
    {
        [MarchValidationResult.HeroNotAvailable] = Error.TargetNoHeroes,
        [MarchValidationResult.ItemNotAvailable] = Error.ItemMissing,
        [MarchValidationResult.CarrierRequired] = Error.CarrierRequired,
        [MarchValidationResult.CarrierInUse] = Error.CarrierRequired,
        [MarchValidationResult.InvalidMarchComposition] = Error.MarchComposition,
        [MarchValidationResult.UnableToAssist] = Error.StationLimit,
        [MarchValidationResult.InvalidDestination] = Error.MarchDestination,
        [MarchValidationResult.TargetShielded] = Error.TargetShielded,
        [MarchValidationResult.TargetAntiScout] = Error.TargetAntiScout,
        [MarchValidationResult.TargetIsSelf] = Error.TargetIsSelf,
        [MarchValidationResult.TargetIsAlly] = Error.TargetIsAlly,
        [MarchValidationResult.TargetNotAlly] = Error.TargetNotAlly,
        [MarchValidationResult.TargetNoUnits] = Error.TargetNoUnits,
        [MarchValidationResult.TargetNoCurrencies] = Error.TargetNoCurrencies,
        [MarchValidationResult.TargetTeleporting] = Error.TargetTeleporting,
        [MarchValidationResult.PlayerTeleporting] = Error.TeleportInProgress,
        [MarchValidationResult.PrisonRequired] = Error.NoPrisonStructure,
        [MarchValidationResult.OutpostCapacityReached] = Error.OutpostCapacity,
        [MarchValidationResult.TargetNotHuntable] = Error.TargetNotHuntable,
        [MarchValidationResult.InsufficientChainAttacks] = Error.InsufficientChainAttacks,
        [MarchValidationResult.InsufficientHeroEnergy] = Error.InsufficientEnergy,
    };

    /// <summary>The code by which players learn the reason; for what has no code of its own, the one that names none.</summary>
    public static Error GetCode(StagingMarch march, MarchValidationResult result) => result switch
    {
        MarchValidationResult.UnitsNotAvailable when march.GetOverflow() is not Error.None and var overflow => overflow,
        // The city has moved, or others have taken what was there.
        MarchValidationResult.InvalidDestination when !SharedMarchValidationUtils.ValidateDestination(march.Target, march.Intent) =>
            Error.LocationMismatch,
        _ => codes.GetValueOrDefault(result, Error.LookupNotFound),
    };
}
