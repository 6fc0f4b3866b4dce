/*
 * Has a player's city attacked twice while their game is closed, then checks what the game tells
 * on return. The enemy's marches are put straight into the server's world, and the clock is moved
 * on before the game starts again. The summary of the attacks and the unread reports are then read
 * from the player.
 */
using Solvane.Game.HomeNews;
using Solvane.LocalServer.Storage;

namespace Solvane.Tests.EndToEnd;

/// <summary>What players find who were attacked while they were away.</summary>
public sealed class AttackedTests : PlayedTests
{
    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartSamplePlayerAsync();
        game.EnterCity();
    }

    [Fact]
    public void Each_attack_counts_and_everyone_who_fought_is_named()
    {
        long enemy = FindEnemy();
        (int x, int y) = (Player.GetHome()!.X, Player.GetHome()!.Y);
        // The attacks run between the end of one game and the start of the next, so the player is
        // away for both.
        game.Restart(meanwhile: () =>
        {
            // The first leaves nobody who could stand up to the second.
            Attack(enemy, x, y, MarchIntent.AttackPlayerRaid);
            Attack(enemy, x, y, MarchIntent.AttackPlayerDestroy);
            game.Clock.Advance(TimeSpan.FromMinutes(40));
        });
        game.EnterCity();

        OfflineAttacks attacks = OfflineAttacks.Of(Player)!;
        Assert.Equal(2, attacks.Count);
        Assert.True(attacks.CityDamage > 0);
        game.Until(() => game.IsShown("AttackReportPanel"));

        // The second battle may have had fewer defenders, so the report that names the most is
        // taken.
        List<MarchTroopCombatData> defenders = OfflineAttacks.GetUnread(Player).Select(one => one.combatResult.defender.troopData).MaxBy(one => one.Count)!;
        Assert.Equal(3, defenders.Count);
        Assert.All(defenders, one => Assert.False(string.IsNullOrEmpty(one.playerName)));
    }

    /// <summary>
    /// Looks up to 60 tiles to each side for a city whose owner is in another alliance, as read
    /// from the stored player. First throws if there is none.
    /// </summary>
    private long FindEnemy()
    {
        (long own, long realm, long alliance) = (Player.UniqueId, Player.GetRealmUid(), Player.GetAllianceUid());
        (int x, int y) = (Player.GetHome()!.X, Player.GetHome()!.Y);
        return game.Server.Change(store => store.Places.In(realm, new TileBox(x - 60, y - 60, x + 60, y + 60))
            .Where(one => one.IsCity && one.Owner != own)
            .First(one => store.Documents.Read("player", one.Owner)!["alliance"].GetLong(warn: false) != alliance).Owner);
    }

    /// <summary>
    /// Acts as the enemy on the server: the march starts from the enemy's home and carries 60,000
    /// of their units to the given tile.
    /// </summary>
    private void Attack(long enemy, int x, int y, MarchIntent intent) => game.Visit(enemy, player =>
    {
        March march = March.Create(player.GetHome(), player, x, y, intent);
        march.AddUnits([Unit.Create("tier_2_heavy_infantry", enemy, 60_000)!]);
        player.AddMarch(march);
    });
}
