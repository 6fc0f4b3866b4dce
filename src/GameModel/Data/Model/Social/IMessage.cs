namespace Solvane.GameModel.Data;

/// <summary>A line of a chat or a private conversation.</summary>
public interface IMessage
{
    long Sender { get; }

    long SentTime { get; }

    string Content { get; }

    string? Language { get; }

    IReadOnlyList<Translation> Translations { get; }
}
