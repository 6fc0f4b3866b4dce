/*
 * Fills the chat with sample talk, without a server. Once the player's scene is ready, it puts a
 * default realm into the cache, assigns the player to it, and has Say deliver each line twice: as
 * a region message and as a private conversation. Only then is the chat panel cloned and shown.
 */
namespace Solvane.Game.Gallery;

/// <summary>Lets people talk in the region, and to the player alone.</summary>
public sealed class GalleryChat : Component
{
    /// <summary>
    /// The realm and the posted messages must share this number, or the lines would belong to a
    /// channel other than the region's.
    /// </summary>
    private const int Channel = 1;

    private static readonly (string Name, string Said, string Language)[] lines =
    [
        ("Mira", "Good morning, everyone!", "en-US"),
        ("Aster", "The dropship is on its way.", "en-US"),
        ("Joel", "Wer hat noch Treibstoff übrig?", "de-DE"),
    ];

    [Wired] private UIRect phone = null!;
    [Wired] private ChatPanel phoneTemplate = null!;

    protected override void HandleStarted() => CoreGameSession.OnPlayerSceneInit(_ =>
    {
        Player player = Player.GetCurrentPlayer()!;
        var realm = (RealmMold)MoldManager.Get()!.CloneMold("realm", RealmMold.DefaultRealmMold)!;
        realm.channel = Channel;
        // The realm is supplied by hand under id 1, the same id the player gets below, and
        // autoRequestRealm is off so that none is asked for.
        RealmController.Get()!.GetRealmCache(1, autoRequestRealm: false).SetRealm((Realm)realm);
        player.realmUID.SetUniqueId(1);
        // Numbers start at 1 because Say divides by them.
        for (int one = 0; one < lines.Length; one++)
            Say(player, one + 1, lines[one].Name, lines[one].Said, lines[one].Language);
        SceneObject.Clone(phoneTemplate, phone).ShowChatPanel();
    });

    private static void Say(Player player, int number, string name, string said, string language)
    {
        // The three lines are dated 3600, 1800 and 1200 seconds back, so they stand in the order
        // of the table.
        long sent = TimerManager.GetServerTimeSeconds() - (3600 / number);
        ((CoreGameSession)GameClient.Session!).NetProcessor.ChatEvents.Post(null, new NetworkChatEventArgs(Channel, new ChatMold
        {
            id = number, sender = 100 + number, sender_name = name, icon = number,
            vip_level = 0, content = said, language = language, sent_ts = sent,
        }));
        var message = new MessageMold { sender = 100 + number, target = player.UniqueId,
            content = said, language = language, sent_ts = sent };
        player.AddConversation((Conversation)new ConversationMold
        {
            target = message.sender, limit = 50, _target_name = name, _target_icon = number, messages = [message],
        });
    }
}
