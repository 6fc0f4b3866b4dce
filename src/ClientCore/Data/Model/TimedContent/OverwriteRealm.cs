/*
 * Holds one realm number under the key "realm", zero until set.
 */
namespace Solvane.ClientCore.Data;

public partial class OverwriteRealm : GameData
{
    [From("realm")] public long Realm { get; set; }
}
