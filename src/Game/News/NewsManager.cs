namespace Solvane.Game.Articles;

/// <summary>
/// Opens the news by themselves, once for each new article, and for another player of this device who has a gift there. New players get
/// theirs when the guide has said goodbye.
/// </summary>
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
        if (!DailyGreeting.IsWanted || UIController.IsTutorialInProgress()
            || Player.GetCurrentPlayer() is not { News: { Count: > 0 } news } player)
            return;
        int newest = (int)news.Max(article => article.UniqueId);
        if (StoredSettings.LastNewsIdShown.Value >= newest && !(WasShownToAnother(player) && news.Exists(HasGift)))
            return;
        DailyGreeting.Queue<NewsPanel>(_ =>
        {
            (StoredSettings.LastNewsIdShown.Value, StoredSettings.LastNewsReader.Value) = (newest, player.UniqueId);
            return true;
        });
    }

    private static bool WasShownToAnother(Player player) =>
        StoredSettings.LastNewsReader.Value is > 0 and var reader && reader != player.UniqueId;

    private static bool HasGift(News article) => new ClaimNewsRewardTask(article).Validate();
}
