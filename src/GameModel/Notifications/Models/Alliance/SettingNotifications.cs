/*
 * Turns alliance news about names, settings, items and pacts into typed objects. Each class hands
 * the notification to its base class and reads its own keys in field initializers, so an object is
 * filled once it is constructed. Those initializers run before the base constructor, which is why
 * they read from the constructor parameter and not from inherited state.
 */
using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.GameModel.Notifications;

public sealed class NameChangeAllianceNotification(Notification notification) : AllianceNotification(notification)
{
    public readonly string? oldName = notification.GetData(OldName);
}

public sealed class EditAllianceNotification(Notification notification) : AllianceNotification(notification)
{
    /// <summary>
    /// The cast does not check that the number is a defined setting, so code that switches on it
    /// needs a branch for unknown values. The new value beside it stays text, whatever the setting.
    /// </summary>
    public readonly AllianceSetting allianceSetting = (AllianceSetting)notification.ParseLong(SettingNumber);
    public readonly string? value = notification.GetData(Value);
}

/// <summary>The alliance was edited by those who run the game. What they left alone is null.</summary>
public sealed class AdminEditNotification(Notification notification) : AllianceNotification(notification)
{
    public readonly string? allianceName = notification.GetData(Name);
    public readonly string? allianceTag = notification.GetData(Tag);
    public readonly string? allianceDescription = notification.GetData(Description);
    public readonly string? allianceMotd = notification.GetData(Motd);
    /// <summary>
    /// Read as nullable, like the status and bank below, so that a value set to 0 can be told from
    /// one left alone.
    /// </summary>
    public readonly int? allianceIcon = notification.ParseIntAllowNull(Icon);
    public readonly int? allianceStatus = notification.ParseIntAllowNull(Status);
    public readonly long? allianceBankQuantity = notification.ParseLongAllowNull(Bank);
}

/// <summary>A member has used an item for the alliance, such as one that renames it.</summary>
public sealed class UseItemAllianceNotification(Notification notification) : AllianceNotification(notification)
{
    /// <summary>
    /// A missing subtype is passed on as an empty string instead of null. The result is nullable,
    /// so check it before use.
    /// </summary>
    public readonly Item? item = Item.Create(notification.GetData(Subtype) ?? "", 1);
    public readonly string? oldName = notification.GetData(OldName);
    public readonly string? newName = notification.GetData(NewName);
    public readonly string? oldTag = notification.GetData(OldTag);
    public readonly string? newTag = notification.GetData(NewTag);
}

/// <summary>There is a pact with another alliance, or no more.</summary>
public abstract class NapAllianceNotification(Notification notification) : AllianceNotification(notification)
{
    public readonly long napAllianceUid = notification.ParseLong(NapAllianceUid);
    public readonly string? napAllianceName = notification.GetData(NapAllianceName);
    public readonly string? napAllianceTag = notification.GetData(NapAllianceTag);
}

public sealed class AddedNapAllianceNotification(Notification notification) : NapAllianceNotification(notification)
{
    public readonly int napAllianceFaction = notification.ParseInt(NapAllianceFaction);
}

public sealed class RemovedNapAllianceNotification(Notification notification) : NapAllianceNotification(notification);

/// <summary>A member marches against an alliance with which there is a pact.</summary>
public sealed class ViolatedNapAllianceNotification(Notification notification) : AllianceNotification(notification)
{
    public readonly long targetUid = notification.ParseLong(TargetUid, warn: false);
    public readonly string? targetName = notification.GetData(TargetName);
    /// <summary>
    /// The pact partner is read here from the plain alliance keys, not from the Nap keys that
    /// NapAllianceNotification uses. Deriving from that class would change which data fills these
    /// three fields.
    /// </summary>
    public readonly long napAllianceUid = notification.ParseLong(AllianceUid);
    public readonly string? napAllianceName = notification.GetData(AllianceName);
    public readonly string? napAllianceTag = notification.GetData(AllianceTag);
    public readonly MarchIntent marchIntent = (MarchIntent)notification.ParseInt(Intent);
}
