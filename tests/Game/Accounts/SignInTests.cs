/*
 * Plays sign-ins with outside accounts and checks what the game sends to its server, which
 * callback ends the sign-in and whether the player sees a box. The nested libraries are put into
 * the static Instance of their base classes and answer as the test prescribes. Except for
 * Amazon's, their sign-in answers go through the message queue, so a test steps the game before it
 * looks at the outcome. Link plays a connection to its end and holds the checks that several tests
 * share. The instances outlive a test, so Dispose or the test itself replaces them afterwards.
 */
namespace Solvane.Game.Tests.Accounts;

/// <summary>The sign-ins of other devices, played through what can happen: each ends, and tells the player when it failed.</summary>
public sealed class SignInTests : IDisposable
{
    private readonly TestGame game = TestGame.With();
    /// <summary>
    /// No callback writes this word, so a connection that never ends fails the comparison in Link.
    /// </summary>
    private string outcome = "waits";

    /// <summary>
    /// xUnit creates the class anew for each case, so the registration and a fresh game come before
    /// every one.
    /// </summary>
    public SignInTests() => SocialLinkFactory.RegisterAll();

    /// <summary>
    /// Looks at the current panel only: false without an activity, and false while another panel is
    /// the current one.
    /// </summary>
    private static bool HasBox => ActivityManager.GetActivityManager().GetActivity()?.GetCurrentPanel() is NotificationBox;

    /// <summary>
    /// Facebook is not reset here, because the tests that replace it put the former instance back
    /// themselves. The saves are waited for before the game is disposed of, so that none is still
    /// under way by then.
    /// </summary>
    public void Dispose()
    {
        GooglePlayLibrary.Instance = new Device();
        AmazonLoginManager.Instance = new AmazonLoginManager();
        AppleLibrary.Instance = null;
        StoredFile.WaitForSaves();
        game.Dispose();
    }

    /// <summary>What a player has granted, step by step, and what the game makes of it.</summary>
    [Theory]
    [InlineData("gaming_profile,user_friends", "login")]
    [InlineData("gaming_profile", "login")]
    [InlineData("cancel", "cancelled")]
    [InlineData("fault", "error fault")]
    [InlineData("empty", "error Empty response")]
    [InlineData("user_friends gaming_profile", "declined gaming_profile, login")]
    [InlineData("user_friends user_friends gaming_profile", "declined gaming_profile, login")]
    [InlineData("user_friends user_friends user_friends",
        "declined gaming_profile, declined gaming_profile, error Permissions failed to refresh")]
    public void A_sign_in_without_a_profile_is_tried_once_more(string answers, string expected)
    {
        FacebookLibrary before = FacebookLibrary.Instance;
        // Each word is one answer, taken in order by logins and refreshes alike; commas separate
        // the permissions it grants. "user_friends gaming_profile" lacks the profile at first and
        // has it the second time, so one refusal is told and then the login. With three words the
        // second lacking answer is not told by itself, but a third one is, and ends in an error. A
        // fourth request would find the queue empty and throw.
        FacebookLibrary.Instance = new Friends { Answers = new(answers.Split(' ')) };
        var told = new List<string>();
        new FacebookAuthCallback(
            error => told.Add("error " + error), (_, declined) => told.Add("declined " + string.Join(' ', declined)),
            _ => told.Add("login"), _ => told.Add("cancelled")).Start(FacebookService.RequestedPermissions);
        // Enough steps for three answers in a row, each of which passes through the message queue.
        game.Step(10);
        // Put back before the assertion, which throws on a mismatch and would otherwise leave the
        // prescribed answers to later tests.
        FacebookLibrary.Instance = before;
        Assert.Equal(expected, string.Join(", ", told));
    }

    /// <summary>
    /// Success alone is not enough: the code must be there too. An empty code, a request for it
    /// that throws and a cancelled sign-in all end as failed, with a box and without a command. The
    /// code of a good sign-in goes to the server as oauth_token.
    /// </summary>
    [Theory]
    [InlineData(GooglePlaySignInStatus.Success, "C", "/player/thirdparty_register?type=googleplay_id&oauth_token=C")]
    [InlineData(GooglePlaySignInStatus.Success, "", null)]
    [InlineData(GooglePlaySignInStatus.Success, "throws", null)]
    [InlineData(GooglePlaySignInStatus.Canceled, "C", null)]
    public void A_device_signs_in_with_a_code_for_the_server(GooglePlaySignInStatus status, string code, string? sent)
    {
        GooglePlayLibrary.Instance = new Device { Status = status, Code = code };
        GooglePlayLibrary.Instance.Start();
        game.Step(2);
        Link(SocialLinkType.GooglePlayMobile, sent);
    }

