namespace Solvane.DesignData.Checks;

/// <summary>Collects what the checks find.</summary>
internal sealed class Faults
{
    private readonly List<string> all = [];

    public IReadOnlyList<string> All => all;

    public void Add(JsonGameMold document, string what) => Add($"{document.type}, {document.subtype}", what);

    /// <summary>A row that many documents are made from is named once.</summary>
    public void Add(string where, string what)
    {
        string fault = $"{where}: {what}";
        if (!all.Contains(fault))
            all.Add(fault);
    }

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
