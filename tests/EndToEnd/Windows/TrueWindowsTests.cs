using System.Text.RegularExpressions;
using Solvane.Game.Gallery;

namespace Solvane.Tests.EndToEnd;

/// <summary>Windows show what is true now, whatever has happened while they were open or covered.</summary>
public sealed partial class TrueWindowsTests : PlayedTests
{
    private const int Parts = 6;

    /// <summary>Windows that may stand still or go on by themselves, each with the reason.</summary>
    private static readonly Dictionary<string, string> excused = new()
    {
        ["AllianceAssistsPanel"] = "New requests come at the end, or a press would meet another one.",
        ["CombatPanel"] = "It plays a battle.",
        ["CombatResultsPanel"] = "It tells its lines one by one.",
        ["LootBoxRewardPanel"] = "It plays the opening.",
        ["NotificationsPanel"] = "It opens where something is new.",
        ["NetworkDebugPanel"] = "It tells of one moment.",
        ["ShardReactorLoadingPanel"] = "It leads on by itself.",
        ["SiloLeaderboardPanel"] = "Its fight is made up, and the server soon tells of the true one.",
        ["WonderContestedPanel"] = "Its fight is made up, and the server soon tells of the true one.",
        ["WonderControlledPanel"] = "Its holder is made up, and the server may tell of a true one.",
        ["WonderSecuredPanel"] = "Its holder is made up, and the server may tell of a true one.",
    };

    /// <summary>Windows that tell how much room, income or time there is, which structures bring with their levels.</summary>
    private static readonly string[] growing =
    [
        nameof(DiscardTrapsPanel), nameof(MarchDeployContentPanel), nameof(MarchTradeContentPanel), nameof(MedicalBayPanel),
        nameof(OutpostEngineeringPanel),
    ];

    /// <summary>Windows that tell of one moment, keep to what the player has chosen at first, or fill bit by bit.</summary>
    private static readonly string[] momentary =
        [nameof(BattleNewsPanel), nameof(HeadquartersUpgradePanel), nameof(InvaderAttackPanel), nameof(AllianceLogPanel)];

    /// <summary>Where players look at what each day brings.</summary>
    private static readonly Dictionary<string, Action> daily = new()
    {
        ["the tasks of the day"] = () => MissionPanel.ToggleMissionsPanel(MissionPanel.PanelType.Routine, playSound: false),
        ["missions"] = () => MissionPanel.ToggleMissionsPanel(MissionPanel.PanelType.DailyMissions, playSound: false),
        ["the free chest"] = () => ShopPanel.Open(ShopShelf.DailyOffers),
        ["the wheel"] = () => ActivityManager.NewActivity(UIController.Window<CasinoPanel>()!, false),
        ["the daily gifts"] = () => ActivityManager.NewActivity(UIController.Window<DailyRewardGuidePanel>()!, false),
        ["VIP"] = () => ActivityManager.NewActivity(UIController.Window<VipPanel>()!, false),
        ["events"] = () => ActivityManager.NewActivity(UIController.Window<ChallengePanel>()!, false),
    };

