/*
 * Ties scheduled challenges to a week number, with flags for pvp and for initial realms.
 */
namespace Solvane.GameModel.Data;

public partial class ChallengePlan : GameData
{
    [From("pvp")] public bool Pvp { get; set; }
    [From("week")] public int Week { get; set; }
    [From("schedule")] public readonly List<ChallengePlanSchedule> schedule = [];
    [From("realm_initial")] public bool RealmInitial { get; set; }
}
