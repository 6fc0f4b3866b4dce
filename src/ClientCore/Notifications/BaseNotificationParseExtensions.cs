/*
 * Turns the flat keys of a notification into lists of carriers. The public methods choose a prefix
 * and end in Parse, which tries each number and builds a carrier from the keys that it finds. What
 * only some callers need, ids or health, is added by a callback, and those callers then drop
 * carriers without it. The combat mode decides whether ranks and health are read at all.
 */
using static Solvane.ClientCore.Net.NotificationWords;

namespace Solvane.ClientCore.Notifications;

/// <summary>Reads the carriers of an entry: their keys are a prefix, the carrier's number from 0 to 9, and what is told of it.</summary>
public static class BaseNotificationParseExtensions
{
    private const int MaxCarriers = 10;

    private static bool HaveRanks => SharedMarchDefines.CombatMode == SharedMarchDefines.MonsterCombatMode;

    private static bool HaveHealth => SharedMarchDefines.CombatMode == SharedMarchDefines.AdvancedCombatMode;

    public static List<MarchCarrier> ParseAttackerMarchCarriers(this Notification notification) =>
        ParseFighters(notification, AttackerCarrierPrefix);

    public static List<MarchCarrier> ParseDefenderMarchCarriers(this Notification notification) =>
        ParseFighters(notification, DefenderCarrierPrefix);

    public static List<MarchCarrier> ParseTargetCarriers(this Notification notification) => Parse(notification, TargetCarrierPrefix);

    /// <summary>The carriers of somebody's march.</summary>
    public static List<MarchCarrier> ParseCarriers(this Notification notification) => Parse(notification, CarrierPrefix);

    /// <summary>The carriers of a march whose owner is told their ids.</summary>
    public static List<MarchCarrier> ParseOwnCarriers(this Notification notification) =>
        [.. Parse(notification, CarrierPrefix, (carrier, key) => carrier with { id = notification.ParseLong(key + CarrierIDSuffix) })
            .Where(one => one.id > 0)];

    // Where carriers fight for themselves, one without health has not taken part.
    private static List<MarchCarrier> ParseFighters(Notification notification, string prefix) => !HaveHealth
        ? Parse(notification, prefix)
        : [.. Parse(notification, prefix, (carrier, key) => carrier with
        {
            carrierHealth = notification.ParseInt(key + CarrierHealthSuffix),
            carrierMaxHealth = notification.ParseInt(key + CarrierMaxHealthSuffix),
        }).Where(one => one.carrierMaxHealth != 0)];

    /// <summary>
    /// Without readMore a carrier has only its subtype, level and, where there are ranks, its rank.
    /// </summary>
    private static List<MarchCarrier> Parse(
        Notification notification, string prefix, Func<MarchCarrier, string, MarchCarrier>? readMore = null)
    {
        var carriers = new List<MarchCarrier>();
        for (int number = 0; number < MaxCarriers; number++)
        {
            string key = prefix + number;
            // A gap does not end the search: with numbers 0 and 2 filled the list has two
            // carriers, the second from number 2. A position in the list is therefore not the
            // carrier's number.
            if (notification.GetData(key + CarrierSubtypeSuffix) is not { Length: > 0 } subtype)
                continue;
            var carrier = new MarchCarrier(subtype, notification.ParseInt(key + CarrierLevelSuffix))
            {
                carrierRank = HaveRanks ? notification.ParseInt(key + CarrierRankSuffix) : 0,
            };
            // Level 0 means not present, and so does rank 0, but only where ranks are read;
            // otherwise the rank is 0 for all. The callback returns a changed copy, so its result
            // is what must be added.
            if (carrier.level != 0 && (!HaveRanks || carrier.carrierRank != 0))
                carriers.Add(readMore == null ? carrier : readMore(carrier, key));
        }

        return carriers;
    }
}
