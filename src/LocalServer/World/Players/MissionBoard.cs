namespace Solvane.LocalServer.World;

/// <summary>Offers each player new missions every few hours. What has been started stays until it is collected.</summary>
public static class MissionBoard
{
    private const string Boards = "mission_board";

    /// <summary>Offers new missions when their hour has come.</summary>
    public static void Renew(StoreChange store, Player player)
    {
        long next = store.Documents.Read(Boards, player.UniqueId) is { } known ? (long)known["next"] : 0;
        if (store.Now < next)
            return;
        foreach (MissionCategoryMold category in MoldManager.Get()?.GetMolds<MissionCategoryMold>() ?? [])
            Offer(player, category.subtype);
        long end = TimeWindow.NextBoundary(CommonTimeUtils.GetMidnightYesterday(), MissionController.GetMissionRefreshSeconds(), store.Now);
        store.Documents.Write(Boards, player.UniqueId, new JsonData { ["next"] = end });
    }

    /// <summary>Replaces the missions of a category that nobody has started.</summary>
    public static void Offer(Player player, string category)
    {
        player.missions.RemoveAll(mission => mission.Category?.subtype == category && !mission.IsStarted());
        int level = player.GetHomeLevel();
        List<MissionMold> choices = (MoldManager.Get()?.GetMolds<MissionMold>() ?? []).FindAll(one =>
            one.category?.subtype == category && one.min_core_level <= level && (one.max_core_level < 1 || level <= one.max_core_level));
        // Clients without videos do not list the one for which a video is watched, so it comes on top.
        List<MissionMold> videos = choices.FindAll(mission => mission.duration == 0);
        choices.RemoveAll(videos.Contains);
        int wanted = MissionController.CountPlaces(player, category);
        for (int i = player.missions.Count(mission => mission.Category?.subtype == category); i < wanted && choices.Count > 0; i++)
            Add(choices);
        if (videos.Count > 0)
            Add(videos);

        void Add(List<MissionMold> from)
        {
            MissionMold drawn = Luck.Draw(from, mission => mission.rarity?.weight ?? 1);
            // In place of one that is on the list already comes another of the same rarity, so that luck stays as it is.
            List<MissionMold> others = from.FindAll(mission => mission.rarity?.subtype == drawn.rarity?.subtype && !IsOffered(mission));
            player.AddMission((Mission)(IsOffered(drawn) && others.Count > 0 ? Luck.Draw(others, _ => 1) : drawn));
        }

        bool IsOffered(MissionMold mold) => player.missions.Exists(mission => mission.subtype == mold.subtype);
    }
}
