/*
 * Follows inbox entries from the server's text to typed notifications and checks what these
 * report. Most tests call Inbox.Open, read an entry and compare its fields with values that rest
 * on the documents in Inbox. Three outcomes for bad data need telling apart: an entry may be
 * refused with an exception, a single item may be dropped, or a value may fall back to a default,
 * with or without a log line. Reading game.Log empties it, so the order of log checks within a
 * test matters.
 */
namespace Solvane.GameModel.Tests;

public class NotificationTests
{
    [Fact]
    public void Whatever_happens_there_is_a_class_that_can_do_without_data()
    {
        using TestSession game = Inbox.Open();

        // Goes through all pairs of type and source, including those for which there is no special
        // class. The converters give the strings that the parser must map back to the same two
        // values.
        foreach (NotificationType type in Enum.GetValues<NotificationType>())
        {
            foreach (NotificationSource source in Enum.GetValues<NotificationSource>())
            {
                string entry = $"{NotificationTypeConverter.Get(type)} {NotificationSourceConverter.Get(source)} mission_subtype=rescue_8h";
                BaseNotification read = game.NotificationParser.Create(Inbox.Entry(entry));
                Assert.Equal((type, source), (read.NotificationType, read.source));
            }
        }
    }

    /// <summary>
    /// The source alone does not decide: invite is another class under alliance than under social.
    /// The intents 1, 2 and 3 are set as hostile in Inbox.Open, so 2 leads to the Hostile tab,
    /// while hero_captured with 6 or with an unreadable intent ends in Passive.
    /// </summary>
    [Theory]
    [InlineData("alliance invite", typeof(AllianceTargetNotification), NotificationCategory.Alliance)]
    [InlineData("social invite", typeof(InviteSocialNotification), NotificationCategory.General)]
    [InlineData("progress vip_levelup", typeof(VipLevelupProgressNotification), NotificationCategory.Progress)]
    [InlineData("march hero_captured intent=6", typeof(MarchNotification), NotificationCategory.Passive)]
    [InlineData("march hero_captured intent=none", typeof(MarchNotification), NotificationCategory.Passive)]
    [InlineData("march hero_returned intent=2", typeof(CapturedHeroMarchNotification), NotificationCategory.Hostile)]
    [InlineData("march interact_hunt intent=16", typeof(InteractHuntMarchNotification), NotificationCategory.General)]
    public void Family_and_source_choose_the_class_and_the_tab(string entry, Type type, NotificationCategory category)
    {
        using TestSession game = Inbox.Open();
        Notification notification = Inbox.Entry(entry);

        Assert.Equal(type, game.NotificationParser.Create(notification).GetType());
        Assert.Equal(category, game.NotificationParser.GetCategory(notification));
    }

    /// <summary>
    /// ThrowsAny accepts whatever exception type comes, so it is the message that is pinned. A
    /// wrong count among a march's own units refuses the whole entry, whereas a scouting report
    /// merely drops such a unit.
    /// </summary>
    [Theory]
    [InlineData("gossip create", "Notification type string [gossip] not mapped to a NotificationType enum!")]
    [InlineData("alliance Create", "Notification source string [Create] not mapped to a NotificationSource enum!")]
    [InlineData("march return unit_trooper=many", "Unable to parse unit value: many for trooper")]
    public void An_entry_that_makes_no_sense_is_refused(string entry, string reason)
    {
        using TestSession game = Inbox.Open();

        Exception refusal = Assert.ThrowsAny<Exception>(() => game.NotificationParser.Create(Inbox.Entry(entry)));

        Assert.Equal(reason, refusal.Message);
    }

