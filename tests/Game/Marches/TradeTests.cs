/*
 * Drives the trade panel against a test server whose replies are fed in by hand. One test lets the
 * list of allies be refreshed while the player has scrolled down in it; the other withdraws the
 * goods between confirming them and learning where the ally's city is. Each puts the player in an
 * alliance with uid 5 first, and the order of clicks, steps and answers is what sets up the case.
 */
using Solvane.Game.Tests.Alliances;

namespace Solvane.Game.Tests.Marches;

/// <summary>Goods for an ally.</summary>
public sealed class TradeTests : AllianceSeeker
{
    /// <summary>Who is online is asked for again each minute.</summary>
    [Fact]
    public void Whoever_looks_for_an_ally_to_send_goods_to_is_not_thrown_back_to_the_top()
    {
        var own = new Alliance(new AllianceMold());
        own.UID.SetUniqueId(5);
        game.Show<TradePanel>();
        game.Step(2);
        Assert.True(game.IsShown("noAlliancePanel"));
        game.Player.JoinAlliance(own, "member");
        CorePlayerEvents.FireAllianceEvent(new AllianceEventArgs(own, AllianceEventType.Join));
        game.Step(3);
        Answer($$"""{"results": [{{crowd}}]}""");
        game.Run(0.5f);
        ScrollView list = game.Find("selectAllyPanel").GetInChildren<ScrollView>()!;
        list.VerticalNormalizedPosition = 0.4f;
        // Reading Sent empties it, so the lookup found below can only be one made after the minute
        // has passed.
        _ = game.Server.Sent;

        game.Session.Wait(60);
        game.Run(1.5f);
        Assert.Contains("/alliance/lookup_members?lookup_uid=5", game.Server.Sent);
        Answer($$"""{"results": [{{crowd}}, {"uid": 50, "name": "Odalys"}]}""");
        game.Run(0.5f);
        Assert.Contains("Odalys", Rows<ScrollElementAllianceMemberTrade>("selectAllyPanel", "playerName"));
        // The new row makes the list longer, so the position is compared with a tolerance of 0.05.
        Assert.Equal(0.4f, list.VerticalNormalizedPosition, 0.05f);
    }

    [Fact]
    public void Whoever_takes_the_goods_back_while_the_ally_is_looked_up_sends_nothing()
    {
        var own = new Alliance(new AllianceMold());
        own.UID.SetUniqueId(5);
        game.Player.JoinAlliance(own, "member");
        game.Player.CurrencySet.SetCurrency("currency4", 10_000, default);
        game.Player.BuffManager.AddBuff(
            Buff.CreateBuff("march_currency_capacity", (BuffSourceType)1, 5000, 0, 3600, permanent: false), 1);
        game.Show<TradePanel>();
        game.Step(3);
        Answer($$"""{"results": [{{Members}}]}""");
        game.Run(0.5f);
        game.Click("ScrollElementAllianceMemberTrade");
        game.Click("nextButton");
        game.Run(0.5f);
        MarchTradeSelectionPanel food = game.Find("sliderController").GetInChildren<MarchTradeSelectionPanel>()!;
        food.SetAmount(1000);
        food.OnSliderModified();
        game.Step();
        game.Click("continueButton");
        Assert.False(game.IsShown("NotificationBox"));

        // The reset falls between the confirmation and the city's arrival. The reply then finds no
        // goods chosen, so a notice appears and the panel stays open.
        game.Click("resetButton");
        Answer("""{"result": {"uid": 7, "name": "Mira", "realm": 1, "cities": [{"uid": 70, "x": 9, "y": 9}]}}""");
        game.Run(0.5f);
        Assert.True(game.IsShown("NotificationBox"));
        Assert.True(game.IsShown("TradePanel"));
    }
}
