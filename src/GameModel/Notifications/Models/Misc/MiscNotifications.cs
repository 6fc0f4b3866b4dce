/*
 * Gives typed access to entries about the player that are neither marches nor progress: heroes,
 * drones, cities, missiles, titles, carriers, purchases and late event rewards. Each class reads
 * its words from the entry in field initializers and then stays as it is, so an object is a
 * snapshot and does not follow the model. The missile classes share their alliance and coordinates
 * through an abstract base. The classes hold data and leave it to their users to act on it.
 */
using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.GameModel.Notifications;

/// <summary>News of the player that belongs to no other family.</summary>
public class MiscNotification(Notification notification) : BaseNotification(notification)
{
    /// <summary>
    /// The classes below inherit this value and do not override it, so NotificationType cannot tell
    /// them apart; test for the class instead.
    /// </summary>
    public override NotificationType NotificationType => NotificationType.Misc;
}

public sealed class HeroExecutedMiscNotification(Notification notification) : MiscNotification(notification)
{
    public readonly long captorUid = notification.ParseLong(CaptorUid);
    public readonly string? captorName = notification.GetData(CaptorName);
    /// <summary>
    /// A MarchHero built from the entry and not the Hero of the player's model. It can be null;
    /// where a real Hero is needed, MarchHero.CreateHero makes one.
    /// </summary>
    public readonly MarchHero? hero = notification.ParseOwnHero();
}

public sealed class HeroRevivedMiscNotification(Notification notification) : MiscNotification(notification)
{
    public readonly MarchHero? hero = notification.ParseOwnHero();
    public readonly long xpLost = notification.ParseLong(XpLost);
}

public sealed class DroneReadyMiscNotification(Notification notification) : MiscNotification(notification)
{
    public readonly long structureUid = notification.ParseLong(StructureUid);
}

/// <summary>
/// The category is cut from the subtype at its first underscore: "alpha_beta_2" gives "alpha".
/// Without an underscore Split returns the whole text as its one element, so index 0 exists in
/// either case. A missing subtype reaches the converter as null.
/// </summary>
public sealed class DroneReturnedMiscNotification(Notification notification) : MiscNotification(notification)
{
    public readonly long structureUid = notification.ParseLong(StructureUid);

    /// <summary>The category is the first word of the mission's subtype.</summary>
    public readonly DroneMissionCategoryType droneMissionCategoryType =
        DroneMissionCategoryTypeConverter.Get(notification.GetData(MissionSubtype)?.Split('_')[0]);
}

/// <summary>
/// Place, subtype and core are taken from the entry, so they can still be shown when the player's
/// model no longer holds the city.
/// </summary>
public sealed class CityDemolishedMiscNotification(Notification notification) : MiscNotification(notification)
{
    public readonly long uid = notification.ParseLong(Uid);
    public readonly string? subtype = notification.GetData(Subtype);
    public readonly long x = notification.ParseLong(X);
    public readonly long y = notification.ParseLong(Y);
    public readonly string? coreStructureSubtype = notification.GetData(CoreSubtype);
    public readonly long coreStructureLevel = notification.ParseLong(CoreLevel);
}

public sealed class SaleAvailableMiscNotification(Notification notification) : MiscNotification(notification)
{
    public readonly string? purchaseSubtype = notification.GetData(PurchaseSubtype);
    public readonly int duration = notification.ParseInt(Duration);
}

/// <summary>An alliance has fired a missile at something of the player.</summary>
public abstract class NukedMiscNotification(Notification notification) : MiscNotification(notification)
{
    /// <summary>
    /// The alliance that fired. The coordinates below give where the missile started and where it
    /// was aimed; the subclasses add the uid of what was hit.
    /// </summary>
    public readonly long allianceUid = notification.ParseLong(AllianceUid);
    public readonly string? allianceName = notification.GetData(AllianceName);
    public readonly int fromX = notification.ParseInt(FromX);
    public readonly int fromY = notification.ParseInt(FromY);
    public readonly int targetX = notification.ParseInt(TargetX);
    public readonly int targetY = notification.ParseInt(TargetY);
}

public sealed class CityNukedMiscNotification(Notification notification) : NukedMiscNotification(notification)
{
    public readonly long cityUid = notification.ParseLong(CityUid);
}

public sealed class MarchNukedMiscNotification(Notification notification) : NukedMiscNotification(notification)
{
    /// <summary>
    /// Read from MarchId, whereas MarchNotification reads Id. This class is no MarchNotification
    /// and carries no owner uid, so IsSameMarch cannot be asked here.
    /// </summary>
    public readonly long marchId = notification.ParseLong(MarchId);
}

public sealed class TitleGrantedMiscNotification(Notification notification) : MiscNotification(notification)
{
    public readonly long playerUid = notification.ParseLong(PlayerUid);
    public readonly string? playerName = notification.GetData(PlayerName);
    public readonly long allianceUid = notification.ParseLong(AllianceUid);
    public readonly string? allianceName = notification.GetData(AllianceName);
    public readonly string? titleSubtype = notification.GetData(TitleSubtype);
}

public sealed class TitleRevokedMiscNotification(Notification notification) : MiscNotification(notification)
{
    public readonly long allianceUid = notification.ParseLong(AllianceUid);
    public readonly string? allianceName = notification.GetData(AllianceName);
    /// <summary>
    /// Nullable, unlike the playerUid of a granted title: a title can be revoked without the entry
    /// naming a player, so check for null before looking the player up.
    /// </summary>
    public readonly long? playerUid = notification.ParseLongAllowNull(PlayerUid);
    public readonly string? playerName = notification.GetData(PlayerName);
    public readonly string? titleSubtype = notification.GetData(TitleSubtype);
}

public sealed class CarrierRevivedMiscNotification(Notification notification) : MiscNotification(notification)
{
    public readonly long carrierId = notification.ParseLong(CarrierId);
    /// <summary>
    /// Names the kind of carrier, which allows it to be shown even if carrierId finds nothing in
    /// the model.
    /// </summary>
    public readonly string? carrierSubtype = notification.GetData(CarrierSubtype);
}

/// <summary>What the player has bought; it is the reward of the entry.</summary>
public sealed class PurchaseNotification(Notification notification) : MiscNotification(notification)
{
    public readonly string? purchaseSubtype = notification.GetData(PurchaseSubtype);
}

/// <summary>What the player had earned in events and not collected in time. Whoever finds it at their start has it already.</summary>
public sealed class EventRewardsNotification(Notification notification) : MiscNotification(notification)
{
    /// <summary>
    /// The goods travel in the entry as JSON and are merged into a RewardMold, not looked up by a
    /// subtype. NotificationWords is written out to keep the word apart from the type Reward. The
    /// result is null without goods or without a MoldManager; since the field is set once, during
    /// construction, molds that are loaded later do not fill it in.
    /// </summary>
    public readonly Reward? reward = notification.GetData(NotificationWords.Reward) is { } goods
        ? (Reward?)MoldManager.Get()?.MergeWithMold<RewardMold>(JsonData.Parse(goods)!)
        : null;
}
