/*
 * Gathers the language keys that belong to the text helpers of this partial class. The strings are
 * keys, so they need a lookup before display, for instance through ColourTagLanguage, which also
 * colours the text.
 */
namespace Solvane.Widgets.Localization;

[LanguageKeys]
public static partial class TextUtils
{
    public const string nowText = "event_now";
    public const string bonusShards = "bonus_shards";
    public const string itemRequestToolTipHeader = "item_request_tool_tip_header";
    /// <summary>
    /// Header for the message whose body is the next key; the two belong together.
    /// </summary>
    public const string noAllianceNoitemsHeader = "item_request_with_no_alliance_header";
    public const string noAllianceNoitems = "item_request_with_no_alliance";
    public const string neutralString = "neutral_text";
    public const string friendlyString = "friendly_text";
    public const string enemyString = "enemy_text";
    public const string territoryString = "territory_text";
    public const string availableCurrencyString = "available_currency";
    /// <summary>
    /// The constant's name does not mirror its key, so search for both when changing one.
    /// </summary>
    public const string unitsListTitle = "notification_march_units";
    /// <summary>
    /// The keys of these three plots differ in form: only this one contains "tap".
    /// </summary>
    public const string tapExteriorPlotText = "tutorial_tap_exterior_plot";
    public const string tapBarracksPlotText = "tutorial_barracks_plot";
    public const string tapWallPlotText = "tutorial_wall_plot";

    /// <summary>The names of the rarities, from basic (0) to prototype (5).</summary>
    public static readonly string[] raritiesArray =
        ["rarity_core", "rarity_uncommon", "rarity_rare", "rarity_epic", "rarity_augmented", "rarity_prototype"];
}
