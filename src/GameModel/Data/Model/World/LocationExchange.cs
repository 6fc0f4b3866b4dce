/*
 * Ties a target location to a range of realm ages in days and a range of realm tiers, without
 * checking either.
 */
namespace Solvane.GameModel.Data;

public partial class LocationExchange : GameData
{
    [From("target_location")] public string TargetLocation { get; set; } = "";
    [From("realm_age_min_days")] public int RealmAgeMinDays { get; set; }
    [From("realm_age_max_days")] public int RealmAgeMaxDays { get; set; }
    [From("realm_tier_min")] public int RealmTierMin { get; set; }
    [From("realm_tier_max")] public int RealmTierMax { get; set; }
}
