/*
 * Passes each show and hide on to the panel itself unless it is gone; a false from Show makes the
 * activity go back to the entry below.
 */
namespace Solvane.ClientCore.UI;

/// <summary>Opens and closes panels that are components of the scene.</summary>
public sealed class EngineActivityPresenter(IPanelPresenterProvider? provider) : IActivityPresenter
{
    public bool Show(PanelData entry, bool animate)
    {
        if (!IsAlive(entry.Panel))
            return false;
        // Runs before Open; a presenter set earlier stays, and without a provider the panel opens
        // with none.
        if (entry.Panel.GetPresenter() == null && CreatePresenter(entry.Panel) is { } presenter)
            entry.Panel.SetPresenter(presenter);
        entry.Panel.Open(animate);
        return true;
    }

    public bool Hide(PanelData entry, bool animate)
    {
        if (!IsAlive(entry.Panel))
            return false;
        entry.Panel.Close(animate);
        return true;
    }

    public IPanelPresenter? CreatePresenter(IPanel panel) => provider?.Create(panel);

    /// <summary>
    /// A panel that is not a Component counts as gone, too.
    /// </summary>
    private static bool IsAlive(IPanel panel) => !panel.IsDestroying && panel is Component { IsDestroyed: false };
}
