namespace Solvane.Game.CityScene;

/// <summary>Collects everything that the city has produced. The button is there while something waits.</summary>
public sealed class CollectButtonPanel : Component
{
    [Wired] private Button button = null!;

    private long lastUpdateTime;

    public CollectButtonPanel()
    {
        this.Follow(() => GameClient.Session?.GetResourceProducer()?.ResourceProductionEvent, ShowIfNeeded);
        this.WhenMoneyChanges(OnCurrencyChanged);
        this.Follow(() => GameClient.Session?.PlayerInitEvent, Refresh);
        // Depots store goods, and so do the headquarters and outposts.
        this.Listen(hub => hub.StructureEvent, (_, args) =>
        {
            if (args.EventType == StructureEventType.StructureConstructionCompleted)
                ShowIfNeeded();
        });
    }

    public static bool CanCollect() => Player.GetCurrentPlayer()?.Controller?.CanCollectResources(validateLimit: true) == true;

    public Button GetButton() => button;

    /// <summary>Shows the button whatever there is to collect.</summary>
    public void OnButtonEnable() => button.Object.SetActive(true);

    protected override void HandleEnabled() => Refresh();

    private void Refresh() => button.Object.SetActive(CanCollect());

    private void ShowIfNeeded()
    {
        if (CanCollect())
            button.Object.SetActive(true);
    }

    /// <summary>
    /// Looks once a second, and once more for what has changed in the rest of it: several structures can be emptied that fast.
    /// </summary>
    private void OnCurrencyChanged()
    {
        long now = TimerManager.GetServerTimeSeconds();
        if (now == lastUpdateTime)
        {
            Schedule(nameof(Refresh), 1);
            return;
        }

        lastUpdateTime = now;
        Refresh();
    }

    /// <summary>Its key does the same from everywhere.</summary>
    public void OnButtonPress()
    {
        button.Object.SetActive(false);
        this.Try(new CollectResourcesTask());
        CorePlayerEvents.FireTutorialEvent(new TutorialEventClickArgs(button));
    }
}
