/*
 * Checks what floats over the city (production panels, construction times, resource bubbles,
 * warnings and signs) against the state of the city below it. A test changes the model directly or
 * raises the matching event, lets the host run for a moment so that the overlays catch up, and
 * then reads objects of the scene by name or through WorldUIController. Plots and structures are
 * found through CityStage, which each test gets afresh. Where a test asserts without running the
 * host first, the change has to show within the call itself.
 */
namespace Solvane.Game.Tests.CityScene;

public sealed class WorldUITests : IDisposable
{
    private readonly CityStage stage = new();

    private HeadlessHost Host => stage.Host;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Only_empty_plots_on_which_something_can_stand_invite_to_build()
    {
        SlotInstance plot = Host.Find("Interior8").Get<SlotInstance>()!;
        Assert.True(plot.hammerRenderer.Enabled);
        // Kept from before the change, because the test only asks that the outline gets fainter,
        // not how faint.
        float inviting = plot.outlineRenderer.Colour.A;

        // Without allowances nothing more can be built on the plot. The upgrade finished after
        // that gives the city a change to react to, and it has to come second so that the reaction
        // already meets the empty list.
        stage.City.structureAllowances.Clear();
        stage.On("Barracks0").GetUpgradeTimer()!.Complete();
        Host.Run(0.1f);

        Assert.False(plot.hammerRenderer.Enabled);
        Assert.True(plot.outlineRenderer.Colour.A < inviting);
    }

    [Fact]
    public void Over_a_building_site_stands_how_far_it_is_until_it_is_done()
    {
        Structure barracks = stage.On("Barracks0");
        Assert.Contains("ConstructionModel", Models());

        barracks.GetUpgradeTimer()!.Complete();
        Host.Run(0.2f);

        Assert.Equal((13, false), (barracks.Level, barracks.IsUpgrading()));
        Host.Click("Barracks0");
        Assert.Equal("Level 13", Host.Find("BuildingStatusPanel/buildingLevelText").Get<Label>()!.Text);
    }

    [Fact]
    public void Each_of_two_constructions_tells_its_own_time()
    {
        WorldUIController overlays = WorldUIController.Get()!;
        Structure barracks = stage.On("Barracks0");
        Structure chamber = stage.City.GetStructureByBuildingType(StructureType.ExperimentationChamber)!;
        Assert.Equal((true, true), (IsTold(barracks), IsTold(chamber)));

        barracks.GetUpgradeTimer()!.Complete();
        Host.Run(0.2f);

        Assert.Equal((false, true), (IsTold(barracks), IsTold(chamber)));

        // A panel counts only if it exists, is active together with its parents and stands within
        // 100 units of its own structure's anchor. The distance is what proves that the two
        // constructions do not share one panel; a missing panel gives false.
        bool IsTold(Structure structure) => overlays.GetConstructionCanvas(structure) is { Object.ActiveInHierarchy: true } panel
            && Vector3.Distance(panel.Transform.Position,
                WorldUIController.GetAnchor(SlotController.GetSlotController()!.Get(structure)!)) < 100;
    }

    [Fact]
    public void A_building_tells_its_work_and_gives_way_to_its_name_when_selected()
    {
        Assert.Equal("Armored Car", Host.Find("timerPanel/structureStatus").Get<Label>()!.Text);

        Host.Click("Factory0");
        Assert.False(Host.IsShown("timerPanel/structureStatus"));

        // Without this pause the second click would count as a double click, the factory would
        // stay selected and its status would stay hidden.
        Host.Run(0.5f);
        Host.Click("Factory0");
        Assert.True(Host.IsShown("timerPanel/structureStatus"));
    }

    [Fact]
    public void Barracks_that_work_when_the_player_comes_show_their_own_picture()
    {
        var panel = WorldUIController.Get()!.GetProductionStructureWorldPanel(StructureType.Factory)!;
        Structure barracks = stage.On("Barracks0");
        // The barracks borrow the factory's queue, so they have work to show while the panel is
        // still the one registered for factories. The icon expected below can therefore only
        // follow from the structure that the panel is given, not from the type it was looked up
        // by.
        barracks.ProductionQueue = panel.GetStructure()!.ProductionQueue;

        panel.SetStructure(barracks);

        Assert.Equal("icon_training", Host.Find("timerPanel/productionIcon").Get<Image>()!.Sprite!.Name);
    }

