namespace Solvane.Game.CityScene;

/// <content>Light over what has just been finished.</content>
public sealed partial class WorldUIController
{
    public const float CelebrationDelay = 1;

    /// <summary>The light over the headquarters is the largest.</summary>
    private const float SmallLight = 0.6f;

    private void OnResearchEvent(ResearchEventArgs args)
    {
        UpdateOverlays();
        if (args.EventType == ResearchEventType.ResearchCompleted && Player.GetCurrentHome()?.GetStructureByBuildingType(StructureType.ResearchLab) is { } lab)
            ShowLight(lab, SmallLight);
    }

    private void ShowFinished(Structure structure)
    {
        bool isHeadquarters = structure.IsStructureType(StructureType.Headquarters);
        // A tutorial that has led here goes on at once, and may be over in a moment.
        if (!ShowLight(structure, isHeadquarters ? 1 : SmallLight) || !isHeadquarters || UIController.IsTutorialInProgress())
            return;
        // The window would cover the light.
        Schedule("Celebrate", CelebrationDelay, () => UIController.Window<HeadquartersUpgradePanel>()?.Show());
    }

    /// <returns>False for a structure that does not stand in the city.</returns>
    private bool ShowLight(Structure structure, float size)
    {
        if (SlotController.GetSlotController()?.Get(structure) is not { } slot)
            return false;
        Animator effect = SceneObject.Clone(hqUpgradeEffectTemplate, slot.Transform);
        effect.Transform.LocalScale *= size;
        SceneObject.Destroy(effect.Object, effect.ClipLength("rise"));
        return true;
    }
}
