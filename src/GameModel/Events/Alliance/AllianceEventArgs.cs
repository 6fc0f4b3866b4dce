/*
 * Defines the alliance event types and the base arguments that pair one with an alliance, which
 * may be null. Derived classes add one payload each: a text, a number or another alliance's uid.
 * The caller chooses the event type and the constructors don't check that it suits the class, so a
 * handler should test the class before it reads a payload.
 */
namespace Solvane.GameModel.Events;

public enum AllianceEventType : byte
{
    /// <summary>
    /// This is also the default value, so an event type that was never set reads as Join.
    /// </summary>
    Join = 0,
    Leave = 1,
    Kicked = 2,
    NameChanged = 3,
    DescriptionChanged = 4,
    SettingChanged = 5,
    MemberMakeLeader = 6,
    MemberPromote = 7,
    MemberDemote = 8,
    MemberJoin = 9,
    MemberKicked = 10,
    MemberLeave = 11,
    CacheClaim = 12,
    CacheXpChanged = 13,
    ClaimCaches = 14,
    CacheDismissed = 15,
    CachesDismissed = 16,
    ClaimCacheResponse = 17,
    AllianceItem = 18,
    CacheReceived = 19,
    HelpAll = 20,
    HelpSingle = 21,
    HelpRequested = 22,
    HelpResponseReceived = 23,
    HelpAdded = 24,
    HelpRemove = 25,
    Create = 26,
    MotdChanged = 27,
    LanguageChanged = 28,
    NapAdded = 29,
    NapRemoved = 30,
    MutinyClaim = 31,
    MutinyStart = 32,
    DiscordLinkChanged = 33,
    LoadedFields = 34,
    ChallengePositionUpdated = 35,
    Application = 36,
    Invite = 37,
    CurrencyDonated = 38,
}

public class AllianceEventArgs(Alliance? alliance, AllianceEventType eventType) : EventArgs
{
    public Alliance? Alliance { get; } = alliance;

    public AllianceEventType EventType { get; } = eventType;
}

public sealed class AllianceTextEventArgs(
    Alliance? alliance,
    AllianceEventType eventType,
    string? text) : AllianceEventArgs(alliance, eventType)
{
    public readonly string? text = text;
}

/// <summary>
/// Left open for derivation: AllianceHelpAllEventArgs adds its requests and reward to the number.
/// </summary>
public class AllianceNumberEventArgs(Alliance? alliance, AllianceEventType eventType, long number) : AllianceEventArgs(alliance, eventType)
{
    public readonly long number = number;
}

public sealed class AllianceRelationEventArgs(
    Alliance? alliance,
    AllianceEventType eventType,
    long otherAllianceUid) : AllianceEventArgs(alliance, eventType)
{
    public readonly long otherAllianceUid = otherAllianceUid;
}
