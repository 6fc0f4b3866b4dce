/*
 * Describes a territory as an id and an array of grid nodes.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

[Document("territory", Runtime = typeof(Territory))]
public partial class TerritoryMold : JsonGameMold
{
    [Key(Lenient)] public long uid;
    [Key] public GridNodeMold[]? grid;
}
