/*
 * Checks where and in which words a refused task is told: on the frame of the open window, at a
 * button that is off, in the window left underneath, or in a box once no window is open. Each test
 * starts with a fresh game and one FramedWindow. It either starts a task there and lets the server
 * refuse it, or hands a task and an error straight to Refusals.Tell, then reads the labels by
 * name. The loaded texts echo their keys, so the expected strings are keys.
 */
namespace Solvane.Game.Tests.Widgets;

/// <summary>Whatever players asked for and did not get comes back with a word.</summary>
public sealed class RefusalTests : IDisposable
{
    private const string Order = "order_refused";
    private const string Full = "alliance_full_error";

    /// <summary>
    /// Field initializers run in this order and before the constructor, so the texts are in place
    /// when the game starts and the window opens.
    /// </summary>
    private readonly LoadedTexts texts = LoadedTexts.Echo(Order, "purchase_refused", "order_refused_advice", "order_refused_price",
        "order_refused_rival", "order_refused_help", "invader_hero_captured", Full, "network_error");
    private readonly TestGame game = TestGame.With();
    private readonly FramedWindow window;

    public RefusalTests() => window = game.Show<FramedWindow>();

    public void Dispose()
    {
        // The game goes before the texts it was started with, the reverse of the order of
        // creation.
        game.Dispose();
        texts.Dispose();
    }

    [Fact]
    public void An_open_window_tells_it_on_its_frame_for_a_while()
    {
        // True only means that the order was started; the refusal arrives later, as the server's
        // answer.
        Assert.True(window.Try(new OrderTask()));
        game.Server.Refuse(Error.AllianceFull);
        Assert.Equal($"<b>{Order}</b>   {Full}", game.Text("noteText"));
        Assert.False(game.IsShown("messageText"));

        game.Run(7);
        Assert.False(game.IsShown("noteText"));
    }

