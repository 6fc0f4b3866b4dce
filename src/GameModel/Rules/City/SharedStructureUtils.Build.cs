/*
 * Decides whether a structure may be built and answers with a result that names the obstacle;
 * nothing is paid or placed here. The plot path checks input, vacancy and allowance, while the
 * grid path checks the allowance first and then the area that the cached structure would cover.
 * Both end in ValidateFirstLevel, which looks at level 1, its requirements, and then either the
 * premium price or a builder and the costs. ValidatePrimaryRequirements and
 * ValidateCanBuildAnyStructure answer narrower questions from the same cached structure.
 */
namespace Solvane.GameModel.Rules;

/// <content>Whether the player may build, on a plot or on the city's grid.</content>
public static partial class SharedStructureUtils
{
    /// <summary>
    /// Without a current home the city is null, which ends in UnableToBuild.
    /// </summary>
    public static StructureValidationResult ValidateBuild(
        string? structureSubtype, ISlotIdentifier? slot, bool instantFinish = false, bool playSounds = false) =>
        ValidateBuild(Player.GetCurrentHome(), structureSubtype, slot, instantFinish, playSounds);

    public static StructureValidationResult ValidateBuild(
        City? city, string? structureSubtype, ISlotIdentifier? slot, bool instantFinish = false, bool playSounds = false)
    {
        // Has to come first: the null-forgiving operators below rely on it having ruled out a null
        // city, subtype and slot.
        if (!ValidateInput(city, structureSubtype, slot))
            return StructureValidationResult.UnableToBuild;
        if (!ValidatePositionVacant(city!, structureSubtype!, slot!))
            return StructureValidationResult.SlotAlreadyOccupied;
        // Any result but Success is passed on as it is, so the caller sees the city's own reason.
        if (city!.IsStructureAllowed(structureSubtype!) is var allowed and not StructureValidationResult.Success)
            return allowed;
        return GetCachedStructure(structureSubtype!) is { } structure
            ? ValidateFirstLevel(city, structure, instantFinish, playSounds)
            : StructureValidationResult.UnableToBuild;
    }

    public static StructureValidationResult ValidateBuild(
        string? structureSubtype, int x, int y, bool instantFinish = false, bool playSounds = false) =>
        ValidateBuild(Player.GetCurrentHome(), structureSubtype, x, y, instantFinish, playSounds);

    public static StructureValidationResult ValidateBuild(
        City? city, string? structureSubtype, int x, int y, bool instantFinish = false, bool playSounds = false)
    {
        if (city == null || structureSubtype == null)
            return StructureValidationResult.UnableToBuild;
        if (city.IsStructureAllowed(structureSubtype) is var allowed and not StructureValidationResult.Success)
            return allowed;
        // Needed before the position check, because the width and height of the structure give the
        // area to test.
        if (GetCachedStructure(structureSubtype) is not { } structure)
            return StructureValidationResult.UnableToBuild;
        // The allowance was checked earlier, so a kind that is neither allowed nor has room here
        // reports the allowance, unlike on a plot, where the occupied slot is reported.
        return city.IsBlocked(x, y, structure.Width, structure.Height, ignoreOverlap: false, structure, includeVanity: false)
            ? StructureValidationResult.SlotAlreadyOccupied
            : ValidateFirstLevel(city, structure, instantFinish, playSounds);
    }

    /// <summary>What a list of structures shows of one, whatever it costs.</summary>
    public static StructureValidationResult ValidatePrimaryRequirements(
        City? city, string? structureSubtype, ISlotIdentifier? slot, int level, bool upgrade, bool validateBuilder)
    {
        if (!ValidateInput(city, structureSubtype, slot))
            return StructureValidationResult.UnableToBuild;
        // An upgrade skips both checks, since the structure already standing on the plot would
        // make it count as occupied.
        if (!upgrade)
        {
            if (!ValidatePositionVacant(city!, structureSubtype!, slot!))
                return StructureValidationResult.SlotAlreadyOccupied;
            if (city!.IsStructureAllowed(structureSubtype!) is var allowed and not StructureValidationResult.Success)
                return allowed;
        }
        if (GetCachedStructure(structureSubtype!) is not { } structure)
            return StructureValidationResult.UnableToBuild;
        if (structure.GetLevelAt(level) is not { } wanted)
            return StructureValidationResult.StructureNotUnlocked;
        // Asks about the current player's builders, and before the requirements: when both fail,
        // the result is EngineersAreBusy.
        if (validateBuilder && !HasBuilderAvailable(wanted))
            return StructureValidationResult.EngineersAreBusy;
        return structure.ValidateRequirements(city, wanted)
            ? StructureValidationResult.Success
            : StructureValidationResult.RequirementsNotMet;
    }

    /// <summary>Whether the city could have one more of the kind, wherever it stands and whatever it costs.</summary>
    public static StructureValidationResult ValidateCanBuildAnyStructure(City city, string structureSubtype)
    {
        // Asked first but returned last, so an unknown kind, a missing first level or unmet
        // requirements take precedence over a refused allowance.
        StructureValidationResult allowed = city.IsStructureAllowed(structureSubtype);
        if (GetCachedStructure(structureSubtype) is not { } structure)
            return StructureValidationResult.UnableToBuild;
        if (structure.GetLevelAt(1) is not { } first)
            return StructureValidationResult.StructureNotUnlocked;
        return structure.ValidateRequirements(city, first) ? allowed : StructureValidationResult.RequirementsNotMet;
    }

    /// <summary>
    /// A null slot makes the comparison null &gt;= 0, which is false, so one test rejects both a
    /// missing slot and a negative position; position 0 is valid.
    /// </summary>
    public static bool ValidateInput(City? city, string? structureSubtype, ISlotIdentifier? slot) =>
        city != null && structureSubtype != null && slot?.GetSlotPosition() >= 0;

    /// <summary>Whether nothing stands on the plot, of this kind or another.</summary>
    public static bool ValidatePositionVacant(City city, string structureSubtype, ISlotIdentifier slot) =>
        city.GetStructureByType(structureSubtype, slot.GetSlotPosition()) == null
        && city.GetStructureBySlot(slot.GetSlotSubtype(), slot.GetSlotPosition()) == null;

    private static StructureValidationResult ValidateFirstLevel(City city, Structure structure, bool instantFinish, bool playSounds)
    {
        if (structure.GetLevelAt(1) is not { } first)
            return StructureValidationResult.StructureNotUnlocked;
        // The city's owner has to meet the requirements and pay, not the current player; a city
        // without an owner ends here.
        if (city.Owner is not { } player || !SharedUpgradeUtils.ValidateRequirements(player, city, first))
            return StructureValidationResult.RequirementsNotMet;
        // Returns before the builder check, so finishing at once needs no free builder.
        if (instantFinish)
            return PremiumResult(SharedUpgradeUtils.ValidatePremiumCosts(player, structure.subtype, 1, playSounds));
        // The builder comes before the costs, so no unpaid cost is announced while all are busy.
        // For a level that takes 600 seconds, one must be free at offsets 0 and 599.
        return HasBuilderAvailable(player, first)
            ? CurrencyResult(SharedUpgradeUtils.ValidateCosts(player, structure, playSounds))
            : StructureValidationResult.EngineersAreBusy;
    }
}