    /// <summary>
    /// Entry 2 has a number as a key and is left out; entry 1 lacks both read and data and is kept.
    /// Sorted, 4 leads with time 10. Entries 1 and 3 share time 20, and 1 comes first although it
    /// stands later in the input.
    /// </summary>
    [Theory]
    [InlineData(true, "4 1 3")]
    [InlineData(false, "3 1 4")]
    public void An_inbox_is_read_without_its_broken_entries(bool sort, string ids)
    {
        using TestSession game = Inbox.Open();

        List<Notification> read = Notification.ParseNotifications(JsonData.Parse("""
            [{ "subtype": "misc", "id": 3, "sent_ts": 20, "read": true, "data": [{ "key": "hero_name", "value": "Mira" }] },
             { "subtype": "misc", "id": 2, "sent_ts": 20, "read": true, "data": [{ "key": 5, "value": "" }] },
             { "subtype": "misc", "id": 1, "sent_ts": 20 },
             { "subtype": "misc", "id": 4, "sent_ts": 10, "read": true }]
            """), sort)!;

        Assert.Equal(ids, string.Join(' ', read.Select(one => one.Id)));
        // Keys are found whatever their case.
        Assert.Equal("Mira", read.Single(one => one.Id == 3)["HERO_NAME"]);
        // The one dropped entry leaves exactly one line marked X.
        Assert.Single(game.Log, one => one.StartsWith("X ", StringComparison.Ordinal));
    }

    [Fact]
    public void Values_are_lenient_and_wrong_numbers_are_logged()
    {
        using TestSession game = Inbox.Open();
        Notification entry = Inbox.Entry("misc purchase one=1 yes=true none= wrong=12a half=1e-1");

        // A 1 is true, but the word true is not. An empty value gives null where null is allowed;
        // a word that means nothing gives false even there.
        Assert.Equal((true, false, null, false), (
            entry.ParseBoolean("ONE"), entry.ParseBoolean("yes"), entry.ParseBooleanAllowNull("none"), entry.ParseBooleanAllowNull("yes")));
        // An empty value reads as 0 and a missing key as null where that is allowed.
        Assert.Equal((1, 0, null, 0.1), (
            entry.ParseInt("one"), entry.ParseLong("none"), entry.ParseIntAllowNull("missing"), entry.ParseDouble("half")));
        // Must come before the wrong numbers are read, since those write to the log.
        Assert.Empty(game.Log);
        // A value that is no number gives 0, not null, even where null is allowed. With warn off
        // this happens silently, so the two reads leave one line.
        Assert.Equal((0, 0), (entry.ParseIntAllowNull("wrong"), entry.ParseLong("wrong", warn: false)));
        Assert.Equal(["E Unable to parse int key: wrong data: 12a"], game.Log);
    }

    [Fact]
    public void News_of_the_alliance_names_who_matters()
    {
        using TestSession game = Inbox.Open();

        // The leader's icon wins over the player's when both are sent.
        Assert.Equal(4, Inbox.Read<AllianceStartMutinyNotification>("alliance mutiny_start player_icon=2 leader_icon=4").playerIcon);
        var rally = Inbox.Read<RallyAllianceNotification>("alliance rally target_x=3 carrier_id=0 carrier_subtype=falcon carrier_level=2");
        // With carrier_id=0 there is no carrier, and the subtype and level sent with it are
        // ignored.
        Assert.Equal((3, null, 0), (rally.targetX, rally.carrierSubtype, rally.carrierLevel));
        var added = Inbox.Read<AddItemAllianceNotification>("alliance add_item subtype=shield duration=3600");
        // The end is the time of sending plus the duration: 1000 + 3600 = 4600.
        Assert.Equal(("shield", 4600), (added.GetAllianceItem().TargetSubtype, added.GetAllianceItem().ExpireTime));
        Assert.Equal(Error.FatalSyncError, Inbox.Read<RallyFailedAllianceNotification>("alliance rally_failed error=7").error);
        var rescue = Inbox.Read<RescueAllianceNotification>(
            "alliance rescue owner_uid=9 owner_name=Ove hero_uid=5 hero_name=Ada hero_xp=600");
        Assert.Equal(new MarchHero(5, "Ada", 600, 0, 9, "Ove"), rescue.hero);
        // 600 xp passes the 500 that level 1 asks for in the documents.
        Assert.Equal(1, rescue.hero.level);
    }

