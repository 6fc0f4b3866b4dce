/*
 * Describes an alliance rank by its name, position and the permissions that belong to it.
 */
namespace Solvane.GameModel.Data;

[Document("alliance_rank", Runtime = typeof(AllianceRank))]
public partial class AllianceRankMold : JsonGameMold, INameable
{
    [Key] public string? name;
    [Key] public int position;
    [Key] public AlliancePermissionMold[]? permissions;

    public string? GetName() => name;
}
