namespace Solvane.Game.Chats;

/// <summary>What stands before and after the key of an emote.</summary>
public sealed class EmoteSeparator
{
    [Wired] public string start = "";
    [Wired] public string end = "";
}
