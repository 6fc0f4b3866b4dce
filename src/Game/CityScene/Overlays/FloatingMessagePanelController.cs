namespace Solvane.Game.CityScene;

/// <summary>Shows short lines one after the other, so that none covers another.</summary>
[LanguageKeys]
public sealed class FloatingMessagePanelController : Component
{
    private const float MessageDelaySeconds = 1.25f;
    private const string StorageFull = "storage_at_capacity";

    private static readonly Dictionary<string, Colour> colorMap = new()
    {
        ["~currency3"] = new(0, 1, 0),
        ["~currency4"] = new(1, 0.92156863f, 0.015686275f),
        ["~currency5"] = new(1, 0, 0),
        ["~currency6"] = new(0.5f, 0.5f, 0.5f),
        ["~currency7"] = new(0, 1, 1),
    };

    [Wired] private FloatingMessageController floatingMessageText = null!;

    private readonly Queue<(string Text, long Value)> pending = new();
    private double lastMessageTime = -1;

    /// <summary>Nothing was collected, as there is no room for more.</summary>
    public static void TellStorageFull() =>
        UIController.Part<FloatingMessagePanelController>()?.AddMessage(LanguageContext.GetText(StorageFull));

    public void AddMessage(string text) => AddResourceGain(text, 0);

    /// <param name="name">The currency's key in the documents' language.</param>
    /// <param name="value">How much was gained.</param>
    public void AddResourceGain(string name, long value) => pending.Enqueue((name, value));

    protected override void HandleFrame()
    {
        if (pending.Count == 0 || Clock.Time - lastMessageTime <= MessageDelaySeconds)
            return;
        lastMessageTime = Clock.Time;
        var (text, value) = pending.Dequeue();
        string shown = value > 0
            ? TextUtils.Amount("+ " + TextUtils.DisplayShortenedValue(value), LanguageContext.GetServerLanguageEntry(text))
            : text;
        SceneObject.Clone(floatingMessageText, Transform).Show(shown, colorMap.GetValueOrDefault(text, Colour.White));
    }
}
