/*
 * Founds alliances through the panel a player uses, and checks the hints beside the fields, the
 * commands sent and the windows that follow. Open sets the player's shards and shows the panel,
 * Write fills in both fields, and EndEdit raises the event that has the server judge a field. The
 * tests then press the button before or after the server's answer, since a click made while a
 * judgement is pending must wait for it. Reading the sent commands empties the list, so each check
 * covers what was sent since the last one.
 */
namespace Solvane.Game.Tests.Alliances;

public sealed class AllianceFoundingTests : AllianceSeeker
{
    /// <summary>
    /// Exactly this amount is enough; one shard less brings the hint about the cost.
    /// </summary>
    private const int Price = 1000;

    [Fact]
    public void What_is_wrong_with_a_new_alliance_is_said_where_it_is_wrong()
    {
        Open(shards: Price - 1);
        game.Click("createButton");
        Assert.Contains("more shards", game.Text("costHint"), StringComparison.Ordinal);

        // A name that others have is marked at once, also for those for whom the button has another answer.
        Write("Ninth Watch", "NWT");
        EndEdit("Name");
        Assert.Equal(["/alliance/check_name?alliance_name=Ninth Watch"], game.Server.Sent);
        Answer("""{"exists": true}""");
        Assert.Contains("Another alliance", game.Text("nameHint"), StringComparison.Ordinal);

        // With enough shards the cost no longer stands in the way, and the button gets as far as
        // the name and the tag.
        game.Player.CurrencySet.SetCurrency("currency1", Price, RewardSource.Unknown);
        // "Salt  Road" has 10 characters and "a b c d" has 7, so both keep to the length and are
        // refused all the same. The tag "ab" is one character short.
        foreach ((string name, string tag, string hint, string problem) in ((string, string, string, string)[])
            [("Salt  Road", "SRD", "nameHint", "3 to 16"),
                ("a b c d", "SRD", "nameHint", "3 to 16"), ("Salt Road", "ab", "tagHint", "3 or 4")])
        {
            Write(name, tag);
            game.Click("createButton");
            Assert.Contains(problem, game.Text(hint), StringComparison.Ordinal);
        }
    }

    [Fact]
    public void The_button_waits_until_the_server_has_judged_the_name()
    {
        Open(Price);
        Write("Salt Road", "srd1");
        EndEdit("Name");
        game.Click("createButton");
        Assert.Equal(["/alliance/check_name?alliance_name=Salt Road"], game.Server.Sent);
        Answer("""{"exists": true}""");
        // The click has been waiting for this answer, and a taken name ends it without founding
        // anything.
        Assert.Empty(game.Server.Sent);
        game.Click("createButton");
        Assert.Contains("Another alliance", game.Text("nameHint"), StringComparison.Ordinal);
    }

    /// <summary>The player has not finished, though they pressed the button before.</summary>
    [Theory]
    [InlineData("Name", "Tag")]
    [InlineData("Tag", "Name")]
    public void Nothing_is_founded_for_whoever_writes_on_while_the_server_judges(string judged, string written)
    {
        Open(Price);
        Write("Salt", "srd");
        EndEdit(judged);
        game.Click("createButton");
        Assert.Single(game.Server.Sent);
        // Changes the field that is not being judged. The answer is favourable, so nothing but
        // this edit can hold back the founding.
        Field(written).Text += "1";
        Answer("""{"exists": false}""");
        Assert.Empty(game.Server.Sent);
    }

    [Fact]
    public void Whoever_has_founded_an_alliance_sees_it_and_is_asked_for_a_name_of_their_own()
    {
        (game.Player.UniqueId, game.Player.Name) = (12, "12");
        // The name "12" is just the player's own id, and with the item for renaming in hand they
        // can be asked for a real one.
        game.Player.Inventory.AddItem(SharedItemDefines.PlayerRenameItem, 1, ignoreMax: true);
        Open(Price);
        Write("Salt Way", "srd1");
        // The element with index 3 is sent as icon 2, and the tag srd1 goes out in capitals.
        game.Click("EmblemElement[3]/emblemButton");
        game.Click("createButton");
        Assert.Equal(
            ["/alliance/create?alliance_tag=SRD1&alliance_name=Salt Way&alliance_icon=2&alliance_status=2&alliance_description=..."],
            game.Server.Sent);
        // A refusal has to free the button again, or the second click below would do nothing.
        game.Server.Refuse(Error.AllianceTagTaken);
        game.Step(2);
        Assert.True(game.IsEnabled("createButton"));

        game.Click("createButton");
        Answer("""{"uid": 5, "channel_uid": 6, "headquarters": {"uid": 7, "x": 3, "y": 4, "territory": 81}}""");
        Assert.Equal(("Salt Way [SRD1]", "81 sectors"), (game.Text("allianceName"), game.Text("allianceSectors")));

        // Once they have looked around.
        ActivityManager.Close(false);
        game.Run(1);
        Assert.True(game.IsShown("TutorialCharacterNamePanel"));
    }

    private void Open(int shards)
    {
        game.Player.CurrencySet.SetCurrency("currency1", shards, RewardSource.Unknown);
        UIController.Show<AllianceCreatePanel>();
        game.Step();
    }

    private InputField Field(string name) => game.Find($"alliance{name}Input").Get<InputField>()!;

    /// <summary>
    /// Setting the text does not end an edit, so no name is checked until EndEdit is called.
    /// </summary>
    private void Write(string name, string tag) => (Field("Name").Text, Field("Tag").Text) = (name, tag);

    private void EndEdit(string name) => Field(name).EndEdit.Raise(new EndOfEdit(Field(name).Text, true));
}
