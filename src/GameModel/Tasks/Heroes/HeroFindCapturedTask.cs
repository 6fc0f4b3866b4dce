/*
 * Replaces the player's captured heroes by those in the server's answer; an empty list replaces
 * them too, but an answer without a list leaves them alone.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Fetches where the player's captured heroes are.</summary>
public sealed class HeroFindCapturedTask() : PlayerReloadTask("_heroes")
{
    protected override void Replace(Player player, JsonData? result)
    {
        if (this.GetList<CapturedHeroes, CapturedHeroesMold>(result.Get("_heroes")) is { } heroes)
            player.NetworkCapturedHeroes = heroes;
    }
}