    [Fact]
    public void Of_buildings_with_the_same_queue_only_the_one_at_work_tells_of_it()
    {
        // The chamber must be done with its own construction first. After that neither building is
        // at work, and both panels show.
        stage.City.GetStructureByBuildingType(StructureType.ExperimentationChamber)!.GetUpgradeTimer()!.Complete();
        Host.Run(0.1f);
        Assert.Equal((true, true), (IsShown(StructureType.RoboticsBay), IsShown(StructureType.ExperimentationChamber)));

        // The unit goes into the queue that both buildings use. Since it is work for the robotics
        // bay, the chamber's panel has to withdraw although its queue is no longer empty.
        stage.City.GetProductionQueue("specialized")!.Add(Unit.Create("tier_4_mech_infantry", stage.City.Owner!.UniqueId, 5)!);
        Host.Run(0.1f);
        Assert.Equal((true, false), (IsShown(StructureType.RoboticsBay), IsShown(StructureType.ExperimentationChamber)));

        static bool IsShown(StructureType type) => WorldUIController.Get()!.GetProductionStructureWorldPanel(type)!.Object.ActiveSelf;
    }

    [Fact]
    public void The_warning_of_a_dying_city_follows_its_health()
    {
        (stage.City.Health, stage.City.MaxHealth) = (200, 1000);
        // The steps run from 200 to 190 of 1000 (19%), then to 50 (5%), then back to 200 (20%).
        // The warning is there at 19% and gone at 20%, so the last step also pins down where it
        // ends.
        stage.City.AdjustHealth(-10);
        Host.Run(0.1f);
        Assert.StartsWith("City at 19%\n", Warning());

        stage.City.AdjustHealth(-140);
        Host.Run(0.1f);
        Assert.StartsWith("City at 5%\n", Warning());

        stage.City.AdjustHealth(150);
        Host.Run(0.1f);
        Assert.False(Host.IsShown("cityHealthText"));

        string Warning() => Host.Find("cityHealthText").Get<Label>()!.Text;
    }

    [Fact]
    public void The_hospital_calls_for_the_player_as_soon_as_it_has_wounded()
    {
        Structure bay = stage.City.GetStructureByBuildingType(StructureType.MedicalBay)!;
        SceneObject sign = WorldUIController.Get()!.GetProductionStructureWorldPanel(StructureType.MedicalBay)!.Object;
        Unit wounded = stage.City.units[0].Copy(5)!;
        // Units are cleared from all structures, not just the medical bay, so that no wounded of
        // the sample city can light the sign before the test adds its own.
        stage.City.structures.ForEach(static one => one.units.Clear());
        Tell();
        Assert.False(sign.ActiveSelf);

        bay.units.Add(wounded);
        Tell();
        Assert.True(sign.ActiveSelf);

        void Tell()
        {
            // The unit lists are edited directly, so the event that tells the overlay to look
            // again is raised by hand. It says UnitsAdded even after the clearing; the sign has to
            // go by what the city holds, not by the kind of event.
            CorePlayerEvents.Get()!.InvokeHospitalEvent(new HospitalEventArgs(HospitalEventType.UnitsAdded, stage.City));
            Host.Run(0.1f);
        }
    }

    [Fact]
    public void The_supply_shop_says_that_it_has_new_goods_until_someone_looks()
    {
        Player player = Player.GetCurrentPlayer()!;
        player.SupplyShop = (SupplyShop)MoldManager.Get()!.CloneMold<SupplyShopMold>("supply_shop_1")!;
        // A reset one day after the player's creation belongs to the very first goods, which are
        // not announced even though a refresh is reported. One day more, as set below, means that
        // the goods have changed once, and the sign appears.
        player.SupplyShop.NextResetTime = player.CreatedTime + CommonTimeUtils.SecondsPerDay;
        Tell(SupplyShopEventType.RefreshComplete);
        Assert.False(Host.IsShown("supplyShop/sign"));

        player.SupplyShop.NextResetTime += CommonTimeUtils.SecondsPerDay;
        Tell(SupplyShopEventType.RefreshComplete);
        Assert.True(Host.IsShown("supplyShop/sign"));

        // Marking comes before the event, because the sign decides anew when the event arrives and
        // must by then find the goods seen.
        NewSupplies.MarkSeen();
        Tell(SupplyShopEventType.ShopOpened);
        Assert.False(Host.IsShown("supplyShop/sign"));

        void Tell(SupplyShopEventType news)
        {
            CorePlayerEvents.FireSupplyShopEvent(new SupplyShopEventArgs(player.SupplyShop, null, news, refreshed: true));
            Host.Run(0.1f);
        }
    }

