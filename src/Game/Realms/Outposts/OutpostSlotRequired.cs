namespace Solvane.Game.Realms;

/// <summary>Says what the player needs before there is room for another outpost, and leads there.</summary>
public sealed class OutpostSlotRequired : WindowPanel
{
    [Wired] private Label informationText = null!;
    [Wired] private Label buttonText = null!;

    public override bool BlockInput => true;

    private static bool HasEngineering => Player.GetCurrentHome()?.GetHighestLevelStructureByBuildingType(StructureType.Engineering) != null;

    protected override void HandleEnabled()
    {
        informationText.Text = LanguageContext.GetText(HasEngineering ? "unlock_outpost_slot" : "engineering_bay_required");
        buttonText.Text = LanguageContext.GetText(HasEngineering ? "view_outposts" : "closet_text");
    }

    private void OnButtonClick()
    {
        if (HasEngineering)
            ActivityManager.Show(UIController.Window<OutpostEngineeringPanel>(), true);
        else
            ActivityManager.Back();
    }
}
