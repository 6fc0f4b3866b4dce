namespace Solvane.LocalServer.World;

/// <summary>
/// A landmark helps whoever lives on it, and the capital all members of the alliance that holds it, for as long as they do.
/// </summary>
internal static class LandmarkBonus
{
    /// <summary>Gives a player what they have won since the last time, and takes what they have lost.</summary>
    /// <param name="player">Who is visited.</param>
    /// <param name="capital">That of the player's realm, as it is now.</param>
    /// <param name="tell">Takes the news for the player's client.</param>
    public static void Renew(Player player, Location? capital, TellClient tell)
    {
        List<Buff> held = player.BuffManager.GetValidBuffsBySource(BuffSourceType.Capturable).FindAll(buff => buff.Permanent);
        bool isRuling = capital != null && player.HasAlliance()
            && SharedPlayerUtils.GetService<IAllianceService>()!.IsRealmLeaderLocationCapturedBy(capital, player.GetAllianceUid());
        string?[] places = [player.GetHome()?.Capturable, isRuling ? capital!.subtype : null];
        List<Buff> due = [.. places.OfType<string>().SelectMany(one => Location.Create(one)?.activateBuffs ?? [])];
        foreach (Buff lost in held.Where(buff => due.Get(buff.subtype) == null))
            Replace(player, lost, isHeld: false, tell);
        foreach (Buff won in due.Where(buff => held.Get(buff.subtype) == null))
            Replace(player, won, isHeld: true, tell);
    }

    /// <summary>
    /// Clients can be told of a new buff, but not of the end of one. So another takes its place that is over in a second.
    /// </summary>
    private static void Replace(Player player, Buff buff, bool isHeld, TellClient tell)
    {
        int seconds = isHeld ? int.MaxValue : 1;
        Buff next = Buff.CreateBuff(buff.subtype, BuffSourceType.Capturable, buff.Value, buff.Modifier, seconds, isHeld);
        player.BuffManager.RemoveBuff(buff.subtype, BuffSourceType.Capturable);
        player.BuffManager.AddBuff(next, 1);
        tell(WireWords.PlayerBuff, new JsonData
        {
            ["buff_received"] = new JsonData
            {
                ["subtype"] = next.subtype,
                ["source"] = (int)next.Source,
                ["value"] = next.Value,
                ["modifier"] = next.Modifier,
                ["duration"] = next.Duration,
                ["expire_ts"] = next.ExpireTime,
                ["permanent"] = next.Permanent,
            },
            ["replace"] = true,
        });
    }
}
