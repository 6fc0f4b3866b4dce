/*
 * Names a target location together with minimum and maximum bounds on realm age, in days, and on
 * realm tier.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("location_exchange", Runtime = typeof(LocationExchange))]
public partial class LocationExchangeMold : JsonGameMold
{
    [Key] public string? target_location;
    /// <summary>
    /// The four bounds are plain ints, so an unset bound reads as 0 and looks the same as an
    /// explicit 0.
    /// </summary>
    [Key(Lenient | Quiet)] public int realm_age_min_days;
    [Key(Lenient | Quiet)] public int realm_age_max_days;
    [Key(Lenient | Quiet)] public int realm_tier_min;
    [Key(Lenient | Quiet)] public int realm_tier_max;
}