    [Fact]
    public void The_situation_room_calls_to_a_rally_until_that_has_left()
    {
        Player player = Player.GetCurrentPlayer()!;
        player.JoinAlliance((Alliance)new AllianceMold { uid = 5 });
        var ally = (Player)new PlayerMold { uid = 20 };
        City home = City.Create(City.HomeSubtype)!;
        ally.AddCity(home);
        var room = (Structure)MoldManager.Get()!.CloneMold<StructureMold>("war_room")!;
        (room.City, room.RallyCapacity, room.RallyDuration, room.RallyStartTime) =
            (home, 4000, 900, TimerManager.GetServerTimeSeconds() + 540);
        var rally = new Rally("Nerys", 3, player.GetRealmUid(), room, null);

        // The rally enters through the player's cache, the only link between it and the panel in
        // this test. The next step starts it without taking it out of the cache, so the glow must
        // depend on whether the rally has left, not on whether it is known.
        player.Controller!.GetRallyCache()!.AddCreatedRally(rally);
        Host.Run(0.1f);
        Assert.True(Host.IsShown("RallyWorldPanel/glow"));

        rally.Start(new March("march", "march") { owner = ally });
        Host.Run(0.1f);
        Assert.False(Host.IsShown("RallyWorldPanel/glow"));
    }

    [Fact]
    public void A_tap_on_a_bubble_collects_and_selects_nothing()
    {
        GameManager.Instance.GetNetworkHandler().CommandHandler.SetEnabled(true);
        CurrencySet purse = Player.GetCurrentPlayer()!.CurrencySet;
        FacilityResourceIndicator bubble = WorldUIController.Get()!.GetFacilityResourceIndicator(stage.On("Exterior8"))!;
        string product = bubble.GetStructure()!.GetResourceProduction()!.subtype;
        long before = purse.Quantity(product);

        // The bubble has to be in view before it can be clicked, and the frames after the jump let
        // it settle at its new place on the screen.
        Host.Find("cityCamera").Get<CameraController>()!.SnapCameraPosition(bubble.Transform.Position);
        Host.Run(0.1f);
        Host.Click(bubble.Object);
        // The bubble may be gone by the second half of a double click, which then lands on
        // whatever lies beneath. That must not select the structure.
        stage.ClickAgain();

        Assert.Null(stage.Selected);
        Assert.True(purse.Quantity(product) > before);
        Assert.True(Host.IsShown("CollectTrail") || Host.IsShown("CollectResourceMessage"));
    }

    [Fact]
    public void What_the_engineers_bring_from_two_outposts_is_told_as_one_sum()
    {
        Structure outpost = FacilityResourceIndicator.GetHarvestOutposts().First();
        // One outpost filled and emptied twice does for two. SetCurrency replaces the amount, so
        // the gains are exactly 12,000 and 9,000, and as no frame runs between the two collections
        // they have to come out as a single +21,000.
        foreach (long amount in (long[])[12_000, 9_000])
        {
            outpost.CurrencySet.SetCurrency(outpost.GetResourceProduction()!.subtype, amount, RewardSource.Unknown);
            SharedResourceCollectUtils.Collect(Player.GetCurrentPlayer()!, outpost);
        }

        Host.Run(0.1f);
        Assert.Equal("+21,000", Host.Find("CollectResourceMessage").GetInChildren<Label>()!.Text);
        Assert.False(Host.IsShown("CollectResourceMessage[2]"));
    }

    [Fact]
    public void Only_goods_without_room_tell_of_a_full_storage()
    {
        Player player = Player.GetCurrentPlayer()!;
        Structure producer = stage.On("Exterior8");
        string product = producer.GetResourceProduction()!.subtype;
        // The player's storage is filled to its limit while all structures are emptied. Full
        // storage alone must stay silent; only the 100 units added further down, which find no
        // room, bring up the message.
        player.CurrencySet.SetCurrency(product, player.GetStorageLimit(product), RewardSource.Unknown);
        stage.City.structures.ForEach(one => one.CurrencySet.GetCurrencies().Clear());
        Assert.False(IsToldAfterCollecting());

        producer.CurrencySet.Add(product, 100, RewardSource.Unknown);
        Assert.True(IsToldAfterCollecting());

        bool IsToldAfterCollecting()
        {
            SharedResourceCollectUtils.Collect(player, stage.City);
            Host.Run(0.1f);
            return Host.IsShown("FloatingMessage");
        }
    }