    private int turn;

    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartSamplePlayerAsync();
        game.EnterCity();
        game.Prepare(player =>
        {
            for (int currency = 1; currency <= 7; currency++)
                player.CurrencySet.Add($"currency{currency}", 2_000_000_000, RewardSource.Unknown);
        });
    }

    /// <summary>Each window is compared with itself as it is when opened anew. All that stand still are told at once.</summary>
    /// <param name="part">Each of the parts has a game of its own, or what the samples need would be over before the last window.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    public void Windows_show_the_same_as_if_they_were_opened_now(int part)
    {
        List<string> faults = [];
        foreach (string name in WindowPreview.Names.Except(excused.Keys).Where((_, index) => index % Parts == part))
        {
            Dictionary<string, string>? first = Open(name), again = Open(name);
            if (first == null || again == null)
                continue;
            bool[] covers = [false, true];
            foreach (bool isCovered in covers)
            {
                IPanel window = ActivityManager.GetCurrentPanel()!;
                if (isCovered)
                    ActivityManager.Show(
                        UIController.Window<BuffPanel>() is { } cover && cover != window ? cover : UIController.Window<VipPanel>(), false);
                Live();
                if (isCovered)
                    ActivityManager.Back(false);
                game.Run(1.1f);
                game.Settle();
                game.Run(0.05f);
                // What the window was about may be over.
                if (ActivityManager.GetCurrentPanel() != window)
                    break;
                Dictionary<string, string> shown = Read(window), now = Open(name) ?? [];
                string[] old = [.. shown.Keys.Union(now.Keys).Where(key => first.GetValueOrDefault(key) == again.GetValueOrDefault(key)
                    && Steady(shown.GetValueOrDefault(key, "-")) != Steady(now.GetValueOrDefault(key, "-")))];
                if (old.Length > 0)
                    faults.Add(
                        $"{name}{(isCovered ? ", covered" : "")}: {string.Join("; ", old.Take(4).Select(key => $"{key} {shown.GetValueOrDefault(key, "-")} -> {now.GetValueOrDefault(key, "-")}"))}");
            }
        }

        Assert.True(faults.Count == 0, $"{faults.Count} windows show what was true before\n{string.Join('\n', faults)}");
    }

    /// <summary>In a game as above, few structures rise while the window is open that tells of them.</summary>
    [Fact]
    public void Windows_follow_the_structures_that_rise_behind_them()
    {
        List<string> faults = [];
        foreach (string name in growing)
        {
            Dictionary<string, string> first = Open(name)!;
            foreach (Structure structure in Home.structures.Where(one => one.GetNextLevel() != null && !one.IsUpgrading()).ToList())
                structure.LevelUp(wasInstant: false, upgrading: true);
            game.Run(0.1f);
            Dictionary<string, string> shown = Read(ActivityManager.GetCurrentPanel()!), now = Open(name)!;
            Assert.NotEqual(first, now);
            faults.AddRange(now.Where(one => Steady(one.Value) != Steady(shown.GetValueOrDefault(one.Key, "-")))
                .Select(one => $"{name}: {one.Key} {shown.GetValueOrDefault(one.Key, "-")} -> {one.Value}"));
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>A gift may come, or an enemy take the hero, before the eyes of whoever reads how many or who is there.</summary>
    [Fact]
    public void Windows_follow_the_items_and_the_hero_that_go_behind_them()
    {
        List<string> faults = [];
        foreach ((string name, Action change) in new (string, Action)[]
        {
            (nameof(MOVAvailablePanel), () => TakeAll(SharedItemDefines.MobileOutpostVehicleItem)),
            (nameof(RelocatePanel), () => TakeAll("city_relocate")),
            (nameof(MissionPanel), LoseHero),
        })
        {
            Dictionary<string, string> first = Open(name)!;
            change();
            game.Run(0.1f);
            Dictionary<string, string> shown = Read(ActivityManager.GetCurrentPanel()!), now = Open(name)!;
            Assert.NotEmpty(FindOld(first, now));
            faults.AddRange(FindOld(shown, now)
                .Select(key => $"{name}: {key} {shown.GetValueOrDefault(key, "-")} -> {now.GetValueOrDefault(key, "-")}"));
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));

        static void TakeAll(string item) =>
            Player.Inventory.TakeItem(item, Player.Inventory.Quantity(item), ActionType.Default, ActionLocation.Default);

        static void LoseHero()
        {
            List<Hero> heroes = Home.GetPrimaryHeroStructure()!.heroes;
            Hero lost = heroes[0];
            heroes.Clear();
            SharedPlayerUtils.Raise(hub => hub.InvokeHeroEvent(new HeroEventArgs(lost, HeroEventType.Captured)));
        }
    }

    /// <summary>What a boost has raised falls again when it ends, also in the window that is open then.</summary>
    [Fact]
    public void Windows_follow_the_boosts_that_end_behind_them()
    {
        const string last = "builders";
        List<string> faults = [];
        foreach (string name in WindowPreview.Names.Except(excused.Keys).Except(momentary))
        {
            long end = TimerManager.GetServerTimeSeconds() + 3600;
            Player.BuffManager.AddBuffs([.. MoldManager.Get()!.GetMolds<StatMold>()!.Select(stat => new BuffMold
            {
                subtype = stat.subtype, value = 3, modifier = 0.1, source = (int)BuffSourceType.Item, duration = 3600, expire_ts = end,
            })]);
            Open(name, frame: 0.1f);
            IPanel? window = ActivityManager.GetCurrentPanel();
            // All end in the same moment, and one of them tells so.
            Player.BuffManager.GetBuffs().FindAll(buff => buff.ExpireTime == end && buff.subtype != last)
                .ForEach(buff => buff.ExpireTime = 1);
            Player.BuffManager.PurgeInactiveBuffs();
            Assert.True(Player.BuffManager.RemoveBuff(last, BuffSourceType.Item));
            game.Pass(0.1f);
            game.Pass(0.1f);
            if (window == null || ActivityManager.GetCurrentPanel() != window)
                continue;
            Dictionary<string, string> shown = Read(window), now = Open(name, frame: 0.1f) ?? [];
            faults.AddRange(now.Where(one => shown.TryGetValue(one.Key, out string? old) && AreApart(old, one.Value))
                .Take(4).Select(one => $"{name}: {one.Key} {shown[one.Key]} -> {one.Value}"));
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>The same for what is always on the screen, after a while in the city and one on the map.</summary>
    [Fact]
    public void The_hud_shows_the_same_as_if_it_appeared_now()
    {
        var hud = (Component)UIController.GetUIController()!.mainHudPanel!;
        Action[] views = [() => HudStateManager.Get()!.ShowWorld(), () => HudStateManager.Get()!.ShowCity()];
        foreach (Action leave in views)
        {
            Live();
            leave();
            Live();
            // Notices and numbers that run on have come to rest by then.
            for (int second = 0; second < 15; second++)
            {
                game.Run(1);
                ActivityManager.Close(false);
            }

            Dictionary<string, string> shown = Read(hud);
            hud.Object.SetActive(false);
            hud.Object.SetActive(true);
            game.Run(0.1f);
            Dictionary<string, string> now = Read(hud);
            string[] old = [.. shown.Keys.Union(now.Keys)
                .Where(key => Steady(shown.GetValueOrDefault(key, "-")) != Steady(now.GetValueOrDefault(key, "-")))];
            Assert.True(old.Length == 0,
                string.Join('\n', old.Select(key => $"{key} {shown.GetValueOrDefault(key, "-")} -> {now.GetValueOrDefault(key, "-")}")));
        }
    }

    /// <summary>
    /// Each is open at the end of a day on which nearly everything was taken, and is compared with itself as it is when opened anew.
    /// </summary>
    [Fact]
    public void Windows_and_hud_begin_the_new_day_at_midnight()
    {
        List<string> faults = [];
        foreach ((string name, Action open) in daily)
        {
            game.Restart(Player.GetNextDailyRewardTime() - 10);
            game.EnterCity();
            game.Run(1);
            game.Visit(Player.UniqueId, TakeAll);
            TakeAll(Player);
            Look(open);
            game.Wait(Player.GetNextDailyRewardTime() + 3);
            Dictionary<string, string> shown = Read(ActivityManager.GetCurrentPanel()!);
            Compare(name, shown, Look(open));

            ActivityManager.Close(false);
            game.Run(0.5f);
            game.Settle();
            var hud = (Component)UIController.GetUIController()!.mainHudPanel!;
            shown = Read(hud);
            hud.Object.SetActive(false);
            hud.Object.SetActive(true);
            game.Run(0.1f);
            Compare("HUD", shown, Read(hud));
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));

        Dictionary<string, string> Look(Action open)
        {
            ActivityManager.Close(false);
            game.Run(0.1f);
            open();
            game.Run(0.4f);
            game.Settle();
            game.Run(0.1f);
            return Read(ActivityManager.GetCurrentPanel()!);
        }

        // Short notices, and the next objective's banner, come and go.
        void Compare(string name, Dictionary<string, string> shown, Dictionary<string, string> now) =>
            faults.AddRange(shown.Keys.Union(now.Keys)
                .Where(key => !key.Contains("Toast", StringComparison.Ordinal)
                    && !key.Contains("recommendedPanel", StringComparison.Ordinal)
                    && Steady(shown.GetValueOrDefault(key, "-")) != Steady(now.GetValueOrDefault(key, "-")))
                .Select(key => $"{name}: {key} {shown.GetValueOrDefault(key, "-")} -> {now.GetValueOrDefault(key, "-")}"));

        static void TakeAll(Player player)
        {
            player.LastDailyRewardTime = player.LastFreeSpinTime = TimerManager.GetServerTimeSeconds();
            player.purchasableRewards.ForEach(one => one.Purchased = 1);
            foreach (var (index, trial) in player.dailyTrials.Index())
                (trial.Progress, trial.Claimed) = (trial.MaxProgress, index % 2 == 0);
        }
    }

    /// <summary>What a minute brings comes a moment after it has begun.</summary>
    [Fact]
    public void An_outpost_shows_what_it_has_stored_by_now()
    {
        const string name = nameof(OutpostEngineeringPanel);
        Dictionary<string, string> first = Open(name)!;
        game.Wait(61);
        Dictionary<string, string> shown = Read(ActivityManager.GetCurrentPanel()!);
        Assert.Equal(Open(name), shown);
        Assert.NotEqual(first, shown);
    }

    /// <summary>
    /// Something of everything that windows tell of: time, goods, items, troops, power, research, buildings, boosts and the hero.
    /// </summary>
    private void Live()
    {
        turn++;
        new ProduceUnitTask(Home.structures.First(one => one.subtype == "barracks"), "tier_1_light_infantry", 10
            + turn, instant: true).Execute();
        if (MoldManager.Get()!.GetMolds<ResearchMold>()!.Find(one =>
            SharedResearchUtils.ValidateUpgrade(one.subtype, instantUpgrade: true) == ResearchValidationResult.Success) is { } research)
            new UpgradeResearchTask(research.subtype, instantUpgrade: true).Execute();
        if (turn % 2 == 0 && Home.structures.Where(one => !one.IsUpgrading() && one.GetLevelAt(one.Level + 1) != null)
            .MinBy(one => one.Level) is { } structure)
            new UpgradeStructureTask(structure, instantUpgrade: true).Execute();
        new BuyItemTask("march_recall", 0, ActionLocation.March, ActionType.Buy).Execute();
        if (Player.GetHero() is { } hero && new BuyItemTask("hero_xp_100k", 0, ActionLocation.Hero, ActionType.Buy).Execute())
            new UseHeroXpItemTask("hero_xp_100k", hero, ActionLocation.Hero, 1).Execute();
        game.Settle();
        for (int minute = 0; minute < 10; minute++)
            game.Pass(60);
        // Some windows are about work that is under way.
        if (!Home.structures.Exists(one => one.IsUpgrading()))
            Home.structures.OrderBy(one => one.Level).Any(one => new UpgradeStructureTask(one).Execute());
        game.Settle();
    }

    /// <summary>What the window says right after it was opened; null when it has gone again.</summary>
    /// <param name="name">Its class.</param>
    /// <param name="frame">The length of a frame, where few will do.</param>
    private Dictionary<string, string>? Open(string name, float? frame = null)
    {
        ActivityManager.Close(false);
        Run(0.05f);
        Assert.Null(WindowPreview.Show(name));
        Run(0.25f);
        game.Settle();
        Run(0.05f);
        return ActivityManager.GetCurrentPanel() is { } window ? Read(window) : null;

        void Run(float seconds)
        {
            if (frame is not { } length)
                game.Run(seconds);
            else
                for (float time = 0; time < seconds; time += length)
                    game.Pass(length);
        }
    }

    /// <summary>All texts, and whether what can be pressed is on, by their places.</summary>
    private static Dictionary<string, string> Read(object window)
    {
        Dictionary<string, string> seen = [];
        if (window is not Component { IsDestroyed: false } shown)
            return seen;
        List<Label> labels = [];
        shown.Object.GetAll(labels);
        List<Selectable> controls = [];
        shown.Object.GetAll(controls);
        foreach ((SceneObject place, string look) in labels.Select(label => (label.Object, label.Text))
            .Concat(controls.Select(control => (control.Object, control.Interactable ? "on" : "off"))))
        {
            // What the server was asked for is as old as the question.
            if (place.Path.Contains("/fetchedRows/") || place.Name is "alliancePower" or "playerLeaderboardRank" or "backButton")
                continue;
            string key = place.Path[Math.Max(0, place.Path.Length - 60)..];
            int number = 1;
            while (!seen.TryAdd($"{key}[{number}]", look))
                number++;
        }

        return seen;
    }

    /// <summary>Whether two texts differ by more than the little time between them.</summary>
    private static bool AreApart(string before, string now)
    {
        var (old, latest) = (ReadTimes(before), ReadTimes(now));
        // What is told in minutes may be about to tell the next one.
        int smallest = old.Concat(latest).Select(part => part.Unit).DefaultIfEmpty().Min();
        return Steady(before) != Steady(now)
            || Math.Abs(old.Sum(part => part.Count * part.Unit) - latest.Sum(part => part.Count * part.Unit)) > Math.Max(5, smallest);
    }

    private static List<(int Count, int Unit)> ReadTimes(string text) => [.. SomeTime().Matches(text).Select(one =>
        (int.Parse(one.Groups[1].Value), one.Groups[2].Value[0] switch { 'd' => 86400, 'h' => 3600, 'm' => 60, _ => 1 }))];

    /// <summary>Without the times, which run on.</summary>
    private static string Steady(string text) => RunningTime().Replace(text, "…");

    [GeneratedRegex(@"\b(\d+)\s?(d|h|min|m|s)\b")]
    private static partial Regex SomeTime();

    [GeneratedRegex(@"\b(now|yesterday)\b|(\d+\s?(d|h|m|s|min)\s?)+\b|(\d+:)+\d\d")]
    private static partial Regex RunningTime();
}
