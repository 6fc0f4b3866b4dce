/*
 * Supplies the game's own classes wherever CoreGameSession asks for a part. GameSessionHandler
 * makes the session for a manager, and the overrides here return new player events, controllers,
 * chat and parsers or register services and processors. A new service or kind of notification is
 * added in the two Register methods.
 */
using Solvane.Game.Events;
using Solvane.Game.Tutorials;

namespace Solvane.Game.Boot;

/// <summary>Makes this game's sessions.</summary>
public sealed class GameSessionHandler : IGameSessionHandler
{
    public CoreGameSession CreateGameSession(GameManager gameManager) => new GameSession(gameManager);
}

/// <summary>Fills a session with this game's own parts.</summary>
public class GameSession(GameManager gameManager) : CoreGameSession(gameManager)
{
    /// <summary>
    /// Null when no session runs or when the running one is of another class.
    /// </summary>
    public static GameSession? GetCurrentSession() => GameClient.Session as GameSession;

    /// <summary>
    /// Hides the base method to spare callers the cast, which holds because CreatePlayerEvents
    /// makes a PlayerEvents. If that override returned another type, this would throw.
    /// </summary>
    public new PlayerEvents GetPlayerEvents() => (PlayerEvents)base.GetPlayerEvents()!;

    /// <summary>
    /// LoadGame is passed on as a callback and not called here, so loading is left to the outcome
    /// of the question.
    /// </summary>
    protected override void AskAbout(DeviceIdentity identity, IdentityState state) => IdentityQuestion.Ask(identity, state, LoadGame);

    protected override CorePlayerEvents CreatePlayerEvents() => new PlayerEvents();

    protected override CorePlayerController CreatePlayerController() => new PlayerController();

    protected override IChatManager? CreateChatManager() => new ChatManager();

    protected override string GetPlatformIdentifier() => HostPlatform.Current.PlatformWord;

    protected override INotificationParser? CreateNotificationParser() => new NotificationParser();

    protected override void RegisterServices()
    {
        // The services are created anew for each container filled here, so state kept in them is
        // not shared with another session's container.
        IServicesContainer services = GetServices();
        RuleServices.AddTo(services);
        services.AddService(new LanguageService());
        services.AddService(new NotificationBoxService());
        services.AddService(new UnitService());
        services.AddService(new ShopService());
        services.AddService(new SocialService());
        services.AddService(new FacebookService());
        services.AddService(new TutorialService());
        services.AddService(new PushService());
        services.AddService(new RemoteConfigService());
        services.AddService(new FriendsService());
        services.AddService(new AdsService());
    }

    protected override void RegisterNotificationProcessors(NetProcessor processor)
    {
        Add(NotificationType.Alliance, new AllianceNotificationProcessor());
        Add(NotificationType.March, new MarchNotificationProcessor());
        Add(NotificationType.Misc, new MiscNotificationProcessor());
        Add(NotificationType.Progress, new ProgressNotificationProcessor());
        Add(NotificationType.Social, new SocialNotificationProcessor());
        // Chat events have a setter of their own and are not registered under a notification type.
        processor.SetChatEventProcessor(new ChatEventProcessor());

        // Translates the enum value into the key that the processor expects, so each type used
        // above needs an entry in NotificationTypeConverter.
        void Add(NotificationType type, INotificationProcessor notifications) =>
            processor.AddNotificationProcessor(NotificationTypeConverter.Get(type), notifications);
    }
}
