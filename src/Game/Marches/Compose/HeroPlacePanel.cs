/*
 * Draws the player's hero and answers whether it can leave from a given city. Show does both: it
 * picks a status text and icon and, where there is something to wait for, stores a delegate in
 * wait, which UpdateTimer evaluates every second while the panel is enabled. The timer label is
 * shared by the countdown, the city name and ShowNote. ShowStatus empties that label, so anything
 * meant for it has to be written afterwards, and a caller uses ShowNote after Show.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Marches;

/// <summary>The player's hero: its portrait, and where it is while it cannot leave.</summary>
[LanguageKeys]
public sealed class HeroPlacePanel : Component
{
    private const string Calculating = "calculating_text";

    private static readonly Colour heroImageUnavailableColour = new(0.41f, 0.49f, 0.74f);

    [Wired] private Image heroPortrait = null!;
    [Wired] private Image heroFrame = null!;
    [Wired] private Image statusIcon = null!;
    [Wired] private Label statusText = null!;
    [Wired] private Label timerText = null!;

    /// <summary>What the player waits for, with the seconds until then; null when there is nothing to wait for.</summary>
    private Func<(string What, long Seconds)>? wait;

    /// <param name="player">The hero's owner.</param>
    /// <param name="origin">Where it would leave from.</param>
    /// <param name="target">The city that is to be attacked. The hero may be a prisoner there.</param>
    /// <returns>Whether it can.</returns>
    public bool Show(Player player, City? origin, City? target = null)
    {
        Hero? hero = player.FindHero();
        // Null without an origin or without a deployable hero there. This one value decides the
        // portrait's look and the result, while hero may well exist and be elsewhere.
        Hero? present = origin?.GetDeployableHero();
        ShowPortrait(hero, isAvailable: present != null);
        // Dropped before anything is drawn, or the next tick would write an earlier countdown over
        // the new text, including one from ShowNote.
        wait = null;
        if (present != null)
        {
            ShowStatus(HeroContext.GetName(present), null);
            return true;
        }

        switch (player.GetHeroLocation())
        {
            // The delegate reads the hero's return time, so without a hero this case is passed
            // over and the default one answers.
            case HeroLocationType.Captured when hero != null:
                ShowStatus(
                    GetText(player.HasHeroIn(target) ? "victory_frees_hero_text" : "invader_hero_captured"), "hero_status_captured");
                wait = () => (GetText("invader_release_time"), TimeUntil(hero.ReturnTime));
                break;
            case HeroLocationType.Hospital when hero != null:
                ShowStatus(GetText("invader_hero_hospitalized"), "hero_status_dead");
                wait = () => (GetText("invader_resurrection_time"), TimeUntil(hero.ReturnTime));
                break;
            case HeroLocationType.March:
                ShowStatus(GetText("invader_hero_deployed"), "hero_status_deployed");
                // Looks the march up at every tick, so the text follows its stages. Once the march
                // is gone the pair is empty text and 0, which UpdateTimer shows as still
                // calculating.
                wait = () => player.GetHeroMarch() is { } away ? (MarchStageTexts.Of(away), away.GetStageTimeRemaining()) : ("", 0);
                break;
            case HeroLocationType.PrimaryHeroStructure when player.GetHeroCity() is { } city:
                ShowStatus(GetText("invader_hero_unavailable"), "hero_status_home");
                // Written after ShowStatus, which clears the label. wait stays null here, so
                // UpdateTimer leaves the name standing.
                timerText.Text = (city.IsOutpost() ? GetText("outpost_text") + " " : "") + PlayerTexts.GetName(city);
                break;
            default:
                ShowStatus(GetText("invader_hero_unavailable"), null);
                break;
        }

        // Fills the countdown at once instead of leaving the label empty until the next tick.
        UpdateTimer();
        return false;
    }

    /// <summary>Says something about a hero who can leave.</summary>
    public void ShowNote(string text) => timerText.Text = text;

    protected override void HandleEnabled() => this.EachSecond(nameof(UpdateTimer), UpdateTimer, beginsNow: true);

    protected override void HandleDisabled() => Cancel(nameof(UpdateTimer));

    private void ShowPortrait(Hero? hero, bool isAvailable)
    {
        heroPortrait.Object.SetActive(hero != null);
        if (hero != null)
            SpriteResourceUtils.SetHeroThumbnailSprite(hero.Icon, heroPortrait);
        heroPortrait.Colour = isAvailable ? Colour.White : heroImageUnavailableColour;
        heroPortrait.OwnMaterial().SetFloat("_Sat", isAvailable ? 1 : 0);
        heroFrame.Sprite = isAvailable
            ? ResourceManager.GetMarchResources()?.deployHeroBackground
            : ResourceManager.GetMarchResources()?.deployHeroUnavailableBackground;
    }

    private void ShowStatus(string text, string? icon)
    {
        (statusText.Text, timerText.Text) = (text, "");
        statusIcon.Object.SetActive(icon != null);
        if (icon != null)
            SpriteResourceUtils.SetBundleSprite(icon, statusIcon);
    }

    private void UpdateTimer()
    {
        // A null wait does not match the pattern, and the label keeps its text. Less than one
        // second shows the calculating text: a return time of 100 at server time 105 gives -5, and
        // no negative duration appears.
        if (wait?.Invoke() is var (what, seconds))
            timerText.Text = $"{what} {(seconds < 1 ? GetText(Calculating) : TimeUtils.GetTimeDurationText(seconds))}";
    }

    private static long TimeUntil(long time) => time - TimerManager.GetServerTimeSeconds();
}
