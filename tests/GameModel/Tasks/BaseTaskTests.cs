/*
 * Pins down the life of a task through a small rename task: validation, the immediate change to
 * the model, the command, and then an answer, a retry or a refusal. Further tests cover how
 * commands are built and queued, and the loading of a player. The session and the list of heard
 * events are shared by the helper and the assertions within one test. Reading the server's sent
 * commands also empties that record, so a later read shows only what came after.
 */
namespace Solvane.GameModel.Tests;

public sealed class BaseTaskTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so neither this session nor
    /// the list below carries over to the next one.
    /// </summary>
    private readonly TestSession game = new();
    private readonly List<string> heard = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void An_action_changes_the_model_at_once_and_tells_whoever_waits_when_the_server_has_done_it()
    {
        RenameTask task = Rename("Mira");
        Assert.True(task.Execute());
        Assert.Equal("Mira", game.Player.Name);
        Assert.Equal(["/player/rename?name=Mira"], game.Server.Sent);

        // The server's version replaces the name that was set locally.
        game.Server.Reply("""{ "name": "Mira 2" }""");
        Assert.Equal("Mira 2", game.Player.Name);
        Assert.Equal(["received"], heard);
    }

    [Fact]
    public void A_refusal_takes_the_change_back_and_a_busy_server_gets_the_same_command_again()
    {
        // The old name must be set before the task is created, because the task remembers it on
        // construction.
        game.Player.Name = "Old";
        Assert.True(Rename("Mira").Execute());
        // A request to retry is not a refusal: the change stays, and the same command goes out
        // again after a pause.
        game.Server.Refuse(Error.RetryRequest);
        Assert.Equal(["retry"], heard);
        Assert.Equal("Mira", game.Player.Name);

        game.Wait(1);
        Assert.Equal(2, game.Server.Sent.Length);
        game.Server.Refuse(Error.SwearFilterFailure);
        Assert.Equal(["retry", "failed"], heard);
        Assert.Equal("Old", game.Player.Name);
    }

    [Fact]
    public void What_is_refused_here_changes_nothing_and_never_runs()
    {
        RenameTask invalid = Rename("");
        Assert.False(invalid.Execute());
        // The second attempt does not validate again. The task is already marked as failed, which
        // explains the different log entry.
        Assert.False(invalid.Execute());

        game.Server.Network.CommandHandler.SetEnabled(false);
        // The lost connection is noticed before OnExecute, so the name is still null.
        Assert.False(Rename("Mira").Execute());
        Assert.Null(game.Player.Name);
        Assert.Equal(
            ["Failed validation: " + typeof(RenameTask).FullName, "E Task failed already", "Failed task as we are disconnected"], game.Log);

        game.Server.Network.CommandHandler.SetEnabled(true);
        Assert.Empty(game.Server.Sent);
        // Simulating changes the model but sends no command and raises no events.
        Assert.True(Rename("Mira").Simulate());
        Assert.Equal("Mira", game.Player.Name);
        Assert.Empty(game.Server.Sent);
        Assert.Empty(heard);
    }

    [Fact]
    public void Whoever_waits_hears_of_an_answer_that_makes_no_sense()
    {
        Rename("Mira").Execute();
        // The number cannot be cast to a string, so the task's handler throws. The exception is
        // logged, and listeners still hear that the answer came.
        game.Server.Reply("""{ "name": 5 }""");
        Assert.Equal(["received"], heard);
        Assert.StartsWith("X ", game.Log.Single());
    }

    [Fact]
    public void Commands_about_something_new_wait_for_its_number()
    {
        var structure = new UniqueIdObject();
        NetCommandHandler pipeline = game.Server.Network.CommandHandler;
        // Neither parameter has a number yet, so this command is held back and the later one
        // overtakes it.
        pipeline.QueueCommand(TaskCommand.Structure("upgrade").Uid("structure_uid", structure).Uid("target", structure).Build());
        pipeline.QueueCommand(TaskCommand.Structure("collect").Uid("structure_uid", new UniqueIdObject(3)).Build());
        Assert.Equal(["/structure/collect?structure_uid=3"], game.Server.Sent);

        game.Server.Reply();
        // Numbering the object releases the command, and both parameters take the 7.
        structure.SetUniqueId(7);
        Assert.Equal(["/structure/upgrade?structure_uid=7&target=7"], game.Server.Sent);
    }

    [Fact]
    public void Troops_carriers_and_options_are_written_in_order()
    {
        var carrier = (AssignedCarrier)game.Read<AssignedCarrierMold>("""{ "id": 4, "active_stats": [{ "target_subtype": "speed" }] }""");
        // Parameters follow the order of these calls. "chain" is dropped because its condition is
        // false, and the stat is prefixed with 0, the index of its carrier.
        NetCommand command = TaskCommand.City("march").Add("x", 1).Carriers([carrier]).Units([("tank", 2), ("jeep", 3)])
            .Optional("chain", 0, when: false).Flag("skip_time", when: true).Recoverable().Build();
        Assert.Equal(
            "x=1&carrier_ids[]=4&active_stats[]=0.speed&unit_subtypes[]=tank&unit_quantities[]=2&unit_subtypes[]=jeep&unit_quantities[]=3&skip_time=1",
            Uri.UnescapeDataString(command.Params));
        Assert.True(command.RecoverableSyncError);
    }

    [Theory]
    [InlineData("""{ "result": { "name": "Mira" } }""", "Mira")]
    [InlineData("{}", null)]
    [InlineData(null, null)]
    public void The_player_load_answers_once_whatever_comes(string? reply, string? name)
    {
        var answers = new List<PlayerLoadResult>();
        var task = new PlayerLoadTask(game);
        Assert.True(task.Execute());
        task.OnPlayerLoaded.Add((_, result) => answers.Add(result));
        if (reply == null)
            game.Server.Refuse(Error.LookupNotFound);
        else
            game.Server.Reply(reply);
        // The result may take some frames after the reply, so the test has to wait. Single then
        // proves that it came only once.
        FrameworkHost.FramesUntil(() => answers.Count > 0);
        Assert.Equal(name, answers.Single().playerData.Get("name").GetString(warn: false));
        // A load without a usable result still answers, with no name and a request time of 0.
        Assert.Equal(name == null ? 0 : game.Now, answers.Single().requestTime);
    }

    private RenameTask Rename(string name)
    {
        var task = new RenameTask(name);
        task.RequestReceivedEvent.Add((_, _) => heard.Add("received"));
        task.RequestFailedEvent.Add((_, _) => heard.Add("failed"));
        task.RequestRetryEvent.Add((_, _) => heard.Add("retry"));
        return task;
    }

    private sealed class RenameTask(string name) : BaseTask
    {
        /// <summary>
        /// Read when the task is constructed, so that a refusal can restore the name from before
        /// OnExecute.
        /// </summary>
        private readonly string? before = Player.GetCurrentPlayer()!.Name;

        public override bool Validate() => name.Length > 0;

        protected override bool OnExecute()
        {
            Player.GetCurrentPlayer()!.Name = name;
            return true;
        }

        protected override NetCommand CreateNetCommand() => TaskCommand.Player("rename").Add("name", name).Build();

        protected override void OnRequestReceived(NetCommandRequest request)
        {
            // A reply without a name leaves the local one in place.
            if (request.JsonData.Get("data").Get("name") is { } given)
                Player.GetCurrentPlayer()!.Name = (string)given;
        }

        protected override void OnRequestFailed(NetCommandRequest request) => Player.GetCurrentPlayer()!.Name = before;
    }
}
