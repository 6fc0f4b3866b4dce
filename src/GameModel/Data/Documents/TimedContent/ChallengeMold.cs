/*
 * Describes a timed challenge: when it runs, what it targets, how it scores and what it pays. Tier
 * rewards sit inside brackets, which split players by core level, while position_bonuses pays by
 * rank. The many flags default to false.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("challenge", Runtime = typeof(Challenge))]
public partial class ChallengeMold : JsonGameMold, INameable
{
    [Key(Lenient)] public long uid;
    [Key] public string? name;
    [Key(Lenient | Quiet)] public long start_ts;
    [Key(Lenient | Quiet)] public long end_ts;
    [Key] public bool processed;
    [Key] public bool require_alliance;
    [Key] public int point_source;
    [Key] public int group;
    [Key] public ChallengeBracketMold[]? brackets;
    [Key] public ChallengePositionBonusMold[]? position_bonuses;
    [Key] public PurchaseMold[]? purchases;
    /// <summary>
    /// Names a race by string, unlike MissionMold.carrier_race, which nests a whole RaceMold.
    /// </summary>
    [Key(Lenient | Quiet)] public string? target_race;
    [Key] public TargetLocationMold[]? target_locations;
    [Key] public string? short_name;
    [Key] public bool hidden_toplist;
    [Key] public bool cross_realm;
    [Key] public ActiveSubtypeMold[]? active_subtypes;
    [Key] public ChallengeRealmMold[]? challenge_realms;
    [Key] public bool double_rewards;
    [Key] public bool realm_war;
    [Key] public bool auto_spawned;
    [Key] public int duration;
    [Key] public bool log_capturables;
    [Key(Lenient | Quiet)] public string? target_challenge_plan;
    [Key] public bool no_toplist;
    /// <summary>
    /// The same item type appears in ChallengeContribMold.shop_items, so a change to it affects
    /// both documents.
    /// </summary>
    [Key] public ChallengeShopItemMold[]? shop_items;
    [Key] public bool require_territory_season;
    [Key(Lenient | Quiet)] public string? donate_item_subtype;
    [Key] public RewardMold? donate_reward;

    public string? GetName() => name;
}
