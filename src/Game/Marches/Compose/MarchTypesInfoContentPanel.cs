/*
 * Fills a scroll view from CustomDropdown.Intents when the panel is enabled, one row for each
 * intent, and leaves it to the row's Init to show what that intent means.
 */
namespace Solvane.Game.Marches;

/// <summary>Explains what attacks on players are good for.</summary>
public sealed class MarchTypesInfoContentPanel : SolvaneContentPanel
{
    [Wired] private UIRect scrollView = null!;
    [Wired] private MarchTypeRow rowTemplate = null!;

    private readonly RowList<MarchTypeRow, MarchIntent> rows = new();

    protected override void SetHeader() => GetWindow()?.SetHeaderText(LanguageContext.GetText("attack_deployment_types"), true);

    protected override void HandleEnabled() =>
        rows.Fill(scrollView, rowTemplate, CustomDropdown.Intents, (row, intent) => row.Init(intent));
}
