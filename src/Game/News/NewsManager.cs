namespace Solvane.Game.Articles;

/// <summary>Opens the news by themselves, once for each new article.</summary>
public sealed class NewsManager(Component owner) : SystemEventListener(owner)
{
    public override void Start() => GameClient.Session?.PlayerInitEvent.Add(OnPlayerInit);

    public override void End() => GameClient.Session?.PlayerInitEvent.Remove(OnPlayerInit);

    private void OnPlayerInit(object? sender, EventArgs? args) => DailyGreeting.AfterCity(Owner, nameof(NewsManager), Announce);

    private static void Announce()
    {
        if (!DailyGreeting.IsWanted || UIController.IsTutorialInProgress() || Player.GetCurrentPlayer()?.News is not { Count: > 0 } news)
            return;
        int newest = (int)news.Max(one => one.UniqueId);
        if (StoredSettings.LastNewsIdShown.Value >= newest)
            return;
        DailyGreeting.Queue<NewsPanel>(_ =>
        {
            StoredSettings.LastNewsIdShown.Value = newest;
            return true;
        });
    }
}
