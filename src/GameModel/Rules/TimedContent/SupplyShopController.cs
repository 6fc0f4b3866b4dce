using System.Security.Cryptography;

namespace Solvane.GameModel.Rules;

/// <summary>Reloads the supply shop some time after its reset, so that not all players ask at once.</summary>
public sealed class SupplyShopController : IController<Player>
{
    private const int MinSupplyShopRefreshDelay = 60;
    private const int MaxSupplyShopRefreshDelay = 90;

    private readonly OneRequest request = new();
    private Player? player;
    private long nextResetTime;

    /// <summary>When the new goods are asked for.</summary>
    public long NextResetTime => nextResetTime;

    public static long GenerateNextResetTime(Player player) =>
        Math.Max(player.SupplyShop?.NextResetTime ?? 0, TimerManager.GetServerTimeSeconds())
        + RandomNumberGenerator.GetInt32(MinSupplyShopRefreshDelay, MaxSupplyShopRefreshDelay);

    public void Attach(Player target)
    {
        player = target;
        TimerManager.Instance()?.TickDelegate += UpdateSupplyShopResetTime;
        UpdateNextResetTime(target);
        UpdateSupplyShopResetTime();
    }

    public void Detach()
    {
        TimerManager.Instance()?.TickDelegate -= UpdateSupplyShopResetTime;
        player = null;
    }

    public void UpdateNextResetTime(Player target) => nextResetTime = GenerateNextResetTime(target);

    /// <summary>Asks for the shop; false when that cannot be done now.</summary>
    /// <param name="force">Ask although an answer is on its way.</param>
    public bool Refresh(bool force)
    {
        if (GameClient.IsDisposed || GameClient.GetManager()?.GetNetworkHandler()?.CommandHandler.IsEnabled() != true)
            return false;
        OneRequest asked = force ? new OneRequest() : request;
        if (!asked.Run(new PlayerReloadSupplyShopTask(), OnAnswer))
            return false;
        SharedPlayerUtils.Raise(hub => hub.InvokeSupplyShopEvent(
            new SupplyShopEventArgs(null, null, SupplyShopEventType.RefreshStarted, refreshed: false)));
        return true;
    }

    private void UpdateSupplyShopResetTime()
    {
        if (TimerManager.Instance()?.HasTime() != true)
            return;
        if (nextResetTime == 0)
            LogUtils.LogWarning("Supply Shop next reset time not set.");
        else if (TimerManager.GetServerTimeSeconds() >= nextResetTime)
            Refresh(force: false);
    }

    // A server that refuses must not be asked again on every tick.
    private void OnAnswer(bool success)
    {
        if (!success && player != null)
            UpdateNextResetTime(player);
    }
}
