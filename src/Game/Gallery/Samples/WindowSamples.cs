namespace Solvane.Game.Gallery;

/// <summary>
/// What windows show when they are opened by their name alone. Each area of the game has a class of its own for those of its windows that
/// need to be told; the others fill themselves.
/// </summary>
internal abstract class WindowSamples
{
    private static readonly Lazy<Dictionary<string, Action<SceneObject, Player>>> all = new(() => typeof(WindowSamples).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(WindowSamples)))
        .SelectMany(type => ((WindowSamples)Activator.CreateInstance(type)!).fillers)
        .ToDictionary());

    private readonly Dictionary<string, Action<SceneObject, Player>> fillers = [];

    /// <summary>Tells the window what the sample player has for it.</summary>
    public static void Fill(SceneObject window, Player player)
    {
        if (all.Value.TryGetValue(window.Name, out var fill))
            fill(window, player);
    }

    protected static City Home(Player player) => player.GetHome()!;

    /// <summary>The player's highest structure of a kind.</summary>
    protected static Structure Find(StructureType type, Player player) => Home(player).GetHighestLevelStructureByBuildingType(type)!;

    /// <param name="fill">Does what the button in the game does before it opens the window.</param>
    protected void Add<T>(Action<T, Player> fill)
        where T : Component => fillers[typeof(T).Name] = (window, player) => fill(window.Get<T>()!, player);
}
