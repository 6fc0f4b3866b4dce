namespace Solvane.GameModel.Data;

/// <summary>A stack of troops of one kind and owner.</summary>
public partial class Unit : GameData, IRewardable, ICloneable, IPowerContributor, IOwnedUnit
{
    [From("requirements", IsFixed = true)] public readonly List<Requirement> requirements = [];
    [From("costs", IsFixed = true)] public readonly List<Cost> costs = [];
    [From("upkeep_costs", IsFixed = true)] public readonly List<Cost> upkeepCosts = [];
    [From("attributes", IsFixed = true)] public readonly List<Attribute> attributes = [];
    public bool readOnly;
    private long quantity;

    [From("name")] public string Name { get; set; } = "";

    [From("owner")] public long Owner { get; set; }

    [From("unit_type", IsFixed = true)] public UnitType? UnitType { get; set; }

    [From("combat_type")] public CombatType? CombatType { get; set; }

    [From("race", IsFixed = true)] public Race? Race { get; set; }

    [From("tier")] public int Tier { get; set; }

    /// <summary>What one of them is worth.</summary>
    [From("power")] public long Power { get; set; }

    /// <summary>The seconds that one takes at speed 1.</summary>
    [From("build_cost")] public int BuildCost { get; set; }

    [From("quantity")]
    public long Quantity
    {
        get => quantity;
        set
        {
            if (readOnly)
                LogUtils.LogError("This unit is marked readonly!");
            quantity = value;
        }
    }

    [From("_owner_name")] public string? NetworkOwnerName { get; set; }

    [From("_owner_icon")] public int NetworkOwnerIcon { get; set; }

    /// <summary>Units of the subtype's template; null for an unknown subtype.</summary>
    public static Unit? Create(string unitSubtype, long ownerUid, long quantity)
    {
        if (MoldManager.Get()?.FindMold<UnitMold>(unitSubtype) is { } mold)
            return new Unit(mold) { Owner = ownerUid, Quantity = quantity };
        LogUtils.LogError("Could not find unit mold for subtype: " + unitSubtype);
        return null;
    }

    public string? GetName() => Name;

    public long GetQuantity() => Quantity;

    public void SetQuantity(long value) => Quantity = value;

    public void SetReadOnly(bool value) => readOnly = value;

    public long GetOwnerUid() => Owner;

    public int GetAttribute(string attributeSubtype) => attributes.Get(attributeSubtype)?.Value ?? 0;

    public double GetAttributeValue(string attributeSubtype) => GetAttribute(attributeSubtype);

    public int GetAttack() => GetAttribute("attack");

    public int GetDefense() => GetAttribute("defense");

    public int GetHealth() => GetAttribute("health");

    public int GetSpeed() => GetAttribute("speed");

    public int GetLoad() => GetAttribute("load");

    /// <summary>A value of one unit, not of the stack.</summary>
    public long GetStatValue(UnitStatType statType) => statType switch
    {
        UnitStatType.Attack => GetAttack(),
        UnitStatType.Defense => GetDefense(),
        UnitStatType.Health => GetHealth(),
        UnitStatType.Speed => GetSpeed(),
        UnitStatType.Power => Power,
        UnitStatType.Load => GetLoad(),
        _ => throw new MissingMemberException("UnitStatType does not have a mapped value: " + statType),
    };

    public long GetCurrentPower() => Power * Quantity;

    public long GetTotalHealthByQuantity() => Quantity * GetHealth();

    /// <summary>What cannot move defends.</summary>
    public bool IsDefenseUnit() => GetSpeed() == 0;

    /// <summary>The same troops on their own; what they can do is read anew from their template.</summary>
    public Unit? Clone() => Copy(Quantity);

    object ICloneable.Clone() => (MoldManager.Get()?.HasMold<UnitMold>(subtype) == true ? Clone() : null)!;

    /// <summary>As many of these troops, with the same owner; null when they have no template any more.</summary>
    public Unit? Copy(long copied)
    {
        if (Create(subtype, Owner, copied) is not { } copy)
            return null;
        (copy.NetworkOwnerName, copy.NetworkOwnerIcon) = (NetworkOwnerName, NetworkOwnerIcon);
        return copy;
    }
}
