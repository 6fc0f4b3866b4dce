/*
 * Flies a ship in a straight line over the city when a notification reports that the player's home
 * city was scouted. OnNotification filters the reports and calls Begin, which sets the ship's
 * picture and starts the flight if none is running; HandleFrame moves the ship on and ends the
 * flight near endPosition. Both start and end go through Show, which keeps the state, the beam's
 * visibility and the return to startPosition together.
 */
namespace Solvane.Game.CityScene;

/// <summary>An enemy's ship that crosses the sky once when somebody scouts the city.</summary>
public sealed class ScoutEffectController : Component
{
    public enum ScoutEffectState
    {
        Idle = 0,
        Scouting = 1,
    }

    [Wired] public Image dropshipSprite = null!;

    /// <summary>The beam, which is all that is seen of the scout.</summary>
    [Wired] public ScanningBeamController scanningBeamController = null!;

    /// <summary>Units a second.</summary>
    [Wired] public float traverseSpeed = 30;
    [Wired] public Vector3 startPosition = new(-1800, 950, 945);
    [Wired] public Vector3 endPosition = new(700, -650, 945);

    public ScoutEffectState scoutState = ScoutEffectState.Idle;

    /// <summary>Sends a ship, unless one is on its way.</summary>
    public void Begin(CarrierType carrier, int level)
    {
        // Set before the state is checked, so a second scout during a flight changes the picture
        // of the ship under way without sending it back to the start.
        SpriteResourceUtils.SetCarrierSprite(carrier, dropshipSprite, level);
        if (scoutState == ScoutEffectState.Idle)
            Show(ScoutEffectState.Scouting);
    }

    protected override void HandleStarted() =>
        this.ListenAlways(() =>
            (GameClient.GetManager()?.GetGameSession() as CoreGameSession)?.NetworkEventHandler.NotificationEvents, OnNotification);

    protected override void HandleFrame()
    {
        if (scoutState != ScoutEffectState.Scouting)
            return;
        float step = traverseSpeed * Clock.Delta;
        // The direction comes from the two fixed points, not from the ship's place. With the
        // default values the way is about 2968 units, or some 99 seconds at 30 units a second.
        Transform.LocalPosition += Vector3.Normalize(endPosition - startPosition) * step;
        // The radius grows with the step: a frame of 0.02 seconds moves 0.6 units and ends the
        // flight within 1.2 units of the end.
        if (EngineMathUtils.IsBeyondEnd(startPosition, endPosition, Transform.LocalPosition)
            || EngineMathUtils.IsInRadius(Transform.LocalPosition, endPosition, step * 2))
            Show(ScoutEffectState.Idle);
    }

    private void OnNotification(object? sender, AbstractNotificationEvent args)
    {
        if (args is not NetworkNotificationEvent { BaseNotification: ScoutedNotification report }
            || Player.GetCurrentPlayer() is not { } player)
            return;
        if (player.GetCity(report.destinationX, report.destinationY) is not { } city)
        {
            LogUtils.LogWarning("Enemy Scout sent to invalid city.");
            return;
        }

        if (EnumUtils.GetCityType(city.subtype) != CityType.home)
            return;
        Begin(EnumUtils.GetCarrierType(report.carrierSubtype), report.carrierLevel);
    }

    private void Show(ScoutEffectState state)
    {
        scoutState = state;
        scanningBeamController.Object.SetActive(state == ScoutEffectState.Scouting);
        Transform.LocalPosition = startPosition;
    }
}
