/*
 * Names an alliance permission; AllianceRankMold lists the ones of a rank.
 */
namespace Solvane.GameModel.Data;

[Document("alliance_permission", Runtime = typeof(AlliancePermission))]
public partial class AlliancePermissionMold : JsonGameMold, INameable
{
    [Key] public string? name;

    public string? GetName() => name;
}
