using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Heroes;

/// <summary>What windows say about a piece of gear, the same everywhere.</summary>
public static class GearTexts
{
    private const string Star = " ★";

    public static bool IsAtMaxLevel(this Item gear) => gear.Level == gear.GetMaxLevel();

    public static string NameOf(Item gear) => GetServerLanguageEntry(gear.Name) ?? "";

    public static string Level(int level) => $"{GetGuiLanguageEntry("~gui_level_1")} {level}";

    /// <summary>What the armory must be: "Hero armory, level 13"</summary>
    public static string Armory(int level) => TextUtils.AtLevel(GetGuiLanguageEntry("~gui_hero_armory"), level);

    /// <summary>In the colour of the rarity when the gear cannot get any better.</summary>
    public static string LevelNumber(Item gear) => gear.IsAtMaxLevel() ? InItsColour(gear, $"{gear.Level}") : $"{gear.Level}";

    public static string Rarity(Item gear) => InItsColour(gear, EnumUtils.GetItemRarityName(gear.Rarity));

    public static string RarityAndLevel(Item gear) =>
        $"{Rarity(gear)} • {Level(gear.Level)}" + (gear.IsAtMaxLevel() ? InItsColour(gear, Star) : "");

    public static string InItsColour(Item gear, string? text) => TextUtils.ColorRarityText(text, gear.Rarity);

    public static string NameOf(Attribute attribute) =>
        GameScene.GetAttributeNames(EnumUtils.GetAttributeNameType(attribute.subtype)) ?? "";

    public static string Value(Attribute attribute) => "+" + TextUtils.DisplayShortenedValue(attribute.Value);

    /// <summary>A share as a gain, also where it saves something.</summary>
    public static string Value(Stat stat) => stat.Modifier != 0
        ? FormatUtils.DisplayModifierAsPositiveDecimalPercentage(stat.Modifier)
        : TextUtils.DisplayShortenedValue((long)stat.Value);

    /// <summary>How many bonuses a level gives; empty without any.</summary>
    public static string Buffs(ItemLevel? level) =>
        level?.stats.Count > 0 ? $"+{BuffUtils.ConcatenateStats(level.stats).Count} {GetGuiLanguageEntry("~gui_buffs")}" : "";

    public static string SetTitle(Item gear, ItemSet set) =>
        InItsColour(gear, GearSetTypeConverter.GetSetTitle(GearSetTypeConverter.GetGearEquipmentSetType(set.subtype)));

    /// <summary>"+12" or "-12"</summary>
    public static string Difference(int value) => (value < 0 ? "-" : "+") + TextUtils.DisplayShortenedValue(Math.Abs((long)value));

    /// <summary>
    /// What a set gives, each bonus with the number of pieces that first brings it. More pieces can raise it; the higher one then counts
    /// in place of the lower.
    /// </summary>
    /// <param name="set">Whose bonuses to tell.</param>
    /// <param name="reached">What the hero has of it now.</param>
    public static IEnumerable<(string Name, string Value, bool Counts)> SetBonuses(ItemSet set, ItemSetBonus? reached) => set.bonuses
        .SelectMany((bonus, pieces) => bonus.stats.Select(stat => (Name: GetServerLanguageEntry(stat.Name), Pieces: pieces, Stat: stat)))
        .Where(line => !string.IsNullOrEmpty(line.Name))
        .DistinctBy(line => (line.Name, line.Stat.Value, line.Stat.Modifier))
        .Select(line => ($"({line.Pieces}) {line.Name}", SetValue(line.Stat), reached?.stats.Exists(
            stat => (stat.subtype, stat.Value, stat.Modifier) == (line.Stat.subtype, line.Stat.Value, line.Stat.Modifier)) == true));

    private static string SetValue(Stat stat) =>
        stat.Modifier > 0 ? "+" + FormatUtils.DisplayModifierAsNeutralPercentage(stat.Modifier)
        : stat.Value > 0 ? "+" + SharedCostUtils.LargeValueFormat((long)stat.Value)
        : FormatUtils.DisplayModifierAsNeutralPercentage(stat.Modifier);
}
