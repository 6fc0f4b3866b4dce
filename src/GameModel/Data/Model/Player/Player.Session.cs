namespace Solvane.GameModel.Data;

public partial class Player
{
    private CorePlayerController? controller;

    /// <summary>Set for the signed-in player alone, on the main thread; from then on its changes raise events.</summary>
    public CorePlayerController? Controller
    {
        get => controller;
        set
        {
            controller?.Detach();
            controller = value;
            controller?.Attach(this);
            ResumeVipTime();
        }
    }

    public bool IsCurrentPlayer() => controller != null;

    /// <summary>The same by the id, for news and records of others.</summary>
    public static bool IsCurrentPlayer(long? uid) => uid == GetCurrentPlayer()?.UniqueId;

    /// <summary>The part of starting up that the loading thread does, right after the player was read.</summary>
    public void EarlyInit() => cities.ForEach(city => city.Init());

    public void Dispose()
    {
        controller?.Dispose();
        controller = null;
    }
}
