/*
 * Keeps the realms assigned to a war, in the same form as RealmWar does.
 */
namespace Solvane.GameModel.Data;

public partial class RealmWarHistory : GameData
{
    [From("assigned_realms")] public readonly List<AssignedRealm> assignedRealms = [];
}
