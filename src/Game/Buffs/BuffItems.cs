/*
 * Finds the text for a boost item by cutting its subtype down to a kind and asking for a fixed
 * text, the item's own description or that of the buff it gives.
 */
using System.Text.RegularExpressions;

namespace Solvane.Game.Buffs;

/// <summary>What an item does to the player, said in the words of the boost that it gives.</summary>
[LanguageKeys]
internal static partial class BuffItems
{
    private const string AttackDescription = "ui_dummy_buff_attack_description";
    private const string DefenseDescription = "ui_dummy_buff_defense_description";

    public static string Describe(Item item)
    {
        string? kind = SharedItemUtils.ChopValue(SharedItemUtils.TrimItemSubtype(item.subtype));
        // Kinds must match exactly. A currency boost takes its resource from the full subtype: one
        // that contains currency2 asks for the buff currency2_generate_modifier.
        string? text = kind switch
        {
            "combat_attack_boost" => LanguageContext.GetText(AttackDescription),
            "combat_defense_boost" => LanguageContext.GetText(DefenseDescription),
            "antiscout" or "shield" or "fake_army" => GameScene.GetItemDescription(EnumUtils.GetItemTypeFromSubtype(item.subtype)),
            "hero_xp_boost" => DescribeStat("hero_xp_modifier"),
            "march_gather_boost" => DescribeStat("march_gather_modifier"),
            "boost_currency" => DescribeStat(CurrencyPattern().Match(item.subtype).Value + "_generate_modifier"),
            _ => null,
        };
        // Null comes from an unlisted kind and also from a listed one whose buff has no
        // description.
        if (text == null)
            LogUtils.LogWarning("Missing handling for " + item.subtype);
        return text ?? "";
    }

    private static string? DescribeStat(string subtype) => GameScene.GetBuffDescription(EnumUtils.GetBuffType(subtype));

    [GeneratedRegex("currency[0-9]+")]
    private static partial Regex CurrencyPattern();
}
