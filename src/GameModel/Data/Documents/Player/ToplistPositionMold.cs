/*
 * Records a position on a toplist, with the value that goes with it and a timestamp.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("toplist_position", Runtime = typeof(ToplistPosition))]
public partial class ToplistPositionMold : JsonGameMold
{
    [Key] public int toplist;
    [Key(Lenient)] public double value;
    [Key] public int position;
    [Key(Lenient)] public long timestamp;
}
