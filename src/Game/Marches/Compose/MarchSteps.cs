namespace Solvane.Game.Marches;

/// <summary>
/// The windows that a march goes through before it leaves. All of them fill the same <see cref="StagingMarch"/>. Where there is only one
/// city or dropship to choose, the player is not asked.
/// </summary>
internal static class MarchSteps
{
    /// <summary>The cities that the march can leave from. One to its own city is only good for joining the rally there.</summary>
    public static List<City> FindOrigins(StagingMarch stagingMarch) => [.. (Player.GetCurrentPlayer()?.cities ?? []).Where(city =>
        stagingMarch.Intent == MarchIntent.JoinRally || (city.X, city.Y) != (stagingMarch.Destination.x, stagingMarch.Destination.y))];

    /// <summary>The city that the player would choose anyway; null where there is a choice.</summary>
    public static City? FindOnlyOrigin(StagingMarch stagingMarch)
    {
        List<City> cities = FindOrigins(stagingMarch);
        City? closest = cities.MinBy(city => SharedMarchUtils.GetDistance(stagingMarch.Destination, city));
        // Scouts and goods wait everywhere.
        if (cities.Count < 2 || !SharedMarchUtils.IntentRequiresTroops(stagingMarch.Intent))
            return closest;
        // If one city has most of the troops and the shortest way, there is nothing to weigh up, unless the hero waits in another one.
        // For one's own rally that is home.
        long troops = cities.Sum(city => city.GetTotalDeployableUnitCount());
        City? heroCity = TakesHero(stagingMarch.Intent) ? cities.Find(city => city.GetDeployableHero() != null) : null;
        return cities.Find(city => (heroCity == null || city == heroCity)
            && city.GetTotalDeployableUnitCount() is > 0 and var own && (own == troops || (city == closest && own * 2 > troops)));
    }

    /// <summary>Whether the hero may come along with the troops. Rallies and allies want only these.</summary>
    public static bool TakesHero(MarchIntent intent) => intent is not (MarchIntent.JoinRally or MarchIntent.Assist);

    public static void ChooseOrigin(StagingMarch stagingMarch, bool animate) =>
        Open<MarchStartContentPanel>(factory => factory.GetMarchStartWindow(), stagingMarch,
            content => content.Init(stagingMarch), animate);

    /// <summary>Goes on from there, unless the player would rather keep their shield.</summary>
    public static void LeaveFrom(City origin, StagingMarch stagingMarch, bool animate = false)
    {
        bool isHostile = SharedMarchUtils.IsHostileIntent(stagingMarch.Intent)
            || stagingMarch.GetTargetRally()?.GetSituationRoom()?.IsRallyAgainstPlayer == true;
        if (isHostile && Player.GetCurrentHome()?.HasShield() == true)
            Notices.Ask("shield_notification_title", "shield_notification_message", Continue);
        else
            Continue();

        void Continue()
        {
            // An outpost may fall while its player thinks about the shield.
            if (!MarchWindows.CanLeaveFrom(origin))
                return;
            stagingMarch.SetOrigin(origin);
            if (UIController.GetUIController() == null || stagingMarch.CreateMarch() is not { } march)
                return;
            if (!march.IsInstant() || stagingMarch.Intent != MarchIntent.JoinRally)
            {
                ChooseDropship(stagingMarch, animate);
                return;
            }

            // The player may have chosen one for another city before.
            march.carriers.Clear();
            ChooseTroops(stagingMarch, animate);
        }
    }

    /// <summary>Without a free one, the player sees where they are.</summary>
    public static void ChooseDropship(StagingMarch stagingMarch, bool animate = false)
    {
        if (SharedMarchUtils.GetCarriersAvailable(Player.GetCurrentPlayer()!) is [var only])
        {
            Assign(only, stagingMarch, isLoaded: stagingMarch.March!.HasCurrency(), animate);
            return;
        }

        Open<MarchDropshipContentPanel>(
            factory => factory.GetMarchDropshipSelectionWindow(), stagingMarch, content => content.PopulatePanel(stagingMarch), animate);
    }

    /// <summary>Lets a dropship carry the march, and goes on to what it carries.</summary>
    /// <param name="carrier">A free one.</param>
    /// <param name="stagingMarch">Knows where it leaves from.</param>
    /// <param name="isLoaded">What an ally gets was chosen before the dropship.</param>
    /// <param name="animate">The next window is the first that the player sees.</param>
    public static void Assign(Carrier carrier, StagingMarch stagingMarch, bool isLoaded, bool animate = false)
    {
        List<AssignedCarrier> carriers = stagingMarch.March!.carriers;
        carriers.Clear();
        carriers.Add(new AssignedCarrier(carrier));
        if (SharedMarchUtils.IntentRequiresTroops(stagingMarch.Intent))
            ChooseTroops(stagingMarch, animate);
        else if (stagingMarch.Intent == MarchIntent.Delivery && !isLoaded)
            ChooseResources(stagingMarch, animate);
        else if (stagingMarch.Intent is MarchIntent.AttackScout or MarchIntent.Hunt or MarchIntent.Delivery)
            Confirm(stagingMarch, animate);
        else
            LogUtils.LogWarning("Intent not handled: " + stagingMarch.Intent);
    }

    public static void Confirm(StagingMarch stagingMarch, bool animate = false) =>
        Open<MarchConfirmContentPanel>(factory => factory.GetMarchConfirmWindow(), stagingMarch,
            content => content.PopulatePanel(stagingMarch), animate);

    private static void ChooseTroops(StagingMarch stagingMarch, bool animate) =>
        Open<MarchDeployContentPanel>(factory => factory.GetMarchDeployWindow(), stagingMarch,
            content => content.PopulatePanel(stagingMarch), animate);

    private static void ChooseResources(StagingMarch stagingMarch, bool animate) =>
        Open<MarchTradeContentPanel>(factory => factory.GetMarchTradeWindow(), stagingMarch,
            content => content.PopulatePanel(stagingMarch), animate);

    /// <summary>Opens a window for the march. The map is loaded first if it is not known yet, since the window needs the target.</summary>
    private static void Open<T>(Func<GlobalWindowFactory, SolvaneWindow> find, StagingMarch stagingMarch, Action<T> fill, bool animate)
        where T : SolvaneContentPanel
    {
        if (GlobalWindowFactory.Instance is not { } factory)
            return;
        SolvaneWindow window = find(factory);
        T content = window.GetContentPanel<T>()!;
        ContentLoader target = FindTarget(stagingMarch);
        if (!target.RequiresLoading())
            fill(content);
        content.SetContentLoader(new FollowedContentLoader(target, () => fill(content)));
        ActivityManager.Show(window, animate);
    }

    private static ContentLoader FindTarget(StagingMarch stagingMarch)
    {
        var target = new DestinationContentLoader(stagingMarch);
        if (stagingMarch.Intent != MarchIntent.Assist || stagingMarch.GetStationCity()?.Owner is not { } ally)
            return target;
        // How much room is left in the ally's city changes all the time.
        var host = new PlayerContentLoader(ally.UniqueId, removeFromCache: true, player =>
        {
            if (player.GetCity(stagingMarch.Destination.x, stagingMarch.Destination.y) is { } city)
                stagingMarch.SetStationCity(city);
        });
        // Asked only once the target is known, it would wait behind all that the map asks meanwhile.
        Player.GetContainer(ally.UniqueId)?.LookupPlayer();
        return new MultipleContentLoader(target, host);
    }
}
