/*
 * Reads the alliance's news about goods: donations, items that can be handed out for a while, and
 * claimed trial rewards. AddItemAllianceNotification can also make the AllianceItem that its entry
 * describes.
 */
using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.GameModel.Notifications;

public sealed class AllianceDonateNotification(Notification notification) : AllianceNotification(notification)
{
    public readonly string? currencySubtype = notification.GetData(CurrencySubtype);
    public readonly int quantity = notification.ParseInt(CurrencyQuantity);
}

/// <summary>The alliance has goods that it can hand out to its members for a while.</summary>
public sealed class AddItemAllianceNotification(Notification notification) : AllianceNotification(notification)
{
    /// <summary>
    /// Never null, as GetAllianceItem passes it on as the item's subtype.
    /// </summary>
    public readonly string subtype = notification.GetData(Subtype) ?? "";
    public readonly int quantity = notification.ParseInt(Quantity);
    public readonly int duration = notification.ParseInt(Duration);
    public readonly RewardSource rewardSource = (RewardSource)notification.ParseInt(RewardSourceNumber);
    /// <summary>
    /// A sending time of 1000 and a duration of 600 give 1600, so both must count in the same unit.
    /// Duration is parsed again because an initializer cannot read another field.
    /// </summary>
    public readonly long expireTime = notification.SentTime + notification.ParseInt(Duration);

    /// <summary>
    /// Makes a new item at each call, so changing one leaves the others alone.
    /// </summary>
    public AllianceItem GetAllianceItem() => new()
    {
        TargetSubtype = subtype,
        Quantity = quantity,
        Duration = duration,
        ExpireTime = expireTime,
    };
}

public sealed class ClaimedTrialRewardAllianceNotification(Notification notification) : AllianceNotification(notification)
{
    public readonly string? subtype = notification.GetData(Subtype);
}