    [Fact]
    public void A_bubble_makes_room_for_the_name_of_its_structure()
    {
        FacilityResourceIndicator bubble = WorldUIController.Get()!.GetFacilityResourceIndicator(stage.On("Exterior8"))!;
        Assert.True(bubble.Object.ActiveInHierarchy);

        // No frame runs between selecting and asserting, so the bubble has to hide and return as
        // part of the selection change itself.
        stage.Selection.SetSelectedObject(Host.Find("Exterior8"), force: false);
        Assert.False(bubble.Object.ActiveInHierarchy);

        stage.Selection.Deselect();
        Assert.True(bubble.Object.ActiveInHierarchy);
    }

    [Fact]
    public void A_selected_structure_that_has_grown_stays_selected_and_lets_the_player_look_elsewhere()
    {
        Host.Click("Barracks0");
        CameraController camera = Host.Find("cityCamera").Get<CameraController>()!;
        // The camera is moved away after the tap. Handling the structure's state again must
        // neither drop the selection nor pull the view back to the building.
        camera.SnapCameraPosition(new Vector3(-600, 0, 0));
        Vector3 place = camera.Transform.Position;

        SlotController.GetSlotController()!.HandleStructureState(stage.On("Barracks0"));
        Host.Run(0.5f);

        Assert.Equal(("Barracks0", place), (stage.Selected, camera.Transform.Position));
    }

    [Fact]
    public void A_demolished_structure_leaves_a_free_plot_and_its_panel_to_the_next()
    {
        Structure factory = stage.On("Factory0");
        Host.Click("Factory0");

        // The structure leaves the city before the event is raised, so that whoever hears of the
        // demolition already finds the plot empty and can pass the factory panel on to Factory1.
        stage.City.RemoveStructure(factory);
        SharedPlayerUtils.Raise(hub => hub.InvokeStructureEvent(new StructureEventArgs(factory, StructureEventType.StructureDemolished)));
        Host.Run(0.1f);

        Assert.Null(Host.Find("Factory0").Get<SlotInstance>()!.StructureObject);
        Assert.Equal("Factory0", stage.Selected);
        Assert.Equal("Free plot", Host.Find("currentlySelectedText").Get<Label>()!.Text);
        var panel = WorldUIController.Get()!.GetProductionStructureWorldPanel(StructureType.Factory)!;
        Assert.Same(stage.On("Factory1"), panel.GetStructure());
    }

    [Theory]
    [InlineData(24, false)]
    [InlineData(25, true)]
    public void A_bubble_shows_from_a_quarter_of_what_a_producer_can_hold(int percent, bool shown)
    {
        Structure farm = stage.City.GetStructureByBuildingType(StructureType.HydroponicFarm)!;
        Currency product = farm.GetResourceProduction()!;
        long limit = farm.GetCurrentLevel()!.GetStorageLimit(product.subtype);

        // What the farm already holds is taken out first, so that the share added next is the
        // whole amount. With a limit of 1000, the two cases give 240 and 250. A farm that holds no
        // such currency yet is left as it is.
        farm.CurrencySet.Get(product.subtype)?.Subtract(farm.CurrencySet.Quantity(product.subtype));
        farm.CurrencySet.Add(product.subtype, limit * percent / 100, RewardSource.Generated);

        var bubble = WorldUIController.Get()!.GetFacilityResourceIndicator(farm)!;
        Assert.Equal(shown, bubble.IsWorthCollecting());
    }

