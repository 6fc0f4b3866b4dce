namespace Solvane.DesignData.Checks;

/// <summary>Collects what the checks find.</summary>
internal sealed class Faults
{
    private readonly List<string> all = [];

    public IReadOnlyList<string> All => all;

    public void Add(JsonGameMold document, string what) => Add($"{document.type}, {document.subtype}", what);

    public void Add(string where, string what) => all.Add($"{where}: {what}");

    public void AddUnless(bool isSound, JsonGameMold document, string what)
    {
        if (!isSound)
            Add(document, what);
    }

    public void AddUnless(bool isSound, string where, string what)
    {
        if (!isSound)
            Add(where, what);
    }
}
