/*
 * Document of a map tile with the realm ages at which it is activated and deactivated; it names no
 * runtime type.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("tile")]
public partial class TileMold : JsonGameMold
{
    [Key] public int x;
    [Key] public int y;
    [Key(Lenient | Quiet)] public int activate_at_realm_age;
    [Key(Lenient | Quiet)] public int deactivate_at_realm_age;
}
