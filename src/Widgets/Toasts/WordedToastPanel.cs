namespace Solvane.Widgets;

/// <summary>
/// A toast that is put into words at once: while it waits, what it tells of may change. Several of one kind are told one after the other.
/// </summary>
public abstract class WordedToastPanel : QueuedToastPanel<ToastSpec>
{
    protected sealed override void SetDetails(ToastSpec entry) => Show(entry);
}
