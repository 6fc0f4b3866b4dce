/*
 * Records one device: its platform, address, client version and connection time, along with push
 * settings and identifiers for attribution, advertising and messaging services.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("device", Runtime = typeof(Device))]
public partial class DeviceMold : JsonGameMold
{
    [Key(Lenient | Quiet)] public string? sns_endpoint_arn;
    [Key(Lenient | Quiet)] public long connected_ts;
    [Key] public string? address;
    [Key(Lenient | Quiet)] public string? country_code;
    [Key] public string? agent;
    [Key(Lenient | Quiet)] public string? adjust_creative_name;
    [Key(Lenient | Quiet)] public string? adjust_adgroup_name;
    [Key(Lenient | Quiet)] public string? adjust_campaign_name;
    [Key(Lenient | Quiet)] public string? adjust_network_name;
    [Key(Lenient | Quiet)] public string? advertising_id;
    [Key(Lenient | Quiet)] public string? client_version;
    /// <summary>
    /// Stored as a bare int, as SessionMold does with its own platform.
    /// </summary>
    [Key] public int platform;
    /// <summary>
    /// Push preferences span two long values, this one and push_preferences, next to a separate
    /// push_enabled switch; setting one here does not alter the others.
    /// </summary>
    [Key(Lenient)] public long push_preferences_extra;
    [Key(Lenient)] public long push_preferences;
    [Key] public bool push_enabled;
    [Key(Lenient | Quiet)] public string? push_token;
    [Key(Lenient | Quiet)] public string? swrve_id;
    [Key(Lenient | Quiet)] public string? sns_subscription_arn;
    [Key(Lenient | Quiet)] public long activated_ts;
    [Key] public bool active;
    [Key(Lenient | Quiet)] public string? leanplum_id;
}
