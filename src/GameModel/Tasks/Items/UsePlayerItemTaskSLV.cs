/*
 * Turns two item names into lists of fighter modifiers and hands the chosen list to AddBuffs; for
 * any other name it adds nothing and returns false.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Spends items on the player, this game's combat boosts among them.</summary>
public sealed class UsePlayerItemTaskSLV(Item item, ActionType itemAction, ActionLocation location, int quantity = 1)
    : UsePlayerItemTask(item, itemAction, location, quantity, isStaggering: false)
{
    /// <summary>
    /// Shared by both boosts, so a change here alters attack and defense items alike.
    /// </summary>
    private const double Boost = 0.25;

    protected override bool PerformCustomItemUseActions(Player player, string trimmedSubtype, string choppedName, string? valueText)
    {
        IReadOnlyList<string>? buffs = choppedName switch
        {
            "combat_attack_boost" => FighterBoosts.AttackModifierSubtypes,
            "combat_defense_boost" => FighterBoosts.DefenseModifierSubtypes,
            _ => null,
        };
        return buffs != null && AddBuffs(player, buffs, BuffSourceType.Item, 0, Boost, valueText);
    }
}
