/*
 * Switches the chip's pulse on while the player has a free spin, checking again when enabled, on
 * minigame events and when a day begins.
 */
namespace Solvane.Game.Hud;

/// <summary>The button of the den. It moves while a free spin waits.</summary>
public sealed class CasinoHUDPanel : Component
{
    [Wired] private Pulse casinoChip = null!;

    public CasinoHUDPanel()
    {
        this.Follow(hub => hub.MinigameEvent, UpdateFreeSpin);
        this.WhenDayBegins(UpdateFreeSpin);
    }

    protected override void HandleEnabled() => UpdateFreeSpin();

    private void UpdateFreeSpin()
    {
        bool isFree = Player.GetCurrentPlayer()?.HasFreeSpin() == true;
        if (isFree == casinoChip.Enabled)
            return;
        casinoChip.SetEnabled(isFree);
        // A pulse that is stopped midway would otherwise leave the chip at an odd size.
        casinoChip.Transform.LocalScale = Vector3.One;
    }
}
