namespace Solvane.Game.Heroes;

/// <summary>A new name for a hero, be it the player's own or a prisoner, and the item that it takes.</summary>
[LanguageKeys]
public sealed class HeroNameField : Component
{
    private const string Invalid = "invalid_player_name";

    [Wired] private InputFieldCustomised heroNameInput = null!;
    [Wired] private LitePanel nameHint = null!;
    [Wired] private HeroItemRow heroRenamePanel = null!;

    private readonly RequestButton request;
    private Hero? hero;
    private Action? renamed;

    public HeroNameField() => request = new RequestButton(this);

    /// <param name="named">Who gets the name.</param>
    /// <param name="onRenamed">Called when the server has agreed.</param>
    public void Init(Hero named, Action? onRenamed = null)
    {
        (hero, renamed) = (named, onRenamed);
        heroNameInput.ResetField();
        heroRenamePanel.Init(OnUseRenameButton);
    }

    protected override void HandleCreated()
    {
        heroNameInput.EndEdit.Add(_ => DropSameName());
        heroNameInput.Explain = () => nameHint.Say(LanguageContext.GetText(Invalid));
    }

    /// <summary>Nobody shall pay for the name that the hero has already.</summary>
    private void DropSameName()
    {
        if (string.Equals(heroNameInput.Words, hero?.Name, StringComparison.OrdinalIgnoreCase))
            heroNameInput.ResetField();
    }

    private void OnUseRenameButton()
    {
        DropSameName();
        if (!heroNameInput.Validate())
        {
            Notices.Error(Invalid);
            return;
        }

        var task = new UseHeroRenameItemTask("hero_rename", hero, heroNameInput.Words, ActionLocation.Hero);
        request.Ask(task, heroRenamePanel.Button, null, renamed, _ => SoundManager.instance?.PlayErrorSFX(), Errors.All);
    }
}