    [Fact]
    public void A_sign_withdraws_while_it_lies_under_the_hud()
    {
        FacilityResourceIndicator bubble = WorldUIController.Get()!.GetFacilityResourceIndicator(stage.On("Exterior8"))!;
        CameraController camera = Host.Find("cityCamera").Get<CameraController>()!;

        Look(new Vector2(0.5f, 0.5f));
        Assert.True(bubble.Transform.LocalScale.X > 0);

        // There lies the button of the missions.
        Look(new Vector2(0.046f, 0.075f));
        // A sign withdraws by shrinking to zero, not by being switched off, so the scale is what
        // has to be read here.
        Assert.Equal(0, bubble.Transform.LocalScale.X);

        Look(new Vector2(0.5f, 0.5f));
        Assert.True(bubble.Transform.LocalScale.X > 0);

        void Look(Vector2 share)
        {
            // Share is a point of the view from 0 to 1 on each axis. The camera moves by the
            // distance from that point to the bubble, which puts the bubble there: with the bubble
            // at X 300 and the point at X 100, it moves by 200. Y stays zero to keep the camera's
            // height. The second that follows gives the sign time to shrink or grow.
            Vector3 there = stage.Camera.ViewportToWorld(share);
            camera.Transform.Position += (bubble.Transform.Position - there) with { Y = 0 };
            Host.Run(1);
        }
    }

    [Theory]
    [InlineData(200)]
    [InlineData(300)]
    [InlineData(560)]
    public void Nothing_over_the_city_covers_another(float zoom)
    {
        // Null comes first and stands for a city with nothing selected. The other rounds each
        // replace the selection of the round before, since a selected structure shows other
        // overlays.
        foreach (StructureType? selected in (StructureType?[])[null,
            StructureType.ResearchLab, StructureType.Barracks, StructureType.HydroponicFarm])
        {
            if (selected != null)
                stage.Selection.SetSelectedObject(
                    SlotController.GetSlotController()!.Get(stage.City.GetStructureByBuildingType(selected.Value)!)!.Object, force: false);
            stage.Camera.Size = zoom;
            Host.Find("cityCamera").Get<CameraController>()!.SnapCameraPosition(Vector3.Zero);
            // A fresh gain is shown in each round, so that this short-lived message is among the
            // overlays compared.
            WorldUIController.Get()!.ShowGain(
                WorldUIController.GetAnchor(SlotController.GetSlotController()!.Get(stage.On("Exterior8"))!), CurrencyType.Food, 1200);
            Host.Run(1);
            List<(string Name, Vector3 Home, Rect Area)> areas = [.. Shown()];
            // Guards the loop below, which would pass without comparing anything if no overlays
            // were found.
            Assert.True(areas.Count > 3);
            // Overlays at exactly the same position are not held against each other; any other
            // pair must not overlap.
            foreach (var one in areas)
                Assert.DoesNotContain(areas, other => other != one && other.Home != one.Home && other.Area.Overlaps(one.Area));
        }

        static IEnumerable<(string, Vector3, Rect)> Shown()
        {
            List<Component> all = [];
            SlotController.GetSlotController()!.Models.Object.GetAll(all);
            foreach (Component one in all.Where(one => one is ICityOverlay && one.Transform.LocalScale.X > 0))
            {
                // The extent grows with the overlay's scale, and the rectangle lies on the ground
                // plane, centred on X and starting at Z. An extent of 80 by 20 at scale 2, placed
                // at X 100 and Z 50, covers X 20 to 180 and Z 50 to 90. Overlays shrunk to zero
                // were filtered out above.
                Vector2 size = ((ICityOverlay)one).Extent * one.Transform.LocalScale.X;
                yield return (one.Object.Name, one.Transform.Position, new Rect(
                    one.Transform.Position.X - (size.X / 2), one.Transform.Position.Z, size.X, size.Y));
            }
        }
    }

    [Fact]
    public void The_wall_around_the_city_grows_with_its_gate()
    {
        SlotInstance gate = Host.Find("Wall0").Get<SlotInstance>()!;
        SpriteRenderer piece = Host.Find("cityWall/half").Get<SpriteRenderer>()!;

        // The level is passed in separately, so the same gate can be shown at 1 and at 25 without
        // changing the structure. The sprite compared belongs to the wall, a different object from
        // the gate.
        gate.SpawnStructure(stage.On("Wall0"), level: 1);
        Sprite? fence = piece.Sprite;
        gate.SpawnStructure(stage.On("Wall0"), level: 25);

        // Needed beside the next check, which a wall that had lost its picture would pass as well.
        Assert.NotNull(piece.Sprite);
        Assert.NotSame(fence, piece.Sprite);
    }

    /// <summary>
    /// Joins the names of the direct children only. As the caller searches the joined text, a part
    /// of a name is enough for a match.
    /// </summary>
    private string Models() => string.Join(' ', Host.Find("cityObjectGroup").Transform.Children.Select(one => one.Object.Name));
}
