namespace Solvane.Game.CityScene;

/// <summary>Some that start out from the same crossing.</summary>
public sealed class PathCharacterSet
{
    [Wired] public string setName = "";
    [Wired] public int numberOfCharacters;
    [Wired] public PathNode startNode = null!;

    /// <summary>Each one is any of these.</summary>
    [Wired] public List<Character> characterTemplates = [];
}

/// <summary>Sends people and vehicles into the streets.</summary>
public sealed class PathNodeController : Component
{
    [Wired] private List<PathCharacterSet> pathCharacterSets = [];

    /// <summary>The parent of the characters that are under way.</summary>
    [Wired] private SceneObject characters = null!;

    protected override void HandleStarted()
    {
        foreach (PathCharacterSet set in pathCharacterSets)
        {
            for (int i = 0; i < set.numberOfCharacters && set.characterTemplates.Count > 0; i++)
            {
                Character one = SceneObject.Clone(
                    set.characterTemplates[Chance.Int(0, set.characterTemplates.Count)], characters.Transform);
                one.Transform.Position = set.startNode.Transform.Position;
                one.Init(set.startNode);
            }
        }
    }
}
