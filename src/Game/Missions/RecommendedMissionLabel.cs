namespace Solvane.Game.Missions;

/// <summary>
/// A recommendation that fades in where it stands. It gives way to allies who ask for help, and to what is chosen in the city.
/// </summary>
public sealed class RecommendedMissionLabel : RecommendedMissionBase
{
    private const float FadeTime = 0.35f;

    [Wired] private CanvasGroup banner = null!;

    public RecommendedMissionLabel() => this.Listen(hub => hub.AllianceEvent, (_, _) =>
    {
        if (HasAssistanceRequests())
            Interrupt();
    });

    protected override void HandleEnabled()
    {
        (banner.Alpha, banner.BlocksTouches) = (0, false);
        base.HandleEnabled();
    }

    protected override bool ValidateSlideOut() => base.ValidateSlideOut() && !HasAssistanceRequests();

    protected override void Animate(bool shown)
    {
        banner.BlocksTouches = shown;
        banner.AlphaTo(shown ? 1 : 0, FadeTime);
    }

    private static bool HasAssistanceRequests() =>
        Player.GetCurrentPlayer() is { } player && player.HasAlliance() && player.RetrieveAlliance()?.HasHelpRequests(player) == true;
}
