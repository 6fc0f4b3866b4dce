/*
 * Shows the shield sign while the player's home city has a shield, and counts down to its end.
 * Buff events, the player's init event and enabling the panel lead to the same refresh, which
 * reads the city anew.
 */
namespace Solvane.Game.Hud;

/// <summary>A sign that nobody can attack the city, and how long.</summary>
public sealed class CityShieldHUDPanel : Component
{
    [Wired] private SceneObject shieldContainer = null!;
    [Wired] private Label remainingText = null!;

    private readonly Countdown countdown;

    public CityShieldHUDPanel()
    {
        countdown = new Countdown(this);
        this.Follow(hub => hub.CityBuffEvent, RefreshHUD);
        this.Follow(() => GameClient.Session?.PlayerInitEvent, RefreshHUD);
    }

    public void RefreshHUD()
    {
        City? home = Player.GetCurrentHome();
        // Without a home the comparison is with null, so the sign is hidden.
        shieldContainer.SetActive(home?.HasShield() == true);
        if (home?.HasShield() == true)
            countdown.Until(() => home.ShieldExpireTime, remainingText);
    }

    protected override void HandleEnabled() => RefreshHUD();
}
