namespace Solvane.Widgets;

/// <summary>Gives texts that stand side by side one size: that of the one that had to shrink most.</summary>
public sealed class ConformTextSize : Component
{
    [Wired] private List<Label> textList = [];

    /// <summary>The sizes that the template gives them.</summary>
    private readonly Dictionary<Label, float> wanted = [];

    public ConformTextSize() => this.WhenLanguageChanges(() => StartRoutine(UpdateOnceLaidOut()));

    public void Add(Label text) => textList.Add(text);

    public void Remove(Label text)
    {
        if (textList.Remove(text) && wanted.Remove(text, out float size))
            text.FontSize = size;
    }

    /// <summary>Chooses the size anew, after texts have changed.</summary>
    public void UpdateText()
    {
        foreach (Label text in textList)
        {
            wanted.TryAdd(text, text.FontSize);
            text.FontSize = wanted[text];
        }

        float smallest = textList.Select(text => text.FittedSize).DefaultIfEmpty(0).Min();
        foreach (Label text in textList)
            text.FontSize = smallest;
    }

    protected override void HandleEnabled() => StartRoutine(UpdateOnceLaidOut());

    private IEnumerator<Wait> UpdateOnceLaidOut()
    {
        yield return Wait.EndOfFrame;
        UpdateText();
    }
}
