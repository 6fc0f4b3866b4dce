/*
 * Holds the schedules together with the current week and the realm age restrictions, under one
 * unique number.
 */
namespace Solvane.GameModel.Data;

public partial class GlobalScheduler : GameData
{
    [From("uid")] public long UniqueId { get; set; }
    [From("realm_age_restrictions")] public int RealmAgeRestrictions { get; set; }
    [From("schedules")] public List<Schedule> Schedule { get; } = [];
    [From("current_week")] public int CurrentWeek { get; set; }
}
