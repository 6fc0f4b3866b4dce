/*
 * Builds the events from the challenge table and the weekly plans that say when they run. An event
 * combines its own row with the shared tables of brackets, tiers and places, so a change to one of
 * those reaches every event. Build adds the events first, because each plan entry looks its event
 * up again to copy the duration.
 */
namespace Solvane.DesignData.Building;

/// <summary>Events with their prizes, and the weeks in which they take place.</summary>
internal sealed class ChallengeBuilder(Design design)
{
    private const int FlashTiers = 3;
    private const int SecondsPerHour = 3600;

    public void Build()
    {
        foreach (DesignRow row in design.Tables["challenge"])
            AddChallenge(row);
        // Rows of the same week need not stand together, as grouping gathers them; within a week
        // they keep the order of the table.
        foreach (IGrouping<int, DesignRow> week in design.Tables["challenge_plan"].GroupBy(row => row.Int("week")))
            design.Add<ChallengePlanMold>($"week_{week.Key}", plan => (plan.week, plan.schedule) = (week.Key, [.. week.Select(Schedule)]));
    }

    private void AddChallenge(DesignRow row) => design.Add<ChallengeMold>(row.Name, challenge =>
    {
        challenge.short_name = challenge.name;
        challenge.point_source = (int)row.Word<ChallengePoint>("points");
        challenge.group = (int)row.Word<ChallengeGroup>("group");
        challenge.require_alliance = row.Is("alliance");
        challenge.cross_realm = row.Is("cross");
        // Plan entries take this value over, in seconds: 24 hours are 86400.
        challenge.duration = row.Int("hours") * SecondsPerHour;
        challenge.brackets = [.. design.Tables["challenge_bracket"].Select(bracket => Bracket(row, bracket))];
        challenge.position_bonuses = [.. design.Tables["challenge_place"].Select(place =>
            design.Part<ChallengePositionBonusMold>(null, bonus =>
        {
            (bonus.min_position, bonus.max_position) = place.Range();
            // For alliance events the caches of this reward are replaced by those under "allies",
            // or by none if that column yields no reward. The "gives" column must therefore yield
            // a reward there.
            bonus.reward = design.Reward(place, "gives");
            if (row.Is("alliance"))
                bonus.reward!.caches = design.Reward(place, "allies")?.caches;
        }))];
    });

    private ChallengeBracketMold Bracket(DesignRow row, DesignRow bracket) => design.Part<ChallengeBracketMold>(null, made =>
    {
        (made.min_core_level, made.max_core_level) = bracket.Range();
        IReadOnlyList<DesignRow> tiers = design.Tables["challenge_tier"];
        bool isFlash = row.Word<ChallengeGroup>("group") == ChallengeGroup.Flash;
        // The kind of points decides which column of the bracket scales the goals.
        double growth = bracket.Real(GetGrowth(row.Word<ChallengePoint>("points"), isFlash));
        // Flash events take goals and rewards from the last three tiers, but names from the second
        // row on. With five tiers, two are skipped: rows 3 to 5 give the values, rows 2 to 4 the
        // names.
        int skipped = isFlash ? tiers.Count - FlashTiers : 0;
        // Windows call the first of three tiers bronze, and medals are counted by the name.
        made.tiers = [.. tiers.Skip(skipped).Select((tier, index) =>
            design.Part<ChallengeTierMold>($"tier_{tiers[isFlash ? index + 1 : index].Name}", one =>
        {
            // Three factors multiply: an event goal of 1000, a growth of 1.5 and a tier goal of 2
            // make 3000 before Neat.
            one.points_required = Design.Neat(row.Int("goal") * growth * tier.Real("goal"));
            one.reward = design.Reward(tier, "gives", bracket.Real("gives"));
            // Set apart from the reward, so pass points do not grow with the bracket as the rest
            // does.
            one.reward!.battle_pass_points = tier.Int("pass");
        }))];
    });

    /// <summary>
    /// The condition holds for both kinds in the first arm: outside flash events they fall through
    /// to "goal". The other arms do not depend on the group.
    /// </summary>
    private static string GetGrowth(ChallengePoint points, bool isFlash) => points switch
    {
        ChallengePoint.GainPower or ChallengePoint.GainPowerUnits when isFlash => "shift",
        ChallengePoint.GainCurrencies or ChallengePoint.HeroXp or ChallengePoint.HuntLocation or ChallengePoint.Mega => "goods",
        ChallengePoint.DamageCities or ChallengePoint.DestroyCities or ChallengePoint.HeroExecute or ChallengePoint.StealCurrencies
            or ChallengePoint.GainPowerResearch or ChallengePoint.SpinCurrency
            or ChallengePoint.CollectMissions or ChallengePoint.UseBoost or ChallengePoint.TerritoryFlip => "deeds",
        _ => "goal",
    };

    private ChallengePlanScheduleMold Schedule(DesignRow row) => design.Part<ChallengePlanScheduleMold>(null, entry =>
    {
        (entry.day, entry.time, entry.challenge_subtype) = (row.Name, row["time"], row["challenge"]);
        // Works only once the event has been added; a name that finds none stops the build with a
        // fault at this row.
        entry.duration = design.Molds.FindMold<ChallengeMold>(row["challenge"])?.duration
            ?? throw row.Fault($"there is no {row["challenge"]}");
    });
}
