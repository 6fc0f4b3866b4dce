/*
 * Adds a hidden flag to a trial on the client.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

[Document("trial", Client = true)]
public partial class TrialClient : ClientGameMold
{
    [Key(Lenient)] public bool hidden;
}
