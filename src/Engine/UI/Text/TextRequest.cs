using System.Globalization;

namespace Solvane.Engine;

/// <summary>A text with all that decides how its letters lie.</summary>
/// <param name="Width">Lines wrap there; 0 never wraps.</param>
/// <param name="Side">0 for lines that begin at the left, 0.5 for centred ones, 1 for those that end at the right.</param>
/// <param name="Lines">The last of so many lines ends with an ellipsis if there is more; 0 shows all.</param>
internal readonly record struct TextRequest(
    string Text, string Font, float Size, bool Bold, float Width, float Side, int Lines = 0)
{
    /// <summary>Whether the language of the moment writes "50 %", and not "50%".</summary>
    public static bool IsPercentApart => CultureInfo.CurrentCulture.NumberFormat.PercentPositivePattern == 0;

    /// <summary>The same for this text.</summary>
    public bool PartsPercent { get; } = IsPercentApart;
}
