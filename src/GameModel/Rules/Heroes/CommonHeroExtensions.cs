/*
 * Adds up the hero's level value, worn items and item sets as whole numbers, then scales the sum
 * once and rounds it, so gear gains from the bonuses too.
 */
namespace Solvane.GameModel.Rules;

public static partial class CommonHeroExtensions
{
    /// <summary>A quality of the hero with its gear; bonuses help the signed-in player's own hero alone.</summary>
    public static double CalculateAttribute(this Hero hero, GameData? parent, string attributeSubtype)
    {
        double modifier = 1;
        if (Player.GetCurrentPlayer() is { } player && player.UniqueId == hero.OwnerUniqueId)
        {
            modifier += player.GetStatValue($"hero_{attributeSubtype}_modifier");
            // Bonuses add to each other before they multiply: with a player stat of 0.2, a march
            // bonus of 0.1 and a value of 150, the result is 1.3 * 150 = 195.
            modifier += parent switch
            {
                City city when attributeSubtype is not ("speed" or "monster_attack") => city.GetCombatStatModifier(),
                March march when attributeSubtype != "speed" => march.GetCombatStatModifier(),
                _ => 0,
            };
        }
        int value = hero.GetCurrentLevel()?.GetAttributeValue(attributeSubtype) ?? 0;
        foreach (Item item in hero.equipped)
            value += item.CalculateAttribute(attributeSubtype, multiplyQuantity: true);
        foreach (ItemSetRecord record in hero.itemSetRecords)
            value += record.GetAttributeValue(attributeSubtype);
        return GameMath.Round(modifier * value);
    }
}