    [Fact]
    public void A_button_tells_why_it_is_off_and_nothing_while_it_is_on()
    {
        Button button = window.Object.Add<Button>();
        OffNote.Set(button, Full);
        OffNote note = button.Object.Get<OffNote>()!;
        note.OnPointerDown(new PointerEvent());
        // So do buttons that wait for an answer.
        button.Interactable = false;
        // The press began while the button was on, so turning off before the release must not
        // bring up the note.
        note.OnPointerClick(new PointerEvent());
        Assert.False(game.IsShown("noteText"));

        note.OnPointerDown(new PointerEvent());
        note.OnPointerClick(new PointerEvent());
        Assert.Equal(Full, game.Text("noteText"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_window_that_was_left_for_another_lets_that_one_tell_it(bool hasButton)
    {
        // The popup opens above the window from the constructor, which is the one that must tell
        // the refusal in the end.
        FramedPopup popup = game.Show<FramedPopup>(PanelType.Popup);
        if (hasButton)
            popup.Request.Run(new OrderTask(), popup.Object.Add<Button>(), null, tell: Errors.None);
        else
            popup.Try(new OrderTask());
        // The order is still unanswered when its popup closes, so the refusal has to find another
        // window.
        ActivityManager.Back(false);
        game.Step();
        game.Server.Refuse(Error.AllianceFull);
        // The label is looked up below the lower window, because a lookup by name alone would not
        // prove which window tells it.
        Assert.Equal($"<b>{Order}</b>   {Full}", window.Object.GetInChildren<FrameNote>()!.Object.GetInChildren<Label>()!.Text);
    }

    [Fact]
    public void Without_the_window_a_box_tells_it_once_for_all_that_was_refused_together()
    {
        window.Try(new OrderTask());
        window.Try(new OrderTask());
        ActivityManager.Close(false);
        game.Step();
        game.Server.Refuse(Error.LookupNotFound);
        game.Server.Refuse(Error.LookupNotFound);
        game.Run(0.5f);
        Assert.Equal((Order, "order_refused_advice"), (game.Text("headerText"), game.Text("messageText")));

        // Going back once closes the box. Had the second refusal queued a box of its own,
        // messageText would be showing again after this run.
        ActivityManager.Back();
        game.Run(0.5f);
        Assert.False(game.IsShown("messageText"));
    }

    [Fact]
    public void What_did_not_even_start_is_told_unless_the_window_explains_it()
    {
        bool isExplained = false;
        // Try hands a failed start to the callback when there is one, and then the frame stays
        // silent.
        Assert.False(window.Try(new BuyItemTask("nothing", 1, 0, ActionLocation.Shop, ActionType.Buy), () => isExplained = true));
        Assert.True(isExplained);
        Assert.False(game.IsShown("noteText"));

        Assert.False(window.Try(new BuyItemTask("nothing", 1, 0, ActionLocation.Shop, ActionType.Buy)));
        Assert.StartsWith("<b>purchase_refused</b>", game.Text("noteText"), StringComparison.Ordinal);

        // OrderTask passes its own checks, so here only the disabled command handler can keep it
        // from starting.
        game.Server.Network.CommandHandler.SetEnabled(false);
        Assert.False(window.Try(new OrderTask()));
        Assert.EndsWith("network_error", game.Text("noteText"), StringComparison.Ordinal);
    }

    [Fact]
    public void Whoever_was_robbed_in_the_same_moment_reads_of_it()
    {
        // For a purchase Error.Sync reads as a changed price.
        Refusals.Tell(window, new BuyItemTask("nothing", 1, 0, ActionLocation.Shop, ActionType.Buy), Error.Sync);
        Assert.EndsWith("order_refused_price", game.Text("noteText"), StringComparison.Ordinal);

        CapturedHeroes captivity = CapturedHeroes.Create(1, 1, 2, "Enemy");
        captivity.heroes.Add(new Hero(new HeroMold()));
        game.Player.NetworkCapturedHeroes = [captivity];
        // This error would read as something else without the captured hero added above, so the
        // captivity has to be set before the call.
        Refusals.Tell(window, new HeroSkillLevelUpTask(null, null, "skill", 1), Error.LookupNotFound);
        Assert.EndsWith("invader_hero_captured", game.Text("noteText"), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(Error.LookupNotFound, "order_refused_rival")]
    [InlineData(Error.None, "order_refused_advice")]
    public void Whoever_does_just_after_an_ally_what_only_one_can_do_reads_of_it(Error error, string reason)
    {
        // These tasks turn LookupNotFound into the rival's reason, while an OrderTask with the
        // same error gets the plain advice. Without an error they get the advice too.
        BaseTask[] ofMany = [new LaunchNukeTask(null, 1, 1), new AllianceHelpAllTask()];
        foreach (BaseTask task in ofMany)
        {
            Refusals.Tell(window, task, error);
            Assert.EndsWith(reason, game.Text("noteText"), StringComparison.Ordinal);
        }
    }

    [Fact]
    public void Whoever_gets_or_gives_no_more_help_reads_why()
    {
        BaseTask[] helps = [new RequestHelpTask(null), new AllianceHelpAllTask()];
        foreach (BaseTask task in helps)
        {
            // AllianceHelpAllTask gets another reason here than for LookupNotFound, so the choice
            // depends on task and error together.
            Refusals.Tell(window, task, Error.AllianceJoinFloodLimit);
            Assert.EndsWith("order_refused_help", game.Text("noteText"), StringComparison.Ordinal);
        }
    }

    [Fact]
    public void A_game_that_loads_anew_says_so_by_itself()
    {
        window.Try(new OrderTask());
        game.Server.Refuse(Error.Sync);
        Assert.False(game.IsShown("noteText"));
    }

    private class FramedWindow : WindowPanel
    {
        protected override void HandleCreated() => SceneObject.Clone(Resources.Load<SceneObject>("PopupFrame")!, Transform);
    }

    private sealed class FramedPopup : FramedWindow
    {
        public FramedPopup() => Request = new RequestButton(this);

        public RequestButton Request { get; }
    }

    /// <summary>
    /// Both checks pass without conditions, so what stops this order is the server's answer or the
    /// command handler.
    /// </summary>
    private sealed class OrderTask : BaseTask
    {
        public override bool Validate() => true;

        protected override bool OnExecute() => true;

        protected override NetCommand CreateNetCommand() => TaskCommand.City("order").Build();
    }
}
