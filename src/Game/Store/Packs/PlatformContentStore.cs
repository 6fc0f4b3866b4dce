namespace Solvane.Game.Store;

/// <summary>
/// The store of the players' platform, which opens beside the game. What was bought there, the server knows by the next look.
/// </summary>
public sealed class PlatformContentStore : IContentStore
{
    public void ShowPage(int id, Purchase pack, Action bought) => Application.OpenAddress($"steam://store/{id}");
}
