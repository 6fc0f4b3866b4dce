namespace Solvane.LocalServer.World;

/// <summary>Draws rewards by their chances.</summary>
public static class Luck
{
    /// <summary>Where all chance comes from; a game that is to repeat itself brings dice of its own.</summary>
    public static Random Dice { get; set; } = Random.Shared;

    /// <summary>Whether something happens that does so in this part of all cases.</summary>
    public static bool Has(double chance) => Dice.NextDouble() < chance;

    /// <summary>One reward: those with a greater chance come more often.</summary>
    public static T Draw<T>(IReadOnlyList<T> choices, Func<T, double> chance)
    {
        double drawn = Luck.Dice.NextDouble() * choices.Sum(chance);
        foreach (T choice in choices)
        {
            drawn -= chance(choice);
            if (drawn < 0)
                return choice;
        }

        return choices[^1];
    }

    /// <summary>One of the finds or none: the chance of each is its part of all luck. Its quantity is drawn too.</summary>
    /// <param name="choices">What may be found.</param>
    /// <param name="bonus">By how much the finder's chances are better, as a part of them.</param>
    public static RandomReward? Find(IReadOnlyList<RandomReward>? choices, double bonus = 0)
    {
        double drawn = Luck.Dice.NextDouble();
        foreach (RandomReward choice in choices ?? [])
        {
            drawn -= choice.Chance * (1 + bonus);
            if (drawn >= 0)
                continue;
            RandomReward found = RandomReward.Create(choice.subtype)!;
            found.quantity = DrawQuantity(choice.MinQuantity, choice.MaxQuantity);
            return found;
        }

        return null;
    }

    /// <summary>What a wheel stops at, as a reply names it.</summary>
    public static JsonData Draw(IReadOnlyList<RandomReward> wheel)
    {
        RandomReward won = Draw(wheel, reward => reward.Chance);
        return new JsonData { ["subtype"] = won.subtype, [WireWords.Quantity] = DrawQuantity(won.MinQuantity, won.MaxQuantity) };
    }

    /// <summary>Several rewards, as replies list them: each with the number of times it was drawn.</summary>
    public static JsonData Draw(IReadOnlyList<RandomRewardMold> choices, int times)
    {
        var drawn = new Dictionary<string, long>();
        for (int i = 0; i < times; i++)
        {
            RandomRewardMold choice = Draw(choices, one => one.chance);
            drawn[choice.subtype] = drawn.GetValueOrDefault(choice.subtype) + DrawQuantity(choice.min_quantity, choice.max_quantity);
        }

        return JsonData.NewArray(drawn.Select(pair => new JsonData { ["subtype"] = pair.Key, [WireWords.Quantity] = pair.Value }));
    }

    private static int DrawQuantity(int least, int most) => Luck.Dice.Next(Math.Max(1, least), Math.Max(1, most) + 1);
}
