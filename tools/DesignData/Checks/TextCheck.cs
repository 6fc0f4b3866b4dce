namespace Solvane.DesignData.Checks;

/// <summary>A document whose name has no text shows its key to the player.</summary>
internal static class TextCheck
{
    public static void Run(MoldManager molds, IReadOnlySet<string> texts, Faults faults)
    {
        foreach (JsonGameMold document in molds.GetTypesInOrder().SelectMany(type => molds.GetMolds(type) ?? []))
        {
            if (document is INameable named && named.GetName() is { Length: > 0 } name)
                faults.AddUnless(texts.Contains(name), document, $"no text is called {name}");
        }
    }
}
