namespace Solvane.Engine;

/// <summary>How pixels get their colour.</summary>
public sealed class Shader
{
    internal Shader(string name) => Name = name;

    public string Name { get; }
}
