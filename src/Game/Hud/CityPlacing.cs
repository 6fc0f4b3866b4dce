namespace Solvane.Game.Hud;

/// <summary>Finds the place, shows that it is looked for, and builds the headquarters that a city in the world must have.</summary>
public sealed class CityPlacing : RealmUIStateController
{
    private CityPlaceTask? currentTask;
    private Action? whenPlaced;
    private Action? whenLoaded;
    private LiteAction? search;

    private static PlatformSpecificHUD? Hud => GameHUD.Get()?.currentHUD;

    /// <summary>Asks for a place once, however many ways out the player tries meanwhile. The last one counts.</summary>
    /// <param name="source">The way out that the player has taken.</param>
    /// <param name="then">Leads on.</param>
    public override void Place(CityPlaceSource source, Action then)
    {
        whenPlaced = ActivityManager.WhileHere(then);
        GetSpinner(source)?.Object.SetActive(true);
        if (currentTask == null)
            PlaceCity();
    }

    public override void LoadWorldMap(EventSlot<EventArgs?> loaded, Action then)
    {
        bool isAwaited = whenLoaded != null;
        whenLoaded = then;
        if (isAwaited)
            return;
        GetSpinner(CityPlaceSource.World)?.Object.SetActive(true);
        LiteAction? loading = HoldWindows();
        loaded.Add(OnLoaded);

        void OnLoaded(object? sender, EventArgs? args)
        {
            loaded.Remove(OnLoaded);
            if (!this.IsGone())
            {
                HideSpinners();
                (Action lead, whenLoaded) = (whenLoaded, null);
                lead();
            }

            loading?.Complete();
        }
    }

    /// <summary>What opens by itself waits, or what the player has asked for would close it or take its place.</summary>
    private static LiteAction? HoldWindows() => Player.GetCurrentPlayer()?.Controller?.BeginLiteAction();

    private static UIRect? GetSpinner(CityPlaceSource source) => source switch
    {
        CityPlaceSource.Ranking => Hud?.rankingCitySpinner,
        CityPlaceSource.Alliance => Hud?.allianceCitySpinner,
        _ => Hud?.worldCitySpinner,
    };

    private void PlaceCity()
    {
        if (Player.GetCurrentHome().GetStructureByBuildingType(StructureType.Headquarters) == null)
            BuildHeadquarters();
        var task = new CityPlaceTask();
        task.RequestReceivedEvent.Add((_, _) => OnAnswered(isPlaced: true));
        task.RequestFailedEvent.Add((_, _) => OnAnswered(isPlaced: false));
        if (this.Try(task))
        {
            currentTask = task;
            search = HoldWindows();
            return;
        }

        LogUtils.LogWarning("City place failed!");
        HideSpinners();
    }

    private static void BuildHeadquarters() => new BuildStructureTaskSLV(
        StructureTypeConverter.Get(StructureType.Headquarters),
        SlotController.GetSlotController()?.Get(SlotType.Headquarters, 0),
        instantFinish: true).Execute();

    private void OnAnswered(bool isPlaced)
    {
        currentTask = null;
        HideSpinners();
        if (!this.IsGone() && isPlaced)
        {
            GameHUD.Get()?.PlaceChat();
            whenPlaced?.Invoke();
        }

        search?.Complete();
    }

    private static void HideSpinners()
    {
        foreach (CityPlaceSource source in Enum.GetValues<CityPlaceSource>())
            GetSpinner(source)?.Object.SetActive(false);
    }
}
