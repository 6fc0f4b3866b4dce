namespace Solvane.GameModel.Data;

/// <content>What the player does, counted towards challenges and trials.</content>
public partial class Player
{
    /// <param name="source">The kind of action that earned the points.</param>
    /// <param name="points">The points before multipliers.</param>
    /// <param name="targetRace">The race of the defeated units, where there is one.</param>
    /// <param name="activeTargetSubtype">What was aimed at, for challenges that count certain targets only.</param>
    /// <param name="realmWarMultiplierConfig">The configuration key of the realm war's multiplier.</param>
    /// <param name="transaction">Takes note of each change, so that it can be undone.</param>
    public void AddChallengePoints(
        ChallengePoint source,
        long points,
        RaceMold? targetRace = null,
        string? activeTargetSubtype = null,
        string? realmWarMultiplierConfig = null,
        ChallengeTransaction? transaction = null)
    {
        if (points <= 0 || !realmUID.HasUniqueId())
            return;
        if (NetworkChallenges == null)
        {
            LogUtils.LogWarning("Challenges missing");
            return;
        }
        foreach (ChallengeContrib contribution in challengeContrib)
        {
            if (contribution.PointSource != source && contribution.PointSource != ChallengePoint.Mega)
                continue;
            if (NetworkChallenges.GetActiveChallenge(contribution.Challenge) is not { } challenge
                || (contribution.RequireAlliance && !HasAlliance())
                || !IsValidRace(challenge, source, targetRace)
                || (activeTargetSubtype != null && !challenge.IsActiveSubtype(activeTargetSubtype)))
                continue;
            long multiplier = GetMultiplier(contribution, challenge, activeTargetSubtype, realmWarMultiplierConfig);
            // A realm war that has no multiplier for this does not count it.
            if (multiplier >= 0)
                AddChallengePointsInternal(contribution, source, points * multiplier, transaction);
        }
    }

    public void AddChallengePointsInternal(
        ChallengeContrib contribution, ChallengePoint source, long points, ChallengeTransaction? transaction)
    {
        if (contribution.PointSource == ChallengePoint.Mega)
        {
            int multiplier = SharedChallengeUtils.GetMegaChallengePointMultiplier(source);
            if (multiplier == 0)
                return;
            points *= multiplier;
        }
        (long before, long time) = (contribution.Points, contribution.PointsTime);
        contribution.AddPoints(points);
        transaction?.AddTransaction(contribution, before, contribution.Points - before, time);
        SharedPlayerUtils.Raise(hub =>
            hub.InvokeChallengeEvent(new ChallengeContribEventArgs(ChallengeEventType.ContributionUpdate, contribution)));
    }

    public bool IsValidRace(Challenge challenge, ChallengePoint source, RaceMold? targetRace) =>
        SharedPlayerUtils.GetServiceNoErrors<IPlayerService>()?.IsValidRace(challenge, source, targetRace) == true;

    /// <param name="source">The kind of action.</param>
    /// <param name="progress">How much of it was done.</param>
    /// <param name="targetRaceSubtype">The race aimed at, where there is one.</param>
    /// <param name="transaction">Takes note of each change, so that it can be undone.</param>
    /// <param name="targetSubtype">What was aimed at, where there is something.</param>
    public void AddTrialProgress(
        TrialSource source,
        int progress,
        string? targetRaceSubtype = null,
        TrialTransaction? transaction = null,
        string? targetSubtype = null)
    {
        bool isInPrimaryRealm = IsInPrimaryRealm();
        // What belongs to yesterday has come too late for yesterday's trials.
        if (TimerManager.Instance()?.IsDayOver != true)
            new TrialProgress(source, progress, isInPrimaryRealm, targetRaceSubtype, targetSubtype).AddTo(dailyTrials, false, transaction);
        NetworkAlliance?.AddTrialProgress(source, progress, isInPrimaryRealm, targetRaceSubtype, transaction, targetSubtype);
    }

    /// <summary>Takes items that the player uses for something, which counts for the day's trials; false without them.</summary>
    public bool UseItems(
        string subtype, int quantity, ActionType action, ActionLocation location, object? usedOn, TrialTransaction? transaction = null)
    {
        if (!Inventory.TakeItem(subtype, quantity, action, location, usedOn))
            return false;
        AddTrialProgress(TrialSource.UseItems, quantity, transaction: transaction);
        return true;
    }

    /// <summary>Counts troops of other players for profile and rankings.</summary>
    /// <returns>What they were worth.</returns>
    public long CountKilled(IReadOnlyList<Unit> dead)
    {
        foreach (Unit one in dead.Where(unit => unit.UnitType != null))
        {
            AdjustCounter($"{one.UnitType!.subtype}_t{one.Tier}_killed", one.Quantity);
            AdjustCounter("units_killed", one.Quantity);
        }

        long power = dead.GetCurrentPower();
        AdjustCounter("units_power_killed", power);
        return power;
    }

    /// <summary>What killed troops of other players count as in the realm where the player is.</summary>
    public ChallengePoint GetKillPoint() => IsInPrimaryRealm() ? ChallengePoint.KillPlayerUnitsPrimary : ChallengePoint.KillPlayerUnits;

    public bool IsInPrimaryRealm() => GetRealmUid() == ServerConfigKeys.PrimaryUid.Value;

    private long GetMultiplier(ChallengeContrib contribution, Challenge challenge, string? target, string? realmWarKey)
    {
        long multiplier = !string.IsNullOrEmpty(realmWarKey) && contribution.PointSource == ChallengePoint.RealmWar
            ? SharedPlayerUtils.GetRealmWarMultiplier(realmWarKey)
            : 1;
        if (target == null)
            return multiplier;
        ActiveSubtype? active = RealmWar?.IsActive() == true ? RealmWar.GetActiveSubtype(target) : challenge.GetActiveSubtype(target);
        return active == null ? multiplier : multiplier * GameMath.Truncate(active.Multiplier);
    }
}
