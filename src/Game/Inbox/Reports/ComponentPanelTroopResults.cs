/*
 * Fills one row of an army list in a battle report from a TroopLine, whose nulls choose the form
 * of the row. A null Subtype hides the picture and moves the name into its place, and a null
 * Deployed makes a bold heading without numbers. The two are tested apart, so a row can have
 * numbers but no picture.
 */
namespace Solvane.Game.Inbox;

/// <summary>Troops of one kind in a battle; without numbers the name of whose troops follow.</summary>
internal sealed record TroopLine(string? Name, long? Deployed = null, long Lost = 0, string? Subtype = null);

/// <summary>A line of an army.</summary>
[LanguageKeys]
public sealed class ComponentPanelTroopResults : Component
{
    private const string ShortDeployed = "short_deployed_text";
    private const string ShortLost = "short_lost_text";
    private const float NameHeight = 48;
    private const float NameIndent = 16;

    [Wired] private Image unitImage = null!;
    [Wired] private Label unitNameText = null!;
    [Wired] private Label deployedValue = null!;
    [Wired] private Label lostValue = null!;
    [Wired] private LayoutElement layout = null!;

    internal void Init(TroopLine line)
    {
        unitImage.Object.SetActive(line.Subtype != null);
        if (line.Subtype != null)
            SpriteResourceUtils.SetTroopPicture(line.Subtype, unitImage);
        else
            (layout.PreferredHeight, unitNameText.UIRect!.OffsetLow) = (NameHeight, unitNameText.UIRect!.OffsetLow with { X = NameIndent });
        unitNameText.Text = Label.Escape(line.Name ?? "");
        unitNameText.Bold = line.Deployed == null;
        unitNameText.Colour = line.Deployed == null ? TextUtils.highlightedColor : TextUtils.mainColor;
        deployedValue.Text = line.Deployed is { } deployed
            ? LanguageContext.GetText(ShortDeployed) + TextUtils.DisplayShortenedValue(deployed)
            : "";
        // Goes by Deployed and not by Lost, because Lost is 0 by default and a heading would
        // otherwise claim that nothing was lost.
        lostValue.Text = line.Deployed == null ? "" : LanguageContext.GetText(ShortLost) + TextUtils.DisplayShortenedValue(line.Lost);
        // Without losses the number takes the colour of the deployed one, so that only real losses
        // stand out.
        if (line.Lost == 0)
            lostValue.Colour = deployedValue.Colour;
    }
}
