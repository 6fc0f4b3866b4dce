namespace Solvane.Game.Articles;

/// <summary>Opens the news by themselves, once for each new article. New players get theirs when the guide has said goodbye.</summary>
public sealed class NewsManager(Component owner) : SystemEventListener(owner)
{
    public override void Start()
    {
        Listen(GameClient.Session?.PlayerInitEvent, OnPlayerInit);
        Listen(hub => hub.TutorialEvent, OnTutorialEvent);
    }

    private void OnPlayerInit(object? sender, EventArgs? args) => AnnounceSoon();

    private void OnTutorialEvent(object? sender, EventArgs? args)
    {
        if (args is TutorialStageEventArgs { subStages: ["End"] })
            AnnounceSoon();
    }

    private void AnnounceSoon() => DailyGreeting.AfterCity(Owner, nameof(NewsManager), Announce);

    private static void Announce()
    {
        if (!DailyGreeting.IsWanted || UIController.IsTutorialInProgress() || Player.GetCurrentPlayer()?.News is not { Count: > 0 } news)
            return;
        int newest = (int)news.Max(article => article.UniqueId);
        if (StoredSettings.LastNewsIdShown.Value >= newest)
            return;
        DailyGreeting.Queue<NewsPanel>(_ =>
        {
            StoredSettings.LastNewsIdShown.Value = newest;
            return true;
        });
    }
}
