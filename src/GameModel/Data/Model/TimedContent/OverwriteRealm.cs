/*
 * Carries one realm number for an overwrite's list of realms.
 */
namespace Solvane.GameModel.Data;

public partial class OverwriteRealm : GameData
{
    [From("realm")] public long Realm { get; set; }
}
