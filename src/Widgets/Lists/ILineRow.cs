namespace Solvane.Widgets;

/// <summary>A row of a <see cref="LineList{TItem}"/>. It is used for one item after another.</summary>
public interface ILineRow<in TItem>
{
    /// <summary>Shows an item, and tells how high the row must be for it.</summary>
    float Show(TItem item);
}
