/*
 * Checks how a player's currency set adds, subtracts and reports, and how
 * SharedCurrencyUtils.AddCurrency applies a limit. A test builds its own TestSession from the
 * Currencies molds, partly with a player who starts with 30 gold, so no balance carries over.
 * Refusals are read from the session's log, which is compared whole and in order.
 */
namespace Solvane.GameModel.Tests;

public class CurrencySetTests
{
    private const string Currencies = """{ "currency": { "_subtypes": { "gold": {}, "iron": {}, "gems": { "premium": true } } } }""";

    [Fact]
    public void Changes_of_one_frame_are_told_one_by_one_and_once_in_sum()
    {
        using var game = new TestSession(Currencies);
        CurrencySet purse = game.Player.CurrencySet;
        purse.SetEventBuffer(new CurrencySetEventBuffer());
        var single = new List<(string, long)>();
        var summed = new List<(RewardSource, string, long, long)>();
        purse.CurrencyChanged.Add((currency, change) => single.Add((((Currency)currency!).subtype, change.change)));
        // The buffer has to be set before this line, because GetEventBuffer hands back the one
        // given to SetEventBuffer.
        purse.GetEventBuffer()!.CurrencyChanged.Add((_, sum) => summed.Add((sum.source, sum.subtype, sum.change, sum.result)));

        purse.Add("gold", 5, RewardSource.Item);
        purse.Add("gold", 5, RewardSource.Item);
        purse.Add("gold", 1, RewardSource.Spin);
        purse.Add("iron", 7, RewardSource.Item);
        purse.Subtract("iron", 7, RewardSource.Item);
        game.Frame();
        // A second frame with no new change would expose an event that is told again.
        game.Frame();

        Assert.Equal([("gold", 5), ("gold", 5), ("gold", 1), ("iron", 7), ("iron", -7)], single);
        // Sums go by source and subtype: 5 + 5 from Item is 10, then Spin brings the running
        // result to 11. Iron nets 7 - 7 = 0 and gets no entry.
        Assert.Equal([(RewardSource.Item, "gold", 10, 10), (RewardSource.Spin, "gold", 1, 11)], summed);
    }

    [Fact]
    public void Nothing_goes_below_zero_and_what_is_refused_changes_nothing()
    {
        using var game = new TestSession(Currencies, """{ "currencies": [{ "subtype": "gold", "quantity": 30 }] }""");
        CurrencySet purse = game.Player.CurrencySet;

        // Taking 100 from 30 stops at 0 without a log entry, while iron, which the player has no
        // entry for, is logged.
        purse.Subtract("gold", 100, RewardSource.Unknown);
        purse.Subtract("iron", 1, RewardSource.Unknown);
        CurrencySet.Empty.Add("gold", 1, RewardSource.Unknown);

        Assert.Equal(0, purse.Quantity("gold"));
        Assert.False(purse.CanSubtract("iron", 0));
        Assert.Null(CurrencySet.Empty.First());
        Assert.Equal(["E No currency can be subtracted for: iron", "E No modification possible"], game.Log);
        Assert.Throws<ArgumentException>(() => purse.Add("unobtainium", 1, RewardSource.Unknown));
    }

    /// <summary>
    /// With 30 gold held, -1 means no limit, 100 leaves room for all 50, and 70 leaves 70 - 30 =
    /// 40. A limit of 20 gives 20 - 30 = -10, a negative answer that must not reduce the balance.
    /// The premium gems ignore the limit.
    /// </summary>
    [Theory]
    [InlineData("gold", 50, -1, 50)]
    [InlineData("gold", 50, 100, 50)]
    [InlineData("gold", 50, 70, 40)]
    [InlineData("gold", 50, 20, -10)]
    [InlineData("gems", 50, 20, 50)]
    public void A_limit_cuts_what_is_added(string subtype, long quantity, long limit, long added)
    {
        using var game = new TestSession(Currencies, """{ "currencies": [{ "subtype": "gold", "quantity": 30 }] }""");
        long before = game.Player.CurrencySet.Quantity(subtype);

        Assert.Equal(added, SharedCurrencyUtils.AddCurrency(game.Player.CurrencySet, Currency.Create(subtype, quantity)!,
            limit, RewardSource.Item));
        Assert.Equal(before + Math.Max(0, added), game.Player.CurrencySet.Quantity(subtype));
    }
}
