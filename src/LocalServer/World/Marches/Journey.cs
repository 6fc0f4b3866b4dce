using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.World;

/// <summary>A march at the moment when a stage of it has ended.</summary>
internal sealed class Journey(GameWorld world, StoreChange store, MarchEntry entry) : Happening(world, store, entry.Time)
{
    protected override long Doer => entry.Player;

    public MarchEntry Entry => entry;

    public Destination Destination => field ??= new Destination(Store, Map, entry);

    public AlliedTroops Allies => field ??= new AlliedTroops(this);

    /// <summary>All marches that are busy on these tiles.</summary>
    public Journey[] FindBusy(IEnumerable<(int X, int Y)> tiles) => [.. tiles.SelectMany(tile => FindOthers(tile, MarchStage.Interacting))];

    /// <summary>All marches that are on their way to the destination.</summary>
    public IEnumerable<Journey> FindComing() => FindOthers((entry.X, entry.Y), MarchStage.Marching);

    /// <summary>Everyone whose troops were in a battle: those who are told of it, and the allies beside them.</summary>
    public IEnumerable<Player> ListFighters(
        BattleResult result, params Player[] told) => result.Attacker.Troops.Concat(result.Defender.Troops)
        .Select(one => one.Fighters.Owner).Where(uid => uid > 0).Distinct()
        .Except(told.Select(one => one.UniqueId)).Select(Map.ReadPlayer).OfType<Player>()
        .Concat(told);

    /// <summary>Does something with the march in its owner's game.</summary>
    public void Lead(Action<Player, March> step) => Visit(entry.Player, player => step(
        player, player.GetMarch(entry.Id) ?? throw new InvalidOperationException($"Player {entry.Player} has no march {entry.Id}.")));

    /// <summary>The same, to learn something there.</summary>
    public T Lead<T>(Func<Player, March, T> step)
    {
        T learned = default!;
        Lead((player, march) => { learned = step(player, march); });
        return learned;
    }

    /// <summary>Lets the march stay where it has arrived, if its errand takes time; false when it does not.</summary>
    public bool TryStay()
    {
        (long seconds, int points) = Lead(GetStay);
        if (seconds < 1)
            return false;
        Lead((player, march) =>
        {
            Report report = Report.About(player, march).Add(StageStartTime, entry.Time).Add(StageCompleteTime, entry.Time + seconds);
            Tell(player, NotificationSource.Interacting, points > 0 ? report.Add(MaxContest, points) : report);
            if (entry.Intent == MarchIntent.Secure)
                SecureErrand.WarnHolders(this, player);
        });
        if (entry.Intent == MarchIntent.Gather)
            Raiders.NoticeGatherers(Store, entry.Player, entry.Time);
        return true;
    }

    /// <summary>
    /// Sends the march home because there is nothing to do for it, while its owner is visited. All who march with it read why.
    /// </summary>
    public void Fail(Player player, March march, Error reason)
    {
        foreach (UnitGroup ally in march.unitGroups.Where(one => one.Owner != player.UniqueId))
        {
            Report report = Report.From(player, march).AddUnits(UnitPrefix, ally.units).Add(ErrorCode, (int)reason);
            Afterwards(() => Visit(ally.Owner, member => Tell(member, NotificationSource.InteractFailed, report)));
        }

        Radar.GiveAllClear(this, player, march);
        Tell(player, NotificationSource.InteractFailed, Report.About(player, march).Add(ErrorCode, (int)reason));
    }

    /// <inheritdoc cref="Fail(Player, March, Error)"/>
    public void Fail(Error reason) => Lead((player, march) => Fail(player, march, reason));

    /// <summary>The march is home, with all that is left of it. The city may have moved since it set out.</summary>
    public void ComeHome() => Lead((player, march) =>
    {
        if (player.GetCity(march.StartX, march.StartY) == null && player.GetHome() is { } home)
            (march.StartX, march.StartY) = (home.X, home.Y);
        Tell(player, NotificationSource.Return, Report.About(player, march));
    });

    /// <summary>How long the errand takes, and for how many points ground is fought for.</summary>
    private (long Seconds, int Points) GetStay(Player player, March march)
    {
        Map.Reveal(entry.Realm, entry.X, entry.Y);
        if (Destination.IsTaken() || Destination.HasNoEnemy())
            return (0, 0);
        return entry.Intent switch
        {
            MarchIntent.Contest => ContestErrand.GetStay(this, player, march),
            MarchIntent.Secure => (SecureErrand.GetStay(this, player), 0),
            _ => (march.GetInteractingTime(), 0),
        };
    }

    private IEnumerable<Journey> FindOthers((int X, int Y) tile, MarchStage stage) => Store.Marches.To(entry.Realm, tile.X, tile.Y)
        .Where(one => one.Stage == stage).Select(With);
}
