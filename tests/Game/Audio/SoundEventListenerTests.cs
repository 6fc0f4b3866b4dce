/*
 * Raises game events and checks by name which sound each one plays, or that it plays none. The
 * constructor clones the "Sounds" resource and gives it a few frames; after that the tests raise
 * events and read game.Sounds. Hears does both and then lets the sound run out, so that each check
 * starts with an empty list.
 */
namespace Solvane.Game.Tests.Audio;

public sealed class SoundEventListenerTests : IDisposable
{
    private readonly TestGame game = TestGame.With(player: """{ "uid": 1 }""");

    public SoundEventListenerTests()
    {
        SceneObject.Clone(Resources.Load<SoundManager>("Sounds")!, null);
        game.Run(0.1f);
    }

    private CorePlayerEvents Hub => game.Session.Events;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_player_hears_what_happens()
    {
        var march = new March("march", "march") { Intent = MarchIntent.Gather };
        Hears("vo_research_start", () => Hub.InvokeResearchEvent(new ResearchEventArgs(null!, ResearchEventType.ResearchStarted)));
        Hears("vo_drone_ready", () => Hub.InvokeDroneEvent(new DroneEventArgs(DroneEventType.Available)));
        Hears("vo_march_gather_arrived",
            () => Hub.InvokeMarchEvent(new MarchEventArgs(game.Player, march, MarchEventType.MarchArrival, silent: false)));
        // Gatherers who have fallen in the field bring nothing home.
        Hears(null, () => Hub.InvokeMarchEvent(new MarchEventArgs(game.Player, march, MarchEventType.MarchComplete, silent: false)));
        // Only the stage differs from the silent check before, and the march is shared by all
        // these checks, so their order matters.
        march.Stage = MarchStage.Returning;
        Hears("vo_march_gather_complete",
            () => Hub.InvokeMarchEvent(new MarchEventArgs(game.Player, march, MarchEventType.MarchComplete, silent: false)));
        Hears("vo_items_insufficient", () => CorePlayerEvents.FireInsufficientCostEvent(new Cost("item", "boost_1h", 1)));
        Hears("vo_resources_insufficient", () => CorePlayerEvents.FireInsufficientCostEvent(new Cost("currency", "currency5", 1)));
        Hears("ui_buy", () => CorePlayerEvents.FireUIEvent(new ButtonClickEventArgs(ButtonManager.ButtonType.Buy)));

        // Neither marches of others, nor what was caught up on, nor a currency that the client does not know.
        Hears(null, () => Hub.InvokeMarchEvent(new MarchEventArgs(null, march, MarchEventType.MarchArrival, silent: false)));
        // The same arrival spoke above; here the silent flag alone keeps it quiet.
        Hears(null, () => Hub.InvokeMarchEvent(new MarchEventArgs(game.Player, march, MarchEventType.MarchArrival, silent: true)));
        Hears(null, () => CorePlayerEvents.FireInsufficientCostEvent(new Cost("currency", "currency14", 1)));
        // A currency without a voice line is passed over and not logged as an error.
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Who_cannot_pay_a_price_hears_what_is_missing()
    {
        PriceButton.TellMissing([new Cost("currency", "currency8", 1)]);
        game.Run(0.3f);
        // This currency has a line of its own, not the one that currency5 gets.
        Assert.Contains("vo_alliance_credits_insufficient", game.Sounds);
    }

    private void Hears(string? sound, Action happens)
    {
        happens();
        game.Run(0.35f);
        // Compares the whole list, so a second sound beside the expected one fails too.
        Assert.Equal(sound == null ? [] : [sound], game.Sounds);
        // Four seconds let the longest of these lines end before the next check.
        game.Run(4);
    }
}
