/*
 * Spreads one answer over four parts of the player, each read from its own field. A missing field
 * does not mean the same for all of them: some parts then stay, others are emptied.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Fetches the challenges and what belongs to them: the player's points, the running offers and the realm war.</summary>
public sealed class PlayerReloadChallengesTask() : PlayerReloadTask("challenge_contrib", "_challenges", "_overwrites", "_realm_war")
{
    protected override void Replace(Player player, JsonData? result)
    {
        // Null keeps the old points.
        if (this.GetList<ChallengeContrib, ChallengeContribMold>(result.Get("challenge_contrib")) is { } contributions)
        {
            player.challengeContrib.Clear();
            player.challengeContrib.AddRange(contributions);
        }
        if (this.GetList<Overwrite, OverwriteMold>(result.Get("_overwrites")) is { } overwrites)
            player.SetOverwrites(overwrites);
        // No field ends the realm war; one that cannot be read leaves the known war alone.
        if (result.Get("_realm_war") is not { } realmWar)
            player.RealmWar = null;
        else if (Read<RealmWarMold>(realmWar) is { } war)
            player.RealmWar = (RealmWar)war;
        player.SetChallenges(Read<PlayerChallengesMold>(result.Get("_challenges")) is { } challenges ? (PlayerChallenges)challenges : null);
    }
}
