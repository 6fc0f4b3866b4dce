namespace Solvane.Engine;

/// <summary>States, the ways between them and the clips they play, as an animation file of the content declares them.</summary>
public sealed class AnimationFile
{
    internal AnimationFile(string name) => Name = name;

    public string Name { get; }

    /// <summary>The first one is the entry.</summary>
    internal List<FileState> States { get; } = [];

    internal List<FileChange> Changes { get; } = [];

    internal Dictionary<string, FileClip> Clips { get; } = [];
}

/// <param name="Clip">Null for a state that moves nothing.</param>
/// <param name="Behaviour">A class that is told when the state is entered.</param>
internal sealed record FileState(string Name, string Tag, FileClip? Clip, Type? Behaviour);

/// <summary>A way into a state. All conditions that are given must hold.</summary>
internal sealed record FileChange(FileState To)
{
    /// <summary>Null from any state.</summary>
    public string? From { get; init; }

    public string? Trigger { get; init; }

    public string? Flag { get; init; }

    /// <summary>The flag must be off.</summary>
    public bool IsFlagOff { get; init; }

    public string? Number { get; init; }

    public int Value { get; init; }

    /// <summary>The state's clip has played to its end.</summary>
    public bool AtEnd { get; init; }
}

internal sealed record FileClip(string Name, float Length, bool Loops, IReadOnlyList<FileTrack> Tracks, IReadOnlyList<FileEvent> Events);

/// <param name="On">An object's name under the animator; empty is the animator's own.</param>
/// <param name="Field">Component and field, or a setting of the object itself.</param>
internal sealed record FileTrack(string On, string Field, float[] Times, string[] Values, Ease Ease, FilePlace Place);

internal sealed record FileEvent(float At, string Call, FilePlace Place);
