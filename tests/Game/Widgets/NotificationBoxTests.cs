/*
 * Shows message boxes and checks what closes them, what they report and what their text says as
 * time or a price moves on. A box is shown, the game runs for a moment, and a click, a key or a
 * sleep follows; the result is read from the event, the activity stack or the message text. The
 * last test uses a price that changes while the box is open.
 */
namespace Solvane.Game.Tests.Widgets;

public sealed class NotificationBoxTests
{
    [Theory]
    [InlineData("NotificationBoxButton[1]/button", NotificationBoxResult.Cancel)]
    [InlineData("closeButton", NotificationBoxResult.Close)]
    public void A_box_tells_once_how_it_was_closed(string touched, NotificationBoxResult expected)
    {
        using var game = TestGame.With();
        var results = new List<NotificationBoxResult>();
        NotificationBox box = NotificationBox.Show(
            "Leave?", "Your staff will hold the line.", NotificationBoxStyle.Attention,
            NotificationButtonStyle.DefaultButtonNo, NotificationButtonStyle.DefaultButtonYes)!;
        box.ResultEvent += (_, result) => results.Add(result);
        game.Run(0.5f);

        game.Click(touched);
        game.Step(2);

        Assert.Equal([expected], results);
        Assert.True(box.IsDestroyed);
        Assert.False(ActivityManager.HasActivity());
        Assert.True(game.IsShown("panelBackgroundBlur"), "The scene comes back at once, not softly.");
        game.Run(0.5f);
        Assert.False(game.IsShown("panelBackgroundBlur"));
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// The flag says whether Enter closes the box. It does so only for a lone OK button: with a
    /// second button Enter would be an answer, and on a lone Cancel it would give something up.
    /// </summary>
    public static TheoryData<NotificationButtonStyle[], bool> Boxes => new()
    {
        { [NotificationButtonStyle.DefaultButtonOk], true },
        { [NotificationButtonStyle.DefaultButtonCancel, NotificationButtonStyle.DefaultButtonOk], false },
        { [NotificationButtonStyle.DefaultButtonCancel], false },
    };

    [Theory]
    [MemberData(nameof(Boxes))]
    public void Enter_closes_what_only_has_to_be_read_and_neither_answers_nor_gives_up(NotificationButtonStyle[] buttons, bool isClosed)
    {
        using var game = TestGame.With();
        NotificationBox.Show("Leave", "Your staff will hold the line.", NotificationBoxStyle.Info, buttons);
        game.Run(0.5f);
        game.Press(KeyCode.Return);
        game.Run(0.5f);
        // An activity that is left means that the box is still open.
        Assert.Equal(!isClosed, ActivityManager.HasActivity());
    }

    [Fact]
    public void A_countdown_goes_on_while_the_computer_sleeps()
    {
        using TestGame game = NewCity.Open();
        NotificationBox.ShowCountdown(
            "Maintenance", "Ready in {0}", "Ready", 3600, NotificationBoxStyle.Info, NotificationBoxDisplayType.Window,
            NotificationButtonStyle.DefaultButtonOk);
        game.Run(2.1f);
        // After 2.1 seconds 3597.9 remain, and the part of a second is rounded up: 3598 is 59m
        // 58s.
        Assert.Equal("Ready in 59m 58s", game.Text("messageText"));

        // The sleep counts in full although no frames run in it. Together with the next second
        // 1803.1 have passed, and the 1796.9 that remain are shown as 29m 57s.
        game.Sleep(1800);
        game.Run(1);
        Assert.Equal("Ready in 29m 57s", game.Text("messageText"));
        game.Sleep(1800);
        game.Run(1);
        Assert.Equal("Ready", game.Text("messageText"));
    }

    [Fact]
    public void Nobody_pays_more_premium_currency_than_they_have_agreed_to()
    {
        using TestGame game = NewCity.Open();
        // The balance is well above every price used here, so a purchase that does not happen
        // cannot be put down to a lack of currency.
        game.Player.CurrencySet.SetCurrency(SharedCurrencyDefines.PremiumCurrencySubtype, 50_000, default);
        (long price, int paid) = (6000, 0);
        // The price is passed as a function and read again on the click, so the box can notice
        // that it has changed since it was shown.
        PremiumPurchaseWarning.ShowPremiumPurchasingWarning(() => paid++, () => price);
        game.Run(0.5f);

        // The player saw 6000. At 9000 the click does not pay but leads to a question with the new
        // price.
        price = 9000;
        game.Click("NotificationBoxButton[2]/button");
        game.Run(0.5f);
        Assert.Equal(0, paid);
        Assert.Contains("9,000", game.Text("messageText"), StringComparison.Ordinal);

        // A price below the agreed 9000 needs no further question, so this click pays and closes
        // the box.
        price = 8000;
        game.Click("NotificationBoxButton[2]/button");
        game.Run(0.5f);
        Assert.Equal(1, paid);
        Assert.False(ActivityManager.HasActivity());
    }
}
