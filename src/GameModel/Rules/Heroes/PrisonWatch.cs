namespace Solvane.GameModel.Rules;

/// <summary>Lets others' heroes go when their time in prison is over. The server does so too, and tells only their owners.</summary>
public sealed class PrisonWatch : IController<Player>
{
    private Player? player;

    public void Attach(Player target)
    {
        player = target;
        TimerManager.Instance()?.TickDelegate += ReleaseWhoIsDue;
    }

    public void Detach()
    {
        TimerManager.Instance()?.TickDelegate -= ReleaseWhoIsDue;
        player = null;
    }

    private void ReleaseWhoIsDue()
    {
        foreach (City city in player!.cities)
        {
            foreach (Structure structure in city.structures)
            {
                if (structure.heroes.Count > 0 && structure.IsPrison()
                    && structure.heroes.Find(static one => one.ReturnTime > 0 && !one.IsAway()) is { } hero)
                    SharedHeroUtils.SetFree(player, hero);
            }
        }
    }
}
