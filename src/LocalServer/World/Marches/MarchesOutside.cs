namespace Solvane.LocalServer.World;

/// <summary>
/// Those who are outside while something happens to their player, who is visited. Whom it calls back from work brings what they have until
/// then, and whoever marches in a rally that turns back reads so, as do those to whom a march was on its way.
/// </summary>
/// <param name="happening">What happens to the player.</param>
/// <param name="player">Whose they are.</param>
/// <param name="later">What is done once the player has been left.</param>
internal sealed class MarchesOutside(Happening happening, Player player, List<Action> later)
{
    /// <summary>An order that has come late may have been given before they were there.</summary>
    private readonly (March March, long Seconds)[] busy =
    [
        .. player.marches.Where(one => one.Stage == MarchStage.Interacting)
            .Select(one => (one, Math.Max(0, happening.Time - one.StageStartTime))),
    ];

    private readonly March[] leaving = [.. player.marches.Where(march => march.Stage == MarchStage.Marching)];

    public MarchesOutside(CommandCall call, Player player)
        : this(Happening.Now(call), player, call.Later)
    {
    }

    /// <summary>Called before the player leaves an alliance, for which troops have held ground until now.</summary>
    public void LeaveGround()
    {
        foreach ((March march, long seconds) in busy.Where(one => one.March.Intent is MarchIntent.Contest or MarchIntent.Secure))
            Bring(march, seconds);
    }

    /// <summary>Called before the player goes to another realm: afterwards nobody finds the field or the city where they were.</summary>
    public void LeaveRealm()
    {
        foreach ((March march, long seconds) in busy.Where(one => one.March.Intent == MarchIntent.Gather))
            Bring(march, seconds);
        Array.ForEach(leaving, TellOthers);
    }

    /// <summary>Called once it has happened.</summary>
    public void Settle()
    {
        foreach ((March march, long seconds) in busy)
        {
            if (march.IsCompleted())
                Hold(march, seconds);
            // Ground is won for an alliance.
            else if (march.Stage == MarchStage.Returning && (march.Intent == MarchIntent.Gather || player.HasAlliance()))
                Bring(march, seconds);
        }

        foreach (March turned in leaving.Where(march => march.Stage == MarchStage.Returning))
            TellOthers(turned);
    }

    private void TellOthers(March turned)
    {
        Journey way = happening.GoOn(player, turned);
        Radar.GiveAllClear(way, player, turned);
        later.Add(way.VisitOthers);
        if (turned.Intent == MarchIntent.Rally)
            TellAllies(turned);
    }

    private void Bring(March march, long seconds)
    {
        Journey way = happening.GoOn(player, march);
        if (march.Intent == MarchIntent.Gather)
            new LocationErrand(way, player, march).Gather(seconds);
        else if (march.Intent == MarchIntent.Contest)
            ContestErrand.Take(way, player, march, seconds);
        else if (march.Intent == MarchIntent.Secure)
            SecureErrand.Take(way, player, march, seconds);
        later.Add(way.VisitOthers);
    }

    /// <summary>Who has fallen brings nothing home, but has held ground until then.</summary>
    private void Hold(March fallen, long seconds)
    {
        Journey way = happening.GoOn(player, fallen);
        if (fallen.Intent == MarchIntent.Contest)
            ContestErrand.Hold(way, player, fallen, seconds);
        else if (fallen.Intent == MarchIntent.Secure)
            SecureErrand.Hold(way, player, seconds);
        later.Add(way.VisitOthers);
    }

    private void TellAllies(March turned)
    {
        foreach (UnitGroup ally in turned.unitGroups.Where(group => group.Owner != player.UniqueId))
        {
            Report report = Report.From(player, turned).AddUnits(NotificationWords.UnitPrefix, ally.units);
            later.Add(() => happening.Visit(ally.Owner, member => happening.Tell(member, NotificationSource.Recall, report)));
        }
    }
}
