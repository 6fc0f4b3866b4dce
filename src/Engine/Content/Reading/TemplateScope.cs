namespace Solvane.Engine;

/// <summary>The names of one file's elements, and the way to those of the files it includes and of the file that includes it.</summary>
internal sealed class TemplateScope
{
    private readonly Dictionary<string, TemplateNode> names = [];
    private readonly List<TemplateScope> included = [];

    public TemplateScope(string file, bool isPart, TemplateScope? parent)
    {
        File = file;
        IsPart = isPart;
        Parent = parent;
        parent?.included.Add(this);
    }

    public string File { get; }

    /// <summary>True for a shared frame: it may name more than each of its users needs.</summary>
    public bool IsPart { get; }

    public TemplateScope? Parent { get; }

    public IEnumerable<string> Names => names.Keys.Concat(included.SelectMany(s => s.Names));

    /// <summary>This file and those that include it.</summary>
    public IEnumerable<string> Trail() => Parent == null ? [File] : Parent.Trail().Prepend(File);

    public void Add(string name, TemplateNode node) => names.TryAdd(name, node);

    /// <summary>What #name means in this file: its own element, one of a file it includes, or one of the file that includes it.</summary>
    public TemplateNode? Find(string name)
    {
        for (var scope = this; scope != null; scope = scope.Parent)
        {
            if (scope.FindHere(name) is { } node)
                return node;
        }

        return null;
    }

    /// <summary>An element of this file or of one it includes.</summary>
    public TemplateNode? FindHere(string name)
    {
        if (names.TryGetValue(name, out var own))
            return own;
        foreach (var scope in included)
        {
            if (scope.FindHere(name) is { } node)
                return node;
        }

        return null;
    }
}
