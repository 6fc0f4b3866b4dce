/*
 * Offers a button for each entry of a table that pairs a name with an action. HandleCreated clones
 * the buttons, and a click runs the entry's action, which shows a toast through the panel's own
 * method or through ToastAreaPanel. The sample methods at the end supply the rewards, heroes and
 * requests that the toasts need, and get most of them from molds by subtype.
 */
namespace Solvane.Game.Gallery;

/// <summary>A button for each kind of toast.</summary>
public sealed class GalleryToasts : Component
{
    /// <summary>
    /// The table is static, but molds and samples are only looked up inside the lambdas. They are
    /// therefore read at the click, and the mold manager need not be ready when the table is built.
    /// To add a toast, add a pair here; its button follows by itself.
    /// </summary>
    private static readonly (string Name, Action Show)[] kinds =
    [
        ("Neutral", () => Tell(ToastStyle.Neutral)),
        ("Success", () => Tell(ToastStyle.Success)),
        ("Alert", () => Tell(ToastStyle.Alert)),
        ("Error", () => Tell(ToastStyle.Error)),
        ("Gold", () => Tell(ToastStyle.Gold)),
        ("LongText", () => GenericToastPanel.ShowToast(
            "Troops are waiting for you",
            "The hangar is full, so the last two squads stay at the outpost until there is room for them again.")),
        ("FiveAtOnce", ShowFive),
        ("Bundle", () => BundleOpenedToastPanel.Tell((Item)Mold<ItemMold>("bundle_resoure_chest"), 1)),
        ("Shelter", () => ToastAreaPanel.Show<BunkerMoveTroopsToastPanel>(toast => toast.Init(isRecall: false, 12_500))),
        ("Cache", () => ToastAreaPanel.Show<CacheReceivedToastPanel>(toast => toast.Init(SampleCache()))),
        ("Claim", () => ToastAreaPanel.Show<ClaimRewardToastPanel>(toast => toast.Init(SampleReward(), "news_reward_toast_header"))),
        ("Challenge", () => ToastAreaPanel.Show<EventStartToastPanel>(toast =>
            toast.Init((Challenge)Mold<ChallengeMold>("challenge_gain_power_event"), isUpcoming: true))),
        ("Gathered", () => ToastAreaPanel.Show<GatherRewardFoundToastPanel>(toast => toast.Init(SampleReward(), isHeroReward: true))),
        ("HelpReceived", () => ToastAreaPanel.Show<HelpReceivedToastPanel>(toast => toast.Init("Mira", SampleRequest()))),
        ("HelpSent", () => ToastAreaPanel.Show<HelpSentToastPanel>(toast => toast.Init(3))),
        ("HeroExecuted", () => ToastAreaPanel.Show<HostileContainmentExecuteToastPanel>(
            toast => toast.Init(SampleHero(), "Mira", new HeroExecuteReward(2, "hero_xp_5k")))),
        ("HeroReleased", () => ToastAreaPanel.Show<HostileContainmentReleaseToastPanel>(toast => toast.Init(SampleHero(), "Mira"))),
        ("Mission", () =>
            ToastAreaPanel.Show<MissionRewardCollectedToastPanel>(toast => toast.Init((Mission)Mold<MissionMold>("supply_run_rarity6")))),
        ("Objective", () =>
            ObjectiveRewardCollectedToastPanel.ShowNewest((Objective)Mold<ObjectiveMold>("objective_headquarters"), 1, SampleReward())),
        ("Outpost", () => ToastAreaPanel.Show<OutpostDestructionRewardFoundToastPanel>(toast => toast.Init(SampleReward()))),
        ("Premium", () => ToastAreaPanel.Show<PremiumCurrencyToastPanel>(toast => toast.Init(500))),
        ("DailyTask",
            () => ToastAreaPanel.Show<RoutineRewardCollectedToastPanel>(toast => toast.Init((Trial)Mold<TrialMold>("trial_hunt")))),
        ("VipLevel", () => ToastAreaPanel.Show<VIPLevelUpToastPanel>(toast => toast.Init(5))),
    ];

    [Wired] private UIRect buttons = null!;
    [Wired] private Button buttonTemplate = null!;

    protected override void HandleCreated()
    {
        foreach (var (name, show) in kinds)
        {
            Button button = SceneObject.Clone(buttonTemplate, buttons);
            button.Object.Name = name;
            // The template needs a label somewhere below it, or this fails on null for the first
            // button.
            button.Object.GetInChildren<Label>()!.Text = name;
            button.Clicked.Add(show);
        }
    }

    /// <summary>
    /// The words are the same for each style, so that only the look differs between the buttons.
    /// </summary>
    private static void Tell(ToastStyle style) => GenericToastPanel.ShowToast("Rally set", "Your allies have 30 minutes to join.", style);

    /// <summary>
    /// Asks for all five in one go, without waiting for one to end, to show how toasts that come
    /// together are handled. The numbers tell whether they keep their order.
    /// </summary>
    private static void ShowFive()
    {
        for (int number = 1; number <= 5; number++)
            GenericToastPanel.ShowToast($"Notice {number} of 5", "The next one follows by itself.");
    }

    /// <summary>
    /// The subtype has to exist in the loaded molds. The ! only quiets the compiler, so a missing
    /// mold would go on to the caller as null. Callers cast the result to the game object that they
    /// need.
    /// </summary>
    private static T Mold<T>(string subtype)
        where T : JsonGameMold, new() => MoldManager.Get()!.GetMold<T>(subtype)!;

    /// <summary>
    /// Holds several currencies and items and one kind of unit, so that a toast has a mixed list to
    /// lay out. Claim, Gathered, Objective and Outpost share it; a change here shows in all four.
    /// </summary>
    private static Reward SampleReward()
    {
        Reward reward = Reward.Create(
            [Amount("currency4", 250_000), Amount("currency5", 80_000), Amount("currency1", 50)],
            [Item.Create("boost_1h", 3)!, Item.Create("boost_1d", 1)!],
            [(Unit)Mold<UnitMold>("tier_3_light_infantry")]);
        // The unit comes from a mold that is asked for by subtype alone, so its number is set
        // afterwards. Index 0 is the only unit passed above.
        reward.units[0].Quantity = 40;
        reward.HeroXpGain = 5000;
        return reward;
    }

    /// <summary>
    /// Turns a mold into a currency and then sets the quantity, as the lookup takes no amount:
    /// Amount("currency1", 50) gives 50 of that currency.
    /// </summary>
    private static Currency Amount(string subtype, long quantity)
    {
        var currency = (Currency)Mold<CurrencyMold>(subtype);
        currency.Quantity = quantity;
        return currency;
    }

    private static Hero SampleHero()
    {
        var hero = (Hero)Mold<HeroMold>(Hero.DefaultHeroSubtype);
        hero.Name = "Aster";
        return hero;
    }

    private static Cache SampleCache()
    {
        var cache = (Cache)Mold<CacheMold>("gold_alliance_cache");
        cache.SourcePlayerName = "Mira";
        return cache;
    }

    private static AllianceHelpRequest SampleRequest()
    {
        // Made from a new mold instead of a looked-up one, so it holds only what is set here: one
        // helper out of a limit of 10. The helper has the name that the HelpReceived entry passes
        // to its toast, so both agree.
        var request = (AllianceHelpRequest)new AllianceHelpRequestMold { subtype = "structure", limit = 10 };
        request.helpers.Add(new AllianceHelp(2, "Mira", 1, 1));
        return request;
    }
}
