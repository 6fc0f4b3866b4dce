/*
 * Runs a city without a display and checks its moving scenery: people, vehicles, the train, the
 * saucer, turrets, air raids, lamps, scouts, gates and smoke. Most tests raise the event that the
 * game itself would raise, or call a controller directly, then let the host run and read the
 * controller's state. Seconds passed to the host move the animation, while dangers end by the
 * server's clock, which a test has to set itself. Several tests hide the city or cover it with a
 * window to see what goes on meanwhile.
 */
namespace Solvane.Game.Tests.CityScene;

/// <summary>What moves in the city for the eye alone.</summary>
public sealed class CityLifeTests : IDisposable
{
    private readonly CityStage stage = new();

    private HeadlessHost Host => stage.Host;

    /// <summary>
    /// Looked up anew at each use, so it needs a scene that has an object named "train".
    /// </summary>
    private TrainController Train => Host.Find("train").Get<TrainController>()!;

    private SaucerAI Saucer => SaucerAI.Get()!;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void People_and_vehicles_keep_to_the_roads_and_get_around()
    {
        (Vector2 From, Vector2 To)[] roads = [.. ReadRoads()];
        List<Character> all = All<Character>();
        Dictionary<Character, Vector3> starts = all.ToDictionary(one => one, one => one.Transform.Position);
        var travelled = new HashSet<Character>();
        // 900 steps of a tenth of a second are a minute and a half, long enough for each one to
        // get away from where it began.
        for (int i = 0; i < 900; i++)
        {
            Host.Step(0.1f);
            foreach (Character one in all)
            {
                Vector3 place = one.Transform.Position;
                // The distance to the nearest road counts, and up to 10 is allowed, since the
                // painted roads are known just as lines.
                float away = roads.Min(road => Away(new Vector2(place.X, place.Z), road.From, road.To));
                Assert.True(away < 10, $"{one.Object.Name} is {away} from the nearest road, at {place}.");
                // Being 100 away from the start once is enough. Whoever comes back later still
                // counts, and the set counts nobody twice.
                if (Vector3.Distance(place, starts[one]) > 100)
                    travelled.Add(one);
            }
        }

        // Without this, a city with nobody in it would pass the checks above.
        Assert.True(all.Count > 20);
        Assert.Equal(all.Count, travelled.Count);
        Assert.Empty(Host.Errors);
    }

    [Fact]
    public void Nobody_walks_while_the_city_is_not_shown()
    {
        Character someone = All<Character>()[0];
        // Hiding the city must stop the walkers in place, and showing it must set them going
        // again.
        CityLife.Get()!.Show(false);
        Vector3 place = someone.Transform.Position;
        Host.Run(3);
        Assert.Equal(place, someone.Transform.Position);

        CityLife.Get()!.Show(true);
        Host.Run(3);
        Assert.NotEqual(place, someone.Transform.Position);
    }

    [Fact]
    public void A_delivery_brings_the_train_once_and_it_leaves_again()
    {
        Assert.Equal((TrainController.TrainState.Idle, false), (Train.trainState, Train.trainOne.Enabled));

        Deliver();
        Assert.Equal(TrainController.TrainState.Arriving, Train.trainState);
        Host.Run(5);
        // A second delivery while the train is still on its way. If it began the arrival again,
        // the train would not be waiting 3.5 seconds later.
        Deliver();
        Host.Run(3.5f);
        Assert.Equal((TrainController.TrainState.Wait, true), (Train.trainState, Train.trainOne.Enabled));
        // The train's stay and its way out both fit into these 16 seconds, after which it is idle
        // and no longer drawn.
        Host.Run(16);
        Assert.Equal((TrainController.TrainState.Idle, false), (Train.trainState, Train.trainOne.Enabled));

        void Deliver()
        {
            // A march with the intent Delivery is what calls the train, and the event says that
            // the march has started.
            March march = March.Create(stage.City, Player.GetCurrentPlayer()!, 1, 1, MarchIntent.Delivery);
            CorePlayerEvents.Get()!.InvokeMarchEvent(new MarchEventArgs(null, march, MarchEventType.MarchStart, silent: false));
            Host.Run(0.1f);
        }
    }

    [Fact]
    public void A_train_that_came_while_nobody_looked_stands_at_the_station()
    {
        TrainController train = Train;
        train.TriggerTrain();
        Host.Run(0.1f);
        // The train has set out already. It has to arrive by itself while the city is hidden, and
        // to stand there with its last car once the city is shown.
        CityLife.Get()!.Show(false);
        while (train.trainState == TrainController.TrainState.Arriving)
            Host.Run(0.5f);
        CityLife.Get()!.Show(true);
        Host.Run(0.1f);
        Assert.Equal((TrainController.TrainState.Wait, true), (train.trainState, train.trainThree.Enabled));
    }

