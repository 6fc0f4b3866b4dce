namespace Solvane.Game.Loadouts;

/// <summary>
/// The compositions of one kind that the player keeps on this device. The window that opens it says what is composed there now, and takes
/// over what the player picks.
/// </summary>
[LanguageKeys]
public sealed class LoadoutsPanel : WindowPanel
{
    private const string Full = "loadouts_full";
    private const string Held = "saved_lists_held";
    private const string NothingSaved = "loadouts_not_saved";

    [Wired] private Label headerText = null!;
    [Wired] private UIRect saveRow = null!;
    [Wired] private UIRect nothingComposedNote = null!;
    [Wired] private InputFieldCustomised nameField = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private LoadoutRow rowTemplate = null!;
    [Wired] private UIRect noLoadoutsNote = null!;

    private readonly RowList<LoadoutRow, IndexedLoadout> rows = new();
    private Func<Loadout, bool> isOfKind = static _ => false;
    private Func<string, int, IndexedLoadout?> compose = static (_, _) => null;
    private Action<IndexedLoadout> use = static _ => { };
    private Func<bool> canUse = static () => true;

    public LoadoutsPanel() => this.ListenAlways(hub => hub.HeroEvent, (_, _) =>
    {
        if (!canUse())
            CloseAlone();
    });

    public override bool BlockInput => true;

    private static LoadoutList? Kept
    {
        get
        {
            LoadoutManager.Instance?.LoadLoadouts();
            return LoadoutManager.Instance?.GetCurrentLoadouts(Player.GetCurrentPlayer());
        }
    }

    /// <param name="titleKey">What the list is called.</param>
    /// <param name="compose">Makes a loadout of what is composed now, with its name and place; null while there is nothing.</param>
    /// <param name="use">Called with the one that the player picks, when this window has closed.</param>
    /// <param name="canUse">Whether the hero for whom it is meant is still there; without that the window closes.</param>
    public static void Open<T>(string titleKey, Func<string, int, T?> compose, Action<T> use, Func<bool>? canUse = null)
        where T : IndexedLoadout
    {
        if (UIController.Window<LoadoutsPanel>() is not { } window)
            return;
        window.canUse = canUse ?? (static () => true);
        window.Init(titleKey, compose, use);
        ActivityManager.Show(window, PanelType.Popup, true);
    }

    /// <inheritdoc cref="Open"/>
    public void Init<T>(string titleKey, Func<string, int, T?> composeNow, Action<T> onUse)
        where T : IndexedLoadout
    {
        headerText.Text = LanguageContext.GetText(titleKey);
        (isOfKind, compose, use) = (static one => one is T, composeNow, loadout => onUse((T)loadout));
        ShowSaveRow();
        nameField.ResetField();
        Refresh();
    }

    private List<IndexedLoadout> FindAll() =>
        [.. (Kept?.GetLoadouts() ?? []).Where(isOfKind).Cast<IndexedLoadout>().OrderBy(static loadout => loadout.index)];

    private void ShowSaveRow()
    {
        bool canSave = compose("", 0) != null;
        saveRow.Object.SetActive(canSave);
        nothingComposedNote.Object.SetActive(!canSave);
    }

    private void Refresh()
    {
        rows.EmptyNote = noLoadoutsNote.Object;
        rows.Fill(scrollView, rowTemplate, FindAll(), (row, loadout) => row.Init(loadout, () => Use(loadout), () => Forget(loadout)));
    }

    private void OnNameWritten(EndOfEdit end)
    {
        if (end.Submitted)
            Save();
    }

    /// <summary>One of the same name gives way.</summary>
    private void Save()
    {
        if (!nameField.Validate())
        {
            nameField.Select();
            return;
        }

        if (Kept is not { } kept)
        {
            FrameNotes.Of(this)?.Show(LanguageContext.GetText(NothingSaved), LanguageContext.GetText(Held));
            return;
        }

        List<IndexedLoadout> all = FindAll();
        IndexedLoadout? former = all.Find(loadout => loadout.GetName() == nameField.Words);
        if (former == null && kept.GetLoadouts()?.Count >= LoadoutManager.maxLoadouts)
        {
            FrameNotes.Of(this)?.Show(LanguageContext.GetText(NothingSaved), LanguageContext.GetText(Full, LoadoutManager.maxLoadouts));
            return;
        }

        if (compose(nameField.Words, former?.index ?? (all.Count == 0 ? 0 : all[^1].index + 1)) is not { } composed)
        {
            ShowSaveRow();
            return;
        }

        if (former != null)
            kept.RemoveLoadout(former);
        kept.AddLoadout(composed);
        LoadoutManager.Instance!.SaveLoadouts();
        nameField.ResetField();
        Refresh();
    }

    private void Use(IndexedLoadout loadout)
    {
        ActivityManager.Back();
        use(loadout);
    }

    private void Forget(IndexedLoadout loadout)
    {
        Kept?.RemoveLoadout(loadout);
        LoadoutManager.Instance?.SaveLoadouts();
        rows.Remove(loadout);
    }
}
