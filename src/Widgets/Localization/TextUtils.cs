using System.Globalization;

namespace Solvane.Widgets.Localization;

/// <summary>Tagged texts in the game's colours.</summary>
public static partial class TextUtils
{
    /// <summary>The unit in which the world map tells distances.</summary>
    public static string Kilometres => LanguageContext.GetText("kilometres_short");

    private static string Language => CultureInfo.CurrentCulture.TwoLetterISOLanguageName;

    /// <summary>The text between colour tags. Players' words must be escaped before.</summary>
    public static string ColorTag(string? text, string hexColour) => SharedTextUtils.ColorTag(text ?? "", hexColour);

    /// <summary>The text of a language key between colour tags.</summary>
    public static string ColourTagLanguage(string key, string hexColour) =>
        ColorTag(LanguageContext.GetText(key), hexColour);

    /// <summary>"GROSSANGRIFF" for "Großangriff": the German letter has no capital that everyone knows, and stays small.</summary>
    public static string Capitals(string? text) =>
        text?.ToUpper(CultureInfo.CurrentCulture).Replace("ß", "SS", StringComparison.Ordinal) ?? "";

    public static string AddBoldTags(string? text) => $"<b>{text}</b>";

    /// <summary>What a sentence is about, such as its number.</summary>
    public static string Highlight(string? text) => AddBoldTags(ColorTag(text, highlightedHex));

    /// <summary>"Level 3"</summary>
    public static string Level(long level) => $"{LanguageContext.GetText("level_generic_text")} {level}";

    /// <summary>"Private Vale, level 3"</summary>
    public static string AtLevel(string? name, long level) => LanguageContext.GetText("rally_target_level_format", level, name);

    /// <summary>"12.5 km"</summary>
    public static string Distance(double kilometres) => string.Create(CultureInfo.CurrentCulture, $"{kilometres:0.#} {Kilometres}");

    /// <summary>"12.5 km from your city"</summary>
    public static string FromHome(double kilometres) => Distance(kilometres) + LanguageContext.GetText("distance_from_facility");

    /// <summary>"Troops: 250"</summary>
    public static string Named(string? name, object? value) => $"{Heading(name)} {value}";

    /// <summary>"Troops:"; French parts the colon from its word.</summary>
    public static string Heading(string? name) => Language == "fr" ? name + "\u00a0:" : name + ":";

    /// <summary>
    /// "Attacked by Vex!"; French parts the mark from its word, and Spanish also begins with one. Where a language has to say it as
    /// "Target: Vex", it is no exclamation.
    /// </summary>
    public static string Exclaimed(string words) => words.Contains(": ", StringComparison.Ordinal) ? words + "." : Language switch
    {
        "fr" => words + "\u00a0!",
        "es" => $"¡{words}!",
        _ => words + "!",
    };

    /// <summary>"You have: 2 x New Name", where no picture tells what the item is.</summary>
    public static string Owned(string itemSubtype, long count) =>
        $"{LanguageContext.GetText("have_text")}{ColorTag(SharedCostUtils.LargeValueFormat(count), highlightedHex)} x {LanguageContextHelper.GetNameFromMold("item", itemSubtype)}";

    /// <summary>
    /// "40 Shards", or "Esquirlas: 40" in languages where the name would have to bend. Names are plurals, so a single one stands
    /// behind everywhere: "Marches: + 1".
    /// </summary>
    public static string Amount(string amount, string? name) =>
        amount is "1" or "+ 1" ? Named(name, amount) : LanguageContext.GetText("amount_of", amount, name);

    /// <summary>
    /// "+ 10% Research speed". Elsewhere "Forschungstempo + 10%": names of bonuses would have to bend behind a number, and with a colon
    /// they could not stand in a sentence.
    /// </summary>
    public static string Bonus(string amount, string? name) => Language == "en" ? Amount(amount, name) : $"{name} {amount}";

    /// <summary>What is paid: short where that leaves nothing out, such as "1.4K", but "1,265".</summary>
    public static string Price(long price) =>
        SharedTextUtils.ToString(price).TrimEnd('0').Length > 3 ? SharedCostUtils.LargeValueFormat(price) : DisplayShortenedValue(price);

    /// <summary>"+1,500"; nothing where nothing was gained.</summary>
    public static string Gain(long gain) => gain > 0 ? "+" + SharedCostUtils.LargeValueFormat(gain) : "";

    /// <summary>A place of the world map: "[120, 48]"</summary>
    public static string Tile(long x, long y) => $"[{x}, {y}]";

    /// <summary>The same as marches, rallies and the inbox write it: "(120, 48)"</summary>
    public static string MarchTile(long x, long y) => $"({x}, {y})";

    /// <summary>"Farmland (120, 48)", or the tile alone where nothing has a name.</summary>
    public static string AtMarchTile(string? name, long x, long y) => $"{StringUtils.Isolate(name ?? "")} {MarchTile(x, y)}".TrimStart();

    public static string ColorRarityText(string? text, int rarity)
    {
        if (rarity >= 0 && rarity < rarityHexes.Length)
            return ColorTag(text, rarityHexes[rarity]);
        LogUtils.LogWarning("Item rarirty = " + rarity);
        return "NA";
    }

    /// <summary>The colour of a rank band, from the first place down.</summary>
    public static Colour SafeGetRankColour(int index)
    {
        if (index >= 0 && index < RankColours.Length)
            return RankColours[index];
        LogUtils.LogError($"Tried to get invalid colour [index={index}]");
        return RankColours[^1];
    }

    public static string DisplayShortenedValue(long value, bool invert = false) => SharedFormatUtils.DisplayShortenedValue(value, invert);
}
