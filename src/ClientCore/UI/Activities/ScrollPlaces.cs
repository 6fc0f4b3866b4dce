namespace Solvane.ClientCore.UI;

/// <summary>How far the player had scrolled the lists of a panel before it was hidden.</summary>
internal sealed class ScrollPlaces
{
    /// <summary>How many seconds the rows may take to be there again.</summary>
    private const float Patience = 10;

    private readonly List<(ScrollView List, Vector2 Place)> places = [];

    public ScrollPlaces(IPanel panel)
    {
        if (panel is not Component { IsDestroyed: false } window)
            return;
        List<ScrollView> lists = [];
        window.Object.GetAll(lists);
        places.AddRange(from list in lists where list.Content?.AnchoredPosition is not null
            and not { X: 0, Y: 0 } select (list, list.Content.AnchoredPosition));
    }

    /// <summary>Call it once the panel is shown again.</summary>
    public void Return()
    {
        foreach ((ScrollView list, Vector2 place) in places)
        {
            if (!list.IsDestroyed && list.IsActiveAndEnabled)
                list.StartRoutine(Return(list, place));
        }
    }

    /// <summary>Follows the rows as they come, until the list reaches as far as before or the player scrolls it.</summary>
    private static IEnumerator<Wait> Return(ScrollView list, Vector2 place)
    {
        double end = Clock.Time + Patience;
        Vector2? reached = null;
        while ((reached is not { } near || Vector2.Distance(near, place) > 1) && Clock.Time < end)
        {
            yield return Wait.EndOfFrame;
            if (reached is { } left && left != list.Content.AnchoredPosition)
                yield break;
            reached = list.ScrollTowards(place);
        }
    }
}
