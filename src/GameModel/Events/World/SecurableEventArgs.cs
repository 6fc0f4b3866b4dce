/*
 * Reports events around securable locations, silos and the capital city with a single class. The
 * constructor decides which fields are set, and the others keep their default, so a listener
 * should read only the getters that fit the event.
 */
namespace Solvane.GameModel.Events;

public enum SecurableEventType
{
    SecurablesReceived = 0,
    LaunchNuke = 1,
    SiloCaptured = 2,
    CapitalCityStateChanged = 3,
    AllianceControlUpdated = 4,
}

public sealed class SecurableEventArgs(SecurableEventType eventType) : EventArgs
{
    public readonly SecurableEventType eventType = eventType;

    private readonly WorldMapSilo? silo;
    private readonly int nukeTargetX;
    private readonly int nukeTargetY;
    private readonly Location? securable;
    private readonly CapitalCityStatusType previousStatus;

    public SecurableEventArgs(SecurableEventType eventType, Location? securable)
        : this(eventType) => this.securable = securable;

    /// <summary>
    /// Sets the silo and the target only, so GetSecurable returns null for such an event.
    /// </summary>
    public SecurableEventArgs(SecurableEventType eventType, WorldMapSilo? silo, int nukeTargetX, int nukeTargetY)
        : this(eventType) => (this.silo, this.nukeTargetX, this.nukeTargetY) = (silo, nukeTargetX, nukeTargetY);

    public SecurableEventArgs(SecurableEventType eventType, CapitalCityStatusType previousStatus, Location? securable)
        : this(eventType, securable) => this.previousStatus = previousStatus;

    public WorldMapSilo? GetSilo() => silo;

    public int GetTargetX() => nukeTargetX;

    public int GetTargetY() => nukeTargetY;

    public Location? GetSecurable() => securable;

    /// <summary>
    /// Gives the type's default value when no status was passed, which looks the same as that
    /// status passed on purpose.
    /// </summary>
    public CapitalCityStatusType GetPreviousStatus() => previousStatus;
}
