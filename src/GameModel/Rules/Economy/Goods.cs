/*
 * Writes a reward's hero experience, battle pass points and stacks into a JSON object, leaving out
 * whatever is zero or empty, so a reward with none of them gives an object without keys.
 */
namespace Solvane.GameModel.Rules;

/// <summary>What a reward gives that no template describes, in the words of its document.</summary>
public static class Goods
{
    public static JsonData Of(Reward reward)
    {
        var goods = new JsonData();
        if (reward.HeroXpGain > 0)
            goods["hero_xp"] = reward.HeroXpGain;
        if (reward.battlePassPoints > 0)
            goods["battle_pass_points"] = reward.battlePassPoints;
        List("currencies", reward.currencies);
        List("items", reward.items);
        List("units", reward.units);
        List("caches", reward.caches);
        return goods;

        // Each stack becomes an entry of subtype and quantity; stacks of the same subtype stay
        // separate entries.
        void List<T>(string key, List<T> stacks)
            where T : GameData, IQuantifiable
        {
            if (stacks.Count > 0)
                goods[key] = JsonData.NewArray(
                    stacks.Select(one => new JsonData { [WireWords.Subtype] = one.subtype, [WireWords.Quantity] = one.GetQuantity() }));
        }
    }
}
