namespace Solvane.Game.CityScene;

/// <summary>Shows the vehicle that founds outposts for as long as the player has one at home.</summary>
public sealed class MOVController : Component
{
    private const float FadeDuration = 1;

    [Wired] public Image movImage = null!;
    [Wired] public Image shadowImage = null!;

    public static bool HasMOVItem() => Player.GetCurrentPlayer() is { } player && SharedMarchUtils.CountOutpostVehicles(player) > 0;

    public void UpdateStatus()
    {
        Tween.KillTarget(movImage);
        Tween.KillTarget(shadowImage);
        if (HasMOVItem())
        {
            Object.SetActive(true);
            SpriteResourceUtils.SetCarrierSprite(CarrierType.Build, movImage, level: 1);
            movImage.AlphaTo(1, FadeDuration);
            shadowImage.AlphaTo(1, FadeDuration);
            return;
        }

        movImage.AlphaTo(0, FadeDuration);
        shadowImage.AlphaTo(0, FadeDuration).OnComplete(() => Object.SetActive(false));
    }

    protected override void HandleStarted()
    {
        // While it is hidden it has to hear of the next one.
        this.ListenAlways(() => Player.GetCurrentPlayer()?.Inventory.InventoryEvent, (_, args) =>
        {
            // Without a name when the server has told what the player really has.
            if (args.itemSubtype is null or SharedItemDefines.MobileOutpostVehicleItem)
                UpdateStatus();
        });
        this.ListenAlways(hub => hub.MarchEvent, (_, args) =>
        {
            if (args.march.Intent == MarchIntent.Build)
                UpdateStatus();
        });
        UpdateStatus();
    }
}
