namespace Solvane.LocalServer.World;

/// <summary>Pays what players have earned in challenges and can collect no more by themselves.</summary>
internal static class ChallengePrizes
{
    /// <summary>A player gets what they have earned in challenges and not collected in time, and reads of it in the inbox.</summary>
    /// <param name="store">Keeps everyone.</param>
    /// <param name="player">Who is visited.</param>
    /// <param name="isHere">Their game goes on, while that of others is about to load the whole player.</param>
    /// <returns>What each of their allies gets.</returns>
    public static IReadOnlyList<Cache> GrantLeft(StoreChange store, Player player, bool isHere)
    {
        long oldest = ChallengeBoard.GetOldest(store.Now);
        ChallengeContrib[] owed = [.. player.challengeContrib.Where(one => ChallengeBoard.IsOwed(one, oldest))];
        Reward? earned = Collect(store, player, owed, out Cache[] forAllies);
        player.challengeContrib.RemoveAll(owed.Contains);
        if (earned == null)
            return forAllies;
        if (isHere)
        {
            Inbox.Tell(store, player, NotificationType.Misc, NotificationSource.GrantItem, About(earned));
            return forAllies;
        }

        player.Controller!.GrantReward(earned, RewardSource.ChallengeTier);
        Inbox.Leave(player, NotificationType.Misc, NotificationSource.GrantItem, About(earned));
        return forAllies;
    }

    /// <summary>
    /// The alliance sends a member away. Nobody has warned them, so what they have earned with it and not collected comes with a letter.
    /// </summary>
    /// <returns>What each of their allies gets.</returns>
    public static IReadOnlyList<Cache> GrantParting(StoreChange store, Player player)
    {
        // They collect nothing.
        if (Neighbours.IsNeighbour(player.UniqueId))
            return [];
        long oldest = ChallengeBoard.GetOldest(store.Now);
        IEnumerable<ScheduledChallenge> over = ChallengeCalendar.Between(store, MoldManager.Get()!, oldest, store.Now)
            .Where(one => one.Kind.require_alliance && one.End <= store.Now);
        ChallengeContrib[] parts =
            [.. over.Select(one => SharedChallengeUtils.FindClaimant(player, ChallengeBoard.Create(one))).OfType<ChallengeContrib>()];
        if (Collect(store, player, parts, out Cache[] forAllies) is { } earned)
            Inbox.Tell(store, player, NotificationType.Misc, NotificationSource.GrantItem, About(earned));
        return forAllies;
    }

    /// <summary>Takes what is due for parts in challenges that are over; null when that is nothing.</summary>
    private static Reward? Collect(StoreChange store, Player player, ChallengeContrib[] parts, out Cache[] forAllies)
    {
        var scores = new ChallengeScores(store);
        Reward earned = Reward.Create([], [], [], []);
        bool isAny = false;
        foreach (ChallengeContrib part in parts)
        {
            if (ChallengeCalendar.Find(store, MoldManager.Get()!, part.Challenge) is not { } over)
                continue;
            if (over.Kind.require_alliance)
                ChallengeBoard.Rank(scores, player, over, part);
            else if (part.PositionTime < over.End)
                (part.Position, part.PositionTime) = (-1, over.End); // Nobody knows any more who was better.
            Challenge challenge = ChallengeBoard.Create(over);
            challenge.Processed = true;
            challenge = SharedChallengeUtils.WithDoubledRewards(challenge);
            ChallengeClaimResult due = SharedChallengeUtils.CanClaim(challenge);
            isAny |= Pay(due.canClaimTier, WireWords.CollectTiers, SharedChallengeUtils.CollectTierReward);
            isAny |= Pay(due.canClaimPosition, WireWords.CollectPosition, SharedChallengeUtils.CollectPositionReward);

            bool Pay(bool isDue, string prize, Action<Player, Challenge, ChallengeContrib, Reward> collect)
            {
                if (!isDue || AlliancePrizes.IsPaid(store, player, challenge, prize))
                    return false;
                collect(player, challenge, part, earned);
                AlliancePrizes.Note(store, player, challenge, prize);
                return true;
            }
        }

        forAllies = [.. earned.caches];
        earned.caches.Clear();
        return isAny ? earned : null;
    }

    private static Report About(Reward earned) => new Report().Add(NotificationWords.Reward, Goods.Of(earned).ToJson());
}
