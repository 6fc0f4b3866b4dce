namespace Solvane.GameModel.Data;

/// <summary>One player's troops among those of others.</summary>
public partial class UnitGroup : GameData, IPowerContributor, IOwnedUnit
{
    private const int NoIcon = -1;

    [From("units")] public readonly List<Unit> units = [];
    [From("_owner_name")] public string? _owner_name;
    [From("_owner_icon")] public int _owner_icon = NoIcon;

    public UnitGroup()
        : this("unit_group", "unit_group")
    {
    }

    [From("origin_uid")] public long CityOriginUid { get; set; }

    [From("owner")] public long Owner { get; set; }

    public long GetOwnerUid() => Owner;

    public string? GetOwnerName() => _owner_name ?? units.At(0)?.NetworkOwnerName;

    public int GetOwnerIcon() => _owner_icon != NoIcon ? _owner_icon : units.At(0)?.NetworkOwnerIcon ?? 0;

    public void SetOwnerName(string? name) => _owner_name = name;

    public void SetOwnerIcon(int icon) => _owner_icon = icon;

    public long GetCurrentPower() => units.GetCurrentPower();

    public long GetUnitCount() => SharedUnitUtils.GetUnitCount(this);

    public long GetUnitCount(string unitSubtype) => units.GetCount(unitSubtype);

    /// <summary>Adds to the troops of this kind; the given stack stays on its own.</summary>
    public void AddUnit(Unit unit) => units.Join(unit);

    /// <summary>Others have fallen.</summary>
    /// <param name="countSurvivors">How many of a kind are left.</param>
    public void Keep(Func<string, long> countSurvivors)
    {
        units.ForEach(unit => unit.Quantity = countSurvivors(unit.subtype));
        units.RemoveAll(unit => unit.Quantity < 1);
    }
}
