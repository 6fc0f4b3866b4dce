/*
 * Draws one place in the row of outposts and remembers what it holds. ShowCity and ShowPlace are
 * the two ways to fill it: both set City first and then go through SetState, which picks the
 * background and signs, before adding their own texts and icons. The window that owns the places
 * reads State, City and Outpost back to decide which details to show, and marks the chosen place
 * with Select.
 */
namespace Solvane.Game.Realms;

/// <summary>A place for an outpost: taken, kept for one that is on its way, free or still locked.</summary>
public sealed class OutpostEngineeringButtonPanel : Component
{
    private const float UnselectedScale = 0.9f;

    [Wired] private UIRect selectionFrame = null!;
    [Wired] private Image background = null!;
    [Wired] private Image icon = null!;
    [Wired] private UIRect freeSign = null!;
    [Wired] private UIRect padlockIcon = null!;
    [Wired] private UIRect demolishIcon = null!;
    [Wired] private Label nameText = null!;
    [Wired] private Label stateText = null!;

    /// <summary>
    /// ShowCity yields only strategic or harvest, while ShowPlace takes its state from the caller.
    /// State is empty until one of them has run.
    /// </summary>
    public enum OutpostState
    {
        empty = 0,
        strategic = 1,
        harvest = 2,
        available = 3,
        unavailable = 4,
        expected = 5,
    }

    public OutpostState State { get; private set; }

    /// <summary>Null as long as the place is not taken.</summary>
    public City? City { get; private set; }

    /// <summary>
    /// Looked up from the city at each read, so it is null for a free place and also for a city
    /// without an outpost structure.
    /// </summary>
    public Structure? Outpost => City?.GetOutpostStructure();

    public void ShowCity(City city)
    {
        City = city;
        Structure? core = Outpost;
        // A city whose structure is missing counts as strategic, and its level text below stays
        // blank.
        SetState(core?.IsHarvestOutpost() == true ? OutpostState.harvest : OutpostState.strategic);
        icon.Sprite = ResourceManager.GetMarchResources().GetCityIcon(city);
        // Must come after SetState, which switches this icon off.
        demolishIcon.Object.SetActive(city.IsDemolishing());
        nameText.Text = PlayerTexts.GetName(city);
        stateText.Text = core == null ? "" : StructureTexts.LevelOf(core);
    }

    /// <param name="state">Of a place without an outpost.</param>
    public void ShowPlace(OutpostState state)
    {
        // Cleared before SetState, which would otherwise keep the icon of the former city visible.
        City = null;
        SetState(state);
        nameText.Text = LanguageContext.GetText("outpost_text");
        stateText.Text = LanguageContext.GetText(state switch
        {
            OutpostState.expected => "travelling_text",
            OutpostState.available => "outpost_slot_free",
            _ => "outpost_slot_locked",
        });
        // The other states need no sprite here, because SetState has hidden the icon for them.
        if (state == OutpostState.expected)
            SpriteResourceUtils.SetBundleSprite(SpriteUtils.GetItemSpriteName(SharedItemDefines.MobileOutpostVehicleItem), icon);
    }

    public void Select(bool isSelected)
    {
        selectionFrame.Object.SetActive(isSelected);
        background.UIRect!.LocalScale = new Vector3(isSelected ? 1 : UnselectedScale);
    }

    private void SetState(OutpostState state)
    {
        State = state;
        MarchResources pictures = ResourceManager.GetMarchResources();
        background.Sprite = state switch
        {
            OutpostState.available => pictures.iconOutpostBuildslotAvailable,
            OutpostState.unavailable => pictures.iconOutpostBuildslotUnavailable,
            _ => pictures.iconOutpostBackground,
        };
        // Depends on City as well as on the state, which is why the callers assign City
        // beforehand.
        icon.Object.SetActive(City != null || state == OutpostState.expected);
        freeSign.Object.SetActive(state == OutpostState.available);
        padlockIcon.Object.SetActive(state == OutpostState.unavailable);
        demolishIcon.Object.SetActive(false);
    }
}