    /// <summary>An earlier sign-in that still counts asks neither the player nor the server.</summary>
    [Theory]
    [InlineData(null, "T", null, "/player/thirdparty_register?type=apple_id&apple_id=U&apple_token=T")]
    [InlineData(null, null, null, null)]
    [InlineData("U", "T", AppleCredentialState.Revoked, "known")]
    [InlineData("U", "T", AppleCredentialState.Authorized, "known")]
    public void An_earlier_sign_in_is_asked_for_first(string? linked, string? token, AppleCredentialState? state, string? sent)
    {
        // Without a linked id the state is null as well, and the library would throw if it were
        // asked for one. With Revoked the player is asked again, but the same id U comes back, so
        // the account counts as linked without a command.
        game.Player.AppleId = linked;
        var library = new Apple { Token = token, Known = state };
        AppleLibrary.Instance = library;
        Link(SocialLinkType.Apple, sent);
        // A null state differs from Authorized too, so the player is expected to be asked in every
        // row but the last.
        Assert.Equal(state != AppleCredentialState.Authorized, library.HasAsked);
    }

    /// <summary>
    /// The user is reported in both rows that name steps, the token only where "token" is named.
    /// "user" therefore shows that a user without a token is a failure. The empty row uses the
    /// plain login manager instead of the prescribed one.
    /// </summary>
    [Theory]
    [InlineData("token user", "/player/thirdparty_register?type=amazon_id&oauth_token=T")]
    [InlineData("user", null)]
    [InlineData("", null)]
    public void A_sign_in_that_reports_its_steps_needs_all_of_them(string steps, string? sent)
    {
        AmazonLoginManager.Instance = steps.Length > 0 ? new Amazon { Steps = steps } : new AmazonLoginManager();
        Link(SocialLinkType.Amazon, sent);
    }

    /// <summary>What this program has no service for says so, and nothing waits.</summary>
    [Theory]
    [InlineData(SocialLinkType.GameCenter)]
    [InlineData(SocialLinkType.Apple)]
    [InlineData(SocialLinkType.GooglePlayMobile)]
    public void A_service_that_is_not_here_says_so(SocialLinkType type)
    {
        // Without a Code this library reports false when it is started, so Google Play counts as
        // not available.
        GooglePlayLibrary.Instance = new Device();
        Link(type, null);
    }

    /// <summary>No other account may lead to the city that loses this one; whoever has just begun has no city to lose.</summary>
    [Theory]
    [InlineData("currentSelected", "social_link_take_title", ThirdPartyAction.MoveId)]
    [InlineData("socialSelected", null, ThirdPartyAction.MoveDevice)]
    public void Whoever_takes_an_account_from_another_city_is_asked_first(string kept, string? question, ThirdPartyAction action)
    {
        game.Session.Services.AddService(new SocialService());
        AmazonLoginManager.Instance = new Amazon { Steps = "token user" };
        SharedSocialUtils.SocialConnect(game.Player, SocialLinkType.Amazon, null, null, null);
        game.Step(10);
        // Reading Sent also empties it, so the checks below see just what has been sent since.
        Assert.Single(game.Server.Sent);
        // The reply names another player, 8, who has a city of their own, so the game offers a
        // choice between the two. The code T comes back in the command that settles it.
        game.Server.Reply("""{ "code": "T", "player": { "uid": 8, "name": "Joel", "cities": [{ "subtype": "home", "uid": 80 }] } }""");
        game.Run(0.5f);
        game.Click(kept);
        game.Click("useButton");
        game.Run(0.5f);
        if (question != null)
        {
            // Pressing useButton has sent nothing yet; the command waits for the second button of
            // the box. Without a question it is out by now.
            Assert.Empty(game.Server.Sent);
            Assert.Equal(question, game.Text("NotificationBox/headerText"));
            game.Click("NotificationBoxButton[2]/button");
            game.Step(2);
        }

        Assert.Equal([$"/player/thirdparty_action?thirdparty_code=T&thirdparty_action={(int)action}"], game.Server.Sent);
    }

