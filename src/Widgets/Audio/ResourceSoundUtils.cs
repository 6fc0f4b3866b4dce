namespace Solvane.Widgets.Audio;

/// <summary>Keeps the line about a full store from being spoken over and over.</summary>
public static class ResourceSoundUtils
{
    private static readonly Dictionary<CurrencyType, long> spokenUntil = [];

    /// <param name="currency">Whose store is full.</param>
    /// <param name="playAtOnce">False when more stores may follow that are spoken of together.</param>
    public static void TryPlayStorageFullVoiceFX(CurrencyType currency, bool playAtOnce)
    {
        long now = TimerManager.GetServerTimeSeconds();
        if (SoundManager.instance is not { } sounds || now < spokenUntil.GetValueOrDefault(currency))
            return;
        AudioClip? line = sounds.AddStorageFullVoiceFX(currency);
        if (playAtOnce)
            sounds.PlayStorageFullVoiceFX();
        spokenUntil[currency] = now + (long)MathF.Ceiling(line?.Length ?? 0);
    }
}
