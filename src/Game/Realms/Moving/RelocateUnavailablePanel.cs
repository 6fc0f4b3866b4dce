namespace Solvane.Game.Realms;

/// <summary>Says why the player's city has to stay in its region for now.</summary>
public sealed class RelocateUnavailablePanel : WindowPanel, IWorldTargetPanel
{
    [Wired] private UIRect capturedHeroContainer = null!;
    [Wired] private UIRect allianceLeaderContainer = null!;
    [Wired] private UIRect rallyContainer = null!;

    public override bool BlockInput => true;

    public override bool DarkBlur => true;

    public static bool IsUnavailable() => IsCapturedHero() || HasRallyInProgress() || IsAllianceLeader();

    void IWorldTargetPanel.SetTarget(WorldTarget target) => Init();

    public void Init()
    {
        capturedHeroContainer.Object.SetActive(IsCapturedHero());
        rallyContainer.Object.SetActive(HasRallyInProgress());
        allianceLeaderContainer.Object.SetActive(!HasRallyInProgress() && IsAllianceLeader());
    }

    private static bool IsCapturedHero() =>
        Player.GetCurrentPlayer() is { NetworkCapturedHeroes: not null } player && player.GetHero() == null;

    private static bool HasRallyInProgress() =>
        Player.GetCurrentPlayer() is { } player && (player.HasRallyInProgress() || player.HasRalliedUnits());

    /// <summary>With the regular item leaders may go; they hear then that somebody else will lead.</summary>
    private static bool IsAllianceLeader() =>
        Player.GetCurrentPlayer() is { } player && player.HasAlliance() && !player.Inventory.HasItem("city_relocate")
        && SharedAllianceUtils.IsLeader(player);
}
