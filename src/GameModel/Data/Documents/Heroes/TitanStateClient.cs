/*
 * Tells the client the current titan, the next one and the timestamp of the change.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("titan_state", Client = true)]
public partial class TitanStateClient : ClientGameMold
{
    [Key] public string? current_titan;
    [Key] public string? next_titan;
    [Key(Lenient)] public long change_ts;
}
