/*
 * Adds a hidden flag under the document name that TrialMold also uses.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("trial", Client = true)]
public partial class TrialClient : ClientGameMold
{
    [Key(Lenient)] public bool hidden;
}
