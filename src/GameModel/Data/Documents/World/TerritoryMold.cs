/*
 * Document of a territory, made of its id and a list of grid nodes.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("territory", Runtime = typeof(Territory))]
public partial class TerritoryMold : JsonGameMold
{
    [Key(Lenient)] public long uid;
    [Key] public GridNodeMold[]? grid;
}
