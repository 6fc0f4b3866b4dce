namespace Solvane.Game.Chats;

/// <summary>Whom a player writes to.</summary>
/// <param name="Writer">The player.</param>
/// <param name="Room">The kind of readers.</param>
/// <param name="Uid">A realm, an alliance, or the partner of a conversation.</param>
internal readonly record struct ChatReader(long Writer, ChatRoomType Room, long Uid);
