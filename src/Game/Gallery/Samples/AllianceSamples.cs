/*
 * Registers the alliance windows, each with a callback that gives it the data it needs from the
 * sample player's alliance or from made-up members. Where the alliance lacks news, applications or
 * requests for help, the callbacks add samples to its own lists, so the additions remain for
 * windows opened later. AskForHelp serves three of the windows and adds its requests only once.
 */
namespace Solvane.Game.Gallery;

/// <summary>The windows about alliances: that of the sample player.</summary>
internal sealed class AllianceSamples : WindowSamples
{
    /// <summary>
    /// With fewer entries than this, samples are put in front of the log. A longer log is left
    /// alone, so opening the window again does not add them once they have filled it.
    /// </summary>
    private const int KindsOfNews = 20;

    public AllianceSamples()
    {
        Add<AllianceInformationPanel>((window, player) => window.SetAlliance(player.GetAllianceUid()));
        Add<AllianceJoinPanel>((window, player) => window.SetAlliance(player.GetAllianceUid()));
        Add<AllianceLogPanel>((_, player) =>
        {
            // The log of a new world does not have every kind yet. What has truly happened there is the latest.
            if (player.NetworkAlliance is { notifications: { Count: < KindsOfNews } log })
                log.InsertRange(0, SampleInbox.Read(player).Where(entry => entry.category == NotificationCategory.Alliance));
        });
        Add<AllianceNapPanel>((window, player) => window.Init(player.NetworkAlliance!));
        Add<AllianceAssistsPanel>((_, player) => AskForHelp(player));
        Add<AllianceMyAssistsRequestPanel>((_, player) => AskForHelp(player));
        Add<AllianceAssistAlliesPanel>((window, player) =>
        {
            // Has to run first, because First below throws if there is no item request. The
            // inventory then gets 12 of the wanted item, more than the 5 that may be given, so the
            // player's stock is not what limits the gift.
            AskForHelp(player);
            AllianceHelpRequest request = player.NetworkAlliance!.helpRequests.First(one => one.subtype == RequestItemHelpTask.ItemRequest);
            player.Inventory.AddItem(request.TargetSubtype, 12, ignoreMax: true);
            window.SetDonateItemInfo(request, maxDonateAmount: 5);
        });
        Add<AllianceCacheRewardsPanel>((window, _) =>
            window.SetRewards(new CacheCollectResult(
                [Reward.Create([Currency.Create("currency4", 30_000)!], [Item.Create("boost_1h", 2)!])], [])));
        Add<AllianceStorePanel>((window, _) => window.Init(MainShopCategoryType.Speedup));
        Add<AllianceKickConfirmationPanel>((window, _) => window.Init((Player)new PlayerMold { uid = 1000005, name = "Joel" }));
        Add<AllianceMemberMenuPanel>((window, _) => window.Init((Player)new PlayerMold { uid = 1000005, name = "Joel" }));
        Add<AllianceApplicationsPanel>((_, player) =>
        {
            // Only an empty list is filled, so real applications stay as they are and a second
            // opening adds nothing.
            if (player.NetworkAlliance is { applications.Count: 0 } alliance)
                alliance.applications.AddRange(
                    [Apply(1000002, "Mira", 4_000_000, 300), Apply(1000003, "Grand Maximilian", 12_400_000, 90_000)]);
        });
        Add<AllianceInvitePopupPanel>((window, player) => window.Init(player.NetworkAlliance!));
    }

    /// <summary>
    /// The application carries only the sender's uid, so the name and power are stored in that
    /// player's container, if there is one. An age of 300 is five minutes, 90,000 is 25 hours.
    /// </summary>
    private static AllianceApplication Apply(long player, string name, long power, int secondsAgo)
    {
        Player.GetContainer(player)?.SetPlayer((Player)new PlayerMold { uid = player, name = name, _network_power = power });
        return new AllianceApplication { Sender = player, CreatedTime = TimerManager.GetServerTimeSeconds() - secondsAgo };
    }

    /// <summary>What members wait for, the player among them.</summary>
    private static void AskForHelp(Player player)
    {
        // Neighbours may have asked for help with something else meanwhile.
        if (player.NetworkAlliance is not { helpRequests: { } requests }
            || requests.Exists(one => one.subtype == RequestItemHelpTask.ItemRequest))
            return;
        // Requests 6 and 7 are the player's own, the rest come from others. The item requests 5
        // and 7 also make the check above return early on the next call, which keeps the samples
        // from being added twice.
        requests.AddRange(
        [
            Ask(1, "structure", "barracks", 5, 1000002, "Mira"), Ask(2, "structure", "hydroponicfarm", 0, 1000003, "Grand Maximilian"),
            Ask(3, "research", "operationsconstruction", 3, 1000004, "Ágnes"), Ask(4, "production_queue", "hospital", -1, 1000005, "Joel"),
            Ask(5, RequestItemHelpTask.ItemRequest, "crafting_steel", 0, 1000006, "Vesper"),
            Ask(6, "production_queue", "vehicle", -1, player.UniqueId, player.Name),
            Ask(7, RequestItemHelpTask.ItemRequest, "crafting_titanium", 0, player.UniqueId, player.Name),
        ]);
        // Runs over the whole list, so requests that were there before get the two helpers as
        // well.
        requests.ForEach(one => one.helpers.AddRange([new AllianceHelp(1000007, "Ines", 2, 1), new AllianceHelp(1000008, "Tobias", 3, 2)]));
    }

    /// <summary>
    /// A request for items takes up to 20 helps, any other kind 10.
    /// </summary>
    private static AllianceHelpRequest Ask(long id, string kind, string target, int level, long player, string? name) =>
        (AllianceHelpRequest)new AllianceHelpRequestMold
        {
            id = id, subtype = kind, target_subtype = target, level = level, limit = kind == RequestItemHelpTask.ItemRequest
                ? 20
                : 10, player = player, _player_name = name,
        };
}
