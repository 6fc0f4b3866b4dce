using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.GameModel.Notifications;

/// <summary>Carriers: their keys are a prefix, the carrier's number from 0 to 9, and what is told of it.</summary>
public static partial class DataFields
{
    private const int MaxCarriers = 10;

    /// <summary>The carriers of the march.</summary>
    public static List<MarchCarrier> ParseCarriers(this Notification notification) =>
        ParseCarriers(notification, CarrierPrefix, inBattle: false);

    public static List<MarchCarrier> ParseTargetCarriers(this Notification notification) =>
        ParseCarriers(notification, TargetCarrierPrefix, inBattle: false);

    public static List<MarchCarrier> ParseAttackerMarchCarriers(this Notification notification) =>
        ParseCarriers(notification, AttackerCarrierPrefix, inBattle: true);

    public static List<MarchCarrier> ParseDefenderMarchCarriers(this Notification notification) =>
        ParseCarriers(notification, DefenderCarrierPrefix, inBattle: true);

    // Carriers have ranks, or are hurt in battle, only where battles are fought that way; one that lacks it there does not count.
    private static List<MarchCarrier> ParseCarriers(Notification notification, string prefix, bool inBattle)
    {
        bool haveRanks = SharedMarchDefines.CombatMode == SharedMarchDefines.MonsterCombatMode;
        bool haveHealth = inBattle && SharedMarchDefines.CombatMode == SharedMarchDefines.AdvancedCombatMode;
        var carriers = new List<MarchCarrier>();
        for (int number = 0; number < MaxCarriers; number++)
        {
            string key = prefix + number;
            if (notification.GetData(key + CarrierSubtypeSuffix) is not { Length: > 0 } subtype)
                continue;
            var carrier = new MarchCarrier(subtype, notification.ParseInt(key + CarrierLevelSuffix))
            {
                id = notification.ParseLongAllowNull(key + CarrierIDSuffix) ?? -1,
                carrierRank = haveRanks ? notification.ParseInt(key + CarrierRankSuffix) : 0,
                carrierHealth = haveHealth ? notification.ParseInt(key + CarrierHealthSuffix) : 0,
                carrierMaxHealth = haveHealth ? notification.ParseInt(key + CarrierMaxHealthSuffix) : 0,
            };
            if (carrier.level != 0 && haveRanks == (carrier.carrierRank != 0) && haveHealth == (carrier.carrierMaxHealth != 0))
                carriers.Add(carrier);
        }

        return carriers;
    }
}
