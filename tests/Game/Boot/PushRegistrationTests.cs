/*
 * Checks that a device ends up with a working endpoint at the push service, and that the server is
 * told only when it has to learn a different one. Open gives the player a device with the endpoint
 * that the server knows, Begin runs the manager against the two stubs, and AssertTold compares the
 * requests. Sns lists in Done what was created or mended.
 */
namespace Solvane.Game.Tests.Boot;

public sealed class PushRegistrationTests : IDisposable
{
    private const string Platform = "arn:aws:sns:east:1:app/phones/game";
    /// <summary>
    /// How the endpoints of Platform begin. One under another application's name is not accepted,
    /// even if it works.
    /// </summary>
    private const string Own = "arn:aws:sns:east:1:endpoint/phones/game/";

    private readonly TestGame game = TestGame.With();
    private readonly Sns sns = new();
    private readonly PhoneStub phone = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The enabled flag is compared without regard to case, the token with it: "TRUE token" needs
    /// nothing, "true Token" is mended. Mending keeps the address, so the server is not told.
    /// </summary>
    [Theory]
    // Known to the server, what the service says of it, what is told to the server, what is done at the service.
    [InlineData(null, null, Own + "new", "create")]
    [InlineData(Own + "7", "true token", null, "")]
    [InlineData(Own + "7", "TRUE token", null, "")]
    [InlineData(Own + "7", "false token", null, "mend")]
    [InlineData(Own + "7", "true Token", null, "mend")]
    [InlineData(Own + "7", null, Own + "new", "create")]
    [InlineData("arn:aws:sns:east:1:endpoint/phones/other/7", "true token", Own + "new", "create")]
    public void The_server_always_knows_an_endpoint_that_works(string? known, string? attributes, string? told, string done)
    {
        Open(known);
        sns.Attributes = attributes?.Split(' ');
        Begin();
        Assert.Equal(done, string.Join(' ', sns.Done));
        AssertTold(told);
    }

    /// <summary>
    /// The endpoint is read out of the refusal's text, and only an endpoint counts: the address of
    /// a topic is passed over.
    /// </summary>
    [Theory]
    [InlineData("Endpoint " + Own + "9 already exists with the same Token", Own + "9")]
    [InlineData("Topic arn:aws:sns:east:1:topic already exists", null)]
    [InlineData("The token is not valid", null)]
    public void A_device_that_the_service_knows_keeps_its_endpoint(string refusal, string? told)
    {
        Open(null);
        sns.Refusal = refusal;
        Begin();
        AssertTold(told);
    }

    [Fact]
    public void A_device_that_says_no_is_not_asked_for_its_token()
    {
        Open(null);
        phone.IsAllowed = false;
        Begin();
        Assert.Empty(sns.Done);
        AssertTold(null);
    }

    private void Open(string? known)
    {
        var device = new Device("device", "device") { Active = true, SnsEndpointArn = known };
        game.Player.devices.Add(device);
    }

    private void Begin()
    {
        var manager = new PushNotificationManager(phone, sns);
        manager.OnSessionInit();
        manager.OnPlayerAvailable();
        game.Run(1.2f);
        // A phone that refuses leads to no call at the service, so waiting for an answer would be
        // in vain.
        if (phone.IsAllowed)
            game.Until(() => sns.HasAnswered);
        game.Step(5);
    }

    private void AssertTold(string? endpoint)
    {
        List<string> told = [.. game.Server.Sent];
        game.Until(() =>
        {
            told.AddRange(game.Server.Sent);
            // With nothing expected, this looks once more and stops; otherwise it waits for a
            // request.
            return endpoint == null || told.Count > 0;
        });
        // The addresses are unescaped first, because the colons and slashes of an endpoint are
        // escaped in a query.
        Assert.Equal(endpoint == null ? [] : [$"/player/register_push?push_token=token&sns_endpoint_arn={endpoint}"],
            told.Select(Uri.UnescapeDataString));
    }

    private sealed class PhoneStub : IPushDevice
    {
        public bool IsAllowed { get; set; } = true;

        public void Start(Action<bool>? started) => started?.Invoke(IsAllowed);

        public void RequestToken(Action<string> received) => received("token");
    }

    private sealed class Sns : ISnsClient
    {
        /// <summary>
        /// Volatile, so that a call from another thread is seen by the loop in Begin.
        /// </summary>
        private volatile bool hasAnswered;

        public string PlatformArn => Platform;

        public string[]? Attributes { get; set; }

        public string? Refusal { get; set; }

        public List<string> Done { get; } = [];

        public bool HasAnswered => hasAnswered;

        public string CreatePlatformEndpoint(string token, string userData)
        {
            Done.Add("create");
            // Set before the refusal is thrown, since that is an answer too.
            hasAnswered = true;
            return Refusal == null ? Own + "new" : throw new ArgumentException(Refusal);
        }

        public IReadOnlyDictionary<string, string> GetEndpointAttributes(string endpoint)
        {
            if (Attributes == null)
                throw new IOException("There is no such endpoint.");
            // True only if nothing needs mending, for then this is the last call. Otherwise
            // SetEndpointAttributes or CreatePlatformEndpoint sets it.
            hasAnswered = Attributes[0] != "false" && Attributes[1] == "token";
            return new Dictionary<string, string> { ["Enabled"] = Attributes[0], ["Token"] = Attributes[1] };
        }

        public void SetEndpointAttributes(string endpoint, IReadOnlyDictionary<string, string> attributes)
        {
            Assert.Equal(("true", "token"), (attributes["Enabled"], attributes["Token"]));
            Done.Add("mend");
            hasAnswered = true;
        }
    }
}
