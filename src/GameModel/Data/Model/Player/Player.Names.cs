using System.Globalization;
using System.Text.RegularExpressions;

namespace Solvane.GameModel.Data;

/// <content>Names, and what stands for them until a player has chosen one.</content>
public partial class Player
{
    private const string Unnamed = "Player#";
    private const char EmojiJoiner = '\u200D';

    /// <summary>One or two words of 3 to 16 characters together, at least 3 of which can be seen.</summary>
    public static bool IsValidName(string? value) =>
        !string.IsNullOrEmpty(value)
        && !StringUtils.ContainsControlCharacters(value)
        && !value.Any(one => char.GetUnicodeCategory(one) == UnicodeCategory.Format && one != EmojiJoiner)
        && new StringInfo(value).LengthInTextElements <= NameMaxLength
        && new StringInfo(StringUtils.ToVisible(value)).LengthInTextElements >= NameMinLength
        && Regex.IsMatch(value, NamePattern);

    public static string GetDisplayName(long playerId) =>
        SharedPlayerUtils.GetServiceNoErrors<IPlayerService>()?.ConvertToDisplayName(playerId)
        ?? Unnamed + playerId.ToString(CultureInfo.InvariantCulture);

    /// <summary>The name, unless it is a mere number.</summary>
    public static string? GetDisplayName(string? name) => CommonTextUtils.IsNumeric(name) ? DisplayNumber(name!) : name;

    /// <summary>The name, unless it is just the player's id.</summary>
    public static string? GetDisplayName(string? name, long playerUid) =>
        SharedPlayerUtils.IsNameUID(name, playerUid) ? DisplayNumber(name!) : name;

    public string? GetDisplayName() => GetDisplayName(Name, UniqueId);

    public override string ToString() => GetDisplayName() ?? "";

    private static string DisplayNumber(string name) =>
        SharedPlayerUtils.GetServiceNoErrors<IPlayerService>()?.ConvertToDisplayName(name) ?? Unnamed + name;
}
