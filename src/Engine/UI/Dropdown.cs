namespace Solvane.Engine;

/// <summary>Shows one of several options and opens a list of them.</summary>
public class Dropdown : Selectable, IPointerClick
{
    private const int OverAll = 10_000;
    private readonly List<Toggle> items = [];
    private SceneObject? curtain;
    private bool isTurned;
    private float shift;
    [Wired("index")] private int index;

    /// <summary>The dropdown whose list is open, if any: the list lies over everything else.</summary>
    public static Dropdown? Opened { get; private set; }

    /// <summary>After changes call <see cref="ShowCaption"/>.</summary>
    [Wired] public List<Option> Options { get; set; } = [];

    public int Index
    {
        get => index;
        set
        {
            value = Math.Clamp(value, 0, Math.Max(0, Options.Count - 1));
            var isNew = index != value;
            index = value;
            ShowCaption();
            if (isNew)
                Changed.Raise(value);
        }
    }

    /// <summary>Shows the chosen option.</summary>
    [Wired] public Label? Caption { get; set; }

    [Wired] public Image? CaptionImage { get; set; }

    /// <summary>Hidden in the template, shown while the list is open.</summary>
    [Wired] public UIRect List { get; set; } = null!;

    /// <summary>Hidden in the template, copied for each option. Its first label takes the text.</summary>
    [Wired] public Toggle Item { get; set; } = null!;

    [Wired("onChanged")] public Signal<int> Changed { get; } = new();

    public bool IsOpen => curtain != null;

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (e.Button == PointerButton.Left && IsInteractable)
            Turn();
    }

    public void ShowCaption()
    {
        var option = index < Options.Count ? Options[index] : null;
        if (Caption != null)
            Caption.Text = option?.Text ?? "";
        if (CaptionImage != null)
            (CaptionImage.Sprite, CaptionImage.Enabled) = (option?.Sprite, option?.Sprite != null);
    }

    public void Open()
    {
        if (!IsOpen && IsActiveAndEnabled)
            CreateList();
    }

    public void Close()
    {
        if (IsOpen)
            DropList();
    }

    protected override void HandleSubmitted() => Turn();

    protected override void HandleCreated()
    {
        base.HandleCreated();
        List.Object.SetActive(false);
        Item.Object.SetActive(false);
        ShowCaption();
    }

    protected override void HandleDisabled()
    {
        base.HandleDisabled();
        Close();
    }

    /// <summary>Opens the list: a copy of the item for each option.</summary>
    protected virtual void CreateList()
    {
        curtain = MakeCurtain();
        Opened = this;
        for (var i = 0; i < Options.Count; i++)
            items.Add(MakeItem(i));
        var canvas = List.Object.Get<Canvas>() ?? List.Object.Add<Canvas>();
        canvas.Order = OverAll + 1;
        List.Object.SetActive(true);
        isTurned = LeavesScreenBelow();
        if (isTurned)
            TurnList();
        Shift(FindWayBack());
    }

    /// <summary>Closes the list and ends its items.</summary>
    protected virtual void DropList()
    {
        SceneObject.Destroy(curtain);
        curtain = null;
        if (Opened == this)
            Opened = null;
        foreach (var item in items)
            SceneObject.Destroy(item.Object);
        items.Clear();
        Shift(-shift);
        if (isTurned)
            TurnList();
        isTurned = false;
        if (!List.Object.IsDestroyed)
            List.Object.SetActive(false);
    }

    private void Turn()
    {
        if (IsOpen)
            Close();
        else
            Open();
    }

    /// <summary>Whether the list sticks out below, and has more room above the button.</summary>
    private bool LeavesScreenBelow()
    {
        UILayout.RebuildNow(List);
        var screen = (UIRect)curtain!.Transform;
        var (low, high) = HeightsOn(screen, UIRect!);
        return HeightsOn(screen, List).Low < screen.Rect.Y && screen.Rect.High.Y - high > low - screen.Rect.Y;
    }

    /// <summary>
    /// How far up a list has to go that is too long for either side of the button. One that is too long for the screen begins at its top.
    /// </summary>
    private float FindWayBack()
    {
        var screen = (UIRect)curtain!.Transform;
        var (low, high) = HeightsOn(screen, List);
        return Math.Min(Math.Max(0, screen.Rect.Y - low), screen.Rect.High.Y - high);
    }

    private void Shift(float up)
    {
        shift += up;
        List.AnchoredPosition = List.AnchoredPosition with { Y = List.AnchoredPosition.Y + up };
    }

    // Cameras may look down, so up on the screen is not always up in the world.
    private static (float Low, float High) HeightsOn(UIRect screen, UIRect rect)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.GetWorldCorners(corners);
        return (screen.ToLocal(corners[0]).Y, screen.ToLocal(corners[2]).Y);
    }

    /// <summary>Puts the list as far above the button as it was below, or back.</summary>
    private void TurnList()
    {
        var place = List.AnchoredPosition;
        (List.AnchorLow, List.AnchorHigh) = (Turned(List.AnchorLow, List.AnchorHigh), Turned(List.AnchorHigh, List.AnchorLow));
        List.Pivot = List.Pivot with { Y = 1 - List.Pivot.Y };
        List.AnchoredPosition = place with { Y = -place.Y };

        static Vector2 Turned(Vector2 anchor, Vector2 opposite) => anchor with { Y = 1 - opposite.Y };
    }

    private Toggle MakeItem(int number)
    {
        var item = SceneObject.Clone(Item, Item.Transform.Parent);
        item.Object.Name = $"option{number}";
        if (item.Object.GetInChildren<Label>(inactive: true) is { } label)
            label.Text = Options[number].Explanation ?? Options[number].Text;
        item.SetSilently(number == index);
        // Also a click on the chosen one, which turns it off.
        item.Changed.Add(_ =>
        {
            Close();
            Index = number;
        });
        item.Object.SetActive(true);
        return item;
    }

    /// <summary>Covers everything but the list, so that a click beside it closes it and does nothing else.</summary>
    private SceneObject MakeCurtain()
    {
        var root = UIRect!;
        while (root.Parent is UIRect parent)
            root = parent;
        var made = new SceneObject("curtain", root);
        var rect = (UIRect)made.Transform;
        (rect.AnchorLow, rect.AnchorHigh, rect.SizeDelta) = (default, Vector2.One, default);
        made.Add<Canvas>().Order = OverAll;
        made.Add<Touchable>();
        made.Add<Button>().Clicked.Add(Close);
        return made;
    }
}
