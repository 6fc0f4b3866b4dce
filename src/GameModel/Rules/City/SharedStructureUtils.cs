namespace Solvane.GameModel.Rules;

/// <summary>
/// Whether the player may upgrade or demolish a structure, and what the city has of them. The first check that fails decides.
/// Where no player or city is named, the current player and the home are meant.
/// </summary>
public static partial class SharedStructureUtils
{
    private const int MinutesPerHour = 60;

    public static StructureValidationResult ValidateStructure(City? city, Structure? structure)
    {
        if (city == null || city.IsDemolishing() || structure == null || structure.Level < 0 || structure.IsUpgradedToMax())
            return StructureValidationResult.UnableToBuild;
        return structure.IsUpgrading() ? StructureValidationResult.AlreadyUpgrading : StructureValidationResult.Success;
    }

    /// <param name="city">Where the structure stands.</param>
    /// <param name="structure">What is to rise.</param>
    /// <param name="instantUpgrade">Whether premium currency is to finish it at once.</param>
    /// <param name="playSounds">Whether a cost that cannot be paid is announced.</param>
    /// <param name="isBoosting">Whether speed-ups will end it right away.</param>
    /// <param name="timeSkip">Whether premium currency pays for what is missing, while the time runs.</param>
    public static StructureValidationResult ValidateUpgrade(
        City? city, Structure? structure, bool instantUpgrade = false,
        bool playSounds = false, bool isBoosting = false, bool timeSkip = false)
    {
        StructureValidationResult state = ValidateStructure(city, structure);
        if (city == null || structure == null)
            return StructureValidationResult.UnableToBuild;
        if (instantUpgrade && state is not (StructureValidationResult.Success or StructureValidationResult.AlreadyUpgrading))
            return state;
        if (structure.GetNextLevel() is not { } next)
            return StructureValidationResult.UpgradeLevelReached;
        if (Player.GetCurrentPlayer() is not { } player || !SharedUpgradeUtils.ValidateRequirements(player, city, next))
            return StructureValidationResult.RequirementsNotMet;
        if (instantUpgrade && !timeSkip)
        {
            return PremiumResult(state == StructureValidationResult.AlreadyUpgrading
                ? SharedUpgradeUtils.ValidateCompletePremiumCosts(player, structure.GetUpgradeTimeRemaining(), playSounds)
                : SharedUpgradeUtils.ValidatePremiumCosts(player, structure.subtype, structure.Level + 1, playSounds));
        }
        // Nothing is gathered in an outpost that could pay for it.
        if (city.IsOutpost())
            return StructureValidationResult.NotEnoughCurrency;
        if (state == StructureValidationResult.AlreadyUpgrading)
            return state;
        if (timeSkip && SharedPlayerUtils.GetServiceNoErrors<ICostService>() != null)
        {
            return isBoosting || HasBuilderAvailable(player, next)
                ? PremiumResult(SharedUpgradeUtils.ValidatePremiumCosts(
                    player, SharedUpgradeUtils.GetPremiumCostUpgrade(player, next), false))
                : StructureValidationResult.EngineersAreBusy;
        }
        if (isBoosting && !timeSkip && !HasBuilderAvailable(player, next))
            return StructureValidationResult.EngineersAreBusy;
        bool canPay = SharedUpgradeUtils.ValidateCosts(player, next, playSounds);
        if (!isBoosting && !HasBuilderAvailable(player, next))
            return StructureValidationResult.EngineersAreBusy;
        return CurrencyResult(canPay);
    }

    /// <summary>Whether nothing keeps the structure from being taken down.</summary>
    public static bool ValidateDemolish(City city, Structure structure) =>
        city.GetStructureCount(structure.subtype) > structure.DemolishMinimum
        && !structure.HasRallyInProgress()
        && !structure.IsUpgrading()
        && structure.Drone == null
        && !structure.HasHero()
        && structure.units.Count == 0
        && structure.unitGroups.Count == 0;

    public static bool ValidatePremiumCosts(string structureSubtype, int level, bool playSounds) =>
        Player.GetCurrentPlayer() is { } player && SharedUpgradeUtils.ValidatePremiumCosts(player, structureSubtype, level, playSounds);

    public static bool ValidateCosts(string structureSubtype, bool playSounds) =>
        GetCachedStructure(structureSubtype) is { } structure
        && Player.GetCurrentPlayer() is { } player
        && SharedUpgradeUtils.ValidateCosts(player, structure, playSounds);

    /// <summary>Whether the player can pay for the rest of a running upgrade.</summary>
    public static bool ValidateCompletePremiumCosts(long upgradeTimeRemaining) =>
        Player.GetCurrentPlayer() is { } player
        && SharedUpgradeUtils.ValidateCompletePremiumCosts(player, upgradeTimeRemaining, fireEvents: true);

    /// <summary>Whether a builder is free now and will still be there when the work ends.</summary>
    public static bool HasBuilderAvailable(long upgradeTime) => HasBuilderAvailable(Player.GetCurrentPlayer(), upgradeTime);

