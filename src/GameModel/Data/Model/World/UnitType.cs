namespace Solvane.GameModel.Data;

/// <summary>A kind of troops, and the kinds it is strong against, weak against, and passes by.</summary>
public partial class UnitType : GameData
{
    [From("bonus")] public readonly List<TargetUnitType> bonus = [];
    [From("weakness")] public readonly List<TargetUnitType> weakness = [];
    [From("bypass")] public readonly List<TargetUnitType> bypass = [];

    [From("name")] public string Name { get; set; } = "";

    [From("npc_only")] public bool NpcOnly { get; set; }

    public static UnitType? Create(string subtype) => (UnitType?)MoldManager.Get()?.GetMold<UnitTypeMold>(subtype);
}
