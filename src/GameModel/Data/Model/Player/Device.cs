/*
 * Keeps what is known of one of a player's devices, including which push messages it is set to
 * get. The preferences are bit sets in two longs, one for each of the two enums. The typed
 * overloads only choose the long and turn the enum into a bit number; the overloads with isExtra
 * read or change the bit.
 */
namespace Solvane.GameModel.Data;

public partial class Device : GameData
{
    [From("push_enabled")] public bool PushEnabled { get; set; }
    [From("sns_endpoint_arn")] public string? SnsEndpointArn { get; set; }
    [From("sns_subscription_arn")] public string? SnsSubscriptionArn { get; set; }
    [From("advertising_id")] public string? AdvertisingId { get; set; }
    [From("adjust_network_name")] public string? AdjustNetworkName { get; set; }
    [From("adjust_campaign_name")] public string? AdjustCampaignName { get; set; }
    [From("adjust_adgroup_name")] public string? AdjustAdgroupName { get; set; }
    [From("adjust_creative_name")] public string? AdjustCreativeName { get; set; }
    [From("agent")] public string Agent { get; set; } = "";
    [From("address")] public string Address { get; set; } = "";
    [From("country_code")] public string? CountryCode { get; set; }
    [From("push_preferences")] public long PushPreferences { get; set; }
    [From("push_preferences_extra")] public long PushPreferencesExtra { get; set; }
    [From("platform")] public int Platform { get; set; }
    [From("connected_ts")] public long ConnectedTime { get; set; }
    [From("activated_ts")] public long ActivatedTime { get; set; }
    [From("active")] public bool Active { get; set; }

    /// <summary>
    /// The enum's number is the bit's position, so renumbering its members would change what stored
    /// preferences mean.
    /// </summary>
    public void SetPushPreference(PushPreferenceType pushPreferenceType) => SetPushPreference(false, (int)pushPreferenceType);

    public void SetPushPreference(PushPreferenceExtraType pushPreferenceType) => SetPushPreference(true, (int)pushPreferenceType);

    public void SetPushPreference(bool isExtra, int preferenceType)
    {
        // The long 1L matters: a plain int 1 would wrap from type 32 on and hit lower bits. Types
        // must lie within 0 to 63. Type 3 gives the mask 8, so preferences of 5 become 13.
        if (isExtra)
            PushPreferencesExtra |= 1L << preferenceType;
        else
            PushPreferences |= 1L << preferenceType;
    }

    public void UnsetPushPreference(PushPreferenceType pushPreferenceType) => UnsetPushPreference(false, (int)pushPreferenceType);

    public void UnsetPushPreference(PushPreferenceExtraType pushPreferenceType) => UnsetPushPreference(true, (int)pushPreferenceType);

    public void UnsetPushPreference(bool isExtra, int preferenceType)
    {
        // The inverted mask keeps the other bits: with type 3, 13 becomes 5 again. A bit that is
        // already clear stays clear.
        if (isExtra)
            PushPreferencesExtra &= ~(1L << preferenceType);
        else
            PushPreferences &= ~(1L << preferenceType);
    }

    public bool IsPushPreferenceSet(PushPreferenceType pushPreferenceType) => IsPushPreferenceSet(false, (int)pushPreferenceType);

    public bool IsPushPreferenceSet(PushPreferenceExtraType pushPreferenceType) => IsPushPreferenceSet(true, (int)pushPreferenceType);

    /// <summary>Each kind of push message has its bit.</summary>
    public bool IsPushPreferenceSet(bool isExtra, int preferenceType) =>
        ((isExtra ? PushPreferencesExtra : PushPreferences) & (1L << preferenceType)) != 0;
}
