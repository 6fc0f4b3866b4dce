/*
 * Describes where a target appears: its subtype, the amount and chance of a spawn, and the zones.
 * The chance is not rolled here.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

[Document("target_location", Runtime = typeof(TargetLocation))]
public partial class TargetLocationMold : JsonGameMold, IDataTarget
{
    [Key] public string? target_subtype;
    [Key] public int spawn_amount;
    [Key(Lenient)] public double spawn_chance;
    [Key] public ZoneMold[]? spawn_zones;

    public string? GetTargetSubtype() => target_subtype;
}