    [Fact]
    public void A_march_brings_troops_goods_and_carriers()
    {
        using TestSession game = Inbox.Open();

        var march = Inbox.Read<MarchNotification>("""
            march return subtype=hive id=5 owner_uid=7 owner_name=Mira hero_uid=3 hero_name=Ada
            currency_oil=300 currency_gold=1 player_currency_steel=9 unit_trooper=20 unit_type_infantry=4 unit_ghost=1
            carrier_0_id=2 carrier_0_subtype=falcon carrier_0_level=1 carrier_1_subtype=falcon carrier_1_level=2
            target_carrier_0_subtype=falcon target_carrier_0_level=2
            """);

        // Inbox.Open signs in player 7, the owner of this march.
        Assert.True(march.IsMarchOwnedByPlayer());
        Assert.Equal(("hive", 5, "Ada", 7), (march.locationSubtype, march.marchId, march.hero!.name, march.hero.ownerUid));
        // Gold has no document and is dropped, and player_currency_steel does not belong in this
        // list.
        Assert.Equal(["oil 300"], march.currencies.Select(one => $"{one.subtype} {one.Quantity}"));
        // The ghost unit has no document. The key unit_type_infantry begins like a unit's but is a
        // count by type, so it must not appear here. The units belong to the owner of the march.
        Assert.Equal(["trooper 20 of 7"], march.units.Select(one => $"{one.subtype} {one.Quantity} of {one.Owner}"));
        // The carriers are collected by their number in the key; only the first was sent with an
        // id. Those with the target_ prefix go to a list of their own.
        Assert.Equal([new MarchCarrier("falcon", 1) { id = 2 }, new MarchCarrier("falcon", 2)], march.marchCarriers);
        Assert.Equal([new MarchCarrier("falcon", 2)], march.targetCarriers);
    }

    [Fact]
    public void The_radar_shows_what_comes_as_far_as_it_can()
    {
        using TestSession game = Inbox.Open();

        var seen = Inbox.Read<IncomingMarchMarchNotification>("""
            march incoming_march hero_uid=77 hero_name=Ada hero_present=0 hero_icon=4 total_units=50 stat_attack=1e3
            unit_type_infantry=40 unit_type_ghost=10 free_recall_15=1 free_recall_16=0 free_recall_all=1
            """);

        // With hero_present=0 the uid 77 is replaced by 0, while name and icon remain. When the
        // key is missing altogether, as in the last assertion, the uid is kept.
        Assert.Equal(new MarchHero(0, "Ada", 0, 4), seen.hero);
        // The total is the one sent, and the estimate stays null because none was sent, which
        // differs from 0.
        Assert.Equal((50, null), (seen.totalUnits, seen.estimateTotalUnits));
        Assert.Equal(1000, seen.stats.Single().Value);
        // The ghost type has no document and is dropped, though the total still includes its 10.
        Assert.Equal([("infantry", 40L)], seen.unitTypes.Select(one => (one.Key.subtype, one.Value)));
        // March 15 is marked with 1 and counts; 16 has 0, and all is no number.
        Assert.Equal([15], seen.freeRecallMarches);
        Assert.Equal(77, Inbox.Read<IncomingMarchMarchNotification>("march incoming_march hero_uid=77").hero!.uid);
    }

    [Fact]
    public void A_scouting_report_bears_gaps_and_wrong_counts()
    {
        using TestSession game = Inbox.Open();

        var report = Inbox.Read<InteractScoutMarchNotification>("""
            march interact_scout subtype=hive target_unit_trooper=5 target_unit_trooper_2=some target_unit_type_infantry=6
            target_unit_type_ghost=1 city_currency_oil=1 march_currency_oil=2 location_currency_oil=3 stat_attack=abc
            """);

        // Without an owner in the data the uid is 0, which the units below take over. In this
        // class the subtype hive does not fill locationSubtype, unlike in the returning march
        // above.
        Assert.Equal((0, false, null, null), (report.targetOwnerUid, report.heroPresent, report.locationSubtype, report.location));
        // The count some is no number, so trooper_2 is left out and the rest of the report stands.
        Assert.Equal(["trooper 5 of 0"], report.targetUnits.Select(one => $"{one.subtype} {one.Quantity} of {one.Owner}"));
        Assert.Equal([("infantry", 6L)], report.targetUnitTypes.Select(one => (one.Key.subtype, one.Value)));
        // The prefix decides which of the three lists a currency goes to.
        Assert.Equal((1, 2, 3), (
            report.cityCurrencies[0].Quantity, report.marchCurrencies[0].Quantity, report.locationCurrencies[0].Quantity));
        // Asks only that this line is there; other bad values in the same report may add lines
        // too.
        Assert.Contains("E Unable to parse stat value: abc for attack", game.Log);
    }

