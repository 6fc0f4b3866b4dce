namespace Solvane.Game.Realms;

/// <summary>Says what the player needs before there is room for another outpost, and leads there.</summary>
public sealed class OutpostSlotRequired : WindowPanel
{
    [Wired] private Label informationText = null!;
    [Wired] private Label buttonText = null!;

    public override bool BlockInput => true;

    private static bool HasEngineering =>
        Player.GetCurrentHome()?.GetHighestLevelStructureByBuildingType(StructureType.Engineering) != null;

    protected override void HandleEnabled()
    {
        informationText.Text = HasEngineering ? LanguageContext.GetText("unlock_outpost_slot") : DescribeMissingBay();
        buttonText.Text = LanguageContext.GetText(HasEngineering ? "view_outposts" : "closet_text");
    }

    /// <summary>And which headquarters allows one, while this one does not.</summary>
    private static string DescribeMissingBay() => LanguageContext.GetText("engineering_bay_required")
        + (StructurePanel.FindMissingAllowance(StructureType.Engineering) is { } missing
            ? $"\n{TextUtils.ColorTag(missing, TextUtils.secondary2Hex)}"
            : "");

    private void OnButtonClick()
    {
        if (HasEngineering)
            UIController.Show<OutpostEngineeringPanel>();
        else
            ActivityManager.Back();
    }
}
