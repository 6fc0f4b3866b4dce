/*
 * Gathers the keys of language texts that are used in several places, as one part of TextUtils.
 * The constants hold keys, not words, so they have to go through a lookup such as
 * LanguageContext.GetText before they are shown. In raritiesArray the position is the rarity
 * itself, so an entry put in the middle would rename all that follow.
 */
namespace Solvane.Game.Localization;

[LanguageKeys]
public static partial class TextUtils
{
    /// <summary>
    /// Each value has to match a key in the language data exactly. As constants they are copied
    /// into the assemblies that use them, which need a rebuild after a change.
    /// </summary>
    public const string nowText = "event_now";
    public const string bonusShards = "bonus_shards";
    public const string itemRequestToolTipHeader = "item_request_tool_tip_header";
    public const string itemDonateToolTipHeader = "item_donate_tool_tip_header";
    public const string noAllianceNoitemsHeader = "item_request_with_no_alliance_header";
    public const string noAllianceNoitems = "item_request_with_no_alliance";
    /// <summary>
    /// Name and key differ in several of these, so trace a text by its key and not by the
    /// constant's name.
    /// </summary>
    public const string allianceItemToastHelp = "alliance_item_request_header";
    public const string allianceHelpRequest = "alliance_help_request";
    public const string allianceToastHelp = "alliance_toast_header";
    public const string objectiveString = "objective_text";
    public const string neutralString = "neutral_text";
    public const string friendlyString = "friendly_text";
    public const string enemyString = "enemy_text";
    public const string territoryString = "territory_text";
    public const string availableCurrencyString = "available_currency";
    public const string unitsListTitle = "notification_march_units";
    public const string buildButtonText = "tutorial_1_build_button";
    public const string tapExteriorPlotText = "tutorial_tap_exterior_plot";
    public const string tapBarracksPlotText = "tutorial_barracks_plot";
    public const string tapWallPlotText = "tutorial_wall_plot";
    public const string tapHQText = "tutorial_tap_hq";
    public const string upgradeButtonText = "tutorial_upgrade_button";

    /// <summary>The names of the rarities, from basic (0) to prototype (5).</summary>
    public static readonly string[] raritiesArray =
        ["rarity_core", "rarity_uncommon", "rarity_rare", "rarity_epic", "rarity_augmented", "rarity_prototype"];
}
