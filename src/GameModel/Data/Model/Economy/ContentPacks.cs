namespace Solvane.GameModel.Data;

/// <summary>The packs for this game that another store sells, by their numbers there.</summary>
public static class ContentPacks
{
    public static IReadOnlyDictionary<int, string> Purchases { get; } = new Dictionary<int, string>
    {
        [1] = "reinforcement_pack",
        [2] = "recruit_pack",
    };
}
