/*
 * Document that says what target to spawn, how many, with what chance and in which zones;
 * GetTargetSubtype exposes the target through IDataTarget.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("target_location", Runtime = typeof(TargetLocation))]
public partial class TargetLocationMold : JsonGameMold, IDataTarget
{
    [Key] public string? target_subtype;
    [Key] public int spawn_amount;
    [Key(Lenient)] public double spawn_chance;
    [Key] public ZoneMold[]? spawn_zones;

    public string? GetTargetSubtype() => target_subtype;
}
