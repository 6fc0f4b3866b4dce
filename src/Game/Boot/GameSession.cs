using Solvane.Game.Events;

namespace Solvane.Game.Boot;

/// <summary>Makes this game's sessions.</summary>
public sealed class GameSessionHandler : IGameSessionHandler
{
    public CoreGameSession CreateGameSession(GameManager gameManager) => new GameSession(gameManager);
}

/// <summary>Fills a session with this game's own parts.</summary>
public sealed class GameSession(GameManager gameManager) : CoreGameSession(gameManager)
{
    public static GameSession? GetCurrentSession() => GameClient.Session as GameSession;

    public static ServerConfig? GetCurrentServerConfig() => GetCurrentSession()?.GetServerConfig();

    public new PlayerEvents GetPlayerEvents() => (PlayerEvents)base.GetPlayerEvents()!;

    protected override CorePlayerEvents CreatePlayerEvents() => new PlayerEvents();

    protected override CorePlayerController CreatePlayerController() => new PlayerController();

    protected override string GetPlatformIdentifier() => HostPlatform.Current.PlatformWord;

    protected override INotificationParser? CreateNotificationParser() => new NotificationParser();

    protected override void RegisterServices()
    {
        IServicesContainer services = GetServices();
        RuleServices.AddTo(services);
        services.AddService(new LanguageService());
    }

    protected override void RegisterNotificationProcessors(NetProcessor processor)
    {
        processor.AddNotificationProcessor(NotificationTypeConverter.Get(NotificationType.March), new MarchNotificationProcessor());
        processor.SetChatEventProcessor(new ChatEventProcessor());
    }
}
