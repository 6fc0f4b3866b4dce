namespace Solvane.Game.Chats;

public sealed class EmoteData
{
    [Wired("tag")] public string key = "";

    /// <summary>What is shown for it.</summary>
    [Wired] public string value = "";
}
