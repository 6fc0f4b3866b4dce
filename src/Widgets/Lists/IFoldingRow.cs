namespace Solvane.Widgets;

/// <summary>A row that unfolds. When its list is made anew, it stays as the player has left it.</summary>
public interface IFoldingRow
{
    /// <summary>Whom the row is about; the record behind it may have been replaced.</summary>
    long Owner { get; }

    bool IsUnfolded { get; set; }
}
