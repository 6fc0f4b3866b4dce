/*
 * Places a tile at map coordinates, with the realm ages at which it activates and deactivates.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

[Document("tile")]
public partial class TileMold : JsonGameMold
{
    [Key] public int x;
    [Key] public int y;
    [Key(Lenient | Quiet)] public int activate_at_realm_age;
    [Key(Lenient | Quiet)] public int deactivate_at_realm_age;
}
