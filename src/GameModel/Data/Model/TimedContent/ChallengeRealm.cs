/*
 * Carries one realm number as a data object of its own.
 */
namespace Solvane.GameModel.Data;

public partial class ChallengeRealm : GameData
{
    [From("realm")] public long Realm { get; set; }
}
