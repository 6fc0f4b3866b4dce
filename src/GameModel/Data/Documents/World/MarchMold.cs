/*
 * Carries the data behind the runtime type March: its route, stage times, units, carriers and
 * cargo, plus details of its destination and alliance. Intent, stage and outcome are stored as
 * plain numbers.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("march", Runtime = typeof(March))]
public partial class MarchMold : JsonGameMold
{
    [Key(Lenient)] public long id;
    [Key(Lenient)] public bool hidden;
    [Key] public int intent;
    [Key] public int stage;
    [Key] public int start_x;
    [Key] public int start_y;
    [Key] public int destination_x;
    [Key] public int destination_y;
    [Key(Lenient | Quiet)] public int chain_attack;
    [Key(Lenient | Quiet)] public int max_contest;
    [Key(Lenient | Quiet)] public string? destination_name;
    [Key(Lenient | Quiet)] public string? destination_subtype;
    /// <summary>
    /// Starts at -1, not the usual 0, so an icon that was never set stays distinct from icon 0.
    /// Removing the initializer would merge the two.
    /// </summary>
    [Key(Lenient | Quiet)] public int destination_player_icon = -1;
    [Key(Lenient | Quiet)] public long stage_start_ts;
    [Key(Lenient | Quiet)] public long stage_complete_ts;
    [Key] public bool free_recall;
    [Key] public bool recalled;
    [Key] public bool failed;
    [Key] public HeroMold? hero;
    [Key] public CurrencyMold[]? currencies;
    [Key] public UnitMold[]? units;
    [Key] public GridNodeMold[]? intersects;
    [Key] public UnitGroupMold[]? unit_groups;
    [Key(Lenient | Quiet)] public long alliance;
    [Key(Lenient)] public double gather_modifier;
    [Key(Lenient | Quiet)] public double tax_modifier;
    [Key(Lenient | Quiet)] public string? _carrier_subtype;
    [Key(Lenient | Quiet)] public int _carrier_level;
    /// <summary>
    /// The only field here with the Live option; it holds a whole LocationMold, while destination_x
    /// and destination_y keep the position separately.
    /// </summary>
    [Key(Live)] public LocationMold? _location;
    [Key(Lenient | Quiet)] public string? _alliance_name;
    [Key(Lenient | Quiet)] public string? _alliance_tag;
    [Key(Lenient | Quiet)] public int outcome;
    [Key] public AssignedCarrierMold[]? carriers;
}