    [Fact]
    public void No_train_comes_to_a_station_that_is_still_being_built()
    {
        // Level 0 means that the station is not finished, so the train has to stay disabled.
        stage.City.GetStructureByBuildingType(StructureType.GlobalNetwork)!.Level = 0;
        Train.trainState = TrainController.TrainState.Disabled;
        // Hidden and shown twice, as neither the first look at the city nor a later one may wake
        // the train.
        for (int look = 0; look < 2; look++)
        {
            CityLife.Get()!.Show(false);
            CityLife.Get()!.Show(true);
            Host.Run(0.5f);
        }

        Assert.Equal(TrainController.TrainState.Disabled, Train.trainState);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_trains_horn_is_heard_where_the_train_is_seen(bool isCityShown)
    {
        // The sounds are cloned into the scene so that there is a manager to play the horn.
        SceneObject.Clone(Resources.Load<SoundManager>("Sounds")!, null);
        // The train starts before the city is hidden, so both cases have a train under way and
        // differ just in whether it is seen.
        Train.TriggerTrain();
        Host.Run(0.5f);
        CityLife.Get()!.Show(isCityShown);

        bool isHeard = false;
        // Looks every tenth of a second for five seconds and remembers a hit, as the horn may have
        // ended before the last look.
        for (int i = 0; i < 50; i++)
        {
            Host.Run(0.1f);
            isHeard |= Host.Platform.Sound.Playing.Contains("ui_train_horn");
        }

        Assert.Equal(isCityShown, isHeard);
    }

    /// <summary>
    /// Levels 9 and 10 lie on either side of a change of train. A null stands for cars without a
    /// picture: the train of level 22 is in one piece.
    /// </summary>
    [Theory]
    [InlineData(9, "city_train_engine", "city_train_car")]
    [InlineData(10, "city_train_car_full", "city_train_car_full")]
    [InlineData(15, "city_train_tank", "city_train_tank")]
    [InlineData(22, "city_train_express", null)]
    public void A_better_network_has_a_better_train(int level, string first, string? others)
    {
        Train.SetupTrain(level);
        Assert.Equal((first, others, others), (Train.trainOne.Sprite?.Name, Train.trainTwo.Sprite?.Name, Train.trainThree.Sprite?.Name));
    }

    [Fact]
    public void The_first_turret_shoots_the_saucer_down_once_its_reward_is_taken()
    {
        // Sorted by the position of their slots, so turrets[0] is the one expected to shoot.
        TowerAI[] turrets = [.. All<TowerAI>().OrderBy(one => one.structureInstance!.GetSlotInstance()!.SlotPosition)];
        Tell(PeriodicRewardEventType.RewardAvailableToClaim);
        Host.Run(5);
        Assert.Equal(SaucerAI.SaucerState.Patrol, Saucer.saucerState);
        Tell(PeriodicRewardEventType.RewardClaimed);
        // Nobody would see it behind a window.
        ActivityManager.Show(UIController.Window<VipPanel>()!, false);
        // Thirty seconds behind a window must not bring the saucer to its end. It waits on the way
        // until the player can watch.
        Host.Run(30);
        Assert.Equal(SaucerAI.SaucerState.ToKillZone, Saucer.saucerState);
        ActivityManager.Close(false);
        // Goes frame by frame to stop just as the saucer arrives, because the shooting is soon
        // over. The limit of 3600 frames ends the loop if it never gets there, and the check below
        // then fails.
        for (int i = 0; i < 3600 && Saucer.saucerState != SaucerAI.SaucerState.AtKillZone; i++)
            Host.Step();

        Assert.Equal(SaucerAI.SaucerState.AtKillZone, Saucer.saucerState);
        Assert.Equal(TowerAI.TowerState.Shooting, turrets[0].towerState);
        Assert.DoesNotContain(turrets[1..], one => one.towerState == TowerAI.TowerState.Shooting);

        // After 1.7 seconds the saucer is gone and the turret is idle again. Two seconds later the
        // explosion has to be cleared away as well.
        Host.Run(1.7f);
        Assert.Equal((SaucerAI.SaucerState.Hide, TowerAI.TowerState.IdleR), (Saucer.saucerState, turrets[0].towerState));
        Host.Run(2);
        Assert.Empty(All<ExplosionMomentum>());

        void Tell(PeriodicRewardEventType news)
        {
            CorePlayerEvents.Get()!.InvokePeriodicRewardEvent(new PeriodicRewardEventArgs(news, isEpicReward: false));
            Host.Run(0.1f);
        }
    }

    [Fact]
    public void An_air_raid_drops_twelve_bombs_on_as_many_places_and_then_clears_up()
    {
        CityAttackController raid = CityAttackController.GetCityAttackController()!;
        // Started twice on purpose: the second call must not add to the twelve bombs.
        raid.StartAttack();
        raid.StartAttack();
        Host.Run(15.5f);
        List<CityAttackBomb> bombs = All<CityAttackBomb>();
        // Each bomb hangs below the place it falls on, so twelve different parents mean that no
        // place was hit twice.
        Assert.Equal((12, 12), (bombs.Count, bombs.Select(one => one.Transform.Parent).Distinct().Count()));
        Assert.NotEmpty(Lamps());

        // The danger ends by the server's clock, which does not run faster here.
        TimerManager.Instance()!.SetServerTime(TimerManager.GetServerTimeSeconds() + 30);
        Host.Run(16);
        Assert.Equal((false, 0, 0), (raid.AttackActive, All<CityAttackBomb>().Count, Lamps().Count()));

        // The query is evaluated at each use, so the same line finds the lamps during the raid and
        // none after it.
        IEnumerable<Animator> Lamps() => All<Animator>().Where(one => one.Object.Name == "CityLampDanger");
    }

    [Fact]
    public void The_lamps_warn_of_a_danger_first_and_then_of_what_it_has_done()
    {
        // The danger lasts 20 seconds of server time. The city is ruined meanwhile, but the danger
        // lamps keep precedence until that time is over.
        WarningLightController.instance!.SetDanger(20);
        Host.Run(3);
        stage.City.Health = 0;
        Host.Run(3);
        Assert.Equal((true, false), (IsLit("CityLampDanger"), IsLit("CityLampDamaged")));

        // 30 seconds ahead is past the 20 of the danger, so the lamps change over to the damage.
        TimerManager.Instance()!.SetServerTime(TimerManager.GetServerTimeSeconds() + 30);
        Host.Run(0.5f);
        Assert.Equal((false, true), (IsLit("CityLampDanger"), IsLit("CityLampDamaged")));

        // A lamp counts as lit if an animator of that name is in the scene at all.
        bool IsLit(string lamp) => All<Animator>().Exists(one => one.Object.Name == lamp);
    }

    [Fact]
    public void Only_a_scout_over_the_home_city_is_seen()
    {
        ScoutEffectController sky = Host.Find("scout").Get<ScoutEffectController>()!;
        // Seven fields beside the home city, so the report concerns some other place and the sky
        // stays empty.
        Report(stage.City.X + 7, stage.City.Y);
        Assert.Equal(ScoutEffectController.ScoutEffectState.Idle, sky.scoutState);
        Report(stage.City.X, stage.City.Y);
        Assert.Equal(ScoutEffectController.ScoutEffectState.Scouting, sky.scoutState);

        // Builds the notice of a scouting march and posts it to the session's network events, so
        // that parsing is tested along with the effect. The raw string has two dollar signs, so
        // single braces are JSON and double ones take x and y.
        void Report(int x, int y)
        {
            JsonData text = JsonData.Parse($$"""
                { "data": { "id": 5, "notification": { "subtype": "march", "sent_ts": 1, "read": false, "id": 5, "data": [
                  { "key": "source", "value": "scouted" }, { "key": "destination_x", "value": "{{x}}" }, { "key": "destination_y", "value": "{{y}}" },
                  { "key": "carrier_subtype", "value": "speed" }, { "key": "carrier_level", "value": "2" } ] } } }
                """)!;
            var session = (CoreGameSession)GameManager.Instance.GetGameSession()!;
            session.NetworkEventHandler.NotificationEvents.Post(null, new NetworkNotificationEvent(text, new NotificationParser()));
            Host.Run(0.1f);
        }
    }

    [Fact]
    public void The_vehicle_for_outposts_stands_in_the_city_while_the_player_has_one()
    {
        Inventory inventory = Player.GetCurrentPlayer()!.Inventory;
        // Begins without the vehicle, whatever the city started with. The effect needs a moment to
        // notice, hence the 1.5 seconds after each change.
        inventory.TakeAllItems(SharedItemDefines.MobileOutpostVehicleItem);
        Host.Run(1.5f);
        Assert.False(Host.IsShown("mov"));

        inventory.AddItem(SharedItemDefines.MobileOutpostVehicleItem, 1, ignoreMax: true);
        Host.Run(1.5f);
        // An alpha of 1 shows that the vehicle has faded in completely.
        Assert.Equal(1, Host.Find("mov/vehicle").Get<Image>()!.Colour.A);

        // The server has refused the purchase.
        inventory.Follow(new Inventory(Player.GetCurrentPlayer()!));
        Host.Run(1.5f);
        Assert.False(Host.IsShown("mov"));
    }

    [Fact]
    public void A_factory_opens_its_gate_for_what_it_has_built()
    {
        Structure factory = stage.On("Factory0");
        // The gate that belongs to this factory is found by way of the structure above it in the
        // scene, as other buildings have gates too.
        DoorAI gate = All<DoorAI>().Single(one => one.Object.GetInParents<StructureInstance>()!.GetStructure() == factory);
        gate.doorState = DoorAI.DoorState.Closed;
        // The gate's own next move is put 100 seconds off, so if it opens within a tenth of a
        // second, the finished unit was the cause.
        gate.idleTime = Clock.Time + 100;
        ProductionQueue queue = stage.City.GetProductionQueue(factory.ProductionQueue)!;
        CorePlayerEvents.Get()!.InvokeUnitProductionEvent(
            new ProductionQueueEventArgs(queue, ProductionEventType.UnitCompleted, collected: false));
        Host.Run(0.1f);
        Assert.Equal(DoorAI.DoorState.Open, gate.doorState);
    }

    /// <summary>
    /// Goes through camera sizes outward and back in. Low effects are there at 320 and gone at 321,
    /// medium ones are gone at 460 and back at 420, and high ones are gone at 501. The smoke of a
    /// door belongs to the high ones and plays as long as they are shown.
    /// </summary>
    [Fact]
    public void Effects_stop_once_they_would_be_too_small_to_be_seen()
    {
        ParticleController particles = ParticleController.instance!;
        ParticleEffect smoke = All<DoorAI>()[0].Object.GetInChildren<ParticleEffect>()!;
        foreach ((float size, string shown) in new[] { (300f, "LMH"), (320f, "LMH"),
            (321f, "MH"), (460f, "H"), (501f, ""), (420f, "MH"), (200f, "LMH") })
        {
            particles.OnCameraZoom(size);
            string now = (particles.lowParticles!.isHidden ? "" : "L")
                + (particles.mediumParticles!.isHidden ? "" : "M") + (particles.highParticles!.isHidden ? "" : "H");
            // The size stands on both sides so that a failure tells which step it was.
            Assert.Equal((size, shown, shown.Contains('H')), (size, now, smoke.IsPlaying));
        }
    }

    /// <summary>
    /// Searches the active scene anew at each call, so the result shows what is there at that
    /// moment and does not change later.
    /// </summary>
    private static List<T> All<T>()
        where T : class
    {
        var found = new List<T>();
        Scenes.Active.FindAll(found);
        return found;
    }

    /// <summary>Where the roads lie that are painted on the ground.</summary>
    private IEnumerable<(Vector2 From, Vector2 To)> ReadRoads()
    {
        // Turns the layout's points into places on the ground. The layout counts from its upper
        // left corner with Y downward, so Y is flipped around the middle, and two of its units
        // make one of the scene. In a layout of 100 by 100, the point (60, 20) becomes (5, 15), to
        // which the ground's own position is added.
        Vector3 ground = Host.Find("ground").Transform.Position;
        JsonData layout = JsonData.Parse(File.ReadAllText(Path.Combine(Repository.Content, "sprites", "City", "layout.json")))!;
        var middle = new Vector2((int)layout["width"], (int)layout["height"]) / 2;
        foreach (JsonData? road in layout["roads"]!.Items)
        {
            Vector2[] line = [.. road!.Items.Select(
                point => (new Vector2((int)point![0] - middle.X, middle.Y - (int)point[1]) / 2) + new Vector2(ground.X, ground.Z))];
            // Each point is joined to the next, so a road of four points gives three pieces and a
            // single point gives none.
            for (int i = 0; i + 1 < line.Length; i++)
                yield return (line[i], line[i + 1]);
        }
    }

    /// <summary>
    /// Distance from a place to the nearest point of a piece of road. The place is projected onto
    /// the line and the share is held between 0 and 1, so that beyond an end the end itself counts.
    /// For a road from (0, 0) to (10, 0) and a place at (14, 3), 140 / 100 is cut to 1, and the
    /// distance to (10, 0) is 5. Both ends must differ, as the length is divided by.
    /// </summary>
    private static float Away(Vector2 place, Vector2 from, Vector2 to)
    {
        Vector2 way = to - from;
        return Vector2.Distance(place, from + (way * Math.Clamp(Vector2.Dot(place - from, way) / way.LengthSquared(), 0, 1)));
    }
}
