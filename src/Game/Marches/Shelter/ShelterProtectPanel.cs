/*
 * Gives the shared shelter page its direction from city to shelter: the deployable units of the
 * home city are on offer, the free capacity limits them, and a ShelterUnitTask moves them. The
 * base class calls UpdateCapacityLabel at each refresh, which here also sets the blurbs, the icon
 * colours and the two buttons that lead to troop production.
 */
namespace Solvane.Game.Marches;

/// <summary>The troops of the city, which can hide as long as there is room.</summary>
public sealed class ShelterProtectPanel : ShelterPagePanel
{
    [Wired] private UIRect moveTroopsBlurb = null!;
    [Wired] private UIRect upgradeBunkerBlurb = null!;
    [Wired] private Button barracksButton = null!;
    [Wired] private Button factoryButton = null!;

    /// <summary>
    /// Without a home or a shelter this is 0, and the base class then disables its fill button, as
    /// nothing more can be chosen.
    /// </summary>
    public override long Room => Shelter?.GetFreeUnitCapacity(Player.GetCurrentPlayer()) ?? 0;

    protected override bool IsRecall => false;

    protected override IEnumerable<Unit> Troops => Player.GetCurrentHome()?.GetDeployableUnits() ?? [];

    protected override BaseTask CreateTask(Structure shelter, List<Unit> units) => new ShelterUnitTask(shelter, units);

    /// <summary>The colours tell whether the shelter is full already, not whether it will be.</summary>
    protected override void UpdateCapacityLabel(long selected)
    {
        long capacity = Shelter?.GetUnitCapacity(Player.GetCurrentPlayer()) ?? 0;
        long sheltered = Shelter?.GetTotalUnitCount() ?? 0;
        // With 900 of 1000 sheltered and 100 selected, the label adds up to 1000 of 1000, yet
        // there still is room until those troops have moved. Without a shelter both numbers are 0,
        // which counts as full.
        bool hasRoom = sheltered < capacity;
        capacityLabel.Text = $"{SharedCostUtils.LargeValueFormat(sheltered + selected)}/{SharedCostUtils.LargeValueFormat(capacity)}";
        capacityLabel.Colour = hasRoom ? TextUtils.highlightedColor : TextUtils.orangeColor;
        moveTroopsBlurb.Object.SetActive(hasRoom);
        upgradeBunkerBlurb.Object.SetActive(!hasRoom);
        bunkerIcon.Colour = cityIcon.Colour = hasRoom ? Colour.White : TextUtils.inactiveColor;
        Show(barracksButton, StructureType.Barracks);
        Show(factoryButton, StructureType.Factory);
    }

    private static Structure? Find(StructureType type) => Player.GetCurrentHome()?.GetHighestLevelStructureByBuildingType(type);

    private static void Show(Button button, StructureType type)
    {
        ButtonUtils.ChangeButtonType(Find(type) == null ? ButtonType.Disabled : ButtonType.PrimaryActive, button);
        OffNote.Set(button, LanguageContext.GetText("player_profile_needs_structure",
            LanguageContextHelper.GetStructureNameFromMold(type)));
    }

    private void OnTrainClick(StructureType type)
    {
        // Looked up anew at the click, since the structure may have changed after the button was
        // last drawn.
        if (Find(type) is not { } structure)
            return;
        UIController.Show<UnitProductionPanel>(window => window.SetStructure(structure));
    }
}
