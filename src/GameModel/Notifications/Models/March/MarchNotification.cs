using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.GameModel.Notifications;

/// <summary>News of a march of the player, or of one that meets the player.</summary>
public class MarchNotification(Notification notification) : BaseNotification(notification)
{
    public readonly long marchId = notification.ParseLong(Id);
    public readonly long ownerUid = notification.ParseLong(OwnerUid);
    public readonly string? ownerName = notification.GetData(OwnerName);
    public readonly int ownerIcon = notification.ParseInt(OwnerIcon);
    public readonly long? ownerHomeRealmUID = notification.ParseLongAllowNull(OwnerHomeRealmUid);
    public readonly string? titleSubtype = notification.GetData(TitleSubtype);
    public readonly long? allianceUID = notification.ParseLongAllowNull(AllianceUid);
    public readonly string? allianceName = notification.GetData(AllianceName);
    public readonly string? allianceTag = notification.GetData(AllianceTag);
    public readonly int? allianceFaction = notification.ParseIntAllowNull(AllianceFaction);
    public readonly MarchIntent intent = (MarchIntent)notification.ParseInt(Intent);
    public readonly int startX = notification.ParseInt(StartX);
    public readonly int startY = notification.ParseInt(StartY);
    public readonly int destinationX = notification.ParseInt(DestinationX);
    public readonly int destinationY = notification.ParseInt(DestinationY);

    /// <summary>Set if the march comes home from a realm in which the player lives no more.</summary>
    public readonly long? destinationRealm = notification.ParseLongAllowNull(DestinationRealmUid);

    /// <summary>The bonus that the player's hero had then; null when the report does not tell.</summary>
    public readonly double? heroXpModifier = notification.ParseDoubleAllowNull(HeroXpModifier);

    public readonly List<MarchCarrier> marchCarriers = notification.ParseCarriers();
    public readonly List<MarchCarrier> targetCarriers = notification.ParseTargetCarriers();

    /// <summary>What the march carries; after a battle, what it has taken.</summary>
    public readonly List<Currency> currencies = notification.ParseCurrencies(CurrencyPrefix);

    public readonly List<Unit> units = notification.ParseUnits(UnitPrefix, notification.ParseLong(OwnerUid));

    public override NotificationType NotificationType => NotificationType.March;

    /// <summary>What stands at the destination, if it is a location.</summary>
    public virtual string? locationSubtype { get; } = notification.GetData(Subtype);

    public virtual MarchHero? hero { get; } = ParseLeader(notification);

    public bool IsMarchOwnedByPlayer() => Player.IsCurrentPlayer(ownerUid);

    /// <summary>Whether an entry tells of the same march.</summary>
    public bool IsSameMarch(Notification entry) => (entry.ParseLong(OwnerUid), entry.ParseLong(Id)) == (ownerUid, marchId);

    protected static MarchHero? ParseLeader(Notification notification) =>
        notification.ParseHeroAllowNull("", notification.ParseLong(OwnerUid), notification.GetData(OwnerName));
}