    [Fact]
    public void No_page_opens_for_whoever_has_turned_elsewhere_before_its_address_is_there()
    {
        SharedSocialUtils.SocialConnect(
            game.Player, SocialLinkType.Tarnwick, () => outcome = "linked", () => outcome = "failed", () => outcome = "cancelled");
        // The other window has to open before the reply brings the address. The connection then
        // counts as cancelled, not failed, so there is no box either.
        game.Show<OtherWindow>();
        game.Server.Reply($$"""{ "code": "T", "{{SocialAccount.Find(SocialLinkType.Tarnwick)!.AddressKey}}": "https://page/" }""");
        game.Step(3);
        Assert.Equal(("cancelled", false), (outcome, HasBox));
        Assert.Empty(game.OpenedAddresses);
    }

    [Fact]
    public void Pictures_of_friends_come_page_by_page_to_all_who_asked()
    {
        byte[] picture = Convert.FromBase64String(
            "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8BQDwAEhQGAhKmMIQAAAABJRU5ErkJggg==");
        // Page reads this variable when it is called, and the address is known only once the peer
        // exists. The first page is therefore built after the assignment below.
        string address = "";
        // The first page lists friend a and leads to page2, which lists b and leads to "gone",
        // where the error ends the chain. Any other request, such as a.png, gets the picture.
        using var web = new HttpPeer(request => request.Contains("page2", StringComparison.Ordinal)
            ? HttpPeer.Reply("200 OK", Page("b", "gone"))
            : request.Contains("gone", StringComparison.Ordinal) ? HttpPeer.Reply("500 Broken", "") : HttpPeer.Reply("200 OK", picture));
        address = web.Address;
        FacebookLibrary before = FacebookLibrary.Instance;
        var library = new Friends { FirstPage = Page("a", "page2") };
        FacebookLibrary.Instance = library;
        var seen = new List<string>();
        FacebookUtils.RetrieveFriendImages((id, _) => seen.Add("first " + id));
        // Asks while the first retrieval is still under way. Both callers get the pictures, yet
        // the library is asked once.
        FacebookUtils.RetrieveFriendImages((id, _) => seen.Add("second " + id));
        // Two callers times two friends with a picture; the entry "without" has none and is
        // reported to nobody.
        game.Until(() => seen.Count == 4);

        FacebookLibrary.Instance = before;
        // Sorted, because the order in which the pictures arrive is not part of what is tested.
        Assert.Equal(["first a", "first b", "second a", "second b"], seen.Order());
        Assert.Equal((1, true), (library.Requests, FacebookUtils.GetUserTexture("a") != null));

        string Page(string id, string next) => $$"""
            { "data": [{ "id": "{{id}}", "picture": { "data": { "url": "{{address}}{{id}}.png" } } }, { "id": "without" }],
              "paging": { "next": "{{address}}{{next}}" } }
            """;
    }

    /// <summary>Two players of one device may each have signed in with an account of their own.</summary>
    [Theory]
    [InlineData("7", true)]
    [InlineData("", true)]
    [InlineData("8", false)]
    public void Friends_are_asked_for_with_the_sign_in_of_the_linked_account(string signedIn, bool expected)
    {
        FacebookLibrary before = FacebookLibrary.Instance;
        FacebookLibrary.Instance = new BrowserFacebook();
        FacebookLibrary.Instance.Start();
        game.Step(3);
        // The token belongs to signedIn while the player is linked to 7. A token that names no
        // account is accepted, one of account 8 is not.
        FacebookLibrary.Instance.TakeToken("secret", signedIn);
        game.Player.FacebookId = "7";
        bool isLoggedIn = new FriendsService().IsAccountLoggedIn();
        FacebookLibrary.Instance = before;
        Assert.Equal(expected, isLoggedIn);
    }

    /// <param name="type">The kind of account.</param>
    /// <param name="sent">The command that links it; null when the sign-in fails, "known" when it was linked before.</param>
    private void Link(SocialLinkType type, string? sent)
    {
        SharedSocialUtils.SocialConnect(game.Player, type, () => outcome = "linked", () => outcome = "failed", () => outcome = "cancelled");
        game.Step(10);
        // "known" does not begin with a slash, so it passes by this block: no command may go out,
        // and the outcome must still be "linked".
        if (sent?.StartsWith('/') == true)
        {
            Assert.Equal([sent], game.Server.Sent);
            game.Server.Reply("""{ "value": "A1" }""");
            game.Step(3);
        }

        Assert.Empty(game.Server.Sent);
        Assert.Equal(sent == null ? "failed" : "linked", outcome);
        // A failure has to be shown to the player, and a success must not leave a box behind.
        Assert.Equal(sent == null, HasBox);
    }

