using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Widgets;

/// <summary>Lets the player choose what an attack on a city is for. Stands on a dropdown and fills it with what is allowed.</summary>
[LanguageKeys]
public sealed class CustomDropdown : Component
{
    private static readonly (MarchIntent Intent, string Name, string Explanation)[] options =
    [
        (MarchIntent.AttackPlayerRaid, "march_intent_combat_raid", "march_intent_description_raid"),
        (MarchIntent.AttackPlayerDestroy, "march_intent_combat_destroy", "march_intent_description_destroy"),
        (MarchIntent.AttackPlayerCapture, "march_intent_combat_capture_hero", "march_intent_description_capture_hero"),
    ];

    private readonly bool[] allowed = [true, true, true];
    private int value;

    public CustomDropdown() => this.WhenLanguageChanges(Fill);

    /// <summary>The player has chosen something else.</summary>
    public Signal Changed { get; } = new();

    private Dropdown Control => Object.Get<Dropdown>()!;

    private List<int> Allowed => [.. Enumerable.Range(0, options.Length).Where(option => allowed[option])];

    /// <summary>0 to raid, 1 to destroy, 2 to capture the hero.</summary>
    public int GetValue() => value;

    /// <summary>False for what is not allowed now; then the choice stays.</summary>
    public bool SelectButton(int option)
    {
        if ((uint)option >= (uint)options.Length)
        {
            LogUtils.LogError($"Selecting button with index {option} is not a valid index");
            return false;
        }

        if (!allowed[option])
            return false;
        value = option;
        Control.Index = Allowed.IndexOf(option);
        return true;
    }

    /// <summary>Chooses the first one that is allowed.</summary>
    public void SelectDefaultButton() => SelectButton(Allowed[0]);

    public void AllowRaid(bool isAllowed)
    {
        allowed[0] = isAllowed;
        Fill();
    }

    protected override void HandleCreated()
    {
        Control.Changed.Add(index =>
        {
            value = Allowed[index];
            Changed.Raise();
        });
        Fill();
    }

    private void Fill()
    {
        Control.Options = Allowed.ConvertAll(option => new Option(GetText(options[option].Name), SpriteOf(options[option].Intent))
        {
            Explanation = GetText(options[option].Explanation),
        });
        if (!allowed[value])
            value = Allowed[0];
        Control.Index = Allowed.IndexOf(value);
        Control.ShowCaption();
    }

    private static Sprite? SpriteOf(MarchIntent intent) =>
        SpriteResourceUtils.GetBundleSprite(EnumUtils.GetMarchObjectiveSpriteName(intent));
}
