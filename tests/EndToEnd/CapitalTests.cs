/*
 * Lets the holder of the capital grant a title through the player's card and checks that it counts
 * for the other player at once. A second game on the same server plays the receiver. TakeCapital
 * writes the holder's rank and the alliance's control into the world while the first game is
 * closed. The bonus is then read twice, by HearStat from the other game and by ReadStat from the
 * server, and the two must agree before and after.
 */
using System.Globalization;
using Solvane.Game.Profile;
using Solvane.LocalServer.Protocol;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>What the holder of the capital can do for others, and to them.</summary>
public sealed class CapitalTests : IAsyncLifetime
{
    private const string Bonus = "march_speed_modifier";

    private RunningGame game = null!;
    private AllyDeeds own = null!;
    private SecondGame? other;

    private static Player Player => Player.GetCurrentPlayer()!;

    public async Task InitializeAsync()
    {
        game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
        game.Prepare(player => player.CurrencySet.SetCurrency("currency1", 100_000, RewardSource.Unknown));
        own = new AllyDeeds(game);
        own.Do("settle");
    }

    /// <summary>
    /// The second game plays on the first one's server, so it is closed before that server goes.
    /// </summary>
    public async Task DisposeAsync()
    {
        other?.Dispose();
        await game.DisposeAsync();
    }

    [Fact]
    public void A_title_granted_from_a_players_card_counts_for_them_at_once()
    {
        other = new SecondGame(game.Server.Address);
        other.Do("settle");
        long uid = long.Parse(other.Do("uid"));
        game.Do(new AllianceCreateTask("SRD", "Salt Road", AllianceStatus.InviteOnly, 2));
        TakeCapital(Player.UniqueId, Player.GetAllianceUid());
        double before = HearStat();
        // Both sides must start from the same number, or the later comparison would prove nothing
        // about the title.
        Assert.Equal(before, ReadStat(uid), 5);

        // The card needs the whole player, so it is opened only once the lookup has an answer.
        var lookup = new Fetched<Player>(() => new PlayerLookupTask(uid));
        game.Until(() => lookup.Lookup() != null);
        PlayerProfileCompact.Open(lookup.Value!);
        own.Do("click", "PlayerProfileCompact/titleEditButton");
        own.Do("click", "ScrollElementTitleBuff[7]/toggle");
        Assert.Equal("The Motivator", game.Text("titleDetails/titleName"));
        own.Do("click", "assignTitleButton");

        // The other game is not restarted or asked to reload; the wait ends when the change has
        // reached it.
        game.Until(() => HearStat() > before);
        // A number of 1 before, for example, must now be 1.15 on both sides, to five places.
        Assert.Equal(before + 0.15, HearStat(), 5);
        Assert.Equal(before + 0.15, ReadStat(uid), 5);
        game.Until(() => !game.IsShown("WonderTitleApplicationPanel"));
    }

    private void TakeCapital(long uid, long alliance)
    {
        game.Restart(meanwhile: () => Visit(uid, (player, map) =>
        {
            SharedTitleUtils.GrantTitleByAlliance(player, "realm_leader", alliance);
            TileMold tile = SharedWonderUtils.GetCapitalTile()!;
            Location capital = map.LocationAt(Realms.Home, tile.x, tile.y)!;
            capital.LockTime = 1;
            capital.allianceControl.Add(new AllianceControl("alliance_control", "alliance_control") { Alliance = alliance });
            // Hands the edited location back to the map, so that the game finds it on loading.
            map.Change(capital);
        }));
        game.EnterCity();
    }

    /// <summary>The other player's own number.</summary>
    private double HearStat() => double.Parse(other!.Do("stat", Bonus), CultureInfo.InvariantCulture);

    /// <summary>The server's number for that player.</summary>
    private double ReadStat(long uid)
    {
        // Filled from within the visit, which has ended by the time the value is returned.
        double value = 0;
        Visit(uid, (player, _) => value = player.GetStatValue(Bonus));
        return value;
    }

    /// <summary>
    /// Opens the player and the map on the same store, so that an action can change both in one
    /// visit. It reports success whatever the action did.
    /// </summary>
    private void Visit(long uid, Action<Player, RealmMap> action) => game.Server.Change(store => game.Server.World.Visit(store, uid, player =>
    {
        action(player, game.Server.World.OpenMap(store));
        return ServerReply.Success();
    }));
}
