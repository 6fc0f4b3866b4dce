namespace Solvane.Game.Alliances;

/// <summary>The emblems that an alliance can have, one of them chosen.</summary>
public sealed class EmblemChoice : Component
{
    [Wired] private EmblemElement emblemTemplate = null!;

    private readonly RowList<EmblemElement, int> emblems = new();

    /// <summary>The player has chosen another one, by its number from 0.</summary>
    [Wired("onChanged")] public Signal<int> Changed { get; } = new();

    public int Index { get; private set; }

    /// <param name="index">The one that is chosen at first.</param>
    /// <param name="isCurrent">The alliance has it now.</param>
    public void Show(int index, bool isCurrent = false)
    {
        emblems.Fill(
            UIRect!, emblemTemplate, Enumerable.Range(0, ServerConfigKeys.AllianceIcons.Value),
            (cell, number) => cell.Init(number, isCurrent && number == index, Choose));
        Select(index);
    }

    private void Choose(int index)
    {
        Select(index);
        Changed.Raise(index);
    }

    private void Select(int index)
    {
        Index = index;
        foreach (EmblemElement emblem in emblems.Rows)
            emblem.IsSelected = emblem.Index == index;
    }
}
