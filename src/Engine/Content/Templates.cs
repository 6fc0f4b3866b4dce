namespace Solvane.Engine;

/// <summary>The template files of the content.</summary>
public static class Templates
{
    /// <summary>The prototype of that name, to be cloned; null when there is none.</summary>
    public static SceneObject? Find(string name) => null;
}
