/*
 * Exercises the transactions that record changes to a player's currencies and counters and can
 * take them back, and a command that waits for an id. A transaction notes the state when it is
 * created, StoreChanges fixes what has changed since, and Revert undoes just that difference. The
 * order therefore matters: create, change, store, then revert. The ledger test uses a currency
 * transaction alone, as a scratch copy of the purse.
 */
namespace Solvane.GameModel.Tests;

public class TransactionTests
{
    private const string Molds =
        """{ "currency": { "_subtypes": { "gold": {}, "iron": {} } }, "counter": { "_subtypes": { "kills": {}, "wins": {} } } }""";
    private const string Player =
        """{ "currencies": [{ "subtype": "gold", "quantity": 10 }], "counters": [{ "subtype": "kills", "quantity": 5 }] }""";

    [Fact]
    public void What_was_granted_is_taken_back_and_later_changes_stay()
    {
        using var game = new TestSession(Molds, Player);
        var changes = new TransactionSet();
        changes.AddTransaction(new CurrencyTransaction(game.Player.CurrencySet));
        changes.AddTransaction(new CounterTransaction("kills", "wins"));
        game.Player.CurrencySet.Add("iron", 20, RewardSource.Mission);
        game.Player.CurrencySet.Subtract("gold", 4, RewardSource.Unknown);
        game.Player.AdjustCounter("kills", 1);
        game.Player.AdjustCounter("wins", 1);
        // Stored here are gold -4, iron +20, kills +1 and wins +1. Changes made after this call
        // are not part of what Revert undoes.
        changes.StoreChanges();

        game.Player.CurrencySet.Add("gold", 100, RewardSource.Mission);
        game.Player.AdjustCounter("kills", 10);

        Assert.True(changes.Revert());
        // Gold went 10, 6, 106, and giving back the 4 makes 110. Iron loses its 20. Restoring the
        // old amounts instead would have wiped out the later 100.
        Assert.Equal((110, 0), (game.Player.CurrencySet.Quantity("gold"), game.Player.CurrencySet.Quantity("iron")));
        Assert.Equal((15, 0), (game.Player.GetCounterQuantity("kills"), game.Player.GetCounterQuantity("wins")));
        Assert.Empty(game.Log);

        // A stored change can be taken back once. The second call fails, leaves the amounts alone
        // and logs two lines.
        Assert.False(changes.Revert());
        Assert.Equal(110, game.Player.CurrencySet.Quantity("gold"));
        Assert.Equal(2, game.Log.Length);
    }

    [Fact]
    public void A_gain_that_is_spent_keeps_all_currencies_as_they_are()
    {
        using var game = new TestSession(Molds, Player);
        var change = new CurrencyTransaction(game.Player.CurrencySet);
        game.Player.CurrencySet.Add("iron", 20, RewardSource.Mission);
        game.Player.CurrencySet.Add("gold", 5, RewardSource.Mission);
        change.StoreChanges();
        game.Player.CurrencySet.Subtract("iron", 1, RewardSource.Unknown);

        // Only 19 of the 20 iron are left to take back, so the whole revert is refused and the 5
        // gold stay as well.
        Assert.False(change.Revert());
        Assert.Equal((15, 19), (game.Player.CurrencySet.Quantity("gold"), game.Player.CurrencySet.Quantity("iron")));
    }

    [Fact]
    public void A_ledger_prices_several_costs_without_touching_the_purse()
    {
        using var game = new TestSession(Molds, Player);
        var ledger = new CurrencyTransaction(game.Player.CurrencySet);

        ledger.Subtract("gold", 7);
        // A negative cost is logged and ignored. Otherwise it would raise the ledger from 3 to 4.
        ledger.Subtract("gold", -1);

        Assert.Equal((3, 0, 10), (ledger.Quantity("gold"), ledger.Quantity("iron"), game.Player.CurrencySet.Quantity("gold")));
        Assert.Equal(["E Quantity is invalid: -1"], game.Log);
    }

    [Fact]
    public void A_command_waits_for_the_id_it_speaks_of()
    {
        using var game = new TestSession();
        var structure = new UniqueIdObject();
        // Until the real id is known, the object gives a temporary id string. It is escaped
        // because it stands in a query string, and it appears twice to show that each occurrence
        // is replaced.
        string id = Uri.EscapeDataString(structure.GetUniqueIdString());
        var command = new NetCommand("/structure/upgrade", $"structure_uid={id}&again={id}");
        var wait = new UniqueIdPrerequisite(command, structure);
        int met = 0;
        wait.AddListener((_, _) => met++);
        Assert.False(wait.IsMet());

        structure.SetUniqueId(42);
        game.Frame();

        Assert.Equal((true, 1, "structure_uid=42&again=42"), (wait.IsMet(), met, command.Params));
    }
}
