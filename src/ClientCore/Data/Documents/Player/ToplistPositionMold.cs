/*
 * Holds one place on a toplist; the position is stored beside the value, not worked out from it.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

[Document("toplist_position", Runtime = typeof(ToplistPosition))]
public partial class ToplistPositionMold : JsonGameMold
{
    [Key] public int toplist;
    [Key(Lenient)] public double value;
    [Key] public int position;
    [Key(Lenient)] public long timestamp;
}
