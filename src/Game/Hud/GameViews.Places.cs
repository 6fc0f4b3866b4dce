namespace Solvane.Game.Hud;

/// <content>What must be there before the world can be shown.</content>
public sealed partial class GameViews
{
    partial void PrepareWorld(ref bool isReady)
    {
        if (RealmUIStateController.CanPlace())
        {
            isReady = false;
            realmUIStateController?.Place(CityPlaceSource.World, () => ShowWorld());
            return;
        }

        BuildWorld(ref isReady);
        if (isReady && worldCamera == null)
        {
            isReady = false;
            LogUtils.LogWarning("This scene has no world map.");
        }
    }

    /// <summary>Builds the world map, if it does not stand yet.</summary>
    partial void BuildWorld(ref bool isReady);
}
