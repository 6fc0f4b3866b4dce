/*
 * Draws the leading alliance with its points and its dropships weighed against those of the
 * others, or a plain text when there is no lead. Init and EmptyInit each reset what the other
 * leaves visible, so the same component can switch between them.
 */
namespace Solvane.Game.Realms;

/// <summary>The alliance that leads the fight for the capital, and whether it keeps the upper hand.</summary>
[LanguageKeys]
public sealed class WonderLeadContenderComponent : Component
{
    private const string NoLeadingAlliance = "no_leading_alliance";

    [Wired] private Label allianceTag = null!;
    [Wired] private Label allianceName = null!;
    [Wired] private Label dropshipQuantity = null!;
    [Wired] private Label pointsValue = null!;
    [Wired] private SceneObject numbers = null!;
    [Wired] private Image statusArrow = null!;
    [Wired] private Button allianceButton = null!;

    /// <summary>
    /// Keeps its last value after EmptyInit, when ShowLead has turned off the button that reads it.
    /// </summary>
    private long allianceUid;

    public void Init(AllianceControl lead, int friendlyDropships, int enemyDropships)
    {
        allianceUid = lead.Alliance;
        // The tag and the name are escaped so that markup characters in them show as text.
        allianceTag.Text = Label.Escape($"({lead.networkAllianceTag})");
        allianceTag.Colour = AllianceUtils.AllianceColor(Player.GetCurrentPlayer(), lead.networkAllianceTag);
        allianceName.Text = Label.Escape(lead.networkAllianceName ?? "");
        // EmptyInit leaves the inactive colour on this label.
        allianceName.Colour = Colour.White;
        dropshipQuantity.Text = SharedTextUtils.ToString(friendlyDropships);
        pointsValue.Text = SharedCostUtils.LargeValueFormat(lead.Points);
        bool isWinning = friendlyDropships > enemyDropships;
        // Equal numbers hide the arrow: 4 against 4 shows none, 5 against 4 shows it up and 3
        // against 4 down.
        statusArrow.Object.SetActive(friendlyDropships != enemyDropships);
        SpriteResourceUtils.SetBundleSprite(isWinning ? "glyph_up" : "glyph_down", statusArrow);
        statusArrow.Colour = isWinning ? TextUtils.greenColor : TextUtils.redOrangeColor;
        ShowLead(true);
    }

    /// <summary>Nobody has a point yet.</summary>
    public void EmptyInit()
    {
        allianceTag.Text = "";
        allianceName.Text = LanguageContext.GetText(NoLeadingAlliance);
        allianceName.Colour = TextUtils.inactiveColor;
        statusArrow.Object.SetActive(false);
        ShowLead(false);
    }

    private void ShowLead(bool shown)
    {
        numbers.SetActive(shown);
        allianceButton.Interactable = shown;
    }

    private void OnAllianceButtonClick() => AllianceJoinPanel.Open(allianceUid);
}