    [Fact]
    public void Rewards_are_drawn_from_their_documents()
    {
        using TestSession game = Inbox.Open();

        var gathered = Inbox.Read<InteractGatherMarchNotification>(
            "march interact_gather randomreward_subtype=loot randomreward_quantity=2");
        // The 50 oil are those of the document. The quantity 2 is kept beside the reward and not
        // multiplied into it.
        Assert.Equal((50, 2), (gathered.GetRandomReward()!.currencies[0].Quantity, gathered.randomRewardQuantity));
        // The reward is resolved once and then kept, so two calls give the same object.
        Assert.Same(gathered.GetRandomReward(), gathered.GetRandomReward());
        Assert.Null(gathered.GetHeroReward());

        var hunted = Inbox.Read<InteractHuntMarchNotification>("""
            march interact_hunt heroreward_subtype=lost heroreward_quantity=3 annihilate_subtype=loot annihilate_quantity=1
            """);
        // The subtype lost has no document: the reward is null, and its quantity becomes 0
        // although 3 was sent.
        Assert.Equal((null, 0, 1), (hunted.heroReward, hunted.heroRewardQuantity, hunted.annihilateRewardQuantity));
        Assert.True(hunted.annihilateReward!.readOnly);
    }

    [Fact]
    public void The_dead_among_stationed_troops_leave_the_records_of_their_place()
    {
        using TestSession game = Inbox.Open("""
            "_stationed_units": [
              { "x": 3, "y": 4, "units": [{ "subtype": "trooper", "quantity": 20 }] },
              { "x": 9, "y": 9, "units": [{ "subtype": "trooper", "quantity": 5 }] },
              { "x": 3, "y": 4, "units": [{ "subtype": "trooper", "quantity": 15 }] }
            ]
            """);
        // Gives the power a known start, so that the loss can be read off at the end.
        game.Player.SetPower(1000, PowerChangeSource.Init);
        var dead = Inbox.Read<StationedUnitsDeadMiscNotification>(
            "misc stationed_units_dead x=3 y=4 dead_unit_trooper=30 saved_unit_trooper=2");

        dead.RemoveStationedUnits(game.Player);

        // The two records at 3, 4 hold 20 + 15 = 35. Thirty dead empty one of them, which
        // disappears, and leave 5 in the other. The place 9, 9 has the same troops and must keep
        // them.
        Assert.Equal(["3 5", "9 5"], game.Player.stationedUnits.Select(one => $"{one.X} {one.units.Single().Quantity}"));
        // Thirty troopers at power 2 cost 60 of the 1000. The two saved ones do not lower the
        // count of the dead.
        Assert.Equal((30, 940), (dead.GetTotalDeadUnits(), game.Player.GetPower()));
    }

    [Fact]
    public void Only_the_latest_battles_can_be_shown_to_others()
    {
        using TestSession game = Inbox.Open();
        // Three were sent in the same second, and not all of them are among the latest 50.
        Notification[] battles = [.. Enumerable.Range(0, 52).Select(number => Add("march attacked intent=2", Math.Max(2, number)))];
        // Sent later than all the battles, so its age cannot be what keeps it from being shared.
        Notification scouted = Add("march scouted intent=6", 99);

        // The times are 2, 2, 2, 3 and so on up to 51. Among the battles 49 are later than 2, so
        // the limit of 50 falls inside the tie, and all three at 2 are refused instead of one
        // being picked.
        Assert.Equal([false, false, false, true, true], battles.Take(5).Select(one => one.IsShareable()));
        Assert.False(scouted.IsShareable());
        // Inbox.Entry marks entries as unread: 52 battles and the scouting make 53 of the March
        // type.
        Assert.Equal((53, 0), (
            game.Player.GetNotificationUnreadCount(NotificationType.March), game.Player.GetNotificationUnreadCount(NotificationType.Misc)));

        Notification Add(string entry, long sent)
        {
            Notification notification = Inbox.Entry(entry, sent);
            game.Player.notifications.Add(notification);
            return notification;
        }
    }
}
