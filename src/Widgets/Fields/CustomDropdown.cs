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

    /// <summary>What can be chosen, each at the place that <see cref="GetValue"/> tells.</summary>
    public static readonly MarchIntent[] Intents = Array.ConvertAll(options, static option => option.Intent);

    /// <summary>The first one that is allowed: a raid is, or not.</summary>
    private int first;
    private int value;

    public CustomDropdown() => this.WhenLanguageChanges(Fill);

    /// <summary>The player has chosen something else.</summary>
    public Signal Changed { get; } = new();

    private Dropdown Control => Object.Get<Dropdown>()!;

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

        if (option < first)
            return false;
        value = option;
        Control.Index = option - first;
        return true;
    }

    /// <summary>Chooses the first one that is allowed.</summary>
    public void SelectDefaultButton() => SelectButton(first);

    public void AllowRaid(bool isAllowed)
    {
        first = isAllowed ? 0 : 1;
        Fill();
    }

    protected override void HandleCreated()
    {
        Control.Changed.Add(index =>
        {
            value = first + index;
            Changed.Raise();
        });
        Fill();
    }

    private void Fill()
    {
        Control.Options = [.. options[first..].Select(option => new Option(GetText(option.Name), SpriteOf(option.Intent))
        {
            Explanation = GetText(option.Explanation),
        })];
        value = Math.Max(value, first);
        Control.Index = value - first;
        Control.ShowCaption();
    }

    private static Sprite? SpriteOf(MarchIntent intent) =>
        SpriteResourceUtils.GetBundleSprite(EnumUtils.GetMarchObjectiveSpriteName(intent));
}
