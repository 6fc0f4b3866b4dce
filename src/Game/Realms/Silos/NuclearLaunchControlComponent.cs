namespace Solvane.Game.Realms;

/// <summary>A silo of the player's alliance: how long it is theirs, and whether it can launch.</summary>
[LanguageKeys]
public sealed class NuclearLaunchControlComponent : Component
{
    private const string Ready = "missile_ready_caps";
    private const string Arming = "silo_arming_caps";
    private const string Fired = "silo_fired_caps";

    [Wired] private Label siloName = null!;
    [Wired] private Label timer = null!;
    [Wired] private Label siloStatus = null!;

    private readonly Countdown countdown;
    private WorldMapSilo? silo;

    public NuclearLaunchControlComponent() =>
        countdown = new Countdown(this, "RefreshTimer") { Format = RealmTimes.UntilLoss, Ticked = ShowStatus };

    /// <param name="shown">The silo.</param>
    /// <param name="onLost">Called when the alliance no longer holds it.</param>
    public void Init(WorldMapSilo shown, Action onLost)
    {
        silo = shown;
        siloName.Text = SiloTexts.GetName(shown);
        countdown.Start(shown.GetRemainingTime, timer, onLost);
    }

    private void ShowStatus()
    {
        (string status, siloStatus.Colour) = silo!.CanLaunchNuke() ? (Ready, TextUtils.greenColor)
            : silo.GetNukes() == 0 ? (Fired, TextUtils.inactiveColor)
            : (Arming, TextUtils.orangeColor);
        siloStatus.Text = LanguageContext.GetText(status);
    }
}
