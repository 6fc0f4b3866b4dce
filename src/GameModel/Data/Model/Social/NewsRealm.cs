/*
 * Names by number one realm in the list of a News entry.
 */
namespace Solvane.GameModel.Data;

public partial class NewsRealm : GameData
{
    [From("realm")] public long Realm { get; set; }
}
