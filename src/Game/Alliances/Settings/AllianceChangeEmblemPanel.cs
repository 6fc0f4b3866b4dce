/*
 * Lets the player choose an emblem and sends it as an edit of the alliance's icon; opening the
 * window and the BeginAnewWith callback both start from the present emblem.
 */
namespace Solvane.Game.Alliances;

/// <summary>Gives the alliance another emblem.</summary>
[LanguageKeys]
public sealed class AllianceChangeEmblemPanel : AllianceSettingPanel
{
    private const string Current = "current_emblem_label";
    private const string New = "set_new_emblem_label";

    [Wired] private EmblemChoice emblems = null!;
    [Wired] private Image currentlySelectedEmblem = null!;
    [Wired] private Label currentlySelectedLabel = null!;

    public AllianceChangeEmblemPanel() => BeginAnewWith(AllianceSetting.Icon, ShowEmblem);

    protected override void HandleEnabled()
    {
        // Otherwise the emblem picked so far stays.
        if (IsOpening)
            ShowEmblem();
    }

    private void ShowEmblem()
    {
        emblems.Show(Own?.Icon ?? 0, isCurrent: true);
        UpdateSelection(emblems.Index);
    }

    private void UpdateSelection(int index)
    {
        SpriteResourceUtils.SetAllianceEmblemSprite(index, currentlySelectedEmblem);
        // With emblem 3 in use, index 3 is labelled as current and 4 as new.
        currentlySelectedLabel.Text = LanguageContext.GetText(index == Own?.Icon ? Current : New);
    }

    private void ChangeEmblemOnClick() => Apply(new AllianceEditTask(AllianceSetting.Icon, emblems.Index));
}
