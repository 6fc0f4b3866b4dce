namespace Solvane.Game.Hud;

/// <summary>From where the player wants to go out into the world.</summary>
public enum CityPlaceSource
{
    World = 0,
    Ranking = 1,
    Alliance = 2,
    CustomWorld = 3,
}

/// <summary>
/// Before the first visit to the world the city needs a place there. Whoever leads the player out asks for one here and goes on when it
/// is found.
/// <code>if (RealmUIStateController.CanPlace()) controller.Place(CityPlaceSource.Ranking, OpenRankings);</code>
/// </summary>
public sealed class RealmUIStateController : Component
{
    private CityPlaceTask? currentTask;
    private Action? whenPlaced;

    private static PlatformSpecificHUD? Hud => UIController.GetUIController()?.mainHudPanel?.currentHUD;

    /// <summary>The city has no place in the world yet.</summary>
    public static bool CanPlace() => Player.GetCurrentPlayer()?.realmUID.HasUniqueId() == false;

    /// <summary>The request that runs; null for none.</summary>
    public CityPlaceTask? GetCurrentTask() => currentTask;

    /// <summary>Asks for a place once, however many ways out the player tries meanwhile. The last one counts.</summary>
    /// <param name="source">The way out that the player has taken.</param>
    /// <param name="then">Leads on.</param>
    public void Place(CityPlaceSource source, Action then)
    {
        whenPlaced = then;
        GetSpinner(source)?.Object.SetActive(true);
        if (currentTask == null)
            PlaceCity();
    }

    /// <summary>Shows that the world is being built, until it stands.</summary>
    /// <param name="builder">Who builds it.</param>
    /// <param name="then">Leads on.</param>
    public void LoadWorldMap(WorldMapBuilder builder, Action then)
    {
        GetSpinner(CityPlaceSource.World)?.Object.SetActive(true);
        builder.WorldMapLoaded.Add(OnLoaded);

        void OnLoaded(object? sender, EventArgs? args)
        {
            builder.WorldMapLoaded.Remove(OnLoaded);
            if (this.IsGone())
                return;
            HideSpinners();
            then();
        }
    }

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
            return;
        }

        LogUtils.LogWarning("City place failed!");
        HideSpinners();
    }

    private static void BuildHeadquarters() => new BuildStructureTaskSLV(
        StructureTypeConverter.Get(StructureType.Headquarters),
        SlotController.GetSlotController()?.Get(SlotType.Headquarters, 0),
        instantFinish: true,
        ActionLocation.Structure).Execute();

    private void OnAnswered(bool isPlaced)
    {
        currentTask = null;
        HideSpinners();
        if (this.IsGone() || !isPlaced)
            return;
        UIController.GetUIController()?.mainHudPanel?.PlaceChat();
        whenPlaced?.Invoke();
    }

    private static void HideSpinners()
    {
        foreach (CityPlaceSource source in Enum.GetValues<CityPlaceSource>())
            GetSpinner(source)?.Object.SetActive(false);
    }
}
