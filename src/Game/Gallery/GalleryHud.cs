namespace Solvane.Game.Gallery;

/// <summary>Shows every place of the HUD, whatever is behind it.</summary>
public sealed class GalleryHud : Component
{
    protected override void HandleStarted()
    {
        List<HudPlace> places = [];
        UIController.GetUIController()!.Object.GetAll(places, inactive: true);
        foreach (HudPlace place in places)
        {
            place.IsAlwaysShown = true;
            place.Refresh();
        }
    }
}
