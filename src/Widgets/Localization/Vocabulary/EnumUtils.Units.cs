namespace Solvane.Widgets.Localization;

public static partial class EnumUtils
{
    private static readonly SubtypeTable<AttributeNameTypes> attributes = new(
        OnUnknown.Throw<AttributeNameTypes>("Attribute name [{0}] not mapped to a sub type!"))
    {
        { AttributeNameTypes.Attack, "attack" },
        { AttributeNameTypes.MonsterAttack, "monster_attack" },
        { AttributeNameTypes.Defense, "defense" },
        { AttributeNameTypes.Health, "health" },
        { AttributeNameTypes.Speed, "speed" },
        { AttributeNameTypes.Load, "load" },
    };

    /// <summary>The broad class of a unit that players can train.</summary>
    public static UnitTypes GetUnitTypesFromSubtype(string? unitSubtype) =>
        FindUnitClass(unitSubtype) ?? throw new ArgumentException($"Unit subtype [{unitSubtype}] not mapped to type!");

    /// <summary>The same, and null for aliens and others that nobody trains.</summary>
    public static UnitTypes? FindUnitClass(string? unitSubtype) => FindUnit(unitSubtype)?.Class;

    public static UnitSpecificType GetUnitSpecificType(string? subtype) =>
        FindUnit(subtype)?.Kind ?? throw new ArgumentException($"Subtype [{subtype}] is not mapped to a unit!");

    public static string GetTroopSpriteName(string? unitSubtype) => FindUnit(unitSubtype)?.Sprite ?? "vehicle_temp";

    /// <summary>The unit as a model, for places that show it large. Defences are mostly ammunition, and have their signs only.</summary>
    public static string GetTroopPictureName(string? unitSubtype)
    {
        string sign = GetTroopSpriteName(unitSubtype);
        return sign.Contains("_defense_", StringComparison.Ordinal)
            ? sign
            : sign.Replace("unit_icon_", "unit_model_", StringComparison.Ordinal);
    }

    public static AttributeNameTypes GetAttributeNameType(string? subtype) => attributes.Get(subtype);

    /// <summary>The group whose units a queue trains.</summary>
    public static UnitTypeGroup GetValidProductionQueueUnitTypes(ProductionQueueType queueType) => queueType switch
    {
        ProductionQueueType.Infantry or ProductionQueueType.Hospital => UnitTypeGroup.Infantry,
        ProductionQueueType.Vehicle => UnitTypeGroup.Vehicles,
        ProductionQueueType.Defense => UnitTypeGroup.Defenses,
        ProductionQueueType.Specialized => UnitTypeGroup.FullSpecializedList,
        _ => throw new ArgumentException(queueType + "Invalid Production Queue Category"),
    };

    /// <summary>The specialised units that a queue trains, or null where there are none.</summary>
    public static UnitTypeGroup? GetValidProductionQueueSpecialisedUnitTypes(ProductionQueueType queueType) => queueType switch
    {
        ProductionQueueType.Infantry => UnitTypeGroup.SpecializedInfantry,
        ProductionQueueType.Vehicle => UnitTypeGroup.SpecializedVehicles,
        ProductionQueueType.Specialized => UnitTypeGroup.FullSpecializedList,
        ProductionQueueType.Defense or ProductionQueueType.Hospital => null,
        _ => throw new ArgumentException(queueType + "Invalid Production Queue Category"),
    };

    /// <summary>The names of the unit types that this one is strong against, or weak against.</summary>
    public static string? GetUnitTypeBonusName(UnitTypeMold unitTypeMold, bool isBonus)
    {
        var targets = isBonus ? unitTypeMold.bonus : unitTypeMold.weakness;
        if (targets is { Length: > 0 })
            return string.Join(", ",
                targets.Select(target => LanguageContext.GetServerLanguageEntry("~unit_type_" + target.target_subtype)));
        LogUtils.LogWarning("no bonus for unit type " + unitTypeMold.subtype);
        return null;
    }

    public static UnitTypeMold? GetBonusUnitTypeGroup(string? unitTypeSubtype)
    {
        var mold = MoldManager.Get()?.GetMold<UnitTypeMold>(unitTypeSubtype);
        if (mold == null)
            LogUtils.LogWarning("No unit type mold for " + unitTypeSubtype);
        return mold;
    }

    private static UnitEntry? FindUnit(string? subtype) => subtype == null ? null : UnitVocabulary.Units.GetValueOrDefault(subtype);
}
