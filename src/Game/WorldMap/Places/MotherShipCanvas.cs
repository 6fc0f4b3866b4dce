/*
 * Shows either the plate of the alliance that holds the capital or, while there is no such
 * alliance, the landmark's free plate. Init draws it from a location and schedules itself again
 * for the end of the lock time, while securable events only set off the fireworks.
 */
namespace Solvane.Game.WorldMap;

/// <summary>The capital landmark, and which alliance has it.</summary>
public sealed class MotherShipCanvas : Component
{
    /// <summary>
    /// With five volleys of 0.5 seconds and the preset pause of 2.2 after each, the show lasts
    /// about 13.5 seconds.
    /// </summary>
    private const int Volleys = 5;
    private const float VolleySeconds = 0.5f;

    [Wired] private Sprite controlledBackground = null!;
    [Wired] private Sprite securedBackground = null!;
    [Wired] private SceneObject canvas = null!;

    /// <summary>Its name, while nobody has it.</summary>
    [Wired] private SceneObject freePlate = null!;
    [Wired] private Image background = null!;
    [Wired] private Label statusText = null!;
    [Wired] private Image statusIcon = null!;
    [Wired] private FireworkSystem fireworks = null!;

    private Location? shown;

    public MotherShipCanvas() => this.Listen(hub => hub.SecurableEvent, (_, args) => Celebrate(args));

    public void Init(Location location)
    {
        shown = location;
        // A timer left from an earlier call must not outlive it, since the new location may have
        // another lock time or none.
        Cancel(nameof(EndPeace));
        // Nobody tells when it can be fought for again.
        if (location.LockTime - TimerManager.GetServerTimeSeconds() is > 0 and var peace)
            Schedule(nameof(EndPeace), peace + 1, EndPeace);
        CapitalCityStatusType state = AllianceUtils.GetMothershipState(location);
        // While the landmark is contested, an alliance that merely leads is not shown as its
        // holder.
        AllianceControl? leader = state == CapitalCityStatusType.Contested ? null : location.GetLeadingAlliance();
        canvas.SetActive(leader != null);
        freePlate.SetActive(leader == null);
        if (leader == null)
            return;
        background.Sprite = state == CapitalCityStatusType.Secured ? securedBackground : controlledBackground;
        SpriteResourceUtils.SetAllianceEmblemSprite(leader.networkAllianceIcon, statusIcon);
        statusText.Text = Label.Escape($"[{leader.networkAllianceTag}] {leader.networkAllianceName}");
        statusText.Colour = AllianceUtils.ColorOf(Player.GetCurrentPlayer()?.GetAlignmentWith(leader.Alliance));
    }

    /// <summary>
    /// Scheduled only by Init, which has set shown by then.
    /// </summary>
    private void EndPeace() => Init(shown!);

    private void Celebrate(SecurableEventArgs args)
    {
        // Only the step into Secured is celebrated; an event for a capital that was secured before
        // sets off nothing.
        if (args.eventType == SecurableEventType.CapitalCityStateChanged && args.GetPreviousStatus() != CapitalCityStatusType.Secured
            && args.GetSecurable() is { } capital && AllianceUtils.GetMothershipState(capital) == CapitalCityStatusType.Secured)
            fireworks.PerformVolleys(Volleys, VolleySeconds);
    }
}
