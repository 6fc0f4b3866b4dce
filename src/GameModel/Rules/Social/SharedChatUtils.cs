namespace Solvane.GameModel.Rules;

public static class SharedChatUtils
{
    /// <summary>Null without a session, or in one without chats.</summary>
    public static IChatManager? GetChatManager() => SharedPlayerUtils.GetServiceNoErrors<IChatManager>();
}