    /// <summary>
    /// Hands the answer to the message queue instead of giving it within the call, so the caller
    /// has returned before it arrives.
    /// </summary>
    private static void Later(Action action) => MessageQueue.InvokeAction(action);

    private sealed class OtherWindow : WindowPanel;

    private sealed class Friends : FacebookLibrary
    {
        public Queue<string> Answers { get; init; } = [];

        public string FirstPage { get; init; } = "";

        public int Requests { get; private set; }

        /// <summary>
        /// With a first page prepared, friends can be asked for without a login beforehand.
        /// </summary>
        public override bool IsLoggedIn => CurrentAccessToken != null || FirstPage.Length > 0;

        public override void LogIn(IReadOnlyList<string> permissions, Action<FacebookResult> finished) => Later(() => finished(Next()));

        public override void RefreshAccessToken(Action<FacebookResult> finished) => Later(() => finished(Next()));

        public override void Request(string path, string method, Action<FacebookResult> finished)
        {
            // Counts requests made through the library; the pages that follow are fetched from the
            // peer and do not add to it.
            Requests++;
            Later(() => finished(new FacebookResult(null, RawResult: FirstPage)));
        }

        protected override void OnStart(Action<bool> finished) => finished(true);

        private FacebookResult Next()
        {
            string answer = Answers.Dequeue();
            // "empty" sets neither an error nor Cancelled and brings no token, which is the case
            // of an empty response.
            if (answer is "cancel" or "fault" or "empty")
                return new FacebookResult(answer == "fault" ? answer : null, Cancelled: answer == "cancel");
            // The token is set even when the profile was not granted, so IsLoggedIn is true after
            // a partial consent as well.
            CurrentAccessToken = new FacebookToken("T", answer.Split(','));
            return new FacebookResult(null, RawResult: "{}", AccessToken: CurrentAccessToken);
        }
    }

    private sealed class Device : GooglePlayLibrary
    {
        public GooglePlaySignInStatus Status { get; init; }

        public string? Code { get; init; }

        public override bool IsAuthenticated => false;

        public override void Authenticate(bool quietly, Action<GooglePlaySignInStatus> finished) => Later(() => finished(Status));

        public override void RequestServerSideAccess(string webClientId, bool forceRefreshToken, Action<string?> finished)
        {
            // Thrown within the call and not through the queue, so the code that asks for access
            // has to deal with it.
            if (Code == "throws")
                throw new InvalidOperationException("No access.");
            Later(() => finished(Code));
        }

        /// <summary>
        /// An empty Code still starts the library; only null makes the service unavailable.
        /// </summary>
        protected override void OnStart(Action<bool> finished) => finished(Code != null);
    }

    private sealed class Apple : AppleLibrary
    {
        public string? Token { get; init; }

        public AppleCredentialState? Known { get; init; }

        public bool HasAsked { get; private set; }

        public override void GetCredentialState(string userId, Action<AppleCredentialState> known, Action<AppleError> failed) =>
            Later(() => known(Known!.Value));

        public override void LogIn(AppleLoginOptions options, Action<AppleCredential?> signedIn, Action<AppleError> failed)
        {
            HasAsked = true;
            // The id is U in every case. A null Token gives a credential without an identity
            // token, which must end as failed.
            Later(() => signedIn(new AppleCredential("U", Token == null ? null : FileUtils.DefaultEncoding.GetBytes(Token))));
        }

        protected override void OnStart(Action<bool> finished) => finished(true);
    }

    private sealed class Amazon : AmazonLoginManager
    {
        public string Steps { get; init; } = "";

        public override void Authorize() => OnAuthorizeSuccess();

        /// <summary>
        /// Answers within the call, token first and user second. The user is reported even when the
        /// token is left out.
        /// </summary>
        public override void RequestToken()
        {
            if (Steps.Contains("token", StringComparison.Ordinal))
                SetAccessToken("T");
            OnUserSuccess("U");
        }
    }
}
