namespace Solvane.Engine;

/// <summary>Where the player's ears are, for sources whose loudness fades with distance. The one enabled last counts.</summary>
public sealed class AudioListener : Component
{
    private static readonly List<AudioListener> all = [];

    internal static AudioListener? Current => all.Count == 0 ? null : all[^1];

    internal static void Reset() => all.Clear();

    protected override void HandleEnabled() => all.Add(this);

    protected override void HandleDisabled() => all.Remove(this);
}
