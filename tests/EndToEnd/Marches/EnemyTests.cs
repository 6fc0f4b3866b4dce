/*
 * Finds an enemy near the player's home and plants marches in its name directly in the server's
 * data.
 */
using Solvane.LocalServer.Storage;

namespace Solvane.Tests.EndToEnd;

/// <summary>Tests in which somebody attacks the player.</summary>
public abstract class EnemyTests : PlayedTests
{
    private protected long FindEnemy()
    {
        (long own, long realm, long alliance) = (Player.UniqueId, Player.GetRealmUid(), Player.GetAllianceUid());
        (int x, int y) = (Player.GetHome()!.X, Player.GetHome()!.Y);
        // First throws if no city of another alliance, or of none, stands within 60 tiles in each
        // direction.
        return game.Server.Change(store => store.Places.In(realm, new TileBox(x - 60, y - 60, x + 60, y + 60))
            .Where(one => one.IsCity && one.Owner != own)
            .First(one => store.Documents.Read("player", one.Owner)!["alliance"].GetLong(warn: false) != alliance).Owner);
    }

    /// <summary>
    /// The troops are created for the march, so the enemy's city need not have them.
    /// </summary>
    private protected void Attack(long enemy, int x, int y, MarchIntent intent, int troops = 60_000) => game.Visit(enemy, player =>
    {
        player.GetHome()!.BuildPrison();
        March march = March.Create(player.GetHome(), player, x, y, intent);
        march.AddUnits([Unit.Create("tier_2_heavy_infantry", enemy, troops)!]);
        player.AddMarch(march);
    });
}
