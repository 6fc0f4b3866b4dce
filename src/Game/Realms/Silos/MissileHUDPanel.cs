namespace Solvane.Game.Realms;

/// <summary>The button of the silos: how many of them are held, and how many missiles the player's alliance can launch.</summary>
public sealed class MissileHUDPanel : Component
{
    [Wired] private CountBadge missilePanel = null!;
    [Wired] private SceneObject siloPanel = null!;
    [Wired] private Label securedSiloCounter = null!;

    public MissileHUDPanel()
    {
        this.Follow(hub => hub.SecurableEvent, Refresh);
        // A player who leaves an alliance leaves its missiles, too.
        this.Follow(hub => hub.AllianceEvent, Refresh);
    }

    protected override void HandleEnabled() => Refresh();

    private void Refresh()
    {
        SecurableController? securables = SecurableController.Get();
        if (securables?.IsLoaded() == false)
            securables.RequestSecurables();
        List<WorldMapSilo> silos = securables?.GetSilos() ?? [];
        missilePanel.SetValue(silos.Where(silo => silo.IsActive() && SiloTexts.IsOwn(silo)).Sum(silo => silo.GetNukes()));
        siloPanel.SetActive(silos.Count > 0);
        securedSiloCounter.Text = $"{silos.Count(silo => silo.IsActive())}/{silos.Count}";
    }
}
