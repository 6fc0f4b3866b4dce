/*
 * Names one realm that can be moved to; Realm.CanRelocateTo compares its uid.
 */
namespace Solvane.GameModel.Data;

public partial class RelocateRealm : GameData
{
    [From("realm")] public long Realm { get; set; }
    [From("_name")] public string? Name { get; set; }
}
