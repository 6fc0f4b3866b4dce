/*
 * Reads two typed coordinates and jumps to that tile in the realm that is looked at. The static
 * validators hold the rule for a legal number, from 0 to one less than the map's size, or than
 * NumTiles while there is no terrain. The button is enabled only if both fields validate, but the
 * Enter key reaches OnGoToClick without it.
 */
using System.Globalization;
using Terrain = Solvane.GameModel.WorldMap.WorldMap;

namespace Solvane.Game.WorldMap;

/// <summary>Two numbers, and the way to the tile that they name.</summary>
[LanguageKeys]
public sealed class GoToPanel : Component
{
    private const string NoSuchTile = "goto_no_such_tile";
    private const string MapEnds = "goto_map_ends";

    [Wired] private InputFieldCustomised xInputField = null!;
    [Wired] private InputFieldCustomised yInputField = null!;
    [Wired] private Button gotoButton = null!;

    private static Terrain? Map => WorldMapBuilder.GetTerrain();

    /// <summary>Whether the text names a column of the map.</summary>
    public static bool ValidateX(string text, out int value) =>
        ValidateValue(text, out value) && value < (Map?.width ?? InputFieldCustomised.NumTiles);

    public static bool ValidateY(string text, out int value) =>
        ValidateValue(text, out value) && value < (Map?.height ?? InputFieldCustomised.NumTiles);

    /// <summary>
    /// "-1" parses and then fails the range test, and "+5" counts as 5; empty text, spaces and
    /// decimals do not parse at all.
    /// </summary>
    public static bool ValidateValue(string text, out int value) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out value) && value >= 0;

    protected override void HandleEnabled()
    {
        // Both fields are reset before the button state is worked out, or text from the last visit
        // would decide it.
        xInputField.ResetField();
        yInputField.ResetField();
        UpdateGoToButtonState();
        xInputField.Select();
    }

    private void UpdateGoToButtonState() => gotoButton.Interactable = xInputField.Validate() && yInputField.Validate();

    private void OnGoToEnter(EndOfEdit end)
    {
        // Enter after the first number leads to the second field while that is empty, and only
        // then to the jump.
        if (end.Submitted && yInputField.Text.Length == 0)
            yInputField.Select();
        else if (end.Submitted)
            OnGoToClick();
    }

    private void OnGoToClick()
    {
        // The numbers are checked again because Enter does not ask whether the button is enabled.
        // An empty field is passed over in silence; two filled ones that name no tile bring up the
        // note.
        if (ValidateX(xInputField.Text, out int x) & ValidateY(yInputField.Text, out int y))
            MapJump.Within(x, y);
        else if (xInputField.Text.Length > 0 && yInputField.Text.Length > 0)
            FrameNotes.Of(this)?.Show(LanguageContext.GetText(NoSuchTile),
                LanguageContext.GetText(MapEnds, InputFieldCustomised.NumTiles - 1));
    }
}
