namespace Solvane.Game.Buffs;

/// <summary>Everything that works for the player now, and how long.</summary>
[LanguageKeys]
public sealed class BuffPanel : WindowPanel
{
    private const string ActivatedKey = "ui_buffs_activated";
    private const string BurdenEndText = "title_burden_end";

    [Wired] private Label buffsActivatedLabel = null!;
    [Wired] private UIRect buffsTransform = null!;
    [Wired] private BuffScrollElement buffScrollElement = null!;
    [Wired] private SceneObject emptyNote = null!;

    private readonly RowList<BuffScrollElement, ActiveBuff> rows = new();

    public BuffPanel()
    {
        this.Follow(() => Player.GetCurrentPlayer()?.BuffManager.BuffEvent, Refresh);
        this.Follow(hub => hub.CityBuffEvent, Refresh);
        // Titles are given and taken with an entry of the inbox.
        this.Follow(hub => hub.NotificationEvent, Refresh);
    }

    protected override void HandleEnabled() => Refresh();

    private void Refresh()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        rows.EmptyNote = emptyNote;
        List<ActiveBuff> lines = ActiveBuffs.Of(player);
        lines.InsertRange(0, DescribeLandmarks(player));
        if (player.Title is { } title)
            lines.Insert(0, Describe(title));
        rows.Fill(buffsTransform, buffScrollElement, lines, (row, line) => row.Init(line));
        buffsActivatedLabel.Text = $"{LanguageContext.GetText(ActivatedKey)} <b><color=#FFAC4B>{lines.Count}</color></b>";
    }

    /// <summary>A title stays until it is taken. Whoever has one that harms wants to know how to be rid of it.</summary>
    private static ActiveBuff Describe(Title title)
    {
        var (sprite, colour) = TitleUtils.GetLook(title);
        string? words = GameScene.GetTitleDescription(EnumUtils.GetTitleType(title.subtype));
        string[] end = TitleUtils.IsBuff(title) ? [] : [LanguageContext.GetText(BurdenEndText)];
        return new ActiveBuff(
            TextUtils.ColorTag(TitleUtils.GetName(title), ColorUtils.ToHexRGB(colour)),
            string.Join('\n', [words, .. TitleUtils.GetEffects(title), .. end]),
            sprite,
            ExpireTime: 0);
    }

    /// <summary>The player's home may stand on a landmark, and the capital helps the whole alliance that holds it.</summary>
    private static IEnumerable<ActiveBuff> DescribeLandmarks(Player player)
    {
        List<Buff> held = player.BuffManager.GetValidBuffsBySource(BuffSourceType.Capturable).FindAll(buff => buff.Permanent);
        string?[] places = [SharedRealmDefines.CapitalLandmarkSubtype, player.GetHome()?.Capturable];
        return
            from subtype in places.OfType<string>()
            let place = Location.Create(subtype)
            where place != null
            let effects = string.Join('\n', place.activateBuffs.Where(buff => held.Get(buff.subtype) != null).Select(BuffUtils.GetEffect))
            where effects.Length > 0
            select new ActiveBuff(LanguageContext.GetServerLanguageEntry(place.Name) ?? "", effects, "icon_mothership", ExpireTime: 0);
    }

    private void OnMoreBuffsButtonClick() => UIController.Show<BuffPurchasePanel>();
}
