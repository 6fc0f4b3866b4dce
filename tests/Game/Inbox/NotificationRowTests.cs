/*
 * Turns inbox records into rows and notices and checks the words a player would read. Records come
 * from SampleInbox or, in the last test, from a line of words such as "march attacked
 * owner_uid=7". Each goes through NotificationParser.Create and then either
 * NotificationComponentFactory.CreateNotificationUI, which builds a row under the shared list
 * object, or Describe, which yields a title and an info text. The tests then compare the labels or
 * texts. The game has to be open before any of this, as the player and the canvas come from it.
 */
using Solvane.Game.Gallery;

namespace Solvane.Game.Tests.Inbox;

/// <summary>Each kind of entry, as its row tells it.</summary>
public sealed class NotificationRowTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so each language and each line
    /// of inline data starts with a city of its own.
    /// </summary>
    private readonly TestGame game = NewCity.Open();
    private readonly UIRect list;

    /// <summary>
    /// Field initializers run before a constructor body, so NewCity.Open has finished by the time
    /// the current canvas scene is asked for its window layer. Rows and the toast are hung below
    /// this object.
    /// </summary>
    public NotificationRowTests() =>
        list = (UIRect)new SceneObject("list", CoreCanvasScene.Current!.GetLayerTransform(SceneCanvasGroupLayer.Window)).Transform;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Works in two directions: each sample must get a row with complete labels, and each pair of
    /// type and source that the factory lists must occur among the samples. Whoever adds a source
    /// to the factory therefore has to add a sample record too.
    /// </summary>
    [Fact]
    public void Every_kind_of_entry_has_a_row_whose_texts_are_whole()
    {
        var parser = new NotificationParser();
        var told = new HashSet<(NotificationType, NotificationSource)>();
        foreach (Notification record in SampleInbox.Read(game.Player))
        {
            BaseNotification entry = parser.Create(record);
            // The pair is taken from the parsed entry and not from the raw record, because the
            // factory's own list is keyed by the parsed type.
            told.Add((entry.NotificationType, entry.source));
            NotificationRow? row = NotificationComponentFactory.CreateNotificationUI(entry, list);
            // A missing row fails here, before its labels are asked for, and the message carries
            // the errors the game has gathered so far.
            Assert.True(row != null, $"{record.subtype} {entry.source} has no row: {string.Join('\n', game.Errors)}");
            var labels = new List<Label>();
            row.Object.GetAll(labels);
            // A brace that is still in a text means a placeholder that no value has replaced. An
            // empty label fails as well, so a row must hide or drop what it has nothing to say in.
            foreach (Label label in labels)
                Assert.False(string.IsNullOrWhiteSpace(label.Text) || label.Text.Contains('{'),
                    $"{label.Object.Name} of {record.subtype} {entry.source}: '{label.Text}'");
        }

        var known = Enum.GetValues<NotificationType>()
            .SelectMany(type => NotificationComponentFactory.GetRows(type).Sources.Select(source => (type, source)));
        // Except looks one way: pairs the factory knows but no sample has shown. A sample with a
        // pair beyond the factory's list would pass here, yet it still needed a row above.
        Assert.Empty(known.Except(told));
        Assert.Empty(game.Errors);
    }

    /// <summary>In both looks of a notice: the card, and the line below a window, which has room for two rows.</summary>
    [Theory]
    [MemberData(nameof(ShippedTexts.Languages), MemberType = typeof(ShippedTexts))]
    public void News_of_players_with_long_names_can_be_read_as_a_notice_in_every_language(string language)
    {
        // The language has to be loaded before the entries are parsed and described, or the texts
        // measured below would not be those of the language under test.
        ShippedTexts.Load(language);
        var parser = new NotificationParser();
        ToastCard toast = SceneObject.Clone(UIController.GetUIController()!.mainHudPanel!.toastTemplate!, list);
        toast.Object.SetActive(true);
        List<ToastFace> faces = [];
        // Inactive faces are collected too and then all are switched on, so that both looks are
        // laid out and can be measured in the same pass.
        toast.Object.GetAll(faces, inactive: true);
        faces.ForEach(face => face.Object.SetActive(true));
        // Alliance entries are filtered out, so a pass here says nothing about how their texts fit
        // a notice.
        foreach (Notification record in SampleInbox.Read(game.Player)
            .Where(one => NotificationTypeConverter.Get(one.subtype) != NotificationType.Alliance))
        {
            // Sixteen letters, all M or W, which are among the widest in a proportional font,
            // stand in every place where a name may be put into the text.
            foreach (string key in (string[])["owner_name", "target_owner_name", "player_name", "captor_name", "alliance_name"])
                record[key] = "MWMWMWMWMWMWMWMW";
            (string title, string info) = NotificationComponentFactory.Describe(parser.Create(record))!.Value;
            faces.ForEach(face => face.Show(new ToastSpec(title, info)));
            // The sizes read below depend on layout, so one step must pass between setting the
            // texts and measuring them.
            game.Step();
            foreach (ToastFace face in faces)
            {
                Rect room = face.UIRect!.Rect;
                List<Label> labels = [];
                face.Object.GetAll(labels);
                // A face may grow with its text, but it has to stay narrower than 1920 units.
                Assert.True(room.Width < 1920, $"{room.Width}: {title} {info}");
                // The text must leave at least 4 units of the face's height free. A label that
                // shrinks to fit must also keep more than 80% of its size: one set at 30 has to
                // stay above 24.
                Assert.All(labels, label => Assert.True(
                    label.PreferredHeight <= room.Height - 4 && (!label.BestFit || label.FittedSize > 0.8f * label.FontSize),
                    $"{face.Object.Name}: {label.Text}"));
            }
        }
    }

    [Theory]
    [MemberData(nameof(ShippedTexts.Languages), MemberType = typeof(ShippedTexts))]
    public void News_of_players_without_an_alliance_have_no_gap_where_its_tag_would_stand(string language)
    {
        ShippedTexts.Load(language);
        var parser = new NotificationParser();
        foreach (Notification record in SampleInbox.Read(game.Player))
        {
            // The tags are emptied and not taken out, which is the harder case: a text that puts a
            // blank beside the tag would keep that blank.
            foreach (string key in (string[])["alliance_tag", "march_alliance_tag", "target_alliance_tag"])
                record[key] = "";
            // Entries without a notice are skipped here. The pair prints as "(title, info)", so
            // the first half of the pattern finds a title that begins with a blank, and the second
            // a blank before a stop, comma or colon. A title "Lost " would print as "(Lost , ...)"
            // and be caught by the pair's own comma.
            if (NotificationComponentFactory.Describe(parser.Create(record)) is { } told)
                Assert.DoesNotMatch("^\\( | [.,:]", told.ToString());
        }
    }

    /// <summary>Allies fell too, the hero with them, and prisoners got away.</summary>
    [Fact]
    public void However_much_a_battle_has_cost_the_losses_can_be_read()
    {
        Notification record = SampleInbox.Read(game.Player).First(one => one.GetSource() == NotificationSource.Attacked);
        // The number at the end of such a key is the uid of the player whose troops are counted,
        // as in the inline data further down. Here they belong to player 80.
        const string friends = "defender_unit_tier_1_light_infantry_80";
        (string, string)[] more =
            [(friends, "5410"), ("dead_" + friends, "5410"), ("city_life_remaining", "0"), ("city_damage", "5000")];
        // An index by number gives a key and an index by key gives its value. Union keeps each key
        // once, even if the sample already has one of the added keys.
        string[] keys = [.. Enumerable.Range(0, record.Count).Select(i => record[i]).Union(more.Select(one => one.Item1))];
        // The array of values is complete before SetData runs, so it still reads the old data.
        // Keys new to the record start out empty and get their values on the next line.
        record.SetData(keys, [.. keys.Select(key => record[key] ?? "")]);
        Array.ForEach(more, one => record[one.Item1] = one.Item2);
        list.Object.Add<ColumnLayout>();
        NotificationRow row = NotificationComponentFactory.CreateNotificationUI(new NotificationParser().Create(record), list)!;
        // Fitted size and preferred height are results of layout, so frames must pass before the
        // label is judged.
        game.Run(0.2f);

        Label losses = game.Find("troopsLost").Get<Label>()!;
        // Equal sizes mean that the label did not have to shrink its text. The next check adds
        // that the text is not cut off at the bottom either.
        Assert.Equal(losses.FontSize, losses.FittedSize);
        Assert.True(losses.PreferredHeight <= losses.UIRect!.Rect.Height, losses.Text);
    }

    /// <summary>Not everyone has an alliance, or has chosen a name yet, and not all who have fallen are dead.</summary>
    [Theory]
    [InlineData("march scouted owner_uid=7 owner_name=Vex intent=0 destination_x=3 destination_y=4", "Vex has scouted (3, 4).")]
    [InlineData("march scouted owner_uid=7 owner_name=Vex intent=0 destination_x=8 destination_y=9",
        "Vex has scouted Outpost Alpha (8, 9).")]
    [InlineData("march attacked owner_uid=7 owner_name=Vex target_owner_uid=@me intent=2 outcome=4 city_subtype=outpost destination_x=8 destination_y=9", "Attacked by Vex! Outpost Alpha")]
    [InlineData("march attacked owner_uid=7 owner_name=Vex target_owner_uid=@me intent=2 outcome=4 city_subtype=outpost destination_x=3 destination_y=4", "Attacked by Vex! Outpost (3, 4)")]
    [InlineData("march incoming_march owner_uid=7 owner_name=Vex target_player_uid=@me intent=3 city_subtype=outpost destination_x=3 destination_y=4",
        "<color=#FFFFFF>Vex</color> is coming to destroy <color=#FFFFFF>Outpost (3, 4)</color>.")]
    [InlineData("march incoming_march owner_uid=7 owner_name=Vex target_player_uid=@me intent=4 city_subtype=outpost destination_x=8 destination_y=9",
        "<color=#FFFFFF>Vex</color> is looking for your hero in <color=#FFFFFF>Outpost Alpha</color>.")]
    [InlineData("march incoming_march owner_uid=7 owner_name=Vex target_player_uid=@me intent=15 city_subtype=outpost destination_x=8 destination_y=9",
        "<color=#FFFFFF>Vex</color> is leading a rally against <color=#FFFFFF>Outpost Alpha</color>.")]
    [InlineData("march incoming_march owner_uid=7 owner_name=Vex target_player_uid=@me intent=15 city_subtype=home destination_x=3 destination_y=4",
        "<color=#FFFFFF>Vex</color> is leading a rally against you.")]
    [InlineData("march incoming_march owner_uid=7 owner_name=Vex target_player_uid=@me intent=15 destination_x=3 destination_y=4",
        "<color=#FFFFFF>Vex</color> is leading a rally against your march at <color=#FFFFFF>(3, 4)</color>.")]
    [InlineData("march attacked owner_uid=7 target_owner_uid=@me intent=3 city_subtype=home city_damage=1250 city_life_remaining=3750",
        "Dead: 0, wounded: 0. City: 1,250 damage taken")]
    [InlineData("misc city_nuked alliance_name=Rustborn city_uid=99 target_x=3 target_y=4",
        "Struck by a missile of Rustborn: Outpost at (3, 4).")]
    [InlineData("""misc grant_item reward={"battle_pass_points":160}""",
        "Here they are: <color=#FFFFFF>Pass points\u00a0x\u00a0160</color>.")]
    [InlineData("alliance leave player_uid=7 player_name=7", "Player#7 has left the alliance.")]
    [InlineData("alliance rally_failed player_uid=7 player_name=Mira error=10109",
        "The rally of Mira could not start. Mira has left the alliance. What it cost has been paid back.")]
    [InlineData("march interact_join_rally owner_uid=@me target_owner_uid=@me target_owner_name=Ysolde intent=14",
        "Your troops have joined your rally")]
    [InlineData("march interacting owner_uid=@me intent=5", "A march of yours is in battle")]
    [InlineData("march received_assist owner_uid=7 owner_name=7 intent=6", "Reinforcements from Player#7 have arrived")]
    [InlineData("march interact_assist owner_uid=@me target_owner_uid=7 target_owner_name=Mira intent=6",
        "They stay until you call them back: Security Station")]
    [InlineData("march interact_delivery target_owner_uid=7 target_owner_name=7 intent=7", "Player#7 has received your shipment")]
    [InlineData("march interact_delivery intent=7 currency_currency3=5", "Delivered")]
    [InlineData("misc stationed_units_dead x=3 y=4 dead_unit_tier_1_light_infantry=30 saved_unit_tier_1_light_infantry=30",
        "Dead: 0, wounded: 30")]
    [InlineData("misc stationed_units_dead player_uid=7 player_name=Mira x=3 y=4 dead_unit_tier_1_light_infantry=30",
        "An ally’s battle: Mira  (3, 4)")]
    [InlineData("march attacked owner_uid=7 target_owner_uid=@me intent=2 outcome=2 defender_unit_tier_1_light_infantry_7=90 defender_unit_tier_1_light_infantry_@me=40", "Dead: 0, wounded: 0")]
    [InlineData("march interact_rally_npc owner_uid=7 owner_name=Mira subtype=scavengers_sector_1 attacker_unit_tier_1_light_infantry_7=90 dead_attacker_unit_tier_1_light_infantry_7=50 "
        + "attacker_unit_tier_1_light_infantry_@me=40 dead_attacker_unit_tier_1_light_infantry_@me=5",
        "Dead: 55, wounded: 0, yours among them: 5")]
    [InlineData("march attacked owner_uid=7 target_owner_uid=@me intent=2 outcome=4 defender_unit_tier_1_light_infantry_8=90 dead_defender_unit_tier_1_light_infantry_8=30",
        "Dead: 0, wounded: 30, yours among them: 0")]
    [InlineData("alliance edit player_name=Mira alliance_setting=7 value=4", "Mira has changed the level that newcomers need.")]
    [InlineData("alliance use_item player_name=Mira subtype=alliance_rename old_name=Dusk new_name=Dawn old_tag=DSK new_tag=DWN",
        "Mira has used New Alliance Name: Dusk [DSK] is now Dawn [DWN].")]
    [InlineData("alliance rally player_uid=7 player_name=Mira target_type=location target_name=scavengers_sector_1 target_x=3 target_y=4",
        "Mira is gathering troops against Scavenger Camp (3, 4).")]
    [InlineData("alliance rally_complete player_name=Mira subtype=scavengers_sector_1 target_x=3 target_y=4",
        "The rally of Mira is over. The target was Scavenger Camp (3, 4).")]
    [InlineData("alliance rally_complete player_name=Mira target_name=Joel target_x=3 target_y=4",
        "The rally of Mira is over. The target was Joel (3, 4).")]
    [InlineData("march interact_secure owner_uid=@me intent=13 destination_x=235 destination_y=279 victory=0",
        "Another alliance now holds: Solvane Citadel.")]
    [InlineData("alliance rally_cancel player_name=Mira target_x=3 target_y=4",
        "The rally of Mira has been canceled. The target was (3, 4).")]
    [InlineData("misc hero_revived hero_uid=1 hero_name=Vale hero_icon=1 xp_lost=1200", "Vale is well again, with 1.2K experience less.")]
    [InlineData("misc hero_revived hero_uid=1 hero_name=Vale hero_icon=1 xp_lost=0", "Vale is well again.")]
    [InlineData("misc title_granted alliance_name=Rustborn title_subtype=realm_debuff_slow",
        "Rustborn has burdened you with the title The Slow: - 15% March speed")]
    [InlineData("misc title_granted alliance_name=Rustborn title_subtype=realm_leader",
        "Rustborn holds the citadel, so you are Defender of Solvane now.")]
    [InlineData("misc title_revoked alliance_name=Rustborn title_subtype=realm_leader",
        "Rustborn holds the citadel, and its leader is Defender of Solvane now.")]
    public void Rows_tell_of_whom_and_how_many(string news, string told)
    {
        // Naming realm_leader as the leader's title is what separates the two kinds of title
        // texts: "Defender of Solvane now" for that one and "has burdened you with" for
        // realm_debuff_slow.
        game.Session.Configure("""{ "game": { "mothership_subtype": "mothership", "mothership_leader_title": "realm_leader" } }""");
        // The player owns an outpost at (8, 9) and none at (3, 4). News from the first place can
        // call it Outpost Alpha, while news from the second has to give the coordinates.
        game.Player.AddCity(new City(new CityMold { type = "city", subtype = City.OutpostSubtype, uid = 98, tag = 2, x = 8, y = 9 }));
        // The line is cut at every blank, so no value in the inline data may contain one. The
        // first word becomes the subtype, the second the source, and the others are pairs: "march
        // attacked owner_uid=7" gives march, source=attacked and owner_uid=7.
        string[] words = news.Replace("@me", $"{game.Player.UniqueId}", StringComparison.Ordinal).Split(' ');
        var record = new Notification(new NotificationMold
        {
            subtype = words[0],
            data = [new DataMold { key = "source", value = words[1] }, .. words[2..].Select(one => one.Split('='))
                .Select(one => new DataMold { key = one[0], value = one[1] })],
        });
        NotificationRow row = NotificationComponentFactory.CreateNotificationUI(new NotificationParser().Create(record), list)!;
        var labels = new List<Label>();
        row.Object.GetAll(labels);
        // One label has to equal the expected text in full, colour tags included. Some of the
        // sums: 50 and 5 dead attackers give "Dead: 55" with 5 of them yours, while 30 dead of
        // whom 30 are saved give "Dead: 0, wounded: 30". A name that is merely the uid, 7, is
        // shown as Player#7.
        Assert.Contains(told, labels.Select(label => label.Text));
    }
}
