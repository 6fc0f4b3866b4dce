namespace Solvane.Game.Gallery;

/// <summary>The windows about regions and moving between them.</summary>
internal sealed class RealmSamples : WindowSamples
{
    public RealmSamples() => Add<ReturningMovingPlayer>((window, _) => window.Init(ReturningMovingPlayer.PlacementType.Returning));
}
