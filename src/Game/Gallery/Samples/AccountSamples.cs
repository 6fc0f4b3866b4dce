/*
 * Registers the windows about linked accounts, each with a callback that prepares its state. The
 * switch window gets a second player parsed from JSON, the condenser panel its connection error,
 * and the reactor panel a Facebook library that does not answer, which keeps it loading.
 */
namespace Solvane.Game.Gallery;

/// <summary>Accounts elsewhere, and what friends give.</summary>
internal sealed class AccountSamples : WindowSamples
{
    public AccountSamples()
    {
        Add<SwitchAccountWindow>((window, player) => window.Init(player, "sample", ReadOther(), SocialLinkType.Tarnwick));
        Add<ShardCondenserFacebookPanel>(
            (window, _) => window.SetActiveContainer(noFriends: false, notConnected: false, connectError: true));
        // Instance is static, so the silent library stays in place for whatever asks for Facebook
        // afterwards.
        Add<ShardReactorLoadingPanel>((_, player) => (player.FacebookId, FacebookLibrary.Instance) = ("sample", new SilentFacebook()));
    }

    private static Player ReadOther() => MoldManager.Get()!.ParsePlayer<PlayerMold>(JsonData.Parse("""
        {
          "uid": 7, "name": "Grand Maximilian", "power": 1360000, "player_icon": 3, "counters": [{ "subtype": "player_combat_victories", "quantity": 84 }],
          "cities": [{ "subtype": "home", "uid": 70, "structures": [{ "subtype": "headquarters", "uid": 71, "level": 14 }] }]
        }
        """)!)!;

    /// <summary>Signed in, and so slow that the player sees what it looks like to wait.</summary>
    private sealed class SilentFacebook : FacebookLibrary
    {
        public SilentFacebook() => CurrentAccessToken = new FacebookToken("sample", FacebookService.RequestedPermissions);

        public override bool IsLoggedIn => true;

        /// <summary>
        /// Here and in the two overrides below, finished is not called, so whoever asks goes on
        /// waiting.
        /// </summary>
        public override void LogIn(IReadOnlyList<string> permissions, Action<FacebookResult> finished)
        {
        }

        public override void RefreshAccessToken(Action<FacebookResult> finished)
        {
        }

        public override void Request(string path, string method, Action<FacebookResult> finished)
        {
        }

        /// <summary>
        /// The start succeeds at once, so the waiting comes from the requests and not from the
        /// start.
        /// </summary>
        protected override void OnStart(Action<bool> finished) => finished(true);
    }
}