    public static bool HasBuilderAvailable(IUpgradeLevel level) => HasBuilderAvailable(Player.GetCurrentPlayer(), level);

    private static bool HasBuilderAvailable(Player? player, IUpgradeLevel level) =>
        HasBuilderAvailable(player, SharedUpgradeUtils.GetUpgradeTimeSeconds(player, level, useStats: true));

    /// <inheritdoc cref="HasBuilderAvailable(long)"/>
    public static bool HasBuilderAvailable(Player? player, long upgradeTime)
    {
        if (player?.GetHome() is not { } home)
            return false;
        return IsBuilderFree(0) && IsBuilderFree(upgradeTime - 1);

        bool IsBuilderFree(long offset) => player.GetStatValue("builders", offset) > home.GetBusyBuilders(offset);
    }

    /// <summary>How many structures of the kind the home may have.</summary>
    public static int GetAllowance(string structureSubtype) =>
        Player.GetCurrentHome()?.structureAllowances.GetByStructure(structureSubtype)?.Quantity ?? 0;

    /// <summary>The level at which the headquarters allows more structures of the kind than now; -1 when it never does.</summary>
    public static int GetNextAllowanceLevel(string structureSubtype)
    {
        if (Player.GetCurrentHome() is not { } home
            || SharedPlayerUtils.GetServiceNoErrors<ICityService>()?.GetHQStructure(home) is not { } headquarters)
            return 1;
        int current = headquarters.GetCurrentLevel()?.structureAllowances.GetByStructure(structureSubtype)?.Quantity ?? int.MinValue;
        StructureLevelMold[] levels = headquarters.GetMold()?.levels ?? [];
        return Array.FindIndex(levels, level => level.structure_allowances.GetByTargetSubtype(structureSubtype)?.quantity > current);
    }

    public static Structure? GetByUid(long structureUid) => GetByUid(Player.GetCurrentPlayer(), structureUid);

    public static Structure? GetByUid(Player? player, long structureUid) =>
        player?.cities.Select(city => city.GetStructureByUid(structureUid)).FirstOrDefault(structure => structure != null);

    /// <summary>A structure of the kind as its template has it, for those who only read it.</summary>
    public static Structure? GetCachedStructure(string structureSubtype) =>
        SharedPlayerUtils.GetInstanceManager()?.StructureCache.GetCachedInstance(structureSubtype);

    public static Structure? GetHighestLevelStructure(City city, string structureSubtype) =>
        city.GetHighestLevelStructureByBuildingType(structureSubtype);

    /// <summary>
    /// How much of the currency is produced in an hour, before anything raises or lowers it: in the city, or in all
    /// outposts when only those make it.
    /// </summary>
    public static long GetTotalCityWideResourceGeneration(City city, string requiredCurrencySubype) =>
        MinutesPerHour * ListGenerated(city, requiredCurrencySubype).Sum(currency => currency.Quantity);

    /// <summary>What comes in within an hour, with everything that raises and lowers it.</summary>
    public static long GetIncomePerHour(City city, string currencySubtype) =>
        MinutesPerHour * ListGenerated(city, currencySubtype).Sum(currency => GetProduction(city.Owner, currency));

    /// <summary>What the signed-in player's structure makes in a minute of what its level names.</summary>
    public static long GetProduction(Currency generated) => GetProduction(Player.GetCurrentPlayer(), generated);

    private static long GetProduction(Player? player, Currency generated) =>
        GetProduction(generated, player?.GetStatValue(generated.subtype + Currency.GenerateModifier) ?? 0);

    public static long GetProduction(Currency generated, double modifier) =>
        Math.Max(0, generated.Quantity + GameMath.Floor(modifier * generated.Quantity));

    private static IEnumerable<Currency> ListGenerated(City city, string subtype)
    {
        if (city.Owner is not { } player || SharedPlayerUtils.GetServiceNoErrors<IStructureService>() is not { } service)
            return [];
        IEnumerable<Structure?> producers = service.IsOutpostOnlyGeneratedCurrency(subtype)
            ? player.cities.Where(one => !one.IsHome()).Select(one => one.structures.At(0))
                .Where(structure => structure?.IsHarvestOutpost() == true)
            : city.structures;
        return producers.Select(structure => structure?.GetCurrentLevel()?.GeneratedResources.Get(subtype)).OfType<Currency>();
    }

    /// <summary>Takes the hero out of the structure it is in.</summary>
    public static bool RemoveHero(Hero hero)
    {
        Structure? structure = GetByUid(hero.StructureUid);
        structure?.RemoveHero(hero);
        return structure != null;
    }

    private static StructureValidationResult PremiumResult(bool canPay) =>
        canPay ? StructureValidationResult.Success : StructureValidationResult.NotEnoughPremiumCurrency;

    private static StructureValidationResult CurrencyResult(bool canPay) =>
        canPay ? StructureValidationResult.Success : StructureValidationResult.NotEnoughCurrency;
}
