/*
 * Frees a captured hero locally and names it to the server; Validate has to pass first, as the
 * later steps use player and hero unchecked.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Lets a captured enemy hero go.</summary>
public sealed class HeroReleaseTask(Hero? hero) : BaseTask
{
    public override bool Validate() => Player.GetCurrentPlayer() != null && hero != null;

    protected override bool OnExecute()
    {
        SharedHeroUtils.SetFree(Player.GetCurrentPlayer()!, hero!);
        return true;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Hero(WireWords.Release).Uid(WireWords.HeroUid, hero!.UniqueIdObject).Build();
}
